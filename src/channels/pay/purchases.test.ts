import { expect, test } from 'vitest';
import { PendingPurchases } from '../../core/defs/StorageKeyDef';
import { installTestHost } from '../../core/testHost';
import { addPurchase, Phase, purchases, restorePurchases } from './purchases';

test('what is stored and no purchase is left out, and the others are still followed', () => {
  const { secrets } = installTestHost();
  const paid = addPurchase({ phase: Phase.Paid, orderId: 'o-1', productId: 'act_discount_2_30' });
  purchases.length = 0;
  secrets.set(PendingPurchases, JSON.stringify([null, 5, {}, paid, { ...paid, award: {} }]));
  restorePurchases();
  expect(purchases).toEqual([paid]);
});
