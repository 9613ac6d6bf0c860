import { assetManager } from '../assets/AssetManager';
import { insist, PATIENCE } from '../assets/retry';
import type { AssetType, AssetTypes } from '../engine/assetTypes';
import { engine } from '../engine/engine';
import type { SpriteFrame } from '../engine/spriteFrame';

/** A file of an asset bundle by its path. Bundles load each file once, for all who ask. Rejects with the error. */
export function loadFrom<K extends AssetType>(bundle: string, path: string, type: K): Promise<AssetTypes[K]> {
  return new Promise((resolve, reject) => {
    const fail = (error: Error | null) => {
      engine.console.warn(`${bundle}/${path} can't be loaded`, error);
      reject(error);
    };
    assetManager.loadBundle(bundle, (failure, loaded) => {
      if (!loaded) fail(failure);
      else
        insist<AssetTypes[K]>(
          (done) => loaded.load(path, type, null, done),
          PATIENCE,
          (error, asset) => (asset ? resolve(asset) : fail(error)),
        );
    });
  });
}

/** A picture by its file name, or null when it can't be had. */
export function loadPicture(name: string): Promise<SpriteFrame | null> {
  return new Promise((resolve) => assetManager.load(name, 'frame', null, (_, frame) => resolve(frame)));
}
