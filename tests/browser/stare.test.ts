import { afterEach, expect, test } from 'vitest';
import type { StareOrder } from '../../server/games/stare/stare';
import { CardCodec } from '../../src/cards/CardCodec';
import { stareDeck } from '../../src/games/stare/rules/deck';
import { type Client, type ClientOptions, openClient } from './client';
import type { Place } from './inPage';

let client: Client;

const byLabel = new Map(stareDeck.map((card) => [CardCodec.shortLabel(card), card]));
/** An ace is "1", a joker "小" or "大". */
const cards = (labels: string) => labels.split(' ').map((label) => byLabel.get(label)!);

/** The own seat is 0, and the dealer's. */
async function sitDown(order: StareOrder, options?: ClientOptions): Promise<void> {
  client = await openClient(options);
  client.games.next('stare', { seat: 0, banker: 0, ...order });
  await client.tap('BtnStare');
  await client.tap('新手场');
  await client.find('btn_put');
}
afterEach(async () => {
  expect(client.errors).toEqual([]);
  await client.close();
});

/** The own cards, the highest first, once there are so many. */
const hand = (count: number) =>
  client.ask<Place[]>(`(() => {
    const cards = window.whereAreIn?.('touchNode', 'card_');
    return cards?.length === ${count} ? cards : null;
  })()`);

/** Where a card shows, as the next one lies on it. */
const freePart = (cards: Place[], i: number) => ({
  x: cards[i]!.left + (cards[1]!.left - cards[0]!.left) / 2,
  y: cards[i]!.y,
});

test('a hand with the mouse: a wild card, a reload in the middle, a treasure', async () => {
  await sitDown({
    hands: [cards('小 ♠8 ♥7 ♠7 ♠3 ♦3'), cards('♥4 ♦5 ♠9 ♥10 ♦J'), cards('♥5 ♦6 ♠10 ♥J ♦Q')],
    wall: cards('♥3 ♣6 ♣4 ♣8 ♥1 ♦1'),
    treasure: cards('♥2 ♦2 ♣2 ♠K ♣K'),
  });
  await client.touchAt(freePart(await hand(6), 4));
  await client.tap('btn_put');

  // Of all answers to a five only a bomb is left, and stands raised: the sevens with the wild card.
  await hand(5);
  await client.tap('btn_put');
  await client.shot('stare-bomb');
  await hand(3);
  await client.page.reload();
  const left = await hand(3);
  await client.find('btn_put');
  expect(await client.text('multipleNum')).toBe('2倍');
  await client.shot('stare-reloaded');
  await client.touchAt(freePart(left, 1));
  await client.touchAt(left[2]!);
  await client.tap('btn_put');

  // The last pair goes out by itself.
  await client.find('lblbpMultiple');
  await client.shot('stare-treasure');
  await client.find('selfPlayer/resultScore/win');
  expect(await client.text('multipleNum')).toBe('50倍');
  await client.find('btn_continue');
});

test('a hand on a phone, with a finger across a straight', async () => {
  await sitDown(
    {
      hands: [cards('♠K ♠8 ♥7 ♠6 ♥5 ♠4'), cards('♣3 ♠3 ♣10 ♥10 ♣J'), cards('♥3 ♦3 ♦10 ♠10 ♠J')],
      wall: cards('♣K ♣1 ♥1'),
    },
    { width: 2400, height: 1080, touch: true },
  );
  const dealt = await hand(6);
  await client.drag(freePart(dealt, 1), dealt[5]!);
  await client.shot('stare-phone');
  await client.tap('btn_put');
  await client.find('selfPlayer/resultScore/win');
  await client.find('btn_continue');
  await client.shot('stare-phone-result');
});
