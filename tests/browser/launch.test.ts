/*
 * Opens the built client under bad conditions and checks that it still gets to its first scene:
 * files that come late or broken, a slow processor, no scripts at all, windows of many shapes.
 * Each test opens a client of its own, since what counts here is the start. Where a test depends
 * on waiting times, `patience=2` in the query sets the loader's limit to 2.
 */
import { expect, test } from 'vitest';
import { openClient } from './client';
import { serveBuilt } from './serveBuilt';
import type { Mishap } from './serveFolder';

/**
 * Each one ends the title of the test below, and also tells `serveBuilt` what to do.
 */
const mishaps: Mishap[] = [
  'comes late',
  'fails twice',
  'is missing at first',
  'is cut off at first',
  'is away for two seconds',
  'never comes at first',
];
test.each(mishaps)('the lobby opens although what it needs %s', async (mishap) => {
  const client = await openClient({ served: await serveBuilt(mishap), query: 'patience=2' });
  await client.find('hallScene');
  expect(await client.text('TextName')).toBe('新手10001');
  expect(client.errors).toHaveLength(mishap === 'is cut off at first' ? 1 : 0); // half of the first script
  await client.close();
});

test('a phone that reads a picture longer than the line may be silent gets in', async () => {
  const client = await openClient({ width: 2400, height: 1080, query: 'patience=2' });
  const phone = await client.page.context().newCDPSession(client.page);
  // The first load ran at full speed; the reload is the one that is measured against the limit.
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  await client.page.reload();
  await client.find('hallScene');
  expect(client.errors).toEqual([]);
  await client.close();
});

test('the lobby as players get it', async () => {
  const client = await openClient({ webgl: true });
  await client.find('hallScene');
  const asked = await client.page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).map(
      ({ name, startTime, responseEnd }) => ({ name: name.replace(/.*\//, ''), startTime, responseEnd }),
    ),
  );
  const script = asked.find(({ name }) => name.startsWith('lobby-'))!;
  // A picture first asked for after the lobby script had arrived in full was found only by running
  // that script. Those that the lobby needs have to be on their way sooner.
  const late = asked.filter(({ name, startTime }) => /\.svg$/.test(name) && startTime > script.responseEnd);
  expect(late.map(({ name }) => name)).toEqual([]); // see `first` in `tools/artPlugin.ts`
  await client.tap('BtnJdlord');
  await client.tap('layout/close');
  await client.gone('matchview');
  await client.shot('lobby-webgl');
  expect(client.errors).toEqual([]);
  await client.close();
});

test('the page says that it loads before any script has run', async () => {
  const served = await serveBuilt();
  const client = await openClient({ served });
  // The first client is there to lend its browser. This page has scripts switched off, so what it
  // shows comes from the HTML and its styles alone.
  const bare = await client.page.context().browser()!.newPage({ javaScriptEnabled: false });
  await bare.goto(served.address);
  expect(await bare.getByText('正在加载资源...').isVisible()).toBe(true);
  expect(await bare.evaluate('getComputedStyle(document.body).backgroundImage')).toMatch(/gradient/);
  await client.close();
});

test('the login scene fits every window', async () => {
  const served = await serveBuilt();
  served.server.games.fault({ lose: 'cproto.LoginAck', times: 1000 }); // nobody goes on to the lobby
  const client = await openClient({ served });
  await client.find('loginScene');
  expect(await client.page.getByText('正在加载资源...').count()).toBe(0);
  // The scale is the smaller of width / 1280 and height / 720: 2400 x 1080 gives min(1.875, 1.5) =
  // 1.5, and 432 x 960 gives 0.3375.
  for (const [width, height, scale] of [
    [1280, 720, 1],
    [2400, 1080, 1.5],
    [1024, 768, 0.8],
    [960, 432, 0.6], // a phone ...
    [432, 960, 0.3375], // ... turned
  ] as const) {
    await client.page.setViewportSize({ width, height });
    const corners = async () => {
      const [left, right] = [await client.find('age_approprite'), await client.find('loginScene/btn_repair')];
      return [left.x, left.y, width - right.x, right.y].map((pixels) => Math.round(pixels / scale));
    };
    // A long screen has rounded ends.
    const end = Math.min(80, Math.round((width / scale - 1280) / 2));
    // Asked repeatedly, as the scene follows the new window size a little later. At 2400 x 1080
    // the screen is 1600 units wide, 320 more than 1280; half of that is 160, cut to 80, so the
    // corners are 145, 75, 160 and 60.
    await expect.poll(corners).toEqual([65 + end, 75, 80 + end, 60]);
  }
  expect(client.errors).toEqual([]);
  await client.close();
});
