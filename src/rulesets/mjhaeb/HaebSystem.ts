import {
  Action,
  AIDiscardMgr,
  type ClientRequest,
  type GameType,
  hideResults,
  hideZuzhuoView,
  MahjongClientReqDef,
  MahjongEventDef,
  MahjongSystem,
  type MatchEntry,
  msgCenter,
  openHall,
  openTableScene,
  REQUEST_TYPE_CHI,
  REQUEST_TYPE_DISCARD_TILE,
  REQUEST_TYPE_GANG,
  REQUEST_TYPE_GIVEUP,
  REQUEST_TYPE_PENG,
  REQUEST_TYPE_TING,
  REQUEST_TYPE_WIN,
  SceneItemMgr,
  UIUtil,
} from '../index';
import { HaebData } from './HaebData';
import { HaebMsgController } from './HaebMsgController';
import { HaebPlayerInfo } from './HaebPlayerInfo';

const SCENE = 'mjhaebScene.prefab';
/** What the table makes copies of, and the deal and the phrases, for which nobody should wait. */
const prefabs = [
  'chatCell1.prefab',
  'chatCell2.prefab',
  'chatContentPanel.prefab',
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

/** A small set of rules, to try mahjong tables with. It is no part of a released client. */
export class HaebSystem extends MahjongSystem<HaebData, HaebMsgController> {
  /** The player has pressed "ting": his next discard calls it. */
  private isCalling = false;

  createGameData(matchId: number, gameType: GameType): void {
    this.gameData = new HaebData(matchId, gameType);
  }

  override createPlayerInfo(): HaebPlayerInfo {
    super.createPlayerInfo();
    return new HaebPlayerInfo();
  }

  override enterGame(entry: MatchEntry): void {
    super.enterGame(entry);
    this.msgController = new HaebMsgController();
    this.msgController.init('mjhaeb_ack_msg', this);
    this.msgController.Start(this.gameData!);
    AIDiscardMgr.Instance.init();
    openTableScene(SCENE, SceneItemMgr.Instance.getPrefabList(entry.gameType, prefabs));
  }

  override addEvent(): void {
    msgCenter.offAll(this);
    msgCenter.on(MahjongEventDef.MJE_CLIENT_REQUEST_ACTION, this, this.onRequest);
    msgCenter.on(MahjongEventDef.MJE_SERVER_REQUEST_ACTION, this, this.endCalling);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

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
    const data = this.gameData;
    const isOwnTurn = data?.hasActionPermission(Action.ACTION_TYPE_DISCARD);
    return (isOwnTurn ? data?.getSelfPlayerInfo()?.getDrawTile()?.id : data?.getCurDiscardTileId()) ?? 0;
  }

  sendDiscard(tile: number): void {
    const isCall = this.isCalling && this.gameData?.getMyCallData().isCanCallTile(tile);
    this.answer(
      MahjongClientReqDef.MJE_REQ_DISCARD,
      isCall ? REQUEST_TYPE_TING : REQUEST_TYPE_DISCARD_TILE,
      tile,
    );
  }

  /** The end of the request hides the buttons, so nothing is sent twice. */
  private answer(requestId: MahjongClientReqDef, type: number, tile: number): void {
    const data = this.gameData;
    const request = data?.getActionRequestId();
    if (!data || !request || data.getActiveSeat() !== data.selfSeat) return;
    this.getMahjongReq()?.sendMahjongRequest(null, data.selfSeat, request, type, tile);
    this.endCalling();
    msgCenter.notify(MahjongEventDef.REQUEST_ACTION_END, requestId);
  }

  sendTrust(isTrusted: boolean): void {
    const seat = this.gameData?.selfSeat ?? -1;
    if (seat >= 0) this.getMahjongReq()?.sendMahjongTrust(seat, isTrusted);
  }

  override exitToHallFromGame(onlyHall = false, inHall?: () => void, isSending = true): void {
    const gameType = this.gameData?.gameType;
    hideResults();
    hideZuzhuoView();
    super.exitToHallFromGame(onlyHall, inHall, isSending);
    this.ExitGame();
    this.clear();
    const openMatchList = () => gameType && UIUtil.showProductView(gameType);
    openHall(SCENE, onlyHall ? undefined : (inHall ?? openMatchList));
  }

  override ExitGame(): void {
    this.removeEvent();
    AIDiscardMgr.Instance.stopAutoDiscard();
    this.msgController?.Stop();
  }
}

export const haebSystem = new HaebSystem();
