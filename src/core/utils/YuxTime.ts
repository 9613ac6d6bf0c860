import { host } from '../../host/host';
import { Utils } from './Utils';

const DAY = 86_400_000;
const HOUR = 3_600_000;
const MINUTE = 60_000;

/** By the distance in days from today, within one month. */
const dayNames: Readonly<Record<number, string>> = {
  '-2': '前天',
  '-1': '昨天',
  0: '',
  1: '明天',
  2: '后天',
};

const dateOf = (seconds: number) => new Date(seconds * 1000);

/**
 * What a clock beside the server shows, which stands in China: its days and meals are those of every player, wherever he
 * is. To be read like a time of the device's own zone.
 */
export function serverClock(time: number): Date {
  const date = new Date(time);
  date.setMinutes(date.getMinutes() + date.getTimezoneOffset() + 8 * 60);
  return date;
}

/** The client's clock and the texts of times: seconds unless named otherwise, in the device's time zone. */
export class YuxTime {
  /** How far the device is ahead of the server, in milliseconds. */
  private static offset = 0;

  /** @others */
  static setServerTime(serverSeconds: number): void {
    YuxTime.offset = host.now() - serverSeconds * 1000;
  }

  /** Milliseconds. */
  static getCurrentServerTime(): number {
    return host.now() - YuxTime.offset;
  }

  static getCurrentSecond(): number {
    return Math.trunc(YuxTime.getCurrentServerTime() / 1000);
  }

  /** The device's own clock. */
  static getCurrentMillis(): number {
    return host.now();
  }

  static formatDateStringChinese(seconds: number): string {
    return Utils.dateFormat('Y年m月d日', dateOf(seconds));
  }

  static formatDateToString(seconds: number): string {
    return Utils.dateFormat('YYYY-mm-dd', dateOf(seconds));
  }

  static toDateString(seconds: number): string {
    return Utils.dateFormat('YYYY-mm-dd HH:MM:SS', dateOf(seconds));
  }

  /** "18:30" today, else "明天 18:30". With `omitClock`, another day's name alone. */
  static getTimeString(seconds: number, omitClock?: unknown): string {
    const date = dateOf(seconds);
    const now = new Date(YuxTime.getCurrentServerTime());
    const isThisMonth = date.getMonth() === now.getMonth();
    const day = isThisMonth
      ? (dayNames[date.getDate() - now.getDate()] ?? `${date.getDate()}日`)
      : Utils.dateFormat('m月d日', date);
    const clock = Utils.dateFormat('HH:MM', date);
    if (!day) return clock;
    return omitClock === undefined || omitClock === null ? `${day} ${clock}` : day;
  }

  /** "1小时2分5秒", from the seconds that are left. */
  static getMatchStartPointPrompt(seconds: number): string {
    if (seconds <= 0) return '比赛即将开始';
    if (seconds < 60) return `${seconds}秒`;
    const { day, hour, minute, second } = YuxTime.switchToDayTime(seconds * 1000);
    const parts = [
      day && `${day}天`,
      hour && `${hour}小时`,
      minute && `${minute}分`,
      second && `${second}秒`,
    ];
    return parts.filter(Boolean).join('');
  }

  /** Six in the morning, `days` after the time given, or one day less when its hour is not past `hour`. */
  static getAfterTime(milliseconds: number, days: number, hour: number): number {
    const date = new Date(milliseconds);
    date.setDate(date.getDate() + (hour < date.getHours() ? days : days - 1));
    return date.setHours(6, 0, 0, 0);
  }

  static switchToDayTime(milliseconds: number): {
    day: number;
    hour: number;
    minute: number;
    second: number;
  } {
    const left = Math.max(0, milliseconds);
    return {
      day: Math.floor(left / DAY),
      hour: Math.floor((left % DAY) / HOUR),
      minute: Math.floor((left % HOUR) / MINUTE),
      second: Math.floor((left % MINUTE) / 1000),
    };
  }

  /** By the server's day. Takes seconds, known by their ten digits, or milliseconds, as number or text. */
  static isToday(value: unknown): boolean {
    const time = Number(value);
    const isSeconds = String(Math.trunc(time)).length === 10;
    const days = [isSeconds ? time * 1000 : time, YuxTime.getCurrentServerTime()].map(serverClock);
    return days[0]!.toDateString() === days[1]!.toDateString();
  }

  /** Of "2024-03-05 09:05:03" or "2024/03/05 09:05:03"; NaN for other texts. @others */
  static dateToTimestamp(text: string): number {
    const fields = /^(\d+)([-/])(\d+)\2(\d+) (\d+):(\d+):(\d+)$/.exec(text.trim());
    if (!fields) return Number.NaN;
    const [, year, , month, day, hour, minute, second] = fields.map(Number);
    return Math.trunc(new Date(year!, month! - 1, day, hour, minute, second).getTime() / 1000);
  }
}

export { YuxTime as time };
