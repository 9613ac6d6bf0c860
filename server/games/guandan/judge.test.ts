/*
 * Checks plays, tributes and returns against one fixed hand at level seven, where 7♥ is wild. A
 * play is expected to give its card type, or null when it is refused.
 */
import { expect, test } from 'vitest';
import { GUANDAN_CARD_RANK as Rank } from '../../../src/games/guandan/rules/GuandanCardDefine';
import { GuandanProtoCardType as ProtoType } from '../../../src/games/guandan/rules/GuandanDef';
import { wire } from '../../../src/games/guandan/rules/testCards';
import { isLegalReturn, isLegalTribute, judgePlay } from './judge';

const hand = wire('3♠ 3♠ 4♠ 4♠ 5♦ 9♠ 9♣ 7♥ 7♥ BJ');

// Three 3♠ fail because only two are held. The two wild cards make four nines of 9♠ 9♣; with 3 3 4
// 4 they become fives to beat three pairs, or a 3 and a 4 to beat two triples.
test.each([
  { play: '3♠ 3♠', on: null, type: ProtoType.PAIR },
  { play: '3♠ 3♠ 3♠', on: null, type: null },
  { play: 'K♠', on: null, type: null },
  { play: '3♠ 5♦', on: null, type: null },
  { play: '', on: null, type: null },
  { play: '', on: ['8♠', ProtoType.SINGLE], type: ProtoType.INVALID },
  { play: '9♠', on: ['8♠', ProtoType.SINGLE], type: ProtoType.SINGLE },
  { play: '5♦', on: ['8♠', ProtoType.SINGLE], type: null },
  { play: '9♠ 9♣ 7♥ 7♥', on: ['BJ', ProtoType.SINGLE], type: ProtoType.BOMB },
  // The same cards count as whatever beats the last play.
  {
    play: '3♠ 3♠ 4♠ 4♠ 7♥ 7♥',
    on: ['2♠ 2♣ 3♣ 3♦ 4♣ 4♦', ProtoType.THREE_PAIRS],
    type: ProtoType.THREE_PAIRS,
  },
  {
    play: '3♠ 3♠ 4♠ 4♠ 7♥ 7♥',
    on: ['2♠ 2♣ 2♦ 3♣ 3♦ 3♥', ProtoType.TRIPLE_CHAIN],
    type: ProtoType.TRIPLE_CHAIN,
  },
] as const)('"$play" on $on counts as $type', ({ play, on, type }) => {
  // A null stays null and makes the turn a lead, where an empty play is refused.
  const lastPlay = on && { cards: wire(on[0]), cardType: on[1] };
  expect(judgePlay({ hand, levelRank: Rank.SEVEN, lastPlay }, wire(play))).toBe(type);
});

test('the highest card that is not wild is paid, a low one given back', () => {
  const [nine, wild, joker, five] = wire('9♠ 7♥ BJ 5♦');
  const legal = [nine!, wild!, joker!, five!].map((card) => [
    isLegalTribute(hand, card, Rank.SEVEN),
    isLegalReturn(hand, card, Rank.SEVEN),
  ]);
  // Each row gives tribute, then return, for 9♠, 7♥, BJ and 5♦. While the joker is held nothing
  // else may be paid, and the wild card can go neither way.
  expect(legal).toEqual([
    [false, true],
    [false, false],
    [true, false],
    [false, true],
  ]);
});
