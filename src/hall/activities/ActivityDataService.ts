import { pick } from 'es-toolkit';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import type { ActivityId } from '../../core/defs/ActivityDef';
import { timer } from '../../core/Timer';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import type { Body } from '../../net/connection/envelope';
import { type ItemCounts, UserInfo, userinfo } from '../../net/records/UserInfo';
import { isRecord } from '../../net/replies/notation';
import { readFields } from '../../net/replies/readFields';
import type { Reply } from '../../net/replies/Schema';
import { activitySystem } from '../../net/systems/ActivitySystem';
import { isInLobby } from '../../net/systems/inLobby';
import { onOtherPlayer } from '../../net/systems/onOtherPlayer';
import { activityMgr } from './ActivityMgr';

export interface PanelEvent {
  activity_id: number;
  panelPayload: object;
}

/** The server's answer to a claim or a purchase: its items, or what has to be paid first. */
export interface RewardAck {
  '@type'?: string;
  items?: ItemCounts;
  [field: string]: unknown;
}

/** What "ActivityRewardClaimed" tells. */
export interface RewardClaimed {
  activityId: ActivityId;
  ackData: RewardAck;
}

/** The event of one activity's panels. */
export const getActPanelAckEventForActivity = (id: ActivityId): string =>
  convertMsg2ViewMsg(`cproto.ActPanelAck:${id}`);

/**
 * Meals and days begin at a full hour of the server's clock. No message tells that clock, and the device's may be ahead
 * or behind: so the server is asked again and again, first right after the hour.
 */
const LOOK_MS = 5 * 60_000;
/** Most clocks differ by seconds. And as all clients come to it at once, each player has his own moment. */
const ownMoment = () => 5000 + (Number.parseInt(String(userinfo.userId).slice(-4), 10) || 0);
const untilNextLook = () => LOOK_MS - (host.now() % LOOK_MS) + ownMoment();

const balances = ['coin', 'sycee', 'dragonball', 'exp', 'vip', 'vipMark'] as const;
const ownPurse = () => pick(userinfo, [...balances]);

/**
 * The activities' one road to the server. Nothing is waited for or sent again: panels come on an event of their own
 * activity, rewards on "ActivityRewardClaimed".
 */
class ActivityDataService {
  private _isInitialized = false;
  /** What the player had at his last claim, or after its answer. */
  private purse = ownPurse();

  init(): void {
    if (this._isInitialized) {
      engine.console.log('活动数据服务已经初始化，跳过');
      return;
    }
    this._isInitialized = true;
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActsListAck);
    msgCenter.on(convertMsg2ViewMsg('cproto.ActPanelAck'), this, this.onActPanelAck);
    msgCenter.on(convertMsg2ViewMsg('cproto.ActRewardAck'), this, this.onActRewardAck);
    msgCenter.on(convertMsg2ViewMsg('cproto.PlayerInfoAck'), this, this.onLoginSuccess);
    msgCenter.on(convertMsg2ViewMsg('cproto.RegisterAck'), this, this.onLoginSuccess);
    onOtherPlayer(activityMgr, activityMgr.forget);
    if (userinfo.isSignedIn) this.onLoginSuccess();
    timer.once(untilNextLook(), this, this.lookAgain);
  }

  fetchActivityList(): void {
    // What was to be asked a frame after the login is asked by this.
    timer.clear(this, this.fetchActivityList);
    activitySystem.ActsListReq();
  }
  fetchActivityDetail(id: ActivityId): void {
    activitySystem.ActPanelReq(id);
  }
  /** `req` is the activity's own request: `typed('cproto.LuckyReq', { action: 'free' })`. */
  requestActivityPanel(id: ActivityId, req: Body): void {
    activitySystem.activityPanelReq(id, req);
  }
  /** To claim, to buy, or whatever else the activity offers. */
  requestActivityReward(id: ActivityId, req: Body): void {
    this.purse = ownPurse();
    activitySystem.ActRewardReq(id, req);
  }

  /** Lists and dots follow the new list; an open window asks for its panel. */
  lookAgain(): void {
    timer.once(untilNextLook(), this, this.lookAgain);
    if (!isInLobby()) return;
    this.fetchActivityList();
    msgCenter.notify('ActivitiesAged');
  }

  /** The new balances may be told before the gift that they hold. What it has cost may be gone from others by then. */
  private isCounted(gift: ItemCounts): boolean {
    const due = assign(new UserInfo(), this.purse);
    due.Add(gift);
    return balances.every((name) => due[name] === this.purse[name] || due[name] === userinfo[name]);
  }

  private onLoginSuccess(): void {
    timer.frameOnce(1, this, this.fetchActivityList);
  }

  private onActsListAck({ acts }: Reply<'cproto.ActsListAck'>): void {
    activityMgr.setActBriefs(acts);
    for (const { activity_id: id, status } of acts) {
      const rule = activityMgr.getRule(id);
      if (!rule) continue;
      const record = rule.syncStatusFromServer(activityMgr.getActivityData(id), status);
      activityMgr.setActivityData(id, assign(record, { lastUpdateTime: host.now() }));
    }
  }

  private onActPanelAck({ activity_id, ack }: Reply<'cproto.ActPanelAck'>): void {
    const event: PanelEvent = { activity_id, panelPayload: readFields(ack) as object };
    msgCenter.notify(getActPanelAckEventForActivity(activity_id), event);
  }

  /** The records are up to date before anybody hears of it. */
  private onActRewardAck({ activity_id: id, ack: sent }: Reply<'cproto.ActRewardAck'>): void {
    const ack = readFields(sent) as RewardAck;
    const rule = activityMgr.getRule(id);
    if (!rule) {
      engine.console.warn('活动规则未注册', id);
      return;
    }
    const record = rule.onRewardClaimed(activityMgr.getActivityData(id), ack);
    activityMgr.setActivityData(id, assign(record, { lastUpdateTime: host.now() }));
    const granted = ack.reward ?? ack.goods ?? ack.bonus_vals ?? ack.vals;
    if (isRecord(granted) && !this.isCounted(granted as ItemCounts)) userinfo.Add(granted as ItemCounts);
    this.purse = ownPurse();
    const event: RewardClaimed = { activityId: id, ackData: ack };
    msgCenter.notify('ActivityRewardClaimed', event);
  }
}

export const activityDataService = new ActivityDataService();
