import { assetManager } from '../../assets/AssetManager';
import { msgCenter } from '../../core/bus/MsgCenter';
import type { ActivityId } from '../../core/defs/ActivityDef';
import { timer } from '../../core/Timer';
import { host } from '../../host/host';
import { type RecvMessage, reqEnvelope } from '../../net/connection/envelope';
import { networkMgr } from '../../net/connection/NetworkManager';
import { showToast } from '../../net/notices';
import type { Sent } from '../../net/replies/readFields';
import { forgetNews } from '../../net/systems/oldNews';
import { onLogin } from '../../net/systems/onLogin';
import { BaseViewEx } from '../../ui/BaseViewEx';
import {
  activityDataService,
  getActPanelAckEventForActivity,
  type PanelEvent,
  type RewardAck,
  type RewardClaimed,
} from './ActivityDataService';
import { activityMgr } from './ActivityMgr';
import { activityAdShareMgr } from './ads/ActivityAdShareMgr';

/** How long a claim may be on its way before its button comes back. */
const CLAIM_PATIENCE = 10_000;
/** How long a panel may be on its way before it's asked for again. */
const PANEL_PATIENCE = 5000;
/** The same after a refusal that the player has read. */
const REFUSED_PAUSE = 60_000;

/**
 * The base of an activity's window, which may also be a page within another screen: then it has no way out of its
 * own. It draws what the server's panel says, and nothing else: the panel is asked for at each opening, after a lost
 * connection, when a panel or a claim stays without an answer, and when a meal or a day may have begun.
 *
 *   class LuckySignPopupView extends ActivityWindow<LuckyPanel> {
 *     readonly activityId = ActivityId.LUCKY_SIGN;
 *     protected draw() { this.button.interactable = !this.isClaiming && this.panel.left_count > 0; }
 *     protected onReward(ack) { this.panel = ack; }
 *   }
 */
export abstract class ActivityWindow<Panel extends object = object, Data = unknown> extends BaseViewEx<Data> {
  abstract readonly activityId: ActivityId;
  /** A claim is on its way: its button should rest. */
  protected isClaiming = false;
  /** The server has said how things stand, at this opening or an earlier one. */
  protected hasPanel = false;

  /** The player has read why there is none. */
  private isExplained = false;

  /** A panel is on its way, and perhaps from before the last reward, of which it knows nothing. */
  private awaited: 'nothing' | 'panel' | 'old panel' = 'nothing';

  /** After each panel and reward, and when a claim begins or ends. */
  protected abstract draw(): void;
  /** The answer to a claim. What has been won is on the account already. */
  protected onReward(_ack: RewardAck): void {}

  /** The last one that came, also to an earlier window. */
  protected get panel(): Sent<Panel> {
    return activityMgr.getActivityData(this.activityId).data as Sent<Panel>;
  }
  protected set panel(data: Sent<Panel>) {
    this.hasPanel = true;
    const record = activityMgr.getActivityData(this.activityId);
    activityMgr.setActivityData(this.activityId, { ...record, data, lastUpdateTime: host.now() });
  }
  /** Shown within another screen. */
  protected get isPage(): boolean {
    return !this.uiData;
  }

  override onLoad(): void {
    super.onLoad();
    // A reward is shown without a wait.
    assetManager.load('CommonAwardTips.prefab', 'prefab');
    if (!this.isPage) return;
    this._showTween = false;
    for (const parent of [this.node, this._content]) {
      for (const name of ['bgmask', 'bgclose', 'close']) {
        const wayOut = parent?.getChildByName(name);
        if (wayOut) wayOut.active = false;
      }
    }
  }

  override onEnable(): void {
    super.onEnable();
    this.isClaiming = this.isExplained = false;
    forgetNews();
    this.draw();
    this.askPanel();
  }

  override onDisable(): void {
    super.onDisable();
    timer.clear(this, this.endClaim);
    timer.clear(this, this.missPanel);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(getActPanelAckEventForActivity(this.activityId), this, this.onPanel);
    msgCenter.on('ActivityRewardClaimed', this, this.hearReward);
    msgCenter.on('cproto.ErrorAck', this, this.onRefusal);
    msgCenter.on('ActivitiesAged', this, this.askPanel);
    onLogin(this, this.endClaim);
  }

  protected askPanel(): void {
    this.awaited = 'panel';
    timer.once(PANEL_PATIENCE, this, this.missPanel);
    activityDataService.fetchActivityDetail(this.activityId);
  }

  /** `claim('cproto.LuckyReq', { action: 'free' })` */
  protected claim(request: string, fields: Record<string, unknown> = {}): void {
    this.isClaiming = true;
    timer.once(CLAIM_PATIENCE, this, this.endClaim);
    this.draw();
    activityDataService.requestActivityReward(this.activityId, reqEnvelope(request, fields).req);
  }

  /** The same for a reward that a video has to be watched for. `adUnit` is one of `settings.adUnits`. */
  protected claimByVideo(
    adUnit: string,
    request: string,
    fields: Record<string, unknown> = {},
    cancelTip?: string,
  ): void {
    if (!adUnit || !activityAdShareMgr.hasRewardAd()) {
      showToast('当前环境不支持激励视频广告');
      return;
    }
    this.isClaiming = true;
    // Some platforms pass over a request without a word while they still load the last video.
    timer.once(CLAIM_PATIENCE, this, this.endClaim);
    this.draw();
    const end = () => this.isValid && this.endClaim();
    const onSuccess = () => {
      if (this.isValid) this.claim(request, fields);
      else activityDataService.requestActivityReward(this.activityId, reqEnvelope(request, fields).req);
    };
    activityAdShareMgr.showRewardAd(adUnit, { onSuccess, onCancel: end, onFail: end }, { cancelTip });
  }

  /** Whether a claim without an answer was paid, the server knows. */
  protected endClaim(): void {
    timer.clear(this, this.endClaim);
    this.isClaiming = false;
    this.draw();
    this.askPanel();
  }

  /** Its service may be out of order. A new login asks by itself, and so does the next opening. */
  private missPanel(): void {
    if (!networkMgr.isSignedIn || !this.node.activeInHierarchy) return;
    if (!this.hasPanel && !this.isExplained) showToast('活动暂时无法加载，正在重试');
    this.isExplained = true;
    this.askPanel();
  }

  /** Of a refusal that doesn't say what it answers, the player would read at each try. */
  private onRefusal({ id }: RecvMessage): void {
    this.isExplained = true;
    if (id === 0 && this.awaited !== 'nothing') timer.once(REFUSED_PAUSE, this, this.missPanel);
    if (this.isClaiming) this.endClaim();
  }

  private onPanel(event: PanelEvent): void {
    timer.clear(this, this.missPanel);
    const isOld = this.awaited === 'old panel';
    this.awaited = 'nothing';
    if (isOld) this.askPanel();
    else this.hearPanel(event);
  }

  protected hearPanel({ panelPayload }: PanelEvent): void {
    this.panel = panelPayload as Sent<Panel>;
    this.draw();
  }

  private hearReward(event: RewardClaimed): void {
    if (event.activityId !== this.activityId) return;
    timer.clear(this, this.endClaim);
    this.isClaiming = false;
    if (this.awaited === 'panel') this.awaited = 'old panel';
    this.onReward(event.ackData);
    this.draw();
  }
}
