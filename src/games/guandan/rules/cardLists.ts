import { remove } from 'es-toolkit';
import type { GuandanCard } from './GuandanCard';

export const cardsContainsCardByUUID = (cards: readonly GuandanCard[], card: GuandanCard) =>
  cards.some((other) => other.getUUID() === card.getUUID());

export const cardsContainsAnyCardByUUID = (cards: readonly GuandanCard[], others: readonly GuandanCard[]) =>
  others.some((card) => cardsContainsCardByUUID(cards, card));

/** Removes in place, from the last element to the first, and returns the list. */
export function arrayRemoveIf<T>(list: T[], test: (list: T[], index: number) => boolean): T[] {
  for (let i = list.length - 1; i >= 0; i--) if (test(list, i)) list.splice(i, 1);
  return list;
}

/** Removes in place, and returns the list. */
export function drop<T>(list: T[], isUnwanted: (item: T) => boolean): T[] {
  remove(list, isUnwanted);
  return list;
}

export function isSameMultiset(a: readonly number[], b: readonly number[]): boolean {
  if (a.length !== b.length) return false;
  const sorted = b.toSorted((x, y) => x - y);
  return a.toSorted((x, y) => x - y).every((value, i) => value === sorted[i]);
}
