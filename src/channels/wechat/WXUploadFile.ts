/*
 * Uploads a voice file to the host named in the settings, with the player's id and some fixed
 * values in the query string. The platform does the transfer. Nothing is returned, so the caller
 * learns the outcome through `success` and `fail` alone, also when no host is set.
 */
import { settings } from '../../core/settings';
import { engine } from '../../engine/engine';
import { userinfo } from '../../net/records/UserInfo';
import { BaseUploadFile } from '../base/units';
import { weChat } from './platform';

interface Upload {
  tempFilePath: string;
  duration: number;
  clientVer?: string;
  success?(result: object): void;
  fail?(error: unknown): void;
}

/** "1.2.3.4" is 10203. */
function versionNumber(version: string): number {
  // Parts after the third are dropped and missing ones count as 0: "2.5" gives 20500. The order of
  // versions holds only while the second and third parts stay below 100, since "1.0.100" and
  // "1.1.0" both give 10100.
  const [first = 0, second = 0, third = 0] = version.split('.').map(Number);
  return 10_000 * first + 100 * second + third;
}

/** Brings voice messages to where the others can fetch them. */
export class WXUploadFile extends BaseUploadFile {
  private readonly wx = weChat();

  override uploadFile({ tempFilePath, duration, clientVer = '1.1.1.1', success, fail }: Upload): void {
    if (!settings.uploadHost) {
      engine.console.warn('WXUploadFile', 'no uploadHost is set');
      fail?.(new Error('no upload host'));
      return;
    }
    const query = {
      uid: userinfo.userId,
      token: '',
      platform: 4,
      product: 2,
      business: 1,
      clientver: versionNumber(clientVer),
      reserve1: 0,
      reserve2: 0,
    };
    const pairs = Object.entries(query).map(([key, value]) => `${key}=${value}`);
    this.wx.uploadFile({
      url: `https://${settings.uploadHost}:8090/upload?${pairs.join('&')}`,
      filePath: tempFilePath,
      name: 'file',
      // The platform's result doesn't depend on the length of the recording, so the caller's
      // `duration` is added; standing last, it wins over a field of the same name.
      success: (result) => success?.({ ...result, duration }),
      fail,
    });
  }
}
