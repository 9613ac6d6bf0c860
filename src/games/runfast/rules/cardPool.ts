import type { RunFastCard } from './RunFastCard';
import { CardValue } from './RunfastDef';

/** Cards of one value, as many as a search takes of it, lowest colour first. */
export type Group = [RunFastCard, ...RunFastCard[]];

/** Of cards of one value. */
export const pointOf = (cards: readonly RunFastCard[]): number => cards[0]!.value;

/** Sorts the given list: highest value first, equal values club, spade, diamond, heart. */
export function sortCards(cards: RunFastCard[]): RunFastCard[] {
  return cards.sort((a, b) => b.value - a.value || b.color - a.color);
}

/** The cards by value, the lowest value first. */
export function groupByValue(cards: readonly RunFastCard[]): Group[] {
  const groups: Group[] = [];
  for (const card of sortCards([...cards]).reverse()) {
    const group = groups.at(-1);
    if (group?.[0]?.value === card.value) group.push(card);
    else groups.push([card]);
  }
  return groups;
}

/** What a hand falls into when no more is broken than need be. Each layer begins with its lowest value. */
export interface Layers {
  bombs: Group[];
  triples: Group[];
  pairs: Group[];
  loose: RunFastCard[];
}

export function layersOf(cards: readonly RunFastCard[], tripleAce: boolean): Layers {
  const groups = groupByValue(cards);
  const isBomb = (group: Group) =>
    group.length === 4 || (tripleAce && group.length === 3 && group[0]?.value === CardValue.POINT_A);
  return {
    bombs: groups.filter(isBomb),
    triples: groups.filter((group) => group.length === 3 && !isBomb(group)),
    pairs: groups.filter((group) => group.length === 2),
    loose: groups.filter((group) => group.length === 1).flat(),
  };
}

export function without(cards: readonly RunFastCard[], taken: readonly RunFastCard[]): RunFastCard[] {
  return cards.filter((card) => !taken.includes(card));
}

/** Of the given plays those with the most cards, in their order. */
export function longest(plays: RunFastCard[][]): RunFastCard[][] {
  const most = Math.max(...plays.map((play) => play.length));
  return plays.filter((play) => play.length === most);
}

/**
 * The rows of neighbouring values that hold at least `width` cards each, cut to the `width` lowest.
 * No row goes beyond the ace.
 */
export function rowsOf(cards: readonly RunFastCard[], width: number): RunFastCard[][][] {
  const rows: RunFastCard[][][] = [];
  let next = 0;
  for (const group of groupByValue(cards)) {
    const value = pointOf(group);
    if (group.length < width || value > CardValue.POINT_A) continue;
    if (value !== next) rows.push([]);
    rows.at(-1)!.push(group.slice(0, width));
    next = value + 1;
  }
  return rows;
}
