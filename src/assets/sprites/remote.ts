import { engine } from '../../engine/engine';
import type { Sprite } from '../../engine/sprite';
import { SpriteFrame } from '../../engine/spriteFrame';
import { Texture } from '../../engine/texture';
import { assetManager } from '../AssetManager';
import { retry } from '../retry';
import { isWanted, setTarget } from './target';

/** The extension to give for players' heads, whose addresses often have none, or another file's. */
export const headImgExt = '.head';

/** Shows a picture from an http or https address. A failure leaves the sprite as it was. */
export function setRemoteSFAsync(this: Sprite, url: string, ext?: string): void {
  if (url && !url.startsWith('http')) {
    engine.console.error('setRemoteSFAsync:: name 不合法', url);
    return;
  }
  setTarget(this, url);
  if (!url) {
    this.frame = null;
    return;
  }
  assetManager.loadRemote(url, { ext }, (_, texture) => {
    if (texture instanceof Texture && isWanted(this, url)) this.frame = new SpriteFrame(texture);
  });
}

/** The address last asked for by `setRemoteSFAsyncEx`, which no other setter replaces. */
const wanted = new WeakMap<Sprite, string>();

/** The same for those who wait for it: ends with the texture on the sprite, or after three attempts with the error. */
export function setRemoteSFAsyncEx(this: Sprite, url: string): Promise<Texture> {
  wanted.set(this, url);
  return new Promise((resolve, reject) => {
    retry<Texture>(
      (_, done) => {
        if (!url.startsWith('http')) {
          done(new Error(`setRemoteSFAsyncEx:: name 不合法 ${url}`), null);
          return;
        }
        assetManager.loadRemote(url, null, (error, texture) => {
          if (error) {
            done(error, null);
          } else if (texture instanceof Texture && this.isValid && wanted.get(this) === url) {
            this.frame = new SpriteFrame(texture);
            done(null, texture);
          } else {
            done(new Error('setRemoteSFAsyncEx:: 异常'), null);
          }
        });
      },
      2,
      100,
      (error, texture) => (texture ? resolve(texture) : reject(error)),
    );
  });
}
