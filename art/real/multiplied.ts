import { inflateSync } from 'node:zlib';

/**
 * Whether the colours of a PNG are multiplied by their alpha. Old atlases don't tell, but then no colour is brighter than
 * its alpha, which would be a wonder otherwise.
 */
export function isMultiplied(png: Buffer): boolean {
  const width = png.readUInt32BE(16);
  const [depth, colours, , , isInterlaced] = png.subarray(24);
  if (depth !== 8 || colours !== 6 || isInterlaced) return false;
  const parts: Buffer[] = [];
  for (let at = 8; at < png.length; at += 12 + png.readUInt32BE(at)) {
    if (png.toString('latin1', at + 4, at + 8) === 'IDAT')
      parts.push(png.subarray(at + 8, at + 8 + png.readUInt32BE(at)));
  }
  const data = inflateSync(Buffer.concat(parts));
  const length = 4 * width;
  let above = new Uint8Array(length);
  // Each row tells first by which of its neighbours it was written.
  for (let start = 0; start < data.length; start += length + 1) {
    const row = data.subarray(start + 1, start + 1 + length);
    restore(row, above, data[start]!);
    for (let i = 0; i < length; i += 4) {
      const alpha = row[i + 3]! + 1; // rounded
      if (row[i]! > alpha || row[i + 1]! > alpha || row[i + 2]! > alpha) return false;
    }
    above = row;
  }
  return true;
}

function restore(row: Uint8Array, above: Uint8Array, filter: number): void {
  for (let i = 0; i < row.length; i++) {
    const left = row[i - 4] ?? 0;
    const up = above[i]!;
    if (filter === 1) row[i]! += left;
    else if (filter === 2) row[i]! += up;
    else if (filter === 3) row[i]! += (left + up) >> 1;
    else if (filter === 4) row[i]! += nearest(left, up, above[i - 4] ?? 0);
  }
}

function nearest(left: number, up: number, corner: number): number {
  const guess = left + up - corner;
  const [a, b, c] = [Math.abs(guess - left), Math.abs(guess - up), Math.abs(guess - corner)];
  if (a <= b && a <= c) return left;
  return b <= c ? up : corner;
}
