import { msgCenter } from '../../core/bus/MsgCenter';
import { timer } from '../../core/Timer';
import type { RecvMessage } from '../connection/envelope';
import type { MatchInfo } from '../records/MatchInfo';
import { matchCall } from './matchCall';
import { onLineLost } from './onLineLost';

const answerTimeout = 10_000;
/** A refusal doesn't say of what; the table's own answer would follow at once. */
const refusalTimeout = 1000;

/** What a table says first, to whoever comes in the middle of a hand too. */
const answers = [
  'cproto.EnterGameAck',
  'cproto.TablePlayerAck',
  'cproto.GameBeginAck',
  'cproto.HisBeginAck',
  'cproto.TableMsgAck',
];

/** Sees to it that the request for a seat comes to an end: the table answers, or the player is led away from it. */
export class SeatRequest {
  private isOpen = false;

  subscribe(): void {
    for (const name of answers) msgCenter.on(name, this, this.end);
    msgCenter.on('cproto.ErrorAck', this, this.onError);
    onLineLost(this, this.end);
  }

  /** A tournament may put its next tables together for minutes: until then there is no table that could answer. */
  begin({ tableid }: MatchInfo): void {
    this.isOpen = true;
    if (tableid === 0) timer.clear(this, this.leave);
    else timer.once(answerTimeout, this, this.leave);
  }

  end(): void {
    this.isOpen = false;
    timer.clear(this, this.leave);
  }

  /** With an id it answers something else. */
  private onError({ id }: RecvMessage): void {
    if (this.isOpen && id === 0) timer.once(refusalTimeout, this, this.leave);
  }

  private leave(): void {
    this.end();
    matchCall.leaveTable();
  }
}
