import type { Client } from './client';
import type { Place } from './inPage';

/** The own cards in their row, the highest first, once there are so many. */
export const handOf = (client: Client, count: number) =>
  client.ask<Place[]>(`(() => {
    const cards = window.whereAreIn?.('cardLayer', 'card_');
    return cards?.length === ${count} ? cards : null;
  })()`);

/** Where a card shows, as the next one lies on it. */
export const freePart = (cards: Place[], i: number) => ({
  x: cards[i]!.left + (cards[1]!.left - cards[0]!.left) / 2,
  y: cards[i]!.y,
});

export const swipe = (client: Client, cards: Place[], first: number, last: number) =>
  client.drag(freePart(cards, first), freePart(cards, last));
