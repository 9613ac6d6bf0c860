import { withFields } from '../../../net/records/withFields';
import { PokerPlayer } from '../../../table/state/PokerPlayer';

const newHand = () => ({
  /** Every play of the hand but passes, in order. */
  lastDiscardList: [] as readonly (readonly number[])[],
  /** 0: no call. -1: not asked yet. */
  callScore: -1,
  isLandlord: false,
  doubled: false,
});

export class DdzPlayerInfo extends withFields(PokerPlayer, newHand) {
  /** Cards that the hand has already are left out: the server may name the bottom cards twice. */
  addHandCards(cards: readonly number[]): void {
    this.handCards = [...new Set([...this.handCards, ...cards])];
    this.handCount = this.handCards.length;
  }

  addHandCardCount(count: number): void {
    this.handCount = Math.max(0, this.handCount + count);
  }

  getLastRealDiscard(): readonly number[] {
    return this.lastDiscardList.at(-1) ?? [];
  }
}
