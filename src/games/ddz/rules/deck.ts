import { jokers, plainCards } from '../../../cards/deck';

/** The 54 cards. */
export const ddzDeck: readonly number[] = [...plainCards, ...jokers];
