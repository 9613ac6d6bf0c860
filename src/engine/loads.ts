import type { Done } from './bundle';
import { guard, NoAnswer } from './errors';
import { frames } from './frame/frames';
import { type FileKind, type LoadedFile, type OnData, ports } from './ports';

export const loadSettings = {
  /** Seconds without new data after which a load counts as failed. */
  limit: 15,
  /** Seconds until what has failed may be asked for again, whoever asks: twice as many each time ... */
  firstPause: 0.5,
  /** ... up to these. */
  longestPause: 4,
  /** The longest for pictures that a screen has opened without. */
  latePause: 16,
  /** Tests make a bundle, an asset or a remote file fail here, by throwing. */
  admit: (_name: string): void => {},
  /** Tests hold back every file and piece of code here, so that it comes in a frame of their choice. */
  hold: <T>(file: Promise<T>): Promise<T> => file,
};

/** A load that is waiting for data. */
interface Wait {
  silence: number;
  giveUp(): void;
}

const waits = new Set<Wait>();

/** By address or name; times are those of `ports.now`. */
const failures = new Map<string, { pause: number; until: number }>();
const resting = new Set<{ until: number; wake(): void }>();

let ended: (() => void)[] = [];

/** What callers are told waits for the next frame, so that nobody is called back from inside his own request. */
export function tellLater(tell: () => void): void {
  ended.push(tell);
}

export function tellEnd<T>(load: Promise<T>, done: Done<T>): void {
  load.then(
    (result) => tellLater(() => done(null, result)),
    (error: Error) => tellLater(() => done(error, null)),
  );
}

/** The beginning of a frame: loads that have ended complete, in the order in which they ended. */
export function runCompletions(dt: number): void {
  const now = ended;
  if (now.length > 0) ended = [];
  const end = ports.now() + frames.share;
  for (const [i, tell] of now.entries()) {
    if (ports.now() > end) {
      ended = [...now.slice(i), ...ended];
      break;
    }
    guard('the completion of a load', tell);
  }
  for (const rest of resting) {
    if (rest.until > ports.now()) continue;
    resting.delete(rest);
    rest.wake();
  }
  for (const wait of waits) {
    wait.silence += Math.min(dt, 0.1); // a machine that is slow itself is also slow to hear
    if (wait.silence >= loadSettings.limit) wait.giveUp();
  }
}

export async function loadFile(address: string, kind: FileKind): Promise<LoadedFile> {
  try {
    return await afterPause(address, () =>
      underLimit(address, (onData) => ports.load(address, kind, onData)),
    );
  } catch (error) {
    const { message } = error as Error;
    // What a decoder says doesn't name the file.
    throw error instanceof NoAnswer || message.includes(address)
      ? error
      : new Error(`${address}: ${message}`);
  }
}

/** A hung import can't be stopped, and a second one joins it. */
export function loadCode<T>(name: string, load: () => Promise<T>): Promise<T> {
  return afterPause(name, () => underLimit(name, () => ({ file: load(), abort: () => {} })));
}

/** A server in trouble is never hurried: callers may ask again as soon as they hear of a failure. */
async function afterPause<T>(name: string, load: () => Promise<T>): Promise<T> {
  const { firstPause, longestPause } = loadSettings;
  const last = failures.get(name);
  const isNewTrouble = !last || ports.now() > last.until + longestPause * 1000;
  if (last && last.until > ports.now())
    await new Promise<void>((wake) => resting.add({ until: last.until, wake }));
  try {
    const result = await load();
    failures.delete(name);
    return result;
  } catch (error) {
    const pause = isNewTrouble ? firstPause : Math.min(2 * last.pause, longestPause);
    failures.set(name, { pause, until: ports.now() + pause * 1000 });
    throw error;
  }
}

/** Ends with the load, or with an error when no data has come for too long. */
function underLimit<T>(
  name: string,
  begin: (onData: OnData) => { file: Promise<T>; abort(): void },
): Promise<T> {
  return new Promise((resolve, reject) => {
    const wait: Wait = {
      silence: 0,
      giveUp: () => {
        waits.delete(wait);
        reject(new NoAnswer(`${name}: no data for ${loadSettings.limit} s`));
        load.abort();
      },
    };
    waits.add(wait);
    const load = begin((isAll) => {
      wait.silence = 0;
      if (isAll) waits.delete(wait);
      else waits.add(wait); // one that was no good comes anew
    });
    loadSettings
      .hold(load.file)
      .then(resolve, reject)
      .finally(() => waits.delete(wait));
  });
}
