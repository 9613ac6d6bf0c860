import { host } from '../../host/host';
import { showToast } from '../../net/notices';
import { isWx } from './platform';

const ALBUM = 'scope.writePhotosAlbum';
const weChat = () => (isWx() ? host.miniGame : undefined);

/** The mini-game platform's clipboard, toast and photo album. Elsewhere nothing happens and nobody is called back. */
export class SdkUtil {
  static setClipboardData(text: string, done?: () => void): void {
    const platform = weChat();
    if (!platform) return;
    if (platform.setClipboardData) platform.setClipboardData({ data: text, success: done });
    else showToast('请升级微信版本');
  }

  /** The platform's own. */
  static showToast(text: string): void {
    if (text) weChat()?.showToast({ title: text, icon: 'none' });
  }

  /** Whether the player has allowed pictures to be saved. */
  static checkAlbum(granted: () => void, refused: () => void): void {
    weChat()?.getSetting({
      success: ({ authSetting }) => (authSetting[ALBUM] ? granted() : refused()),
    });
  }

  static setAlbum(granted: () => void, refused: () => void): void {
    weChat()?.authorize({ scope: ALBUM, success: granted, fail: refused });
  }
}
