import { MahjongPlayerInfo } from '../index';

/** Who sits at a table. */
export class HaebPlayerInfo extends MahjongPlayerInfo {
  override getWinCount(): number {
    return this.getWinInfo().length;
  }
}
