import { pathOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { Particles } from '../../src/engine/particles';
import { Skeleton } from '../../src/engine/skeleton';
import { NONSENSE } from '../screens/faultsOf';
import { lookOf } from '../screens/lookOf';

/** What passes: words at the seats, clocks, the frames around new bombs, tips, what a bomb has brought. */
const PASSING =
  /speek|^pass$|clock|countDown|emotion|spr_boom|MustPutTip|discardArrow|system_time|(win|fail)Score/i;

/** What a player sees below a node, a line for each text and picture: "hand/card_3/number: [b_3] at 412, 88". */
export function seenIn(root: Node, opacity = 1): string[] {
  const shown = (opacity * root.opacity) / 255;
  const isEffect = root.getComponent(Skeleton) || root.getComponent(Particles);
  if (!root.active || shown < 0.02 || isEffect || PASSING.test(root.name)) return [];
  const look = lookOf(root);
  const own = look ? [`${pathOf(root)}: ${look} at ${placeOf(root)}${shown < 0.98 ? ', pale' : ''}`] : [];
  return [...own, ...root.children.flatMap((child) => seenIn(child, shown))];
}

/** Those of these lines that nobody should read. */
export const nonsenseIn = (root: Node): string[] => seenIn(root).filter((line) => NONSENSE.test(line));

/** The middle in the window. */
function placeOf(node: Node): string {
  const { x, y } = node.toWorld({ x: 0, y: 0 });
  return `${Math.round(x)}, ${Math.round(y)}`;
}
