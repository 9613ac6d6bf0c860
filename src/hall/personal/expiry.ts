const HOUR = 3600;
const DAY = 86_400;

/** How long something can still be worn, `left` in seconds. */
export function expiryText(left: number): string {
  if (left <= 0) return '已过期';
  const days = Math.ceil(left / DAY);
  return days > 1 ? `${days}天` : `${Math.ceil(left / HOUR)}小时`;
}
