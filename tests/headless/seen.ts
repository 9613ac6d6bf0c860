import { pathOf, textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { Particles } from '../../src/engine/particles';
import { Skeleton } from '../../src/engine/skeleton';
import { Sprite } from '../../src/engine/sprite';
import { NONSENSE } from '../screens/faultsOf';

/** What passes: words at the seats, clocks, the frames around new bombs, tips, what a bomb has brought. */
const PASSING =
  /speek|^pass$|clock|countDown|emotion|spr_boom|MustPutTip|discardArrow|system_time|(win|fail)Score/i;

/** What a player sees below a node, a line for each text and picture: what it is, and where. */
export function seenIn(root: Node, opacity = 1): string[] {
  const shown = (opacity * root.opacity) / 255;
  const isEffect = root.getComponent(Skeleton) || root.getComponent(Particles);
  if (!root.active || shown < 0.02 || isEffect || PASSING.test(root.name)) return [];
  const looks = lookOf(root);
  const own = looks ? [`${pathOf(root)}: ${looks} at ${placeOf(root)}${shown < 0.98 ? ', pale' : ''}`] : [];
  return [...own, ...root.children.flatMap((child) => seenIn(child, shown))];
}

/** Those of these lines that nobody should read. */
export const nonsenseIn = (root: Node): string[] => seenIn(root).filter((line) => NONSENSE.test(line));

function lookOf(node: Node): string {
  const text = textOf(node);
  const sprite = node.getComponent(Sprite);
  const frame = sprite?.enabled ? sprite.frame : null;
  const picture = frame && `${frame.texture.width} x ${frame.texture.height}: ${Object.values(frame.rect)}`;
  return [text && JSON.stringify(text), picture && `picture (${picture}) ${sprite!.material}`]
    .filter(Boolean)
    .join(', ');
}

/** The middle in the window. */
function placeOf(node: Node): string {
  const { x, y } = node.toWorld({ x: 0, y: 0 });
  return `${Math.round(x)}, ${Math.round(y)}`;
}
