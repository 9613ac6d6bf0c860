import { jokers, plainCards } from '../../../cards/deck';

/** What each player is dealt; three cards are left for the landlord. */
export const HAND_SIZE = 17;

/** The 54 cards. */
export const ddzDeck: readonly number[] = [...plainCards, ...jokers];
