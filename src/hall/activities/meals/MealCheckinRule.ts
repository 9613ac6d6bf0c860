/*
 * Decides when the meal check-in is valid, pops up and shows a red dot. The popup needs a
 * claimable status at whatever hour, the dot a current meal period as well.
 */
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { type ActBrief, type ActivityData, BaseActivityRule, isOpen } from '../BaseActivityRule';
import { getCurrentMealPeriod } from '../WelfareCfg';

export class MealCheckinRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEYS = { LUNCH: 'meal_checkin_lunch', DINNER: 'meal_checkin_dinner' };
  readonly activityId = ActivityId.MEAL_CHECKIN;

  override isActivityValid(data: ActivityData, brief?: ActBrief): boolean {
    return super.isActivityValid(data, brief) && isOpen(brief);
  }
  override shouldShowPopup(data: ActivityData, brief?: ActBrief): boolean {
    return this.isActivityValid(data, brief) && data.status === ActivityStatus.CAN_CLAIM_REWARD;
  }
  override shouldShowRedDot(_status: ActivityStatus, data: ActivityData): boolean {
    // Between meals the period is 'none', so a claimable status alone lights no dot.
    return getCurrentMealPeriod() !== 'none' && data.status === ActivityStatus.CAN_CLAIM_REWARD;
  }
  override needRefresh(): boolean {
    return true;
  }
}
