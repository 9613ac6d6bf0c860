/*
 * Turns the player's choices at the table into messages to the server and ties together the
 * record, the message controller and the scene from entry to exit. Claims, wins and passes arrive
 * as client request events, while discards come through a direct call; both end in one private
 * method, which checks that the server is waiting for this seat. A flag remembers that ting was
 * pressed until the next answer, cancel or server request. Entering creates and starts the
 * controller, and leaving has to stop it again.
 */
import { msgCenter } from '../../../core/bus/MsgCenter';
import { type GameType, GameUtil } from '../../../core/defs/GameDef';
import {
  Action,
  REQUEST_TYPE_CHI,
  REQUEST_TYPE_DISCARD_TILE,
  REQUEST_TYPE_GANG,
  REQUEST_TYPE_GIVEUP,
  REQUEST_TYPE_PENG,
  REQUEST_TYPE_TING,
  REQUEST_TYPE_WIN,
} from '../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import type { Id } from '../../../core/utils/sameId';
import { UIUtil } from '../../../hall/UIUtil';
import type { MatchEntry } from '../../../net/systems/BaseGameSystem';
import { hideZuzhuoView } from '../../../net/systems/tableOverlays';
import { hideResults, openHall, openTableScene, PLATE } from '../../../table/flow/tableViews';
import type { ScreenName } from '../../../ui/screens';
import { AIDiscardMgr } from '../flow/AIDiscardMgr';
import type { ClientRequest } from '../flow/events';
import type { MahjongBaseMsgController } from '../flow/MahjongBaseMsgController';
import { MahjongClientReqDef } from '../flow/MahjongClientReqDef';
import { MahjongSystem } from '../flow/MahjongSystem';
import { SceneItemMgr } from '../view/table/SceneItemMgr';
import { UsualData } from './UsualData';
import { UsualMsgController } from './UsualMsgController';
import { UsualPlayer } from './UsualPlayer';

/** What the table makes copies of, and the deal, for which nobody should wait. */
const prefabs = [
  'MahjongTileNode.prefab',
  'MahjongBackTileNode.prefab',
  'MeldSelectOption.prefab',
  'fanpaiview.prefab',
];

/** What the server calls each decision. */
const requestTypes: { readonly [request in MahjongClientReqDef]?: number } = {
  [MahjongClientReqDef.MJE_REQ_CHI]: REQUEST_TYPE_CHI,
  [MahjongClientReqDef.MJE_REQ_PENG]: REQUEST_TYPE_PENG,
  [MahjongClientReqDef.MJE_REQ_GANG]: REQUEST_TYPE_GANG,
  [MahjongClientReqDef.MJE_REQ_HU]: REQUEST_TYPE_WIN,
  [MahjongClientReqDef.MJE_REQ_PASS_ACTION]: REQUEST_TYPE_GIVEUP,
};

/** The system of a rule set that speaks with the server as most do. Its scene needs those prefabs, too. */
export class UsualSystem extends MahjongSystem<UsualData, MahjongBaseMsgController> {
  /** The player has pressed "ting": his next discard calls it. */
  private isCalling = false;

  /**
   * The given prefabs are added to the common ones above, so a rule set passes only what it needs
   * beyond them.
   */
  constructor(
    private readonly scene: ScreenName,
    private readonly prefabs: readonly string[] = [],
  ) {
    super();
  }

  createGameData(matchId: Id, gameType: GameType): void {
    this.gameData = new UsualData(matchId, gameType);
  }

  override createPlayerInfo(): UsualPlayer {
    super.createPlayerInfo();
    return new UsualPlayer();
  }

  newController(): MahjongBaseMsgController {
    return new UsualMsgController();
  }

  /**
   * Uses the same part list as the opening of the scene, so the two can't drift apart.
   */
  override tableFiles(gameType: GameType): string[] {
    return [this.scene, ...this.partsFor(gameType), PLATE];
  }

  private partsFor(gameType: GameType): string[] {
    return SceneItemMgr.Instance.getPrefabList(gameType, [...prefabs, ...this.prefabs]);
  }

  /**
   * The base call comes first because the record must exist when the controller starts on it. Each
   * entry gets a new controller, listening under a message name built from the game type.
   */
  override enterGame(entry: MatchEntry): void {
    super.enterGame(entry);
    this.msgController = this.newController();
    this.msgController.init(`${GameUtil.GameTypeType2String(entry.gameType)}_ack_msg`, this);
    this.msgController.Start(this.gameData!);
    AIDiscardMgr.Instance.init();
    openTableScene(this.scene, this.partsFor(entry.gameType));
  }

  override addEvent(): void {
    // Drops earlier registrations first, so adding the events twice doesn't make one tap answer
    // twice.
    msgCenter.offAll(this);
    msgCenter.on(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, this, this.onRequest);
    // A new request from the server voids a pending ting press, which would otherwise turn a later
    // discard into a call.
    msgCenter.on(MahjongEventDef.MJE_SERVER_REQUEST_ACTION, this, this.endCalling);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  /**
   * Ting and cancel requests only change the flag: they have no entry in the table of types, so
   * nothing is sent for them. A chi goes out with its chosen id, a gang with its own, and a peng,
   * win or pass, if it brings neither, with the open tile. The ?? lets an id of 0 count as a
   * choice.
   */
  private onRequest({ requestId, isTing, chiId, gangId }: ClientRequest): void {
    const { MJE_REQ_CHECK_TING, MJE_REQ_CANCEL, MJE_REQ_CANCEL_CHECK_TING } = MahjongClientReqDef;
    if (requestId === MJE_REQ_CHECK_TING && isTing) this.isCalling = true;
    if (requestId === MJE_REQ_CANCEL || requestId === MJE_REQ_CANCEL_CHECK_TING) this.endCalling();
    const type = requestTypes[requestId];
    if (type) this.answer(requestId, type, chiId ?? gangId ?? this.openTile);
  }

  private endCalling(): void {
    this.isCalling = false;
  }

  /** In the own turn the drawn tile, else the discard that can be claimed. */
  private get openTile(): number {
    // The permission to discard tells whose turn it is. Without a record or a drawn tile the
    // result is 0.
    const data = this.gameData;
    const isOwnTurn = data?.hasActionPermission(Action.ACTION_TYPE_DISCARD);
    return (isOwnTurn ? data?.getSelfPlayerInfo()?.getDrawTile()?.id : data?.getCurDiscardTileId()) ?? 0;
  }

  sendDiscard(tile: number): void {
    // Pressing ting isn't enough: the tile must also be one that leaves the hand ready. With ting
    // pressed and another tile chosen, an ordinary discard goes out.
    const isCall = this.isCalling && this.gameData?.getMyCallData().isCanCallTile(tile);
    this.answer(
      MahjongClientReqDef.MJE_REQ_DISCARD,
      isCall ? REQUEST_TYPE_TING : REQUEST_TYPE_DISCARD_TILE,
      tile,
    );
  }

  /** The end of the request hides the buttons, so nothing is sent twice. */
  private answer(requestId: MahjongClientReqDef, type: number, tile: number): void {
    // Without a record, with request id 0 as in a new hand, or while another seat is active, the
    // answer is dropped silently and the ting flag stays as it was.
    const data = this.gameData;
    const request = data?.getActionRequestId();
    if (!data || !request || data.getActiveSeat() !== data.selfSeat) return;
    this.getMahjongReq()?.sendMahjongRequest(null, data.selfSeat, request, type, tile);
    // Cleared only now, since the discard's type was already worked out from the flag.
    this.endCalling();
    msgCenter.notify(MahjongEventDef.REQUEST_ACTION_END, requestId);
  }

  sendTrust(isTrusted: boolean): void {
    // Seats start at 0, so -1 stands for no seat and nothing is sent.
    const seat = this.gameData?.selfSeat ?? -1;
    if (seat >= 0) this.getMahjongReq()?.sendMahjongTrust(seat, isTrusted);
  }

  override exitToHallFromGame(onlyHall = false, inHall?: () => void, isSending = true): void {
    // Read before the record is cleared, because the match list opens later and still needs it.
    // With onlyHall nothing is opened in the hall; otherwise the caller's callback runs, or the
    // list for this game if there is none.
    const gameType = this.gameData?.gameType;
    hideResults();
    hideZuzhuoView();
    super.exitToHallFromGame(onlyHall, inHall, isSending);
    this.ExitGame();
    this.clear();
    const openMatchList = () => gameType && UIUtil.showProductView(gameType);
    openHall(this.scene, onlyHall ? undefined : (inHall ?? openMatchList));
  }

  /**
   * Undoes what entering started: no more events, automatic discards or server messages reach this
   * system.
   */
  override ExitGame(): void {
    this.removeEvent();
    AIDiscardMgr.Instance.stopAutoDiscard();
    this.msgController?.Stop();
  }
}
