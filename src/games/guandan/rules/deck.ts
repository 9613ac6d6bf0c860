import { jokers, plainCards } from '../../../cards/deck';

/** The 108 cards of the game as the server deals them: each card twice. */
export const guandanDeck: readonly number[] = [...plainCards, ...jokers, ...plainCards, ...jokers];
