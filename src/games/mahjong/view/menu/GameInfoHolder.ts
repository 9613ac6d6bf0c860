/*
 * Shows the rewards of a match as rows of a left and a right text. The list methods turn their
 * records into pairs, and `fill` throws the old rows away and makes a `GameInfoItem` from the row
 * prefab for each pair. Calling another list method therefore replaces the list. Title and
 * subtitle are set apart from the rows.
 */
import { Component } from '../../../../engine/component';
import { instantiate } from '../../../../engine/instantiate';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import type { Prefab } from '../../../../engine/prefab';
import { component } from '../../../../engine/registry';
import { gameSystemMgr } from '../../../../net/systems/GameSystemManager';
import { BaseView } from '../../../../ui/BaseView';
import { bindPath, useBind } from '../../../../ui/bindPath';
import { onTaps, showPart } from '../optionalParts';
import {
  matchTitle,
  type RankReward,
  type RewardLine,
  rankLine,
  type StreakReward,
  streakLine,
} from './rewardText';

@component('GameInfoItem')
@useBind
export class GameInfoItem extends Component {
  @bindPath(Label) private left!: Label;
  @bindPath(Label) private right!: Label;

  updateLeftText(text: string): void {
    this.left.text = text;
  }

  updateRightText(text: string): void {
    this.right.text = text;
  }
}

/** What a match pays, for wins in a row or by the final place. A rule set fills it. @others */
@component('GameInfoHolder')
@useBind
export class GameInfoHolder extends BaseView {
  row: Prefab | null = null;
  @bindPath(Label, 'holder/infoHolder/titleBg/title') private title!: Label;
  @bindPath('holder/infoHolder/ScrollView/view/content') private rows!: Node;

  override get usePool(): boolean {
    return false;
  }

  override onLoad(): void {
    super.onLoad();
    // The mask and the close button both hide the window; a prefab without one of them simply gets
    // no handler for it.
    onTaps(this, ['mask', 'holder/closeBtn'], this.hide);
  }

  /**
   * `wins` is cut to the goal in `streakLine`: 7 wins towards a reward for 5 read 5/5.
   */
  refreshInCVfoList(rewards: readonly StreakReward[], wins: number): void {
    this.fill(rewards.map((reward) => streakLine(reward, wins)));
  }

  refreshWinnerInfoList(rewards: readonly RankReward[]): void {
    this.fill(rewards.map(rankLine));
  }

  /** What a row says of the games played is up to the rule set. */
  refreshGameCountInfoList(games: readonly unknown[]): void {
    this.fill(games.map(() => ['', '']));
  }

  /**
   * A row joins the column before its component is looked up and given its texts. `row` has to be
   * set by then; an empty list just leaves an empty column.
   */
  private fill(lines: readonly RewardLine[]): void {
    this.removeAllChildren();
    for (const [left, right] of lines) {
      const row = instantiate(this.row!);
      this.rows.addChild(row);
      const item = row.requireComponent(GameInfoItem);
      item.updateLeftText(left);
      item.updateRightText(right);
    }
  }

  removeAllChildren(): void {
    this.rows.destroyAllChildren();
  }

  refreshTitle(text: string): void {
    this.title.text = matchTitle(text);
  }

  /**
   * Without a current table the subtitle stays as it is; a prefab that has no such node is passed
   * over.
   */
  refreshSubTitle(): void {
    if (gameSystemMgr.curGameSystem?.gameData) showPart(this, 'holder/titleHolder', false);
  }
}
