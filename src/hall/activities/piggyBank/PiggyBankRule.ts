/*
 * Ties the base class's behaviour to the piggy bank's id and overrides no method.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { BaseActivityRule } from '../BaseActivityRule';

export class PiggyBankRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEYS = { CLAIM: 'claim' };
  readonly activityId = ActivityId.PIGGY_BANK;
}
