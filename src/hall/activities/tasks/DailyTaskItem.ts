/*
 * Shows one task of the day in a list row, with its progress, up to two rewards and the button
 * that fits its state. The list's owner sets onClaim and calls setData whenever it fills the row.
 * Taps are wired once in onLoad and read the task of the moment, so a row can be given another
 * task without wiring it again.
 */
import { GameType } from '../../../core/defs/GameDef';
import { Component } from '../../../engine/component';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { Button } from '../../../engine/widgets/Button';
import { ProgressBar } from '../../../engine/widgets/ProgressBar';
import type { ItemCounts } from '../../../net/records/UserInfo';
import { rewardList } from '../../../net/rewardList';
import { bindPath, useBind } from '../../../ui/bindPath';
import { showItem } from '../../../ui/itemPicture';
import { UIUtil } from '../../UIUtil';
import { onTap } from '../../util/onTap';
import { openScreen } from '../../util/openScreen';

/** A task of the day, as the server tells it. */
export interface DailyTask {
  task_id?: number | string;
  name?: string;
  progress?: number;
  target?: number;
  claimed?: boolean;
  rewards?: ItemCounts;
}

@component('DailyTaskItem')
@useBind
export class DailyTaskItem extends Component {
  @bindPath() private lit!: Node;
  @bindPath(Label) private lblName!: Label;
  @bindPath(ProgressBar) private progressBar!: ProgressBar;
  @bindPath() private awardLayout!: Node;
  @bindPath() private btn_get!: Node;
  @bindPath() private btn_qwc!: Node;
  @bindPath() private btn_ylq!: Node;
  private task!: DailyTask;
  /**
   * Does nothing until the owner replaces it. The tap handler looks it up at each tap, so a later
   * replacement takes effect.
   */
  onClaim: (task: DailyTask) => void = () => {};

  override onLoad(): void {
    onTap(this, this.btn_get, () => this.onClaim(this.task));
    onTap(this, this.btn_qwc, this.go);
  }

  /**
   * Exactly one of the three end nodes shows: btn_ylq once claimed, else btn_get when done, else
   * btn_qwc. While isResting, btn_get stays visible but can't be pressed.
   */
  setData(task: DailyTask, isResting: boolean): void {
    this.task = task;
    // A task that lacks progress and target counts as 0 of 1, so it isn't done.
    const { name = '', progress = 0, target = 1, claimed = false, rewards } = task;
    const isDone = progress >= target;
    this.lblName.text = name;
    this.lit.active = this.btn_get.active = isDone && !claimed;
    this.btn_get.requireComponent(Button).interactable = !isResting;
    this.btn_qwc.active = !isDone && !claimed;
    this.btn_ylq.active = claimed;
    // Progress 3 of 5 gives 0.6. A target of 0 is divided as 1, which avoids NaN from 0 / 0.
    this.progressBar.progress = progress / (target || 1);
    const shown = rewardList(rewards);
    // The row has two places, so a third reward isn't shown.
    for (const place of [1, 2]) {
      const reward = shown[place - 1];
      const icon = this.awardLayout.child(`awardIcon${place}`);
      const amount = this.awardLayout.child(`lblAward${place}`);
      // Places without a reward are hidden, or a refilled row would keep the icons of its former
      // task.
      icon.active = amount.active = Boolean(reward);
      if (!reward) continue;
      showItem(icon.requireComponent(Sprite), amount.requireComponent(Label), reward.dtId, reward.cbMount);
    }
  }

  /** To where the task can be done. */
  private go(): void {
    // The task's kind is told by the word 分享 in its name. A task without a name goes to the game
    // like the rest.
    if (this.task.name?.includes('分享')) openScreen({ name: 'welfare_red_pocket.prefab' });
    else UIUtil.showProductView(GameType.DDZ);
  }
}
