import type { Hand } from '../tables/Hand';
import type { Question } from '../tables/Question';
import type { Message } from '../wire/messages';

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
}

/**
 * A hand as a story: it tells, asks (`yield* ask({...})`), and ends with its results. Between a question and its
 * answers the story stands still; timers, bots and lost players are the table's affair.
 */
export type Story<Kept = unknown> = Generator<Question, HandEnd<Kept>, unknown[]>;

/** What a game adds to the common table. */
export interface Game<Order extends HandOrder = HandOrder, Kept = unknown> {
  seats: number;
  /** The answers that its players send. */
  requests: readonly string[];
  play(hand: Hand, order: Order, kept: Kept | undefined): Story<Kept>;
}
