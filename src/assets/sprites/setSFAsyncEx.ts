import { assets } from '../../engine/assets';
import type { SpriteAtlas } from '../../engine/atlas';
import { tellLater } from '../../engine/loads';
import type { Sprite } from '../../engine/sprite';
import { assetManager } from '../AssetManager';
import { aim, isWanted, pictureOf, showLater, showPicture } from './target';

/** How many sprites show a picture of an atlas. Only atlases that were loaded here are counted. */
const uses = new WeakMap<SpriteAtlas, number>();
/** The counted atlas that a sprite shows a picture of. */
const held = new WeakMap<Sprite, SpriteAtlas>();

/** Shows a picture by file name. An atlas that it loads is released with the last sprite that uses it. */
export function setSFAsyncEx(this: Sprite, name: string, done?: () => void): void {
  const unit = aim(this, name, 'setSFAsyncEx');
  if (!unit) {
    done?.();
    return;
  }
  if (!unit.isPlist) {
    showPicture(this, name, done);
    return;
  }
  const show = (atlas: SpriteAtlas) => {
    hold(this, atlas);
    this.frame = pictureOf(atlas, name);
  };
  const loaded = assetManager.getAsset(name, 'atlas');
  if (loaded && this.isValid) {
    show(loaded);
    done?.();
    return;
  }
  assetManager.load(name, 'atlas', null, (error, atlas) => {
    if (atlas) {
      uses.set(atlas, uses.get(atlas) ?? 0);
      if (isWanted(this, name)) show(atlas);
      else if (!this.isValid) releaseUnused(atlas);
    }
    if (error) showLater(this, name, setSFAsyncEx);
    done?.();
  });
}

function hold(sprite: Sprite, atlas: SpriteAtlas): void {
  const count = uses.get(atlas);
  if (count === undefined || held.get(sprite) === atlas) return;
  letGo(sprite);
  held.set(sprite, atlas);
  uses.set(atlas, count + 1);
}

/** The sprite is destroyed, or shows a picture of another atlas. */
export function letGo(sprite: Sprite): void {
  const atlas = held.get(sprite);
  if (!atlas) return;
  held.delete(sprite);
  uses.set(atlas, uses.get(atlas)! - 1);
  releaseUnused(atlas);
}

/** A frame later: another sprite may have waited for the same load, or take over from the one that leaves. */
function releaseUnused(atlas: SpriteAtlas): void {
  tellLater(() => {
    if (uses.get(atlas) === 0) assets.release(atlas);
  });
}
