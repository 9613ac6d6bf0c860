import type { SpriteAtlas } from '../../../../engine/atlas';
import type { Sprite } from '../../../../engine/sprite';
import type { SpriteFrame } from '../../../../engine/spriteFrame';
import { UiAtlas } from '../../../../table/UiAtlas';

/** The one that is asked for most comes first. */
const atlases = [
  'card',
  'gameBottomBtn',
  'jpq',
  'topbar',
  'nameCard',
  'game',
  'levelCard',
  'daojishi_num',
].map((name) => new UiAtlas('module_guandan', `img/guandan_${name}`));

/** The pictures of the Guandan table, which lie in several atlases and stay loaded. */
export class GuandanUiAtlas {
  /** An atlas that can't be loaded is left out. */
  static async load(): Promise<void> {
    await Promise.allSettled(atlases.map((atlas) => atlas.load()));
  }

  /** With or without ".png". */
  static getSF(name: string): SpriteFrame | null {
    return GuandanUiAtlas.holderOf(name)?.getSF(name) ?? null;
  }

  /** The atlas that holds a picture. */
  static getAtlas(name: string): SpriteAtlas | null {
    return GuandanUiAtlas.holderOf(name)?.atlas ?? null;
  }

  /** At once when the atlases are loaded. */
  static apply(sprite: Sprite, name: string): void {
    const frame = GuandanUiAtlas.getSF(name);
    if (frame) sprite.frame = frame;
    else sprite.setSFAsync(name);
  }

  private static holderOf(name: string): UiAtlas | undefined {
    return atlases.find((atlas) => atlas.getSF(name));
  }
}
