import { groupByValue, layersOf } from './cardPool';
import type { RunFastCard } from './RunFastCard';

/**
 * Which loose cards go with a triple, a four or a plane. Each function gets the cards left in the hand and
 * answers with the choices in the order of the hints. There is one choice, the one that hurts the hand
 * least, unless `all` is set: then the player may page through the others too.
 */
export type Kickers = (rest: readonly RunFastCard[], all: boolean, tripleAce: boolean) => RunFastCard[][];

const sumOf = (cards: readonly RunFastCard[]) => cards.reduce((sum, card) => sum + card.value, 0);
const spreadOf = (cards: readonly RunFastCard[]) => cards[0]!.value - cards.at(-1)!.value;

/** Every choice of `count` cards, the lowest together first, then the widest apart. */
function combinations(cards: readonly RunFastCard[], count: number): RunFastCard[][] {
  const choose = (from: readonly RunFastCard[], left: number): RunFastCard[][] =>
    left === 0
      ? [[]]
      : from.flatMap((card, i) => choose(from.slice(i + 1), left - 1).map((more) => [card, ...more]));
  return choose([...cards].reverse(), count).sort((a, b) => sumOf(a) - sumOf(b) || spreadOf(b) - spreadOf(a));
}

const lowestThree = (cards: readonly RunFastCard[]) => groupByValue(cards).flat().slice(0, 3);

export const oneKicker: Kickers = (rest, all, tripleAce) => {
  const { loose, pairs, triples, bombs } = layersOf(rest, tripleAce);
  const choices = [...loose, ...[...pairs, ...triples, ...bombs].map((group) => group[0])];
  return choices.slice(0, all ? undefined : 1).map((card) => [card]);
};

export const twoKickers: Kickers = (rest, all, tripleAce) => {
  if (rest.length < 2) return [];
  if (rest.length === 2) return [groupByValue(rest).flat().reverse()];
  const { loose, pairs, triples, bombs } = layersOf(rest, tripleAce);
  if (loose.length >= 2) return all ? combinations(loose, 2) : [loose.slice(0, 2)];
  const [single] = loose;
  const lowest = [...pairs, ...triples, ...bombs][0]!;
  if (!single || (lowest === pairs[0] && lowest[0]!.value < single.value)) return [lowest.slice(0, 2)];
  return [[single, lowest[0]!]];
};

export const threeKickers: Kickers = (rest, all, tripleAce) => {
  if (rest.length < 3) return [];
  const { loose, pairs, triples, bombs } = layersOf(rest, tripleAce);
  if (loose.length >= 3) return all ? combinations(loose, 3) : [loose.slice(0, 3)];
  const plain = [...loose, ...pairs.slice(0, loose.length ? 1 : 2).flat()];
  const [triple] = triples;
  if (plain.length >= 3) return [lowestThree(plain)];
  if (triple && loose.length < 2) return [lowestThree([...plain, ...triple])];
  return [[...plain, ...(triple ?? bombs[0]!).slice(0, 3 - plain.length)]];
};

/** Planes take theirs from pairs as readily as from loose cards, and have one choice only. */
export const planeKickers =
  (count: number): Kickers =>
  (rest, all, tripleAce) => {
    if (count === 2) return twoKickers(rest, all, tripleAce);
    if (count === rest.length) return [[...rest]];
    const { loose, pairs, triples, bombs } = layersOf(rest, tripleAce);
    const plain = groupByValue([...loose, ...pairs.flat()]).flat();
    const missing = Math.max(0, count - plain.length);
    const more = [triples.flat(), bombs.flat()].find((cards) => cards.length >= missing);
    return more ? [[...plain, ...more.slice(0, missing)].slice(0, count)] : [];
  };
