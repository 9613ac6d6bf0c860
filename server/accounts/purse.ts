/*
 * Changes the balances of an account and tells its client the new totals. Giving and taking both
 * end in setItems, which writes first and then tells, so that the message holds the new values.
 * Taking checks nothing itself: checkHolds has to run before it.
 */
import { mapValues, pick } from 'es-toolkit';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import type { Account } from './Account';
import { type Items, itemNames } from './Item';

/** Clients take over totals, never changes: each change of a balance has to be told like this. */
export function tellTotals(account: Account, ids: string[]): void {
  // Without a connection nothing is sent, but the balances have changed all the same.
  account.connection?.send(message('cproto.ItemsAck', { items: pick(account.items, ids) }));
}

/**
 * Overwrites the named items and leaves the others as they are.
 */
export function setItems(account: Account, totals: Items): void {
  Object.assign(account.items, totals);
  tellTotals(account, Object.keys(totals));
}

export function give(account: Account, gain: Items): void {
  // Gains become totals, with a missing item counting as 0: holding 5 and gaining 3 sets 8.
  setItems(
    account,
    mapValues(gain, (count, id) => (account.items[id] ?? 0) + count),
  );
}

export const take = (account: Account, price: Items): void =>
  give(
    account,
    mapValues(price, (count) => -count),
  );

/**
 * Throws at the first item that falls short and changes nothing; holding exactly the price is
 * enough.
 */
export function checkHolds(account: Account, price: Items): void {
  for (const [id, count] of Object.entries(price)) {
    if ((account.items[id] ?? 0) < count) throw new Refusal(Code.TooPoor, `${itemNames[id] ?? '物品'}不足`);
  }
}
