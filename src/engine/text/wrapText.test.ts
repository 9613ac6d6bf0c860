/*
 * Checks where wrapText breaks lines, with a measure that counts characters, so a width of 4 means
 * four characters.
 */
import { expect, test } from 'vitest';
import { wrapText } from './wrapText';

// With a closing sign, "斗地" and "主，" would make 4, more than 3, so both characters move down
// together.
test.each([
  ['a line feed always breaks', 'ab\ncd', undefined, ['ab', 'cd']],
  ['words stay whole', 'one two three', 7, ['one two', 'three']],
  ['full-width characters break anywhere', '斗地主抢红包', 4, ['斗地主抢', '红包']],
  ['also behind a word', 'abc斗地主', 4, ['abc斗', '地主']],
  ['no line begins with a closing sign', '斗地主，红包', 3, ['斗地', '主，红', '包']],
  ['a word wider than the line stands alone', 'a landlord b', 4, ['a', 'landlord', 'b']],
])('%s', (_, text, width, lines) => {
  expect(wrapText(text, width, (part) => part.length)).toEqual(lines);
});
