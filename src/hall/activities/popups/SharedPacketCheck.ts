import { msgCenter } from '../../../core/bus/MsgCenter';
import type { LaunchOptions } from '../../../core/channel/Channel';
import { sdkMgr } from '../../../core/channel/SDKManager';
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { timer } from '../../../core/Timer';
import { YuxTime } from '../../../core/utils/YuxTime';
import { host } from '../../../host/host';
import { reqEnvelope } from '../../../net/connection/envelope';
import { showToast } from '../../../net/notices';
import { activityDataService, getActPanelAckEventForActivity, type PanelEvent } from '../ActivityDataService';

/** By which a red packet is shared: who has sent it, and when. One without a time is as good as one of today. */
type PacketLink = Partial<Record<'send_id' | 'share_time', string>>;

/** Some platforms tell of the link a moment after they have started the program. */
const LOOK_AGAIN_MS = 600;
const ANSWER_MS = 5000;

const panelEvent = getActPanelAckEventForActivity(ActivityId.SHARE_RED_PACKET);

/** The link that the player has come by. What the platform said on his return goes before what it said at the start. */
export function findLink(options?: LaunchOptions | null): PacketLink {
  if (options?.query) return options.query;
  const entered = host.miniGame?.getEnterOptionsSync?.()?.query;
  return (entered?.send_id ? entered : sdkMgr.channel?.getLanchOption()?.query) ?? {};
}

/** Who has sent the packet of a link, as long as it can be opened: on its own day. */
export const senderOf = ({ send_id, share_time }: PacketLink): string =>
  send_id && (!share_time || YuxTime.isToday(share_time)) ? send_id : '';

/** Whether a friend's red packet has brought the player here, and can still be opened today. */
export class SharedPacketCheck {
  isRunning = false;
  private sender = '';
  private lastStatus = ActivityStatus.NOT_ACTIVATED;
  private done: (sender: string) => void = () => {};

  /** `done` gets the sender of a packet to open, or ''. */
  start(options: LaunchOptions | null | undefined, done: (sender: string) => void): void {
    this.done = done;
    const link = findLink(options);
    if (link.send_id) {
      this.follow(link);
      return;
    }
    this.isRunning = true;
    timer.once(LOOK_AGAIN_MS, this, () => this.follow(findLink(options)));
  }

  private follow(link: PacketLink): void {
    this.sender = senderOf(link);
    if (!this.sender) {
      this.finish('');
      return;
    }
    this.isRunning = true;
    this.lastStatus = ActivityStatus.NOT_ACTIVATED;
    msgCenter.on(panelEvent, this, this.onPanel);
    timer.once(ANSWER_MS, this, this.giveUp);
    const { req } = reqEnvelope('cproto.RedpacketRcvPanelReq', { sender_uid: this.sender });
    activityDataService.requestActivityPanel(ActivityId.SHARE_RED_PACKET, req);
  }

  private onPanel({ panelPayload }: PanelEvent): void {
    this.lastStatus = Number((panelPayload as { status?: number }).status);
    if (this.lastStatus === ActivityStatus.CAN_CLAIM_REWARD) this.finish(this.sender);
  }

  private giveUp(): void {
    const { PARTIALLY_CLAIMED, FULLY_CLAIMED } = ActivityStatus;
    if ([PARTIALLY_CLAIMED, FULLY_CLAIMED].includes(this.lastStatus)) showToast('今日红包已领取');
    this.finish('');
  }

  private finish(sender: string): void {
    this.isRunning = false;
    msgCenter.off(panelEvent, this, this.onPanel);
    timer.clear(this, this.giveUp);
    this.done(sender);
  }
}
