/*
 * Builds the client with made-up art and sound in place of real files, and checks at a ddz table
 * that these come out on the screen and through the audio nodes. Each kind of picture has a colour
 * of its own and two of the sounds a length of their own, so that a single pixel or duration tells
 * which file was used. A second test feeds the build broken files and expects it to fail.
 */
import { rm } from 'node:fs/promises';
import { build } from 'vite';
import { afterAll, expect, test } from 'vitest';
import { atlas, type Colour, font, skeleton, sound, writeFiles } from '../../art/real/testFiles';
import { CardCodec } from '../../src/cards/CardCodec';
import { ddzDeck } from '../../src/games/ddz/rules/deck';
import { buildClient } from './buildClient';
import { type Client, openClient } from './client';
import { handOf, swipe } from './handRow';
import { serveFolder } from './serveFolder';

/**
 * A folder is noted as soon as it exists, so that it is removed even if a later step fails.
 */
const folders: string[] = [];
afterAll(() => Promise.all(folders.map((folder) => rm(folder, { recursive: true }))));

const black: Colour = [0, 0, 0];
const [rank, sign, clock, flame]: Colour[] = [
  [255, 0, 255],
  [0, 255, 255],
  [0, 255, 0],
  [255, 128, 0],
];
/** Seconds that no other sound takes. */
const [VOICE, MUSIC] = [1.23, 4.56];

const points = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '10', 'j', 'q', 'k'];
/**
 * Two colours with 13 points each make 26 pictures, from `card_number_r_1.png` to
 * `card_number_b_k.png`.
 */
const ranks = ['r', 'b'].flatMap((colour) => points.map((point) => `card_number_${colour}_${point}.png`));

/** Two pixels of the page for each node: to the upper left and the lower right of its middle. */
async function look(client: Client, names: string[]): Promise<number[][][]> {
  // All nodes are found before the picture is taken, so the places and the pixels belong together.
  const places = await Promise.all(names.map((name) => client.find(name)));
  const png = (await client.page.screenshot()).toString('base64');
  // Runs in the page, which can decode a PNG without a further library. It is sent there as text,
  // so it can use only what it gets as its argument.
  const read = async ({ png, places }: { png: string; places: { x: number; y: number }[] }) => {
    const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${png}`)).blob());
    const context = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
    context.drawImage(image, 0, 0);
    const colourAt = (x: number, y: number) => [...context.getImageData(x, y, 1, 1).data].slice(0, 3);
    return places.map(({ x, y }) => [colourAt(x - 3, y - 3), colourAt(x + 3, y + 3)]);
  };
  return client.page.evaluate(read, { png, places });
}

test('real files are seen and heard at a table', async () => {
  const realFiles = writeFiles({
    ...atlas('module_poker_common/img/card', ranks, rank!),
    ...atlas('module_ddz/img/lordplayview_ui', ['playview_sign_dz.png'], sign!, 2),
    ...font('module_ddz/fnt/playview_clock_num_normal_fnt', '0123456789', clock!),
    ...skeleton('module_poker_common/deps/json/shoupaihuoyan', ['two', 'four'], flame!),
    'module_ddz/audio/lord_v_callscore_3.mp3': sound(VOICE),
    'module_poker_common/audio/bg_normal.mp3': sound(MUSIC),
  });
  folders.push(realFiles);
  const built = await buildClient({}, realFiles);
  folders.push(built);
  const served = await serveFolder(built);
  const client = await openClient({ served, webgl: true, width: 640, height: 360 });
  // All four threes: the heart and the spade among them need both the `r` and the `b` pictures.
  const threes = ddzDeck.filter((card) => CardCodec.point(card) === 3);
  client.games.next('ddz', { firstCall: 0, hands: [threes] });
  await client.find('BtnJdlord');
  // Put in before the first tap, so that no sound of the table is missed. It notes the length of
  // each buffer and then plays it as before.
  await client.page.evaluate(`{
    window.heard = [];
    const { start } = AudioBufferSourceNode.prototype;
    AudioBufferSourceNode.prototype.start = function (...when) {
      heard.push(this.buffer.duration);
      start.apply(this, when);
    };
  }`);
  await client.tap('BtnJdlord');
  await client.tap('新手场');
  await client.tap('btnCallThree');
  await client.find('groupDiscardBtns');
  // Calling three brings the three extra cards, 17 + 3 = 20. The highest come first, so the threes
  // are the last four, 16 to 19.
  await swipe(client, await handOf(client, 20), 16, 19);
  await client.shot('real-files');
  const [, , heart, spade] = threes;
  const nodes = [`card_${heart}/cardNum`, `card_${spade}/cardNum`, 'dzSprite', 'flameNode', 'clockTime'];
  // Black at the upper left and the colour at the lower right also prove that a picture is neither
  // turned nor shifted. The clock's digit has its colour at both points.
  expect(await look(client, nodes)).toEqual([
    [black, rank],
    [black, rank],
    [black, sign],
    [black, flame],
    [clock, clock],
  ]);
  const heard = await client.ask<number[]>('heard');
  // Other sounds may play as well, and in any order. Two decimals are enough to tell the lengths
  // apart and forgive a small difference after decoding.
  expect(heard.map((seconds) => seconds.toFixed(2))).toEqual(
    expect.arrayContaining([VOICE, MUSIC].map(String)),
  );
  expect(client.errors).toEqual([]);
  await client.close();
});

test('a build stops at real files that are broken, and names them', async () => {
  // Both begin like files of another format than their ending says.
  const files = { 'a/bomb.mp3': 'RIFF', 'a/button_yellow.png': 'GIF89a' };
  const realFiles = writeFiles(files);
  folders.push(realFiles);
  const building = build({ realFiles, logLevel: 'silent', build: { write: false } });
  // There is one build and so one error, which has to name both files.
  for (const file of Object.keys(files)) await expect(building).rejects.toThrow(`${realFiles}/${file}: n`);
});
