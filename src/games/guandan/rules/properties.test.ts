/*
 * Deals random hands and checks that independent ways through the rules agree. Each deal yields a
 * hand and a target play from the remaining cards; hints, the quick beat check, the readings and
 * the one-key arrange are then compared with slower or separate calculations. Failure messages
 * mostly name the cards and the level, so that a case can be rebuilt by hand.
 */
import { expect, test } from 'vitest';
import { seededRandom, shuffled } from '../../../cards/deck';
import { compareCardPattern } from './beatOrder';
import { quickArrangeCards } from './CardSortUtil';
import { canBeat } from './canBeat';
import { guandanDeck } from './deck';
import type { GuandanCard } from './GuandanCard';
import { GuandanCardAdapter } from './GuandanCardAdapter';
import { GUANDAN_CARD_PATTERN as Kind, type GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { GuandanCardPatternCalculator } from './GuandanCardPatternCalculator';
import { GuandanHandCards } from './GuandanHandCards';
import { recognizeFixedCards } from './recognizeFixedCards';
import { names } from './testCards';

/**
 * The fixed seed makes a failure repeatable. All tests draw from this one sequence, so an extra
 * draw, or running a test alone, changes the deals that follow.
 */
const random = seededRandom(20);
const upTo = (limit: number) => Math.floor(random() * limit);
/**
 * The list must not be empty, or the result is undefined despite its type.
 */
const pick = <T>(list: readonly T[]): T => list[upTo(list.length)]!;

interface Deal {
  levelRank: Rank;
  calculator: GuandanCardPatternCalculator;
  /** Frozen, so that whoever sorts it fails. */
  hand: readonly GuandanCard[];
  /** Some play of the cards that are not in the hand. */
  target: GuandanCardPattern;
}

/** Cards of few neighbouring ranks make many plays; a wild card is in every other hand. */
function deal(size: number, rankCount: number): Deal {
  const levelRank = upTo(13);
  const lowest = upTo(13);
  // The window of ranks wraps around: with lowest 11 and a rankCount of 4 it takes 11, 12, 0 and
  // 1. Adding 13 keeps the remainder from going negative. Wild cards and ids from 52 up get in
  // regardless.
  const isNear = (card: GuandanCard) =>
    card.isWildFlag() || card.getActualId() >= 52 || (card.getActualRank() - lowest + 13) % 13 < rankCount;
  const cards = shuffled(GuandanCardAdapter.toGuanDanCards(guandanDeck, levelRank).filter(isNear), random);
  // splice also removes the hand from cards, so the target below can't share a card with it.
  const hand = Object.freeze(cards.splice(0, size));
  const calculator = new GuandanCardPatternCalculator(levelRank);
  const others = calculator.calcAllPatternsCardPatterns(
    cards.filter((card) => !card.isWildFlag()).slice(0, 12),
  );
  // Picking a group first and then a play in it gives kinds with few plays the same chance as
  // kinds with many.
  return { levelRank, calculator, hand, target: pick([...pick([...others.values()]).values()]) };
}

/**
 * Each number from 1 up is a bit mask, so the empty set is left out: 5, binary 101, takes the
 * first and third cards. The count doubles with each card, so hands must stay small.
 */
const subsets = (cards: readonly GuandanCard[]) =>
  Array.from({ length: 2 ** cards.length - 1 }, (_, i) => cards.filter((_, bit) => ((i + 1) >> bit) & 1));

test('every hint is a legal play of held cards that beats the target', () => {
  for (let i = 0; i < 1500; i++) {
    const { hand, levelRank, calculator, target } = deal(pick([6, 12, 27]), pick([5, 13]));
    const model = new GuandanHandCards({ cards: [...hand], levelRank });
    // Every other round arranges the hand first, so hints are also tested on grouped cards.
    if (i % 2) model.quickArrangeCards();
    const hints = [...model.calcLargerCardPatternsForPromptV2(target), ...model.getPromptCardPatterns1()];
    for (const hint of hints) {
      const held = new Set(hint.getCards().map((card) => model.getRawCardByCard(card)));
      // No card may serve twice, each must be an object from the hand, and together they must beat
      // the target in some reading.
      const isLegal =
        held.size === hint.getCardCount() &&
        hand.filter((card) => held.has(card)).length === held.size &&
        calculator.calcLargerCardPatternsWithFixedCards([...held], target).length > 0;
      if (!isLegal) expect.fail(`${names(hint.getCards())} from ${names(hand)}, level ${levelRank}`);
    }
    expect(hints.length > 0).toBe(model.hasAnyLargerPattern(target));
  }
});

test('a hand can beat a play when one of all its subsets does', () => {
  const answers = { true: 0, false: 0 };
  for (let i = 0; i < 1500; i++) {
    const { hand, levelRank, calculator, target } = deal(7, pick([2, 4, 6]));
    const found = subsets(hand).some(
      (cards) => calculator.calcLargerCardPatternsWithFixedCards(cards, target).length > 0,
    );
    answers[`${found}`]++;
    const question = `${names(hand)}, level ${levelRank}, against ${names(target.getCards())}`;
    expect(canBeat(hand, target, levelRank), question).toBe(found);
  }
  // Guards against deals so one-sided that the comparison above would prove little.
  expect(Math.min(answers.true, answers.false)).toBeGreaterThan(300);
});

test('a play is read the same in every order of its cards, and two plays never beat each other', () => {
  const nameOf = (play: GuandanCardPattern) => `${Kind[play.getPattern()]} ${play.getMainRank()}`;
  for (let i = 0; i < 5000; i++) {
    const { hand, levelRank, calculator, target } = deal(1 + upTo(6), pick([1, 2, 3, 5]));
    const mixed = shuffled(hand, random);
    const readings = calculator.calcCardPatternsWithFixedCards(hand);
    expect(calculator.calcCardPatternsWithFixedCards(mixed).map(nameOf)).toEqual(readings.map(nameOf));

    const play = recognizeFixedCards([...hand], levelRank);
    // The single reading may fail only where the full list is empty too.
    expect(play.getPattern() === Kind.OTHER, names(hand)).toBe(readings.length === 0);
    // Of two pairs and a wild the first pair becomes the triple.
    const isByOrder = play.getPattern() === Kind.TRIPLE_CARRY_PAIR && play.getWildCount() > 0;
    if (!isByOrder) expect(nameOf(recognizeFixedCards(mixed, levelRank))).toBe(nameOf(play));

    // Both results may be -2, but 1 both ways would mean that each beats the other.
    for (const reading of [...readings, play]) {
      expect([compareCardPattern(reading, target), compareCardPattern(target, reading)]).not.toEqual([1, 1]);
    }
  }
});

test('the one-key arrange places every card once, in plays that the rules know', () => {
  for (let i = 0; i < 500; i++) {
    const { hand, levelRank, calculator } = deal(27, 13);
    const plays = quickArrangeCards(hand, levelRank);
    // Ids of the objects are compared, because the deck holds equal cards twice.
    const placed = plays.flatMap((play) => play.getCards().map((card) => card.getUUID()));
    expect(placed.sort()).toEqual(hand.map((card) => card.getUUID()).sort());
    for (const play of plays) {
      // Goes back to the hand's own cards, so the rules read them without the roles that the
      // arrange gave to wild cards.
      const cards = hand.filter((card) => play.containsCardByUUID(card));
      const readings = calculator.calcCardPatternsWithFixedCards(cards);
      expect(readings.length, names(cards)).toBeGreaterThan(0);
    }
  }
});
