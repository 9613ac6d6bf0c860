import { sameId } from '../../core/utils/sameId';
import type { Label } from '../../engine/label';
import { userinfo } from '../../net/records/UserInfo';

/** Picks the coloured form of the sign before it, and takes no place of its own. */
const SELECTOR = '\ufe0f';

/** Cuts a text to the width of `maxChars` Chinese characters; a Latin letter takes half of one. */
export function strClamp(
  text: string | null | undefined,
  maxChars = 11,
  suffix: string | null = '...',
  lettersSingle = true,
): string {
  const whole = text ?? '';
  if (whole.length <= maxChars) return whole;
  let width = 0;
  let at = 0;
  let end = 0;
  for (const char of whole) {
    at += char.length;
    if (char === SELECTOR) continue;
    const isWide = char.codePointAt(0)! >= 0x80 || (!lettersSingle && /[a-z]/i.test(char));
    width += isWide ? 2 : 1;
    if (width > 2 * maxChars && end > 0) return whole.slice(0, end) + (suffix ?? '...');
    end = at;
  }
  return whole;
}

/** In tenths of a unit, so that sums stay exact. A Chinese character takes 18. */
function tenthsOf(char: string): number {
  if (char >= 'A' && char <= 'Z') return 13;
  return char >= ' ' && char <= '~' ? 10 : 18;
}

/** Cuts a name to the width of `count` Chinese characters. */
export function formatNickname(text: string | null | undefined, count: number): string {
  let width = 0;
  let cut = '';
  for (const char of text ?? '') {
    width += tenthsOf(char);
    if (Math.round(width / 10) * 10 > 18 * count) return `${cut}...`;
    cut += char;
  }
  return cut;
}

/** A Chinese character takes 2. */
export function getStringWidth(text: string | null | undefined): number {
  return [...(text ?? '')].reduce((width, char) => width + tenthsOf(char), 0) / 9;
}

/** The name in the record, where there is one, goes before the other. */
export function getPlayerNickName(
  name: string | null | undefined,
  record: { name?: string | null } | null | undefined,
  maxChars = 11,
  suffix: string | null = '...',
): string {
  return strClamp(record?.name || name, maxChars, suffix);
}

export function setPlayerNickname(
  name: string | null | undefined,
  record: { name?: string | null } | null | undefined,
  label: Label | null | undefined,
  maxChars = 11,
  suffix: string | null = '...',
): void {
  if (label) label.text = getPlayerNickName(name, record, maxChars, suffix);
}

/** The player's own name is always that of his record. */
export function getFormatNickName(userId: number | string, name: string, maxChars = 11): string {
  return strClamp(sameId(userId, userinfo.userId) ? getNickName() : name, maxChars);
}

export const getNickName = (): string => userinfo.nickName || '';
