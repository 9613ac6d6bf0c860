import { CardCodec, CardPoint, CardSuit } from '../../../cards/CardCodec';

const { Diamond, Club, Heart, Spade } = CardSuit;

/** The 48 cards: four of each from three to king, three aces, one two. */
export const runfastDeck: readonly number[] = [Diamond, Club, Heart, Spade].flatMap((suit) =>
  Array.from({ length: 13 }, (_, point) => CardCodec.encode(suit, point)).filter((card) => {
    if (CardCodec.pointValue(card) === CardPoint.P2) return suit === Spade;
    return CardCodec.pointValue(card) !== CardPoint.A || suit !== Diamond;
  }),
);
