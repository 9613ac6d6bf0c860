import { UIUtil } from '../../../hall/UIUtil';
import { YuxUtil } from '../../../hall/util/YuxUtil';
import type { MatchEntry } from '../../../net/systems/BaseGameSystem';
import { MahjongSystem } from '../flow/MahjongSystem';

/** The base of the local rules' systems, whose views are told of nothing here. */
export abstract class MahjongCommonSystem extends MahjongSystem {
  override enterGame(entry: MatchEntry): void {
    super.enterGame(entry);
    if (!YuxUtil.isSingUp) return;
    YuxUtil.isSingUp = false;
    UIUtil.showGameLoading();
  }

  override handleMsg(): void {}

  override exitToHallFromGame(onlyHall = false, inHall?: () => void): void {
    super.exitToHallFromGame(onlyHall, inHall);
  }
}
