/*
 * Fills a bank of coins with each hand played and sells its content once it is full. Progress is
 * derived and not stored: it is the hands played since the last purchase, times the coins for a
 * hand.
 */
import { ActivityId } from '../../../src/core/defs/ActivityDef';
import { Item } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, always, Status, type Visit } from './Activity';
import { handsEver } from './hands';
import { sell } from './packs';

const COINS_A_HAND = 2000;

/** The second bank, and all that follow, hold more. */
const banks = [
  { id: 1, yuan: 6, target: 10_000 },
  { id: 2, yuan: 18, target: 36_000 },
] as const;

/**
 * `count` is the number of banks bought, `hands` the total at which the present bank began.
 */
const opened = always(() => ({ count: 0, hands: 0 }));

function panel(visit: Visit) {
  const { count, hands } = opened(visit);
  const { id, target } = banks[count === 0 ? 0 : 1];
  // The cap makes "full" a plain equality: the first bank fills with 5 hands, 5 * 2000 = 10000,
  // the second with 18.
  const progress = Math.min(target, (handsEver(visit) - hands) * COINS_A_HAND);
  return { target, progress, can_purchase: progress === target, current_package: id };
}

export const piggyBank: Activity = {
  name: '存钱罐',
  status: (visit) => (panel(visit).can_purchase ? Status.Claimable : Status.Partly),
  panel,
  claims: {
    'cproto.ActPurchaseReq': (visit) => {
      const { can_purchase, current_package, target } = panel(visit);
      if (!can_purchase || visit.sent.number('package_id') !== current_package)
        throw new Refusal(Code.NotAllowed, '存钱罐还没有存满');
      const { yuan } = banks.find(({ id }) => id === current_package)!;
      // Read at the request and not at the payment, so hands played in between already fill the
      // next bank.
      const hands = handsEver(visit);
      return sell(
        visit,
        ActivityId.PIGGY_BANK,
        'act_piggybank',
        { id: current_package, yuan, goods: { [Item.coin]: target } },
        () => Object.assign(opened(visit), { count: opened(visit).count + 1, hands }),
      );
    },
  },
};
