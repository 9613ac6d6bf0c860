/*
 * Lays out each seat's remaining cards in sorted rows; a seat with none stays empty, as `layCards`
 * draws no pass.
 */
import { Component } from '../../../../engine/component';
import { component } from '../../../../engine/registry';
import type { SeatSlot } from '../../../../table/seats/slots';
import { GuandanCardAdapter } from '../../rules/GuandanCardAdapter';
import type { GUANDAN_CARD_RANK as Rank } from '../../rules/GuandanCardDefine';
import { sortCards } from '../../rules/order';
import type { SeatCards } from '../../state/GuandanData';
import { clearCards, holderOf, layCards } from './layCards';

/**
 * The twelfth card starts a second row, 0.7 * 65 = 45.5 units lower.
 */
const LOOK = { scale: 0.7, rowLength: 11 };

/** What the players still held when the hand ended, the highest cards first. */
@component('GuandanLeftCardLayer')
export class GuandanLeftCardLayer extends Component {
  showAll(entries: readonly SeatCards[], slotOf: (seat: number) => SeatSlot, levelRank: Rank): void {
    // Also clears seats that aren't in `entries` this time.
    this.hide();
    this.node.active = true;
    for (const { seat, cards } of entries) {
      // Sorting works in place on the converted cards; `layCards` takes wire numbers, so they are
      // turned back afterwards.
      const held = GuandanCardAdapter.toGuanDanCards(cards, levelRank);
      sortCards(held, levelRank);
      const slot = slotOf(seat);
      layCards(holderOf(this.node, slot), slot, GuandanCardAdapter.fromGuanDanCards(held), levelRank, LOOK);
    }
  }

  hide(): void {
    clearCards(this.node);
    this.node.active = false;
  }
}
