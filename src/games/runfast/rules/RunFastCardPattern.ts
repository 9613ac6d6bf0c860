import { type Group, groupByValue, sortCards } from './cardPool';
import type { RunFastCard } from './RunFastCard';
import { RunFastCardGroup } from './RunFastCardGroup';
import { CardsType, CardValue } from './RunfastDef';

/** The value that ranks `size` cards under one pattern, 0 when they don't form it. */
type Reader = (groups: readonly Group[], size: number) => number;

const rankOf = (group: Group | undefined) => group?.[0]?.value ?? 0;

const sameValue =
  (cards: number): Reader =>
  (groups, size) =>
    size === cards && groups.length === 1 ? rankOf(groups[0]) : 0;

/** A triple or a four among `cards` cards, the others being free. */
const withWings =
  (same: number, cards: number): Reader =>
  (groups, size) =>
    size === cards ? rankOf(groups.find((group) => group.length >= same)) : 0;

const inARow = (groups: readonly Group[]) =>
  rankOf(groups.at(-1)) <= CardValue.POINT_A &&
  rankOf(groups.at(-1)) - rankOf(groups[0]) === groups.length - 1;

/** Neighbouring values up to the ace, `width` cards of each. */
const chain =
  (width: number, least: number): Reader =>
  (groups, size) =>
    size >= least && groups.every((group) => group.length === width) && inARow(groups)
      ? rankOf(groups[0])
      : 0;

/** Two or more triples in a row with as many free cards as make it `perTriple` cards for each. */
const planeWithWings =
  (perTriple: number): Reader =>
  (groups, size) => {
    const triples = groups.filter((group) => group.length >= 3);
    const count = size / perTriple;
    if (count < 2 || !Number.isInteger(count)) return 0;
    // The lowest row of the wanted length counts, even when a longer row goes on above it.
    return rankOf(triples.find((_, i) => i + count <= triples.length && inARow(triples.slice(i, i + count))));
  };

/** A plane that lacks wings; it ranks by its highest triple. */
const tailPlane: Reader = (groups, size) => {
  const triples = groups.filter((group) => group.length === 3);
  return triples.length >= 2 && inARow(triples) && size < 5 * triples.length ? rankOf(triples.at(-1)) : 0;
};

/** The first that fits decides, so the order matters: 5-5-5-5-3 is a four with one before it's a triple with two. */
const readers: readonly (readonly [type: CardsType, read: Reader, mainGroup?: 3 | 4])[] = [
  [CardsType.EUT_1, sameValue(1)],
  [CardsType.EUT_2, sameValue(2)],
  [CardsType.EUT_3, sameValue(3)],
  [CardsType.EUT_4, sameValue(4)],
  [CardsType.EUT_3D1, withWings(3, 4), 3],
  [CardsType.EUT_1S, chain(1, 5)],
  [CardsType.EUT_4D1, withWings(4, 5), 4],
  [CardsType.EUT_3D2, withWings(3, 5), 3],
  [CardsType.EUT_2S, chain(2, 4)],
  [CardsType.EUT_3S, chain(3, 6)],
  [CardsType.EUT_4D2, withWings(4, 6), 4],
  [CardsType.EUT_4D3, withWings(4, 7), 4],
  [CardsType.EUT_3SD1, planeWithWings(4), 3],
  [CardsType.EUT_3SD2, planeWithWings(5), 3],
  [CardsType.SHUAI_WEI, tailPlane],
];

/** Patterns whose answer may look like another one: 5-5-5-5-3 is a four with one, and a triple with two. */
const readTwice = [CardsType.EUT_3D2, CardsType.EUT_3SD1, CardsType.EUT_3SD2];

export class RunFastCardPattern {
  /** Leaves the given list sorted, the main group in front. */
  static parseCards(cards: RunFastCard[], tripleAce: boolean): RunFastCardGroup {
    return RunFastCardPattern.read(cards, readers, tripleAce);
  }

  /** Reads the cards as an answer to the last play where they can be one. */
  static parseCardsForFollow(
    cards: readonly RunFastCard[],
    last: RunFastCardGroup | null,
    tripleAce: boolean,
    tail: boolean,
  ): RunFastCardGroup {
    const group = RunFastCardPattern.parseCards([...cards], tripleAce);
    if (!last || !readTwice.includes(last.type) || group.length !== last.length) return group;
    if (group.greaterThan(last, tail)) return group;
    const sameAsLast = readers.filter(([type]) => type === last.type);
    const answer = RunFastCardPattern.read([...cards], sameAsLast, tripleAce);
    return answer.greaterThan(last, tail) ? answer : group;
  }

  private static read(cards: RunFastCard[], choice: typeof readers, tripleAce: boolean): RunFastCardGroup {
    if (!cards.length) return new RunFastCardGroup(CardsType.PASS, -1, []);
    sortCards(cards);
    const groups = groupByValue(cards);
    for (const [type, read, mainGroup] of choice) {
      const value = read(groups, cards.length);
      if (!value) continue;
      if (mainGroup) {
        const main = groups.filter((group) => group.length >= mainGroup).flat();
        cards.sort((a, b) => Number(main.includes(b)) - Number(main.includes(a)));
      }
      return new RunFastCardGroup(type, value, [...cards], tripleAce);
    }
    return new RunFastCardGroup(CardsType.ILLEGAL, 0, []);
  }
}
