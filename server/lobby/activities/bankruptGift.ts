/*
 * Sells coin packs for a limited time to a player who can't go on. An offer is one kept state:
 * `startBankruptOffer` writes its start and an empty set of purchases, and the status, the panel
 * and the claim work out from it what is still open. A purchase passes through `sell`, and the
 * pack enters the set only in the callback that payment triggers.
 */
import { ActivityId } from '../../../src/core/defs/ActivityDef';
import { Item } from '../../accounts/Item';
import { Code, Refusal } from '../../wire/Refusal';
import { type Activity, always, Status, type Visit } from './Activity';
import { sell } from './packs';

const OFFERED_SECONDS = 3 * 3600;

const packs = [
  { id: 1, yuan: 6, goods: { [Item.coin]: 10_000 } },
  { id: 2, yuan: 30, goods: { [Item.coin]: 50_000 } },
  { id: 3, yuan: 128, goods: { [Item.coin]: 220_000 } },
];

type Who = Pick<Visit, 'account' | 'world'>;

/** The last offer: when it began, in seconds since 1970, and which packs were bought since. */
const offer = always(() => ({ since: 0, bought: new Set<number>() }));

const secondsOf = ({ world }: Who) => Math.floor(world.clock.now / 1000);
/**
 * With a start at second 5000, second 5500 leaves 5000 + 10800 - 5500 = 10300. The initial `since`
 * of 0 lies decades back and is clamped to 0, so a player who never had an offer needs no case of
 * his own.
 */
const secondsLeft = (who: Who) => Math.max(0, offer(who).since + OFFERED_SECONDS - secondsOf(who));

/** A player can't go on where he sits. An offer that still runs isn't begun anew. */
export function startBankruptOffer(who: Who): void {
  // The new set puts all packs on sale again for the new offer.
  if (secondsLeft(who) === 0) Object.assign(offer(who), { since: secondsOf(who), bought: new Set() });
}

export const bankruptGift: Activity = {
  name: '破产礼包',
  status: (visit) => {
    if (secondsLeft(visit) === 0) return Status.Closed;
    return offer(visit).bought.size === packs.length ? Status.Done : Status.Claimable;
  },
  panel: (visit) => {
    const { since, bought } = offer(visit);
    return {
      has_active_package: secondsLeft(visit) > 0,
      remaining_seconds: secondsLeft(visit),
      packages: packs.map(({ id, yuan, goods }) => ({
        id,
        price_orig: yuan,
        price_disc: yuan,
        bonus_rate: 0,
        items: goods,
        purchased: bought.has(id),
      })),
      trigger_time: since,
      last_trigger_time: since,
    };
  },
  claims: {
    'cproto.ActPurchaseReq': (visit) => {
      const pack = packs.find(({ id }) => id === visit.sent.number('package_id'));
      const { bought } = offer(visit);
      if (!pack || secondsLeft(visit) === 0 || bought.has(pack.id))
        throw new Refusal(Code.NotAllowed, '限时活动已过期');
      return sell(visit, ActivityId.BANKRUPT_GIFT, 'act_bankrupt', pack, () => bought.add(pack.id));
    },
  },
};
