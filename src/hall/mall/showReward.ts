/*
 * Fills the picture and the amount on a reward's plate, from the reward's own url if it has one,
 * otherwise through showItem by its dtId.
 */
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/sprite';
import type { Reward } from '../../net/rewardList';
import { showItem } from '../../ui/itemPicture';

/** On an `itemPlate`. */
export function showReward(plate: Node, { dtId, cbMount, url }: Reward): void {
  const icon = plate.child('itembg/item', Sprite);
  const amount = plate.child('itembg/count', Label);
  if (url) {
    icon.setRemoteSFAsync(url);
    amount.text = `x${cbMount}`;
  } else showItem(icon, amount, dtId, cbMount);
}
