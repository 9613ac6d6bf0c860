/**
 * What the players of a room agreed on, by key. It comes from the create screen, from the device's storage or back
 * from the server, so a switch may be a boolean, a number or the text of either.
 */
export type RoomRule = Record<string, unknown>;

/** A switch counts as 1 or 0. What is no number gives the fallback, but null and '' are 0. */
export function readRuleNumber(value: unknown, fallback = 0): number {
  if (value === true || value === 'true') return 1;
  if (value === false || value === 'false') return 0;
  const number = Number(value);
  return Number.isFinite(number) ? number : fallback;
}

/** Anything but 0 and nothing is on. */
export function readRuleFlag(value: unknown): boolean {
  if (value === undefined || value === 'false') return false;
  return value === 'true' || Number(value) !== 0;
}

/** An empty text is no value. */
export function hasRuleKey(rule: RoomRule | null | undefined, key: string): boolean {
  return (rule?.[key] ?? '') !== '';
}
