/*
 * Checks pictures where only a browser can tell: drawn sheets, half-transparent pixels, skeletons
 * without WebGL and pictures from another address. One client is opened before the tests and
 * shared by them. They have a page import a helper module and call one function of it, and compare
 * the small result that comes back.
 */
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { sheetFiles } from '../../art';
import { writePng } from '../../art/real/testFiles';
import { startClient } from '../../tools/startClient.mjs';
import { type Client, openClient } from './client';
import { askWebKit, hasWebKit } from './webKit';

let client: Client;
beforeAll(async () => {
  client = await openClient({ served: await startClient() });
});
afterAll(() => client.close());

/**
 * Source text that runs in the page, so arguments have to be written into the call as literals.
 */
const inPage = (call: string) => `import('/tests/browser/sheetsInPage.ts').then((page) => page.${call})`;

/** Percent of the pixels. Browsers set some quotation marks closer to what follows. */
const mostDifferent: Record<string, number> = {
  'module_activity_centre.svg': 0.6,
  'module_new_user_gift.svg': 0.2,
};

test('the client draws every sheet as the browser itself would', async () => {
  const different: string[] = [];
  for (const file of sheetFiles()) {
    const percent = await client.page.evaluate<number>(inPage(`differenceIn('${file}')`));
    // The share is of colour values more than 40 apart, among all values with alpha. Names are
    // collected, so that one run tells every sheet that differs.
    if (percent > (mostDifferent[file] ?? 0.02)) different.push(`${file}: ${percent}`);
  }
  expect(different).toEqual([]);
});

/**
 * Functions, as the client is opened only after this table has been made.
 */
const pages = {
  Chromium: (call: string) => client.page.evaluate(call),
  WebKit: (call: string) => askWebKit(`${client.served.address}?draw=canvas`, call),
};
// Half of 255 is 127.5, rounded to 128. Colours are stored multiplied by their alpha: otherwise
// white would read 255, 255, 255, 128.
test.each(hasWebKit ? (['Chromium', 'WebKit'] as const) : (['Chromium'] as const))(
  '%s brings half-transparent pixels to the graphics card no brighter than they are',
  async (browser) => expect(await pages[browser](inPage('halfWhite()'))).toEqual([128, 128, 128, 128]),
);

test.each([
  ['', 'false'],
  [' that is stored turned', 'true'],
  [' that bends', 'false, true'],
  [' that bends and is stored turned', 'true, true'],
])('without WebGL a picture of a skeleton%s is upright and whole', async (_, how) =>
  expect(await client.page.evaluate(inPage(`skeletonPixels(${how})`))).toBe('rrrbbb rrrbbb'),
);

/** So many white pixels a side: few bytes for any number of them. */
function white(size: number): Buffer {
  // A byte for the row's filter, then one bit for each pixel: 8 pixels take 2 bytes, 16000 take
  // 2001.
  const row = 1 + Math.ceil(size / 8);
  const rows = Buffer.alloc(size * row, 0xff);
  // Filter 0 leaves the row as it is; 0xff would be no filter at all.
  for (let i = 0; i < rows.length; i += row) rows[i] = 0;
  return writePng(size, size, [1, 0], rows);
}

function neverEnd(reply: ServerResponse): void {
  // Writes until the buffer is full, goes on when it has drained, and stops once the connection is
  // gone.
  const more = () => {
    while (!reply.destroyed && reply.write(Buffer.alloc(100_000)));
  };
  reply.on('drain', more);
  more();
}

test("a picture at another player's address is shown when it is one of pixels, and not too large", async () => {
  const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>';
  const answers: Record<string, (reply: ServerResponse) => void> = {
    head: (reply) => reply.end(white(8)),
    drawing: (reply) => reply.setHeader('content-type', 'image/svg+xml').end(drawing),
    huge: (reply) => reply.end(white(16_000)),
    endless: neverEnd,
  };
  const stranger = createServer(({ url }, reply) => {
    // Lets the page read the answer from another origin, so that a refusal comes from the picture
    // itself.
    reply.setHeader('access-control-allow-origin', '*');
    answers[url!.slice(1)]!(reply);
  });
  await new Promise<void>((listening) => stranger.listen(0, 'localhost', listening));
  const address = `http://localhost:${(stranger.address() as AddressInfo).port}/`;
  const widthOf = (name: string) => client.page.evaluate(inPage(`widthOf('${address}${name}')`));
  expect(await widthOf('head')).toBe(8);
  for (const name of ['drawing', 'huge', 'endless']) await expect(widthOf(name), name).rejects.toThrow();
  stranger.close();
});
