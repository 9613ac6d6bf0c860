import { msgCenter } from '../../../core/bus/MsgCenter';
import { EventId } from '../../../core/defs/EventDef';
import { GameUtil, MatchTypeString } from '../../../core/defs/GameDef';
import { type Id, sameId } from '../../../core/utils/sameId';
import { host } from '../../../host/host';
import { sceneManager } from '../../../ui/SceneManager';
import type { RecvMessage } from '../../connection/envelope';
import { NetworkEvent } from '../../connection/NetworkNewManager';
import type { MatchInfo } from '../../records/MatchInfo';
import { userMatch } from '../../records/UserMatch';
import { ANY_ERROR, registerErrorHandler } from '../errorHandlers';
import { gameSystemMgr } from '../GameSystemManager';
import { onLogin } from '../onLogin';
import { onOtherPlayer } from '../onOtherPlayer';
import { ask } from '../requests';
import { Phase, way } from './way';

export type SignUp = [matchType: string, matchid: Id, serverid: string];

/** No hand at a coin table is over sooner. */
const HAND_MS = 60_000;

const isCoinTable = (match: SignUp | null) => match?.[0] === MatchTypeString.island;
/** Of a wheel match, after which he stays at his table. */
const isNextHand = (match: SignUp | null) => match?.[0] === MatchTypeString.wheel && sceneManager.isAtTable;

const request = (name: string, [matchType, matchid, serverid]: SignUp, fields = {}) =>
  ask(GameUtil.MatchTypeString2Route(matchType), name, fields, { matchid, serverid });

/** What the player has signed up for. Each match costs what it costs. */
class SignUps {
  /** Since the server has last named a table. */
  private last: SignUp | null = null;
  /** The one that the server has refused last. */
  refused: SignUp | null = null;
  /** The single hand that he may have paid, until it's dealt: of two he pays for one. */
  private hand: SignUp | null = null;
  /** He was led away from its table, which didn't answer. */
  isSilent = false;
  /** When the server last answered: a line may die unseen, while he is in another program. */
  private heardAt = 0;
  /** He was away for so long that others may have played a hand with him. */
  private mayHavePlayed = false;
  /** The request that signs him out of it. A server may have forgotten him, which is no news to him. */
  private signout = 0;
  /** Nobody here knows whether there was anything to sign him out of: the server may well refuse that. */
  isGuess = false;

  subscribe(): void {
    registerErrorHandler(ANY_ERROR, (_code, _message, _detail, { id }) => this.claim(id));
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.onNamed);
    msgCenter.on(EventId.TABLE_STATE, this, this.onTableState);
    onOtherPlayer(this, this.forget);
    msgCenter.on(NetworkEvent.answered, this, this.onAnswered);
    onLogin(this, this.onLogin);
  }

  /** One at a time. Who has waited long for a coin table and takes another one is signed out of the first. */
  add(match: SignUp): void {
    if (way.isOnWay) return;
    // Asked for the same, the server leads him there.
    if (isCoinTable(match)) this.keepOnly(match[1]);
    const id = request('cproto.SignupReq', match);
    if (!id) return;
    this.last = match;
    this.mayHavePlayed = false;
    this.onAnswered();
    if (isCoinTable(match) || isNextHand(match)) this.hand = match;
    way.enter(Phase.SigningUp, id);
  }

  /** For another hand where he sits, which may cost as much as the first. Gives the request's id. */
  playOn(match: SignUp, confirm = false): number {
    this.hand = match;
    return isCoinTable(match)
      ? request('cproto.ContinueReq', match, { confirm })
      : request('cproto.SignupReq', match);
  }

  cancel(match: SignUp): void {
    if (request('cproto.SignoutReq', match) && sameId(match[1], this.hand?.[1])) this.hand = null;
  }

  /** He leaves before `hand` is dealt, and pays nothing. */
  takeBack(hand = this.hand): void {
    this.isGuess = hand !== null && this.hand === null;
    if (hand && this.signOut(hand)) this.hand = null;
  }

  /** Of the single hands he plays that of `match`, and pays for no other. */
  keepOnly(match?: Id): void {
    if (!sameId(match, this.hand?.[1])) this.takeBack();
  }

  /** He turns to something else: the table that has stayed silent would have him back, or play without him. */
  leaveSilent(): void {
    if (this.isSilent) this.takeBack();
    this.isSilent = false;
  }

  /** In the lobby he waits no more for his table. The server has to agree: it may have one by now. */
  giveUp(): void {
    if (this.hand) way.enter(Phase.SigningOut, this.signOut(this.hand));
    else way.end();
  }

  /** He has signed up for it since the last table was named. */
  isAwaited({ matchId }: MatchInfo): boolean {
    return sameId(matchId, this.last?.[1]);
  }

  /** It's the table that he has asked for, and has no number yet: he doesn't rest there after a hand. */
  isSought(match: MatchInfo): boolean {
    return match.isBetweenHands && !this.mayHavePlayed && sameId(match.matchId, this.hand?.[1]);
  }

  /** Whether that is the answer to it. Without a word of its own he would take it for the match that opens. */
  claim(id: number): boolean {
    // Where answers name no request, the first after a guess is to that, and not to his leaving the table.
    const isOwn = id === 0 ? this.isGuess && way.phase === Phase.Leaving : id === this.signout;
    if (isOwn) this.isGuess = false;
    return isOwn;
  }

  private signOut(match: SignUp): number {
    this.signout = request('cproto.SignoutReq', match);
    return this.signout;
  }

  /** A tournament begins later. For another hand of a wheel match he waits at his table. */
  agree(): void {
    const next = isCoinTable(this.last) ? Phase.Promised : Phase.There;
    way.enter(isNextHand(this.last) ? Phase.Searching : next);
  }

  /** The line may have taken the answer. */
  hearList({ data }: RecvMessage<'cproto.MySignupAck'>): void {
    if (data.ack.entries.some((entry) => sameId(entry?.match_id, this.last?.[1]))) this.agree();
  }

  /** The server takes nothing for it. */
  refuse(): void {
    if (this.hand === this.last) this.hand = null;
    this.refused = this.last;
    this.last = null;
  }

  /** It's dealt, or refused: nothing is left to take back. */
  endHand(): void {
    this.hand = null;
  }

  /** The server has agreed that he waits no more. */
  release(): void {
    this.hand = null;
    way.end();
  }

  private onAnswered(): void {
    this.heardAt = host.uptime();
  }

  private onLogin(): void {
    this.mayHavePlayed = host.uptime() - this.heardAt > HAND_MS;
  }

  /** His table is named, perhaps before the answer. Without a table it's the word that opponents are sought. */
  private onNamed(): void {
    const match = userMatch.current!;
    if (this.isSought(match)) {
      if (way.phase === Phase.SigningUp && this.isAwaited(match)) this.agree();
      return;
    }
    // Another match has taken him: the table that he has paid for would wait, or play without him.
    this.keepOnly(match.matchId);
    if (match.isHandByHand && this.isAwaited(match)) this.hand = this.last;
    this.last = null;
  }

  private onTableState(): void {
    if (gameSystemMgr.curGameSystem?.gameData?.gameStart) this.endHand();
  }

  private forget(): void {
    this.last = null;
    this.hand = null;
  }
}

export const signUps = new SignUps();
