import type { Node } from '../../engine/node';
import type { Point } from '../../engine/transform';
import type { Slot } from '../seats/slots';
import { PokerCardNode } from './PokerCardNode';
import { PokerCardPrefabType } from './PokerCardPrefab';

/** The cards among a node's children, from left to right. */
export function cardNodesIn(root: Node): Node[] {
  return root.children.filter((node) => PokerCardNode.getCard(node) !== undefined).sort((a, b) => a.x - b.x);
}

/** One row of new cards in the middle of a layer. */
export function layOutCards(
  root: Node,
  cards: readonly number[],
  gap: number,
  kind = PokerCardPrefabType.HAND,
  scale = 1,
): Node[] {
  return cards.map((card, i) => {
    const node = PokerCardNode.create(card, scale, kind);
    node.x = (i - (cards.length - 1) / 2) * gap;
    root.addChild(node);
    return node;
  });
}

/** Units between the cards of a play, and between its rows. */
const COLUMN = 43;
const ROW = 52;
/** From a seat's layer to its first card; rows of played cards break after so many. */
const START = 54;
const ROW_LENGTH = 8;

/** Where a card lies beside a seat, in rows of so many that run towards the middle of the table. */
export function placeBeside(slot: Slot, i: number, count: number, rowLength = ROW_LENGTH): Point {
  const first = slot === 'right' ? -START - COLUMN * (Math.min(count, rowLength) - 1) : START;
  return { x: first + COLUMN * (i % rowLength), y: -ROW * Math.floor(i / rowLength) };
}

/** Where a card of a play lies in its player's layer; the own plays lie in one row in the middle. */
export function playedPlace(slot: Slot, i: number, count: number): Point {
  return slot === 'self' ? { x: (i - (count - 1) / 2) * COLUMN, y: 0 } : placeBeside(slot, i, count);
}
