import { assign } from '../../../../engine/assign';
import { engine } from '../../../../engine/engine';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import type { SpriteFrame } from '../../../../engine/spriteFrame';
import { host } from '../../../../host/host';
import { asked } from '../../../../host/native/weChat';
import { FBOComponent } from '../../../../ui/capture/FBOComponent';

/** Milliseconds. A platform that never answers must not keep the player from inviting his friends. */
const PATIENCE = 5000;

/** A picture for the friends' chat: who sits in the room. Only the mini-game platform can make a file of it. */
@component('ShareCard')
export class ShareCard extends FBOComponent {
  override autoUpdateWhenStart = false;
  private isBusy = false;

  /** Gives the file, or nothing where there is none; null while the last one is still being made. */
  async capture(heads: readonly (SpriteFrame | null)[]): Promise<string | undefined | null> {
    if (this.isBusy) return null;
    this.isBusy = true;
    const late = new Promise<undefined>((resolve) => host.setTimeout(() => resolve(undefined), PATIENCE));
    try {
      return await Promise.race([this.makeFile(heads), late]);
    } catch (error) {
      engine.console.error('share FBO 截图异常', error);
      return undefined;
    } finally {
      this.isBusy = false;
    }
  }

  private async makeFile(heads: readonly (SpriteFrame | null)[]): Promise<string | undefined> {
    const canvas = host.miniGame?.createCanvas?.();
    if (!canvas) return undefined;
    const { width, height } = this.node;
    for (const [i, seat] of this.node.children.entries()) {
      seat.active = i < heads.length;
      seat.x = 118 * (i - (heads.length - 1) / 2);
      const head = seat.child('head');
      head.active = Boolean(heads[i]);
      if (heads[i]) head.requireComponent(Sprite).frame = heads[i]!;
    }
    this.ensureSize(width, height);
    this.camera!.orthoSize = height / 2;
    this.updateFBO();
    assign(canvas, { width, height });
    const context = canvas.getContext('2d');
    const picture = context.createImageData(width, height);
    picture.data.set(flipRows(this.renderTexture!.readPixels(), width * 4));
    context.putImageData(picture, 0, 0);
    const { tempFilePath } = await asked<{ tempFilePath: string }>((answer) =>
      canvas.toTempFilePath({ fileType: 'jpg', quality: 0.92, ...answer }),
    );
    return tempFilePath;
  }
}

/** The renderer gives the bottom row first. */
export function flipRows(pixels: Uint8Array, row: number): Uint8Array {
  const flipped = new Uint8Array(pixels.length);
  for (let at = 0; at < pixels.length; at += row)
    flipped.set(pixels.subarray(at, at + row), pixels.length - row - at);
  return flipped;
}
