/*
 * Holds the platform's video so that the former one is destroyed before the next is made; without
 * `createVideo` the caller gets null.
 */
import { BaseVideo } from '../base/units';
import { weChat } from './platform';

/** One film at a time. */
export class WechatVideo extends BaseVideo {
  private video: { destroy?(): void } | null = null;

  override createVideo(options: object = {}): object | null {
    this.clear();
    this.video = weChat().createVideo?.(options) ?? null;
    return this.video;
  }

  override clear(): void {
    this.video?.destroy?.();
    this.video = null;
  }
}
