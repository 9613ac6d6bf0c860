/*
 * Ties the special gift packs to their activity id and turns refreshing off; its other behaviour
 * comes from BaseActivityRule.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { BaseActivityRule } from '../BaseActivityRule';

export class SpecialGiftpackRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEYS = {
    ONE_YUAN: 'one_yuan',
    DAILY: 'daily',
    WEEKLY: 'weekly',
    MONTHLY: 'monthly',
  };
  readonly activityId = ActivityId.SPECIAL_GIFTPACK;

  override needRefresh(): boolean {
    return false;
  }
}
