import { CardCodec, CardPoint, CardSuit } from '../../../cards/CardCodec';
import { plainCards } from '../../../cards/deck';

/** The 48 cards: four of each from three to king, three aces, one two. */
export const runfastDeck: readonly number[] = plainCards.filter((card) => {
  if (CardCodec.pointValue(card) === CardPoint.P2) return CardCodec.suit(card) === CardSuit.Spade;
  return CardCodec.pointValue(card) !== CardPoint.A || CardCodec.suit(card) !== CardSuit.Diamond;
});
