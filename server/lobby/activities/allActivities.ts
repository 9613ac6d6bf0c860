import { ActivityId } from '../../../src/core/defs/ActivityDef';
import type { Activity } from './Activity';
import { bankruptGift } from './bankruptGift';
import { dailyTasks } from './dailyTasks';
import { inviteGift } from './inviteGift';
import { luckySign } from './luckySign';
import { luckyWheel } from './luckyWheel';
import { mealCheckin } from './meals';
import { newUserGift } from './newUserGift';
import { oneYuanPack } from './oneYuanPack';
import { piggyBank } from './piggyBank';
import { redPacket } from './redPacket';
import { sevenDays } from './sevenDays';
import { specialPacks } from './specialPacks';

/** Nothing of theirs is claimed: they are a window that nobody opens, a shop and a text. */
type Plain = ActivityId.NEW_USER_LOGIN | ActivityId.SUPER_MEMBER | ActivityId.GREEN_NOTICE;

/** Everything that is offered, a file each. */
export const activities: Record<Exclude<ActivityId, Plain>, Activity> = {
  [ActivityId.BANKRUPT_GIFT]: bankruptGift,
  [ActivityId.SPECIAL_GIFTPACK]: specialPacks,
  [ActivityId.ICE_BREAKER]: oneYuanPack,
  [ActivityId.INVITE_GIFT]: inviteGift,
  [ActivityId.LUCKY_WHEEL]: luckyWheel,
  [ActivityId.PIGGY_BANK]: piggyBank,
  [ActivityId.NEW_USER_GIFT]: newUserGift,
  [ActivityId.SHARE_RED_PACKET]: redPacket,
  [ActivityId.DAILY_TASK]: dailyTasks,
  [ActivityId.LUCKY_SIGN]: luckySign,
  [ActivityId.MEAL_CHECKIN]: mealCheckin,
  [ActivityId.WEEKLY_CHECKIN]: sevenDays,
};
