import type { Node } from '../../engine/node';
import type { Point } from '../../engine/transform';
import type { Slot } from '../seats/slots';
import { PokerCardNode } from './PokerCardNode';
import { PokerCardPrefabType } from './PokerCardPrefab';

/** The cards among a node's children, from left to right. */
export function cardNodesIn(root: Node): Node[] {
  return root.children.filter((node) => PokerCardNode.getCard(node) !== undefined).sort((a, b) => a.x - b.x);
}

/** One node for each of the cards: of two equal ones in the hand, a play may need one. */
export function nodesOf(
  cards: readonly number[],
  nodes: readonly Node[],
  getCard: (node: Node) => number | undefined = PokerCardNode.getCard,
): Node[] {
  const free = [...nodes];
  return cards.flatMap((card) => {
    const i = free.findIndex((node) => getCard(node) === card);
    return i < 0 ? [] : free.splice(i, 1);
  });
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

/** How the cards of a play lie, in units. */
export interface RowLook {
  /** Between the cards, and between the rows. */
  column: number;
  row: number;
  /** From a seat's layer to its first card. */
  start: number;
}
const plainRows: RowLook = { column: 43, row: 52, start: 54 };

/** Rows of played cards break after so many. */
const ROW_LENGTH = 8;

/** Where a card lies beside a seat, in rows of so many that run towards the middle of the table. */
export function placeBeside(
  slot: Slot,
  i: number,
  count: number,
  rowLength = ROW_LENGTH,
  { column, row, start }: RowLook = plainRows,
): Point {
  const first = slot === 'right' ? -start - column * (Math.min(count, rowLength) - 1) : start;
  return { x: first + column * (i % rowLength), y: -row * Math.floor(i / rowLength) };
}

/** Where a card of a play lies in its player's layer; the own plays lie in one row in the middle. */
export function playedPlace(slot: Slot, i: number, count: number, look = plainRows): Point {
  if (slot === 'self') return { x: (i - (count - 1) / 2) * look.column, y: 0 };
  return placeBeside(slot, i, count, ROW_LENGTH, look);
}
