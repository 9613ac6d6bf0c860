import type { SpriteAtlas } from '../../engine/atlas';
import { engine } from '../../engine/engine';
import { loadSettings } from '../../engine/loads';
import type { Sprite } from '../../engine/sprite';
import type { SpriteFrame } from '../../engine/spriteFrame';
import { host } from '../../host/host';
import { assetManager } from '../AssetManager';
import type { ResUnit } from '../res_map';

/** The file name or address that each sprite was last asked to show. */
const targets = new WeakMap<Sprite, string>();

export function setTarget(sprite: Sprite, name: string): void {
  targets.set(sprite, name);
}

/** A picture that arrives late must not replace a newer one. */
export function isWanted(sprite: Sprite, name: string): boolean {
  return sprite.isValid && targets.get(sprite) === name;
}

/** A picture that a sprite had to go without still comes once it can be had, unless another one is wanted by then. */
export function showLater(sprite: Sprite, name: string, ask: (this: Sprite, name: string) => void): void {
  const again = () => isWanted(sprite, name) && ask.call(sprite, name);
  if (isWanted(sprite, name)) host.setTimeout(again, loadSettings.latePause * 1000);
}

/** Null when there is nothing to load: no name empties the sprite, and an unknown one leaves it as it was. */
export function aim(sprite: Sprite, name: string, asked: string): ResUnit | null {
  if (!name) {
    setTarget(sprite, name);
    sprite.frame = null;
    return null;
  }
  const unit = assetManager.getResUnit(name);
  if (unit) setTarget(sprite, name);
  else engine.console.error(asked, `--${name}  资源不存在`);
  return unit;
}

/** Shows a picture that is a file of its own. A failed load empties the sprite. */
export function showPicture(sprite: Sprite, name: string, done?: () => void): void {
  const show = (frame: SpriteFrame | null) => {
    sprite.frame = frame;
    done?.();
  };
  const loaded = assetManager.getAsset(name, 'frame');
  if (loaded && sprite.isValid) {
    show(loaded);
    return;
  }
  assetManager.load(name, 'frame', null, (error, frame) => {
    if (isWanted(sprite, name)) show(frame);
    else engine.console.info('setSFAsync ', name, ' error');
    if (error) showLater(sprite, name, (again) => showPicture(sprite, again));
  });
}

/** The pictures of an atlas go without the ".png" that their file names end in. */
export function pictureOf(atlas: SpriteAtlas, name: string): SpriteFrame | null {
  return atlas.getSpriteFrame(name) ?? atlas.getSpriteFrame(name.split('.png')[0]!);
}
