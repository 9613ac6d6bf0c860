// Runs in the page, beside the client and on its modules.
import { frames } from '../../src/engine/frame/frames';
import { findOne, textOf } from '../../src/engine/headless/lookup';
import type { Node } from '../../src/engine/node';
import { scene } from '../../src/engine/scene';
import { takersAt } from '../../src/engine/touch';
import { view } from '../../src/engine/view';
import { Button } from '../../src/engine/widgets/Button';

export interface Place {
  /** The middle, in pixels of the page. */
  x: number;
  y: number;
  left: number;
  text: string | null;
  /** A touch there reaches the node, or what it lies on. */
  isReachable: boolean;
}

function placeOf(node: Node): Place {
  const box = node.worldBox();
  const middle = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const pixels = view.frameWidth / view.width;
  return {
    x: middle.x * pixels,
    y: (view.height - middle.y) * pixels,
    left: box.x * pixels,
    text: textOf(node),
    isReachable: takersAt(middle).some((taker) => isWithin(node, taker) && isAwake(taker)),
  };
}

const isAwake = (node: Node): boolean => node.getComponent(Button)?.isAwake !== false;

const isWithin = (node: Node | null, other: Node): boolean =>
  node !== null && (node === other || isWithin(node.parent, other));

/** What shows exactly that text. */
function findText(text: string, node: Node = scene): Node | null {
  if (!node.active) return null;
  if (textOf(node) === text) return node;
  for (const child of node.children) {
    const found = findText(text, child);
    if (found) return found;
  }
  return null;
}

/** A shown node by its name, the end of its path, or the text on it. */
export function whereIs(what: string): Place | null {
  const node = findOne(what, false) ?? findText(what);
  return node?.activeInHierarchy ? placeOf(node) : null;
}

/** The same once it can be touched: when it stands still and nothing covers it. */
export function whereToTouch(what: string): Place | null {
  const place = still(whereIs(what));
  return place?.isReachable ? place : null;
}

/** The shown nodes right below another whose names begin so, from left to right, once they stand still. */
export function whereAreIn(parent: string, beginning: string): Place[] | null {
  const nodes = findOne(parent, false)?.children ?? [];
  const shown = nodes.filter((node) => node.active && node.name.startsWith(beginning));
  return still(shown.map(placeOf).sort((a, b) => a.x - b.x));
}

let former = { answer: '', frame: 0 };

/** What is asked for again and again, once it stays the same for two frames: on a busy machine they take their time. */
function still<T>(now: T): T | null {
  const answer = JSON.stringify(now);
  if (answer !== former.answer) former = { answer, frame: frames.count };
  return frames.count >= former.frame + 2 ? now : null;
}
