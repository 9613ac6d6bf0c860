import { assign } from '../../../engine/assign';
import { Component } from '../../../engine/component';
import { component } from '../../../engine/registry';
import { GuandanCardAdapter } from '../rules/GuandanCardAdapter';
import type { GUANDAN_CARD_RANK as Rank } from '../rules/GuandanCardDefine';
import { GuandanHandCards } from '../rules/GuandanHandCards';
import { makeCard } from './cards/cardNodes';
import { GuandanCardView } from './cards/GuandanCardView';

const SCALE = 0.6;
/** Kept free for the top bar and the card recorder. */
const MARGINS = 320;
const EDGE = 10;
/** So far down the longest columns reach: below them lie the partner's plays, and his clock. */
const MAX_DEPTH = 54;

/** The partner's hand in columns along the upper edge, where partners play with open hands. */
@component('PartnerRow')
export class PartnerRow extends Component {
  private shown: readonly number[] = [];

  show(cards: readonly number[], levelRank: Rank): void {
    if (cards === this.shown) return;
    this.clear();
    this.shown = cards;
    const hand = new GuandanHandCards({
      cards: GuandanCardAdapter.toGuanDanCards(cards, levelRank),
      levelRank,
    });
    const columns = hand.getDisplayCardPatterns().map((column) => column.getCards());
    const cardWidth = SCALE * GuandanCardView.WIDTH - 15;
    const gap = Math.min(
      (this.node.width - MARGINS - cardWidth) / Math.max(1, columns.length - 1),
      cardWidth,
    );
    for (const [column, held] of columns.entries()) {
      const step = Math.min(26, MAX_DEPTH / (held.length - 1));
      for (const [row, card] of held.entries()) {
        const node = makeCard(GuandanCardAdapter.fromGuanDanCard(card), levelRank);
        const x = this.node.width / 2 + (column + 0.5 - columns.length / 2) * gap;
        const y = -EDGE - row * step - (SCALE * GuandanCardView.HEIGHT) / 2;
        assign(node, { x, y, scale: SCALE, zIndex: 10 * column + row });
        this.node.addChild(node);
      }
    }
  }

  clear(): void {
    this.shown = [];
    this.node.destroyAllChildren();
  }
}
