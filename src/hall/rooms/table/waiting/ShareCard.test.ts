/*
 * Runs flipRows on six bytes taken as three two-byte rows.
 */
import { expect, it } from 'vitest';
import { flipRows } from './ShareCard';

it('turns a picture upside down, row by row', () => {
  expect([...flipRows(new Uint8Array([1, 2, 3, 4, 5, 6]), 2)]).toEqual([5, 6, 3, 4, 1, 2]);
});
