/*
 * Sells three discounted coin packs, one each for the day, the week and the month. Each pack
 * carries its own store of `purchased` marks, so it returns to sale when its period ends, whatever
 * happens to the others. The claim finds the pack and its mark, and leaves the payment to `sell`.
 */
import { ActivityId } from '../../../src/core/defs/ActivityDef';
import { Item } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, eachDay, eachMonth, eachWeek, Status, type Visit } from './Activity';
import { sell } from './packs';

/**
 * A function, so that each player and period gets an object of its own.
 */
const fresh = () => ({ purchased: false });

/** Each is sold once in its period. */
const packs = [
  { id: 1, yuan: 6, goods: { [Item.coin]: 10_000 }, period: eachDay(fresh) },
  { id: 2, yuan: 30, goods: { [Item.coin]: 40_000 }, period: eachWeek(fresh) },
  { id: 3, yuan: 98, goods: { [Item.coin]: 120_000 }, period: eachMonth(fresh) },
];

const sold = (visit: Visit) => packs.map(({ period }) => period(visit).purchased);

export const specialPacks: Activity = {
  name: '特惠礼包',
  status: (visit) => (sold(visit).every(Boolean) ? Status.Done : Status.Claimable),
  panel: (visit) => {
    // Relies on the order of `packs`: day, week, month.
    const [daily_purchased, weekly_purchased, monthly_purchased] = sold(visit);
    const packages = packs.map(({ id, goods, period }) => ({ id, vals: goods, ...period(visit) }));
    return { packages, daily_purchased, weekly_purchased, monthly_purchased };
  },
  claims: {
    'cproto.ActPurchaseReq': (visit) => {
      const pack = packs.find(({ id }) => id === visit.sent.number('package_id'));
      // An unknown id leaves this undefined and is refused with the packs already bought, which is
      // why `pack` is certain to exist below.
      const state = pack?.period(visit);
      if (!state || state.purchased) throw new Refusal(Code.NotAllowed, '该礼包已购买');
      return sell(visit, ActivityId.SPECIAL_GIFTPACK, 'act_discount', pack!, () => {
        state.purchased = true;
      });
    },
  },
};
