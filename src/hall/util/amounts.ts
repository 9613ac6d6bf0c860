const WAN = 10_000;
const YI = 100_000_000;

/** Up to seven digits as they are, then whole 万, then 亿 with two decimals. */
export function formatGold(value: number): string {
  const amount = Math.abs(value);
  if (amount < 10_000_000) return String(value);
  const sign = value < 0 ? '-' : '';
  return (
    sign + (amount < YI ? `${Math.round(amount / WAN)}万` : `${Math.round((amount / YI) * 100) / 100}亿`)
  );
}

const inUnits = (value: number): string =>
  value < YI ? `${formatNum(value / WAN)}万` : `${formatNum(value / YI)}亿`;

/** @others */
export const formatGold2 = (value: number): string => (value < WAN ? String(value) : inUnits(value));

/** @others */
export const formatGold3 = (value: number): string =>
  value < 1_000_000 ? String(value) : `${formatNum(value / WAN, 0)}万`;

/** @others */
export const formatGold4 = (value: number): string => (value < 100_000 ? String(value) : inUnits(value));

/** At most so many decimals, without zeros at the end. Without decimals the value is rounded down. */
export function formatNum(value: number, decimals = 1): number {
  return decimals === 0 ? Math.floor(value) : Number(value.toFixed(decimals));
}

/** @others */
export const isDot = (value: number): boolean => String(value).includes('.');
