/** Milliseconds until the next try: twice as many each time. */
const firstPause = 500;
const longestPause = 4000;
/** Some browsers remember that a script has failed, and never ask for it again. */
const VAIN_TRIES = 4;

/** Asks for a part of the program until it comes. When that seems to be in vain, the page starts anew: see `index.html`. */
export async function fetchCode<T>(load: () => Promise<T>): Promise<T> {
  for (let tries = 1; ; tries++) {
    try {
      return await load();
    } catch (error) {
      console.warn('the renderer', error);
      if (tries === VAIN_TRIES) dispatchEvent(new Event('unstarted'));
      const pause = Math.min(firstPause * 2 ** (tries - 1), longestPause);
      await new Promise((goOn) => setTimeout(goOn, pause));
    }
  }
}
