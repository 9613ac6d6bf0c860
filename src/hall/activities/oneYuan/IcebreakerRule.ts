/*
 * Lets the first pack pop up only at PARTIALLY_CLAIMED, where the meal and welcome gift rules wait
 * for CAN_CLAIM_REWARD.
 */
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { type ActivityData, BaseActivityRule } from '../BaseActivityRule';

export class IcebreakerRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEYS = { ONE_YUAN: 'one_yuan' };
  readonly activityId = ActivityId.ICE_BREAKER;

  override shouldShowPopup({ status }: ActivityData): boolean {
    return status === ActivityStatus.PARTIALLY_CLAIMED;
  }
}
