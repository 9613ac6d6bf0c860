import type { LaunchOptions, ShareContent } from '../../core/channel/Channel';
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { GameConfig } from '../../core/GameConfig';
import { StorageUtil } from '../../core/StorageUtil';
import { engine } from '../../engine/engine';
import type { Node } from '../../engine/node';
import type { Rect } from '../../engine/transform';
import { host } from '../../host/host';
import { showToast } from '../../net/notices';
import { isWx } from './platform';

declare module '../../host/host' {
  interface MiniGame {
    /** The permissions that the player has decided on, by scope. */
    getSetting?(): Promise<Record<string, boolean>>;
    /** Asks the player for a permission; false when he refuses. */
    authorize?(scope: string): Promise<boolean>;
    setClipboardData?(text: string): Promise<void>;
    showToast?(title: string): void;
    /** Saves a part of the game's canvas, in its pixels from the upper left corner, and gives the file's path. */
    canvasToTempFile?(rect: Rect): Promise<string>;
    /** How the program was last entered, at its start or on a return. */
    getEnterOptions?(): LaunchOptions;
    /** What the share menu sends to a friend is asked for when the player uses it. */
    onShareAppMessage?(answer: () => ShareContent): void;
  }
}

const VOICE_ASKED = 'AUTHORIZATION_PROMPT_FRIEND_VOICE';
const RECORD = 'scope.record';

/** The player is asked from the second time on. */
export function checkRecord(mayRecord: () => void, mayNotYet: () => void): void {
  const { miniGame } = host;
  if (!miniGame) {
    mayRecord();
    return;
  }
  const ask = async (): Promise<boolean> => {
    const setting = await miniGame.getSetting?.().catch(() => null);
    if (!setting) showToast('权限获取失败，请重试');
    else if (setting[RECORD]) return true;
    else if (!StorageUtil.getLocalData(VOICE_ASKED)) StorageUtil.setLocalData(VOICE_ASKED, true);
    else {
      const isGranted = await miniGame.authorize?.(RECORD).catch(() => false);
      showToast(isGranted ? '麦克风权限已打开，请开始语音' : '请打开麦克风权限');
    }
    return false;
  };
  ask().then((may) => (may ? mayRecord() : mayNotYet()));
}

/** The node's part of the screen, as a picture in the photo album. */
export function cutToSaveImageToPhotosByNode(node: Node, onSaved?: () => void, onFailed?: () => void): void {
  if (!isWx()) return;
  const rect = canvasBox(node);
  host.miniGame?.canvasToTempFile?.(rect).then(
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
  const corner = node.toWorld({ x: -anchorX * width, y: (1 - anchorY) * height });
  const scaleX = view.canvasWidth / view.width;
  const scaleY = view.canvasHeight / view.height;
  return {
    x: corner.x * scaleX,
    y: view.canvasHeight - corner.y * scaleY,
    width: width * scaleX,
    height: height * scaleY,
  };
}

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
  host.miniGame?.canvasToTempFile?.({ x, y, width, height }).then(share, () => {});
}

/** No such program is set up yet. */
export function navigateToMiniProgram(_target = 'lord'): void {
  if (GameConfig.Channel !== ChannelID.Web)
    sdkMgr.channel?.navigateToMiniProgram({ appId: 'MINI_GAME_APPID.INVALID' }).catch(() => {});
}
