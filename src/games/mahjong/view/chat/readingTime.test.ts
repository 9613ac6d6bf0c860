/*
 * Checks that longer phrases stay longer: three characters get 2 seconds, nineteen get 3.
 */
import { expect, test } from 'vitest';
import { readingTime } from './ChatCellView';

test.each([
  ['就这？', 2],
  ['兄弟你要什么牌我打给你', 2.6],
  ['你的牌打得也太好了真厉害！', 2.8],
  ['几哈打三，紧到悬啥子喃，瞌睡都等出来了', 3],
])('"%s" is there for %s seconds', (phrase, seconds) => {
  expect(readingTime(phrase)).toBeCloseTo(seconds);
});
