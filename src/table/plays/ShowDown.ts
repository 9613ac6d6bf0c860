import { CardCodec } from '../../cards/CardCodec';
import { assign } from '../../engine/assign';
import type { Node } from '../../engine/node';
import { stopTweens, tween } from '../../engine/tween';
import { cardNodesIn, placeBeside } from '../cards/cardRows';
import { PokerCardNode } from '../cards/PokerCardNode';
import { PokerCardPrefabType } from '../cards/PokerCardPrefab';
import type { Slot } from '../seats/slots';

/** The nodes in the seats that hold them. */
export const showDownLayers: Record<Slot, string> = {
  self: 'disCardLayerSelfResult',
  left: 'disCardLayerLeftResult',
  right: 'disCardLayerRightResult',
};

/** The cards that a player still held when the hand ended, beside the seat. */
export class ShowDown {
  constructor(
    private readonly layer: Node,
    private readonly slot: Slot,
    private readonly scale: number,
  ) {}

  /** Lays them out, to be revealed later. With `hasWon` they are the play that ended the hand. */
  prepare(cards: readonly number[], columns: number, hasWon = false): void {
    this.clear();
    const nodes = CardCodec.sortHandDesc(cards).map((card, i) => {
      const node = PokerCardNode.create(card, 1, PokerCardPrefabType.DISCARD);
      assign(node, placeBeside(this.slot, i, cards.length, columns));
      this.layer.addChild(node);
      return node;
    });
    if (hasWon) PokerCardNode.addWinCardFlag(nodes.at(-1)!);
    assign(this.layer, { active: true, opacity: 0, scale: 0.1 });
  }

  reveal(): void {
    if (this.layer.active) tween(this.layer).to(0.4, { opacity: 255, scale: this.scale }).start();
  }

  clear(): void {
    stopTweens(this.layer);
    for (const node of cardNodesIn(this.layer)) node.destroy();
    this.layer.active = false;
  }
}
