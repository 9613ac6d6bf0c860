import { chunk } from 'es-toolkit';
import { itemText } from '../../core/defs/ItemDef';
import type { ItemCounts } from '../../net/records/UserInfo';
import type { Sent } from '../../net/replies/readFields';
import { rewardList } from '../../net/rewardList';

/** A pack as an activity's panel lists it. */
export interface GoldPack {
  id: number;
  vals: ItemCounts;
  purchased?: boolean;
  /** In yuan, and before the discount. Not every panel names them. */
  price_disc?: number;
  price_orig?: number;
}

/**
 * "10000金币", or all that is in it, two things a line: "10000金币+1元京东卡". Null for a pack that says nothing.
 */
export function goldOf(pack?: Sent<Pick<GoldPack, 'vals'>>): string | null {
  const things = rewardList(pack?.vals).map(({ dtId, cbMount }) => itemText(dtId, cbMount));
  const lines = chunk(things, 2).map((pair) => pair.join('+'));
  return lines.join('\n+') || null;
}
