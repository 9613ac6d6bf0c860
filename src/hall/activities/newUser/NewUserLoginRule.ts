/*
 * Keeps the welcome gift valid, and ready to pop up, only while it can be claimed, and marks it as
 * fully claimed afterwards.
 */
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { type ActBrief, type ActivityData, BaseActivityRule } from '../BaseActivityRule';

/** The welcome gift, which a new player gets once. */
export class NewUserLoginRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEY = 'reward';
  /**
   * The same id as in NewUserGiftView; NewUserLoginPopupView has NEW_USER_LOGIN.
   */
  readonly activityId = ActivityId.NEW_USER_GIFT;

  override isActivityValid(data: ActivityData, brief?: ActBrief): boolean {
    // A missing brief fails the comparison, so the gift is then invalid.
    return brief?.status === ActivityStatus.CAN_CLAIM_REWARD && super.isActivityValid(data, brief);
  }

  override shouldShowPopup(data: ActivityData, brief?: ActBrief): boolean {
    return this.isActivityValid(data, brief) && data.status === ActivityStatus.CAN_CLAIM_REWARD;
  }

  override shouldShowRedDot(): boolean {
    return false;
  }

  override onRewardClaimed(data: ActivityData): ActivityData {
    // A copy, so the caller's data keeps its old status.
    return { ...data, status: ActivityStatus.FULLY_CLAIMED };
  }
}
