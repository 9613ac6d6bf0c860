/*
 * Pins down the one-key arrange by comparing the groups, their order and the order of cards within
 * them as text.
 */
import { expect, test } from 'vitest';
import { quickArrangeCards } from './CardSortUtil';
import { GUANDAN_CARD_PATTERN as Kind, GUANDAN_CARD_RANK as Rank } from './GuandanCardDefine';
import { cards, LEVEL, names } from './testCards';

// Two wild cards make a bomb of twos rather than of kings, as lower bombs rate higher. Seven
// eights and seven jacks take one wild card each, because a bomb is filled up to eight cards at
// most. Without a level, 7♥ is an ordinary card.
test.each([
  { hand: '', groups: [] },
  { hand: 'BJ RJ BJ RJ', groups: ['PAIR RJ RJ', 'PAIR BJ BJ'] },
  { hand: '5♠ 4♠ 3♠ 2♠ A♠', groups: ['STRAIGHT_FLUSH A♠ 2♠ 3♠ 4♠ 5♠'] },
  { hand: '2♠ 2♣ K♠ K♣ 7♥ 7♥', groups: ['BOMB_4 2♣ 2♠ 7♥ 7♥', 'PAIR K♣ K♠'] },
  { hand: '8♠ 8♣ 8♦ 10♠ 10♣ 10♦ 7♥', groups: ['BOMB_4 8♦ 8♣ 8♠ 7♥', 'TRIPLE 10♦ 10♣ 10♠'] },
  { hand: '4♠ 4♣ 6♠ 6♣ 7♥', groups: ['TRIPLE_CARRY_PAIR 6♣ 6♠ 7♥ 4♣ 4♠'] },
  { hand: '7♠ 7♣ 7♦ 3♠ 3♣', groups: ['TRIPLE_CARRY_PAIR 7♦ 7♣ 7♠ 3♣ 3♠'] },
  {
    hand: '3♠ 3♣ 3♦ 5♠ 5♣ 9♠ 9♣ 9♦ J♠ J♣',
    groups: ['TRIPLE_CARRY_PAIR 3♦ 3♣ 3♠ 5♣ 5♠', 'TRIPLE_CARRY_PAIR 9♦ 9♣ 9♠ J♣ J♠'],
  },
  {
    hand: '8♠ 8♠ 8♣ 8♣ 8♦ 8♦ 8♥ J♠ J♠ J♣ J♣ J♦ J♦ J♥ 7♥ 7♥',
    groups: ['BOMB_8 8♥ 8♦ 8♦ 8♣ 8♣ 8♠ 8♠ 7♥', 'BOMB_8 J♥ J♦ J♦ J♣ J♣ J♠ J♠ 7♥'],
  },
  { hand: '7♥ 7♥ 9♠', levelRank: Rank.INVALID, groups: ['PAIR 7♥ 7♥', 'SINGLE 9♠'] },
])('$hand is arranged as $groups', ({ hand, groups, levelRank = LEVEL }) => {
  const plays = quickArrangeCards(cards(hand, levelRank), levelRank);
  expect(plays.map((play) => `${Kind[play.getPattern()]} ${names(play.getCards())}`)).toEqual(groups);
});
