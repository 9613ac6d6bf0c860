import { assign } from '../../engine/assign';
import { Sprite } from '../../engine/sprite';
import type { Texture } from '../../engine/texture';
import { setRemoteSFAsync, setRemoteSFAsyncEx } from './remote';
import { setSFAsync } from './setSFAsync';
import { letGo, setSFAsyncEx } from './setSFAsyncEx';

declare module '../../engine/sprite' {
  /**
   * Of several requests the last one counts. Never wait for `done` alone: a picture that a newer request has
   * replaced may end without it, and so does an atlas that `setSFAsync` can't load.
   */
  interface Sprite {
    /** A picture by file name; an atlas loaded for it goes with the last sprite that uses it. */
    setSFAsyncEx(name: string, done?: () => void): void;
    /** A picture by file name, which stays loaded. */
    setSFAsync(name: string, done?: () => void): void;
    /** A picture from an address, read as the extension says: `headImgExt` for players' heads. */
    setRemoteSFAsync(url: string, ext?: string): void;
    /** The same, for those who wait for it. */
    setRemoteSFAsyncEx(url: string): Promise<Texture>;
  }
}

/** Gives every sprite its setters. */
export function installSpriteSetters(): void {
  const { onDestroy } = Sprite.prototype;
  assign(Sprite.prototype, {
    setSFAsyncEx,
    setSFAsync,
    setRemoteSFAsync,
    setRemoteSFAsyncEx,
    onDestroy(this: Sprite) {
      onDestroy?.call(this);
      letGo(this);
    },
  });
}
