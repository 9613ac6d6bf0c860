import type { Size } from '../pack';

/** The most that every phone's graphics card takes. */
const MOST = 4096;

export interface PictureHead extends Size {
  /** Nothing behind it can be seen. */
  isOpaque: boolean;
}

/** What the head of a PNG or JPEG file tells, after a look at whether the rest is there. */
export function readPicture(data: Buffer): PictureHead {
  const head = data.toString('latin1', 1, 4) === 'PNG' ? readPng(data) : readJpeg(data);
  if (Math.max(head.width, head.height) > MOST)
    throw new Error(`${head.width} x ${head.height} pixels are more than phones take (${MOST})`);
  return head;
}

/** A PNG is a row of chunks: length, name, data, check sum. */
function readPng(data: Buffer): PictureHead {
  const names = new Set<string>();
  for (let at = 8; !names.has('IEND'); at += 12 + data.readUInt32BE(at)) {
    if (at + 12 > data.length || at + 12 + data.readUInt32BE(at) > data.length)
      throw new Error('the file is cut off');
    names.add(data.toString('latin1', at + 4, at + 8));
  }
  const hasAlpha = data[25]! >= 4 || names.has('tRNS');
  return { width: data.readUInt32BE(16), height: data.readUInt32BE(20), isOpaque: !hasAlpha };
}

/** A JPEG is a chain of segments; the one that starts the picture holds its size. */
function readJpeg(data: Buffer): PictureHead {
  for (let at = 2; data[at] === 0xff && at + 9 < data.length; at += 2 + data.readUInt16BE(at + 2)) {
    const kind = data[at + 1]!;
    const isStart = kind >= 0xc0 && kind <= 0xcf && kind !== 0xc4 && kind !== 0xc8 && kind !== 0xcc;
    if (!isStart) continue;
    if (data.lastIndexOf('\xff\xd9', undefined, 'latin1') < at) throw new Error('the file is cut off');
    return { width: data.readUInt16BE(at + 7), height: data.readUInt16BE(at + 5), isOpaque: true };
  }
  throw new Error('neither a PNG nor a JPEG picture');
}
