import { assign } from '../../../../engine/assign';
import { Node } from '../../../../engine/node';
import { Sprite } from '../../../../engine/sprite';
import type { Point } from '../../../../engine/transform';
import type { SeatSlot } from '../../../../table/seats/slots';
import type { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { makeCard } from '../cards/cardNodes';
import { GuandanUiAtlas } from '../cards/GuandanUiAtlas';

/** Units of a card that the next one leaves free. */
const STEP = 42;
const LINE = 65;

/** Where a holder's place lies in its row: rows at the sides grow towards the middle of the table. */
const anchors: Record<SeatSlot, number> = { self: 0.5, right: 1, top: 0.5, left: 0 };

/** A layer of the prefab has a holder for each seat, which knows its place at the table. */
const holders: Record<SeatSlot, string> = { self: 'bottom', right: 'right', top: 'top', left: 'left' };
export const holderOf = (layer: Node, slot: SeatSlot): Node => layer.child(holders[slot]);

export function clearCards(layer: Node): void {
  for (const holder of layer.children) holder.destroyAllChildren();
}

export interface RowLook {
  scale: number;
  /** Cards after which a new row begins. */
  rowLength?: number;
}

/** The place of a card in its holder. */
export function cardPlace(
  slot: SeatSlot,
  i: number,
  count: number,
  { scale, rowLength = count }: RowLook,
): Point {
  const longest = Math.min(count, rowLength);
  return {
    x: scale * STEP * ((i % rowLength) - anchors[slot] * (longest - 1)),
    y: -scale * LINE * Math.floor(i / rowLength),
  };
}

/** Lays cards of the wire on the table in place of those that a holder has. */
export function layCards(
  holder: Node,
  slot: SeatSlot,
  cards: readonly number[],
  levelRank: Rank,
  look: RowLook,
): Node[] {
  holder.destroyAllChildren();
  return cards.map((card, i) => {
    const node = makeCard(card, levelRank);
    assign(node, { ...cardPlace(slot, i, cards.length, look), scale: look.scale, zIndex: i });
    holder.addChild(node);
    return node;
  });
}

/** The same; without cards the player says that he passes. */
export function layPlay(...args: Parameters<typeof layCards>): Node[] {
  const [holder, slot, cards] = args;
  const nodes = layCards(...args);
  if (cards.length === 0) {
    const word = new Node('pass');
    const picture = slot === 'right' ? 'guandan_txt_bc_right.png' : 'guandan_txt_bc.png';
    GuandanUiAtlas.apply(word.addComponent(Sprite), picture);
    holder.addChild(word);
  }
  return nodes;
}
