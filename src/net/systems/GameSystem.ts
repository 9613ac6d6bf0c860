import { msgCenter } from '../../core/bus/MsgCenter';
import { GameUtil, MatchTypeString } from '../../core/defs/GameDef';
import { type Id, sameId } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { sceneManager } from '../../ui/SceneManager';
import type { RecvMessage } from '../connection/envelope';
import { showToast } from '../notices';
import { msgQueue } from '../queue/MsgQueue';
import { noteHand } from '../records/lastHand';
import type { MatchInfo } from '../records/MatchInfo';
import { userMatch } from '../records/UserMatch';
import { gameSystemMgr } from './GameSystemManager';
import { followMissingViews } from './missingViews';
import { onOtherPlayer } from './onOtherPlayer';
import { progressReplies } from './progressReplies';
import { handlersOf } from './replyTable';
import { ask, tellGame } from './requests';
import { tableReplies } from './tableReplies';
import { otherMatch } from './way/otherMatch';
import { ownSeat } from './way/ownSeat';
import { type SignUp, signUps } from './way/signUps';
import { ANSWER_LIMIT, clockAt, waits } from './way/waits';
import { Phase, way } from './way/way';

/** Follows what all tables have in common, and sends what a player asks of his match. */
export class GameSystem {
  subscribe(): void {
    signUps.subscribe();
    way.subscribe(waits, clockAt);
    ownSeat.subscribe();
    otherMatch.subscribe();
    onOtherPlayer(this, () => noteHand([]));
    followMissingViews();
    host.page.stayWhile?.(() => this.isInHand);
    this.queue('cproto.TableMsgAck'); // the queue hands it to the game itself
    for (const [name, handle] of handlersOf(progressReplies)) this.queue(name, handle);
    for (const [name, handle] of handlersOf(tableReplies)) {
      this.queue(name, (message) => {
        const table = gameSystemMgr.curGameSystem?.gameData;
        if (!table) way.keepEarly(message);
        else if (!isLate(message)) handle(message, table);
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
    if (!sceneManager.isAtTable || !userMatch.current?.isPlaying) return false;
    return !gameSystemMgr.curGameSystem?.gameData?.isMyselfTrust();
  }

  /** @others */
  get isContinueGameFlow(): boolean {
    return way.isStaying;
  }

  clearContinueGameFlow(): void {
    if (way.isStaying) way.enter(Phase.There);
  }

  reqEnterMatch(): void {
    ownSeat.ask();
  }

  reqExitMatch(): number {
    const match = userMatch.current;
    const table = gameSystemMgr.curGameSystem?.gameData;
    // After a reload the server alone knows whether he rests, or has paid for a hand that is still to come.
    const mayHavePaid = match?.isBetweenHands && table?.productId === 0 && !table.isNormalState;
    signUps.takeBack(mayHavePaid ? signUpFor(match) : undefined);
    const request = this.askMatch('cproto.ExitMatchReq');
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

  SignupReq(...match: SignUp): void {
    signUps.add(match);
  }

  SignoutReq(...match: SignUp): void {
    signUps.cancel(match);
  }

  /** @others */
  reqSignOut(matchid: Id, serverid: string): void {
    this.SignoutReq(MatchTypeString.island, matchid, serverid);
  }

  /** `confirm`: the player knows that another table would suit his purse better. */
  reqContinueGame(matchid: Id, serverid: string, confirm = false): void {
    if (userMatch.isPlaying) return; // it has begun by itself, while he was still asked
    if (this.isStayHeard && !confirm) {
      showToast('组桌中，请稍候...');
      return;
    }
    const request = signUps.playOn([MatchTypeString.island, matchid, serverid], confirm);
    way.enter(Phase.Staying, request, request === 0);
  }

  /** For opponents. A match that may have forgotten him is asked again: its answer, or refusal, tells. */
  waitOn(): void {
    const match = way.doubts(Phase.Searching) ? userMatch.current : null;
    way.waitOn(match ? signUps.playOn(signUpFor(match)) : 0);
  }

  /** The server has heard that he stays, or is about to answer: asked again, it may make him a second table. */
  private get isStayHeard(): boolean {
    const isDue = way.isAt(Phase.Staying) && way.waited < ANSWER_LIMIT;
    return isDue || way.isAt(Phase.Searching);
  }

  private askMatch(name: string): number {
    const match = userMatch.current;
    if (!this.isGameDataExit || !match) return 0;
    return ask(GameUtil.MatchType2Route(match.matchType), name, {}, match.ids);
  }
}

const signUpFor = ({ matchTypeString, matchId, server_id }: MatchInfo): SignUp => [
  matchTypeString,
  matchId,
  server_id,
];

/** The last words of a room may reach the player in the next one. Most messages name no table. */
function isLate({ data: { ack } }: RecvMessage): boolean {
  const { current, formerTable } = userMatch;
  const named = ack.tableid as Id;
  return Boolean(current?.tableid) && !sameId(named, current?.tableid) && sameId(named, formerTable);
}

export const gameSystem = new GameSystem();
