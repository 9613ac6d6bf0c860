/*
 * Pins down the texts made from times, gold amounts, templates and names, mostly in tables of
 * input and result. Dates are built from local parts and the clock comes from `installTestHost`,
 * so the results don't hang on the day of the run. The server time set in `YuxTime` outlasts a
 * single check and has to be put back.
 */
import { expect, test, vi } from 'vitest';
import { installTestHost } from './testHost';
import { Utils } from './utils/Utils';
import { YuxFrameUtil } from './utils/YuxFrameUtil';
import { YuxTime } from './utils/YuxTime';

/**
 * Months count from 0, as in `Date`: 2 is March. The result is in seconds, so callers that need
 * milliseconds multiply by 1000.
 */
const seconds = (year: number, month: number, day: number, hour = 0, minute = 0, second = 0) =>
  new Date(year, month, day, hour, minute, second).getTime() / 1000;

test.each([
  { time: seconds(2024, 2, 15, 9, 5), text: '09:05' },
  { time: seconds(2024, 2, 16, 9, 5), text: '明天 09:05' },
  { time: seconds(2024, 2, 13, 9, 5), text: '前天 09:05' },
  { time: seconds(2024, 2, 20, 9, 5), text: '20日 09:05' },
  { time: seconds(2024, 3, 1, 9, 5), text: '4月1日 09:05' },
  { time: seconds(2023, 2, 15, 9, 5), text: '09:05' },
])('on 15 March $time is shown as $text', ({ time, text }) => {
  installTestHost({ now: () => seconds(2024, 2, 15, 12) * 1000 });
  expect(YuxTime.getTimeString(time, null)).toBe(text);
  // With `true` only the part before the space is left, such as '明天'; a text without a day keeps
  // its time.
  expect(YuxTime.getTimeString(time, true)).toBe(text.includes(' ') ? text.split(' ')[0] : text);
});

// Parts that are zero are left out: 3600 is just an hour, while 3725 is 3600 + 2 × 60 + 5.
test.each([
  { left: 0, text: '比赛即将开始' },
  { left: 59, text: '59秒' },
  { left: 3600, text: '1小时' },
  { left: 3725, text: '1小时2分5秒' },
  { left: 86_400 + 3661, text: '1天1小时1分1秒' },
])('$left seconds before a match: $text', ({ left, text }) => {
  expect(YuxTime.getMatchStartPointPrompt(left)).toBe(text);
});

test('today is known from seconds, milliseconds and their texts', () => {
  const noon = seconds(2024, 2, 15, 12);
  installTestHost({ now: () => noon * 1000 });
  for (const today of [noon, noon * 1000, `${noon}`]) expect(YuxTime.isToday(today)).toBe(true);
  for (const other of [noon - 86_400, 'soon', undefined]) expect(YuxTime.isToday(other)).toBe(false);
  YuxTime.setServerTime(noon - 86_400); // the device is a day ahead
  expect(YuxTime.isToday(noon - 86_400)).toBe(true);
  // Level with the device's clock again, so that the shifted day doesn't reach later checks.
  YuxTime.setServerTime(noon);
});

test('for a player in New York, too, the day begins with the server’s, at eleven in the morning', () => {
  // 300 minutes behind UTC. Eleven in the morning there is 16:00 UTC, midnight at UTC+8, so ten
  // o'clock still belongs to the server's day before.
  const zone = vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(300);
  installTestHost({ now: () => seconds(2024, 2, 15, 12) * 1000 });
  const areToday = [10, 11].map((hour) => YuxTime.isToday(seconds(2024, 2, 15, hour)));
  zone.mockRestore();
  expect(areToday).toEqual([false, true]);
});

test('the next morning at six depends on the hour given', () => {
  const evening = seconds(2024, 1, 29, 20) * 1000;
  // Both results lie at six; the third argument only decides the day. Eight in the evening is
  // later than 6, which leads to the next morning, 1 March after a leap day, but not later than
  // 20, which leaves the same day.
  expect(YuxTime.getAfterTime(evening, 1, 6)).toBe(seconds(2024, 2, 1, 6) * 1000);
  expect(YuxTime.getAfterTime(evening, 1, 20)).toBe(seconds(2024, 1, 29, 6) * 1000);
});

test('a date text and its seconds', () => {
  const time = seconds(2024, 2, 5, 9, 5, 3);
  expect(YuxTime.toDateString(time)).toBe('2024-03-05 09:05:03');
  expect(YuxTime.dateToTimestamp('2024/03/05 09:05:03')).toBe(time);
  expect(YuxTime.dateToTimestamp('2024-03/05')).toBeNaN();
  expect(Utils.dateFormat('m/d', new Date(time * 1000))).toBe('3/5');
});

test('a template takes its values in one go, and keeps what it has no value for', () => {
  // The '{1}' put in for the first place is not itself replaced by 7, and '{2}' stays for want of
  // a third value.
  expect(Utils.format('{0}={1}&{2}', ['{1}', 7])).toBe('{1}=7&{2}');
  // `toString` is inherited by every object, but only the object's own values count.
  expect(Utils.format('{name}: {toString}', { name: 'a' })).toBe('a: {toString}');
});

// 万 is 10,000 and 亿 is 100,000,000: 23,456,789 is 0.23456789亿, rounded to 0.235.
test.each([
  { amount: 999_999, text: '999999' },
  { amount: 1_000_000, text: '100.000万' },
  { amount: 2_345_678, text: '234万' },
  { amount: -234_567, text: '-23.457万' },
  { amount: 23_456_789, text: '0.235亿' },
])('formatGoldNum: $amount is $text', ({ amount, text }) => {
  expect(Utils.formatGoldNum(amount)).toBe(text);
});

// Digits are cut, not rounded, so nobody is shown more than the amount: 99,999 is 9.9999万 and
// becomes 9.99万. The bounds belong to the smaller unit: 10,000 stays plain and 100,000,000 stays
// in 万.
test.each([
  { amount: 10_000, text: '10000' },
  { amount: 10_001, text: '1万' },
  { amount: 10_100, text: '1.0万' },
  { amount: 12_000, text: '1.2万' },
  { amount: 12_345, text: '1.23万' },
  { amount: 99_999, text: '9.99万' },
  { amount: 999_999, text: '99.9万' },
  { amount: 2_500_000, text: '250万' },
  { amount: 100_000_000, text: '10000万' },
  { amount: 123_456_789, text: '1.23亿' },
  { amount: Number.NaN, text: '0' },
])('formatGoldAmount: $amount is $text', ({ amount, text }) => {
  expect(YuxFrameUtil.formatGoldAmount(amount)).toBe(text);
});

const alphabet = 'abcdefghijklmnopqrstuvwxyz';
// The rows fit a letter counting half a Chinese character, with the part kept staying below the
// limit: 21 letters make 10.5 and ten characters make 10, both under 11. Emoji stay whole, though
// 😀 takes two code units and ❤️ two code points.
test.each([
  { name: 'a name of 15 wide', limit: 11, shown: 'a name of 15 wide' },
  { name: alphabet, limit: 11, shown: `${alphabet.slice(0, 21)}...` },
  { name: '一二三四五六七八九十百千', limit: 11, shown: '一二三四五六七八九十...' },
  { name: '😀😀😀😀', limit: 3, shown: '😀😀...' },
  { name: '❤️❤️❤️', limit: 2, shown: '❤️...' },
  { name: '中文', limit: 1, shown: '...' },
])('$name is cut to $shown', ({ name, limit, shown }) => {
  expect(Utils.strClamp(name, limit)).toBe(shown);
});
