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

/** Everything that is offered, a file each. */
export const activities: readonly Activity[] = [
  bankruptGift,
  specialPacks,
  oneYuanPack,
  inviteGift,
  luckyWheel,
  piggyBank,
  newUserGift,
  redPacket,
  dailyTasks,
  luckySign,
  mealCheckin,
  sevenDays,
];
