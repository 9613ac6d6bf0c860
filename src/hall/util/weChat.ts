/*
 * Asks for the microphone, saves a node's picture to the album and shares a piece of the screen.
 * Both picture functions get a file path from `captureScreen` and hand it to the channel of
 * `sdkMgr`. Where `host.miniGame` is unset, recording may start at once, while saving and sharing
 * do nothing.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { GameConfig } from '../../core/GameConfig';
import { kept } from '../../core/kept';
import { engine } from '../../engine/engine';
import type { Node } from '../../engine/node';
import { host } from '../../host/host';
import { asked, captureScreen, isAllowed } from '../../host/native/weChat';
import { showToast } from '../../net/notices';
import { isWx } from './platform';

const voiceAsked = kept('AUTHORIZATION_PROMPT_FRIEND_VOICE', false);
const RECORD = 'scope.record';

/** The player is asked from the second time on. @others */
export function checkRecord(mayRecord: () => void, mayNotYet: () => void): void {
  const { miniGame } = host;
  if (!miniGame) {
    mayRecord();
    return;
  }
  const ask = async (): Promise<boolean> => {
    // A failed query becomes null, so it ends in a toast and `mayNotYet`, and leaves `voiceAsked`
    // as it was.
    const setting = await asked<{ authSetting: Record<string, boolean> }>((answer) =>
      miniGame.getSetting(answer),
    ).catch(() => null);
    if (!setting) showToast('权限获取失败，请重试');
    else if (setting.authSetting[RECORD]) return true;
    else if (!voiceAsked.value) voiceAsked.value = true;
    else {
      showToast((await isAllowed(miniGame, RECORD)) ? '麦克风权限已打开，请开始语音' : '请打开麦克风权限');
    }
    // Also the answer when `isAllowed` has just said yes: `mayNotYet` runs, and recording waits
    // for the next call, as the toast tells the player.
    return false;
  };
  ask().then((may) => (may ? mayRecord() : mayNotYet()));
}

/** The node's part of the screen, as a picture in the photo album. @others */
export function cutToSaveImageToPhotosByNode(node: Node, onSaved?: () => void, onFailed?: () => void): void {
  const { miniGame } = host;
  // Neither callback runs in this case, so a caller must not wait for one.
  if (!isWx() || !miniGame) return;
  const rect = canvasBox(node);
  // The second handler hears only of a failed capture; a failed save comes back through `failed`.
  captureScreen(miniGame, rect).then(
    (path) => {
      const saved = () => {
        showToast('比赛二维码图片已保存在手机相册!');
        onSaved?.();
      };
      const failed = () => {
        showToast('保存失败，请授权!');
        onFailed?.();
      };
      sdkMgr.channel?.imageUnit?.saveImageToPhotosAlbumAsync(path, saved, failed);
    },
    () => {
      engine.console.error('保存失败', rect);
      onFailed?.();
    },
  );
}

/** In pixels of the canvas, whose y grows downwards. */
function canvasBox(node: Node) {
  const { view } = engine;
  const { width, height, anchorX, anchorY } = node;
  // The top left corner, counted from the anchor: a node of 200 by 100 anchored at its middle
  // gives (-100, 50).
  const corner = node.toWorld({ x: -anchorX * width, y: (1 - anchorY) * height });
  const scaleX = view.canvasWidth / view.width;
  const scaleY = view.canvasHeight / view.height;
  // World y grows upwards, hence the subtraction: with a view 720 high on a canvas of 1440, a
  // corner at y 600 lies 1440 - 1200 = 240 below the top.
  return {
    x: corner.x * scaleX,
    y: view.canvasHeight - corner.y * scaleY,
    width: width * scaleX,
    height: height * scaleY,
  };
}

/** @others */
export function shareScreenshotMessage(
  gameId: number,
  title: string,
  x: number,
  y: number,
  width: number,
  height: number,
): void {
  const share = (path: string) =>
    sdkMgr.channel?.shareAppMessage({ shareTitle: title, shareUrl: path, query: `gameid=${gameId}` });
  // The box goes on unconverted, so it must be in canvas pixels like that of `canvasBox`. A failed
  // capture shares nothing and tells nobody.
  if (host.miniGame) captureScreen(host.miniGame, { x, y, width, height }).then(share, () => {});
}

/** No such program is set up yet. */
export function navigateToMiniProgram(_target = 'lord'): void {
  if (GameConfig.Channel !== ChannelID.Web)
    sdkMgr.channel?.navigateToMiniProgram({ appId: 'MINI_GAME_APPID.INVALID' }).catch(() => {});
}
