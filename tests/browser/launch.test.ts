import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildClient, type Mishap, serveBuilt } from './builtClient';
import { openClient } from './client';

let built: Awaited<ReturnType<typeof buildClient>>;

beforeAll(async () => {
  built = await buildClient();
});
afterAll(() => built.remove());

test.each<Mishap>(['comes late', 'fails twice', 'never comes at first'])(
  'the lobby opens although what it needs %s',
  async (mishap) => {
    const t = Date.now();
    const served = await serveBuilt(built.folder, mishap);
    const client = await openClient({ query: 'account=anna&password=secret' }, served);
    await client.find('splash');
    console.log('splash', Date.now() - t);
    await client.find('loginScene');
    console.log('login', Date.now() - t);
    await client.find('hallScene');
    console.log('lobby', Date.now() - t);
    expect(await client.text('TextName')).toBe('新手10001');
    expect(client.errors).toEqual([]);
    await client.close();
  },
);

test('the page says that it loads before any script has run; then it fits every window', async () => {
  const client = await openClient({}, await serveBuilt(built.folder));
  const { page } = client;
  const bare = await page.context().browser()!.newPage({ javaScriptEnabled: false });
  await bare.goto(client.served.address);
  expect(await bare.getByText('正在加载资源...').isVisible()).toBe(true);
  expect(await bare.evaluate('getComputedStyle(document.body).backgroundImage')).toMatch(/gradient/);

  await client.find('loginScene');
  expect(await page.getByText('正在加载资源...').count()).toBe(0);
  for (const [width, height, scale] of [
    [1280, 720, 1],
    [2400, 1080, 1.5],
    [1024, 768, 0.8],
    [960, 432, 0.6], // a phone ...
    [432, 960, 0.3375], // ... turned
  ] as const) {
    await page.setViewportSize({ width, height });
    const corners = async () => {
      const [left, right] = [await client.find('age_approprite'), await client.find('loginScene/btn_repair')];
      return [left.x, left.y, width - right.x, right.y].map((pixels) => Math.round(pixels / scale));
    };
    await expect.poll(corners).toEqual([65, 75, 80, 60]);
  }
  expect(client.errors).toEqual([]);
  await client.close();
});
