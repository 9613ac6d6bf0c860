import { mapValues } from 'es-toolkit';
import type { Random } from '../../src/cards/deck';
import type { Habits } from '../habits';
import type { Message } from '../wire/messages';
import type { Question } from './Question';

export interface Payment {
  from: number;
  to: number;
  coins: number;
}

/** What the table does for a hand. */
export interface Hand {
  readonly random: Random;
  readonly habits: Habits;
  /** Coins for one point. */
  readonly base: number;
  /** The coins of each seat. */
  readonly scores: number[];
  /** A new deal. Clients forget everything of the last one. */
  start(first: Message): void;
  /** Speaks to everybody, or to one seat. */
  tell(what: Message, to?: number): void;
  /** Clients show something for so long before they take the next message. */
  busy(ms: number): void;
  /** Moves coins. Nobody loses or wins more than they hold. Gives what each seat won. */
  settle(payments: readonly Payment[]): number[];
}

/** What a test may ask of the next hand of any game. */
export interface HandOrder {
  /** Cards for each seat. What a hand lacks is dealt from the rest. */
  hands?: (readonly number[])[];
  /** Where the first player sits; 0 when anything at all is ordered. */
  seat?: number;
  /** Players who have to come before bots take the other seats. */
  players?: number;
}

/** How a hand ends. */
export interface HandEnd<Kept = unknown> {
  /** The message with the scores. */
  over: Message;
  /** What the next hand at this table has to know. */
  kept: Kept;
  /** There is nothing to go on for: a team has passed the ace. */
  isLast?: boolean;
  /** What a player has achieved in all hands of a room, after this one. */
  tally(seat: number, before: Tally): Tally;
}

/** Counts by the names that clients have for them. */
export type Tally = Readonly<Record<string, number>>;

/** `addTo(before, { win: 1 })` */
export const addTo = (before: Tally, counts: Tally): Tally => ({
  ...before,
  ...mapValues(counts, (count, name) => (before[name] ?? 0) + count),
});

/**
 * A hand as a story: it tells, asks (`yield* ask({...})`), and ends with its results. Between a question and its
 * answers the story stands still; timers, bots and lost players are the table's affair.
 */
export type Story<Kept = unknown> = Generator<Question, HandEnd<Kept>, unknown[]>;

/** A part of a story, with what it gives to the rest. */
export type Part<Result> = Generator<Question, Result, unknown[]>;

/** What a game adds to the common table. */
export interface Game<Order extends HandOrder = HandOrder, Kept = unknown> {
  seats: number;
  /** Partners sit opposite. They choose their seats, and keep them from hand to hand. */
  hasTeams?: boolean;
  /** The answers that its players send. */
  requests: readonly string[];
  play(hand: Hand, order: Order, kept: Kept | undefined): Story<Kept>;
}
