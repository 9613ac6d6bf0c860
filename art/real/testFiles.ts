// Real files, made by code: a small set of each kind, as the usual tools write them.
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { crc32, deflateSync } from 'node:zlib';
import { encode } from '../sounds/mp3';
import { tone } from '../sounds/synth';

/**
 * Contents by path, relative to the folder and with forward slashes.
 */
export type Files = Record<string, string | Buffer>;

/** Gives the new folder that holds them. */
export function writeFiles(files: Files): string {
  // The system adds random characters to the prefix, so runs at the same time don't share a
  // folder. Whoever calls this has to delete it.
  const folder = mkdtempSync(join(tmpdir(), 'real-'));
  for (const [file, data] of Object.entries(files)) {
    // `recursive` also keeps this from failing when an earlier file has already made the same
    // folder.
    mkdirSync(join(folder, dirname(file)), { recursive: true });
    writeFileSync(join(folder, file), data);
  }
  return folder;
}

export type Colour = [red: number, green: number, blue: number];

/**
 * Asks for the colour of each pixel, row by row from the top; null makes a transparent one.
 */
export function png(
  width: number,
  height: number,
  colourAt: (x: number, y: number) => Colour | null,
): Buffer {
  const rows = Array.from({ length: height }, (_, y) => {
    const pixels = Array.from({ length: width }, (_, x) => colourAt(x, y));
    // The 0 in front is the row's filter type, none, which PNG wants before the pixels of each
    // row.
    return [0, ...pixels.flatMap((colour) => (colour ? [...colour, 255] : [0, 0, 0, 0]))];
  });
  // 8 bits for each value and colour type 6, which is RGB with alpha: four bytes a pixel, as the
  // rows above have them.
  return writePng(width, height, [8, 6], Buffer.from(rows.flat()));
}

/** `kind`: bits of each value, and how a pixel is made of them. Each row begins with a 0. */
export function writePng(width: number, height: number, kind: [number, number], rows: Buffer): Buffer {
  const chunk = (name: string, data: Buffer) => {
    // The check sum covers name and data but not the length, so these two are joined first.
    const body = Buffer.concat([Buffer.from(name), data]);
    const numbers = Buffer.alloc(8);
    numbers.writeUInt32BE(data.length);
    numbers.writeUInt32BE(crc32(body), 4);
    // The eight bytes are split: the length goes before the body, the check sum after it.
    return Buffer.concat([numbers.subarray(0, 4), body, numbers.subarray(4)]);
  };
  // The first eight bytes are room for width and height, written below. The three zeros at the end
  // are compression, filter method and no interlacing.
  const head = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, ...kind, 0, 0, 0]);
  head.writeUInt32BE(width);
  head.writeUInt32BE(height, 4);
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', head),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** Black in its upper left quarter: so it's seen which way a picture lies. */
const marked = (colour: Colour, width: number, height: number) => (x: number, y: number) =>
  x < width / 2 && y < height / 2 ? ([0, 0, 0] as Colour) : colour;

const list = (sheet: string, frames: string[]) => `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple Computer//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0"><dict>
  <key>frames</key>
  <dict>${frames.join('\n')}</dict>
  <key>metadata</key>
  <dict><key>textureFileName</key><string>${sheet}</string></dict>
</dict></plist>`;

/**
 * An atlas of pictures of 88 x 108 pixels, of which the packer has left 68 x 88: 10 are cut off on each side and 20 at the
 * top. Every second one is turned.
 */
export function atlas(path: string, names: string[], colour: Colour, format = 3): Files {
  // A turned picture is 88 wide on the sheet, so a step of 90 has room for either way of lying.
  const [width, height, room] = [68, 88, 90];
  // Both formats hold the same values under other names, in this order: place, offset, turned,
  // full size.
  const keys =
    format === 2
      ? ['frame', 'offset', 'rotated', 'sourceSize']
      : ['textureRect', 'spriteOffset', 'textureRotated', 'spriteSourceSize'];
  // The offset is between the centres, with y upwards: -10 moves the packed part down, so (108 -
  // 88) / 2 + 10 = 20 are missing at the top and (88 - 68) / 2 = 10 at the left.
  const frames = names.map(
    (name, i) => `<key>${name}</key><dict>
      <key>${keys[0]}</key><string>{{${i * room},0},{${width},${height}}}</string>
      <key>${keys[1]}</key><string>{0,-10}</string>
      <key>${keys[2]}</key><${i % 2 === 1}/>
      <key>${keys[3]}</key><string>{88,108}</string>
    </dict>`,
  );
  const upright = marked(colour, width, height);
  const sheet = png(names.length * room, height, (x, y) => {
    const left = x % room;
    if (Math.floor(x / room) % 2 === 0) return left < width ? upright(left, y) : null;
    // Looks up where a pixel of the turned picture came from. At left 87 and y 0 that is (0, 0):
    // the black upper left corner ends up at the upper right, which is a clockwise turn.
    return left < height && y < width ? upright(y, height - 1 - left) : null;
  });
  const name = path.slice(path.lastIndexOf('/') + 1);
  return { [`${path}.plist`]: list(`${name}.png`, frames), [`${path}.png`]: sheet };
}

/** Each sign is a bar. */
export function font(path: string, signs: string, colour: Colour): Files {
  const name = path.slice(path.lastIndexOf('/') + 1);
  // Bars start every 40 pixels and are 38 wide, the same step that the sheet's width below is
  // reckoned with.
  const lines = [...signs].map(
    (sign, i) =>
      `char id=${sign.charCodeAt(0)} x=${i * 40} y=0 width=38 height=80 xoffset=1 yoffset=12 xadvance=40 page=0 chnl=15`,
  );
  const text = `info face="x" size=-90 bold=0
common lineHeight=104 base=80 scaleW=${signs.length * 40} scaleH=80 pages=1 packed=0
page id=0 file="${name}.png"
${lines.join('\n')}`;
  // Without signs the sheet would be 0 pixels wide, so a caller that wants an empty font has to
  // put another picture in its place.
  return { [`${path}.fnt`]: text, [`${path}.png`]: png(signs.length * 40, 80, () => colour) };
}

/** One picture of 60 x 100 that swings. */
export function skeleton(path: string, animations: string[], colour: Colour, version = '4.3.07'): Files {
  const name = path.slice(path.lastIndexOf('/') + 1);
  // Keys leave out what is zero: the bone starts at 0 degrees, reaches 2 after half a second and
  // is back after one.
  const swing = { bones: { root: { rotate: [{}, { time: 0.5, value: 2 }, { time: 1 }] } } };
  // The slot, its attachment and the region in the atlas are all called "flag"; the loader finds
  // the region by that name.
  const data = {
    skeleton: { spine: version },
    bones: [{ name: 'root' }],
    slots: [{ name: 'flag', bone: 'root', attachment: 'flag' }],
    skins: [{ name: 'default', attachments: { flag: { flag: { width: 60, height: 100 } } } }],
    animations: Object.fromEntries(animations.map((animation) => [animation, swing])),
  };
  return {
    [`${path}.json`]: JSON.stringify(data),
    [`${path}.atlas`]: `${name}.png\nsize: 60, 100\nfilter: Linear, Linear\nflag\nbounds: 0, 0, 60, 100\n`,
    [`${path}.png`]: png(60, 100, marked(colour, 60, 100)),
  };
}

/**
 * Goes through the real encoder, so the data are an MP3 and not just a file with that extension.
 */
export const sound = (seconds: number): Buffer => encode(tone(440, { seconds }), false);
