import { sdkMgr } from '../../core/channel/SDKManager';
import { host } from '../../host/host';
import { captureScreen } from '../../host/native/weChat';
import { showToast } from '../../net/notices';
import { SdkUtil } from '../util/SdkUtil';
import { cardArea } from './ShareMgr';

function save(isWhole: boolean): void {
  if (!host.miniGame) return;
  captureScreen(host.miniGame, isWhole ? {} : cardArea()).then(
    (path) => {
      const saved = () => showToast('图片保存成功！');
      sdkMgr.channel?.imageUnit?.saveImageToPhotosAlbumAsync(path, saved, () => showToast('图片保存失败!'));
    },
    () => showToast('截图失败!'),
  );
}

export const ShareUtil = {
  /** Puts a picture of the screen into the phone's album. The first time the player is only asked for leave. */
  _friendShare(isWhole = false): void {
    const ask = () =>
      SdkUtil.setAlbum(
        () => {},
        () => showToast('保存截图需要获取相册权限！'),
      );
    SdkUtil.checkAlbum(() => save(isWhole), ask);
  },
};
