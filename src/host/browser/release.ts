/** Milliseconds until a page that was started anew may be so again: two web servers may disagree about the release. */
const LEAST_STAY = 600_000;

let isNeeded = () => false;

/** See `Page.stayWhile`. */
export function stayWhile(needed: () => boolean): void {
  isNeeded = needed;
}

let isOld = false;
let looking: Promise<void> | null = null;
let isLeaving = false;

/**
 * A file of ours is gone. If that's because another release has taken the place of this one, the page starts anew and
 * this never ends, so that nobody acts on a failure. Else it ends, and so it does while the player needs the page.
 */
export async function followRelease(): Promise<void> {
  looking ??= look().finally(() => {
    looking = null; // a screen misses dozens of files at once
  });
  await looking;
  if (!isOld || isNeeded()) return;
  if (!isLeaving) {
    if (history.state && performance.now() < LEAST_STAY) return;
    isLeaving = true;
    dispatchEvent(new Event('unstarted')); // see `index.html`
  }
  await new Promise(() => {});
}

/** Each page names the scripts of its release. */
const scriptsOf = (page: Document) => page.getElementById('scripts')?.textContent;

async function look(): Promise<void> {
  if (isOld) return;
  const reply = await fetch(location.href, { cache: 'no-store' });
  const scripts = reply.ok && scriptsOf(new DOMParser().parseFromString(await reply.text(), 'text/html'));
  isOld = Boolean(scripts) && scripts !== scriptsOf(document);
}
