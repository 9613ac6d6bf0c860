import { getItemIconFile } from '../../core/defs/ItemDef';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { Sprite } from '../../engine/sprite';
import type { Reward } from '../../net/rewardList';

/** On an `itemPlate`. */
export function showReward(plate: Node, { dtId, cbMount, url }: Reward): void {
  plate.child('itembg/count', Label).text = `x${cbMount}`;
  const icon = plate.child('itembg/item', Sprite);
  if (url) icon.setRemoteSFAsync(url);
  else icon.setSFAsyncEx(getItemIconFile(dtId));
}
