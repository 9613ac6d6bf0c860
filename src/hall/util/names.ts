import { sameId } from '../../core/utils/sameId';
import type { Label } from '../../engine/label';
import { userinfo } from '../../net/records/UserInfo';

/** What players see as one: a flag, a red heart or a family is several characters. */
const signsOf = (text: string): string[] =>
  text.match(/(\p{Regional_Indicator}{2}|.)(\p{Mark}|\p{Emoji_Modifier}|\u200d.)*/gsu) ?? [];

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
  for (const sign of signsOf(whole)) {
    at += sign.length;
    const isWide = sign.codePointAt(0)! >= 0x80 || (!lettersSingle && /[a-z]/i.test(sign));
    width += isWide ? 2 : 1;
    if (width > 2 * maxChars && end > 0) return whole.slice(0, end) + (suffix ?? '...');
    end = at;
  }
  return whole;
}

const backwards = (text: string) => signsOf(text).reverse().join('');

/** As `strClamp`, but cut in the middle: names that were given out, not chosen, differ only at their ends. */
export function clampMiddle(text: string, maxChars: number): string {
  if (strClamp(text, maxChars) === text) return text;
  const half = Math.floor(maxChars / 2);
  return strClamp(text, half, '…') + backwards(strClamp(backwards(text), half, ''));
}

/** In tenths of a unit, so that sums stay exact. A Chinese character takes 18. */
function tenthsOf(sign: string): number {
  if (sign >= 'A' && sign <= 'Z') return 13;
  return sign >= ' ' && sign <= '~' ? 10 : 18;
}

/** Cuts a name to the width of `count` Chinese characters. */
export function formatNickname(text: string | null | undefined, count: number): string {
  let width = 0;
  let cut = '';
  for (const sign of signsOf(text ?? '')) {
    width += tenthsOf(sign);
    if (Math.round(width / 10) * 10 > 18 * count) return `${cut}...`;
    cut += sign;
  }
  return cut;
}

/** A Chinese character takes 2. */
export function getStringWidth(text: string | null | undefined): number {
  return signsOf(text ?? '').reduce((width, sign) => width + tenthsOf(sign), 0) / 9;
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

/** The player's own name is always that of his record. @others */
export function getFormatNickName(userId: number | string, name: string, maxChars = 11): string {
  return strClamp(sameId(userId, userinfo.userId) ? getNickName() : name, maxChars);
}

export const getNickName = (): string => userinfo.nickName || '';
