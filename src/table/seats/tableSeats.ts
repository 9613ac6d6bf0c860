import type { Node } from '../../engine/node';
import type { GamePlayer } from '../../net/records/GamePlayer';
import type { Mood } from './moods';
import type { Seating, SeatSlot } from './slots';

/** What a table's record tells of its players. */
export interface SeatedTable extends Seating {
  getPlayer(seat: number): GamePlayer | undefined;
  /** The hand is over and its result on the table. */
  isResultStage(): boolean;
}

/** What has to be known of a table's seats by whatever opens or plays over them. */
export interface TableSeats {
  /** Null when the player is at no table. */
  readonly table: SeatedTable | null;
  /** By place on the screen. */
  readonly heads: Readonly<Partial<Record<SeatSlot, Node>>>;
  /** Where a table has its own way with an emotion that one seat sends another. */
  readonly playEmotion?: (from: number, to: number, emotion: number) => void;
  /** Where a game has moods of its own. */
  readonly moodOf?: (emotion: number) => Mood | undefined;
}
