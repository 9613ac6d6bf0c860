import { msgCenter } from '../../../core/bus/MsgCenter';
import { timer } from '../../../core/Timer';
import { sameId } from '../../../core/utils/sameId';
import { type Body, messageName, type RecvMessage } from '../../connection/envelope';
import { networkNewMgr } from '../../connection/NetworkNewManager';
import { unwrapGameAck } from '../../queue/unwrapGameAck';
import { TableState } from '../../records/GameData';
import type { MatchInfo } from '../../records/MatchInfo';
import { userMatch } from '../../records/UserMatch';
import { ANY_ERROR, ErrorCode, isForStranger, registerErrorHandler } from '../errorHandlers';
import { gameSystemMgr } from '../GameSystemManager';
import { tellGame } from '../requests';
import { leaveClosedTable, TABLE_OVER, TABLE_SILENT, tableOnScreen } from './leaveTable';
import { newTable, nextRound, ownHand, patienceFor } from './patience';
import { Phase } from './phase';
import { signUps } from './signUps';
import { way } from './way';

const REFUSAL_LIMIT = 5000;
/** It's asked again after so long. */
const REFUSAL_PAUSE = 1500;

/** The player's seat: he asks for it whenever he comes to a table, and until that lets him in. */
class OwnSeat {
  private patience = newTable;
  private askedAt = Number.NEGATIVE_INFINITY;
  /** The request with which he has left his last table. */
  private exit = 0;

  subscribe(): void {
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    msgCenter.on('cproto.ExitMatchAck', this, this.onLetGo);
    // He reads of it when the table stays closed to him.
    registerErrorHandler(
      ANY_ERROR,
      (code, _message, _detail, { id }) => code !== ErrorCode.LOGIN_INVALID && this.isRefusal(id),
    );
  }

  /** `isCalledAway`: he may have lost it. */
  ask(isCalledAway = false): void {
    const match = userMatch.current;
    const table = gameSystemMgr.curGameSystem?.gameData;
    if (!match || !table) return;
    table.isNormalState = false;
    this.exit = 0;
    way.hearEarly();
    this.patience = isCalledAway ? newTable : patienceFor(match, table);
    if (match.isBetweenHands && !table.gameStart) {
      // Where he has waited for opponents, a hand may be over without him.
      way.enter(Phase.Searching, 0, Number(table.productId) > 0);
    } else {
      way.enter(Phase.Entering);
      const { silent, reason = '' } = this.patience;
      // While he is to decide, the table may wait for that alone.
      way.setLimit(silent + 1000 * table.ownSeconds);
      way.refusal = reason;
    }
    this.tellTable();
  }

  /** He gives it up, whatever he has waited for there. Without a request he is led away, or the server knows. */
  leave(request = 0): void {
    userMatch.isSeated = false;
    way.enter(request ? Phase.Leaving : Phase.ShutOut);
    this.exit = request;
  }

  /** The match has a table for him that he no longer wants. */
  isLeaving({ matchId }: MatchInfo): boolean {
    return way.phase === Phase.Leaving && sameId(matchId, userMatch.current?.matchId);
  }

  /** The table can't be shown: nothing leads him back there. */
  forget(): void {
    this.exit = 0;
    way.enter(Phase.There);
  }

  /** The server may have given it away for a match that calls: then the table doesn't answer, and is left. */
  check(): boolean {
    const { state = TableState.Over } = gameSystemMgr.curGameSystem?.gameData ?? {};
    const isExpected = state <= TableState.Playing && userMatch.current?.tableid !== 0 && !way.isStaying;
    if (isExpected) this.ask(true);
    return isExpected;
  }

  /** Its plays may still come when he has lost his seat, but no question to him. */
  hear({ data }: RecvMessage): void {
    const { speaking } = this.patience;
    if (isAsked(data.ack)) {
      gameSystemMgr.curGameSystem!.gameData!.isNormalState = true;
      way.enter(Phase.There);
    } else if (speaking && !way.refusal) {
      way.setLimit(Math.max(1, speaking - way.waited)); // 0 would be for ever
    }
  }

  /** Nothing has let him in. */
  giveUp(): void {
    if (this.patience === nextRound && !way.refusal) networkNewMgr.handleClose();
    else leaveUnlessOver(way.refusal || TABLE_SILENT);
  }

  private tellTable(): void {
    this.askedAt = timer.now;
    const match = userMatch.current;
    // A coin table whose hand has ended is named no more, and can still tell how.
    const last = match?.isBetweenHands ? { tableid: gameSystemMgr.curGameSystem?.gameData?.productId } : {};
    tellGame('cproto.EnterGameReq', {}, { ...match?.tableIds, ...last });
  }

  /** His next hand has begun: he is led back there, if the table still knows him, whatever he has turned to since. */
  private askBack(reason: string): void {
    way.enter(Phase.ShutOut);
    way.refusal = reason;
    this.tellTable();
  }

  /** Some answers don't say to which request: soon after it they are taken for that. */
  private isExit(id: number): boolean {
    if (id === 0) return this.exit !== 0 && way.phase === Phase.Leaving && !signUps.isGuess;
    return id === this.exit;
  }

  /** He may go: what is refused from now on is something else. */
  private onLetGo({ id }: RecvMessage): void {
    if (id === 0 || id === this.exit) this.exit = 0;
  }

  private onError({ id, data }: RecvMessage<'cproto.ErrorAck'>): void {
    if (this.isExit(id)) this.askBack(data.ack.message);
    if (id !== 0) return; // it answers something else
    const isStranger = isForStranger(data.ack);
    // The table where he hopes for opponents may be gone: he reads why, and is asked at once whether he waits on.
    if (way.doubts(Phase.Searching) && this.isRecent && !isStranger) way.setLimit(1);
    if (way.phase !== Phase.Entering) return;
    const { refusing } = this.patience;
    if (!way.refusal) way.setLimit(isStranger ? Math.max(refusing, ownHand.refusing) : refusing);
    way.refusal = data.ack.message || TABLE_OVER;
    if (this.patience !== nextRound) timer.once(REFUSAL_PAUSE, this, this.askAgain);
  }

  /** Not while he looks at the outcome: a late refusal would pass for the answer to what he asks for next. */
  private askAgain(): void {
    if (way.refusal && !tableOnScreen()?.isMatchOver) this.tellTable();
  }

  /** There may be no table that could let him in: it has no number yet, or he has left it. */
  private isRefusal(id: number): boolean {
    const { phase } = way;
    const isOpen = phase === Phase.ShutOut || (userMatch.current?.tableid === 0 && !way.isInDoubt);
    return this.isExit(id) || (id === 0 && (phase === Phase.Entering || (isOpen && this.isRecent)));
  }

  /** Only so soon after he has asked it is the table that refuses. */
  private get isRecent(): boolean {
    return timer.now - this.askedAt < REFUSAL_LIMIT;
  }
}

/** A result leads the player on. That of a match may have waited for the last hand's show. */
export function leaveUnlessOver(reason?: string): void {
  const table = tableOnScreen();
  const hasResult = table?.state === TableState.Result && userMatch.isHandByHand;
  if (hasResult || table?.isMatchOver) way.enter(Phase.There);
  else leaveClosedTable(reason);
}

/** Whether the table asks the player for a decision. */
function isAsked(tableAck: Body): boolean {
  const system = gameSystemMgr.curGameSystem;
  const ack = system?.readMsg(unwrapGameAck(tableAck) ?? {});
  if (!messageName(ack).endsWith('RequestAck')) return false;
  const { seat = 0, seats = [seat] } = ack as { seat?: number; seats?: number[] };
  return seats.includes(system?.gameData?.selfSeat ?? -1);
}

export const ownSeat = new OwnSeat();
