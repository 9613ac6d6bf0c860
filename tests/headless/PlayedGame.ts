import type { Id } from '../../src/core/utils/sameId';
import type { Harness } from '../../src/engine/headless/headless';
import type { ComponentClass } from '../../src/engine/registry';
import type { Witness } from './Witness';

export interface PlayedSeat {
  seat: number;
  handCards: readonly number[];
  handCount: number;
  curScores: number;
}

/** What the tools read of a table's record; that of a poker game has it all. */
export interface PlayedTable {
  /** 0 before a hand. */
  readonly phase: number;
  readonly selfSeat: number;
  readonly currentActionSeat: number;
  readonly currentRequestId: Id;
  readonly playerInfoMap: readonly PlayedSeat[];
  isResultStage(): boolean;
  getPlayer(seat: number): PlayedSeat | undefined;
  getSelfPlayer(): PlayedSeat | undefined;
}

/** Where a player reads the table off, by the names of the nodes. */
export interface Sights {
  /** From the own one on, in the order of play. */
  seats: readonly string[];
  /** What stands at each of them. */
  facts: readonly ('nickname' | 'score' | 'count')[];
  /** What marks the landlord, or the dealer. */
  sign?: string;
  /** What marks a hand that was declared ready. */
  called?: string;
  /** Stands at the seat that is asked. */
  clock?: string;
  /** Answers for which it stands at the own seat, whoever gives them. */
  waited?: readonly string[];
  /** Its lights, in the order of the seats. */
  dial?: readonly string[];
  /** Around the head of whoever has the turn, in the order of the seats. */
  rings?: readonly string[];
  /** The cards that each has played, in the order of the seats. */
  plays?: readonly string[];
}

/** A game as `npm run hands` and `npm run visits` play it. `games.ts` lists them. */
export interface PlayedGame<Data extends PlayedTable = PlayedTable> {
  /** The lobby's button for it. */
  button: string;
  system: { readonly gameData: Data | null };
  /** What draws the table, where that's no `TableView`. */
  view?: ComponentClass;
  sights: Sights;
  Player: new (h: Harness) => Player;
  Witness: new () => Witness<Data>;
}

/** Plays with a finger on the mounted table, never by a call into the program. */
export interface Player {
  /** What waits for the own player's answer, by any name; null while others think. Looked at in every frame. */
  readonly asked: string | null;
  /** Answers it, in one way or another: by hint, tap, swipe or pass, as the random numbers will. */
  decide(): void | Promise<void>;
}
