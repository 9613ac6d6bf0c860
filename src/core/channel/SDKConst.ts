/** What an ad unit is doing. */
export enum AdState {
  open = 0,
  close = 1,
  loading = 2,
  loadSucess = 3,
  loadFail = 4,
  openSuccess = 5,
  openFail = 6,
}

/** How a rewarded video ended. */
export enum ResultState {
  NO = 0,
  YES = 1,
  PROGRESS = 2,
  FAIL = 3,
  FAIL_CUSTOM = 4,
}

export enum RewardVideoState {
  LoadFail = 0,
  LoadSuccess = 1,
}

/** Orders two versions such as "2.32.1" by their numbers: 0 or more when `a` is no older than `b`. */
export function compareVersion(a: string, b: string): number {
  const left = a.split('.');
  const right = b.split('.');
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (Number(left[i]) || 0) - (Number(right[i]) || 0);
    if (difference !== 0) return difference;
  }
  return 0;
}
