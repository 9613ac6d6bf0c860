/*
 * Keeps the window of a friend room in step with the table record. Bus messages, enabling and
 * updates of the window's data all lead to refreshView, which reads the current table afresh and
 * decides what shows: the waiting room before the start, the panel after it, the ready marks
 * between hands. Taps only send a request or open something else; the view changes when the news
 * arrives. Seats and marks are matched to the sides of the table by the order of their nodes.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { EventId } from '../../../core/defs/EventDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { NotifyEvent } from '../../../core/defs/NotifyEvent';
import { timer } from '../../../core/Timer';
import { sameId } from '../../../core/utils/sameId';
import { assign } from '../../../engine/assign';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { ProjectDef } from '../../../hall/defs/ProjectDef';
import { faceMgr } from '../../../hall/dress/FaceMgr';
import { friendRoomSystem } from '../../../hall/rooms/FriendRoomSystem';
import { writeBoard } from '../../../hall/rooms/table/board';
import { isHandOn, RETURN_MS } from '../../../hall/rooms/table/roomTable';
import { handsText, numberText, otherRules } from '../../../hall/rooms/table/roomTexts';
import { inviteToRoom } from '../../../hall/rooms/table/waiting/invite';
import { onTap } from '../../../hall/util/onTap';
import { GamePlayer } from '../../../net/records/GamePlayer';
import type { RoomSeatPlayer } from '../../../net/records/RoomData';
import { userinfo } from '../../../net/records/UserInfo';
import { uiSystem } from '../../../ui/BaseUISystem';
import { BaseWindow } from '../../../ui/BaseWindow';
import { bindPath, useBind } from '../../../ui/bindPath';
import { mahjongData } from '../state/currentTable';
import { FdPanel } from '../view/furniture/FdPanel';
import { CharacterInfo } from '../view/seats/CharacterInfo';

const playerWords: Record<number, string> = { 2: '两人', 3: '三人' };

/**
 * Any of these can change who sits, who is ready or whether a hand is on, so they all ask for a
 * full refresh.
 */
const news = [
  'cproto.TablePlayerAck',
  'cproto.GameExitAck',
  'cproto.GameReadyAck',
  'cproto.FDResultAck',
  EventId.BEGIN_HAND_ACK,
  EventId.HAND_OVER_ACK,
  EventId.HISTORY_END_ACK,
];

/**
 * A mahjong room over its table, as long as it lasts: who has come and who is ready, until the tiles are dealt, and
 * after each hand the way on. Here every player says himself that he is ready.
 */
@component('FriendRoomGameView')
@useBind
export class FriendRoomGameView extends BaseWindow {
  @bindPath() private friend_node!: Node;
  /** The player's own, as on the table below. */
  @bindPath(Sprite, 'friend_node/play_bg_table') private cloth!: Sprite;
  @bindPath('friend_node/holder') private holder!: Node;
  @bindPath('friend_node/waitingnode') private waitingnode!: Node;
  @bindPath() private readyNode!: Node;
  @bindPath('friend_node/layout/btn_invite') private btn_invite!: Node;
  @bindPath('friend_node/layout/btn_ready') private btn_ready!: Node;
  @bindPath('friend_node/btn_menu') private btn_menu!: Node;
  @bindPath() private fdPanel!: Node;
  private seats: CharacterInfo[] = [];

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    // The index in seats is the place among the children and later stands for the side, so the
    // order of the nodes matters.
    this.seats = this.waitingnode.children.map((seat) => seat.addComponent(CharacterInfo));
    this.fdPanel.addComponent(FdPanel);
    onTap(this, this.btn_invite, () => inviteToRoom());
    onTap(this, this.btn_ready, () => friendRoomSystem.sendReady());
    onTap(this, this.btn_menu, () => uiSystem.openUI('MahjongButtonTools.prefab'));
  }

  override onEnable(): void {
    super.onEnable();
    this.refreshCloth();
    this.refreshView();
    msgCenter.notify(MahjongEventDef.GAME_FDGAMEVIEW_SHOW);
  }

  override addEvent(): void {
    super.addEvent();
    for (const name of news) msgCenter.on(convertMsg2ViewMsg(name), this, this.refreshView);
    msgCenter.on(MahjongEventDef.MJE_UPDATE_TABLE_BACKGROUND, this, this.refreshCloth);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
    // Drops a refresh that was put off too, or it would still run after the view has stopped
    // listening.
    timer.clearAll(this);
  }

  override _updateUIData(): void {
    this.refreshView();
  }

  private refreshCloth(): void {
    this.cloth.setSFAsyncEx(faceMgr.composeSceneFace('play_bg_table.jpg'));
  }

  refreshView(): void {
    const table = mahjongData();
    // Just after a return the view stays as it is and tries again later. The timer counts from
    // this call, so the moment is surely over when it fires: with a wait of 1000, entered at 0 and
    // called at 300, it runs at 1300.
    if (table?.isReturning && timer.now < table.enteredAt + RETURN_MS) {
      timer.once(RETURN_MS, this, this.refreshView);
      return;
    }
    const room = table?.roomData;
    this.showFriendNode(Boolean(room) && !table?.gameStart);
    // Reads the state that showFriendNode has just set, so it has to come after it: the panel
    // never shows together with the waiting room.
    this.fdPanel.active = !this.friend_node.active && !table?.flagFdFinal;
    this.readyNode.active = !isHandOn() && !table?.flagFdFinal;
    // The place among the children is the side. A mark shows if a ready player's seat falls on
    // that side; without a room they all go out.
    for (const [side, mark] of this.readyNode.children.entries())
      mark.active =
        room?.sitPlayerList.some((each) => each.ready && table?.getSideBySeat(each.seat) === side) ?? false;
    // What follows only fills the waiting room, so it is skipped while that is hidden.
    if (!table || !room || !this.friend_node.active) return;
    const count = table.getPlayerCnt();
    // Two and three players have their own word, and any other count reads as four. If there are
    // no other rules, the board says so in words.
    writeBoard(this.holder, {
      wf: `${ProjectDef.getGameName(table.gameType)}-${playerWords[count] ?? '四人'}`,
      fh: numberText(),
      js: handsText(),
      rule: otherRules().join('，') || '无特殊玩法',
    });
    const players = room.sitPlayerList;
    const own = players.find(({ uid }) => sameId(uid, userinfo.userId));
    // Whoever has no seat in the room, or is ready already, gets no button.
    this.btn_ready.active = own !== undefined && !own.ready;
    // With 3 of 4 seated one can still invite; with 4 the button goes.
    this.btn_invite.active = players.length < count;
    for (const [side, seat] of this.seats.entries()) {
      const player = players.find((each) => table.getSideBySeat(each.seat) === side);
      seat.node.active = player !== undefined;
      if (player) showPlayer(seat, player);
    }
    msgCenter.notify(NotifyEvent.FRIENDNODE_UPDATEROOMPLAYERS);
  }

  /** Rule sets may place their own things by it. */
  private showFriendNode(isShown: boolean): void {
    // refreshView runs on each piece of news, but listeners hear of it only when the state really
    // changes.
    if (this.friend_node.active === isShown) return;
    this.friend_node.active = isShown;
    if (!isShown) msgCenter.notify(MahjongEventDef.HIDE_EMOTIONSEND);
    msgCenter.notify(NotifyEvent.FRIENDNODE_CHANGE);
  }
}

/**
 * Name and picture may be missing in the room's record and then become empty strings. The score
 * isn't part of the looks and is set after them.
 */
function showPlayer(
  seat: CharacterInfo,
  { uid, nickName, avatar, figureid, ...player }: RoomSeatPlayer,
): void {
  const { equipped, totalScore } = player;
  const looks = { userId: uid, nickName: nickName ?? '', avatar: avatar ?? '', figureId: figureid, equipped };
  seat.setPlayInfo(assign(new GamePlayer(), looks));
  seat.setScore(totalScore);
}
