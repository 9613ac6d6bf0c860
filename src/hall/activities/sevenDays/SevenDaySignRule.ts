/*
 * Lets the sign-in pop up while the activity is valid and its reward can be claimed; it never asks
 * for a red dot or a refresh.
 */
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { type ActBrief, type ActivityData, BaseActivityRule } from '../BaseActivityRule';

export class SevenDaySignRule extends BaseActivityRule {
  readonly activityId = ActivityId.WEEKLY_CHECKIN;

  override shouldShowPopup(data: ActivityData, brief?: ActBrief): boolean {
    return this.isActivityValid(data, brief) && data.status === ActivityStatus.CAN_CLAIM_REWARD;
  }
  override shouldShowRedDot(): boolean {
    return false;
  }
  override needRefresh(): boolean {
    return false;
  }
}
