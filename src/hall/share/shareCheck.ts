import { msgCenter } from '../../core/bus/MsgCenter';
import { sdkMgr } from '../../core/channel/SDKManager';
import { YuxTime } from '../../core/utils/YuxTime';
import { type ShareData, ShareEvent, ShareTypeDef } from './ShareTypeDef';

/** Seconds that a real share takes at least. */
const MIN_SUCCESS_TIME = 3;

const untimed = [ShareTypeDef.SHARE_FRIEND_FIGHT, ShareTypeDef.SHARE_FRIEND_INVITE, ShareTypeDef.INVITE];

interface Pending {
  type: ShareTypeDef;
  data: ShareData;
  /** In seconds. */
  since: number;
}

/**
 * Platforms don't say whether a player has shared: he has, if he was away long enough. No screen asks for it yet.
 */
class ShareCheck {
  private pending: Pending | null = null;

  /** The player goes to the chat. */
  init(type: ShareTypeDef, data: ShareData): void {
    this.pending = { type, data, since: YuxTime.getCurrentSecond() };
  }

  /** He is back, and the connection too. @others */
  _onSwitchFrontNetOk(options?: unknown): void {
    if (!this.pending) return;
    const { type, data, since } = this.pending;
    this.pending = null;
    const hasShared = untimed.includes(type) || YuxTime.getCurrentSecond() - since >= MIN_SUCCESS_TIME;
    if (!hasShared) {
      const content = '请真实分享给更多群好友，\n您的分享是支持作者创造产品的最大动力！';
      sdkMgr.channel?.showModal({ title: '分享失败', content, confirmText: '确定' });
    }
    msgCenter.notify(hasShared ? ShareEvent.SHARE_SUCCESS : ShareEvent.SHARE_FAIL, [type, data, options]);
    msgCenter.notify(ShareEvent.SHARE_COMPLETE, [type, data, options]);
  }
}

export const shareCheck = new ShareCheck();
