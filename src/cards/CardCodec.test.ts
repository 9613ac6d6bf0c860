/*
 * Pins the codec to literal values: encoding, decoding, labels, picture names and sort order are
 * compared with fixed results, so a change in the bit layout or the ranking fails here. The cases
 * share no state.
 */
import { expect, test } from 'vitest';
import { CardCodec, CardPoint, CardSuit } from './CardCodec';

// The card numbers follow from the bit layout: 961 is 3 * 256 + 12 * 16 + 1, a spade ace with flag
// 1.
test.each([
  {
    suit: CardSuit.Spade,
    point: CardPoint.A,
    card: 961,
    value: 14,
    label: '♠1',
    number: 'card_number_b_1.png',
  },
  {
    suit: CardSuit.Diamond,
    point: CardPoint.P3,
    card: 17,
    value: 3,
    label: '♦3',
    number: 'card_number_r_3.png',
  },
  {
    suit: CardSuit.Club,
    point: CardPoint.J,
    card: 401,
    value: 11,
    label: '♣J',
    number: 'card_number_b_j.png',
  },
  {
    suit: CardSuit.Heart,
    point: CardPoint.P2,
    card: 513,
    value: 15,
    label: '♥2',
    number: 'card_number_r_2.png',
  },
  {
    suit: CardSuit.Joker,
    point: CardPoint.JokerSmall,
    card: 1233,
    value: 16,
    label: '小',
    number: 'card_face_joker2.png',
  },
  {
    suit: CardSuit.Joker,
    point: CardPoint.JokerBig,
    card: 1249,
    value: 17,
    label: '大',
    number: 'card_face_joker1.png',
  },
])('$label is $card', ({ suit, point, card, value, label, number }) => {
  expect(CardCodec.encode(suit, point)).toBe(card);
  expect([CardCodec.suit(card), CardCodec.pointValue(card), CardCodec.flag(card)]).toEqual([suit, point, 1]);
  expect(CardCodec.point(card)).toBe(value);
  expect(CardCodec.shortLabel(card)).toBe(label);
  expect(CardCodec.cardValueResPath(card)).toBe(number);
});

test('parts out of range are masked, never refused', () => {
  // Suit 5 fits its eight bits and gives 1280, point 20 is cut to 4 and gives 64, and flag 16 is
  // cut to 0.
  expect(CardCodec.encode(5, 20, 16)).toBe(1344);
});

test('hands sort by value, then diamond, club, heart, spade, and the list given stays as it was', () => {
  // Card 1 is the diamond two: the smallest integer, yet worth 15, so it sorts above the ace 961
  // and below the joker 1249.
  const hand = [961, 1, 529, 17, 1249, 785, 273];
  expect(CardCodec.sortHand(hand)).toEqual([17, 273, 529, 785, 961, 1, 1249]);
  expect(CardCodec.sortHandDesc(hand)).toEqual([1249, 1, 961, 785, 529, 273, 17]);
  expect(hand[0]).toBe(961);
});

test('a joker has no suit picture and a face of its own when small', () => {
  expect(CardCodec.faceFrames(1249)).toEqual({
    holder: 'card_face_holder.png',
    joker: 'card_face_joker1.png',
  });
  expect(CardCodec.cardValueResPath(1233, 2)).toBe('card_face_jok_mini_b.png');
});
