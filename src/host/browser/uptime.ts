/** The page's own clock can't be set, but on most devices it stands still while they sleep. */
const missed = () => Date.now() - performance.now();

let asleep = 0;
let atHide = missed();

export const uptime = (): number => performance.now() + asleep;

/** Each time the page is hidden or seen again. A device sleeps unseen: only then the time of day is trusted. */
export function countSleep(isHidden: boolean): void {
  if (!isHidden) asleep += Math.max(0, missed() - atHide);
  atHide = missed(); // a mini game may be entered twice in a row
}
