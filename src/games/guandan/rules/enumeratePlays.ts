import { byRank } from './byRank';
import type { GuandanCard } from './GuandanCard';
import {
  GUANDAN_VALID_RANK,
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';
import { calcCardsWildCount, GuandanCardPattern } from './GuandanCardPattern';
import {
  getCardPatternKey,
  getCardPatternMainNumber,
  getCardPatternStraightLength,
  getPatternRank,
  getSinglePatternRank,
} from './kinds';
import { straightWindows, topOf } from './straights';

/** Plays by kind and reading key, each in the order in which its key was first found. */
export type ReadingTable = Map<Kind, Map<string, GuandanCardPattern>>;

interface EnumerateOptions {
  kinds: readonly Kind[];
  levelRank: Rank;
  /** Only plays worth offering as a hint: the small kinds keep off the wild cards. */
  prompt: boolean;
}

const plainSuits = [Suit.DIAMONDS, Suit.CLUBS, Suit.HEARTS, Suit.SPADES];

/** How many wild cards a hinted play may hold; kinds not listed may hold any. */
const wildsInHint: Partial<Record<Kind, number>> = {
  [Kind.SINGLE]: 0,
  [Kind.PAIR]: 0,
  [Kind.TRIPLE]: 0,
  [Kind.SINGLE_STRAIGHT]: 0,
  [Kind.DOUBLE_STRAIGHT]: 0,
  [Kind.TRIPLE_STRAIGHT]: 0,
  [Kind.BOMB_4]: 0,
  [Kind.BOMB_5]: 1,
};

/** Every play that the cards can form when each wild card may stand for any plain card. */
export function enumeratePlays(cards: readonly GuandanCard[], options: EnumerateOptions): ReadingTable {
  const search = new PlaySearch(cards, options);
  search.addJokerPlays();
  search.tryFaces(cards.filter((card) => card.isWildFlag()));
  return search.table;
}

class PlaySearch {
  readonly table: ReadingTable = new Map();
  /** By the rank that the cards show now, in each rank the wild cards last. */
  private readonly ranks = byRank<GuandanCard[]>(() => []);
  private readonly kinds: readonly Kind[];
  private isFirstRound = true;

  constructor(
    cards: readonly GuandanCard[],
    private readonly options: EnumerateOptions,
  ) {
    this.kinds = options.kinds.filter((kind) => kind < Kind.BOMB_JOKER);
    for (const card of cards) if (card.isValid() && !card.isWildFlag()) this.ranks[card.getRank()].push(card);
  }

  /** Gives the wild cards every set of faces once, low ranks first, and at the end their own face again. */
  tryFaces(wilds: readonly GuandanCard[], lowest = Rank.TWO) {
    const wild = wilds.at(-1);
    if (!wild) {
      this.addPlays();
      this.isFirstRound = false;
      return;
    }
    for (let rank = lowest; rank <= Rank.ACE; rank++) {
      wild.setSuitAndRank(Suit.HEARTS, rank, true);
      const group = this.ranks[rank];
      const place = this.holdsWild(rank) ? group.length - 1 : group.length;
      group.splice(place, 0, wild);
      this.tryFaces(wilds.slice(0, -1), rank);
      group.splice(place, 1);
    }
    wild.setSuitAndRank(Suit.HEARTS, this.options.levelRank, true);
  }

  addJokerPlays() {
    const add = (pattern: Kind, cards: GuandanCard[]) => {
      if (!this.options.kinds.includes(pattern)) return;
      const mainRank = cards.at(-1)!.getRank();
      const key = getCardPatternKey(pattern, mainRank, Suit.SPECIALSUITS);
      this.store(key, new GuandanCardPattern({ pattern, mainRank, cards }));
    };
    const black = this.ranks[Rank.BLACKJOKER];
    const red = this.ranks[Rank.REDJOKER];
    for (const jokers of [black, red]) {
      if (jokers.length >= 1) add(Kind.SINGLE, jokers.slice(0, 1));
      if (jokers.length >= 2) add(Kind.PAIR, jokers.slice(0, 2));
    }
    if (black.length === 2 && red.length === 2) add(Kind.BOMB_JOKER, [...black, ...red]);
  }

  private addPlays() {
    for (const kind of this.kinds) {
      const size = getCardPatternMainNumber(kind);
      for (const window of straightWindows(getCardPatternStraightLength(kind))) {
        if (window.some((rank) => this.ranks[rank].length < size)) continue;
        const top = topOf(window);
        if (kind === Kind.TRIPLE_CARRY_PAIR) this.addTriplesWithPair(top);
        else if (!this.mayBeNew(window)) continue;
        else if (kind === Kind.STRAIGHT_FLUSH) this.addStraightFlushes(top, window);
        else this.addPlay(kind, top, window);
      }
    }
  }

  private holdsWild(rank: Rank): boolean {
    return this.ranks[rank].at(-1)?.isWildFlag() ?? false;
  }

  /** After the first set of faces only the ranks at which a wild card stands give new plays. */
  private mayBeNew(ranks: readonly Rank[]): boolean {
    return this.isFirstRound || ranks.some((rank) => this.holdsWild(rank));
  }

  private addPlay(kind: Kind, top: Rank, window: readonly Rank[]) {
    const size = getCardPatternMainNumber(kind);
    const key = getCardPatternKey(kind, top, this.ranks[top][size - 1]!.getSuit());
    if (this.table.get(kind)?.has(key)) return;
    const cards = window.flatMap((rank) => this.take(rank, size));
    const wildCount = calcCardsWildCount(cards);
    if (this.options.prompt && wildCount > (wildsInHint[kind] ?? wildCount)) return;
    // Wild cards alone can't pass for another single or pair.
    if (kind <= Kind.PAIR && cards.every((card) => card.isWildMatch())) return;
    this.store(key, this.play(kind, top, cards));
  }

  private addStraightFlushes(top: Rank, window: readonly Rank[]) {
    for (const suit of plainSuits) {
      const key = getCardPatternKey(Kind.STRAIGHT_FLUSH, top, suit);
      if (this.table.get(Kind.STRAIGHT_FLUSH)?.has(key)) continue;
      const found = window.map((rank) =>
        this.ranks[rank].find((card) => card.getSuit() === suit || card.isWildFlag()),
      );
      if (!found.every((card) => card !== undefined)) continue;
      const cards = found.map((card) => inSuit(card, suit));
      this.store(key, this.play(Kind.STRAIGHT_FLUSH, top, cards));
    }
  }

  /** Pairs that break up few cards first. Here the last reading under a key stays, at the place of the first. */
  private addTriplesWithPair(top: Rank) {
    const { levelRank } = this.options;
    const triple = this.take(top, 3);
    const pairs = GUANDAN_VALID_RANK.filter(
      (rank) => rank !== top && this.ranks[rank].length >= 2 && this.mayBeNew([top, rank]),
    ).map((rank) => {
      const cards = this.take(rank, 2);
      return { rank, total: this.ranks[rank].length, cards, wildCount: calcCardsWildCount(cards) };
    });
    pairs.sort(
      (a, b) =>
        a.total - b.total ||
        a.wildCount - b.wildCount ||
        getSinglePatternRank(a.rank, levelRank) - getSinglePatternRank(b.rank, levelRank),
    );
    for (const pair of pairs) {
      const key = getCardPatternKey(Kind.TRIPLE_CARRY_PAIR, top, triple[2]!.getSuit(), pair.rank);
      this.store(key, this.play(Kind.TRIPLE_CARRY_PAIR, top, [...triple, ...pair.cards]));
    }
  }

  /** The first cards of a rank. A wild that stands for another card is copied, as its face is about to change. */
  private take(rank: Rank, count: number): GuandanCard[] {
    return this.ranks[rank].slice(0, count).map((card) => (card.isWildMatch() ? card.clone() : card));
  }

  private play(pattern: Kind, rank: Rank, cards: GuandanCard[]): GuandanCardPattern {
    const mainRank = getPatternRank(pattern, rank, this.options.levelRank);
    return new GuandanCardPattern({ pattern, mainRank, mainActualRank: rank, cards });
  }

  private store(key: string, play: GuandanCardPattern) {
    const readings = this.table.get(play.getPattern());
    if (readings) readings.set(key, play);
    else this.table.set(play.getPattern(), new Map([[key, play]]));
  }
}

/** A wild card in a straight flush takes on its suit. */
function inSuit(card: GuandanCard, suit: Suit): GuandanCard {
  if (!card.isWildFlag()) return card;
  const copy = card.clone();
  copy.setSuitAndRank(suit, card.getRank(), true);
  return copy;
}
