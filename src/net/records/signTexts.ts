import { EnumItem, ItemName } from '../../core/defs/ItemDef';
import type { CondGroup, SignEntry } from './SignDataManager';

/** Prizes and decorations go by their number here. */
const named: readonly number[] = [
  EnumItem.COIN,
  EnumItem.SYCEE,
  EnumItem.DRAGONBALL,
  EnumItem.EXP,
  EnumItem.VIP,
  EnumItem.JD_CARD_1,
  EnumItem.JD_CARD_5,
  EnumItem.JD_CARD_10,
];
const nameOf = (itemId: string) =>
  named.includes(Number(itemId)) ? ItemName[Number(itemId)] : `道具${itemId}`;

/** The bounds of one item, by the word of their condition: "ge", "eq" ... */
type Bounds = Partial<Record<string, number>>;

/** "1000～5万金币 且 报名费：200金币" for each group of conditions; the player needs to meet one of them. */
export function condTexts({ sign_conds, carry_max }: SignEntry): string[] {
  return sign_conds.map((group) => groupText(group, carry_max)).filter((text) => text !== '');
}

function groupText({ conds }: CondGroup, carryMax: number): string {
  const fees: string[] = [];
  const bounds: Record<string, Bounds> = {};
  for (const { cond_type, cond_vals } of conds) {
    for (const [itemId, value] of Object.entries(cond_vals)) {
      if (cond_type === 'fee') fees.push(feeText(itemId, value));
      else if (['gt', 'ge', 'lt', 'le', 'eq'].includes(cond_type)) {
        bounds[itemId] = { ...bounds[itemId], [cond_type]: value };
      }
    }
  }
  const ranges = Object.entries(bounds).map(([itemId, bound]) => rangeText(itemId, bound, carryMax));
  return [...ranges.filter(Boolean), ...fees].join(' 且 ');
}

const feeText = (itemId: string, value: number) =>
  Number(value) === 0 ? '免费' : `报名费：${Math.abs(value)}${nameOf(itemId)}`;

/** 50000 reads 5万. A bound is never rounded, or the player would be turned away at the door: 12345 stays. */
function shortly(amount: number): string {
  const unit = [1e8, 1e4].find((unit) => amount >= unit && Number.isInteger((amount * 100) / unit));
  return unit ? `${amount / unit}${unit === 1e8 ? '亿' : '万'}` : String(amount);
}

/** The upper end is what a player may bring along, whatever the conditions say; only without such a cap it's theirs. */
function rangeText(itemId: string, { eq, ge, gt, le, lt }: Bounds, carryMax: number): string {
  const name = nameOf(itemId);
  if (eq !== undefined) return `${eq}${name}`;
  const cap = carryMax || (le ?? lt ?? 0);
  const least = ge ?? gt;
  if (cap <= 0) return least ? `${shortly(least)}${name}以上` : '';
  const most = shortly(cap);
  return least === undefined ? `${most}${name}以下` : `${shortly(least)}～${most}${name}`;
}

/** "200金币、1元宝": every fee as it was sent; null without one. */
export function feesText({ sign_conds }: SignEntry): string | null {
  const fees = sign_conds
    .flatMap(({ conds }) => conds)
    .filter(({ cond_type }) => cond_type === 'fee')
    .flatMap(({ cond_vals }) => Object.entries(cond_vals))
    .map(([itemId, value]) => `${value}${nameOf(itemId)}`);
  return fees.length > 0 ? fees.join('、') : null;
}
