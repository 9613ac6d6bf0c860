import { ActivityId } from '../../../core/defs/ActivityDef';
import { BaseActivityRule } from '../BaseActivityRule';

interface Term {
  /** In yuan. */
  price: number;
  /** In days. */
  duration: number;
  /** In coins. */
  instantReward: number;
  desc: string;
}

/** The account service sells memberships, so no activity asks this rule. What is shown as price is the server's. */
export class SuperMemberRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEYS = { MONTHLY: 1, QUARTERLY: 2, YEARLY: 3 };
  static readonly MEMBER_CONFIG: Readonly<Record<number, Term>> = {
    1: { price: 30, duration: 30, instantReward: 15_000, desc: '月卡' },
    2: { price: 78, duration: 90, instantReward: 45_000, desc: '季卡' },
    3: { price: 298, duration: 365, instantReward: 210_000, desc: '年卡' },
  };
  readonly activityId = ActivityId.SUPER_MEMBER;

  /** Only the account service knows who is a member. @others */
  static isMemberValid(): boolean {
    return false;
  }
  /** @others */
  static getCurrentMemberType(): null {
    return null;
  }
}
