/*
 * Checks that sizeOf reads width and height from the first bytes of a PNG or JPEG, and that its
 * error names the file when it is neither.
 */
import { expect, it } from 'vitest';
import { sizeOf } from './realFiles';

/**
 * Ends right after the height, at byte 24: sizeOf needs no more of a PNG.
 */
const png = Buffer.from('89504e470d0a1a0a0000000d49484452000000a0000000dc', 'hex');
/** A JFIF segment before the one that starts the picture. */
const jpeg = Buffer.from('ffd8ffe000044a46ffc2000b0802d00500030111', 'hex');

it.each([
  ['a PNG', png, { width: 160, height: 220 }],
  ['a JPEG', jpeg, { width: 1280, height: 720 }],
])('reads the size of %s', (name, data, size) => {
  expect(sizeOf(data, name)).toEqual(size);
});

it('names the file that is neither', () => {
  expect(() => sizeOf(Buffer.from('GIF89a'), 'a.gif')).toThrow('a.gif');
});
