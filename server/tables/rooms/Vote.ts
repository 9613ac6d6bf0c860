import { type Message, message } from '../../wire/messages';

/** Silence agrees after so long. */
export const VOTE_MS = 120_000;

/** Seats that agree to dissolve their room, or don't. One refusal ends the vote. */
export class Vote {
  private readonly votes = new Map<number, boolean>();

  constructor(
    /** Who asked for it. */
    private readonly seat: number,
    private readonly start: number,
  ) {}

  /** A second answer counts for nothing. */
  add(seat: number, agrees: boolean): void {
    if (!this.votes.has(seat)) this.votes.set(seat, agrees);
  }

  /** Undefined while it isn't decided. */
  outcome(seats: number): boolean | undefined {
    const votes = [...this.votes.values()];
    if (votes.includes(false)) return false;
    return votes.length === seats || undefined;
  }

  /** Lists only those who have voted. */
  get message(): Message {
    return message('cproto.GameDissolveAck', {
      starttime: Math.floor(this.start / 1000),
      endtime: Math.floor((this.start + VOTE_MS) / 1000),
      seat: this.seat,
      agreed: Object.fromEntries(this.votes),
    });
  }
}
