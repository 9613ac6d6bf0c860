/*
 * Measures the hints, the list of every play and the one-key arrange of Guandan, each over the
 * same 10,000 hands from a fixed seed. One pass over all hands picks the candidates, a second one
 * settles which is slowest. That hand is printed with its level and target, so that a slow case
 * can be played through again.
 */
import { CardCodec } from '../../src/cards/CardCodec';
import { seededRandom, shuffled } from '../../src/cards/deck';
import { quickArrangeCards } from '../../src/games/guandan/rules/CardSortUtil';
import { guandanDeck } from '../../src/games/guandan/rules/deck';
import { GuandanCardAdapter } from '../../src/games/guandan/rules/GuandanCardAdapter';
import {
  GUANDAN_CARD_PATTERN as Kind,
  GUANDAN_CARD_RANK as Rank,
} from '../../src/games/guandan/rules/GuandanCardDefine';
import { GuandanCardPattern } from '../../src/games/guandan/rules/GuandanCardPattern';
import { GuandanCardPatternCalculator } from '../../src/games/guandan/rules/GuandanCardPatternCalculator';
import { GuandanHandCards } from '../../src/games/guandan/rules/GuandanHandCards';
import type { Figure } from './figure';

interface Hand {
  cards: number[];
  levelRank: Rank;
  /** The weakest play of some kind, so that nearly everything in the hand beats it. */
  target: GuandanCardPattern;
}

const targetKinds = [Kind.SINGLE, Kind.PAIR, Kind.TRIPLE, Kind.TRIPLE_CARRY_PAIR, Kind.SINGLE_STRAIGHT];

function randomHands(count: number): Hand[] {
  const random = seededRandom(1);
  // A hand is a quarter of two packs, 108 / 4 = 27. Levels repeat after 13 hands and targets after
  // 5, so any 65 hands in a row have each pairing of the two once.
  return Array.from({ length: count }, (_, i) => ({
    cards: shuffled(guandanDeck, random).slice(0, 27),
    levelRank: i % 13,
    target: new GuandanCardPattern({ pattern: targetKinds[i % targetKinds.length], mainRank: Rank.INVALID }),
  }));
}

/**
 * The time of the slowest of 10,000 hands. The slowest fifty are run again and count with their best time, as a
 * single run may have met the compiler or the garbage collector.
 */
function slowest(name: string, run: (hand: Hand) => void): number {
  const time = (hand: Hand) => {
    const start = performance.now();
    run(hand);
    return performance.now() - start;
  };
  const bySpeed = randomHands(10_000)
    .map((hand) => ({ hand, ms: time(hand) }))
    .sort((a, b) => b.ms - a.ms);
  // A hand that took 30 ms because of a pause and then 2 ms at best counts as 2 and falls back in
  // the order. Hands outside the first fifty aren't looked at again.
  const [worst] = bySpeed
    .slice(0, 50)
    .map(({ hand }) => ({ hand, ms: Math.min(...Array.from({ length: 5 }, () => time(hand))) }))
    .sort((a, b) => b.ms - a.ms);
  const { hand, ms } = worst!;
  const cards = CardCodec.sortHand(hand.cards).map(CardCodec.shortLabel).join(' ');
  console.log(`${name}: slowest ${ms.toFixed(2)} ms, first run at most ${bySpeed[0]!.ms.toFixed(2)} ms`);
  // Indexing the enums by number gives back the names.
  console.log(`  ${cards}, level ${Rank[hand.levelRank]}, against ${Kind[hand.target.getPattern()]}`);
  return ms;
}

const toCards = ({ cards, levelRank }: Hand) => GuandanCardAdapter.toGuanDanCards(cards, levelRank);

export const figures: Figure[] = [
  {
    name: 'Guandan: hints of the slowest of 10,000 hands',
    unit: 'ms',
    atMost: 16,
    // Converting the cards happens inside the measured call, here and in the other two figures, so
    // its time counts too.
    measure: () =>
      slowest('hints', (hand) =>
        new GuandanHandCards({
          cards: toCards(hand),
          levelRank: hand.levelRank,
        }).calcLargerCardPatternsForPromptV2(hand.target),
      ),
  },
  {
    name: 'Guandan: every play of the slowest of 10,000 hands',
    unit: 'ms',
    atMost: 16,
    measure: () =>
      slowest('every play', (hand) =>
        new GuandanCardPatternCalculator(hand.levelRank).calcAllPatternsCardPatterns(toCards(hand)),
      ),
  },
  {
    name: 'Guandan: one-key arrange of the slowest of 10,000 hands',
    unit: 'ms',
    atMost: 100,
    measure: () => slowest('one-key arrange', (hand) => quickArrangeCards(toCards(hand), hand.levelRank)),
  },
];
