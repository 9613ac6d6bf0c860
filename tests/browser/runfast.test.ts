/*
 * Plays whole hands of runfast at a table, with the mouse and with a finger. The cards are ordered
 * before sitting down, so that it is known who leads and who can beat what. After a play, `hand`
 * waits until the row has the expected number of cards and gives their new places, which the next
 * touch needs.
 */
import { afterEach, expect, test } from 'vitest';
import type { RunfastOrder } from '../../server/games/runfast/runfast';
import { CardCodec, CardSuit } from '../../src/cards/CardCodec';
import { runfastDeck } from '../../src/games/runfast/rules/deck';
import { type Client, type ClientOptions, openClient } from './client';
import { freePart, handOf, swipe } from './handRow';

let client: Client;
/**
 * Reads `client` when called, as each test sets another one.
 */
const hand = (count: number) => handOf(client, count);

/** A three is 3, a jack 11. */
const cardsFrom = (lowest: number, highest: number) =>
  runfastDeck.filter((card) => CardCodec.point(card) >= lowest && CardCodec.point(card) <= highest);

/** Two of each rank, so that nobody else holds a bomb. */
const isRed = (card: number) => [CardSuit.Diamond, CardSuit.Heart].includes(CardCodec.suit(card));

/** The own seat is 0. */
async function sitDown(order: RunfastOrder, options?: ClientOptions): Promise<void> {
  client = await openClient(options);
  client.games.next('runfast', order);
  await client.tap('BtnRunfast');
  await client.tap('新手场');
}
afterEach(async () => {
  expect(client.errors).toEqual([]);
  await client.close();
});

test('a hand with the mouse, with a wrong lead and a reload, and another one that is lost without a card', async () => {
  // Four ranks with four cards each: 16 cards, four bombs.
  const bombs = cardsFrom(3, 6);
  await sitDown({ hands: [bombs, cardsFrom(7, 14).filter(isRed)] });
  await client.find('groupDiscardBtns');
  let cards = await hand(16);
  // The first card is the highest, a six, so leading it breaks the rule that the three of hearts
  // must be in the first play.
  await client.touchAt(freePart(cards, 0));
  await client.tap('btnDiscard');
  await client.find('首出必须包含红桃3');
  // Nothing was played, so the old places still hold; this touch puts the six back before the hint
  // chooses.
  await client.touchAt(freePart(cards, 0));
  await client.tap('btnDiscardTip');
  await client.tap('btnDiscard');
  await client.shot('runfast-bomb');
  await hand(12);

  await client.page.reload();
  // The lowest four are at the end of the row: with 12 left they are 8 to 11, then 4 to 7, then 0
  // to 3.
  for (let left = 12; left > 0; left -= 4) {
    cards = await hand(left);
    await client.find('groupDiscardBtns');
    await swipe(client, cards, left - 4, left - 1);
    await client.tap('btnDiscard');
  }
  await client.find('playerSelf/winScore');
  await client.shot('runfast-won');

  client.games.next('runfast', { hands: [cardsFrom(7, 14).filter(isRed), bombs] });
  // Now seat 1 has the bombs and leads them one after another. The own red pairs beat none of
  // them, so the hand is lost without a tap.
  client.games.bot(1, ...[3, 4, 5, 6].map((point) => ({ cards: cardsFrom(point, point) })));
  await client.tap('btn_continue');
  await client.find('playerSelf/failScore');
  await client.tap('btn_continue');
});

test('a hand on a phone, with one finger across all cards', async () => {
  await sitDown({ hands: [cardsFrom(3, 10).filter(isRed)] }, { width: 2400, height: 1080, touch: true });
  await client.find('groupDiscardBtns');
  // Red cards from three to ten are 8 x 2 = 16, and they go as one play of consecutive pairs.
  await swipe(client, await hand(16), 0, 15);
  await client.shot('runfast-phone');
  await client.tap('btnDiscard');
  await client.find('playerSelf/winScore');
  await client.find('btn_continue');
  await client.shot('runfast-phone-result');
});
