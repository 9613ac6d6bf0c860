/** Milliseconds for a web server that says nothing. */
const PATIENCE = 10_000;

let isNeeded = () => false;

/** See `Page.stayWhile`. */
export function stayWhile(needed: () => boolean): void {
  isNeeded = needed;
}

/** A screen misses dozens of files at once. */
let looking: Promise<void> | null = null;

/**
 * A file of ours is gone. If that's because another release has taken the place of this one, the page starts anew and
 * this never ends, so that nobody acts on a failure.
 */
export function followRelease(): Promise<void> {
  looking ??= look()
    .catch(() => {}) // no line, or an app's package, which has no page to start anew
    .finally(() => {
      looking = null;
    });
  return looking;
}

async function look(): Promise<void> {
  // A page that was started anew just now could go on like that: two web servers may have different releases.
  if (isNeeded() || history.state || !(await isReplaced()) || isNeeded()) return;
  history.replaceState(1, ''); // see `index.html`
  location.reload();
  await new Promise(() => {});
}

/** Each page names the scripts of its release; what else is served in its place, a hotel's login say, names none. */
async function isReplaced(): Promise<boolean> {
  const scripts = document.getElementById('scripts')?.textContent;
  if (!scripts) return false;
  const control = new AbortController();
  setTimeout(() => control.abort(), PATIENCE);
  const reply = await fetch(location.href, { cache: 'reload', signal: control.signal });
  const page = await reply.text();
  return page.includes('id="scripts"') && !page.includes(scripts);
}
