import { afterAll, beforeAll, expect, test } from 'vitest';
import { startClient } from '../../tools/startClient.mjs';
import { type Client, openClient } from './client';

/** The device takes the graphics away before the first frame. */
const loseGraphics = `{
  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (...wanted) {
    const context = getContext.apply(this, wanted);
    if (this.isConnected && !window.graphics) {
      window.graphics = context.getExtension('WEBGL_lose_context');
      setTimeout(() => graphics.loseContext());
    }
    return context;
  };
}`;

let client: Client;
beforeAll(async () => {
  const served = await startClient();
  const address = `${served.address}tests/browser/widgets/page.html`;
  client = await openClient({
    served: { ...served, address },
    webgl: true,
    width: 640,
    height: 400,
    sharpness: 1.5,
  });
  await client.page.addInitScript(loseGraphics);
  await client.page.reload();
  await client.find('marquee');
  await sounds('listen()');
  await figures('showFigures()');
  await client.page.evaluate('graphics.restoreContext()');
});
afterAll(() => client.close());

const ask =
  (module: string) =>
  <T>(call: string) =>
    client.page.evaluate<T>(`import('/tests/browser/${module}.ts').then((page) => page.${call})`);
const figures = ask('figuresInPage');
const sounds = ask('soundInPage');

async function look(): Promise<Record<string, string>> {
  const png = await client.page.screenshot();
  return figures(`seen('${png.toString('base64')}')`);
}

test('everything is drawn as it is told', async () => {
  const wanted = await figures('wanted()');
  await expect.poll(look, { timeout: 20_000 }).toEqual(wanted);
});

test('what changes is drawn anew', async () => {
  await figures('change()');
  const wanted = {
    plain: '.... .... .... ....',
    turned: 'rrgg rrgg bbyy bbyy',
    faint: 'rrgg rrgg bbyy bbyy',
    inFront: 'rrgg rrgg bbyy bbyy',
    bar: 'rrgg rrgg bbyy bbyy',
    digits: '.... .gg. .gg. ....',
    sparks: 'KK.. KK.. ..KK ..KK',
    glass: 'RRGG RRGG BBYY BBYY',
  };
  await expect.poll(look, { timeout: 20_000 }).toMatchObject(wanted);
});

test('a list follows the wheel', async () => {
  const { x, y } = await client.find('list');
  await client.page.mouse.move(x, y);
  await client.page.mouse.wheel(0, 500);
  await expect.poll(async () => (await look()).list, { timeout: 5000 }).toBe('bbbb bbbb yyyy yyyy');
});

test('a password is typed where its box is, with an input method too, and nobody can read it', async () => {
  const { page } = client;
  const { x, y } = await client.find('password');
  await client.tap('password');
  const field = page.locator('input');
  const box = (await field.boundingBox())!;
  expect([box.x + box.width / 2, box.y + box.height / 2]).toEqual([x, y]);
  await page.keyboard.type('sec');
  const keyboard = await page.context().newCDPSession(page);
  await keyboard.send('Input.imeSetComposition', { text: 'ret', selectionStart: 3, selectionEnd: 3 });
  await page.keyboard.press('Enter'); // takes what the input method offers
  await keyboard.send('Input.insertText', { text: 'ret' });
  expect([await field.getAttribute('type'), await field.inputValue()]).toEqual(['password', 'secret']);
  await page.keyboard.press('Enter');
  await expect.poll(() => field.count()).toBe(0);
  expect((await client.find('password/text')).text).toBe('●●●●●●');
});

test('music goes on where it was, and after a call nothing else comes with it', async () => {
  const touch = () => client.touchAt({ x: 5, y: 5 });
  const heard = () => sounds<number>('heard()');
  await sounds('playMusic()');
  await touch();
  await expect.poll(heard, { timeout: 5000 }).toBeGreaterThan(0.1);
  await sounds('pauseMusic()');
  await expect.poll(heard).toBe(0);
  await sounds('resumeMusic()');
  expect(await sounds('nextHeard()')).toBeGreaterThan(0.1);
  await sounds('takeAway()');
  await sounds('playEffect()');
  await touch();
  const after = await sounds('nextHeard()');
  expect(after).toBeGreaterThan(0.1);
  expect(after).toBeLessThan(1);
});

test('music that comes in parts is heard from its first to its last', async () => {
  for (const loudest of await sounds<number[]>("quarters('art/lobby.mp3')"))
    expect(loudest).toBeGreaterThan(0.1);
});
