import { msgCenter } from '../../../core/bus/MsgCenter';
import { ActivityId } from '../../../core/defs/ActivityDef';
import { component } from '../../../engine/registry';
import { rewardList } from '../../../net/rewardList';
import { bindPath, useBind } from '../../../ui/bindPath';
import { GridListView } from '../../../ui/lists/GridListView';
import { UIUtil } from '../../UIUtil';
import type { RewardAck, RewardClaimed } from '../ActivityDataService';
import { ActivityWindow } from '../ActivityWindow';
import { type DailyTask, DailyTaskItem } from './DailyTaskItem';

interface Tasks {
  tasks: DailyTask[];
}

/** The tasks of the day, in the server's order. */
@component('activityDailyTaskView')
@useBind
export class activityDailyTaskView extends ActivityWindow<Tasks> {
  readonly activityId = ActivityId.DAILY_TASK;
  @bindPath(GridListView, 'content/scrollView') private list!: GridListView;

  override onLoad(): void {
    super.onLoad();
    this.list.setCallback((_list, index, row) => {
      const item = row.requireComponent(DailyTaskItem);
      item.onClaim = ({ task_id }) => this.claim('cproto.DailyTaskRewardReq', { task_id });
      item.setData(this.tasks[index]!, this.isClaiming);
    });
  }

  /** What was claimed elsewhere may have been a task. */
  override addEvent(): void {
    super.addEvent();
    msgCenter.on('ActivityRewardClaimed', this, ({ activityId }: RewardClaimed) => {
      if (activityId !== this.activityId) this.askPanel();
    });
  }

  private get tasks(): DailyTask[] {
    return this.panel.tasks ?? [];
  }

  /** Every answer shows the list from its start; while a claim is on its way it stays where it is. */
  protected draw(): void {
    if (this.isClaiming) this.list.refill();
    else this.list.setTotalCount(this.tasks.length);
  }

  protected override onReward({ items = {}, panel }: RewardAck): void {
    const rewards = rewardList(items);
    if (rewards.length > 0) UIUtil.showRewards({ rewards });
    if (panel) this.panel = panel as Tasks;
    else this.askPanel();
  }
}
