import type { Node } from '../../engine/node';
import { tween } from '../../engine/tween';
import { cardNodesIn, playedPlace, type Slot } from '../cards/cardRows';
import { PokerCardNode } from '../cards/PokerCardNode';
import { PokerCardPrefabType } from '../cards/PokerCardPrefab';

/** Cards come down on the table from so near to the eye. */
const LANDING = { scale: 1.18, seconds: 0.12 };

/** What a player has played, on the table in front of the seat. */
export class PlayedCards {
  constructor(
    private readonly layer: Node,
    private readonly slot: Slot,
  ) {}

  /** In the order in which they should lie. */
  show(cards: readonly number[]): void {
    this.clear();
    for (const [i, card] of cards.entries()) {
      const node = PokerCardNode.create(card, 1, PokerCardPrefabType.DISCARD);
      Object.assign(node, playedPlace(this.slot, i, cards.length));
      this.layer.addChild(node);
      node.scale = LANDING.scale;
      tween(node).to(LANDING.seconds, { scale: 1 }, 'quadOut').start();
    }
  }

  clear(): void {
    for (const node of cardNodesIn(this.layer)) node.destroy();
  }
}
