/**
 * Formats local time: month and day stay unpadded, while 9:05:07 becomes 09:05:07.
 */
const twoDigits = (part: number) => String(part).padStart(2, '0');

export const dateText = (date: Date): string =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');

export const timeText = (date: Date): string =>
  [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':');
