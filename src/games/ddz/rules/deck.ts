import { CardCodec, CardPoint, CardSuit } from '../../../cards/CardCodec';

const suits = [CardSuit.Diamond, CardSuit.Club, CardSuit.Heart, CardSuit.Spade];
const jokers = [CardPoint.JokerSmall, CardPoint.JokerBig];

/** The 54 cards. */
export const ddzDeck: readonly number[] = [
  ...suits.flatMap((suit) => Array.from({ length: 13 }, (_, point) => CardCodec.encode(suit, point))),
  ...jokers.map((point) => CardCodec.encode(CardSuit.Joker, point)),
];
