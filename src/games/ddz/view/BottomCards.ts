import { Component } from '../../../engine/component';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { stopTweens, tween } from '../../../engine/tween';
import { userMatch } from '../../../net/records/UserMatch';
import { layOutCards } from '../../../table/cards/cardRows';
import { PokerCardNode } from '../../../table/cards/PokerCardNode';
import { PokerCardPrefabType } from '../../../table/cards/PokerCardPrefab';
import { BOTTOM_GAP } from './bottomRow';

const GAP = 130;
const SCALE = 0.7;
/** In a room no fee stands below them, but perhaps a banner above: so much lower they lie free. */
const ROOM_DROP = 26;
/** Seconds from the first card's turn to the end. */
const REVEAL_SECONDS = 2.33;

/** The landlord's cards in the middle of the table, face down until the first play is due. */
@component('BottomCards')
export class BottomCards extends Component {
  /** In the top bar, where they go. */
  row!: Node;
  isRevealing = false;

  /** They lie there, face down. */
  get areHidden(): boolean {
    return !this.isRevealing && this.node.children.length > 0;
  }

  showBacks(): void {
    if (this.isRevealing || this.node.children.length > 0) return;
    this.lay([0, 0, 0], PokerCardPrefabType.BACK);
  }

  private lay(cards: readonly number[], type: PokerCardPrefabType): Node[] {
    const nodes = layOutCards(this.node, cards, GAP, type, SCALE);
    if (userMatch.isFdTable) for (const node of nodes) node.y -= ROOM_DROP;
    return nodes;
  }

  clear(): void {
    stopTweens(this);
    this.isRevealing = false;
    this.node.destroyAllChildren();
  }

  /** Turns them over one after another, and lets them fly into the top bar. */
  reveal(cards: readonly number[], onEnd: () => void): void {
    this.clear();
    this.isRevealing = true;
    const nodes = this.lay(cards, PokerCardPrefabType.HAND);
    for (const [i, node] of nodes.entries()) {
      const home = this.node.toLocal(
        this.row.toWorld({ x: (i - (cards.length - 1) / 2) * BOTTOM_GAP, y: 0 }),
      );
      PokerCardNode.setBack(node, true);
      tween(node)
        .delay(0.2 * i)
        .to(0.07, { scaleX: 0.01 })
        .call(() => PokerCardNode.setBack(node, false))
        .to(0.14, { scaleX: SCALE })
        .delay(1.42 - 0.16 * i)
        .to(0.42, { ...home, scale: 0.4, opacity: 0 })
        .start();
    }
    tween<BottomCards>(this)
      .delay(REVEAL_SECONDS)
      .call(() => {
        this.clear();
        onEnd();
      })
      .start();
  }
}
