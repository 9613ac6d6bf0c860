import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { EventId } from '../../../core/defs/EventDef';
import { GameType } from '../../../core/defs/GameDef';
import { UIUtil } from '../../../hall/UIUtil';
import { ApiMsgEnum } from '../../../net/Api';
import type { Body, RecvMessage } from '../../../net/connection/envelope';
import { game } from '../../../net/records/Game';
import { BaseGameSystem, type MatchEntry } from '../../../net/systems/BaseGameSystem';
import { hideZuzhuoView, raiseZuzhuoToFront } from '../../../net/systems/tableOverlays';
import { handleAck, unwrapped } from '../../../table/flow/acks';
import { fdSystem, showPokerFdWaiting } from '../../../table/flow/friendRooms';
import { PokerMsgController } from '../../../table/flow/PokerMsgController';
import { introduceSelf } from '../../../table/flow/seats';
import { sendToTable } from '../../../table/flow/sendToTable';
import { hideResults, openHall, openLandResult, openTableScene } from '../../../table/flow/tableViews';
import { uiManager } from '../../../ui/UIManagerEx';
import { DdzViewEvents } from '../rules/DdzDef';
import { DdzData } from '../state/DdzData';
import { DdzPlayerInfo } from '../state/DdzPlayerInfo';
import { ddzAcks } from '../state/ddzAcks';
import { ddzViewEvents, tellView } from './viewEvents';

const SCENE = 'ddzScene.prefab';

/** Dou Di Zhu, shuffled or not: leads to the table and away from it, and sends what the player decides there. */
class DdzSystem extends BaseGameSystem<DdzData, PokerMsgController<DdzData>> {
  /** Null when the player is at no table. */
  get ddzData(): DdzData | null {
    return this.gameData;
  }

  createGameData(matchId: number, gameType: GameType): void {
    this.gameData = new DdzData(matchId, gameType);
  }

  createPlayerInfo(): DdzPlayerInfo {
    return new DdzPlayerInfo();
  }

  override enterGame(entry: MatchEntry): void {
    super.enterGame(entry);
    this.msgController = new PokerMsgController(ApiMsgEnum.DdzAck, ddzAcks);
    this.msgController.init('ddz_ack_msg', this);
    msgCenter.on(convertMsg2ViewMsg(ApiMsgEnum.TablePlayerAck), this, this.onTablePlayer);
    msgCenter.on(convertMsg2ViewMsg(EventId.REST_ACK), this, openLandResult);
    openTableScene(SCENE, ['ddzJdPlayView.prefab']);
  }

  override handleMsg(_name: string, ack: Body): void {
    if (this.gameData) handleAck(ddzViewEvents, this.gameData, unwrapped(ack));
  }

  private onTablePlayer({ data: { ack } }: RecvMessage<'cproto.TablePlayerAck'>): void {
    const self = this.gameData?.getSelfPlayer();
    if (self) introduceSelf(self);
    tellView(DdzViewEvents.TABLE_PLAYER, { seat: ack.seat, nick: ack.nickname });
  }

  /** The play view has all its parts. */
  notifyPlayViewReady(): void {
    uiManager.hideByName('gameLoading.prefab');
    const scene = uiManager.getNodeByName(SCENE);
    if (!fdSystem.isFdTable()) raiseZuzhuoToFront();
    else if (scene) showPokerFdWaiting(scene, 'FdRoomView.prefab');
  }

  // What the player decides. Each answer names the request that is open.

  /** 0: no call. */
  sendCall(score: number): void {
    this.answer(ApiMsgEnum.DdzCallReq, { score });
  }

  sendDouble(doubled: boolean): void {
    this.answer(ApiMsgEnum.DdzDoubleReq, { doubled });
  }

  /** No cards: a pass. */
  sendPlay(cards: readonly number[]): void {
    this.answer(ApiMsgEnum.DdzPlayReq, { cards });
  }

  private answer(name: string, fields: Record<string, unknown>): void {
    const requestid = this.gameData?.currentRequestId;
    if (requestid !== undefined) sendToTable(name, { requestid, ...fields });
  }

  /** Lets the server play for the own seat, or takes the cards back. */
  sendTrust(trust: boolean): void {
    const seat = this.gameData?.selfSeat ?? -1;
    if (seat >= 0) sendToTable(ApiMsgEnum.TrustReq, { seat, trust });
    else console.warn('sendTrust skip');
  }

  override exitToHallFromGame(onlyHall = false, inHall?: () => void, isSending = true): void {
    const gameType = this.gameData?.gameType || game.GameType || GameType.DDZ;
    hideResults();
    hideZuzhuoView();
    super.exitToHallFromGame(onlyHall, inHall, isSending);
    this.clear();
    openHall(SCENE, onlyHall ? undefined : (inHall ?? (() => UIUtil.showProductView(gameType))));
  }

  override ExitGame(): void {
    msgCenter.offAll(this);
    this.msgController?.Stop();
  }

  override clear(): void {
    this.ExitGame();
    super.clear();
  }
}

export const ddzSystem = new DdzSystem();
