/*
 * Lays each seat's last play in that seat's holder; a play without cards shows the pass picture.
 */
import { Component } from '../../../../engine/component';
import { component } from '../../../../engine/registry';
import type { SeatSlot } from '../../../../table/seats/slots';
import type { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import type { SeatCards } from '../../state/GuandanData';
import { clearCards, holderOf, layPlay } from './layCards';

/** What the others have played last, for as long as a finger rests on the table. */
@component('GuandanLastCardView')
export class GuandanLastCardView extends Component {
  show(entries: readonly SeatCards[], slotOf: (seat: number) => SeatSlot, levelRank: Rank): void {
    // `layPlay` empties only the holders it fills, so a seat missing from `entries` would keep its
    // old cards.
    this.hide();
    // Without entries the layer stays off, shade included.
    this.node.active = entries.length > 0;
    for (const { seat, cards } of entries) {
      const slot = slotOf(seat);
      layPlay(holderOf(this.node, slot), slot, cards, levelRank, { scale: 0.8 });
    }
  }

  hide(): void {
    clearCards(this.node);
    this.node.active = false;
  }
}
