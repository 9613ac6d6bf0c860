/*
 * Finds the plays of a hand that beat the last one, in the order of the hints. `findAnswers` sends
 * a bomb to the search for higher bombs and other plays to the finder of their pattern, where
 * bombs of any value count as answers. Chains and triples are sought outside the bombs first, then
 * in the whole hand. Cards are told apart by object identity, so all pieces must stem from the
 * list passed in.
 */
import { groupByValue, layersOf, pointOf, rowsOf, sortCards, without } from './cardPool';
import { type Kickers, oneKicker, planeKickers, threeKickers, twoKickers } from './kickers';
import type { RunFastCard } from './RunFastCard';
import type { RunFastCardGroup } from './RunFastCardGroup';
import { CardsType } from './RunfastDef';

/** The plays that answer the last one, those that break fewer groups of the hand first. */
type Finder = (cards: readonly RunFastCard[], last: RunFastCardGroup, tripleAce: boolean) => RunFastCard[][];

/**
 * Looks at the first card only, so a chain is compared by its lowest group, before it is sorted
 * highest first.
 */
const above = (last: RunFastCardGroup) => (cards: readonly RunFastCard[]) => pointOf(cards) > last.value;

const findBomb: Finder = (cards, last, tripleAce) => layersOf(cards, tripleAce).bombs.filter(above(last));

/** Single, pair and triple, never out of a bomb. */
const sameValue =
  (count: 1 | 2 | 3): Finder =>
  (cards, last, tripleAce) => {
    const { loose, pairs, triples, bombs } = layersOf(cards, tripleAce);
    // Against a 6, the hand 9-7-7 offers the loose 9 before a 7 out of the pair.
    const groups = [...loose.map((card) => [card]), ...pairs, ...triples];
    const answers = groups.filter((group) => group.length >= count).filter(above(last));
    return [...answers.map((group) => group.slice(0, count)), ...bombs];
  };

/** Every chain of `size` cards above the last play, `width` cards a value, that the cards hold. */
function chains(
  cards: readonly RunFastCard[],
  width: number,
  size: number,
  last: RunFastCardGroup,
): RunFastCard[][] {
  const length = size / width;
  // Eight cards taken for a bare plane would give 8 / 3 values, and no run has a fractional
  // length.
  if (!Number.isInteger(length)) return [];
  // One window for each start: with a row of seven values and a length of five, `slice(4)` leaves
  // three entries, hence starts 0, 1 and 2. A shorter row than `length` leaves none.
  return rowsOf(cards, width)
    .flatMap((row) => row.slice(length - 1).map((_, i) => row.slice(i, i + length)))
    .filter((run) => above(last)(run[0]!))
    .map((run) => sortCards(run.flat()));
}

/** The chains of each pool, leaving out values that an earlier pool could fill too. */
function chainsByPool(
  pools: readonly (readonly RunFastCard[])[],
  width: number,
  size: number,
  last: RunFastCardGroup,
) {
  // Runs are sorted highest first by now, so `pointOf` gives the top value. As they share one
  // length, that identifies a run.
  const seen = new Set<number>();
  return pools.map((cards) => {
    const fresh = chains(cards, width, size, last).filter((run) => !seen.has(pointOf(run)));
    for (const run of fresh) seen.add(pointOf(run));
    return fresh;
  });
}

const findStraight: Finder = (cards, last, tripleAce) => {
  const { bombs } = layersOf(cards, tripleAce);
  return [...chainsByPool([without(cards, bombs.flat()), cards], 1, last.length, last).flat(), ...bombs];
};

const findPairChain: Finder = (cards, last, tripleAce) => {
  const { bombs, triples, pairs } = layersOf(cards, tripleAce);
  // Each pool contains the one before, so the second adds only chains that break a triple, and the
  // third those that break a bomb.
  const pools = [pairs.flat(), [...pairs, ...triples].flat(), cards];
  const [whole = [], fromTriples = [], fromBombs = []] = chainsByPool(pools, 2, last.length, last);
  return [...whole, ...fromTriples, ...bombs, ...fromBombs];
};

const findPlane: Finder = (cards, last, tripleAce) => {
  const { bombs, triples } = layersOf(cards, tripleAce);
  const [whole = [], fromBombs = []] = chainsByPool([triples.flat(), cards], 3, last.length, last);
  return [...whole, ...bombs, ...fromBombs];
};

/**
 * Bodies that find their wings outside the bombs, then the bombs, then the others.
 * `restOf` gives what is left of a pool for the wings of a body.
 */
function withWings(
  bodies: RunFastCard[][],
  cards: readonly RunFastCard[],
  tripleAce: boolean,
  kickers: Kickers,
  restOf = without,
): RunFastCard[][] {
  const { bombs } = layersOf(cards, tripleAce);
  const free = without(cards, bombs.flat());
  const early: RunFastCard[][] = [];
  const late: RunFastCard[][] = [];
  for (const body of bodies) {
    const playsFrom = (pool: readonly RunFastCard[]) =>
      kickers(restOf(pool, body), bodies.length === 1, tripleAce).map((wings) => [...body, ...wings]);
    // A body out of a bomb, or one that finds no wings in `free`, draws on the whole hand instead.
    // With 5-5-5-9-9-9-9 against a lower triple with two, nothing is left outside the bomb, so
    // 9-9-9-9 comes first and 5-5-5-9-9 after it.
    const plays = body.every((card) => free.includes(card)) ? playsFrom(free) : [];
    if (plays.length) early.push(...plays);
    else late.push(...playsFrom(cards));
  }
  return [...early, ...bombs, ...late];
}

const triplesAbove = (cards: readonly RunFastCard[], last: RunFastCardGroup) =>
  groupByValue(cards)
    .filter((group) => group.length >= 3)
    .filter(above(last))
    .map((group) => group.slice(0, 3));

/** The fourth card of a bomb is no wing for its triple: that would be the bomb again. */
const findTripleWithOne: Finder = (cards, last, tripleAce) =>
  withWings(triplesAbove(cards, last), cards, tripleAce, oneKicker, (pool, triple) =>
    pool.filter((card) => card.value !== pointOf(triple)),
  );

/**
 * Here the fourth card may be a wing: 5-5-5-5-3 can answer a triple with two.
 */
const findTripleWithTwo: Finder = (cards, last, tripleAce) =>
  withWings(triplesAbove(cards, last), cards, tripleAce, twoKickers);

const planeWith =
  (wingsPerTriple: 1 | 2): Finder =>
  (cards, last, tripleAce) => {
    // Ten cards with two wings a triple make 10 / 5 = 2 triples: a body of six cards and four
    // wings.
    const triples = last.length / (3 + wingsPerTriple);
    const free = without(cards, layersOf(cards, tripleAce).bombs.flat());
    const bodies = chainsByPool([free, cards], 3, 3 * triples, last).flat();
    return withWings(bodies, cards, tripleAce, planeKickers(wingsPerTriple * triples));
  };

const fourWith =
  (kickers: Kickers): Finder =>
  (cards, last, tripleAce) => {
    const { bombs } = layersOf(cards, tripleAce);
    // Three aces can be among these when they count as a bomb, but only a four of a kind takes
    // wings below.
    const higher = bombs.filter(above(last));
    const plays = higher
      .filter((bomb) => bomb.length === 4)
      .flatMap((bomb) =>
        kickers(without(cards, bomb), higher.length === 1, tripleAce).map((wings) => [...bomb, ...wings]),
      );
    return [...bombs, ...plays];
  };

const finders: Partial<Record<CardsType, Finder>> = {
  [CardsType.EUT_1]: sameValue(1),
  [CardsType.EUT_2]: sameValue(2),
  [CardsType.EUT_3]: sameValue(3),
  [CardsType.EUT_4]: findBomb,
  [CardsType.EUT_3D1]: findTripleWithOne,
  [CardsType.EUT_3D2]: findTripleWithTwo,
  [CardsType.EUT_4D1]: fourWith(oneKicker),
  [CardsType.EUT_4D2]: fourWith(twoKickers),
  [CardsType.EUT_4D3]: fourWith(threeKickers),
  [CardsType.EUT_1S]: findStraight,
  [CardsType.EUT_2S]: findPairChain,
  [CardsType.EUT_3S]: findPlane,
  [CardsType.EUT_3SD1]: planeWith(1),
  [CardsType.EUT_3SD2]: planeWith(2),
};

/**
 * A type without a finder, such as `SHUAI_WEI`, gives an empty list.
 */
export const findAnswers: Finder = (cards, last, tripleAce) =>
  (last.isBomb ? findBomb : finders[last.type])?.(cards, last, tripleAce) ?? [];
