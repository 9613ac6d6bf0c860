/** Of a player, a match or a table. Not every one of 64 bits is exact as a number, so nobody counts with it. */
export type Id = number | string;
type Given = Id | bigint | null | undefined;

/** Ids come as number or as text. Two are the same when both are given and read the same. */
export function sameId(a: Given, b: Given): boolean {
  const [left, right] = [a, b].map((id) => String(id ?? '').trim());
  return left !== '' && left === right;
}

/** The number that a decimal text stands for, where that is exact; anything else as it is. */
export function exactNumber(written: unknown): unknown {
  if (typeof written !== 'string') return written;
  const number = Number(written);
  return Number.isSafeInteger(number) && String(number) === written ? number : written;
}

/** The one form in which records keep an id, so that maps find it; null without an id. */
export function parseUidForStore(uid: Given): Id | null {
  const text = String(uid ?? '').trim();
  return text === '' ? null : (exactNumber(text) as Id);
}
