import { jokers, plainCards } from '../../../cards/deck';

/** The 58 cards: one deck with three jokers of each kind, which share two integers. */
export const stareDeck: readonly number[] = [...plainCards, ...jokers, ...jokers, ...jokers];
