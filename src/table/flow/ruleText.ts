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
