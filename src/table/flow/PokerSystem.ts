import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId } from '../../core/defs/EventDef';
import type { GameType } from '../../core/defs/GameDef';
import type { Id } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import { pokerFdWaitFiles } from '../../hall/rooms/table/PokerFdWaitHost';
import { UIUtil } from '../../hall/UIUtil';
import { type Body, type RecvMessage, TYPE_URL } from '../../net/connection/envelope';
import { game } from '../../net/records/Game';
import { TableState } from '../../net/records/GameData';
import { userMatch } from '../../net/records/UserMatch';
import type { ReplyName } from '../../net/replies/Schema';
import { BaseGameSystem, type MatchEntry } from '../../net/systems/BaseGameSystem';
import { hideZuzhuoView, raiseZuzhuoToFront } from '../../net/systems/tableOverlays';
import type { ScreenName } from '../../ui/screens';
import { uiManager } from '../../ui/UIManagerEx';
import type { PokerData } from '../state/PokerData';
import type { PokerPlayer } from '../state/PokerPlayer';
import { type AckTable, handleAck, readAck } from './acks';
import { PokerMsgController } from './PokerMsgController';
import { introduceSelf } from './seats';
import { sendToTable } from './sendToTable';
import { hideResults, openHall, openLandResult, openTableScene, PLATE, uncoverTable } from './tableViews';

/** What a poker game brings along. */
export interface PokerGame<Table extends PokerData> {
  /** The prefab of its scene, and what has to be loaded with it. */
  scene: ScreenName;
  sceneParts: string[];
  newTable(matchId: Id, gameType: GameType): Table;
  /** What its message controller is called. */
  controllerName: string;
  /** The message in which the game's others may come. */
  wrapper: ReplyName;
  /** Fields that may have these names there, and what the rows call them. */
  otherNames?: Readonly<Record<string, string>>;
  /** An animation that comes in the wrapper is answered too. */
  answersWrappedAnimations?: boolean;
  /** What each message changes in the record, and what the views hear of it. */
  acks: AckTable<Table>;
}

/** Leads to the table of a poker game and away from it. A game adds what its players decide. */
export class PokerSystem<Table extends PokerData> extends BaseGameSystem<Table, PokerMsgController<Table>> {
  constructor(private readonly poker: PokerGame<Table>) {
    super();
  }

  createGameData(matchId: Id, gameType: GameType): void {
    this.gameData = this.poker.newTable(matchId, gameType);
  }

  createPlayerInfo(): PokerPlayer | null {
    return this.gameData?.newPlayer() ?? null;
  }

  override tableFiles(): string[] {
    return [this.poker.scene, ...this.poker.sceneParts, PLATE];
  }

  override enterGame(entry: MatchEntry): void {
    super.enterGame(entry);
    const { controllerName, wrapper, answersWrappedAnimations, acks, scene, sceneParts } = this.poker;
    this.msgController = new PokerMsgController(wrapper, acks, answersWrappedAnimations);
    this.msgController.init(controllerName, this);
    msgCenter.on(EventId.TABLE_STATE, this, this.onState);
    msgCenter.on(convertMsg2ViewMsg(EventId.HISTORY_END_ACK), this, this.onState);
    msgCenter.on(convertMsg2ViewMsg('cproto.TablePlayerAck'), this, this.onTablePlayer);
    msgCenter.on(convertMsg2ViewMsg(EventId.REST_ACK), this, openLandResult);
    msgCenter.on(convertMsg2ViewMsg('cproto.ExitMatchAck'), this, this.onMatchLeft);
    openTableScene(scene, [...sceneParts, ...pokerFdWaitFiles()]);
  }

  override readMsg(ack: Body): Body {
    return readAck(ack, this.poker.otherNames);
  }

  /** A hand begins with whichever message of it comes first. */
  private onState(): void {
    const { gameData } = this;
    if (gameData?.state === TableState.Playing && !gameData.isInHistory) uncoverTable();
  }

  private onTablePlayer({ data: { ack } }: RecvMessage<'cproto.TablePlayerAck'>): void {
    const self = this.gameData?.getSelfPlayerInfo();
    if (self) introduceSelf(self);
    if (this.gameData) handleAck(this.poker.acks, this.gameData, ack as Body);
  }

  /** The server has let the player go, who still looks at his result. */
  private onMatchLeft(): void {
    if (uiManager.hasInView('landResult.prefab')) this.exitToHallFromGame(false, undefined, false);
  }

  /** The play view has all its parts. */
  notifyPlayViewReady(): void {
    uiManager.hideByName('gameLoading.prefab');
    if (!userMatch.isFdTable) raiseZuzhuoToFront();
  }

  /** Sends what the player has decided, in answer to the open request. Only the server asks again. */
  protected answer(name: string, fields: Record<string, unknown>): void {
    const { gameData } = this;
    if (!gameData) return;
    sendToTable(name, { requestid: gameData.currentRequestId, ...fields });
    gameData.currentActionSeat = -1;
  }

  /** Lets the server play for the own seat, or takes the cards back. */
  sendTrust(trust: boolean): void {
    const seat = this.gameData?.selfSeat ?? -1;
    if (seat >= 0) sendToTable('pbbase.TrustReq', { seat, trust });
    else engine.console.warn('sendTrust skip');
  }

  /** The player plays himself again. The table goes on as if the server had answered already. */
  endTrust(): void {
    const { gameData } = this;
    if (!gameData) return;
    this.sendTrust(false);
    const answer = { '@type': `${TYPE_URL}pbbase.TrustAck`, seat: gameData.selfSeat, trust: false };
    handleAck(this.poker.acks, gameData, answer);
  }

  override exitToHallFromGame(onlyHall = false, inHall?: () => void, isSending = true): void {
    const gameType = this.gameData?.gameType || game.GameType;
    hideResults();
    hideZuzhuoView();
    super.exitToHallFromGame(onlyHall, inHall, isSending);
    this.clear();
    const openMatchList = () => UIUtil.showProductView(gameType);
    openHall(this.poker.scene, onlyHall ? undefined : (inHall ?? openMatchList));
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
