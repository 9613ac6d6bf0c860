/*
 * Checks the helpers that cut names, shorten amounts and clean or cover typed text. Many cases
 * come in pairs, one just inside a limit and one just past it.
 */
import { expect, test } from 'vitest';
import { formatGold, formatGold2, formatGold3, formatNum } from './amounts';
import { clampMiddle, formatNickname, strClamp } from './names';
import { filterEmoji, formatString, strEncryp } from './texts';
import { isNumericString } from './values';

const han = (count: number) => '牌'.repeat(count);
const latin = (count: number) => 'a'.repeat(count);

test('names are cut to the width of Chinese characters', () => {
  // Six characters make 108 tenths, rounded to 110, which is over the limit of 18 * 6 = 108; five
  // make 90.
  expect([5, 6].map((n) => formatNickname(han(n), 6))).toEqual([han(5), `${han(5)}...`]);
  expect([10, 11].map((n) => formatNickname(latin(n), 6))).toEqual([latin(10), `${latin(10)}...`]);
  // Eight capitals make 104, rounded to 100, and fit; the ninth brings 117, rounded to 120.
  expect(formatNickname('ABCDEFGHI', 6)).toBe('ABCDEFGH...');
  expect(formatNickname(han(10), 10)).toBe(han(10));
  expect(formatNickname('平安🐼🇨🇳❤️👨‍👩‍👧🐼', 5)).toBe('平安🐼🇨🇳❤️...'); // an emoji is never halved

  expect([11, 12].map((n) => strClamp(han(n)))).toEqual([han(11), `${han(11)}...`]);
  expect([22, 23].map((n) => strClamp(latin(n)))).toEqual([latin(22), `${latin(22)}...`]);
  // With `lettersSingle` off a letter counts 2, so the twelfth reaches 24 and passes the limit of
  // 22.
  expect(strClamp(latin(12), 11, '', false)).toBe(latin(11));
  expect(strClamp('🐼❤️🐼🐼🐼', 2, '')).toBe('🐼❤️');

  const guests = ['新手10001', '欢乐掼蛋玩家8842', '平安🇨🇳🐼❤️🐼👨‍👩‍👧'];
  // The first name is 4 + 5 = 9 wide and fits in 10. The others keep a width of 4 at each end.
  expect(guests.map((name) => clampMiddle(name, 5))).toEqual(['新手10001', '欢乐…8842', '平安…🐼👨‍👩‍👧']);
});

test('amounts are written with as many digits as matter', () => {
  // The unit is chosen before rounding: 99995000 is below 亿, so its 9999.5 becomes 10000万.
  const gold = { 9999999: '9999999', 10005000: '1001万', 99995000: '10000万', 234567890: '2.35亿' };
  for (const [value, text] of Object.entries(gold)) expect(formatGold(Number(value))).toBe(text);
  expect([formatGold(-150_000_000), formatGold2(15_000), formatGold3(1_999_999)]).toEqual([
    '-1.5亿',
    '1.5万',
    '199万',
  ]);
  expect([formatNum(1.96), formatNum(-1.04), formatNum(1.25, 2), formatNum(7)]).toEqual([2, -1, 1.25, 7]);
});

test('what players type is cleaned, covered and understood', () => {
  expect(filterEmoji('牌王|A1\u{1f680}\ufe0f7\ufe0f\u20e3©\u{1f600}!☂❤️')).toBe('牌王|A1!');
  expect([strEncryp('abcdef'), strEncryp('abcdefghij')]).toEqual(['abcdef', 'abc****hij']);
  // {2} has no value among the two given, which ends the replacing, so the {0} behind it stays as
  // well.
  expect(formatString('a{1}b{0}', 'X', 'Y') + formatString('a{2}b{0}', 'X', 'Y')).toBe('aYbXa{2}b{0}');
  expect(formatString('{0}'.repeat(13), 'x')).toBe(`${'x'.repeat(11)}{0}{0}`);
  expect([' -12.5 ', '+7', '', '1.', '.5', '1e3'].filter(isNumericString)).toEqual([' -12.5 ', '+7']);
});
