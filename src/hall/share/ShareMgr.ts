import { once } from 'es-toolkit';
import { msgCenter } from '../../core/bus/MsgCenter';
import { GameConfig } from '../../core/GameConfig';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import type { Rect } from '../../engine/transform';
import { host } from '../../host/host';
import { captureScreen } from '../../host/native/weChat';
import { showToast } from '../../net/notices';
import { activitySystem } from '../../net/systems/ActivitySystem';
import { onReturn } from '../../net/systems/onReturn';
import { isWx } from '../util/platform';
import { copyText } from './copyText';
import { type ShareData, ShareEvent, ShareTypeDef } from './ShareTypeDef';
import { shareQuery } from './shareCards';
import { shareCheck } from './shareCheck';
import { shareLogics } from './shareLogics';

/** So long the platform may take to prepare a card, in milliseconds. */
const CARD_TIMEOUT = 1500;
/** The player was away for longer than it takes to change his mind. */
const SHARED_AFTER = 2000;
const SHARED_EVENT = 106;

/** The middle of the screen, as wide as a chat shows it: 5 to 4. */
export function cardArea(): Rect {
  const { canvasWidth, canvasHeight: height } = engine.view;
  const width = 1.25 * height;
  return { x: (canvasWidth - width) / 2, y: 0, width, height };
}

/** Sends what a screen has to share to the player's friends. Where the platform can't, the way into a room is copied. */
class ShareMgr {
  /** Of the last share, in milliseconds; 0 before the first. */
  private _shareTime = 0;
  private isListening = false;

  private init(): void {
    if (this.isListening) return;
    this.isListening = true;
    onReturn(this, this.onShow);
    const { SHARE_SUCCESS, SHARE_FAIL, SHARE_COMPLETE } = ShareEvent;
    const tell = (event: string, callback: 'success' | 'fail' | 'complete') =>
      msgCenter.on(event, this, (type: ShareTypeDef, data: ShareData, error: unknown) =>
        data[callback]?.(type, data, error),
      );
    tell(SHARE_SUCCESS, 'success');
    tell(SHARE_FAIL, 'fail');
    tell(SHARE_COMPLETE, 'complete');
  }

  /** Whether friends can be sent a card. Where they can't, the server is to hear of none. */
  get canShare(): boolean {
    return shareLogics[GameConfig.Channel] !== undefined;
  }

  shareAppMessage(type: ShareTypeDef, data: ShareData = {}): void {
    const logic = shareLogics[GameConfig.Channel];
    if (!logic) {
      this._shareOnUnsupportedChannel(data);
      return;
    }
    this.init();
    const share = () => {
      logic(type, shareQuery(type, data), data);
      this._shareTime = host.uptime();
    };
    if (type === ShareTypeDef.SHARE_FRIEND_INVITE) this.checkUpdatableMessage(data, share);
    else share();
  }

  /** With a picture of the screen. */
  cutToShareByType(type = ShareTypeDef.SHARE_DEFAULE, data: ShareData = {}): void {
    const end = () => {
      data.cutcomplete?.();
      data.complete?.(type, data);
    };
    const { miniGame } = host;
    if (!isWx() || !miniGame) {
      this.shareAppMessage(type, data);
      end();
      return;
    }
    const share = (shareUrl: string) => this.shareAppMessage(type, assign(data, { shareUrl }));
    captureScreen(miniGame, cardArea())
      .then(share)
      .catch((error) => engine.console.warn('cutToShareByType', error))
      .finally(end);
  }

  /** Has the platform prepare a room's card, and goes on even if it never answers. */
  checkUpdatableMessage(data: ShareData, then: () => void): void {
    const platform = host.miniGame;
    if (!platform?.updateShareMenu) {
      then();
      return;
    }
    const goOn = once(then);
    host.setTimeout(goOn, CARD_TIMEOUT);
    try {
      platform.updateShareMenu({ ...menuOptions(data), complete: goOn });
    } catch {
      goOn();
    }
  }

  /** @others */
  onShareMenuClick(type: ShareTypeDef, data: ShareData): void {
    shareCheck.init(type, data);
  }

  /** Back from the chat: the server may reward it. */
  private onShow(): void {
    const away = host.uptime() - this._shareTime;
    if (this._shareTime > 0 && away > SHARED_AFTER) activitySystem.ActEventReq(SHARED_EVENT, '');
  }

  private async _shareOnUnsupportedChannel({ tableid, shareTitle }: ShareData): Promise<void> {
    if (!tableid) {
      showToast('当前环境不支持分享');
      return;
    }
    const room = `房号 ${tableid}`;
    const invitation = shareTitle || room;
    showToast((await copyText(invitation)) ? `${invitation} 已复制` : room);
  }
}

function menuOptions({ activityId, memberCount, roomLimit }: ShareData): object {
  const id = String(activityId || '');
  if (id === '' || id === '0') return { isUpdatableMessage: false };
  const parameterList = [
    { name: 'member_count', value: String(memberCount || 1) },
    { name: 'room_limit', value: String(roomLimit || 4) },
  ];
  return { withShareTicket: true, isUpdatableMessage: true, activityId: id, templateInfo: { parameterList } };
}

export const shareMgr = new ShareMgr();
