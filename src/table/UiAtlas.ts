import { pictureOf } from '../assets/sprites/target';
import type { SpriteAtlas } from '../engine/atlas';
import type { Sprite } from '../engine/sprite';
import type { SpriteFrame } from '../engine/spriteFrame';
import { loadFrom } from './loads';

/** Puts a picture on a sprite by its name. */
export interface Pictures {
  apply(sprite: Sprite, name: string): unknown;
}

/**
 * The pictures of one atlas, which stays loaded. Tables have pictures of the same names in atlases of their own, so
 * they ask the atlas first and the resource map only then.
 */
export class UiAtlas implements Pictures {
  /** Null until it is loaded. */
  atlas: SpriteAtlas | null = null;

  constructor(
    private readonly bundle: string,
    private readonly path: string,
  ) {}

  async load(): Promise<SpriteAtlas> {
    this.atlas ??= await loadFrom(this.bundle, this.path, 'atlas');
    return this.atlas;
  }

  /** With or without ".png". */
  getSF(name: string): SpriteFrame | null {
    return this.atlas && pictureOf(this.atlas, name);
  }

  /** At once when the atlas is loaded. */
  async apply(sprite: Sprite, name: string): Promise<void> {
    if (!this.atlas) await this.load().catch(() => {});
    if (!sprite.isValid) return;
    const frame = this.getSF(name);
    if (frame) sprite.frame = frame;
    else sprite.setSFAsync(name);
  }
}
