import { instantiate } from '../../engine/instantiate';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import type { Prefab } from '../../engine/prefab';
import { Sprite } from '../../engine/sprite';
import type { Reply } from '../../net/replies/Schema';
import { growIn } from '../../ui/growIn';
import { showItem } from '../../ui/itemPicture';

const titles: Readonly<Record<string, string>> = {
  fixed: '局数奖励',
  streak: '连胜奖励',
  rank: '排名奖励',
};

/** Seconds that each prize takes longer to come in than the one before. */
const STEP = 0.5;

/** Fills a row with a cell for each prize, in the order of the items' ids. */
export function showAwards(row: Node, cell: Prefab, reward: Reply<'cproto.BonusRewardAck'>): void {
  const items = Object.entries(reward.bonus).sort(([a], [b]) => Number(a) - Number(b));
  row.destroyAllChildren();
  for (const [i, [item, count]] of items.entries()) {
    const node = instantiate(cell);
    showItem(node.child('img_bg/sp_icon', Sprite), node.child('img_bg/lb_num', Label), Number(item), count);
    node.child('img_bg/lbl_title', Label).text = titles[reward.bonus_type] ?? '';
    row.addChild(node);
    growIn(node, STEP * i);
  }
}
