/*
 * Lets a player draw coins a few times a day at random. The day's `count` is the whole state:
 * `panel` derives from it which action is due next, and the claim accepts no other. The amount
 * comes from the reward table by its chances.
 */
import { LuckySignRewardTable } from '../../../src/hall/activities/WelfareCfg';
import { Item } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, eachDay, Status } from './Activity';
import { pickByChance } from './chances';

const DRAWS = 3;

const today = eachDay(() => ({ count: 0 }));

const panel = (count: number) => ({
  count,
  left_count: DRAWS - count,
  next_action: count === 0 ? 'free' : 'video',
});

/** Three fortune sticks a day: the first is free, the others cost a video. */
export const luckySign: Activity = {
  name: '好运签',
  status: (visit) => {
    const { count } = today(visit);
    if (count === DRAWS) return Status.Done;
    return count === 0 ? Status.Claimable : Status.Partly;
  },
  panel: (visit) => panel(today(visit).count),
  claims: {
    'cproto.LuckyReq': (visit) => {
      const state = today(visit);
      // After the third draw `next_action` still says 'video', so the count has to be tested as
      // well.
      if (visit.sent.text('action') !== panel(state.count).next_action || state.count === DRAWS)
        throw new Refusal(Code.NotAllowed, '今日抽签次数已用完');
      // Counted first, so that the answer shows the draws that remain after this one.
      state.count++;
      const { amount } = pickByChance(visit.world.random, LuckySignRewardTable);
      return { items: { [Item.coin]: amount }, ...panel(state.count) };
    },
  },
};
