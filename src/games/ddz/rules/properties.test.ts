/*
 * Deals random situations from a seeded deck and measures the quick rules against a search over
 * the subsets of a small hand. Each deal draws the play to beat, then a narrow hand, then looks at
 * twenty cards of the rest, so the three share no card. The legal subsets are the yardstick for
 * canBeat, while isLegalPlay judges the hints of both hands. The play is drawn first because what
 * is taken leaves the stock.
 */
import { groupBy, range } from 'es-toolkit';
import { expect, test } from 'vitest';
import { CardCodec } from '../../../cards/CardCodec';
import { type Random, seededRandom, shuffled } from '../../../cards/deck';
import { canBeat } from './canBeat';
import { DdzCardType as Type } from './DdzDef';
import { ddzDeck } from './deck';
import { isLegalPlay } from './isLegalPlay';
import { guessType, isChain, mainPointOf, shapes } from './patterns';
import { findTips } from './rankTips';

/** A shuffled deck from which cards are taken by point. */
class Stock {
  readonly cards: number[];

  constructor(private readonly random: Random) {
    this.cards = shuffled(ddzDeck, random);
  }

  below(limit: number): number {
    return Math.floor(this.random() * limit);
  }

  /**
   * Gives fewer cards than asked when the point has run short, and none for a point above 17.
   */
  take(point: number, count: number): number[] {
    const cards = this.cards.filter((card) => CardCodec.point(card) === point).slice(0, count);
    for (const card of cards) this.cards.splice(this.cards.indexOf(card), 1);
    return cards;
  }

  /** Most often no play yet: kickers may be missing or not allowed. */
  takePlay(type: Type): number[] {
    const shape = shapes[type];
    if (!shape) return [...this.take(16, 1), ...this.take(17, 1)];
    const length = isChain(shape) ? shape.shortest + this.below(3) : 1;
    // Keeps a chain from passing the ace: a straight of 7 gets below(6), so it starts at 8 at most
    // and ends at 14. A body of one point may lie anywhere from 3 to 17.
    const low = 3 + this.below((isChain(shape) ? 13 : 16) - length);
    const kickers = range(shape.kickers * length).map(() => 3 + this.below(15));
    return [
      ...range(low, low + length).flatMap((point) => this.take(point, shape.width)),
      ...kickers.flatMap((point) => this.take(point, shape.kickerWidth)),
    ];
  }

  /** Mostly triples in a row: planes and what answers them hardly come up in fair hands. */
  takeNarrowHand(): number[] {
    const low = 3 + this.below(13);
    const high = low + this.below(5);
    // Six of the nine entries ask for a triple, but the last play may have left fewer cards of the
    // point.
    const body = range(low, high + 1).flatMap((point) =>
      this.take(point, [1, 2, 3, 3, 3, 3, 3, 3, 4][this.below(9)]!),
    );
    return [...body, ...this.cards.splice(0, this.below(2))];
  }
}

/** Every set of the cards; sets that differ only in suits count once. */
function subsetsOf(cards: readonly number[]): number[][] {
  const groups = Object.values(groupBy(cards, CardCodec.point));
  // A point with n cards multiplies the sets by n + 1, so five triples and one card of a sixth
  // point give 4^5 * 2 = 2048.
  return groups.reduce<number[][]>(
    (sets, group) =>
      sets.flatMap((set) => range(group.length + 1).map((count) => [...set, ...group.slice(0, count)])),
    [[]],
  );
}

/** Those with single kickers more often: there the hints leave answers out. */
const types = [
  ...range(Type.SINGLE, Type.FOUR_TWO_PAIR + 1),
  ...[Type.TRIPLE_ONE, Type.PLANE_WING_SINGLE, Type.PLANE_WING_SINGLE, Type.PLANE_WING_SINGLE],
];

test('a search over all cards of a hand finds no fault with hints, recognition or beating', () => {
  const random = seededRandom(11);
  let unhinted = 0;
  for (let i = 0; i < 8000; i++) {
    const stock = new Stock(random);
    const type = types[i % types.length]!;
    // Frozen: nobody may change a list that was only lent.
    const last = Object.freeze(stock.takePlay(type));
    // Drops draws whose kickers ran short, formed a bomb or fell on a point of the body.
    if (guessType(last, type) !== type) continue;
    const hand = Object.freeze(stock.takeNarrowHand());
    const fairHand = Object.freeze(stock.cards.slice(0, 20));
    const context = JSON.stringify({ hand, fairHand, last, type });

    for (const own of [hand, fairHand])
      for (const { cards } of findTips(own, last, type, false)) {
        const areOwn = new Set(cards).size === cards.length && cards.every((card) => own.includes(card));
        expect(areOwn && isLegalPlay(cards, last, type, false), context).toBe(true);
      }

    const answers = subsetsOf(hand).filter((cards) => isLegalPlay(cards, last, type, false));
    expect(canBeat(hand, last, type), context).toBe(answers.length > 0);
    if (answers.length && !findTips(hand, last, type, false).length) unhinted++;
    for (const answer of answers) {
      const answerType = guessType(answer, type);
      // Neither the type nor the main point may depend on the order of the cards.
      const mixed = shuffled(answer, random);
      expect([guessType(mixed, type), mainPointOf(mixed)], context).toEqual([
        answerType,
        mainPointOf(answer),
      ]);
      // Beating goes one way: what beats the last play must not be beaten by it.
      expect(isLegalPlay(last, answer, answerType, false), context).toBe(false);
    }
  }
  // Without enough such deals, canBeat would hardly be tried where no hint points to an answer.
  expect(unhinted).toBeGreaterThan(10);
});
