/**
 * The text codecs of the program. They differ in how characters of four bytes travel, and in what they make
 * of bytes that begin none.
 */

/** Engines limit how many arguments a call may have. */
const CHUNK = 8192;

/** The text of 16-bit code units; of bytes, one character each. */
export function textOfUnits(units: number[] | Uint8Array): string {
  let text = '';
  for (let i = 0; i < units.length; i += CHUNK) {
    text += String.fromCharCode.apply(null, units.slice(i, i + CHUNK) as number[]);
  }
  return text;
}

function sizeOf(point: number): number {
  if (point < 0x80) return 1;
  if (point < 0x800) return 2;
  return point < 0x10000 ? 3 : 4;
}

/** Gives the place after the last byte written. */
function put(point: number, bytes: Uint8Array, at: number): number {
  const size = sizeOf(point);
  if (size === 1) {
    bytes[at] = point;
    return at + 1;
  }
  let rest = point;
  for (let i = at + size - 1; i > at; i--) {
    bytes[i] = 0x80 | (rest & 0x3f);
    rest >>= 6;
  }
  bytes[at] = leadMarks[size]! | rest;
  return at + size;
}

/** How many bytes a character takes, by the upper half of its first one. 0 skips that byte. */
const unitSizes = [1, 1, 1, 1, 1, 1, 1, 1, 0, 0, 0, 0, 2, 2, 3, 0];
const pointSizes = [1, 1, 1, 1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 3, 4];
const utf8Sizes = [1, 1, 1, 1, 1, 1, 1, 1, 3, 3, 3, 3, 2, 2, 3, 4];
const leadBits = [0, 0x7f, 0x3f, 0x0f, 0x07];
const leadMarks = [0, 0, 0xc0, 0xe0, 0xf0];

/** Bytes missing at the end count as 0. */
function read(bytes: ArrayLike<number>, sizes: number[]): string {
  const units: number[] = [];
  for (let at = 0; at < bytes.length; ) {
    const lead = bytes[at++]!;
    const size = sizes[lead >> 4]!;
    if (size === 0) continue;
    let point = lead & leadBits[size]!;
    for (let i = 1; i < size; i++) point = (point << 6) | ((bytes[at++] ?? 0) & 0x3f);
    if (point > 0xffff) units.push(0xd7c0 + (point >> 10), 0xdc00 + (point & 0x3ff));
    else units.push(point);
  }
  return textOfUnits(units);
}

/** Each code unit by itself: an emoji becomes two sequences of three bytes. */
export function StringToUint8Array(text: string): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(text.length * 3);
  let at = 0;
  for (let i = 0; i < text.length; i++) at = put(text.charCodeAt(i), bytes, at);
  return bytes.slice(0, at);
}

export const Uint8ArrayToString = (bytes: Uint8Array): string => read(bytes, unitSizes);

export const strencode = StringToUint8Array;
export const strdecode = (bytes: Uint8Array): string => read(bytes, pointSizes);

/** Standard UTF-8, save that an unpaired surrogate is written too. */
export function utf8Length(text: string): number {
  let length = 0;
  for (const char of text) length += sizeOf(char.codePointAt(0)!);
  return length;
}

/** Gives the number of bytes written. */
export function utf8Write(text: string, bytes: Uint8Array, offset: number): number {
  let at = offset;
  for (const char of text) at = put(char.codePointAt(0)!, bytes, at);
  return at - offset;
}

export function toUtf8Array(text: string): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(utf8Length(text));
  utf8Write(text, bytes, 0);
  return bytes;
}

export const utf8Read = (bytes: Uint8Array, start: number, end: number): string =>
  read(bytes.subarray(start, Math.max(start, end)), utf8Sizes);
