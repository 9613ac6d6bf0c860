/*
 * Feeds readPicture a few hand-written bytes, whole and cut short, and compares the head it
 * returns or the error it throws.
 */
import { expect, it } from 'vitest';
import { readPicture } from './picture';

/** Its head, and the chunk that ends it. */
const png = (colours: string) =>
  Buffer.from(
    `89504e470d0a1a0a0000000d49484452000000a0000000dc08${colours}000000000000000000000049454e4400000000`,
    'hex',
  );
/** A JFIF segment before the one that starts the picture. */
const jpeg = Buffer.from('ffd8ffe000044a46ffc2000b0802d00500030111ffd9', 'hex');

// Byte 25 decides about alpha: 06 is at least 4, so the picture isn't opaque, while 02 without a
// tRNS chunk is.
it.each([
  ['a PNG', png('06'), { width: 160, height: 220, isOpaque: false }],
  ['a PNG without alpha', png('02'), { width: 160, height: 220, isOpaque: true }],
  ['a JPEG', jpeg, { width: 1280, height: 720, isOpaque: true }],
])('reads the head of %s', (_, data, head) => {
  expect(readPicture(data)).toEqual(head);
});

// Without its last 8 bytes the PNG ends after the length of its IEND chunk; without its last 2 the
// JPEG has no end mark.
it.each([
  ['a PNG that is cut off', png('06').subarray(0, -8), 'cut off'],
  ['a JPEG that is cut off', jpeg.subarray(0, -2), 'cut off'],
  ['something else', Buffer.from('GIF89a'), 'neither'],
])('refuses %s', (_, data, why) => {
  expect(() => readPicture(data)).toThrow(why);
});
