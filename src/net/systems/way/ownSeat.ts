import { msgCenter } from '../../../core/bus/MsgCenter';
import { timer } from '../../../core/Timer';
import { type Id, sameId } from '../../../core/utils/sameId';
import { type Body, messageName, type RecvMessage } from '../../connection/envelope';
import { unwrapGameAck } from '../../queue/unwrapGameAck';
import { type GameData, GameState, TableState } from '../../records/GameData';
import type { MatchInfo } from '../../records/MatchInfo';
import { StageOutcome } from '../../records/stage';
import { userMatch } from '../../records/UserMatch';
import { ANY_ERROR, ErrorCode, isForStranger, registerErrorHandler } from '../errorHandlers';
import { gameSystemMgr } from '../GameSystemManager';
import { enterStartedMatch } from '../gameEntry';
import { onLineLost } from '../onLineLost';
import { tellGame } from '../requests';
import { TABLE_OVER, tableOnScreen } from './leaveTable';
import { Phase, way } from './way';

/** By then the table lets him in, or never. */
const REFUSAL_LIMIT = 5000;
/** Others play with him, or wait for him: so long a service may be slow, or not know yet who he is. */
const HAND_LIMIT = 20_000;
/** In a tournament others may play for so long before he has his next table, which he is led to from the lobby, too. */
const ROUND_LIMIT = 180_000;
/** A table may hear late of his login: it's asked again after so long. */
const REFUSAL_PAUSE = 1500;
/** Longer than any turn outside friend rooms. The server may have given the seat away, and its word of that was lost. */
const SILENCE = 90_000;

/**
 * What a table says first, to whoever comes in the middle of a hand too. Its plays may still come when he has lost his
 * seat, but no question to him.
 */
const answers = ['cproto.EnterGameAck', 'cproto.TablePlayerAck'];
/** A hand begins, or has begun without him. Some servers deal the next one at the same table, and name none. */
const handBegins = ['cproto.GameBeginAck', 'cproto.HisBeginAck'];

/** The player's seat: he asks for it whenever he comes to a table, and until that lets him in. */
class OwnSeat {
  /** A hand goes on with him, or friends wait for him with the next one. */
  private isNeeded = false;
  /** Where he has asked for it. A hand may have begun there since, whether he has heard it or not. */
  private lastTable: Id = 0;
  private askedAt = Number.NEGATIVE_INFINITY;

  subscribe(): void {
    for (const name of answers) msgCenter.on(name, this, this.onSeat);
    for (const name of handBegins) msgCenter.on(name, this, this.onHand);
    for (const name of ['cproto.EnterGameAck', 'cproto.TableMsgAck', ...handBegins])
      msgCenter.on(name, this, this.onWord);
    msgCenter.on('cproto.EnterGameAck', this, this.onLateSeat);
    onLineLost(this, () => timer.clear(this, this.askSilentTable));
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    // He reads of it when the table stays closed to him.
    registerErrorHandler(
      ANY_ERROR,
      (code, _message, _detail, { id }) =>
        code !== ErrorCode.LOGIN_INVALID && (this.isRefusal(id) || this.isEarly(id)),
    );
  }

  /** `isCalledAway`: he may have lost it. */
  ask(isCalledAway = false): void {
    const match = userMatch.current;
    const table = gameSystemMgr.curGameSystem?.gameData;
    if (!match || !table) return;
    table.isNormalState = false;
    way.hearEarly();
    way.enter(waitAt(table, match));
    const isExpected = sameId(match.tableid, this.lastTable) && hasHands(table, match) && !isCalledAway;
    this.isNeeded = (userMatch.isPlaying && !isCalledAway) || (isExpected && match.isFdTableMatch());
    this.lastTable = match.tableid;
    // A tournament may put its next tables together for minutes: until then there is none that could answer.
    if (awaitsTable(match)) way.setLimit(0);
    else if (match.tableid === 0 && match.hasStages())
      way.refusal = TABLE_OVER; // he is out
    // While he is to decide, the table may wait for that alone.
    else if (way.phase === Phase.Entering && (this.isNeeded || isExpected))
      way.setLimit(HAND_LIMIT + 1000 * table.ownSeconds);
    this.tellTable();
  }

  /** The server may have given it away for a match that calls: then the table doesn't answer, and is left. */
  check(): boolean {
    const state = gameSystemMgr.curGameSystem?.gameData?.gameState;
    const awaitsHand = state === GameState.None && userMatch.current?.tableid !== 0 && !way.isStaying;
    const isExpected = state === GameState.InGame || awaitsHand;
    if (isExpected) this.ask(true);
    return isExpected;
  }

  private tellTable(): void {
    this.askedAt = timer.now;
    const match = userMatch.current;
    const table = gameSystemMgr.curGameSystem?.gameData;
    // A coin table whose hand has ended is named no more, and can still tell how.
    const last = match?.isBetweenHands && table ? { tableid: table.productId } : {};
    tellGame('cproto.EnterGameReq', {}, { ...match?.tableIds, ...last });
  }

  private onSeat(): void {
    if (way.phase !== Phase.Entering) return;
    const isOver = gameSystemMgr.curGameSystem?.gameData?.state === TableState.Result;
    const next = isOver ? Phase.Resting : Phase.Gathering;
    way.enter(userMatch.isHandByHand ? next : Phase.There);
  }

  /** He was led away, and his hand goes on. */
  private onLateSeat(): void {
    if (way.phase === Phase.ShutOut) enterStartedMatch();
  }

  private onHand(): void {
    if (way.isStaying || way.phase === Phase.Entering || way.phase === Phase.Gathering)
      way.enter(Phase.There);
  }

  private onWord({ data }: RecvMessage): void {
    timer.once(SILENCE, this, this.askSilentTable);
    const table = gameSystemMgr.curGameSystem?.gameData;
    if (way.phase !== Phase.Entering || !table) return;
    if (isAsked(data.ack)) {
      table.isNormalState = true;
      this.onHand();
    } else if (this.isNeeded && !way.refusal && userMatch.current?.tableid !== 0) {
      // It speaks to him: within a round it asks him too, or he has lost his seat.
      way.setLimit(Math.max(1, SILENCE - way.waited)); // 0 would be for ever
    }
  }

  /** A tournament may be over for him before a hand begins there. */
  private askSilentTable(): void {
    const state = tableOnScreen()?.gameState;
    const awaitsHand = state === GameState.None && userMatch.current?.hasStages();
    const isExpected = state === GameState.InGame || awaitsHand;
    if (isExpected && way.phase === Phase.There && !userMatch.isFdTable) this.ask();
  }

  private onError({ id, data }: RecvMessage<'cproto.ErrorAck'>): void {
    // The table where he hopes for opponents may be gone: he reads why, and is asked at once whether he waits on.
    if (way.phase === Phase.Hoping && this.isFromTable(id) && !isForStranger(data.ack)) way.setLimit(1);
    if (!this.isRefusal(id)) return;
    const isBetweenRounds = awaitsTable(userMatch.current);
    const limit = this.isNeeded || isForStranger(data.ack) ? HAND_LIMIT : REFUSAL_LIMIT;
    if (!way.refusal) way.setLimit(isBetweenRounds ? ROUND_LIMIT : limit);
    way.refusal = data.ack.message || TABLE_OVER;
    if (!isBetweenRounds) timer.once(REFUSAL_PAUSE, this, this.askAgain);
  }

  /** Not while he looks at the outcome: a late refusal would pass for the answer to what he asks for next. */
  private askAgain(): void {
    if (way.refusal && !tableOnScreen()?.isMatchOver) this.tellTable();
  }

  /** With an id it answers something else. */
  private isRefusal(id: number): boolean {
    return way.phase === Phase.Entering && id === 0;
  }

  /** Until opponents are found there may be no table that could let him in: he just waits on. */
  private isEarly(id: number): boolean {
    return way.phase === Phase.Searching && this.isFromTable(id);
  }

  /** Only so soon is it the table that refuses. */
  private isFromTable(id: number): boolean {
    return id === 0 && timer.now - this.askedAt < REFUSAL_LIMIT;
  }
}

/** Between two rounds of a tournament he has none, and so none that could refuse him. Who is out gets no other. */
const awaitsTable = (match: MatchInfo | null) =>
  match?.tableid === 0 &&
  match.hasStages() &&
  userMatch.stageResult?.stage_info.result !== StageOutcome.Eliminated;

/** Where he has played already, he asks how that hand has ended. Where he has waited, it may be over without him. */
function waitAt({ gameStart, productId }: GameData, { isBetweenHands }: MatchInfo): Phase {
  if (!isBetweenHands || gameStart) return Phase.Entering;
  return Number(productId) > 0 ? Phase.Hoping : Phase.Searching;
}

/** One goes on there, or may begin. */
const hasHands = ({ state }: GameData, match: MatchInfo) =>
  state < (match.isHandByHand ? TableState.Result : TableState.Final);

/** Whether the table asks the player for a decision. */
function isAsked(tableAck: Body): boolean {
  const system = gameSystemMgr.curGameSystem;
  const ack = system?.readMsg(unwrapGameAck(tableAck) ?? {});
  if (!messageName(ack).endsWith('RequestAck')) return false;
  const { seat = 0, seats = [seat] } = ack as { seat?: number; seats?: number[] };
  return seats.includes(system?.gameData?.selfSeat ?? -1);
}

export const ownSeat = new OwnSeat();
