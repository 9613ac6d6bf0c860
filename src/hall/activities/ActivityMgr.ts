import { type ActivityId, RewardStatus } from '../../core/defs/ActivityDef';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import { type ActBrief, type ActivityData, type BaseActivityRule, unknownActivity } from './BaseActivityRule';

/** How long what is known of an activity holds. */
const FRESH_MS = 300_000;

/** Knows every activity's rule, and what the server last said of each. Nothing is stored. */
export class ActivityMgr {
  private readonly _rules = new Map<ActivityId, BaseActivityRule>();
  private readonly _dataCache = new Map<ActivityId, ActivityData>();
  private readonly _actBriefCache = new Map<ActivityId, ActBrief>();

  registerRule(rule: BaseActivityRule): void {
    this._rules.set(rule.activityId, rule);
  }
  getRule(id: ActivityId): BaseActivityRule | undefined {
    return this._rules.get(id);
  }

  /** Of an activity that nothing is known of, a new record each time: keep it with `setActivityData`. */
  getActivityData<Panel extends object = object>(id: ActivityId): ActivityData<Panel> {
    return this._dataCache.get(id) ?? unknownActivity(id);
  }
  setActivityData(id: ActivityId, record: ActivityData): void {
    this._dataCache.set(id, record);
  }
  /** @others */
  syncFromServer(id: ActivityId, record: ActivityData): void {
    this.setActivityData(id, record);
  }
  updateProgress(id: ActivityId, progress: object): void {
    const rule = this.ruleOf(id);
    if (!rule) return;
    const record = rule.updateProgress(this.getActivityData(id), progress);
    this.setActivityData(id, assign(record, { lastUpdateTime: host.now() }));
  }
  /** @others */
  needRefreshFromServer(id: ActivityId): boolean {
    const record = this.getActivityData(id);
    return this.getRule(id)?.needRefresh?.(record) ?? host.now() - record.lastUpdateTime > FRESH_MS;
  }
  /** Everything, when no activity is named. */
  clearActivityData(id?: ActivityId): void {
    if (id === undefined) this._dataCache.clear();
    else this._dataCache.delete(id);
  }
  /** Until the server speaks of the player who is there. */
  forget(): void {
    this.clearActivityData();
    this.setActBriefs([]);
  }

  setActBriefs(briefs: readonly ActBrief[]): void {
    this._actBriefCache.clear();
    for (const brief of briefs) this._actBriefCache.set(brief.activity_id, brief);
  }
  getActBrief(id: ActivityId): ActBrief | undefined {
    return this._actBriefCache.get(id);
  }
  getAllActBriefs(): ActBrief[] {
    return [...this._actBriefCache.values()];
  }

  getActivityRedDot(id: ActivityId): boolean {
    const brief = this.getActBrief(id);
    const rule = this.ruleOf(id);
    return Boolean(rule && brief) && rule!.shouldShowRedDot(brief!.status, this.getActivityData(id));
  }
  /** @others */
  hasRedDot(): boolean {
    return [...this._rules.values()].some(
      (rule) =>
        rule.isActivityVisible(this.getActivityData(rule.activityId), this.getActBrief(rule.activityId)) &&
        this.getActivityRedDot(rule.activityId),
    );
  }

  getRewardStatus(id: ActivityId, key: string): RewardStatus {
    return this.getRule(id)?.getRewardStatus(this.getActivityData(id), key) ?? RewardStatus.NOT_ACHIEVED;
  }
  canClaimReward(id: ActivityId, key: string): boolean {
    return this.getRule(id)?.canClaimReward(this.getActivityData(id), key) ?? false;
  }
  /** Claims go to the server, through `ActivityDataService`. */
  claimReward(_id: ActivityId): void {}

  private ruleOf(id: ActivityId): BaseActivityRule | undefined {
    const rule = this.getRule(id);
    if (!rule) engine.console.warn('活动规则未注册', id);
    return rule;
  }
}

export const activityMgr = new ActivityMgr();
