/*
 * Writes small made files to a temporary folder, builds an Art over it and checks what the index
 * and the list of refusals then hold. The first tests cover files that take the place of drawn
 * ones or stand beside them; the table at the end covers sets that are refused, with a part of the
 * message expected. Each test goes through artWith, which leaves the folder's path in a shared
 * variable for the clean-up.
 */
import { rmSync } from 'node:fs';
import { afterEach, expect, it } from 'vitest';
import { Art } from '../Art';
import { atlas, type Colour, type Files, font, png, skeleton, sound, writeFiles } from './testFiles';

const red: Colour = [255, 0, 0];

let folder = '';
// Without `force` this throws when the folder doesn't exist, so each test has to call artWith, and
// just once: a second call would overwrite the path and leave the first folder behind.
afterEach(() => rmSync(folder, { recursive: true }));

function artWith(files: Files): Art {
  folder = writeFiles(files);
  return new Art(folder);
}

it.each([2, 3])('a packed picture fills the room of the drawn one of its name (format %i)', (format) => {
  const files = atlas('module_ddz/elsewhere', ['card_number_r_1.png', 'card_number_r_2.png'], red, format);
  const { index, real } = artWith(files);
  expect(real.refused).toEqual([]);
  const { sheets, atlases } = index.module_poker_common!;
  const spot = atlases['img/card.plist']!.card_number_r_2!;
  // The whole picture of 88 x 108 is shown at 44 x 54, so all is halved: 10 cut off at the left
  // become 5, 20 at the top become 10, and the packed 68 x 88 become 34 x 44.
  const part = { x: 5, y: 10, width: 34, height: 44 };
  expect(spot).toMatchObject({ x: 90, y: 0, width: 44, height: 54 });
  // Width and height stay those from before the turn, though on the sheet this second picture
  // covers 88 x 68.
  expect(spot.packed).toEqual({ width: 68, height: 88, isRotated: true, part });
  expect(sheets[spot.sheet]).toEqual({ file: 'module_ddz/elsewhere.png', width: 180, height: 88 });
  // Who asks for the atlas itself finds it, too.
  expect(Object.keys(index.module_ddz!.atlases['elsewhere.plist']!)).toHaveLength(2);
});

it('a picture of another shape keeps its own, unless it has to fill its place', () => {
  const { index } = artWith({
    'module_ddz/countdown_timer_orange.png': png(100, 400, () => null),
    'module_ddz/button_yellow.png': png(100, 400, () => null),
  });
  const partOf = (name: string) => index.module_ddz!.pictures[`img/${name}.png`]!;
  const clock = partOf('countdown_timer_orange');
  // 100 x 400 pixels are a quarter as wide as high, so at full height the part takes a quarter of
  // that height as its width.
  expect(clock.packed!.part).toMatchObject({ y: 0, width: clock.height / 4, height: clock.height });
  const button = partOf('button_yellow');
  expect(button.packed!.part).toMatchObject({ width: button.width, height: button.height });
});

it('fonts, skeletons, sounds and texts take the place of what has their name, wherever they lie', () => {
  const art = artWith({
    ...font('module_x/playview_clock_num_normal_fnt', '01', red),
    ...skeleton('module_x/plan', ['Plan'], red),
    'module_x/lord_s_bomb.mp3': sound(0.1),
    'module_ddz/any/lord_s_bomb.mp3': sound(0.1),
    'module_x/mahjongTileConfig.json': '{}',
    'module_x/.DS_Store': 'litter',
  });
  const { index } = art;
  expect(art.real.refused).toEqual([]);
  const clock = index.module_ddz!.fonts['fnt/playview_clock_num_normal_fnt.fnt']!;
  expect(clock.glyphs[0]!.height).toBe(clock.size);
  const { data, regions } = index.module_poker_common!.skeletons['deps/json/plan.json']!;
  expect([data, Object.keys(regions)]).toEqual(['module_x/plan.json', ['plan.png']]);
  expect(JSON.parse(art.read(data)!.data as string).atlas).toContain('flag');
  // Two files have this name; the one in the bundle that asks for it wins over the one in
  // module_x.
  expect(index.module_ddz!.sounds['audio/lord_s_bomb.mp3']!.file).toBe('module_ddz/any/lord_s_bomb.mp3');
  expect(index.resources!.texts['mahjongTileConfig.json']!.file).toBe('module_x/mahjongTileConfig.json');
  // The real skeleton is found under its path with a folder, and nothing is left under the bare
  // name.
  expect(art.files.has('plan.json')).toBe(false);
});

it('what nothing was drawn for is there, too, and told apart', () => {
  const { index, unasked } = artWith({ 'module_ddz/img/buton_yellow.png': png(2, 2, () => red) });
  expect(index.module_ddz!.pictures['img/buton_yellow.png']).toMatchObject({ width: 2, height: 2 });
  // With one "t" the name matches nothing that is asked for, so the file keeps its own size and is
  // listed here.
  expect(unasked).toEqual(['module_ddz/img/buton_yellow.png']);
});

/**
 * Whole sets, built once. The cases below spread them into new objects and spoil or leave out one
 * file, so no case changes what another one gets.
 */
const card = atlas('a/card', ['ace.png', 'king.png'], red);
const flag = skeleton('a/plan', ['Plan'], red);

// The file named is the one that lists the others: a broken card.png is reported under card.plist.
// Animation names are compared with their case, so "plan" doesn't stand in for "Plan".
it.each<[file: string, why: string, files: Files]>([
  ['card.plist', 'card.png is missing', { 'a/card.plist': card['a/card.plist']! }],
  ['card.plist', 'different versions', { ...card, 'a/card.png': png(90, 88, () => red) }],
  ['card.plist', 'cut off', { ...card, 'a/card.plist': card['a/card.plist']!.slice(0, 300) }],
  [
    'card.plist',
    'card.png: the file is cut off',
    { ...card, 'a/card.png': card['a/card.png']!.slice(0, 99) },
  ],
  ['score.fnt', 'lists no characters', { ...font('a/score', '', red), 'a/score.png': png(1, 1, () => red) }],
  ['plan.json', 'lacks: animation "Plan"', skeleton('a/plan', ['plan'], red)],
  ['plan.json', 'for Spine 3.8.99: export it for 4.3', skeleton('a/plan', ['Plan'], red, '3.8.99')],
  ['plan.atlas', 'its .json is missing', { 'a/plan.atlas': flag['a/plan.atlas']! }],
  ['plan.json', 'plan.atlas is missing', { 'a/plan.json': '{}' }],
  [
    'plan.json',
    'alpha',
    { ...flag, 'a/plan.atlas': `${flag['a/plan.atlas']}`.replace('filter', 'pma: true\nfilter') },
  ],
  ['bomb.mp3', 'no MP3', { 'a/bomb.mp3': 'RIFF' }],
  ['bomb.wav', 'the client takes .plist .fnt', { 'a/bomb.wav': 'RIFF' }],
  ['b#1.png', '%', { 'a/b#1.png': png(1, 1, () => red) }],
])('%s is refused: %s', (file, why, files) => {
  const { refused } = artWith(files).real;
  // An array of one entry: a spoilt set must give a single refusal, not one for each of its files.
  expect(refused).toEqual([expect.stringContaining(`a/${file}: `)]);
  expect(refused[0]).toContain(why);
});
