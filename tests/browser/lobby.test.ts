/*
 * Walks through the lobby with one client that all tests share, so they run in order, and each one
 * has to leave the lobby open for the next. What shows is read from the page, while `player` looks
 * at the account on the server, to prove that a refusal has also left no trace there.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { type Client, openClient } from './client';

let client: Client;
const player = () => client.games.accounts.get('10001');

beforeAll(async () => {
  client = await openClient();
  await client.find('hallScene');
  await client.shot('lobby');
});
afterEach(() => expect(client.errors).toEqual([]));
afterAll(() => client.close());

test('each game opens its tables', async () => {
  for (const [button, title] of [
    ['BtnJdlord', '经典斗地主'],
    ['BtnBxp', '斗地主不洗牌'],
    ['BtnGuandan', '掼蛋'],
    ['BtnRunfast', '跑得快'],
    ['BtnStare', '干瞪眼'],
  ] as const) {
    await client.tap(button);
    await client.find(title);
    await client.find('新手场');
    await client.shot(`matches-${button}`);
    await client.tap('layout/close');
    // The next button lies under this view, so it has to be gone before the next round taps.
    await client.gone('matchview');
  }
});

test('a table that is too dear is refused, and the shop opens', async () => {
  await client.tap('BtnJdlord');
  await client.tap('大师场');
  await client.find('tipWindow');
  await client.shot('tooDear');
  expect(await client.text('tipWindow/tipsLabel')).toMatch('金币不足');
  await client.tap('tipWindow/okBtn');
  expect(player().table).toBeNull();
  await client.find('MallView');
  await client.shot('shop');
  await client.tap('MallView/back');
  await client.tap('layout/close');
});

/** Pictures that come onto the screen within a second. */
const drawnInASecond = () =>
  client.page.evaluate(async () => {
    const { prototype } = CanvasRenderingContext2D;
    const { drawImage } = prototype;
    let count = 0;
    prototype.drawImage = function (this: CanvasRenderingContext2D, ...how: unknown[]) {
      // Only a canvas that is part of the document counts; drawing into one that is kept aside
      // puts nothing on the screen.
      if (this.canvas.isConnected) count++;
      Reflect.apply(drawImage, this, how);
    };
    await new Promise((over) => setTimeout(over, 1000));
    // The page lives on for the following tests, so the original function has to come back.
    prototype.drawImage = drawImage;
    return count;
  });

test('the host of the lobby costs nothing behind a page, and moves again when that closes', async () => {
  await client.tap('BtnMall');
  await client.find('MallView/back');
  // Polled, because the page may still be moving into place during the first second that is
  // counted.
  await expect.poll(drawnInASecond).toBe(0);
  await client.tap('MallView/back');
  await client.gone('MallView');
  // This also proves that the counter works: if the client drew by other means than `drawImage`,
  // the zero above would mean nothing.
  await expect.poll(drawnInASecond).toBeGreaterThan(0);
});

test('a sign-up that the server refuses says why, and takes no seat', async () => {
  await client.tap('BtnStare');
  // Set only once the tables are open, right before the tap that signs up.
  client.games.fault({ refuse: 'cproto.SignupAck', code: 3002, message: '牌桌正在维护' });
  await client.tap('新手场');
  expect(await client.text('tipWindow/tipsLabel')).toMatch('牌桌正在维护');
  await client.shot('refused');
  await client.tap('tipWindow/okBtn');
  expect(player().table).toBeNull();
});
