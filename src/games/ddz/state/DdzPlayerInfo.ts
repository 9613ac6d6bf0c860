import { pick } from 'es-toolkit';
import { PokerPlayer } from '../../../table/state/PokerPlayer';

export class DdzPlayerInfo extends PokerPlayer {
  /** Every play of the hand but passes, in order. */
  lastDiscardList: readonly (readonly number[])[] = [];
  /** 0: no call. -1: not asked yet. */
  callScore = -1;
  isLandlord = false;
  doubled = false;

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

  override resetRound(): void {
    super.resetRound();
    Object.assign(this, pick(new DdzPlayerInfo(), ofHand));
  }
}

/** What a new hand puts back. */
const ofHand = [
  'lastDiscardList',
  'callScore',
  'isLandlord',
  'doubled',
] as const satisfies (keyof DdzPlayerInfo)[];
