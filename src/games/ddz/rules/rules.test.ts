/*
 * Checks the rules against tables of examples in which cards are written as text. cardsOf turns a
 * text into cards and textOf turns results back, so most rows compare points and leave suits out.
 * The tables go from recognising and beating plays through hand weights and hints to what is
 * raised or passed on the own turn, then to taps, swipes, the layout on the table and the card
 * counter. Rows about the own turn get their table record from tableOf, which fills in whatever a
 * row leaves out.
 */
import { expect, test } from 'vitest';
import { CardCodec } from '../../../cards/CardCodec';
import { canBeat } from './canBeat';
import { DdzCardPromotMgr } from './DdzCardPromotMgr';
import { DdzCardType as Type } from './DdzDef';
import { DdzHandWeight } from './DdzHandWeight';
import { DdzOutCardSort } from './DdzOutCardSort';
import { DdzSurplusTracker } from './DdzSurplusTracker';
import { DdzTipHelper } from './DdzTipHelper';
import { ddzDeck } from './deck';
import { isLegalPlay } from './isLegalPlay';
import { DdzPromptMode } from './rankTips';
import type { DdzTurnTable } from './turnTable';

/**
 * The index is the comparison point less 3, so "3" stands for point 3 and "big" for 17.
 */
const names = ['3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K', 'A', '2', 'small', 'big'];
const nameOf = (card: number) => names[CardCodec.point(card) - 3]!;
const textOf = (cards: readonly number[]) => cards.map(nameOf).join(' ');

/** "3 3 big": diamond three, club three, big joker. */
function cardsOf(text: string): readonly number[] {
  // Taking from a copy gives repeated names different suits, while equal texts in separate calls
  // give the very same cards. A text must not name a card more often than the deck holds it, since
  // splice at index -1 would take the last card.
  const deck = [...ddzDeck];
  const take = (name: string) =>
    deck.splice(
      deck.findIndex((card) => nameOf(card) === name),
      1,
    )[0]!;
  // An empty text splits into one empty name, which the filter drops, so it stands for no cards.
  return Object.freeze(text.split(' ').filter(Boolean).map(take));
}

// The point is expected even for invalid cards, where it is that of the largest group. Triples of
// 3, 4, 5 and 7 compare at 7 although the body ends at 5, because the wings form a triple too.
// With 3 3 3 4 4 4 3 5 the fourth 3 spoils the body, which needs exactly three cards of each
// point.
test.each<[cards: string, type: Type, point: number, following?: Type]>([
  ['', Type.INVALID, 0],
  ['small big', Type.JOKER_BOMB, 17],
  ['2 small', Type.INVALID, 16],
  ['5 5 5 small', Type.TRIPLE_ONE, 5],
  ['2 2 2 3', Type.TRIPLE_ONE, 15],
  ['4 4 3 3 3', Type.TRIPLE_TWO, 3],
  ['3 3 3 small big', Type.INVALID, 3],
  ['10 J Q K A', Type.STRAIGHT, 14],
  ['J Q K A 2', Type.INVALID, 15],
  ['3 4 5 6 7 8 9 10 J Q K A', Type.STRAIGHT, 14],
  ['3 3 4 4', Type.INVALID, 4],
  ['3 3 4 4 5 5', Type.DOUBLE_STRAIGHT, 5],
  ['3 3 3 3 5 5', Type.FOUR_TWO_SINGLE, 3],
  ['3 3 3 3 small big', Type.INVALID, 3],
  ['3 3 3 3 K K A A', Type.FOUR_TWO_PAIR, 3],
  ['3 3 3 3 4 4 4 4', Type.INVALID, 4],
  ['3 3 3 4 4 4', Type.PLANE, 4],
  ['3 3 3 4 4 4 5 5', Type.PLANE_WING_SINGLE, 4],
  ['3 3 3 4 4 4 3 5', Type.INVALID, 3],
  ['3 3 3 4 4 4 small big', Type.INVALID, 4],
  ['3 3 3 4 4 4 5 5 5 6', Type.INVALID, 5],
  ['2 2 2 A A A 3 4', Type.INVALID, 15],
  ['3 3 3 4 4 4 5 5 K K', Type.PLANE_WING_PAIR, 4],
  ['3 3 3 4 4 4 5 5 5 7 7 7', Type.PLANE_WING_SINGLE, 7],
  ['3 3 3 4 4 4 5 5 5 6 6 6', Type.PLANE, 6],
  ['3 3 3 4 4 4 5 5 5 6 6 6', Type.PLANE, 6, Type.PLANE],
  ['3 3 3 4 4 4 5 5 5 6 6 6', Type.PLANE_WING_SINGLE, 6, Type.PLANE_WING_SINGLE],
])('%s is of type %i and compares at %i', (text, type, point, following) => {
  const cards = cardsOf(text);
  expect([DdzTipHelper.guessType(cards, following), DdzTipHelper.mainPointOf(cards)]).toEqual([type, point]);
});

// Twelve cards show why the last play matters: the triples from 9 to Q would be a bare plane on a
// lead, but against a plane with single wings they are read as one too and win by 12 to 8.
test.each<[last: string, beating: string[], tooLow: string[]]>([
  ['', ['3', '3 3 3 4'], ['3 4', '']],
  ['2', ['small', 'big', '3 3 3 3'], ['A', 'small 3']],
  ['big', ['3 3 3 3'], ['small', '2 2 2']],
  ['3 4 5 6 7', ['4 5 6 7 8', '9 9 9 9'], ['4 5 6 7 8 9', '3 4 5 6 7']],
  ['8 8 8 3', ['9 9 9 2', '9 9 9 9'], ['9 9 9 4 4', '7 7 7 2']],
  ['3 3 3 3', ['4 4 4 4', '2 2 2 2', 'small big'], ['A A A K']],
  ['small big', [], ['2 2 2 2', '2']],
  ['3 3 3 3 8 9', ['4 4 4 4 5 6', '4 4 4 4 5 5', '4 4 4 4'], []],
  ['6 6 6 7 7 7 8 8 8 3 4 5', ['9 9 9 10 10 10 J J J Q Q Q'], ['3 3 3 4 4 4 5 5 5 9 10 J']],
])('%s is beaten by the right plays', (last, beating, tooLow) => {
  // The type is left open, so isLegalPlay has to work it out from the last cards. An empty last
  // play is a lead.
  const isLegal = (text: string) => isLegalPlay(cardsOf(text), cardsOf(last), Type.INVALID, !last);
  // Filtering keeps the order, so one comparison shows both that the first list passes and that
  // nothing of the second does.
  expect([...beating, ...tooLow].filter(isLegal)).toEqual(beating);
});

// A lower weight is a better hand, since bestFirst in rankTips sorts by it ascending. The number
// of singles is checked as well because it decides there between equal weights.
test.each<[hand: string, weight: number, single: number]>([
  ['', 0, 0],
  ['3 4 5 6 7', 20, 0],
  ['3 3 3 4 4 4', -10, 0],
  ['2 2 2 2', -20, 0],
  ['small big', -20, 0],
  ['small 2', 14, 2],
  ['3 4 5 6 7 8 8 9 9 10 10', 30, 0],
  ['3 3 4 4 5 5 6 7 8', 40, 3],
  ['3 3 3 4 4 4 5 6 7 8 9', 10, 0],
  ['3 4 5 5 7 8 9 10 J Q K 2 2 small', 64, 3],
])('%s weighs %i with %i singles', (hand, weight, single) => {
  expect(DdzHandWeight.calc(cardsOf(hand))).toEqual({ weight, single });
});

// The order counts: plays of the same type come from low to high, then the bombs, then the rocket.
// Kickers are expected to spare pairs, so 5 5 5 takes the 8 and not a 9. The last two rows get no
// hints, one against the rocket and one against no cards.
test.each<[hand: string, last: string, hints: string[]]>([
  ['3 4 5 5 7 8 9 10 J Q K 2 2 small', '6', ['7', '8', '9', '10', 'J', 'Q', 'K', '2', 'small']],
  ['3 3 4 4 5 5 6 6 7 7 9 9 K K 2', '4 4', ['5 5', '6 6', '7 7', '9 9', 'K K']],
  ['3 4 5 6 7 8 9 10 J', '3 4 5 6 7', ['4 5 6 7 8', '5 6 7 8 9', '6 7 8 9 10', '7 8 9 10 J']],
  ['5 5 5 8 9 9 J Q Q 2 2', '4 4 4 3', ['5 5 5 8']],
  ['5 5 5 8 9 9 J Q Q 2 2', '4 4 4 3 3', ['5 5 5 9 9']],
  [
    '5 5 5 6 6 6 7 7 7 9 J Q K 2 small big',
    '3 3 3 4 4 4 8 10',
    ['5 5 5 6 6 6 9 J', '6 6 6 7 7 7 9 J', 'small big'],
  ],
  ['6 6 6 6 9 10 J Q K 2', '3 3 3 3 4 5', ['6 6 6 6 9 10', '6 6 6 6']],
  ['3 3 3 4 4 4 4 8 8 8 9 2', '5 5 5 6', ['8 8 8 9', '4 4 4 4']],
  ['3 3 3 3 7 7 7 8 8 8 9 10 J', '4 4 4 5 5 5 6 6 9 9', ['3 3 3 3']],
  ['3 3 3 3 5 5 5 5 small big', '4 4 4 4', ['5 5 5 5', 'small big']],
  ['5 5 5 5', 'small big', []],
  ['5 5 5 5', '', []],
])('%s against %s gets its hints', (hand, last, hints) => {
  expect(DdzTipHelper.buildTips(cardsOf(hand), cardsOf(last), Type.INVALID, false).map(textOf)).toEqual(
    hints,
  );
});

// Covers answers that exist only with kickers the hints leave out, such as a joker or a split
// pair. J J J as wings lifts the plane from 3 to 5 to point 11, above 9. Against eight cards this
// fails, since two triples take only two single wings and the plane of 3 and 4 stays below 6.
test.each<[hand: string, last: string, beats: boolean]>([
  ['5 5 5 small', '4 4 4 3', true],
  ['5 5 5', '4 4 4 3', false],
  ['5 5 5 6 6 6 9 9', '3 3 3 4 4 4 7 8', true],
  ['9 9 9 10 10 10 J J J Q Q Q', '6 6 6 7 7 7 8 8 8 3 4 5', true],
  ['3 3 3 4 4 4 5 5 5 J J J', '7 7 7 8 8 8 9 9 9 10 Q K', true],
  ['3 3 3 4 4 4 5 5 5 6 6 8', '7 7 7 8 8 8 9 9 9 10 Q K', false],
  ['3 3 3 4 4 4 J J J', '5 5 5 6 6 6 7 8', false],
])('%s has no hint against %s, but may beat it: %s', (hand, last, beats) => {
  expect(DdzTipHelper.buildTips(cardsOf(hand), cardsOf(last), Type.INVALID, false)).toEqual([]);
  expect(canBeat(cardsOf(hand), cardsOf(last), Type.INVALID)).toBe(beats);
});

interface Situation {
  /** The own seat is 0. */
  lordSeat?: number;
  lastActionWasPass?: boolean;
  /**
   * Indexed by seat, so [14, 1, 17] puts seat 1 on its last card. The own entry need not match the
   * cards in the hand.
   */
  handCounts?: number[];
  /** What the card counter shows; without it the counter isn't ready. */
  unseen?: string;
}

function tableOf(hand: string, last: string, situation: Situation = {}): DdzTurnTable {
  const { lordSeat = 0, lastActionWasPass = false, handCounts = [17, 17, 17], unseen } = situation;
  const surplus = new DdzSurplusTracker();
  if (unseen !== undefined) {
    // The reset has to come before the reduction, which then removes whatever is not listed and so
    // leaves just the unseen cards.
    surplus.reset();
    surplus.reduce(ddzDeck.filter((card) => !cardsOf(unseen).includes(card)));
  }
  return {
    selfSeat: 0,
    lordSeat,
    lastPlayCards: cardsOf(last),
    lastCardType: DdzTipHelper.guessType(cardsOf(last)),
    lastActionWasPass,
    surplus,
    getPlayerCnt: () => 3,
    getPlayer: (seat) => ({ handCount: handCounts[seat]! }),
    getSelfPlayer: () => ({ handCards: cardsOf(hand) }),
  };
}

/**
 * The gap at 6 keeps 3 4 5 5 apart from the straight from 7 to K, and the twos are a pair that a
 * single two would break.
 */
const mixed = '3 4 5 5 7 8 9 10 J Q K 2 2 small';
/**
 * The pairs from 3 to 7 form a chain, while 9 9 and K K stand alone and can go without breaking
 * it.
 */
const pairs = '3 3 4 4 5 5 6 6 7 7 9 9 K K 2';

// One hand is ranked in the three modes. SECOND_SINGLE_FIRST only swaps the two lowest singles, 7
// and 8, and BIG_FIRST sorts from high to low. In the default mode 9 9 and K K lead because they
// leave the chain of pairs whole, and in the last row the 9 that would split the only pair comes
// last.
test.each<[hand: string, last: string, ranked: string, mode?: DdzPromptMode]>([
  [mixed, '6', 'small/7/K/2/8/Q/9/10/J'],
  [mixed, '6', 'small/2/K/Q/J/10/9/8/7', DdzPromptMode.BIG_FIRST],
  [mixed, '6', '8/7/9/10/J/Q/K/2/small', DdzPromptMode.SECOND_SINGLE_FIRST],
  [pairs, '4 4', '9 9/K K/7 7/6 6/5 5'],
  ['7 9 9 J J Q Q', '6', '7/9/J/Q'],
  ['5 5 5 6 small big', '4', '6/5/small big/small/big'],
  ['7 7 7 9 9 9', '6', '9/7'],
  ['4 6 9 9 K 2', '3', '4/6/K/2/9'],
])('%s against %s ranks its hints', (hand, last, ranked, mode) => {
  const type = DdzTipHelper.guessType(cardsOf(last));
  const hints = DdzCardPromotMgr.findTips(cardsOf(hand), cardsOf(last), type, false, mode);
  expect(hints.map((hint) => textOf(hint.cards)).join('/')).toBe(ranked);
});

/**
 * The own seat is 0 and seat 1 plays next, so the last play came from the other farmer at seat 2.
 */
const beforeLandlord = { lordSeat: 1 };
/**
 * Seat 2 comes just before the own one, so after its pass the play to beat is that of the other
 * farmer at seat 1.
 */
const landlordPassed = { lordSeat: 2, lastActionWasPass: true };

// Several rows differ in one circumstance only. The big joker goes on a two once the small one is
// no longer unseen, and an 8 may leave a triple for a straight but not a four. With an opponent on
// the last card, the raised 8 and small joker are the first hints of the two special modes in the
// ranking table above.
test.each<[why: string, hand: string, last: string, situation: Situation, raised: string]>([
  ['no joker for a six', mixed, '6', {}, ''],
  ['past a farmer on the last card', mixed, '6', { handCounts: [14, 1, 17] }, '8'],
  ['stop a landlord on the last card', mixed, '6', { lordSeat: 1, handCounts: [14, 1, 17] }, 'small'],
  ['a joker for a two', '3 4 5 5 7 8 9 10 J Q K small', '2', {}, 'small'],
  ['the small joker may still come', '3 4 5 5 7 8 9 10 J Q K big', '2', { unseen: 'small' }, ''],
  ['the small joker is gone', '3 4 5 5 7 8 9 10 J Q K big', '2', { unseen: '3' }, 'big'],
  ['the rocket stays together', '3 3 5 small big 9 J', '2', {}, ''],
  ['the rest is one play', '5 5 5 6 small big', '4', {}, 'small big'],
  ['over the teammate for a better hand', pairs, '4 4', beforeLandlord, '9 9'],
  ['the teammate is about to win', pairs, '4 4', { lordSeat: 1, handCounts: [15, 9, 1] }, ''],
  ['the landlord has no pair left', pairs, '4 4', { lordSeat: 1, handCounts: [15, 1, 9] }, ''],
  ['no two over the teammate', '3 4 2', 'K', beforeLandlord, ''],
  ['a small single after the landlord passed', '7 9 9 J J Q Q', '6', landlordPassed, '7'],
  ['no ten after the landlord passed', '10 J J Q Q K K', '6', landlordPassed, ''],
  ['a four stays together', '4 5 6 7 8 8 8 8', '3 4 5 6 7', {}, ''],
  ['a triple may be broken', '4 5 6 7 8 8 8', '3 4 5 6 7', {}, '4 5 6 7 8'],
])('raises by itself: %s', (_, hand, last, situation, raised) => {
  const table = tableOf(hand, last, situation);
  const hints = DdzCardPromotMgr.findTips(cardsOf(hand), cardsOf(last), table.lastCardType, false);
  const choice = DdzCardPromotMgr.getPrompCardIndex(hints, table);
  // The choice is either an index into these hints or a list whose first entry is raised. An index
  // outside the hints or an empty list means that nothing is raised, which reads as an empty text.
  const hint = typeof choice === 'number' ? hints[choice] : choice[0];
  expect(textOf(hint?.cards ?? [])).toBe(raised);
});

// Neighbouring rows change what could still beat the play. An unseen J completes 7 8 9 10 J over 6
// to 10, whereas nothing tops a straight that ends at the ace. Four unseen threes matter against a
// king only when the own hand has at least four cards. Without a counter, two cards against three
// pass at once, but three against two do not.
test.each<[hand: string, last: string, unseen: string | undefined, passes: boolean]>([
  ['5 6 7 8', 'A', 'A K 9 3 3', true],
  ['5 6 7 8', 'A', '2 K 9 3 3', false],
  ['3 3 4 4 5', '6 7 8 9 10', '3 7 8 9 10', true],
  ['3 3 4 4 5', '6 7 8 9 10', '3 7 8 9 10 J', false],
  ['3 3 4 4 5', '10 J Q K A', '8 9 10 J Q K A 2', true],
  ['4 5', 'K', '3 3 3 3 9 K', true],
  ['4 5', 'K', '3 3 3 3 9 K small', false],
  ['4 5', 'K K', '3 9', true],
  ['4 5', 'K K', '3 9 small big', false],
  ['4 5 6 7', 'K', '3 3 3 3 9 K', false],
  ['4 5 6 7 8', '9 9 9 9', '3 3 3 3 K', true],
  ['4 5 6 7 8', '9 9 9 9', 'K K K K 3', false],
  ['4', '5', '2 2', true],
  ['5 6', '9 9 9', undefined, true],
  ['5 6 7', '9 9', undefined, false],
])('%s without an answer to %s, with %s unseen, passes at once: %s', (hand, last, unseen, passes) => {
  expect(DdzCardPromotMgr.isAutoPass(cardsOf(last), tableOf(hand, last, { unseen }))).toBe(passes);
});

// The 3 is already raised in each row. It drops out when the tap alone settles the play, and stays
// when the tapped card is too low for the single to beat or the play has kickers.
test.each<[tapped: string, follow: string, raised: string]>([
  ['8', '6', '8'],
  ['J', '6', 'J J J J'],
  ['big', '6', 'small big'],
  ['9', '5 5', '9 9'],
  ['8', '5 5 5 4', '3 8'],
  ['5', '6', '3 5'],
])('a tap on %s against %s raises %s', (tapped, follow, raised) => {
  const hand = cardsOf('3 5 7 8 8 9 9 9 J J J J small big');
  const card = hand.findLast((own) => nameOf(own) === tapped)!;
  expect(textOf(DdzCardPromotMgr.repickClick(card, hand.slice(0, 1), hand, cardsOf(follow)))).toBe(raised);
});

// Length goes before width: 3 4 5 6 7 is preferred to three pairs in a row, but with no five
// points in a row the pairs win. In the row with 4 5 6 7 over 3 4, both texts yield the same 4, so
// it is counted once and the five cards make a straight.
test.each<[swiped: string, alreadyRaised: string, raised: string]>([
  ['3 3 4 4 5 5 6 7', '', '3 4 5 6 7'],
  ['3 3 3 4 4 4 5 5 6', '', '3 3 4 4 5 5'],
  ['9 9 9 10 10 10 J Q K A', '', '9 10 J Q K A'],
  ['6 7', '3 4 5', '6 7 3 4 5'],
  ['6 6', '3 4 5', '6 6'],
  ['4 5 6 7', '3 4', '4 5 6 7 3'],
  ['2 2 small', '', '2 2 small'],
])('a swipe over %s with %s raised raises %s', (swiped, alreadyRaised, raised) => {
  expect(textOf(DdzCardPromotMgr.getSelectCards(cardsOf(swiped), cardsOf(alreadyRaised)))).toBe(raised);
});

// For a plane with wings the body goes first even if a wing is higher, so 7 7 7 follows 5, 4 and
// 3. Invalid cards are still grouped, larger groups first and then higher points.
test.each<[cards: string, type: Type, shown: string]>([
  ['K 3 3 3', Type.TRIPLE_ONE, '♥3 ♣3 ♦3 ♦K'],
  ['5 5 2 2 2', Type.INVALID, '♥2 ♣2 ♦2 ♣5 ♦5'],
  ['3 3 3 4 4 4 K 2', Type.PLANE_WING_SINGLE, '♥4 ♣4 ♦4 ♥3 ♣3 ♦3 ♦2 ♦K'],
  ['3 3 3 4 4 4 5 5 5 7 7 7', Type.PLANE_WING_SINGLE, '♥5 ♣5 ♦5 ♥4 ♣4 ♦4 ♥3 ♣3 ♦3 ♥7 ♣7 ♦7'],
  ['8 8 8 8 9 9 9 9', Type.INVALID, '♠9 ♥9 ♣9 ♦9 ♠8 ♥8 ♣8 ♦8'],
  ['3 3 3 3 small big', Type.INVALID, '♠3 ♥3 ♣3 ♦3 大 小'],
  ['3 4 5 6 7', Type.STRAIGHT, '♦7 ♦6 ♦5 ♦4 ♦3'],
])('%s lies on the table body first', (cards, type, shown) => {
  // The labels include the suit, so the order within a group is checked too.
  expect(DdzOutCardSort.sortForDisplay(cardsOf(cards), type).map(CardCodec.shortLabel).join(' ')).toBe(shown);
});

test('the counter shows what is neither in the own hand nor played', () => {
  const counter = new DdzSurplusTracker();
  // A reduction before the first reset must leave the counter unready and its counts at 0.
  counter.reduce(cardsOf('3'));
  expect([counter.isReady(), counter.getDisplay().Boom, counter.countByLordValue(3)]).toEqual([
    false,
    false,
    0,
  ]);

  counter.reset();
  counter.reduce(ddzDeck.filter((card) => ['small', '4', '2'].includes(nameOf(card))));
  // The fours are already gone, so taking one again must leave their count at 0, not below it.
  counter.reduce([...cardsOf('4 A'), 0xf1]);
  // Only the listed entries are compared. The threes are still four, so a bomb remains possible.
  expect(counter.getDisplay()).toMatchObject({ King: 1, 2: 0, A: 3, K: 4, 4: 0, 3: 4, Boom: true });
});
