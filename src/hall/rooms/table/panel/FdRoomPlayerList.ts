/*
 * Shows who sits in the room and how they stand, and offers the one way out that fits the moment.
 * Enabling the view and the messages it listens to all lead to refresh, which writes texts,
 * buttons and rows anew from the room's current data, so no state has to be kept here. A tapped
 * button goes through ask, which closes this list and passes the question on to FdRoomDialog,
 * where the answer is handled.
 */
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../../core/bus/viewMsg';
import { EventId } from '../../../../core/defs/EventDef';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { showToast } from '../../../../net/notices';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { BaseViewEx } from '../../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { formatNickname } from '../../../util/names';
import { friendRoomSystem } from '../../FriendRoomSystem';
import { onRoomTap } from '../../onRoomTap';
import { hasBegun, playedHands, roomFacts, roomTable } from '../roomTable';
import { isPlayedToAce, roomTitle } from '../roomTexts';
import { RoomQuestion } from './FdRoomDialog';

/**
 * After these the seats, the scores or the fitting button may be different.
 */
const changes = [
  'cproto.TablePlayerAck',
  'cproto.GameExitAck',
  'cproto.GameSeatAck',
  'cproto.GameBeginAck',
  'cproto.FDRoundResultAck',
];

/** The players of a room with their scores, and the way out: which one depends on who asks, and when. */
@component('FdRoomPlayerList')
@useBind
export class FdRoomPlayerList extends BaseViewEx {
  @bindPath(Label, 'content/room') private _titleLab!: Label;
  @bindPath(Label, 'content/countInfo') private _countInfo!: Label;
  @bindPath('content/list') private _listContent!: Node;
  @bindPath('content/layout/btnExit') private _btnExit!: Node;
  @bindPath('content/layout/btnDissolution') private _btnDissolution!: Node;
  @bindPath('content/layout/btnReqDissolution') private _btnReqDissolution!: Node;

  override onLoad(): void {
    super.onLoad();
    onRoomTap(this, this._btnExit, () => this.ask(RoomQuestion.Leave));
    onRoomTap(this, this._btnDissolution, () => this.ask(RoomQuestion.Dissolve));
    onRoomTap(this, this._btnReqDissolution, () => this.ask(RoomQuestion.Vote));
  }

  override onEnable(): void {
    super.onEnable();
    this.refresh();
  }

  override addEvent(): void {
    super.addEvent();
    for (const name of changes) msgCenter.on(convertMsg2ViewMsg(name), this, this.refresh);
    msgCenter.on(EventId.HAND_RESULT, this, this.refresh);
  }

  /** A hand may have begun under the player's finger. */
  private ask(question: RoomQuestion): void {
    this.hide();
    // Only Leave is turned away here. Dissolve and Vote go on to the dialog, which looks at the
    // room again when the player confirms.
    if (question === RoomQuestion.Leave && hasBegun()) showToast('牌局正在进行中，不可退出');
    else uiSystem.openUI('FdRoomDialog.prefab', { data: question });
  }

  private refresh(): void {
    const { number, total } = roomFacts();
    this._titleLab.text = `${roomTitle()} 好友房(${number})`;
    // A room that is played to the ace shows no count of hands; otherwise 2 of 8 gives 第2局/共8局.
    this._countInfo.text = isPlayedToAce() ? '局数：过A' : `第${playedHands()}局/共${total}局`;
    const isOwner = friendRoomSystem.isOwner();
    // These three conditions exclude each other and leave no case open, so exactly one button
    // shows: the vote once play has begun, before that dissolving for the owner and leaving for
    // the others. A change to one has to keep that, as the buttons lie in the same place.
    this._btnReqDissolution.active = hasBegun();
    this._btnDissolution.active = !hasBegun() && isOwner;
    this._btnExit.active = !hasBegun() && !isOwner;
    this.listPlayers();
  }

  /**
   * From the start of a hand on its table knows how everybody stands, between two hands perhaps only the room. What the
   * last one has brought is never told to who was away as it ended.
   */
  private listPlayers(): void {
    const table = roomTable();
    // A uid of 0 marks a seat without a player. Dropping those closes the gaps: if the second of
    // three seats is empty, the third player gets the second row. Without a table the list is
    // empty and all rows are hidden.
    const players = (table?.roomData?.sitPlayerList ?? []).filter(({ uid }) => uid !== 0);
    // After a hand has been played, wins that are all 0 or absent are taken as not told. So 0, 0,
    // 0 shows '-' for everybody, while 4, -2, -2 is shown as it is.
    const hasMissedHand = table?.roomData?.isAtleastPlayOnce() && players.every(({ winScore }) => !winScore);
    for (const [i, row] of this._listContent.children.entries()) {
      const player = players[i];
      row.active = player !== undefined;
      if (!player) continue;
      const { uid, nickName, winScore, totalScore, score } = player;
      const write = (name: string, text: string | number) => {
        row.child(name, Label).text = String(text);
      };
      // A player without a nickname goes by his uid, so 12 becomes 玩家12.
      write('nick', formatNickname(nickName || `玩家${uid}`, 9));
      write('win', hasMissedHand ? '-' : winScore);
      // The table's own score is asked for only while gameStart is set; otherwise the room's
      // figures below are used.
      const atTable = table?.gameStart ? table.getPlayerInfoById(uid)?.getScore() : undefined;
      // A 0 from the table counts, since ?? passes over null and undefined alone. A totalScore of
      // 0 does not: with 0 there and a score of 5, the row shows 5.
      write('total', atTable ?? (totalScore || score));
    }
  }
}
