import { assign } from '../../engine/assign';
import type { Node } from '../../engine/node';
import type { Point } from '../../engine/transform';
import { tween } from '../../engine/tween';
import { cardNodesIn, playedPlace, type RowLook } from '../cards/cardRows';
import { type CardMaker, PokerCardNode } from '../cards/PokerCardNode';
import { PokerCardPrefabType } from '../cards/PokerCardPrefab';
import type { Slot } from '../seats/slots';

/** Cards come down on the table from so near to the eye. */
const LANDING = { scale: 1.18, seconds: 0.14 };
/** Where they come from, seen from where they land: from their player. */
const origins: Record<Slot, Point> = {
  self: { x: 0, y: -130 },
  left: { x: -90, y: 0 },
  right: { x: 90, y: 0 },
};

/** The nodes of a table in which the plays lie. */
export const playLayers: Record<Slot, string> = {
  self: 'disCardLayerSelf',
  left: 'disCardLayerLeft',
  right: 'disCardLayerRight',
};

/** What a player has played, on the table in front of the seat. */
export class PlayedCards {
  constructor(
    private readonly layer: Node,
    private readonly slot: Slot,
    private readonly maker: CardMaker = PokerCardNode,
    private readonly look?: RowLook,
  ) {}

  /** In the order in which they should lie. */
  show(cards: readonly number[]): void {
    this.clear();
    const origin = origins[this.slot];
    for (const [i, card] of cards.entries()) {
      const node = this.maker.create(card, LANDING.scale, PokerCardPrefabType.DISCARD);
      const place = playedPlace(this.slot, i, cards.length, this.look);
      assign(node, { x: place.x + origin.x, y: place.y + origin.y });
      this.layer.addChild(node);
      tween(node)
        .to(LANDING.seconds, { ...place, scale: 1 }, 'quadOut')
        .start();
    }
  }

  clear(): void {
    for (const node of cardNodesIn(this.layer)) node.destroy();
  }
}
