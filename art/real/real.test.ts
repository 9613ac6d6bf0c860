import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, expect, it } from 'vitest';
import type { BundleIndex } from '../../src/engine/bundleIndex';
import type { Shelf } from '../catalogue';
import { picture } from '../recipe';
import { RealFiles } from '.';
import { enterRest } from './enter';
import { fitPicture } from './fit';

let root = '';

function realFiles(files: Record<string, string | Buffer>): RealFiles {
  root = mkdtempSync(join(tmpdir(), 'art-'));
  for (const [file, data] of Object.entries(files)) {
    mkdirSync(join(root, dirname(file)), { recursive: true });
    writeFileSync(join(root, file), data);
  }
  return new RealFiles(root);
}

afterEach(() => rmSync(root, { recursive: true }));

/** Its head and its end: nobody here looks at the pixels. */
function png(width: number, height: number): Buffer {
  const data = Buffer.from(
    `89504e470d0a1a0a0000000d49484452${'0'.repeat(34)}0000000049454e4400000000`,
    'hex',
  );
  data.writeUInt32BE(width, 16);
  data.writeUInt32BE(height, 20);
  data[25] = 6;
  return data;
}

const atlas = (frames: string) => `<?xml version="1.0" encoding="UTF-8"?><!DOCTYPE plist>
<plist version="1.0"><dict><key>frames</key><dict>${frames}</dict>
<key>metadata</key><dict><key>textureFileName</key><string>cards.png</string></dict></dict></plist>`;

/** 100 x 60 pixels, of which 80 x 40 are left, turned. */
const newForm =
  atlas(`<key>ace.png</key><dict><key>aliases</key><array/><key>spriteOffset</key><string>{-5,10}</string>
  <key>spriteSourceSize</key><string>{100,60}</string><key>textureRect</key><string>{{2,4},{80,40}}</string>
  <key>textureRotated</key><true/></dict>`);
const oldForm = atlas(`<key>ace.png</key><dict><key>frame</key><string>{{2,4},{80,40}}</string>
  <key>offset</key><string>{-5,10}</string><key>rotated</key><true/><key>sourceSize</key><string>{100,60}</string></dict>`);

it.each([newForm, oldForm])('lays a packed picture into the room of the drawn one', (list) => {
  const real = realFiles({ 'module_a/img/cards.plist': list, 'module_a/img/cards.png': png(50, 90) });
  expect(real.refused).toEqual([]);
  const ace = real.picture('ace.png', 'module_b')!;
  const drawn = { x: 2, y: 4, width: 50, height: 30, border: undefined };
  const packed = { width: 80, height: 40, isRotated: true, part: { x: 2.5, y: 0, width: 40, height: 20 } };
  expect(
    fitPicture(
      ace,
      picture('ace.png', 50, 30, () => ''),
    ),
  ).toMatchObject({ ...drawn, packed });
  // One of another shape keeps its own.
  const part = { x: 2.5, y: 20, width: 40, height: 20 };
  expect(
    fitPicture(
      ace,
      picture('ace.png', 50, 70, () => ''),
    ).packed!.part,
  ).toEqual(part);
});

const skeleton = (animation: string, version = '4.3.1') =>
  JSON.stringify({
    skeleton: { spine: version },
    bones: [{ name: 'root' }],
    animations: { [animation]: {} },
  });
const page = 'Spring01.png\nsize: 8, 8\nflag\nbounds: 0, 0, 8, 8\n';

it('enters skeletons, fonts and sounds where they lie, in the place of those of their name', () => {
  const real = realFiles({
    'module_ddz/spine/Spring01.json': skeleton('chuntian'),
    'module_ddz/spine/Spring01.atlas': page,
    'module_ddz/spine/Spring01.png': png(8, 8),
    'module_ddz/fnt/score.fnt':
      'common lineHeight=60\npage id=0 file="score.png"\nchar id=49 x=0 y=0 width=20 height=40 xoffset=0 yoffset=10 xadvance=22',
    'module_ddz/fnt/score.png': png(20, 40),
    'module_ddz/loud/bomb.mp3': 'ID3',
    'module_ddz/.DS_Store': 'litter',
  });
  const bundle = { sheets: [], pictures: {}, atlases: {}, fonts: {}, skeletons: {}, texts: {} };
  const art: Record<string, BundleIndex> = {
    module_ddz: { ...bundle, sounds: { 'audio/bomb.mp3': { file: 'bomb.mp3' } } },
  };
  const font = { recipes: [], signs: [], size: 20, gap: 0 };
  const shelf: Shelf = { bundle: 'module_ddz', path: 'fnt/score', kind: 'font', recipes: [], font };
  enterRest(real, [shelf], art);
  expect([real.refused, art.module_ddz]).toMatchObject([
    [],
    {
      skeletons: { 'spine/Spring01.json': { data: 'module_ddz/spine/Spring01.json' } },
      fonts: { 'fnt/score.fnt': { size: 20, glyphs: { 1: { width: 10, height: 20, advance: 11 } } } },
      sounds: { 'loud/bomb.mp3': { file: 'module_ddz/loud/bomb.mp3' } },
    },
  ]);
  expect(Object.keys(art.module_ddz!.sounds)).toHaveLength(1);
  expect(JSON.parse(real.serve('module_ddz/spine/Spring01.json').data as string).atlas).toBe(page);
});

it.each<[why: string, files: Record<string, string | Buffer>]>([
  ['cards.png is missing', { 'a/cards.plist': newForm }],
  ['different versions', { 'a/cards.plist': newForm, 'a/cards.png': png(25, 45) }],
  ['lacks: animation "chuntian"', { 'a/Spring01.json': skeleton('spring'), 'a/Spring01.atlas': page }],
  ['made for Spine 2.1.27', { 'a/Spring01.json': skeleton('chuntian', '2.1.27'), 'a/Spring01.atlas': page }],
  ['its .atlas is missing', { 'a/Spring01.json': skeleton('chuntian') }],
  ['no MP3', { 'a/bomb.mp3': 'RIFF' }],
  ['the client asks for bomb.mp3', { 'a/bomb.wav': 'RIFF' }],
])('says what is wrong: %s', (why, files) => {
  const real = realFiles(files);
  real.compare(new Set(['bomb.mp3']));
  expect(real.refused).toEqual([{ file: expect.stringContaining('a/'), why: expect.stringContaining(why) }]);
});
