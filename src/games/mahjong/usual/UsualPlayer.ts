import { MahjongPlayerInfo } from '../state/MahjongPlayerInfo';

/** Who sits at a table. */
export class UsualPlayer extends MahjongPlayerInfo {
  override getWinCount(): number {
    return this.getWinInfo().length;
  }
}
