import { EnumItem } from '../../core/defs/ItemDef';
import type { ItemCounts } from '../../net/records/UserInfo';
import type { Sent } from '../../net/replies/readFields';

/** A pack as an activity's panel lists it. */
export interface GoldPack {
  id: number;
  vals: ItemCounts;
  purchased?: boolean;
}

/** "10000金币": its coins, or whatever comes first in it. Null for a pack that says nothing. */
export function goldOf(pack?: Sent<GoldPack>): string | null {
  const vals = pack?.vals ?? {};
  const amount = vals[EnumItem.COIN] ?? Object.values(vals)[0];
  return amount === undefined ? null : `${amount}金币`;
}
