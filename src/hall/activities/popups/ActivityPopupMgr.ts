import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import type { LaunchOptions } from '../../../core/channel/Channel';
import { ActivityId } from '../../../core/defs/ActivityDef';
import { UIStateType, UIViewType } from '../../../core/defs/UIEnum';
import { timer } from '../../../core/Timer';
import { engine } from '../../../engine/engine';
import { host } from '../../../host/host';
import { isInLobby } from '../../../net/systems/inLobby';
import { onReturn } from '../../../net/systems/onReturn';
import type { UIData } from '../../../ui/UIData';
import { uiManager } from '../../../ui/UIManagerEx';
import { launchMgr } from '../../start/LauchMgr';
import { type ActivityConfig, getActivityCfgById, getAllEnabledActivities } from '../ActivityCfg';
import { activityMgr } from '../ActivityMgr';
import { findLink, SharedPacketCheck } from './SharedPacketCheck';

/** Lets the player open a friend's red packet. */
const PACKET_GUIDE = 'welfare_red_pocket_guide.prefab';

/** Who comes on a slow line sees the lobby before the server has said what there is. */
const LIST = convertMsg2ViewMsg('cproto.ActsListAck');

/** The player came for the red packet, so it is tried again and again. */
const RETRY_MS = 800;
const RETRIES = 10;
/** A packet that goes within this time was swept away by something else. */
const TOO_SOON_MS = 400;

/** What a window that pops up is opened with. */
interface Popup {
  activityConfig: ActivityConfig;
  send_id?: string;
}

/** Where players share a red packet and are told to come back by its link: it opens over these. */
const SHARING = [
  'welfare_red_pocket.prefab',
  'welfareview.prefab',
  'activityview.prefab',
  'activity_dailytask_view.prefab',
];
const isOpening = (name: string) => Boolean(uiManager.getWaitAsyncUnitByName(name));
const isPacket = (popup: Popup | null | undefined) => popup?.activityConfig.prefabName === PACKET_GUIDE;

/** The player has opened something himself, or is told something: that goes first. */
function isLobbyTaken(popup: Popup | undefined): boolean {
  const top = uiManager.getViewStack().findLast(({ viewType }) => viewType === UIViewType.Panel);
  return uiManager.isBusy() || (top !== undefined && !(isPacket(popup) && SHARING.includes(top.prefabName)));
}

/**
 * Opens the activities that want the player's attention when he comes to the lobby: one after another, never over a
 * table or another window, and first the red packet whose link has brought him here. Closed is a window that has left the
 * screen, not one that is covered.
 */
class ActivityPopupMgr {
  private queue: Popup[] = [];
  private current: Popup | null = null;
  private readonly check = new SharedPacketCheck();
  /** What came while a link was looked at. */
  private isLobbyWaiting = false;
  private nextLink: LaunchOptions | null = null;
  /** Of the red packet on its way to the screen, and when it got there. */
  private retries = 0;
  private shownAt = Number.NEGATIVE_INFINITY;

  subscribe(): void {
    onReturn(this, this.onShow);
    msgCenter.on(UIStateType.Close, this, this.onViewClosed);
  }

  /** When the lobby first stands. */
  checkAndShowPopups(): void {
    if (this.check.isRunning) this.isLobbyWaiting = true;
    else this.look(undefined, (sender) => this.fillQueue(sender));
  }

  /** A link that brings the player back shows its red packet alone. */
  onShow(options?: LaunchOptions | null): void {
    if (this.check.isRunning) this.nextLink = options ?? null;
    else this.look(options, (sender) => this.showPacket(sender));
  }

  /** For windows that are built apart; those of this program needn't tell. */
  onPopupClosed(id: ActivityId): void {
    if (this.current?.activityConfig.id !== id) return;
    const isSweptAway = isPacket(this.current) && host.uptime() - this.shownAt < TOO_SOON_MS;
    if (isSweptAway) timer.once(RETRY_MS, this, this.openPacket);
    else this.advance();
  }

  shouldShowPopup({ id }: ActivityConfig): boolean {
    const known = id as ActivityId;
    const [record, brief] = [activityMgr.getActivityData(known), activityMgr.getActBrief(known)];
    return activityMgr.getRule(known)?.shouldShowPopup(record, brief) ?? false;
  }

  private look(options: LaunchOptions | null | undefined, then: (sender: string) => void): void {
    this.check.start(options, (sender) => {
      const isForLobby = this.isLobbyWaiting;
      this.isLobbyWaiting = false;
      if (isForLobby) this.fillQueue(sender);
      else then(sender);
      const next = sender ? null : this.nextLink;
      this.nextLink = null;
      if (next && findLink(next).send_id) this.look(next, (found) => this.showPacket(found));
    });
  }

  private fillQueue(sender: string): void {
    this.showPacket(sender);
    const fill = () => {
      msgCenter.off(LIST, this);
      this.addPopups(Boolean(sender));
    };
    if (activityMgr.getAllActBriefs().length > 0) fill();
    else msgCenter.on(LIST, this, fill);
  }

  /** Without a second packet for whoever has come for one. */
  private addPopups(hasPacket: boolean): void {
    const rows = getAllEnabledActivities().filter(
      ({ id }) => !hasPacket || id !== ActivityId.SHARE_RED_PACKET,
    );
    this.queue.push(...rows.filter((row) => this.shouldShowPopup(row)).map((row) => this.popupOf(row)));
    if (!this.isRunning) this.showNext();
  }

  private popupOf(row: ActivityConfig): Popup {
    const id = row.id as ActivityId;
    const rule = activityMgr.getRule(id)!;
    const prefabName = rule.getPopupPrefabName(activityMgr.getActivityData(id), activityMgr.getActBrief(id));
    return { activityConfig: prefabName ? { ...row, prefabName } : row };
  }

  /** Behind the window that is open. */
  private showPacket(sender: string): void {
    if (!sender || uiManager.hasInView(PACKET_GUIDE)) return;
    this.queue.unshift(packetOf(sender));
    if (!this.isRunning) this.showNext();
  }

  /** A window that was dropped with the lobby says nothing. */
  private get isRunning(): boolean {
    const name = this.current?.activityConfig.prefabName;
    return Boolean(name) && (isPacket(this.current) || uiManager.hasInView(name!) || isOpening(name!));
  }

  private onViewClosed({ data }: UIData): void {
    const row = (data as Partial<Popup> | undefined)?.activityConfig;
    // The guide that follows this gift takes the screen.
    if (row?.id === ActivityId.NEW_USER_GIFT) this.queue = [];
    if (row) this.onPopupClosed(row.id as ActivityId);
    else if (this.queue.length > 0 && !this.isRunning) this.advance();
  }

  /** In a moment: when a table sweeps the lobby away, its windows close before it's gone. */
  private advance(): void {
    this.current = null;
    host.setTimeout(() => {
      if (!this.current) this.showNext();
    }, 0);
  }

  /** While something else is open it waits: each window that closes leads here again. */
  private showNext(): void {
    this.current = null;
    if (isInLobby() && isLobbyTaken(this.queue[0])) return;
    this.current = this.queue.shift() ?? null;
    if (!this.current) return;
    this.retries = 0;
    if (isPacket(this.current)) this.openPacket();
    else if (isInLobby() && !launchMgr.isDiyMatch())
      this.open(this.current, (error) => error && this.advance());
    else this.showNext();
  }

  private open(popup: Popup, finishCb: (error?: unknown) => void): void {
    const name = popup.activityConfig.prefabName;
    try {
      uiManager.showInRootAsync({ name, data: popup, notUseLoading: true, finishCb });
    } catch (error) {
      engine.console.error('ActivityPopupMgr', error);
      finishCb(error);
    }
  }

  private openPacket(): void {
    timer.once(RETRY_MS, this, this.openPacketAgain);
    if (!isInLobby() || isLobbyTaken(this.current!)) return;
    this.open(this.current!, (error) => {
      if (error) return;
      timer.clear(this, this.openPacketAgain);
      this.retries = 0;
      this.shownAt = host.uptime();
    });
  }

  private openPacketAgain(): void {
    if (++this.retries <= RETRIES) {
      this.openPacket();
      return;
    }
    uiManager.hideByName(PACKET_GUIDE);
    this.advance();
  }
}

function packetOf(send_id: string): Popup {
  const row = getActivityCfgById(ActivityId.SHARE_RED_PACKET)!;
  return { activityConfig: { ...row, prefabName: PACKET_GUIDE }, send_id };
}

export const activityPopupMgr = new ActivityPopupMgr();
