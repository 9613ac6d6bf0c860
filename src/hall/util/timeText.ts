/** Year, month, day, hours, minutes, seconds. */
export type TimeParts = readonly [number, number, number, number, number, number];

const letters = ['Y', 'M', 'D', 'h', 'm', 's'] as const;
type Letter = (typeof letters)[number];

const date = 'Y年 M月 D日';
const span = 'D天 h小时 m分钟 s秒';

/** The words that follow the units. */
const patterns: Readonly<Record<number, string>> = {
  4: 'D天 h小时',
  5: 'D天 h小时 m分钟',
  7: 'D天 h时 m分 s秒',
  8: 'D',
};

/** From the largest unit on. */
const shortSpans: Partial<Record<Letter, string>> = { D: 'D天 h时', h: 'h时 m分', m: 'm分 s秒', s: 's秒' };

/**
 * Writes a time in one of nine styles: 1 "1月5日 9时5分", 2 "1月5日 09:05", 3 "01-05 09:05", 4 to 8 spans of
 * time, 9 a span by its two largest units. The mask has a hexadecimal digit for each unit; a unit of 0 is left out
 * unless `showZero`, but never the seconds.
 */
export function timeText(
  mask: number,
  style: number,
  showZero: boolean,
  parts: TimeParts,
  pad: boolean,
): string {
  const shown = new Map<string, string>();
  for (const [i, letter] of letters.entries()) {
    const value = parts[i]!;
    if (!(mask & (1 << (4 * (5 - i)))) || (!showZero && value === 0 && letter !== 's')) continue;
    const isPadded = letter === 's' ? shown.has('h') || shown.has('m') : pad && 'hm'.includes(letter);
    shown.set(letter, isPadded ? String(value).padStart(2, '0') : String(value));
  }
  const say = (pattern: string) =>
    pattern
      .split(' ')
      .map((unit) => (shown.has(unit[0]!) ? shown.get(unit[0]!) + unit.slice(1) : ''))
      .join('');
  const clock = () => say(`h${shown.has('m') ? ':' : ''} m${shown.has('s') ? ':' : ''} s`);
  const spaced = (text: string) => (text ? `${text} ` : '');

  if (style === 1) return spaced(say(date)) + say('h时 m分 s秒');
  if (style === 2) return spaced(say(date)) + clock();
  if (style === 3) return say('Y- M-') + spaced(say('D')) + clock();
  if (style === 9) return say(shortSpans[letters.slice(2).find((letter) => shown.has(letter))!] ?? '');
  return say(patterns[style] ?? span);
}
