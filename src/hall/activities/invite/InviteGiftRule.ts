/*
 * Decides whether the invitation activity is offered, adding a check of the platform to the common
 * rules.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { isApp } from '../../util/platform';
import { type ActBrief, type ActivityData, BaseActivityRule } from '../BaseActivityRule';

export class InviteGiftRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEYS = {
    REWARD_1: 'reward_1',
    REWARD_2: 'reward_2',
    REWARD_3: 'reward_3',
    REWARD_4: 'reward_4',
    REWARD_5: 'reward_5',
  };
  /** Friends that each reward takes. @others */
  static readonly INVITE_REQUIREMENTS = { reward_1: 1, reward_2: 2, reward_3: 3, reward_4: 4, reward_5: 5 };
  /** @others */
  static readonly IDX_TO_KEY = { 1: 'reward_1', 2: 'reward_2', 3: 'reward_3', 4: 'reward_4', 5: 'reward_5' };
  readonly activityId = ActivityId.INVITE_GIFT;

  /** Apps have nothing to invite by. */
  override isActivityValid(data: ActivityData, brief?: ActBrief): boolean {
    // Both must hold: an activity that the base rule accepts is still turned down inside an app.
    return super.isActivityValid(data, brief) && !isApp();
  }
}
