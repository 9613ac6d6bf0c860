/*
 * Works out which plays to suggest against a target. The loose cards and the full hand are
 * searched separately, and the results are ranked together with the locked groups, by one scheme
 * for a bomb target and another for an ordinary one. Play keys keep a later tier from repeating an
 * earlier one. Once the order stands, natural cards are chosen anew for the suggestions, and a
 * wider search supplies the backup list.
 */
import { compareCardPattern } from './beatOrder';
import { filterCardPatternsForPrompt, reselectCardsOfCardPatterns } from './filters';
import type { GuandanCard } from './GuandanCard';
import { GUANDAN_CARD_PATTERN as Kind, type GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { GuandanCardPatternCalculator } from './GuandanCardPatternCalculator';
import { type CardsByRank, groupByRank } from './groupByRank';
import { isBombKindPattern } from './kinds';
import { getSuitOrder, sortByLessWild, sortCardPatterns } from './order';

/** What the hints have to know of a hand. */
export interface HintHand {
  levelRank: Rank;
  cards: readonly GuandanCard[];
  /** The cards in no locked group. */
  unlocked: readonly GuandanCard[];
  lockedGroups: readonly GuandanCardPattern[];
  isInStraightFlush(card: GuandanCard): boolean;
}

export interface Hints {
  /** What to offer, one after the other: plays that break nothing up first, bombs last. */
  tiered: GuandanCardPattern[];
  /** Whatever else beats the target, for when there is nothing better. */
  backup: GuandanCardPattern[];
}

export function buildHints(hand: HintHand, target: GuandanCardPattern): Hints {
  const calculator = new GuandanCardPatternCalculator(hand.levelRank);
  const beating = (cards: readonly GuandanCard[], prompt = true) => {
    const plays = calculator.calcLargerCardPatterns([...cards], target, prompt);
    // Reselecting has to come first: the filter drops a triple that carries two wild cards, so in
    // the other order it could never get another pair.
    return filterCardPatternsForPrompt(reselectCardsOfCardPatterns(plays, cards, hand.levelRank));
  };
  const tiers = isBombKindPattern(target.getPattern()) ? tiersOverBomb : tiersOverOrdinary;
  const tiered = tiers(hand, target, beating);
  repickCards(hand, tiered);

  const backup = beating(hand.cards, false);
  const keys = new Set(backup.map((play) => play.getKey()));
  // A suggestion that the wider search missed is added, so each key in `tiered` is in `backup`
  // too.
  backup.push(...tiered.filter((play) => !keys.has(play.getKey())));
  return { tiered, backup };
}

type FindBeating = (cards: readonly GuandanCard[]) => GuandanCardPattern[];

function tiersOverBomb(hand: HintHand, target: GuandanCardPattern, beating: FindBeating) {
  const keys = new TakenKeys();
  const unlocked = beating(hand.unlocked);
  const isWhole = wholeRankTest(hand.unlocked);
  const locked = hand.lockedGroups.filter((group) => compareCardPattern(group, target) > 0);
  // `take` keeps every locked group but records its key, so the tiers below don't offer the same
  // play from other cards.
  const best = [...keys.takeNew(unlocked.filter(isWhole)), ...keys.take(locked)];
  // Straight flushes are left out before `takeNew` sees them, so their keys stay free and the
  // search of the full hand can still bring them in.
  const others = keys.takeNew(unlocked.filter((play) => play.getPattern() !== Kind.STRAIGHT_FLUSH));
  const rest = keys.takeNew(beating(hand.cards));
  // Each tier is sorted by itself: a locked bomb with a wild card still comes before a natural one
  // of a later tier.
  return [best, others, rest].flatMap(sortByLessWild);
}

function tiersOverOrdinary(hand: HintHand, target: GuandanCardPattern, beating: FindBeating) {
  const keys = new TakenKeys();
  const isSameKind = (play: GuandanCardPattern) => play.getPattern() === target.getPattern();
  const isBomb = (play: GuandanCardPattern) => isBombKindPattern(play.getPattern());
  const smallRanks = withoutBombsAndWilds(hand.unlocked);
  const small = beating(smallRanks);
  const unlocked = beating(hand.unlocked);
  const locked = hand.lockedGroups.filter((group) => compareCardPattern(group, target) > 0);

  // Against a pair, two sevens out of three fail the whole-rank test. Their key isn't taken yet,
  // so they can return in `bySplitting`.
  const best = keys.takeNew(small.filter(isSameKind).filter(wholeRankTest(smallRanks)));
  best.push(...keys.take(locked.filter(isSameKind)));
  const bySplitting = keys.takeNew(unlocked.filter(isSameKind));
  const bombs = keys.takeNew([...small, ...unlocked].filter(isBomb));
  bombs.push(...locked.filter(isBomb));
  sortCardPatterns(best);
  sortCardPatterns(bySplitting);
  return [...best, ...bySplitting, ...sortByLessWild(bombs)];
}

/** So that no two hints look alike. */
class TakenKeys {
  private readonly keys = new Set<string>();

  take(plays: GuandanCardPattern[]): GuandanCardPattern[] {
    for (const play of plays) this.keys.add(play.getKey());
    return plays;
  }

  takeNew(plays: GuandanCardPattern[]): GuandanCardPattern[] {
    // The key is recorded during the filtering, so of two plays with one key in the same list only
    // the first stays.
    return plays.filter((play) => {
      const isNew = !this.keys.has(play.getKey());
      this.keys.add(play.getKey());
      return isNew;
    });
  }
}

function withoutBombsAndWilds(cards: readonly GuandanCard[]): readonly GuandanCard[] {
  if (cards.length < 2) return cards;
  const ranks = groupByRank(cards);
  // Wild cards count toward the rank they show: three natural level cards and a wild one showing
  // that rank make four, so all of them go.
  return cards.filter((card) => ranks.get(card.getRank())!.length < 4 && !card.isWildFlag());
}

/** Whether a play breaks up no rank of the cards. */
function wholeRankTest(cards: readonly GuandanCard[]) {
  const ranks = groupByRank(cards);
  return (play: GuandanCardPattern) =>
    play.getPattern() !== Kind.SINGLE_STRAIGHT &&
    !play.existWildCard() &&
    [...groupByRank(play.getCards())].every(([rank, group]) => group.length === ranks.get(rank)?.length);
}

/**
 * Takes the cards of each rank that the hand can best do without: those of a straight flush last. No wild card takes
 * the place of a natural one, as the hint may hold that wild card already.
 */
function repickCards(hand: HintHand, hints: GuandanCardPattern[]) {
  // `filter` makes a copy, so the sort below doesn't reorder the hand. Grouping keeps the sorted
  // order within each rank.
  const naturals = hand.cards.filter((card) => !card.isWildFlag());
  const ranks: CardsByRank = groupByRank(
    naturals.sort(
      (a, b) =>
        Number(hand.isInStraightFlush(a)) - Number(hand.isInStraightFlush(b)) ||
        getSuitOrder(b.getSuit()) - getSuitOrder(a.getSuit()) ||
        b.getUUID() - a.getUUID(),
    ),
  );
  for (const hint of hints) {
    // Locked groups keep their own cards, and a straight flush would lose its suit if its cards
    // were swapped by rank.
    if (hint.getLockFlag() || hint.getPattern() === Kind.STRAIGHT_FLUSH) continue;
    // Fresh iterators for each hint: within a hint no natural card is used twice, while different
    // hints may share cards.
    const nextOf = new Map([...ranks].map(([rank, cards]) => [rank, cards.values()]));
    hint.setCards(
      hint.getCards().map((card) => (card.isWildFlag() ? card : nextOf.get(card.getRank())!.next().value!)),
    );
  }
}
