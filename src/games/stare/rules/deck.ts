import { CardCodec, CardPoint, CardSuit } from '../../../cards/CardCodec';

const { Diamond, Club, Heart, Spade, Joker } = CardSuit;
const points = Array.from({ length: 13 }, (_, point) => point);
const jokers = [CardPoint.JokerSmall, CardPoint.JokerBig].map((point) => CardCodec.encode(Joker, point));

/** The 58 cards: one deck with three jokers of each kind, which share two integers. */
export const stareDeck: readonly number[] = [
  ...[Diamond, Club, Heart, Spade].flatMap((suit) => points.map((point) => CardCodec.encode(suit, point))),
  ...[...jokers, ...jokers, ...jokers],
];
