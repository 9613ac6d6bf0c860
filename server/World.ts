import type { Random } from '../src/cards/deck';

/** Time as the server knows it: the machine's, or one that a test moves. */
export interface Clock {
  /** Milliseconds since 1970. */
  readonly now: number;
  setTimeout(run: () => void, ms: number): number;
  clearTimeout(id: number): void;
}

/** What everybody here may need of the whole. `Server` is it. */
export interface World {
  readonly clock: Clock;
  readonly random: Random;
  /** Whether bots think and tables take a moment to assemble. */
  readonly pauses: boolean;
  later(ms: number, run: () => void): number;
  /** For tables, orders and whatever else is numbered. */
  nextNumber(): number;
}
