import { msgCenter } from '../../core/bus/MsgCenter';
import { GameUtil, MatchTypeString, Route } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import type { Id } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { sceneManager } from '../../ui/SceneManager';
import type { RecvMessage } from '../connection/envelope';
import { networkNewMgr } from '../connection/NetworkNewManager';
import { msgQueue } from '../queue/MsgQueue';
import { userMatch } from '../records/UserMatch';
import { gameSystemMgr } from './GameSystemManager';
import { matchCall } from './matchCall';
import { followMissingViews } from './missingViews';
import { onLineLost } from './onLineLost';
import { progressReplies } from './progressReplies';
import { handlersOf } from './replyTable';
import { ask, tellGame } from './requests';
import { SeatRequest } from './SeatRequest';
import { tableReplies } from './tableReplies';
import { wayToTable } from './wayToTable';

/** Milliseconds in which a table is put together for whoever stays. */
const startTimeout = 30_000;

/** Follows what all tables have in common, and sends what a player asks of his match. */
export class GameSystem {
  /** The player stays at a coin table: its next start comes without the way through the lobby. */
  isContinueGameFlow = false;
  /** Asks for it; 0 once it has been answered. */
  private continueRequest = 0;
  /** The line broke before the server had answered it. */
  isContinueLost = false;
  readonly seatRequest = new SeatRequest();

  subscribe(): void {
    wayToTable.subscribe();
    matchCall.subscribe();
    followMissingViews();
    host.page.stayWhile?.(() => this.isInHand);
    this.seatRequest.subscribe();
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    msgCenter.on('cproto.ContinueAck', this, this.onContinued);
    onLineLost(this, () => {
      this.isContinueLost ||= this.continueRequest !== 0;
    });
    this.queue('cproto.TableMsgAck'); // the queue hands it to the game itself
    for (const [name, handle] of handlersOf(progressReplies)) this.queue(name, handle);
    for (const [name, handle] of handlersOf(tableReplies)) {
      this.queue(name, (message) => {
        const table = gameSystemMgr.curGameSystem?.gameData;
        if (table) handle(message, table);
      });
    }
  }

  /** Each message waits its turn, but for emotes: nothing on the table depends on them. */
  private queue(name: string, handle?: (message: RecvMessage) => void): void {
    const isImmediate = name === 'cproto.EmoteAck';
    msgCenter.on(name, this, (message: RecvMessage) => msgQueue.pushMsg(message, isImmediate));
    if (handle) msgQueue.addMsgHandle(name, handle);
  }

  /** True while the player sits at a table. */
  get isGameDataExit(): boolean {
    return Boolean(gameSystemMgr.curGameSystem?.gameData);
  }

  /** He has a hand before him and plays it himself: a program that began anew would cost him a turn. */
  private get isInHand(): boolean {
    if (!sceneManager.getCurSceneData()?.isGameScene || !userMatch.current?.isPlaying) return false;
    return !gameSystemMgr.curGameSystem?.gameData?.isMyselfTrust();
  }

  clearContinueGameFlow(): void {
    this.isContinueGameFlow = false;
    this.continueRequest = 0;
    this.isContinueLost = false;
    timer.clear(this, this.askAnew);
  }

  reqEnterMatch(): void {
    const match = userMatch.startMatchinfo;
    if (!this.isGameDataExit || !match) return;
    this.seatRequest.begin(match);
    tellGame('cproto.EnterGameReq', {}, match.tableIds);
  }

  reqExitMatch(): number {
    const request = this.askMatch('cproto.ExitMatchReq');
    const table = gameSystemMgr.curGameSystem?.gameData;
    if (table) table.exitRequest = request;
    return request;
  }

  RankListReq(): void {
    this.askMatch('cproto.RankListReq');
  }

  /** `to_seat` -1: on the own seat. */
  reqSendEmote(emote_id: number, to_seat: number): void {
    const match = userMatch.current;
    if (match) tellGame('cproto.EmoteSendReq', { emote_id, to_seat }, match.tableIds);
    else engine.console.warn('GameSystem', 'reqSendEmote: no match');
  }

  /** One at a time: each costs what the match costs. */
  SignupReq(matchType: string, matchid: Id, serverid: string): void {
    if (wayToTable.isOn) return;
    const route = GameUtil.MatchTypeString2Route(matchType);
    const request = ask(route, 'cproto.SignupReq', {}, { matchid, serverid });
    if (request) wayToTable.signUp(request, matchType === MatchTypeString.island);
  }

  SignoutReq(matchType: string, matchid: Id, serverid: string): void {
    ask(GameUtil.MatchTypeString2Route(matchType), 'cproto.SignoutReq', {}, { matchid, serverid });
  }

  reqSignOut(matchid: Id, serverid: string): void {
    this.SignoutReq(MatchTypeString.island, matchid, serverid);
  }

  /** `confirm`: the player knows that another table would suit his purse better. */
  reqContinueGame(matchid: Id, serverid: string, confirm = false): void {
    this.isContinueGameFlow = true;
    timer.once(startTimeout, this, this.askAnew);
    this.continueRequest = ask(Route.island, 'cproto.ContinueReq', { confirm }, { matchid, serverid });
    this.isContinueLost = this.continueRequest === 0;
  }

  private onContinued(): void {
    this.continueRequest = 0;
  }

  /** A refusal leaves the player where he is. */
  private onError({ id }: RecvMessage): void {
    if (id !== 0 && id === this.continueRequest) this.clearContinueGameFlow();
  }

  /** No table has come: a new connection names the one that there is, or leads to the lobby. */
  private askAnew(): void {
    if (sceneManager.getCurSceneData()?.isGameScene) networkNewMgr.handleClose();
  }

  private askMatch(name: string): number {
    const match = userMatch.current;
    if (!this.isGameDataExit || !match) return 0;
    return ask(GameUtil.MatchType2Route(match.matchType), name, {}, match.ids);
  }
}

export const gameSystem = new GameSystem();
