import { YuxTime } from '../../core/utils/YuxTime';
import { host } from '../../host/host';
import { type TimeParts, timeText } from './timeText';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** Which units a text shows: a hexadecimal digit each for year, month, day, hour, minute and second. */
const units = { clock: 0x111, hourMinute: 0x110, dayHour: 0x1100, second: 0x1, all: 0x111111 };

/** Times of ten digits are seconds. */
const inMillis = (time: number) => (String(time).length === 10 ? time * SECOND : time);
const midnight = (time: number) => new Date(time).setHours(0, 0, 0, 0);

/** Texts of times and durations, in the device's time zone. Milliseconds unless named otherwise. @others */
export class YuxTimeUtil {
  /** How far the device is ahead of the server. */
  private static offset__ = 0;

  static setServerTime(serverSeconds: number): void {
    YuxTimeUtil.offset__ = host.now() - serverSeconds * SECOND;
  }
  static getCurrentServerTime = (): number => host.now() - YuxTimeUtil.offset__;
  static getCurrentSecond = (): number => Math.trunc(YuxTimeUtil.getCurrentServerTime() / SECOND);
  static getCurrentMillis = (): number => host.now();

  /** "2026年1月5日", or with style 1 "2026.01.05". */
  static formatDateStringChinese(seconds: number, style = 0): string {
    if (style === 0) return YuxTime.formatDateStringChinese(seconds);
    return style === 1 ? YuxTimeUtil.format(new Date(seconds * SECOND), 'yyyy.MM.dd') : '';
  }
  static formatDateToString = YuxTime.formatDateToString;
  static formatDateToString2(milliseconds: number): string {
    return YuxTimeUtil.format(new Date(milliseconds), 'yyyy-MM-dd  hh:mm:ss');
  }

  /** Fills in the first of each: `YuxTimeUtil.format(date, 'yyyy-MM-dd hh:mm:ss')`, q for the quarter, S for ms. */
  static format(date: Date, pattern: string): string {
    const month = date.getMonth() + 1;
    const fields: [RegExp, number][] = [
      [/M+/, month],
      [/d+/, date.getDate()],
      [/h+/, date.getHours()],
      [/m+/, date.getMinutes()],
      [/s+/, date.getSeconds()],
      [/q+/, Math.floor((month + 2) / 3)],
      [/S/, date.getMilliseconds()],
    ];
    const withYear = pattern.replace(/y+/i, (run) => String(date.getFullYear()).slice(-run.length));
    return fields.reduce(
      (text, [token, value]) => text.replace(token, (run) => String(value).padStart(run.length, '0')),
      withYear,
    );
  }

  /** Of 202601051230. */
  static toMillisTime(digits: number): number {
    const [year, month, day, hour, minute] = /^(\d{4})(\d\d)(\d\d)(\d\d)(\d\d)/
      .exec(String(digits))!
      .slice(1)
      .map(Number);
    return new Date(year!, month! - 1, day, hour, minute).getTime();
  }

  static getAfterTime = YuxTime.getAfterTime;

  static isToday = (a: number, b: number): boolean => midnight(a) === midnight(b);

  /** A duration: "01:05". A month has thirty days. */
  static getTimeStr(
    milliseconds: number,
    style = 3,
    mask = units.clock,
    showZero = false,
    pad = true,
  ): string {
    const { day, hour, minute, second } = YuxTime.switchToDayTime(milliseconds);
    const months = Math.floor(day / 30);
    const parts: TimeParts = [Math.floor(months / 12), months % 12, day % 30, hour, minute, second];
    return timeText(mask, style, showZero, parts, pad);
  }

  /** A point in time: "09:05:03". */
  static getDateStr(
    milliseconds: number,
    style = 3,
    mask = units.clock,
    showZero = true,
    pad = true,
  ): string {
    return YuxTimeUtil.toTimeFormatData(new Date(milliseconds), style, mask, showZero, pad);
  }
  static toTimeFormatData(date: Date, style: number, mask: number, showZero: boolean, pad: boolean): string {
    const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()] as const;
    const parts: TimeParts = [...day, date.getHours(), date.getMinutes(), date.getSeconds()];
    return timeText(mask, style, showZero, parts, pad);
  }
  static toTimeFormat = timeText;

  static calculateTimeDiffer(seconds: number): {
    days: number;
    hours: number;
    minutes: number;
    seconds: number;
  } {
    const { day, hour, minute, second } = YuxTime.switchToDayTime(seconds * SECOND);
    return { days: day, hours: hour, minutes: minute, seconds: second };
  }

  static getMatchTime(seconds: number): string {
    if (!(seconds > 0)) return '比赛即将开始';
    return YuxTimeUtil.getTimeStr(seconds * SECOND, 6, units.all, false, false);
  }

  /** What is left, in its two largest units. */
  static actShowTime(milliseconds: number): string {
    if (milliseconds < 0) return '';
    const short = milliseconds < MINUTE ? units.second : units.hourMinute;
    return YuxTimeUtil.getTimeStr(milliseconds, 6, milliseconds < DAY ? short : units.dayHour, false, false);
  }

  /** How often it strikes `hour` from a to b; with 0, the days between them. */
  static getPassedDays(a: number, b: number, hour = 0): number {
    const [from, to] = [inMillis(a), inMillis(b)];
    const isPast = (time: number) => Number(new Date(time).getHours() >= hour);
    // Rounded, because the day on which clocks are changed has 23 hours.
    return Math.round((midnight(to) - midnight(from)) / DAY) + isPast(to) - isPast(from);
  }

  /** Whether they lie in different weeks. */
  static getDifferWeedk(a: number, b: number): boolean {
    return !YuxTimeUtil.isSameWeek(inMillis(a), inMillis(b));
  }

  /** A week begins on Monday. */
  static getMondayOfWeek(milliseconds: number): Date {
    const date = new Date(milliseconds);
    date.setDate(date.getDate() - ((date.getDay() + 6) % 7));
    return date;
  }
  static isSameWeek(a: number, b: number): boolean {
    const [monday, other] = [a, b].map((time) => YuxTimeUtil.getMondayOfWeek(time).toDateString());
    return monday === other;
  }
}
