/*
 * Checks which purchases survive a restart, which ones block buying a pack again, and which the
 * server is still asked about. The tests share the module's `purchases` array, so the first two
 * empty it, while the third looks only at what it adds.
 */
import { expect, test } from 'vitest';
import { PendingPurchases } from '../../core/defs/StorageKeyDef';
import { installTestHost } from '../../core/testHost';
import { addPurchase, isOpen, isOwed, Phase, purchases, restorePurchases } from './purchases';

const DAY = 86_400_000;
/**
 * Belongs to an activity, so isSameOffer matches it with itself; plain sycee would not be held
 * back.
 */
const pack = 'act_discount_2_30';

test('what is stored and no purchase is left out, and the others are still followed for a month', () => {
  const host = installTestHost();
  const paid = addPurchase({ phase: Phase.Paid, orderId: 'o-1', productId: pack });
  // Plays the restart: memory is emptied, and `paid` stays as the copy to compare with.
  purchases.length = 0;
  host.time += 29 * DAY;
  // By now `paid` is 29 days old and `old` is 31, on either side of the limit of 30.
  const old = { ...paid, begunAt: paid.begunAt - 2 * DAY };
  const others = [null, 5, {}, { ...paid, award: {} }, { ...paid, phase: 99 }, old];
  host.secrets.set(PendingPurchases, JSON.stringify([...others, { ...paid, request: 7, query: 8 }]));
  restorePurchases();
  expect(purchases).toEqual([paid]); // the requests of an earlier run are nobody's
});

// Doubt lasts 37 seconds from askedAt, so 30,000 ms blocks the pack and 60,000 frees it.
test.each([
  { state: 'paid long ago', parts: { phase: Phase.Paid, askedAt: 1 }, isFree: false },
  { state: 'still at its cashier', parts: { phase: Phase.AtCashier }, isFree: false },
  { state: 'in doubt', parts: { phase: Phase.AtCashier, askedAt: DAY - 30_000 }, isFree: false },
  { state: 'in doubt for a minute', parts: { phase: Phase.AtCashier, askedAt: DAY - 60_000 }, isFree: true },
  {
    state: 'in doubt by a clock that runs ahead',
    parts: { phase: Phase.AtCashier, askedAt: 2 * DAY },
    isFree: true,
  },
  { state: 'paid by another player', parts: { phase: Phase.Paid, buyer: 'ben' }, isFree: true },
])('a pack that is $state can be bought: $isFree', ({ parts, isFree }) => {
  installTestHost().time = DAY;
  purchases.length = 0;
  addPurchase({ orderId: 'o-1', productId: pack, ...parts });
  expect(isOwed(pack)).toBe(!isFree);
});

test('the server is asked for what was paid until it knows, for anything else eight times', () => {
  // With eight queries used up, Left and AtCashier close by the count, Delivered by its phase.
  const asked = { orderId: 'o-1', queries: 8 };
  const phases = [Phase.Paid, Phase.AtCashier, Phase.Left, Phase.Delivered];
  expect(phases.filter((phase) => isOpen(addPurchase({ ...asked, phase })))).toEqual([Phase.Paid]);
});
