import { type ArrangeGroup, type Arrangement, completeArrangement, repeat } from './arrangement';
import { byRank } from './byRank';
import {
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';
import { getCardPatternMainNumber, getCardPatternStraightLength } from './kinds';
import { straightWindows, topOf } from './straights';

const LAST_ID = 51;
const rankOf = (id: number): Rank => id % 13;

/** In the order in which the search looks for them. */
const rowKinds = [Kind.TRIPLE_STRAIGHT, Kind.DOUBLE_STRAIGHT, Kind.SINGLE_STRAIGHT];

/**
 * Splits a hand without its jokers into groups. Depth first: each group that is found is once taken and once left
 * alone, and the best of all complete arrangements stays. That is some thousand of them at the most.
 */
export class ArrangeSearch {
  /** Natural cards left, by id and by rank. */
  private readonly idCount: number[] = Array(LAST_ID + 1).fill(0);
  private readonly rankCount = byRank(() => 0);
  private wildCount = 0;
  private readonly groups: ArrangeGroup[] = [];
  private levelRank = Rank.INVALID;
  private best: Arrangement = { groups: [], value: Number.NEGATIVE_INFINITY };

  /** The best groups; wild cards can be left over. No card is wild when `wildId` is negative. */
  start(ids: readonly number[], wildId: number): ArrangeGroup[] {
    this.levelRank = wildId < 0 ? Rank.INVALID : rankOf(wildId);
    for (const id of ids) {
      if (id === wildId) {
        this.wildCount++;
      } else {
        this.idCount[id]!++;
        this.rankCount[rankOf(id)]++;
      }
    }
    this.searchFlushes(LAST_ID);
    return this.best.groups;
  }

  private searchFlushes(highest: number) {
    const flush = this.findFlush(highest);
    if (!flush) {
      this.searchWithBombs();
      return;
    }
    this.take(flush);
    this.searchFlushes(flush.top);
    this.putBack();
    this.searchFlushes(flush.top - 1);
  }

  private searchWithBombs() {
    const count = this.groups.length;
    this.takeBombs();
    this.searchRows(0, Rank.ACE);
    while (this.groups.length > count) this.putBack();
  }

  private searchRows(kindIndex: number, highest: Rank) {
    const kind = rowKinds[kindIndex];
    if (kind === undefined) {
      this.finish();
      return;
    }
    const row = this.findRow(kind, highest);
    if (!row) {
      this.searchRows(kindIndex + 1, Rank.ACE);
      return;
    }
    this.take(row);
    this.searchRows(kindIndex, row.top);
    this.putBack();
    this.searchRows(kindIndex, row.top - 1);
  }

  private finish() {
    const found = completeArrangement(this.groups, this.rankCount, this.wildCount, this.levelRank);
    if (found.value > this.best.value) this.best = found;
  }

  /** The highest straight flush up to an id. */
  private findFlush(highest: number): ArrangeGroup | null {
    for (let suit = Suit.SPADES; suit >= Suit.DIAMONDS; suit--) {
      const isHeld = (rank: Rank) => this.idCount[13 * suit + rank]! > 0;
      const ranks = straightWindows(5).findLast(
        (run) =>
          13 * suit + topOf(run) <= highest && run.filter((rank) => !isHeld(rank)).length <= this.wildCount,
      );
      if (!ranks) continue;
      const cards = ranks.filter(isHeld).map((rank) => 13 * suit + rank);
      const top = 13 * suit + topOf(ranks);
      return { kind: Kind.STRAIGHT_FLUSH, top, cards, wildCount: 5 - cards.length };
    }
    return null;
  }

  private findRow(kind: Kind, highest: Rank): ArrangeGroup | null {
    const size = getCardPatternMainNumber(kind);
    const isLacking = (run: readonly Rank[]) => {
      let missing = 0;
      for (const rank of run) missing += Math.max(0, size - this.rankCount[rank]);
      return missing > this.wildCount;
    };
    const runs = straightWindows(getCardPatternStraightLength(kind));
    const ranks = runs.findLast((run) => topOf(run) <= highest && !isLacking(run));
    if (!ranks) return null;
    const cards = ranks.flatMap((rank) => repeat(rank, Math.min(size, this.rankCount[rank])));
    return { kind, top: topOf(ranks), cards, wildCount: size * ranks.length - cards.length };
  }

  /** Every four of a kind, with wild cards where they are needed: first by triples, then by the lowest pair. */
  private takeBombs() {
    const takeBomb = (top: Rank) => {
      const size = Math.min(4, this.rankCount[top]);
      this.take({ kind: Kind.BOMB_4, top, cards: repeat(top, size), wildCount: 4 - size });
    };
    let lowestPair = Rank.INVALID;
    for (let rank = Rank.TWO; rank <= Rank.ACE; rank++) {
      const count = this.rankCount[rank];
      if (rank === this.levelRank) continue;
      if (count >= 4 || (count === 3 && this.wildCount > 0)) takeBomb(rank);
      else if (count === 2 && lowestPair === Rank.INVALID) lowestPair = rank;
    }
    if (this.wildCount === 2 && lowestPair !== Rank.INVALID) takeBomb(lowestPair);
    if (this.levelRank === Rank.INVALID) return;
    if (this.rankCount[this.levelRank] + this.wildCount >= 4) takeBomb(this.levelRank);
  }

  private take(group: ArrangeGroup) {
    this.groups.push(group);
    this.count(group, -1);
  }

  private putBack() {
    this.count(this.groups.pop()!, 1);
  }

  private count({ kind, cards, wildCount }: ArrangeGroup, change: 1 | -1) {
    for (const card of cards) {
      if (kind === Kind.STRAIGHT_FLUSH) this.idCount[card]! += change;
      this.rankCount[rankOf(card)] += change;
    }
    this.wildCount += change * wildCount;
  }
}
