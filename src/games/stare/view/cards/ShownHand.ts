/*
 * Lays out the cards left in a hand as small faces, sorted from high to low, and fades the whole
 * layer in. Showing clears first, so a second call replaces the cards of the first.
 */
import { CardCodec } from '../../../../cards/CardCodec';
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { stopTweens, tween } from '../../../../engine/tween';
import { cardNodesIn, placeBeside } from '../../../../table/cards/cardRows';
import { PokerCardPrefabType } from '../../../../table/cards/PokerCardPrefab';
import type { Slot } from '../../../../table/seats/slots';
import { StareCardNode } from './StareCardNode';

const rows = { column: 28, row: 50, start: 0 };
/** The own hand always lies in one row. */
const columns: Record<Slot, number> = { self: 50, left: 8, right: 8 };

/** The cards that a player still held at the end. Their last row lies where the layer is. */
export class ShownHand {
  constructor(
    private readonly layer: Node,
    private readonly slot: Slot,
  ) {}

  show(cards: readonly number[]): void {
    this.clear();
    const { layer, slot } = this;
    // Rows above the last one. Ten cards at eight to a row give ceil(1.25) - 1 = 1, so each card
    // is raised by 50. An empty hand gives -1, which no card uses.
    const below = Math.ceil(cards.length / columns[slot]) - 1;
    for (const [i, card] of CardCodec.sortHandDesc(cards).entries()) {
      const node = StareCardNode.create(card, 1, PokerCardPrefabType.DISCARD);
      const { x, y } = placeBeside(slot, i, cards.length, columns[slot], rows);
      assign(node, { x, y: y + rows.row * below });
      layer.addChild(node);
    }
    assign(layer, { active: true, opacity: 0 });
    tween(layer).to(0.35, { opacity: 255 }).start();
  }

  clear(): void {
    // A fade still running from an earlier show would go on changing the opacity.
    stopTweens(this.layer);
    for (const node of cardNodesIn(this.layer)) node.destroy();
    this.layer.active = false;
  }
}
