/*
 * Checks what the engine draws and plays in a real browser, by photos of the page and by the level
 * of its sound. One page serves all tests: each call goes as text to a module inside it, and a
 * photo goes back in to be read as letters, which are compared with the wanted ones. The tests
 * need their order, since they build on what the earlier ones left: the window grows to 1440 x 720
 * in the second, and the figures stay as change() made them.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { encode } from '../../art/sounds/mp3';
import { RATE } from '../../art/sounds/synth';
import { startClient } from '../../tools/startClient.mjs';
import { type Client, openClient } from './client';

/** The device takes the graphics away before the first frame. */
const loseGraphics = `{
  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (...wanted) {
    const context = getContext.apply(this, wanted);
    if (this.isConnected && !window.graphics) {
      window.screenContext = context;
      window.graphics = context.getExtension('WEBGL_lose_context');
      setTimeout(() => graphics.loseContext());
    }
    return context;
  };
}`;

let client: Client;
/** The page has to hear of the loss first. */
const restoreGraphics = () => client.ask('graphics.restoreContext() || !screenContext.isContextLost()');

beforeAll(async () => {
  const served = await startClient();
  const address = `${served.address}tests/browser/widgets/page.html`;
  client = await openClient({
    served: { ...served, address },
    webgl: true,
    width: 480,
    height: 300,
    sharpness: 1.5,
    before: loseGraphics,
  });
  await client.find('marquee');
  await sounds('listen()');
  // The figures come while the graphics are still lost, so the first picture of them can only be
  // drawn after the restoring that follows.
  await figures('showFigures()');
  await restoreGraphics();
});
afterAll(() => client.close());

/**
 * A browser keeps a module once it is imported, so every call finds the same figures and sounds as
 * the one before. evaluate() waits for the promise, and for the one that the called function may
 * give back.
 */
const ask =
  (module: string) =>
  <T>(call: string) =>
    client.page.evaluate<T>(`import('/tests/browser/${module}.ts').then((page) => page.${call})`);
const figures = ask('figuresInPage');
const sounds = ask('soundInPage');

const photo = async () => (await client.page.screenshot()).toString('base64');
/**
 * Base64 has no quotes in it, so the photo can stand inside the quoted argument.
 */
const look = async () => figures<Record<string, string>>(`seen('${await photo()}')`);
/**
 * Polls because drawing comes later than the call that asks for it. Only the figures named in
 * wanted are compared, so a test can give just those it cares about.
 */
const looksLike = (wanted: object) => expect.poll(look).toMatchObject(wanted);

test('everything is drawn as it is told', async () => {
  await looksLike(await figures('wanted()'));
});

test('in a larger, wider window too, and as sharp as the screen', async () => {
  const browser = await client.page.context().newCDPSession(client.page);
  const insets = { left: 12, bottom: 24, right: 36, top: 48 };
  await browser.send('Emulation.setSafeAreaInsetsOverride', { insets });
  await client.page.setViewportSize({ width: 1440, height: 720 });
  await looksLike(await figures('wanted()'));
  // Drawing everything from the start must give the very same photo as drawing only what changed.
  // Comparing to true keeps two long texts out of the message of a failure.
  const before = await photo();
  await figures('paintAnew()');
  expect((await photo()) === before).toBe(true);
  // The window shows one unit for each of its 1440 x 720 points, and the screen has 1.5 pixels for
  // each point.
  expect(await figures(`pixelsOf('art/module_game_common.svg')`)).toBe(1.5);
  // The insets are taken off the window: 1440 - 12 - 36 = 1392 and 720 - 48 - 24 = 648. y is
  // counted from below, so it is the bottom inset.
  expect(await figures('safeArea()')).toEqual({ x: 12, y: 24, width: 1392, height: 648 });
});

test('what changes is drawn anew', async () => {
  await figures('change()');
  await looksLike({
    plain: '.... .... .... ....',
    glass: 'RRGG RRGG BBYY BBYY',
    turned: 'rrgg rrgg bbyy bbyy',
    mirrored: '.... .... rg.. by..',
    leaning: '.... ggyy rrbb ....',
    faint: 'rrgg rrgg bbyy bbyy',
    hole: '.... .... .... ....',
    inFront: 'rrgg rrgg bbyy bbyy',
    ring: '..gg .kkg .kk. ....',
    tinted: 'bbbb bkkb bkkb bbbb',
    hidden: 'rrgg rrgg bbyy bbyy',
    late: 'rrgg rrgg bbyy bbyy',
    clipped: 'rrgg rrgg bbyy bbyy',
    unmasked: 'rrgg rrgg bbyy bbyy',
    gray: 'yyyy yyyy yyyy yyyy',
    bar: 'rrgg rrgg bbyy bbyy',
    text: '.... .... .... ....',
    digits: '.... k... kbb. .bb.',
    edge: '.... .kk. .kk. ....',
    rich: '.... kkkk kkkk ....',
    upsideDown: 'RRGG RRGG BBYY BBYY',
    sparks: '.B.. B... ..B. ...B',
  });
});

test('graphics that the device takes away come back with what has changed and what stands still', async () => {
  const looks = { lines: '.... .kk. .kk. ....', filmed: 'rrgg rrgg bbyy bbyy' };
  expect(await figures('loseGraphics()')).toBe(1);
  await restoreGraphics();
  await looksLike(looks);
  // This time nothing changes in between, so all that is seen afterwards has to come from what the
  // page kept.
  await client.page.evaluate('graphics.loseContext()');
  await restoreGraphics();
  await looksLike(looks);
});

test('a list follows the wheel', async () => {
  const { x, y } = await client.find('list');
  await client.page.mouse.move(x, y);
  // The content is 200 high in a view of 100, so 500 is far more than it can move, and the list
  // rests on its last two rows.
  await client.page.mouse.wheel(0, 500);
  await expect.poll(async () => (await look()).list).toBe('bbbb bbbb yyyy yyyy');
});

test('a password is typed where its box is, with an input method too, and nobody can read it', async () => {
  const { page } = client;
  const { x, y } = await client.find('password');
  await client.tap('password');
  const field = page.locator('input');
  const middle = async () => {
    const box = (await field.boundingBox())!;
    return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  };
  expect(await middle()).toEqual({ x, y });
  // The colour is the textColor of the box, 0x5e3a22: 0x5e is 94, 0x3a is 58 and 0x22 is 34.
  expect(await field.evaluate((input) => input.style.cssText)).toMatch(
    /font: 28px .*color: rgb\(94, 58, 34\)/,
  );
  await page.keyboard.type('sec');
  const keyboard = await page.context().newCDPSession(page);
  await keyboard.send('Input.imeSetComposition', { text: 'ret', selectionStart: 3, selectionEnd: 3 });
  await page.keyboard.press('Enter'); // takes what the input method offers
  // The text takes the place of the unfinished "ret", so the value is "secret" and not
  // "secretret". That the field can still be read shows that Enter did not close it during the
  // composition.
  await keyboard.send('Input.insertText', { text: 'ret' });
  expect([await field.getAttribute('type'), await field.inputValue()]).toEqual(['password', 'secret']);
  await page.setViewportSize({ width: 1440, height: 540 }); // as a keyboard does
  // The height went from 720 to 540, which is 0.75 of it, and the box has to move and shrink with
  // the picture.
  await expect.poll(middle).toEqual({ x: x * 0.75, y: y * 0.75 });
  // The focus goes to another element for 50 ms and comes back, which must leave the field open,
  // while the plain blur at the end of the test closes it.
  await field.evaluate(async (input) => {
    const list = document.body.appendChild(document.createElement('button')); // of a password manager
    list.focus();
    await new Promise((resolve) => setTimeout(resolve, 50));
    input.focus();
    list.remove();
  });
  expect(await field.count()).toBe(1);
  await page.keyboard.press('Enter');
  await expect.poll(() => field.count()).toBe(0);
  expect((await client.find('password/text')).text).toBe('●●●●●●');
  await client.tap('password');
  await field.blur(); // as a phone's keyboard does that is put away
  await expect.poll(() => field.count()).toBe(0);
});

const heard = () => sounds<number>('heard()');
const silence = () => expect.poll(heard).toBe(0);

test('music goes on where it was, and after a call nothing else comes with it', async () => {
  const touch = () => client.touchAt({ x: 5, y: 5 });
  await sounds('playMusic()');
  // Browsers hold back the sound of a page until somebody has touched it.
  await touch();
  await expect.poll(heard).toBeGreaterThan(0.1);
  await sounds('pauseMusic()');
  await silence();
  await sounds('resumeMusic()');
  expect(await sounds('nextHeard()')).toBeGreaterThan(0.1);
  await sounds('takeAway()');
  await sounds('playEffect()');
  await touch();
  const after = await sounds('nextHeard()');
  expect(after).toBeGreaterThan(0.1);
  expect(after).toBeLessThan(1);
});

test('an effect is heard once as loud as it is, or over and over until it is stopped', async () => {
  // The page still has the music and the effect of the test before, which would add to the level
  // measured here.
  await sounds('stopEffects()');
  await sounds('pauseMusic()');
  await silence();
  expect(await sounds('playBriefly(false)')).toBe(0.5);
  await silence();
  expect(await sounds('playBriefly(true)')).toBe(0.5);
  // Long enough for the effect to have ended if it were played once, as the silence after
  // playBriefly(false) shows it does.
  await client.page.waitForTimeout(1200);
  expect(await heard()).toBe(0.5);
  await sounds('stopEffects()');
  await silence();
});

test('music that comes in parts is heard without a gap or a click', async () => {
  expect(await sounds("longestSilence('art/lobby.mp3')")).toBeLessThan(0.02);
  // Its parts meet where it is loudest.
  const tone = Float32Array.from(
    { length: 10 * RATE },
    (_, i) => 0.5 * Math.cos((2 * Math.PI * 100 * i) / RATE),
  );
  const file = encode(tone, true).toString('base64');
  // A tone of 100 Hz at 0.5 moves by at most 0.5 * 2π * 100 / RATE between two samples, about
  // 0.007 if RATE were 44100, so a wider step can only come from a seam.
  expect(await sounds(`widestStep('${file}')`)).toBeLessThan(0.02);
});
