import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { timer } from '../../../../core/Timer';
import { sameId } from '../../../../core/utils/sameId';
import { events } from '../../../../engine/events';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { RichText } from '../../../../engine/richText';
import { stopTweens, tween } from '../../../../engine/tween';
import { Widget } from '../../../../engine/widgets/Widget';
import type { RoomSeatPlayer } from '../../../../net/records/RoomData';
import { userinfo } from '../../../../net/records/UserInfo';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { BaseView } from '../../../../ui/BaseView';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { uiManager } from '../../../../ui/UIManagerEx';
import { friendRoomSystem } from '../../FriendRoomSystem';
import { onRoomTap } from '../../onRoomTap';
import { writeBoard } from '../board';
import type { PlayView } from '../PokerFdPlaySupport';
import { isHandOn, isResultShown, playedHands, RETURN_MS, roomFacts, roomTable } from '../roomTable';
import { boardTexts, isPlayedToAce } from '../roomTexts';
import type { FdRoomPlayerView } from './FdRoomPlayerView';
import { inviteToRoom } from './invite';
import { ShareCard } from './ShareCard';

/** From the last seat taken to the client's word that its player is ready. */
const COUNTDOWN = 5;
/** By then the rest is heard of what a server tells together, in whatever order. */
const SOON_MS = 100;

/** They would lie over the cards. */
const closeWindows = () => uiManager.hideByName('FdRoomPlayerList.prefab', 'FdRoomDialog.prefab');

/**
 * A poker room over its own table: who has come, what is agreed, and the seconds to the next hand. While a hand is
 * played only its buttons stay. It keeps no state of the room, and looks at the records whenever something happens.
 */
@component('FdRoomView')
@useBind
export class FdRoomView extends BaseView {
  // From the prefab.
  /** By number. */
  seats: readonly FdRoomPlayerView[] = [];
  /** Where they stand: the own one first, then as the turn goes. */
  places: readonly Node[] = [];
  /** The component that draws the hands. */
  playView = '';

  @bindPath() private downBg!: Node;
  @bindPath('downBg/layout/btnInvite') private _btnInvite!: Node;
  @bindPath(Label, 'downBg/time') private _time!: Label;
  @bindPath('menuBtn') private _btnMenu!: Node;
  @bindPath('ruleBtn') private _btnRule!: Node;
  @bindPath(RichText, 'jushudi/txt') private _handCount!: RichText;
  @bindPath() private roomrule!: Node;
  @bindPath() private tipAni!: Node;
  @bindPath('notice/bg') private notice!: Node;
  @bindPath(ShareCard) private share!: ShareCard;

  private isWaiting = false;
  /** The seat whose player sees the table from his own side. */
  private viewedFrom = -1;
  /** The table was showing its last scores, for which the messages wait. */
  private wasSettling = false;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    onRoomTap(this, this._btnMenu, () => uiSystem.openUI('FdRoomPlayerList.prefab'));
    onRoomTap(this, this._btnRule, () => uiSystem.openUI('FdRuleInfo.prefab'));
    onRoomTap(this, this._btnInvite, this.invite);
  }

  private async invite(): Promise<void> {
    const file = await this.share.capture(this.seats.map(({ headFrame }) => headFrame));
    if (file !== null && this.isValid) inviteToRoom(file);
  }

  override onEnable(): void {
    super.onEnable();
    this.refreshFromScene();
  }

  override onDisable(): void {
    super.onDisable();
    timer.clearAll(this);
    this.stopCountdown();
  }

  override addEvent(): void {
    super.addEvent();
    const heard: [string, () => void][] = [
      ['cproto.TablePlayerAck', this.onSeats],
      ['cproto.GameExitAck', this.onSeats],
      ['cproto.GameSeatAck', this.onSeats],
      ['cproto.GameBeginAck', this.refreshHands],
      ['cproto.FDRoundResultAck', this.onRound],
      ['cproto.GameDissolveResultAck', this.stepBack],
    ];
    for (const [name, hear] of heard) msgCenter.on(convertMsg2ViewMsg(name), this, hear);
    msgCenter.on(EventId.TABLE_STATE, this, this.onTable);
    events.on('resize', () => this.placeSeats(true), this);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
    events.offOwner(this);
  }

  /** Before the player is in the room there is nothing to show of it, and after its last hand nobody gets ready. */
  private get isWanted(): boolean {
    const table = roomTable();
    return Boolean(table?.roomData) && !isHandOn() && !table!.flagFdFinal;
  }

  /** Waits or steps back, as the table is now. */
  refreshFromScene(): void {
    if (this.isWanted) this.showWaiting();
    else this.hidePlaying();
  }

  private showWaiting(): void {
    this.isWaiting = true;
    this.noteScores();
    // After a hand the table still shows how it went, with everybody at his place.
    const isBare = !isResultShown();
    for (const { node } of this.seats) node.active = isBare;
    this.tipAni.active = isBare;
    this.refresh(true);
  }

  private refresh(isInstant: boolean): void {
    this.roomrule.active = !isResultShown() && !roomTable()?.roomData?.isAtleastPlayOnce();
    writeBoard(this.roomrule, boardTexts(isPlayedToAce()));
    this.refreshSeats(isInstant);
    this.refreshBottom();
    this.refreshHands();
  }

  hidePlaying(): void {
    if (this.isWaiting) closeWindows();
    this.isWaiting = false;
    timer.clear(this, this.waitForTable);
    this.stopCountdown();
    for (const part of [this.downBg, this.tipAni, this.roomrule]) part.active = false;
    for (const { node } of this.seats) node.active = false;
    this.refreshHands();
  }

  private onSeats(): void {
    if (this.isWaiting) this.refresh(false);
  }

  private onRound(): void {
    this.noteScores();
    this.onTable();
  }

  /** What the last hand has brought everybody stands in the list of players, too. */
  private noteScores(): void {
    for (const slot of this.slots) {
      slot.winScore = roomTable()?.getPlayerInfoById(slot.uid)?.winScores ?? slot.winScore;
    }
  }

  /** At once. It comes back only when the last scores have been seen. */
  private stepBack(): void {
    if (this.isWanted) this.refreshHands();
    else this.hidePlaying();
  }

  private onTable(): void {
    const isReturning = roomTable()?.isReturning;
    if (!isReturning) this.stepBack();
    timer.once(isReturning ? RETURN_MS : SOON_MS, this, this.waitForTable);
  }

  private waitForTable(): void {
    const table = this.node.parent?.getComponent(this.playView) as PlayView | null | undefined;
    const isSettling = table?.isGameOverSequencePlaying?.() ?? false;
    if (isSettling || this.wasSettling) timer.once(SOON_MS, this, this.waitForTable);
    else this.refreshFromScene();
    this.wasSettling = isSettling;
  }

  private get slots(): readonly RoomSeatPlayer[] {
    return roomTable()?.roomData?.sitPlayerList ?? [];
  }

  private get ownSlot(): RoomSeatPlayer | undefined {
    return this.slots.find(({ uid }) => sameId(uid, userinfo.userId));
  }

  private refreshSeats(isInstant: boolean): void {
    const invites = this.ownSlot === undefined;
    for (const [seat, view] of this.seats.entries())
      view.updateRoomPlayerInfo(
        this.slots.find((slot) => slot.seat === seat),
        invites,
      );
    this.placeSeats(isInstant);
  }

  /** Who has stood up goes on looking from where he sat. */
  private placeSeats(isInstant: boolean): void {
    const isFirst = this.viewedFrom < 0;
    this.viewedFrom = this.ownSlot?.seat ?? this.viewedFrom;
    const count = this.seats.length;
    for (const [seat, view] of this.seats.entries()) {
      const slot = (seat - Math.max(0, this.viewedFrom) + count) % count;
      const place = this.places[slot]!;
      place.getComponent(Widget)?.align();
      view.moveRoomPlayerPos(slot, place, isInstant || isFirst, count);
    }
  }

  private refreshHands(): void {
    const { current, total } = roomFacts();
    const played = playedHands();
    const count = `局数:<color=#FFD27A>${played}</c>`;
    if (isPlayedToAce()) this._handCount.text = played > 0 ? count : '';
    else this._handCount.text = total > 0 ? `${count}/${total}` : '';
    this.notice.active = total > 0 && current >= total && isHandOn();
  }

  /** Once everybody sits, each change at the seats gives them the whole time again. */
  private refreshBottom(): void {
    const isFull = this.slots.length >= this.seats.length && this.slots.every(({ uid }) => uid !== 0);
    const hasPlayed = roomTable()?.roomData?.isAtleastPlayOnce();
    this.downBg.active = true;
    this._btnInvite.active = !isFull && !(this.ownSlot && hasPlayed);
    if (isFull && !roomTable()?.isInHistory) this.startCountdown();
    else this.stopCountdown();
  }

  private startCountdown(): void {
    const { _time: time } = this;
    let left = COUNTDOWN;
    stopTweens(time.node);
    time.node.active = true;
    time.text = String(left);
    const count = () => {
      left--;
      time.text = String(left);
      if (left === 0) this.getReady();
    };
    tween(time.node).delay(1).call(count).repeat(COUNTDOWN).start();
  }

  private stopCountdown(): void {
    stopTweens(this._time.node);
    this._time.node.active = false;
  }

  private getReady(): void {
    closeWindows();
    const own = roomTable()?.roomData?.getPlayerInfo(userinfo.userId);
    if (own && !own.ready) friendRoomSystem.sendReady();
    this.downBg.active = false;
    this.roomrule.active = false;
  }
}
