/** Of a player, a table or a payment. Not every one of 64 bits is exact as a number, so nobody counts with it. */
export type Id = number | string;
type Given = Id | bigint | null | undefined;

/** Ids come as number or as text. Two are the same when both are given and read the same. */
export function sameId(a: Given, b: Given): boolean {
  const [left, right] = [a, b].map((id) => String(id ?? '').trim());
  return left !== '' && left === right;
}

const decimal = /^-?(0|[1-9]\d*)(\.\d+)?$/;

/** The number that a decimal text stands for. One that is too long for a number stays text, and so do words. */
export function exactNumber(written: string): number | string {
  const number = decimal.test(written) ? Number(written) : Number.NaN;
  return Math.abs(number) <= Number.MAX_SAFE_INTEGER ? number : written;
}

/** The one form in which records keep an id, so that maps find it; null without an id. */
export function parseUidForStore(uid: Given): Id | null {
  const text = String(uid ?? '').trim();
  return text === '' ? null : exactNumber(text);
}

/** The same, but 0 without an id. */
export const idOf = (uid: Given): Id => parseUidForStore(uid) ?? 0;
