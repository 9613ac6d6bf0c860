import { textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { Sprite } from '../../src/engine/sprite';
import { ProgressBar } from '../../src/engine/widgets/ProgressBar';
import { Toggle } from '../../src/engine/widgets/Toggle';
import { movementOf, pictureNames } from './pictureNames';

/** Frames, grounds and the like say nothing. */
const FURNITURE =
  /^ui_(?!redflag|vip)|_bg$|_panel$|^bg|_cell$|^match_view_mascot|^(txk_m_01|reward_band|reward_rays|reward_ribbon|match_topNode|reward_item|act_bar_back)$/;

/** Movements that say nothing. */
const LIVELY = /^<(idle|animation|click|open|start|\d+)>$/;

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
    const looks = isTold(node) ? lookOf(node) : null;
    if (looks || isOwn) lines.set(own, [...(lines.get(own) ?? []), ...(looks ? [looks] : [])]);
    for (const child of node.children) visit(child, own, inButton || isOwn);
  };
  visit(root, root, false);
  return new Map([...lines].map(([node, looks]) => [node, `${node.name}: ${looks.join(' ')}`]));
}

function lookOf(node: Node): string | null {
  // Times go on while others work at the tests.
  const text = textOf(node)
    ?.replace(/<[^>]+>/g, '')
    .replace(/\d+:\d\d(:\d\d)?/g, '0:00')
    .replace(/\d+分\d+秒/g, '0分0秒')
    .replaceAll('\n', '⏎');
  const toggle = node.getComponent(Toggle);
  if (toggle) return toggle.isChecked ? '✓' : '–';
  const bar = node.getComponent(ProgressBar);
  if (bar) return `${Math.round(100 * bar.progress)}%`;
  if (text) return text.length > 60 ? `${text.slice(0, 60)}…` : text;
  const movement = movementOf(node);
  if (movement) return LIVELY.test(movement) ? null : movement;
  const sprite = node.getComponent(Sprite);
  const name = sprite?.enabled && sprite.frame && (pictureNames.get(sprite.frame) ?? 'a picture');
  if (!name || FURNITURE.test(name)) return null;
  return sprite.material === 'gray' ? `[gray ${name}]` : `[${name}]`;
}
