import { existsSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import type { Size } from './pack';

const ROOT = resolve('assets-src');

/** The file that an artist put in the place of a drawn picture: its path in its bundle, with extension. */
export function findRealFile(bundle: string, path: string): (Size & { file: string }) | null {
  const file = `${bundle}/${path}`;
  if (!hasRealFiles || !existsSync(resolve(ROOT, file))) return null;
  return { file, ...sizeOf(readRealFile(file)!, file) };
}

const hasRealFiles = existsSync(ROOT);

export function readRealFile(file: string): Buffer | null {
  const path = resolve(ROOT, file);
  return existsSync(path) ? readFileSync(path) : null;
}

/** Width and height as the head of a PNG or JPEG file tells them. */
export function sizeOf(data: Buffer, name: string): Size {
  if (data.subarray(1, 4).toString('latin1') === 'PNG') {
    return { width: data.readUInt32BE(16), height: data.readUInt32BE(20) };
  }
  // A JPEG is a chain of segments; the one that starts the picture holds its size.
  for (let at = 2; data[at] === 0xff; at += 2 + data.readUInt16BE(at + 2)) {
    const kind = data[at + 1]!;
    const isStart = kind >= 0xc0 && kind <= 0xcf && kind !== 0xc4 && kind !== 0xc8 && kind !== 0xcc;
    if (isStart) return { width: data.readUInt16BE(at + 7), height: data.readUInt16BE(at + 5) };
  }
  throw new Error(`${name}: neither a PNG nor a JPEG picture`);
}
