/*
 * Tells which meal runs at a given time, and holds two tables of coin amounts with their chances.
 */
import { serverClock } from '../../core/utils/YuxTime';
import { host } from '../../host/host';

export type MealPeriod = 'lunch' | 'dinner' | 'none';

/** Hours of the server's clock; the last one counts in full. */
export const MealCheckinConfig = {
  lunchStartHour: 11,
  lunchEndHour: 13,
  dinnerStartHour: 19,
  dinnerEndHour: 21,
} as const;

/**
 * The default is worked out at each call. The hour is read from the Date's local fields, so a time
 * passed in must already show the server's hour there.
 */
export function getCurrentMealPeriod(time = serverClock(host.now())): MealPeriod {
  const { lunchStartHour, lunchEndHour, dinnerStartHour, dinnerEndHour } = MealCheckinConfig;
  const hour = time.getHours();
  if (hour >= lunchStartHour && hour <= lunchEndHour) return 'lunch';
  return hour >= dinnerStartHour && hour <= dinnerEndHour ? 'dinner' : 'none';
}

/** Coins, and in how many of a hundred claims they come. The server draws. */
export const ShareRedPacketRewardTable = [
  { amount: 50, probability: 25 },
  { amount: 68, probability: 22 },
  { amount: 88, probability: 21 },
  { amount: 128, probability: 15 },
  { amount: 168, probability: 10 },
  { amount: 188, probability: 5 },
  { amount: 200, probability: 2 },
] as const;

/**
 * The chances add up to 100, as in the table above: 20 + 20 + 15 + 15 + 12 + 10 + 6 + 2.
 */
export const LuckySignRewardTable = [
  { amount: 30, probability: 20 },
  { amount: 50, probability: 20 },
  { amount: 68, probability: 15 },
  { amount: 88, probability: 15 },
  { amount: 128, probability: 12 },
  { amount: 168, probability: 10 },
  { amount: 188, probability: 6 },
  { amount: 200, probability: 2 },
] as const;
