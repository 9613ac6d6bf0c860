/*
 * Puts a picture on a sprite: `aim` records the wanted name, then the picture comes either as a
 * file of its own or out of an atlas, which is loaded first if need be.
 */
import { engine } from '../../engine/engine';
import type { Sprite } from '../../engine/sprite';
import { assetManager } from '../AssetManager';
import { aim, isWanted, pictureOf, showLater, showPicture } from './target';

/** Shows a picture by file name. What it loads stays loaded. */
export function setSFAsync(this: Sprite, name: string, done?: () => void): void {
  const unit = aim(this, name, 'setSFAsync');
  if (!unit) {
    done?.();
    return;
  }
  if (!unit.isPlist) {
    showPicture(this, name, done);
    return;
  }
  const loaded = assetManager.getAsset(name, 'atlas');
  if (loaded && this.isValid) {
    this.frame = pictureOf(loaded, name);
    done?.();
    return;
  }
  assetManager.load(name, 'atlas', null, (error, atlas) => {
    if (atlas && isWanted(this, name)) {
      this.frame = pictureOf(atlas, name);
      done?.();
    } else {
      // Also reached when a newer request has won; only a failure asks again, and then without
      // `done`.
      engine.console.info('setSFAsync ', name, ' error');
      if (error) showLater(this, name, setSFAsync);
    }
  });
}
