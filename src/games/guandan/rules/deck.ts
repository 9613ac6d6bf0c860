import { CardCodec, CardPoint, CardSuit } from '../../../cards/CardCodec';

const suits = [CardSuit.Diamond, CardSuit.Club, CardSuit.Heart, CardSuit.Spade];
const plainCards = suits.flatMap((suit) =>
  Array.from({ length: CardPoint.A + 1 }, (_, point) => CardCodec.encode(suit, point)),
);
const jokers = [CardPoint.JokerSmall, CardPoint.JokerBig].map((point) =>
  CardCodec.encode(CardSuit.Joker, point),
);

/** The 108 cards of the game as the server deals them: each card twice. */
export const guandanDeck: readonly number[] = [...plainCards, ...jokers, ...plainCards, ...jokers];
