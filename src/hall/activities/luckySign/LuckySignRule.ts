/*
 * Decides when the fortune sticks are offered and when they carry a red dot, which depends on the
 * draws made and not on the status.
 */
import { ActivityId, type ActivityStatus } from '../../../core/defs/ActivityDef';
import { type ActBrief, type ActivityData, BaseActivityRule, isOpen } from '../BaseActivityRule';

export class LuckySignRule extends BaseActivityRule {
  static readonly MAX_DAILY_TIMES = 3;
  /** @others */
  static readonly REWARD_KEY = 'lucky_sign';
  readonly activityId = ActivityId.LUCKY_SIGN;

  override isActivityValid(data: ActivityData, brief?: ActBrief): boolean {
    return super.isActivityValid(data, brief) && isOpen(brief);
  }
  override shouldShowRedDot(_status: ActivityStatus, { data }: ActivityData<{ count: number }>): boolean {
    // A missing count is taken as 0, so the dot shows; it still shows at 2 and goes at 3.
    return (data.count ?? 0) < LuckySignRule.MAX_DAILY_TIMES;
  }
  override needRefresh(): boolean {
    return true;
  }
}
