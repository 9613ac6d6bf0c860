/*
 * Plays through a page of widgets in a browser, once with the mouse and once by touch on a small
 * screen. open starts a client on that page and keeps it in the shared client variable, which the
 * helpers use and afterEach closes. The test then works the widgets one after another, and mostly
 * polls the texts that the board writes in answer.
 */
import { afterEach, expect, test } from 'vitest';
import { startClient } from '../../tools/startClient.mjs';
import { type Client, type ClientOptions, openClient } from './client';

let client: Client;
afterEach(() => client.close());

async function open(options: ClientOptions): Promise<void> {
  const served = await startClient();
  const address = `${served.address}tests/browser/widgets/page.html`;
  // Nobody looks at the pixels, which cost most without a GPU.
  client = await openClient({ served: { ...served, address }, webgl: true, sharpness: 0.5, ...options });
}

/** From the middle of a node, by units. */
async function drag(name: string, byX: number, byY: number): Promise<void> {
  const { x, y } = await client.find(name);
  // The stage is 720 units high. On the phone, 360 pixels high, a unit is half a pixel, so 150
  // units move the finger by 75.
  const pixels = client.page.viewportSize()!.height / 720;
  await client.drag({ x, y }, { x: x + byX * pixels, y: y + byY * pixels });
}

/** What has just been opened is in its place a frame later. */
const nextFrame = () =>
  client.page.evaluate('new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)))');

/** Widgets answer within a few frames. */
const says = (name: string, text: string) => expect.poll(() => client.text(name)).toBe(text);

test.each<[string, ClientOptions]>([
  ['the mouse', {}],
  ['fingers on a phone', { width: 800, height: 360, touch: true }],
])('every widget answers %s', async (_, options) => {
  await open(options);
  await client.tap('start');
  await client.tap('start');
  await client.touchAt(await client.find('wait')); // it is disabled
  await says('clicks', '点了 2 次');

  await client.tap('middle');
  await client.find('middle/checkmark');

  // The slider is 240 units wide and starts at 0: 150 / 240 is 0.625, shown as 63%.
  await drag('volume/handle', 150, 0);
  await says('share', '音量 63%');

  await client.tap('city/button');
  await nextFrame();
  await client.tap('上海');
  await says('city/button/chosen', '上海');

  // Rows stand 44 units apart in a view of 172, so row5, from 220 to 260, is out of sight until
  // the drag shows 90 to 262.
  await drag('list', 0, -90);
  await says('row5/number', '6');

  await drag('carousel', -70, 0);
  await says('selected', '第 2 位');

  await drag('pages', -120, 0);
  // The page has been turned once the middle of the second lies on the middle of the view.
  const { x } = await client.find('pages');
  await expect.poll(async () => (await client.find('content/second')).x).toBeCloseTo(x);

  await client.tap('prizes');
  await says('panel/prizes/text', '冠军得 8000 金币');

  await client.tap('nickname');
  await client.page.keyboard.type('清风');
  await client.page.keyboard.press('Enter');
  await says('nickname/text', '清风');

  await client.tap('reward');
  await client.page.waitForTimeout(500); // the coins are under way
  await client.shot('widgets');
  expect(client.errors).toEqual([]);
});
