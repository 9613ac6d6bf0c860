/*
 * Checks the way from wire integer to rules card and back, and how a wild card shows another face
 * while its physical identity stays. With seven as the level rank, the heart seven is wild, while
 * the spade seven is a level card only.
 */
import { expect, test } from 'vitest';
import { GuandanCard } from './GuandanCard';
import { GuandanCardAdapter } from './GuandanCardAdapter';
import { GUANDAN_CARD_RANK as Rank, GUANDAN_CARD_SUIT as Suit } from './GuandanCardDefine';

test.each([
  { card: 593, suit: Suit.HEARTS, rank: Rank.SEVEN, id: 31, level: true, wild: true, recorder: 5 },
  { card: 849, suit: Suit.SPADES, rank: Rank.SEVEN, id: 44, level: true, wild: false, recorder: 5 },
  {
    card: 1233,
    suit: Suit.SPECIALSUITS,
    rank: Rank.BLACKJOKER,
    id: 52,
    level: false,
    wild: false,
    recorder: 13,
  },
  {
    card: 1249,
    suit: Suit.SPECIALSUITS,
    rank: Rank.REDJOKER,
    id: 53,
    level: false,
    wild: false,
    recorder: 14,
  },
])('wire card $card', ({ card: protoCard, suit, rank, id, level, wild, recorder }) => {
  const card = GuandanCardAdapter.toGuanDanCard(protoCard, Rank.SEVEN);
  expect([card.getSuit(), card.getRank(), card.getActualId()]).toEqual([suit, rank, id]);
  expect([card.isLevelFlag(), card.isWildFlag()]).toEqual([level, wild]);
  // Returns the stored wire integer, so nothing is encoded here.
  expect(GuandanCardAdapter.fromGuanDanCard(card)).toBe(protoCard);
  expect(GuandanCardAdapter.jpqIndex(protoCard)).toBe(recorder);
  // Without a level rank the flags keep their initial false, even for the sevens.
  expect(GuandanCardAdapter.toGuanDanCard(protoCard).isLevelFlag()).toBe(false);
});

test('a wild card stands for another one, but stays what it is', () => {
  const card = GuandanCardAdapter.toGuanDanCard(593, Rank.SEVEN);
  let changes = 0;
  card.setOnChangedListener(() => changes++);
  card.setSuitAndRank(Suit.SPADES, Rank.NINE);
  // The face id follows the shown card, 13 × 3 + 7 = 46; the actual id stays 13 × 2 + 5 = 31.
  expect(card.getData()).toMatchObject({ color: Suit.SPADES, point: Rank.NINE, faceID: 46, actualID: 31 });
  expect([card.isWildFlag(), card.isWildMatch(), card.isValid()]).toEqual([true, true, true]);
  expect(GuandanCardAdapter.fromGuanDanCard(card)).toBe(593);
  expect(card.clone().getUUID()).toBe(card.getUUID());

  // Back on its own face the card is no match but still wild; the silent call leaves the count at
  // 1.
  card.setSuitAndRank(Suit.HEARTS, Rank.SEVEN, true);
  expect([card.isWildFlag(), card.isWildMatch(), changes]).toEqual([true, false, 1]);
});

test('a card made without the wire is encoded afresh', () => {
  const ace = GuandanCard.createWithSuitAndRank(Suit.SPADES, Rank.ACE);
  expect(GuandanCardAdapter.fromGuanDanCard(ace)).toBe(961);
  // A joker's id is 52 whatever the suit, so only the suit check rejects this one.
  expect(GuandanCard.createWithSuitAndRank(Suit.HEARTS, Rank.BLACKJOKER).isValid()).toBe(false);
});
