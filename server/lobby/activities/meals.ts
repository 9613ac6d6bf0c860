/*
 * Pays a fixed sum of coins for checking in at lunch and at dinner, once each a day. The clock
 * decides which meal is running, and its name is also the key of its mark in the day's state.
 */
import { serverClock } from '../../../src/core/utils/YuxTime';
import { getCurrentMealPeriod } from '../../../src/hall/activities/WelfareCfg';
import { Item } from '../../accounts/Item';
import type { World } from '../../World';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, eachDay, Status } from './Activity';

const meals = ['lunch', 'dinner'] as const;

const COINS = 88;

const today = eachDay(() => ({ lunch: 0, dinner: 0 }));

function mealAt({ clock }: World) {
  // 'none' becomes null, so callers can test for a meal and then use it as a key.
  const period = getCurrentMealPeriod(serverClock(clock.now));
  return period === 'none' ? null : period;
}

export const mealCheckin: Activity = {
  name: '饭点打卡',
  status: (visit) => {
    const state = today(visit);
    const meal = mealAt(visit.world);
    if (meal && !state[meal]) return Status.Claimable;
    // A missed lunch keeps this at Partly for the rest of the day, even after dinner.
    return meals.every((each) => state[each]) ? Status.Done : Status.Partly;
  },
  panel: (visit) => today(visit),
  claims: {
    'cproto.MealtimeReq': (visit) => {
      const state = today(visit);
      const meal = mealAt(visit.world);
      // The request must name the running meal: 'dinner' is refused at lunchtime.
      if (!meal || state[meal] || visit.sent.text('action') !== meal)
        throw new Refusal(Code.NotAllowed, '当前无法打卡');
      state[meal] = 1;
      return { items: { [Item.coin]: COINS }, ...state };
    },
  },
};
