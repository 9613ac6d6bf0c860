import type { Random } from '../src/cards/deck';
import type { Question } from './games/Question';
import type { Habits } from './habits';
import type { Message } from './wire/messages';

/** Time as the server knows it: the machine's, or one that a test moves. */
export interface Clock {
  /** Milliseconds since 1970. */
  readonly now: number;
  setTimeout(run: () => void, ms: number): number;
  clearTimeout(id: number): void;
}

/** Looks on at all tables, as tests do. */
export interface Onlooker {
  /** To one seat, or to all. */
  onSaid?(said: Message, to?: number): void;
  /** The answer may take so long: the seconds of the question, and what clients have to show before. */
  onAsked?(question: Question, ms: number): void;
  /** Nobody waited for that answer. */
  onVainAnswer?(): void;
  /** A room goes on without the word of a player who is there. */
  onSilence?(): void;
}

/** What everybody here may need of the whole. `Server` is it. */
export interface World {
  readonly clock: Clock;
  readonly random: Random;
  /** Whether bots think and tables take a moment to assemble. */
  readonly pauses: boolean;
  /** How many times as long as usual players may think, and friends be on their way. */
  readonly patience: number;
  readonly habits: Habits;
  readonly onlookers: readonly Onlooker[];
  later(ms: number, run: () => void): number;
  /** The id of that player: the first who signs in has the number 10001, and bots have small ones. */
  uidOf(number: number): string;
  /** For tables, orders and whatever else is numbered. */
  nextNumber(): number;
}
