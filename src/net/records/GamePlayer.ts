import type { Id } from '../../core/utils/sameId';

/** Who sits at a seat of the table. Each game adds its own state and clears it in `reset`. */
export class GamePlayer {
  name = 'GamePlayer';
  seat = -1;
  nickName = '';
  /** Number of a built-in picture. */
  figureId = -1;
  userId: Id = -1;
  /** An address, or a built-in picture's number as text. */
  avatar = '';
  diamond = 0;
  vip = 0;
  /** Decoration ids by `DecoCategory`. */
  equipped: Record<string, number> = {};
  score_?: number;
  /** Won or lost in the last hand; 0 from the next deal on. */
  winScores = 0;

  // @others
  cSeat = 0;
  netstatus?: number;

  setScore(score: number): void {
    this.score_ = score;
  }

  getScore(): number | undefined {
    return this.score_;
  }

  /** Before each game. */
  reset(): void {}
}
