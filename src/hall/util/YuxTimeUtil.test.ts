/*
 * Pins the texts and day counts of YuxTimeUtil to fixed inputs. span builds durations in
 * milliseconds; at builds dates in the device's time zone, which the tested methods use too.
 */
import { expect, test } from 'vitest';
import { YuxTimeUtil } from './YuxTimeUtil';

const at = (...date: [number, number, number, number?, number?]) => new Date(...date).getTime();
const span = (day: number, hour: number, minute: number, second: number) =>
  (((day * 24 + hour) * 60 + minute) * 60 + second) * 1000;

// The last row carries days over into months: 31 days are one month of thirty and one day.
test.each([
  [span(0, 1, 2, 3), 3, 0x111, '01:02:03'],
  [span(0, 0, 1, 5), 3, 0x111, '01:05'],
  [span(0, 0, 0, 5), 3, 0x111, '5'],
  [span(0, 1, 2, 3), 9, 0x111, '01时02分'],
  [span(0, 0, 2, 3), 9, 0x111, '02分03秒'],
  [span(1, 2, 0, 0), 4, 0x1100, '1天02小时'],
  [span(31, 2, 3, 4), 1, 0x111111, '1月1日 02时03分04秒'],
])('%i ms in style %i with the units %i: %s', (ms, style, mask, text) => {
  expect(YuxTimeUtil.getTimeStr(ms, style, mask)).toBe(text);
});

test('what is left of a time is told by its largest units', () => {
  const spans = [span(2, 5, 9, 9), span(0, 1, 0, 0), span(0, 0, 5, 30), span(0, 0, 0, 30), 0, -1];
  expect(spans.map(YuxTimeUtil.actShowTime)).toEqual(['2天5小时', '1小时', '5分钟', '30秒', '0秒', '']);
  // 93784 seconds are 86400 + 7200 + 180 + 4.
  expect([
    YuxTimeUtil.getMatchTime(93784),
    YuxTimeUtil.getMatchTime(3600),
    YuxTimeUtil.getMatchTime(0),
  ]).toEqual(['1天2小时3分钟04秒', '1小时00秒', '比赛即将开始']);
});

test('dates are written by a pattern', () => {
  // Month 7 is August, so the quarter is floor((8 + 2) / 3) = 3. Only the first run of a letter is
  // filled in, which leaves the last yyyy standing.
  const date = new Date(2026, 7, 5, 9, 4, 3, 7);
  expect(YuxTimeUtil.format(date, 'yy-M-dd hh:mm:s qq S yyyy')).toBe('26-8-05 09:04:3 03 7 yyyy');
  expect(YuxTimeUtil.toMillisTime(202608050904)).toBe(at(2026, 7, 5, 9, 4));
});

test('days are counted by a striking hour, and weeks begin on Monday', () => {
  // With hour 5, from 3:00 to 6:00 gives 0 + 1 - 0 = 1; from 6:00 to 3:00 the next day, 1 + 0 - 1
  // = 0.
  const passed: [number, number, number, number][] = [
    [at(2026, 0, 1, 3), at(2026, 0, 1, 6), 5, 1],
    [at(2026, 0, 1, 6), at(2026, 0, 2, 3), 5, 0],
    [at(2026, 0, 1, 23, 59), at(2026, 0, 2, 0, 1), 0, 1],
  ];
  for (const [from, to, hour, days] of passed) expect(YuxTimeUtil.getPassedDays(from, to, hour)).toBe(days);
  // next / 1000 has ten digits and is read as seconds, so both units are tried.
  const [monday, sunday, next] = [at(2026, 0, 5), at(2026, 0, 11), at(2026, 0, 12)];
  expect([
    YuxTimeUtil.getDifferWeedk(monday, sunday),
    YuxTimeUtil.getDifferWeedk(sunday, next / 1000),
  ]).toEqual([false, true]);
});
