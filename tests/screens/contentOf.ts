import type { Node } from '../../src/engine/node';
import { steadyLookOf } from './lookOf';

/** Frames, grounds and the like say nothing. */
const FURNITURE =
  /^\[(gray )?(ui_(?!redflag|vip)|\w*(_bg|_panel|_cell)]|bg|match_view_mascot|(txk_m_01|reward_band|reward_rays|reward_ribbon|match_topNode|reward_item|act_bar_back)])/;
/** Movements that say nothing. */
const LIVELY = /^<(idle|animation|click|open|start|\d+)>$/;

const MOST_LETTERS = 60;

/**
 * What a player reads on a screen, a line for each group and button: "GoodsItem: 6000金币 [store_item_1] 30". Pictures
 * stand in brackets. Places are left out, so that a line changes only when the content does.
 */
export function contentOf(
  root: Node,
  isButton: (node: Node) => boolean,
  isTold: (node: Node) => boolean = () => true,
): Map<Node, string> {
  const lines = new Map<Node, string[]>();
  const visit = (node: Node, group: Node, inButton: boolean) => {
    if (!node.active || node.opacity < 5) return;
    const isOwn = isButton(node);
    const own = isOwn ? node : inButton ? group : (node.parent ?? node);
    const look = isTold(node) ? newsOf(node) : null;
    if (look || isOwn) lines.set(own, [...(lines.get(own) ?? []), ...(look ? [look] : [])]);
    for (const child of node.children) visit(child, own, inButton || isOwn);
  };
  visit(root, root, false);
  return new Map([...lines].map(([node, looks]) => [node, `${node.name}: ${looks.join(' ')}`]));
}

const short = (look: string) => (look.length > MOST_LETTERS ? `${look.slice(0, MOST_LETTERS)}…` : look);

function newsOf(node: Node): string | null {
  const look = steadyLookOf(node);
  return look && !FURNITURE.test(look) && !LIVELY.test(look) ? short(look) : null;
}
