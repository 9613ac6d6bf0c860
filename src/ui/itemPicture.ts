import { res_map } from '../assets/res_map';
import { getItemIconFile, itemText } from '../core/defs/ItemDef';
import type { Label } from '../engine/label';
import type { Sprite } from '../engine/sprite';

/** A parcel stands for what the server gives or sells before this program has a picture of it. */
export const itemPicture = (name: string): string => (res_map.data.has(name) ? name : 'item_parcel.png');

/** A thing and how many there are of it. Words say what is in the parcel. */
export function showItem(
  icon: Sprite,
  amount: Label,
  id: number,
  count: number | string,
  picture = getItemIconFile(id),
): void {
  icon.setSFAsyncEx(itemPicture(picture));
  amount.text = itemPicture(picture) === picture ? `x${count}` : itemText(id, count);
}
