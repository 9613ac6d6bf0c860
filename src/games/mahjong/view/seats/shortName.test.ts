/*
 * Checks names that fit, a numbered one and a long one at four letters.
 */
import { expect, test } from 'vitest';
import { shortName } from './shortName';

test.each([
  ['听雨', '听雨'],
  ['新手12', '新手12'],
  ['新手10002', '新手...002'],
  ['爱吃小笼包的大熊猫先生', '爱吃小...'],
])('the name %s is shown as %s', (name, shown) => {
  expect(shortName(name, 4)).toBe(shown);
});
