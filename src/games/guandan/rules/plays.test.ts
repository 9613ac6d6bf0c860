/*
 * Holds the rules to tables of plays written as text, such as '7♥ 10♠ BJ'. The text becomes card
 * objects, or wire numbers where a function takes those, goes through the reading, comparing,
 * hinting or sorting code, and comes back as text for the comparison. The level is seven except in
 * the last test, so 7♥ is wild and a seven ranks above an ace.
 */
import { expect, test } from 'vitest';
import { compareCardPattern, getComparablePatterns } from './beatOrder';
import { filterCardPatternsForPrompt, reselectCardsOfCardPatterns } from './filters';
import { resolveBeatPatternFromLastPlay, sortProtoCardsForTakeOutDisplay } from './GuandanBeatPatternUtil';
import { GuandanCardAdapter } from './GuandanCardAdapter';
import { GUANDAN_CARD_PATTERN as Kind, GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import type { GuandanCardPattern } from './GuandanCardPattern';
import { GuandanCardPatternCalculator } from './GuandanCardPatternCalculator';
import { GuandanProtoCardType as ProtoType } from './GuandanDef';
import { GuandanTipHelper } from './GuandanTipHelper';
import { getCardPatternKey } from './kinds';
import { recognizeFixedCards } from './recognizeFixedCards';
import { cards, LEVEL, names, wire } from './testCards';

const read = (text: string) => recognizeFixedCards(cards(text), LEVEL);
/**
 * Bound to one level and shared by the tests, so the cards given to it must be made for that same
 * level.
 */
const calculator = new GuandanCardPatternCalculator(LEVEL);
/**
 * The rank is the one used for comparing, hence 'PAIR LEVEL' for two sevens. A null passes
 * through, so a table can expect it.
 */
const kindAndRank = (play: GuandanCardPattern | null | undefined) =>
  play && [Kind[play.getPattern()], Rank[play.getMainRank()]].join(' ');

// A wild card never stands for a joker: 'BJ 7♥' is no pair, and 'BJ BJ 7♥ 5♠ 5♠' has its triple in
// the fives although the jokers come first. An ace may open or close a straight but not sit inside
// it.
test.each([
  ['7♠ 7♣', 'PAIR LEVEL'],
  ['7♥ 5♠', 'PAIR FIVE'],
  ['7♥ 7♥', 'PAIR LEVEL'],
  ['7♥', 'SINGLE LEVEL'],
  ['BJ BJ', 'PAIR BLACKJOKER'],
  ['BJ RJ', 'OTHER INVALID'],
  ['BJ 7♥', 'OTHER INVALID'],
  ['BJ BJ RJ RJ', 'BOMB_JOKER REDJOKER'],
  ['A♠ 2♠ 3♠ 4♠ 5♠', 'STRAIGHT_FLUSH FIVE'],
  ['A♦ 2♠ 3♠ 4♠ 5♠', 'SINGLE_STRAIGHT FIVE'],
  ['10♠ J♠ Q♠ K♠ A♦', 'SINGLE_STRAIGHT ACE'],
  ['Q♠ K♠ A♠ 2♠ 3♠', 'OTHER INVALID'],
  ['5♠ 6♠ 7♥ 8♠ 9♠', 'STRAIGHT_FLUSH NINE'],
  ['5♠ 6♠ 7♠ 8♠ 9♠', 'STRAIGHT_FLUSH NINE'],
  ['7♥ 3♠ 4♠ 5♠ 6♠', 'STRAIGHT_FLUSH SIX'],
  ['7♠ 7♣ 7♦ 9♥ 9♥', 'TRIPLE_CARRY_PAIR LEVEL'],
  ['6♠ 6♠ 9♠ 9♠ 7♥', 'TRIPLE_CARRY_PAIR SIX'],
  ['9♠ 9♠ 6♠ 6♠ 7♥', 'TRIPLE_CARRY_PAIR NINE'],
  ['BJ BJ 7♥ 5♠ 5♠', 'TRIPLE_CARRY_PAIR FIVE'],
  ['5♠ 5♣ 7♥ 7♥ BJ', 'OTHER INVALID'],
  ['5♠ 5♠ 5♣ 5♦ 6♠', 'OTHER INVALID'],
  ['3♠ 3♠ 4♠ 4♠ 7♥ 7♥', 'DOUBLE_STRAIGHT FOUR'],
  ['A♠ A♦ 2♠ 2♦ 3♠ 3♦', 'DOUBLE_STRAIGHT THREE'],
  ['A♠ A♦ A♣ 2♠ 2♦ 2♣', 'TRIPLE_STRAIGHT TWO'],
  ['K♠ K♦ K♣ A♠ A♦ A♣', 'TRIPLE_STRAIGHT ACE'],
  ['9♠ 9♣ 9♦ 9♥ 9♠ 7♥', 'BOMB_6 NINE'],
  ['7♠ 7♣ 7♦ 7♠', 'BOMB_4 LEVEL'],
  ['', 'EMPTY INVALID'],
])('%s is %s', (text, expected) => {
  expect(kindAndRank(read(text))).toBe(expected);
});

// 1 means that the first play wins, -1 that the second does, 0 that they are equal and -2 that
// their kinds can't be compared.
test.each([
  ['7♠ 7♣', 'A♠ A♣', 1],
  ['7♠ 7♣', 'BJ BJ', -1],
  ['9♠ 9♣ 9♦ 9♥', '2♠ 3♠ 4♠ 5♠ 6♠', -1],
  ['9♠ 9♣ 9♦ 9♥ 9♠', '2♠ 3♠ 4♠ 5♠ 6♠', -1],
  ['3♠ 3♣ 3♦ 3♥ 3♠ 3♣', '10♠ J♠ Q♠ K♠ A♠', 1],
  ['7♠ 7♣ 7♦ 7♠', 'A♠ A♣ A♦ A♥', 1],
  ['BJ BJ RJ RJ', '3♠ 3♠ 3♣ 3♣ 3♥ 3♥ 3♦ 3♦ 7♥ 7♥', 1],
  ['A♠ A♣', '3♠', -2],
  ['3♠ 3♣ 3♦ 4♠ 4♣', '3♠ 4♠ 5♠ 6♠ 8♦', -2],
  ['9♠', '9♣', 0],
])('%s against %s compares as %i', (x, y, expected) => {
  expect(compareCardPattern(read(x), read(y))).toBe(expected);
  // Subtracting from 0 matters for equal plays: -expected would give -0, which toBe tells apart
  // from 0.
  expect(compareCardPattern(read(y), read(x))).toBe(expected === -2 ? -2 : 0 - expected);
});

test('a play is only met by its own kind and by stronger bombs', () => {
  const bombs = [Kind.BOMB_6, Kind.BOMB_7, Kind.BOMB_8, Kind.BOMB_9, Kind.BOMB_10, Kind.BOMB_JOKER];
  expect(getComparablePatterns(Kind.BOMB_6)).toEqual(bombs);
  // The order is part of the result: the own kind, then the bombs from the weakest up, with the
  // straight flush between five and six cards.
  expect(getComparablePatterns(Kind.SINGLE)).toEqual([
    Kind.SINGLE,
    Kind.BOMB_4,
    Kind.BOMB_5,
    Kind.STRAIGHT_FLUSH,
    ...bombs,
  ]);
  expect(getComparablePatterns(Kind.EMPTY)).toEqual([]);
});

test('keys tell plays apart by kind, rank, suit and carried pair', () => {
  expect(getCardPatternKey(Kind.PAIR, Rank.NINE, 3)).toBe('1140');
  expect(getCardPatternKey(Kind.TRIPLE_CARRY_PAIR, Rank.FIVE, 1)).toBe('7218');
  // The carried nine only adds to the key of the same triple without a carried rank.
  expect(getCardPatternKey(Kind.TRIPLE_CARRY_PAIR, Rank.FIVE, 1, Rank.NINE)).toBe(String(7218 + 32768));
});

// Unlike the single reading above, this lists every one. With two wild cards 3 3 4 4 is a triple
// straight, or a double straight up to four or up to five. Q K A has only one straight, as runs
// don't go on past the ace.
test.each([
  ['3♠ 3♠ 4♠ 4♠ 7♥ 7♥', ['TRIPLE_STRAIGHT FOUR', 'DOUBLE_STRAIGHT FOUR', 'DOUBLE_STRAIGHT FIVE']],
  ['3♠ 3♣ 3♦ 7♥ 7♥', ['BOMB_5 THREE']],
  ['7♥ 3♠ 4♠ 5♠ 6♠', ['STRAIGHT_FLUSH SIX', 'STRAIGHT_FLUSH SEVEN']],
  ['10♠ J♠ Q♠ K♠ 7♥', ['STRAIGHT_FLUSH KING', 'STRAIGHT_FLUSH ACE']],
  ['Q♠ K♠ A♠ 7♥ 7♥', ['STRAIGHT_FLUSH ACE']],
  ['5♠ 5♠ 7♥ BJ BJ', ['TRIPLE_CARRY_PAIR FIVE']],
  ['5♠ 5♣ 7♥ 7♥ BJ', []],
  ['BJ RJ', []],
  ['7♥ 7♠', ['PAIR LEVEL']],
  ['5♠ 7♥', ['PAIR FIVE']],
  ['7♥', ['SINGLE LEVEL']],
])('%s can be read as %j', (text, expected) => {
  expect(calculator.calcCardPatternsWithFixedCards(cards(text)).map(kindAndRank)).toEqual(expected);
});

// The declared type chooses among several readings, and the highest one counts: three pairs of 3 3
// 4 4 and two wild cards must be beaten as 3 4 5, not as 2 3 4. Cards that form no play give null.
test.each([
  ['3♠ 3♠ 4♠ 4♠ 7♥ 7♥', ProtoType.THREE_PAIRS, 'DOUBLE_STRAIGHT FIVE'],
  ['3♠ 3♠ 4♠ 4♠ 7♥ 7♥', ProtoType.TRIPLE_CHAIN, 'TRIPLE_STRAIGHT FOUR'],
  ['3♠ 3♣ 3♦ 7♥ 7♥', ProtoType.TRIPLE_PAIR, 'BOMB_5 THREE'],
  ['7♥ 3♠ 4♠ 5♠ 6♠', ProtoType.SEQUENCE, 'STRAIGHT_FLUSH SEVEN'],
  ['5♠ 6♣', ProtoType.PAIR, null],
])('%s played as type %i has to be beaten as %s', (text, type, expected) => {
  expect(kindAndRank(resolveBeatPatternFromLastPlay(wire(text), type, LEVEL))).toBe(expected);
});

// The second and third cases share a hand and a target. Prompting drops the pairs 6♠ 7♥ and 8♠ 7♥
// and the bomb of three nines with 7♥, which are legal but spend the wild card.
test.each([
  {
    hand: '9♠ 9♣ 9♦ 7♥ 5♠ 5♦ 5♣ A♠',
    target: '4♠ 4♣ 4♦ 2♠ 2♣',
    prompt: true,
    larger: ['5♠ 5♣ 5♦ 9♠ 9♣', '5♠ 5♣ 5♦ A♠ 7♥', '9♠ 9♣ 9♦ 5♠ 5♣', '9♠ 9♣ 9♦ A♠ 7♥'],
  },
  {
    hand: '9♠ 9♣ 9♦ 5♠ 5♠ 7♥ 3♦ K♠ K♦ BJ BJ 6♠ 8♠',
    target: '4♠ 4♣',
    prompt: true,
    larger: ['5♠ 5♠', '9♠ 9♣', 'K♠ K♦', 'BJ BJ', '5♠ 6♠ 7♥ 8♠ 9♠'],
  },
  {
    hand: '9♠ 9♣ 9♦ 5♠ 5♠ 7♥ 3♦ K♠ K♦ BJ BJ 6♠ 8♠',
    target: '4♠ 4♣',
    prompt: false,
    larger: ['5♠ 5♠', '6♠ 7♥', '8♠ 7♥', '9♠ 9♣', 'K♠ K♦', 'BJ BJ', '9♠ 9♣ 9♦ 7♥', '5♠ 6♠ 7♥ 8♠ 9♠'],
  },
  {
    hand: '9♠ 9♣ 9♦ 9♥ 7♥ 5♠ 6♠ 8♠ BJ BJ RJ RJ',
    target: 'A♠ A♣ A♦ A♥',
    prompt: true,
    larger: ['9♠ 9♥ 9♣ 9♦ 7♥', '5♠ 6♠ 7♥ 8♠ 9♠', 'BJ BJ RJ RJ'],
  },
])('$hand holds $larger against $target (prompt $prompt)', ({ hand, target, prompt, larger }) => {
  const plays = calculator.calcLargerCardPatterns(cards(hand), read(target), prompt);
  expect(plays.map((play) => names(play.getCards()))).toEqual(larger);
});

// Cards lie in the order of their roles: 7♥ takes the place of the ten before J Q K A, a low ace
// goes before the two, and a triple comes before its pair.
test.each([
  ['K♥ Q♠ 7♥ A♠ J♠', ProtoType.SEQUENCE, '7♥ J♠ Q♠ K♥ A♠'],
  ['5♣ BJ 5♠ 7♥ BJ', ProtoType.TRIPLE_PAIR, '5♣ 5♠ 7♥ BJ BJ'],
  ['9♠ 9♦ 7♠ 7♣ 7♦', ProtoType.TRIPLE_PAIR, '7♦ 7♣ 7♠ 9♦ 9♠'],
  ['5♠ 3♠ A♠ 4♠ 2♠', ProtoType.FLUSH, 'A♠ 2♠ 3♠ 4♠ 5♠'],
  ['A♦ 10♠ K♠ Q♠ J♠', ProtoType.SEQUENCE, '10♠ J♠ Q♠ K♠ A♦'],
  ['2♠ A♦ 2♦ A♠ 3♠ 3♦', ProtoType.THREE_PAIRS, 'A♦ A♠ 2♦ 2♠ 3♦ 3♠'],
  ['2♠ A♦ 2♦ A♠ 2♣ A♣', ProtoType.TRIPLE_CHAIN, 'A♦ A♣ A♠ 2♦ 2♣ 2♠'],
  ['9♠ 9♥ 9♣ 7♥ 9♦', ProtoType.BOMB, '9♥ 9♦ 9♣ 9♠ 7♥'],
])('%s lies on the table as %3$s', (text, type, expected) => {
  const sorted = sortProtoCardsForTakeOutDisplay(wire(text), type, LEVEL);
  expect(names(GuandanCardAdapter.toGuanDanCards(sorted))).toBe(expected);
});

test('a hint never wastes wild cards on a pair, on a shorter bomb or below a straight', () => {
  // The plays are calculated first and then changed in place by the reselection, whose result
  // isn't used; the filter has to come last, to judge the cards finally chosen.
  const beating = (text: string, target: string) => {
    const hand = cards(text);
    const plays = calculator.calcLargerCardPatterns(hand, read(target));
    reselectCardsOfCardPatterns(plays, hand, LEVEL);
    return filterCardPatternsForPrompt(plays).map((play) => names(play.getCards()));
  };
  // A play is text here, so a length above 2 drops single cards like '9♠'. A ten would slip
  // through with its three characters, but this hand has none.
  const bombs = beating('9♠ 9♠ 9♣ 9♣ 9♦ 9♦ 3♠ 4♠ 5♠ 6♠ 7♥', '4♠').filter((play) => play.length > 2);
  expect(bombs).toEqual(['3♠ 4♠ 5♠ 6♠ 7♥', '9♠ 9♠ 9♣ 9♣ 9♦ 9♦', '9♠ 9♠ 9♣ 9♣ 9♦ 9♦ 7♥']);
  expect(beating('9♠ 9♣ 9♦ 7♥ 7♥ 5♠ 5♦ K♦', '8♠ 8♣ 8♦ 3♠ 3♣')).toContain('9♠ 9♣ 9♦ 5♠ 5♦');
  // The lone joker can't be paired with a wild card, so no full house is left, only the bombs.
  expect(beating('9♠ 9♣ 9♦ 7♥ 7♥ BJ', '8♠ 8♣ 8♦ 3♠ 3♣')).toEqual(['9♠ 9♣ 9♦ 7♥', '9♠ 9♣ 9♦ 7♥ 7♥']);
});

test('the voice reads played cards under the level rank of the hand', () => {
  const helper = new GuandanTipHelper();
  // Before the level is set to five, 5♥ is an ordinary card and these two make no pair.
  expect(helper.validatePlay(wire('5♥ 7♠')).ok).toBe(false);
  helper.setLevelRank(Rank.FIVE);
  const { ok, pattern } = helper.validatePlay(wire('5♥ 7♠'));
  expect([ok, pattern.getMainActualRank()]).toEqual([true, Rank.SEVEN]);
  expect(helper.validatePlay([]).ok).toBe(false);
});
