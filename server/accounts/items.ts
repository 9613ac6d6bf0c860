import { mapValues, pick } from 'es-toolkit';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import type { Account } from './Account';

export const Item = {
  coin: 1000,
  sycee: 1001,
  dragonBall: 1002,
  honour: 1003,
  vipPoints: 1004,
  /** The VIP levels whose reward was taken, as bits. */
  vipTaken: 1006,
} as const;

/** Counts by item id. */
export type Items = Record<string, number>;

/** Names of what a bag shows. */
export const itemNames: Record<string, string> = {
  [Item.coin]: '金币',
  [Item.sycee]: '元宝',
  [Item.dragonBall]: '龙珠',
  2000: '1元京东卡',
  2001: '5元京东卡',
  2002: '10元京东卡',
  3001: '夏日海滩3日',
  3002: '夏日海滩永久',
  3003: '财运亨通永久',
  3004: '龙吟九霄永久',
};

/** Clients take over totals, never changes: each change of a balance has to be told like this. */
export function tellTotals(account: Account, ids: string[]): void {
  account.connection?.send(message('cproto.ItemsAck', { items: pick(account.items, ids) }));
}

export function setItems(account: Account, totals: Items): void {
  Object.assign(account.items, totals);
  tellTotals(account, Object.keys(totals));
}

export function give(account: Account, gain: Items): void {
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

export function checkHolds(account: Account, price: Items): void {
  for (const [id, count] of Object.entries(price)) {
    if ((account.items[id] ?? 0) < count) throw new Refusal(Code.TooPoor, `${itemNames[id] ?? '物品'}不足`);
  }
}
