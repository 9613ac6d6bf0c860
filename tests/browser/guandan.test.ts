/*
 * Plays guandan in a real browser against a game server that the test itself steers. An order
 * given to `client.games.next` has to be in place before the table opens, because it decides rank,
 * banker and cards; `bot` then scripts the other seats. The tests find the own cards through
 * `columns`, touch or drag them, press a button and wait for the next count of cards, which shows
 * that the play went through.
 */
import { afterEach, expect, test } from 'vitest';
import type { GuandanOrder } from '../../server/games/guandan/guandan';
import { GUANDAN_CARD_RANK as Rank } from '../../src/games/guandan/rules/GuandanCardDefine';
import { wire } from '../../src/games/guandan/rules/testCards';
import { type Client, type ClientOptions, openClient } from './client';
import type { Place } from './inPage';

/**
 * Set anew by `sitDown` in each test, and closed after it.
 */
let client: Client;

/** The own seat is 0, the partner's 2. */
async function sitDown(order: GuandanOrder, options?: ClientOptions): Promise<void> {
  client = await openClient(options);
  client.games.next('guandan', order);
  await client.tap('BtnGuandan');
  await client.tap('新手场');
}
afterEach(async () => {
  expect(client.errors).toEqual([]);
  await client.close();
});

const pass = { cards: [] };
/**
 * Two packs are in play, so the four suits come twice: `allOf('K')` is eight kings, a bomb.
 */
const allOf = (rank: string) => wire([...'♠♥♣♦♠♥♣♦'].map((suit) => rank + suit).join(' '));

/** The upper left corners of the own cards, which no other card covers, once there are so many: column by column. */
async function columns(count: number): Promise<Place[][]> {
  const cards = await client.ask<Place[]>(`(() => {
    const cards = window.whereAreIn?.('handCardLayer', 'guandanCardView');
    return cards?.length === ${count} ? cards : null;
  })()`);
  const lefts = [...new Set(cards.map(({ left }) => Math.round(left)))];
  // Twice the way from the left edge to the middle is the width. With left 40 and middle 90 it is
  // 100, and the corner lies at x 50, 48 above the middle.
  const size = 2 * (cards[0]!.x - cards[0]!.left);
  const corner = (card: Place) => ({ ...card, x: card.left + size * 0.1, y: card.y - size * 0.48 });
  return lefts.map((left) =>
    cards
      .filter((card) => Math.round(card.left) === left)
      .map(corner)
      .sort((a, b) => a.y - b.y),
  );
}

/** Down the whole column. */
const sweep = (column: Place[]) => client.drag(column[0]!, column.at(-1)!);

test('first out with the mouse, the partner second, and tribute before the next hand', async () => {
  const [aces, kings, queens, tens, nines, eights] = ['A', 'K', 'Q', '10', '9', '8'].map(allOf);
  const jacks = wire('J♠ J♥ J♣');
  const sixes = wire('6♠ 6♥ 6♣');
  await sitDown({
    rank: Rank.SEVEN,
    banker: 0,
    hands: [[...aces!, ...kings!, ...queens!, ...jacks], [], [...tens!, ...nines!, ...eights!, ...sixes]],
  });
  // Each opponent passes seven times: on the own four plays, and on the partner's first three. His
  // fourth play ends the hand.
  for (const opponent of [1, 3]) client.games.bot(opponent, ...Array(7).fill(pass));
  const plays = [sixes, eights!, nines!, tens!].map((cards) => ({ cards }));
  // The partner passes on the own four plays; then the lead falls to him, and he gets rid of 3 + 8
  // + 8 + 8 = 27 cards.
  client.games.bot(2, pass, pass, pass, pass, ...plays);

  // The rightmost column goes first: three jacks leave 24, eight queens 16, eight kings 8, and the
  // aces end it.
  for (const left of [27, 24, 16, 8]) {
    await client.find('btnProduct');
    await sweep((await columns(left)).at(-1)!);
    if (left === 24) await client.shot('guandan-bomb');
    await client.tap('btnProduct');
  }
  await client.find('lookonView');
  await client.shot('guandan-partner');
  client.games.next('guandan', { hands: [wire('RJ RJ 3♠')] }); // nobody can refuse to pay
  await client.tap('btn_continue');

  await client.find('btnRepay');
  // The tribute has to survive a reload: the server still waits for the card to be given back.
  await client.page.reload();
  await client.find('btnRepay');
  await client.shot('guandan-tribute');
  // 27 cards dealt and one received make 28; giving one back leaves 27.
  await client.touchAt((await columns(28)).at(-1)!.at(-1)!);
  await client.tap('btnRepay');
  await columns(27);
});

test('a hand is arranged on a phone', async () => {
  const [flush, sixes] = [wire('A♠ K♠ Q♠ J♠ 10♠'), wire('6♠ 6♥ 6♣ 6♦')];
  const others = wire('A♥ K♥ K♣ Q♦ J♦ J♣ 10♥ 9♣ 9♦ 8♥ 8♦ 5♣ 5♦ 4♥ 4♦ 3♣ 3♥ 2♦');
  const hands = [[...flush, ...sixes, ...others]];
  await sitDown({ rank: Rank.SEVEN, banker: 0, hands }, { width: 2400, height: 1080, touch: true });
  await client.find('btnProduct');
  const sizes = async (count: number) => (await columns(count)).map(({ length }) => length);
  const before = await sizes(27);
  await client.tap('btnQuickArrange');
  await client.shot('guandan-arranged');
  const after = await sizes(27);
  expect(after.slice(0, 2)).toEqual([flush.length, sixes.length]);
  // Sorted by rank the hand has 12 columns. Taking out only the flush and the sixes would make 13,
  // so the other cards must be grouped as well.
  expect(after.length).toBeLessThan(before.length);
  await client.touchAt((await columns(27))[0]!.at(-1)!); // one for all of its group
  await client.tap('btnProduct');
  expect((await sizes(27 - flush.length))[0]).toBe(sixes.length);
});
