import { maxBy, minBy, sortBy } from 'es-toolkit';
import { EnumItem } from '../../core/defs/ItemDef';
import type { Condition, SignEntry } from './SignDataManager';

const compare: Partial<Record<string, (coins: number, bound: number) => boolean>> = {
  gt: (coins, bound) => coins > bound,
  ge: (coins, bound) => coins >= bound,
  lt: (coins, bound) => coins < bound,
  le: (coins, bound) => coins <= bound,
  eq: (coins, bound) => coins === bound,
  fee: (coins, fee) => coins >= Math.abs(fee),
};

const coinBound = ({ cond_vals }: Condition): number | undefined => cond_vals[EnumItem.COIN];

/** Conditions on anything but coins count as met: the server judges them. */
function isMet(cond: Condition, coins: number): boolean {
  const bound = coinBound(cond);
  return bound === undefined || (compare[cond.cond_type]?.(coins, bound) ?? true);
}

const isOpenTo = ({ sign_conds }: SignEntry, coins: number): boolean =>
  sign_conds.length === 0 || sign_conds.some(({ conds }) => conds.every((cond) => isMet(cond, coins)));

/** The highest coin bound among conditions of these kinds; 0 without one. */
function highestBound({ sign_conds }: SignEntry, ...kinds: string[]): number {
  const conds = sign_conds
    .flatMap((group) => group.conds)
    .filter(({ cond_type }) => kinds.includes(cond_type));
  return Math.max(0, ...conds.map((cond) => coinBound(cond) ?? 0));
}

/** Goods, or what he has bought, nobody pays without having chosen that himself. */
const costsGoods = ({ sign_conds }: SignEntry) =>
  sign_conds
    .flatMap(({ conds }) => conds)
    .some(({ cond_type, cond_vals }) => cond_type === 'fee' && Object.entries(cond_vals).some(isGoods));

const isGoods = ([item, count]: [string, number]) => Number(item) !== EnumItem.COIN && Number(count) !== 0;

const least = (entry: SignEntry) => highestBound(entry, 'ge', 'gt');
const leastToPay = (entry: SignEntry) => highestBound(entry, 'ge', 'gt', 'fee');
const most = (entry: SignEntry) => (entry.carry_max > 0 ? entry.carry_max : highestBound(entry, 'lt', 'le'));
const hasRoomFor = (coins: number) => (entry: SignEntry) =>
  !(entry.carry_max > 0) || entry.carry_max >= coins;

/**
 * The table that suits a purse: the dearest one that is open to it. When none is, a poor player gets the cheapest
 * table and a rich one the table with the highest limit.
 */
export function chooseCoinTable(entries: readonly SignEntry[], coins: number): SignEntry | undefined {
  const tables = entries.filter((entry) => !costsGoods(entry));
  // Of equal tables `maxBy` and `minBy` take the first.
  const rising = sortBy(tables, ['matchid']);
  const falling = rising.toReversed();
  const open = falling.filter((entry) => isOpenTo(entry, coins));
  const roomy = open.filter(hasRoomFor(coins));
  if (roomy.length > 0) return maxBy(roomy, least);
  if (open.length > 0) return maxBy(open, most);
  return coins < Math.min(...tables.map(leastToPay)) ? minBy(rising, leastToPay) : maxBy(falling, most);
}
