/**
 * Reads a rule string such as "15,15,0,1": gives a function that answers with the number at a position, or with the
 * fallback where the string has none.
 */
export function readRuleText(property: string): (position: number, fallback: number) => number {
  const entries = property.split(',');
  return (position, fallback) => {
    const entry = entries[position];
    return entry && Number.isFinite(Number(entry)) ? Number(entry) : fallback;
  };
}

/** The rules by position, brought up to date. What the string leaves out stays, and so does a time of less than a second. */
export function updateRules(
  former: readonly number[],
  property: string,
  times: readonly number[],
): readonly number[] {
  const read = readRuleText(property);
  const places = Math.max(former.length, property.split(',').length);
  return Array.from({ length: places }, (_, position) => {
    const value = former[position] ?? 0;
    const given = read(position, value);
    if (!times.includes(position)) return given;
    return given >= 1 ? Math.floor(given) : value;
  });
}
