/*
 * Calls cloud functions of WeChat through one private method and offers two of them: one makes a
 * QR code picture, the other tells the open id. The constructor starts the cloud API for the given
 * environment. If that start throws, it is only logged, so the object exists and later calls are
 * still tried.
 */
import { engine } from '../../engine/engine';
import { BaseCloud } from '../base/units';
import { weChat } from './platform';

interface QrCode {
  status: number;
  tempFileURL: string;
}

/** Functions that run on the platform's own servers. */
export class WXCloud extends BaseCloud {
  private readonly wx = weChat();
  private openId: unknown;

  constructor(env: string) {
    super();
    try {
      this.wx.cloud?.init(env ? { env } : undefined);
    } catch (error) {
      engine.console.warn('WXCloud', error);
    }
  }

  override async getQrCodeUrl(scene: string, width = 420): Promise<{ err: null; url: string }> {
    try {
      const answer = await this.call('getQrCode', { scene, width });
      const { status, tempFileURL } = answer.result as QrCode;
      // The whole answer is thrown, so it passes through the catch below: the player sees the
      // toast, and the caller gets the answer as the rejection.
      if (status !== 0) throw answer;
      return { err: null, url: tempFileURL };
    } catch (error) {
      this.wx.showToast({ title: 'WXCloud_getQrCodeUrl_调用失败', icon: 'none' });
      throw error;
    }
  }

  async getOpenId(): Promise<unknown> {
    // A truthy result is kept for the life of the object; after a failure or an empty result the
    // next call asks again.
    this.openId ||= (await this.call('getOpenId')).result;
    return this.openId;
  }

  private async call(name: string, data?: object): Promise<{ result: unknown }> {
    if (!this.wx.cloud) throw new Error('the platform has no cloud');
    return this.wx.cloud.callFunction(data ? { name, data } : { name });
  }
}
