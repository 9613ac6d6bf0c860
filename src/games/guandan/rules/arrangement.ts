import type { ByRank } from './byRank';
import { GUANDAN_CARD_PATTERN as Kind, GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';

/** A group of the one-key arrange. It knows its cards by id or rank only. */
export interface ArrangeGroup {
  /** BOMB_4 stands for a bomb of any size. */
  kind: Kind;
  /** Its top rank, the triple's of a triple with pair; for a straight flush the id of its top card. */
  top: number;
  /** The natural cards: ids for a straight flush, ranks for all others. */
  cards: number[];
  wildCount: number;
}

/** A whole hand but for its jokers, and wild cards that no group could use. */
export interface Arrangement {
  groups: ArrangeGroup[];
  value: number;
}

const LARGEST_BOMB = 8;

const isBomb = (group: ArrangeGroup) => group.kind === Kind.BOMB_4;
const sizeOf = (group: ArrangeGroup) => group.cards.length + group.wildCount;
export const repeat = (rank: Rank, count: number): Rank[] => Array(count).fill(rank);

/** Groups what the search has left over, and rates the whole. `counts` are the natural cards left by rank. */
export function completeArrangement(
  found: readonly ArrangeGroup[],
  counts: Readonly<ByRank<number>>,
  wildsLeft: number,
  levelRank: Rank,
): Arrangement {
  const bombed: Rank[] = found.filter(isBomb).map(({ top }) => top);
  const groups = found.map((group) => {
    const top: Rank = group.top;
    return isBomb(group) ? { ...group, cards: [...group.cards, ...repeat(top, counts[top])] } : group;
  });

  /** Ranks by the number of cards left, each list from the highest down. */
  const left: [Rank[], Rank[], Rank[], Rank[]] = [[], [], [], []];
  const [, singles, pairs, triples] = left;
  const addRank = (rank: Rank) => left[bombed.includes(rank) ? 0 : counts[rank]]?.push(rank);
  for (let rank = Rank.ACE; rank >= Rank.TWO; rank--) if (rank !== levelRank) addRank(rank);

  let freeWilds = wildsLeft;
  const addTriplesWithPair = () => {
    while (triples.length > 0 && pairs.length > 0) {
      const [triple, pair] = [triples.pop()!, pairs.pop()!];
      const cards = [...repeat(triple, 3), ...repeat(pair, 2)];
      groups.push({ kind: Kind.TRIPLE_CARRY_PAIR, top: triple, cards, wildCount: 0 });
    }
  };
  addTriplesWithPair();
  for (; pairs.length > 1 && freeWilds > 0; freeWilds--) {
    const [pair, triple] = [pairs.pop()!, pairs.pop()!];
    const cards = [...repeat(triple, 2), ...repeat(pair, 2)];
    groups.push({ kind: Kind.TRIPLE_CARRY_PAIR, top: triple, cards, wildCount: 1 });
  }
  // Level cards are the last to be carried away, so they come in only now.
  if (levelRank !== Rank.INVALID) addRank(levelRank);
  addTriplesWithPair();

  const bombs = groups.filter(isBomb).sort((a, b) => a.cards.length - b.cards.length || a.top - b.top);
  for (const bomb of bombs) {
    const more = Math.min(freeWilds, LARGEST_BOMB - sizeOf(bomb));
    bomb.wildCount += more;
    freeWilds -= more;
  }

  const rateLeft = (rank: Rank) => (rank === levelRank ? 100 : rank === Rank.ACE ? 50 : 0) - 100;
  let value = 500 * freeWilds - 1000 * singles.length;
  for (const group of groups) value += rate(group) - 100;
  for (const rank of [...triples, ...pairs, ...singles]) value += rateLeft(rank);
  const addLeft = (kind: Kind, size: number, ranks: Rank[]) =>
    groups.push(...ranks.map((top) => ({ kind, top, cards: repeat(top, size), wildCount: 0 })));
  addLeft(Kind.TRIPLE, 3, triples);
  addLeft(Kind.PAIR, 2, pairs);
  addLeft(Kind.SINGLE, 1, singles);
  return { groups, value };
}

function rate(group: ArrangeGroup): number {
  if (isBomb(group)) return 7000 + 1000 * sizeOf(group) + Rank.ACE - group.top;
  if (group.kind !== Kind.STRAIGHT_FLUSH) return sizeOf(group) + Rank.ACE - group.top;
  // With wild cards it rates by suit and from the top, without them from the bottom.
  return 11000 + (group.wildCount > 0 ? group.top : Rank.ACE - (group.top % 13));
}
