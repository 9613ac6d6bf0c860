import { MahjongPlayerInfo } from '../index';

/** Who sits at a table. */
export class HaebPlayerInfo extends MahjongPlayerInfo {
  override getWinCount(): number {
    return this.getWinInfo().length;
  }

  /** What the result window calls the outcome of the last hand. */
  get winScores(): number {
    return this.getnCurScore();
  }
}
