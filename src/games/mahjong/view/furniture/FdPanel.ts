import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { GameType } from '../../../../core/defs/GameDef';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { NotifyEvent } from '../../../../core/defs/NotifyEvent';
import { timer } from '../../../../core/Timer';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { ProjectDef } from '../../../../hall/defs/ProjectDef';
import { friendRoomSystem } from '../../../../hall/rooms/FriendRoomSystem';
import { UIUtil } from '../../../../hall/UIUtil';
import { onTap } from '../../../../hall/util/onTap';
import { msgQueue } from '../../../../net/queue/MsgQueue';
import { userinfo } from '../../../../net/records/UserInfo';
import { userMatch } from '../../../../net/records/UserMatch';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { bindPath, useBind } from '../../../../ui/bindPath';

const { BEGIN_HAND_ACK, HISTORY_BEGIN_ACK } = EventId;
const players = ['cproto.GameReadyAck', 'cproto.TablePlayerAck', 'cproto.GameExitAck'];
const news = [BEGIN_HAND_ACK, HISTORY_BEGIN_ACK, ...players];

/** By then the rest is heard of what a server tells together, in whatever order. */
const SOON_MS = 100;

const table = () => gameSystemMgr.curGameSystem?.gameData;

/** Over a friend room's table: the score flow, and between two hands the last result and the way on. */
@component('FdPanel')
@useBind
export class FdPanel extends BaseComponent {
  @bindPath() private btnFbBill!: Node;
  @bindPath('layout') private group!: Node;
  @bindPath() private btnRoundResult!: Node;

  override addEvent(): void {
    onTap(this, this.btnFbBill, () => UIUtil.showFlowView());
    onTap(this, this.btnRoundResult, () => msgCenter.notify(MahjongEventDef.MJE_ROUND_RESULT));
    onTap(this, this.group.child('btnRoundContinue'), this.goNextRound);
    for (const name of news) msgCenter.on(convertMsg2ViewMsg(name), this, this.refreshView);
    msgCenter.on(EventId.TABLE_STATE, this, this.refreshSoon);
    msgCenter.on(MahjongEventDef.MJE_ROUND_BTN, this, this.showLayout);
    msgCenter.on(MahjongEventDef.MJE_ROUND_FORCE_BTN, this, this.showForceLayout);
    msgCenter.on(NotifyEvent.FRIENDNODE_CHANGE, this, this.refreshLayoutPos);
    this.refreshView();
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
    timer.clearAll(this);
    for (const button of [this.btnFbBill, this.btnRoundResult, this.group.getChildByName('btnRoundContinue')])
      button?.offOwner(this);
  }

  private get gameType(): GameType {
    return table()?.gameType ?? userMatch.current?.gameType ?? GameType.UNKNOWN;
  }

  /** Two games have a bill of their own. */
  private get hasBill(): boolean {
    const hasOwn = [GameType.MJHAEB, GameType.MJTDH].includes(this.gameType);
    return ProjectDef.isSupportFdBill(this.gameType) && !hasOwn;
  }

  private get isOpen(): boolean {
    return userMatch.isFdTable && friendRoomSystem.checkFdHasOpen();
  }

  /** The room goes on, and not by itself. */
  private get hasNext(): boolean {
    return !table()?.flagFdFinal && !ProjectDef.fdAutoNext(this.gameType) && this.isOpen;
  }

  private get isContinueWanted(): boolean {
    const isReady = table()?.roomData?.getPlayerInfo(userinfo.userId)?.ready ?? true;
    return this.hasNext && !userMatch.isPlaying && !isReady;
  }

  private refreshSoon(): void {
    timer.once(SOON_MS, this, this.waitForTable);
  }

  /** The open hands are looked at first, and the messages wait for that. */
  private waitForTable(): void {
    if (msgQueue.isHeld) this.refreshSoon();
    else this.refreshView();
  }

  refreshView(): void {
    const hasRoom = Boolean(table()?.roomData);
    this.btnFbBill.active = hasRoom && this.isOpen && this.hasBill;
    if (hasRoom) this.show(this.isContinueWanted);
    this.checkHasReady();
  }

  showLayout(isShown: boolean): void {
    if (table()?.roomData) this.show(isShown && this.isContinueWanted);
  }

  /** Whatever the player has said so far. */
  showForceLayout(isShown: boolean): void {
    if (table()?.roomData) this.show(isShown && this.hasNext);
  }

  private show(isShown: boolean): void {
    this.group.active = isShown;
    this.btnRoundResult.active = isShown && this.hasBill;
    this.refreshLayoutPos();
  }

  /** A rule set may move the buttons out of its way, or show who is ready. */
  refreshLayoutPos(): void {}
  checkHasReady(): void {}

  private goNextRound(): void {
    if (!userMatch.isPlaying) friendRoomSystem.sendReady();
  }
}
