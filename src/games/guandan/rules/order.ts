import { type Comparison, comparePattern } from './beatOrder';
import type { GuandanCard } from './GuandanCard';
import {
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
  GUANDAN_CARD_SUIT as Suit,
} from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { getSinglePatternRank } from './kinds';

/** From the left column of the hand to the right. */
const columnOrder = [
  Kind.BOMB_JOKER,
  Kind.BOMB_10,
  Kind.BOMB_9,
  Kind.BOMB_8,
  Kind.BOMB_7,
  Kind.BOMB_6,
  Kind.STRAIGHT_FLUSH,
  Kind.BOMB_5,
  Kind.BOMB_4,
  Kind.TRIPLE_STRAIGHT,
  Kind.DOUBLE_STRAIGHT,
  Kind.TRIPLE_CARRY_PAIR,
  Kind.SINGLE_STRAIGHT,
  Kind.TRIPLE,
  Kind.PAIR,
  Kind.SINGLE,
  Kind.EMPTY,
];

const suitOrder: Partial<Record<Suit, number>> = {
  [Suit.HEARTS]: 5,
  [Suit.DIAMONDS]: 4,
  [Suit.CLUBS]: 3,
  [Suit.SPADES]: 2,
  [Suit.SPECIALSUITS]: 1,
};

/** How suits break ties; not the order of the suit numbers, which `sortCards` uses. */
export const getSuitOrder = (suit: Suit) => suitOrder[suit] ?? 0;

export function getPatternDisplayPriority(pattern: Kind): number {
  const place = columnOrder.indexOf(pattern);
  return place < 0 ? -1 : columnOrder.length - place;
}

/** Strongest first, in place. */
export function sortCards(cards: GuandanCard[], levelRank: Rank): GuandanCard[] {
  return cards.sort(
    (a, b) =>
      getSinglePatternRank(b.getRank(), levelRank) - getSinglePatternRank(a.getRank(), levelRank) ||
      b.getSuit() - a.getSuit(),
  );
}

export function compareCardPatternForSort(x: GuandanCardPattern, y: GuandanCardPattern): Comparison {
  if (x.getPattern() !== y.getPattern()) return comparePattern(x.getPattern(), y.getPattern());
  const topSuit = (play: GuandanCardPattern) =>
    getSuitOrder(play.getLastMainCard()?.getSuit() ?? Suit.INVALID);
  const difference =
    x.getMainRank() - y.getMainRank() ||
    topSuit(x) - topSuit(y) ||
    Number(x.existWildCard()) - Number(y.existWildCard());
  return difference === 0 ? 0 : difference > 0 ? 1 : -1;
}

/**
 * Weakest first, in place. It has to be this bubble sort: kinds that don't compare swap whenever they meet, so
 * which reading of some cards ends up last, and counts as the strongest, depends on these very steps.
 */
export function sortCardPatterns(plays: GuandanCardPattern[]) {
  for (let end = plays.length - 1; end > 0; end--) {
    for (let i = 0; i < end; i++) {
      const [left, right] = [plays[i]!, plays[i + 1]!];
      const order = compareCardPatternForSort(left, right);
      if (order === 1 || order === -2) {
        plays[i] = right;
        plays[i + 1] = left;
      }
    }
  }
}

/** Plays of bomb kinds, those with the fewest wild cards first and the weaker one before the stronger; in place. */
export const sortByLessWild = (plays: GuandanCardPattern[]): GuandanCardPattern[] =>
  plays.sort((x, y) => x.getWildCount() - y.getWildCount() || compareCardPatternForSort(x, y));

/** In the order of the hand's columns, in place. */
export function sortCardPatternsForDisplay(plays: GuandanCardPattern[]) {
  plays.sort(
    (x, y) =>
      getPatternDisplayPriority(y.getPattern()) - getPatternDisplayPriority(x.getPattern()) ||
      compareCardPatternForSort(y, x),
  );
}

/** The top rank of the straights in which the ace is the lowest card. */
const lowAceTop: Partial<Record<Kind, Rank>> = {
  [Kind.SINGLE_STRAIGHT]: Rank.FIVE,
  [Kind.STRAIGHT_FLUSH]: Rank.FIVE,
  [Kind.DOUBLE_STRAIGHT]: Rank.THREE,
  [Kind.TRIPLE_STRAIGHT]: Rank.TWO,
};

/**
 * As a play lies on the table, in place: ranks rising, but a triple before its pair and a low ace first. A wild
 * card lies where the card that it stands for would.
 */
export function sortCardsForTakeOut(
  cards: GuandanCard[],
  pattern: Kind,
  mainRank: Rank,
  levelRank: Rank,
): GuandanCard[] {
  const comesFirst = (rank: Rank) =>
    pattern === Kind.TRIPLE_CARRY_PAIR
      ? rank === mainRank || getSinglePatternRank(rank, levelRank) === mainRank
      : rank === Rank.ACE && mainRank === lowAceTop[pattern];
  const place = (card: GuandanCard) => (comesFirst(card.getRank()) ? -1 : card.getRank());
  return cards.sort(
    (a, b) =>
      place(a) - place(b) ||
      Number(a.isWildFlag()) - Number(b.isWildFlag()) ||
      getSuitOrder(b.getSuit()) - getSuitOrder(a.getSuit()),
  );
}
