import { groupByValue, layersOf, longest, pointOf, rowsOf, without } from './cardPool';
import { type Kickers, oneKicker, planeKickers, twoKickers } from './kickers';
import type { RunFastCard } from './RunFastCard';
import { CardValue } from './RunfastDef';

/** Lead plays of one pattern, the lowest first. */
type Finder = (cards: readonly RunFastCard[], tripleAce: boolean) => RunFastCard[][];

/** One play a value that holds `count` cards, of its lowest ones. */
const sameValue =
  (count: number): Finder =>
  (cards) =>
    groupByValue(cards)
      .filter((group) => group.length >= count)
      .map((group) => group.slice(0, count));

const chains =
  (width: number, leastValues: number): Finder =>
  (cards) =>
    rowsOf(cards, width)
      .filter((row) => row.length >= leastValues)
      .map((row) => row.flat().reverse());

/** Each row of triples, and the part of it that begins with its lowest one. */
const planeBodies = (cards: readonly RunFastCard[]) =>
  rowsOf(cards, 3).flatMap((row) => row.slice(1).map((_, i) => row.slice(0, i + 2)));

const planes: Finder = (cards, tripleAce) =>
  longest(
    planeBodies(cards).map((body) => {
      const rest = without(cards, body.flat());
      const [wings = []] = [2 * body.length, body.length].flatMap((count) =>
        planeKickers(count)(rest, false, tripleAce),
      );
      return [...body.flat(), ...wings];
    }),
  );

/** Left out where the first wing is the fourth card of the triple's value: that reads as a four. */
const triplesWith =
  (kickers: Kickers): Finder =>
  (cards, tripleAce) =>
    sameValue(3)(cards, tripleAce).flatMap((triple) =>
      kickers(without(cards, triple), false, tripleAce)
        .filter(([wing]) => wing?.value !== pointOf(triple))
        .map((wings) => [...triple, ...wings]),
    );

/** Loose cards below the two, then pairs and the two, then triples; a four never takes from another one. */
function wingsOfFour(count: number, rest: readonly RunFastCard[], tripleAce: boolean): RunFastCard[] {
  if (rest.length <= count) return [...rest];
  const { loose, pairs, triples } = layersOf(rest, tripleAce);
  const isTwo = (card: RunFastCard) => card.value === CardValue.POINT_2;
  return [
    ...loose.filter((card) => !isTwo(card)),
    ...pairs.flat(),
    ...loose.filter(isTwo),
    ...triples.flat(),
  ].slice(0, count);
}

const foursWith =
  (count: number): Finder =>
  (cards, tripleAce) =>
    sameValue(4)(cards, tripleAce)
      .map((four) => [...four, ...wingsOfFour(count, without(cards, four), tripleAce)])
      .filter((play) => play.length === 4 + count);

const straights = chains(1, 5);
const pairChains = chains(2, 2);
const triplesWithTwo = triplesWith(twoKickers);
const triplesWithOne = triplesWith(oneKicker);
const sameValues = [sameValue(3), sameValue(2), sameValue(1)];

const findAll = (finders: readonly Finder[], cards: readonly RunFastCard[], tripleAce: boolean) =>
  finders.flatMap((find) => find(cards, tripleAce));

/** Every allowed lead that sheds the most cards at once. Bombs stay in the hand unless nothing else may go out. */
export function findLeads(
  hand: readonly RunFastCard[],
  tripleAce: boolean,
  isAllowed: (play: readonly RunFastCard[]) => boolean = () => true,
): RunFastCard[][] {
  const { bombs } = layersOf(hand, tripleAce);
  const rest = without(hand, bombs.flat());
  const finders = [planes, pairChains, triplesWithTwo, triplesWithOne, ...sameValues];
  const plays = [...straights(hand, tripleAce), ...findAll(finders, rest, tripleAce)].filter(isAllowed);
  return longest(plays.length ? plays : bombs.filter(isAllowed));
}

/** The one play that a swipe over these cards most likely means: the one with the most values, then cards. */
export function pickLead(swept: readonly RunFastCard[], tripleAce: boolean): RunFastCard[] | null {
  const [barePlane] = longest(planeBodies(swept).map((body) => body.flat()));
  if (barePlane?.length === 9 || barePlane?.length === 12) return barePlane;
  const fours = [foursWith(3), foursWith(2), foursWith(1)];
  const finders = barePlane
    ? [planes, straights, pairChains]
    : [straights, pairChains, triplesWithTwo, triplesWithOne, ...fours, ...sameValues];
  const valuesOf = (play: readonly RunFastCard[]) => groupByValue(play).length;
  const plays = findAll(finders, swept, tripleAce);
  return plays.sort((a, b) => valuesOf(b) - valuesOf(a) || b.length - a.length)[0] ?? null;
}
