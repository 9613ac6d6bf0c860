import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId } from '../../core/defs/EventDef';
import { GameUtil, MatchTypeString, Route } from '../../core/defs/GameDef';
import { type Id, sameId } from '../../core/utils/sameId';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { sceneManager } from '../../ui/SceneManager';
import type { RecvMessage } from '../connection/envelope';
import { showToast } from '../notices';
import { msgQueue } from '../queue/MsgQueue';
import { noteHand } from '../records/lastHand';
import { userMatch } from '../records/UserMatch';
import { ANY_ERROR, registerErrorHandler } from './errorHandlers';
import { gameSystemMgr } from './GameSystemManager';
import { followMissingViews } from './missingViews';
import { onOtherPlayer } from './onOtherPlayer';
import { progressReplies } from './progressReplies';
import { handlersOf } from './replyTable';
import { ask, tellGame } from './requests';
import { tableReplies } from './tableReplies';
import { otherMatch } from './way/otherMatch';
import { ownSeat } from './way/ownSeat';
import { Phase, way } from './way/way';

type SignUp = [matchType: string, matchid: Id, serverid: string];

/** Follows what all tables have in common, and sends what a player asks of his match. */
export class GameSystem {
  /** His sign-up that isn't answered yet, and the coin table that he has paid for, until the server names a table. */
  private asked: SignUp | null = null;
  private paid: SignUp | null = null;
  /** The request that signs him out of it. A server may have forgotten it, which is no news to him. */
  private signout = 0;

  subscribe(): void {
    registerErrorHandler(ANY_ERROR, (_code, _message, _detail, { id }) => id !== 0 && id === this.signout);
    msgCenter.on('cproto.ErrorAck', this, this.onRefused); // before `way`, which then waits no more
    way.subscribe();
    ownSeat.subscribe();
    otherMatch.subscribe();
    onOtherPlayer(this, () => {
      noteHand([]);
      this.endSignUp();
    });
    msgCenter.on('cproto.SignupAck', this, this.onSignedUp);
    msgCenter.on('cproto.MySignupAck', this, this.onSignups);
    msgCenter.on('cproto.SignoutAck', this, this.onSignedOut);
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.endSignUp);
    followMissingViews();
    host.page.stayWhile?.(() => this.isInHand);
    this.queue('cproto.TableMsgAck'); // the queue hands it to the game itself
    for (const [name, handle] of handlersOf(progressReplies)) this.queue(name, handle);
    for (const [name, handle] of handlersOf(tableReplies)) {
      this.queue(name, (message) => {
        const table = gameSystemMgr.curGameSystem?.gameData;
        if (table) handle(message, table);
        else way.keepEarly(message);
      });
    }
  }

  /** A tournament begins later. */
  private onSignedUp(): void {
    const isCoinTable = this.asked?.[0] === MatchTypeString.island;
    if (isCoinTable) this.paid = this.asked;
    this.asked = null;
    if (way.phase === Phase.SigningUp) way.enter(isCoinTable ? Phase.Promised : Phase.There);
  }

  private onRefused({ id }: RecvMessage<'cproto.ErrorAck'>): void {
    if (way.phase === Phase.SigningUp && way.awaits(id)) this.asked = null;
  }

  /** The line may have taken the answer to his last one. */
  private onSignups({ data }: RecvMessage<'cproto.MySignupAck'>): void {
    const isListed = data.ack.entries.some((entry) => sameId(entry?.match_id, this.asked?.[1]));
    if (isListed && way.phase === Phase.SigningUp) this.onSignedUp();
  }

  /** Without a request the match is called off. The former table of who has taken another one is no matter here. */
  private onSignedOut({ id }: RecvMessage<'cproto.SignoutAck'>): void {
    if (way.phase !== Phase.Promised || (id !== 0 && !way.awaits(id))) return;
    this.paid = null;
    way.end();
  }

  /** His table is named, perhaps before the sign-up is answered. */
  private endSignUp(): void {
    this.asked = null;
    this.paid = null;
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
  SignupReq(...match: SignUp): void {
    if (way.isOnWay) return;
    const [matchType, matchid, serverid] = match;
    const isCoinTable = matchType === MatchTypeString.island;
    // He has waited long for his table, or an answer, and takes another one. Asked for the same, the server leads him there.
    const former = this.paid ?? this.asked;
    if (isCoinTable && former?.[0] === MatchTypeString.island && !sameId(matchid, former[1]))
      this.signout = this.SignoutReq(...former);
    const route = GameUtil.MatchTypeString2Route(matchType);
    const request = ask(route, 'cproto.SignupReq', {}, { matchid, serverid });
    this.asked = match;
    if (request) way.enter(Phase.SigningUp, request);
  }

  SignoutReq(matchType: string, matchid: Id, serverid: string): number {
    const route = GameUtil.MatchTypeString2Route(matchType);
    const request = ask(route, 'cproto.SignoutReq', {}, { matchid, serverid });
    if (request && sameId(matchid, this.paid?.[1])) this.paid = null;
    return request;
  }

  /**
   * In the lobby he waits no more for his table. The server has to agree: it may have one by now. Until then he has
   * paid for it, as the line may take the request. Where that isn't answered he goes all the same.
   */
  giveUpTable(): void {
    const { paid } = this;
    if (!paid || way.awaits(0)) {
      way.end();
      return;
    }
    way.enter(Phase.Promised, this.SignoutReq(...paid));
    this.paid = paid;
  }

  /** @others */
  reqSignOut(matchid: Id, serverid: string): void {
    this.SignoutReq(MatchTypeString.island, matchid, serverid);
  }

  /** `confirm`: the player knows that another table would suit his purse better. */
  reqContinueGame(matchid: Id, serverid: string, confirm = false): void {
    if (way.isStayHeard && !confirm) {
      showToast('组桌中，请稍候...');
      return;
    }
    way.enter(Phase.Staying, askToStay(matchid, serverid, confirm));
  }

  /** For opponents. A server that may have forgotten him is asked again: its answer, or refusal, tells. */
  waitOn(): void {
    const match = userMatch.current;
    way.waitOn(match && way.isStayLost ? askToStay(match.matchId, match.server_id) : 0);
  }

  private askMatch(name: string): number {
    const match = userMatch.current;
    if (!this.isGameDataExit || !match) return 0;
    return ask(GameUtil.MatchType2Route(match.matchType), name, {}, match.ids);
  }
}

const askToStay = (matchid: Id, serverid: string, confirm = false) =>
  ask(Route.island, 'cproto.ContinueReq', { confirm }, { matchid, serverid });

export const gameSystem = new GameSystem();
