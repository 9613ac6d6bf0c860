import { sameId } from '../../core/utils/sameId';
import { component } from '../../engine/registry';
import type { MatchInfo } from '../../net/records/MatchInfo';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { enterStartedMatch } from '../../net/systems/gameEntry';
import { BaseView } from '../../ui/BaseView';
import { hearAnswer } from './question';

/**
 * Another match has begun while the player sits at a table. A still newer one takes its place. The question knows the
 * match itself: after a lost line the last table start is that of the table again.
 */
@component('SwitchMatchView')
export class SwitchMatchView extends BaseView<{ type: number; matchInfo: MatchInfo }> {
  override onLoad(): void {
    super.onLoad();
    hearAnswer(this, this.enter, this.stay);
  }

  private enter(): void {
    userMatch.startMatchinfo = this._data!.matchInfo;
    this.hide();
    const system = gameSystemMgr.curGameSystem;
    if (!system?.gameData) {
      enterStartedMatch();
      return;
    }
    // A table that was never reached has no match to leave: the server would end the new one.
    const hasEntered = sameId(userMatch.matchinfo?.matchId, system.gameData.matchId);
    system.exitToHallFromGame(false, enterStartedMatch, hasEntered);
  }

  /** The match of the table is the one that counts again. */
  private stay(): void {
    this.hide();
    if (userMatch.matchinfo) userMatch.startMatchinfo = userMatch.matchinfo;
  }
}
