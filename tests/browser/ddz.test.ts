/*
 * Plays two hands of cards from the deal to the score, with the cards and the other players' moves
 * laid down in advance. sitDown() opens the page, orders the deal, taps its way to the table and
 * calls three, which brings the own hand to 20 cards. The tests go on through the shared client
 * and wait for a hand of the right size before they touch it. After each test the client's list of
 * errors has to be empty.
 */
import { afterEach, expect, test } from 'vitest';
import type { DdzOrder } from '../../server/games/ddz/ddz';
import { CardCodec, CardPoint, CardSuit } from '../../src/cards/CardCodec';
import { ddzDeck } from '../../src/games/ddz/rules/deck';
import { type Client, type ClientOptions, openClient } from './client';
import { freePart, handOf, swipe } from './handRow';

let client: Client;

/** An ace is 14, a two 15. */
const cardsFrom = (lowest: number, highest: number, suits = 4) =>
  ddzDeck.filter((card) => {
    // The suit is in the bits above the lowest eight, so suits = 2 keeps suits 0 and 1:
    // cardsFrom(8, 15, 2) gives 8 points in 2 suits, 16 cards.
    const point = CardCodec.point(card);
    return point >= lowest && point <= highest && card >> 8 < suits;
  });
const SMALL_JOKER = CardCodec.encode(CardSuit.Joker, CardPoint.JokerSmall);

/** The own seat is 0, and calls first. */
async function sitDown(order: DdzOrder, options?: ClientOptions): Promise<void> {
  client = await openClient(options);
  client.games.next('ddz', { firstCall: 0, ...order });
  for (const farmer of [1, 2]) client.games.bot(farmer, { doubled: false });
  await client.tap('BtnJdlord');
  await client.tap('新手场');
  await client.tap('btnCallThree');
  await client.find('groupDiscardBtns');
}
afterEach(async () => {
  expect(client.errors).toEqual([]);
  await client.close();
});

const hand = (count: number) => handOf(client, count);

test('a hand with the mouse, with a reload in the middle, and another one', async () => {
  // Five bombs, one of them at the bottom, and nobody else has any.
  const [three, ...threes] = cardsFrom(3, 3);
  const diamondsAndClubs = cardsFrom(8, 15, 2);
  const hands = [
    [three!, ...cardsFrom(4, 7)],
    [...diamondsAndClubs, SMALL_JOKER],
    cardsFrom(8, 15).filter((card) => !diamondsAndClubs.includes(card)),
  ];
  await sitDown({ hands, bottom: threes });
  // Farmer 1 beats the first single card with a two, which is passed, and then leads an eight, on
  // which the tip offers a bomb: 20 - 1 - 4 leaves 15.
  client.games.bot(1, { cards: cardsFrom(15, 15, 1) }, { cards: cardsFrom(8, 8, 1) });
  client.games.bot(2, { cards: [] }, { cards: [] });

  let cards = await hand(20);
  await client.shot('ddz-turn');
  await client.touchAt(freePart(cards, 19));
  await client.tap('btnDiscard');
  await client.tap('btnNoDiscard');
  await client.tap('btnDiscardTip');
  await client.tap('btnDiscard');
  await client.shot('ddz-bomb');
  cards = await hand(15);

  await client.page.reload();
  cards = await hand(15);
  await client.find('groupDiscardBtns');
  await client.shot('ddz-reloaded');
  // Four cards go at 15, 11 and 7, then the last 3, where the minimum keeps the swipe inside the
  // hand.
  for (let left = 15; left > 0; left -= 4) {
    cards = await hand(left);
    await client.find('groupDiscardBtns');
    await swipe(client, cards, 0, Math.min(3, left - 1));
    await client.tap('btnDiscard');
  }
  await client.find('playerSelf/winScore');
  await client.find('btn_continue');
  await client.shot('ddz-result');
  client.games.next('ddz', { firstCall: 0 });
  client.games.patience = 1;
  await client.tap('btn_continue');
  await client.find('groupCallBtns');
  await client.gone('groupCallBtns'); // the time has run out
});

test('a hand on a phone, with one finger across all cards', async () => {
  // Ten pairs in a row, from 3 to 12, are 20 cards that go in one play and end the hand.
  const pairs = cardsFrom(3, 12, 2);
  await sitDown(
    { hands: [pairs.slice(0, 17)], bottom: pairs.slice(17) },
    { width: 2400, height: 1080, touch: true },
  );
  await swipe(client, await hand(20), 0, 19);
  await client.shot('ddz-phone');
  await client.tap('btnDiscard');
  await client.find('playerSelf/winScore');
  await client.shot('ddz-phone-result');
});
