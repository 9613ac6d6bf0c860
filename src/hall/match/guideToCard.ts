import { assign } from '../../engine/assign';
import type { Node } from '../../engine/node';
import type { Point } from '../../engine/transform';
import { pointAt } from '../guide/pointAt';
import { CARD_WIDTH } from './MatchPages';

/** Where the second card of a list lies before it is there. */
const usualPlace = { x: 1.5 * (CARD_WIDTH + 15), y: 0 };

/** Frames a card for a new player and lets a finger tap on it. */
export function guideToCard(frame: Node, finger: Node, card: Node | undefined, content: Node): void {
  const toWorld = ({ x, y }: Point) =>
    card?.active ? card.toWorld({ x, y }) : content.toWorld({ x: x + usualPlace.x, y: y + usualPlace.y });
  const place = (node: Node, at: Point) => assign(node, node.parent!.toLocal(toWorld(at)));
  place(frame, { x: 0, y: 0 });
  place(finger, { x: 40, y: -80 });
  pointAt(finger, { x: finger.x + 30, y: finger.y - 30 });
}
