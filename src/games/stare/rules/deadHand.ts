import { StareCardAdapter } from './StareCardAdapter';
import { StarePokerCardValue, StarePokerDef } from './StarePokerDef';

const { INVALID_TYPE_ALL_LAIZI, INVALID_TYPE_ALL_MIN } = StarePokerDef;

export type DeadHand = typeof INVALID_TYPE_ALL_LAIZI | typeof INVALID_TYPE_ALL_MIN;

/** Why the hand can go out only as a lead; null when it has other ways. */
export function deadHand(handCards: readonly number[]): DeadHand | null {
  if (handCards.length === 0 || handCards.length > 2) return null;
  const hand = StareCardAdapter.toStareCards(handCards);
  if (hand.every((card) => card.isWild)) return INVALID_TYPE_ALL_LAIZI;
  const isLow = hand.every((card) => card.isWild || card.value === StarePokerCardValue.P3);
  return isLow ? INVALID_TYPE_ALL_MIN : null;
}
