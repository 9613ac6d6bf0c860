import { NoAnswer } from '../../engine/errors';
import type { FileKind, Load, LoadedFile, OnData } from '../../engine/ports';
import { DESIGN_HEIGHT, DESIGN_WIDTH } from '../../engine/view';
import { decodeSound } from './audio';
import { followRelease } from './release';
import { pixelRatio } from './touches';
import { ownTurn } from './turns';
import { drawAside } from './vector';

/** What a file may take that isn't ours: its address comes from another player, and so may what lies there. */
const most = { bytes: 4_000_000, pixels: 4_000_000, milliseconds: 30_000 };

/** Milliseconds. A sound is wanted with something new on the screen, whose drawing already takes a slow phone a frame or two. */
const SOUND_DELAY = 50;

/** Our own files lie beside the page. */
const isForeign = (address: string): boolean => /^https?:/.test(address);

/** Our own files whose last answer was no good, by address: since when, and when one last came past the browser's cache. */
const failures = new Map<string, { since: number; renewed: number }>();

/**
 * Many servers have their errors kept as long as their files, and of half a file they say that it hasn't changed. So what
 * was no good is downloaded anew, but ever more seldom: it may be bad for good.
 */
function cacheFor(address: string): RequestCache {
  const failure = failures.get(address);
  if (!failure) return 'default';
  const now = performance.now();
  if (now - failure.renewed < Math.max(8000, (now - failure.since) / 3)) return 'no-cache';
  failure.renewed = now;
  return 'reload';
}

/** What was asked for ahead, by address: the first who wants it joins. */
const begun = new Map<string, (onData?: OnData) => Load>();

export function loadFile(address: string, kind: FileKind, onData?: OnData): Load {
  const join = begun.get(address);
  begun.delete(address);
  if (join) return join(onData);
  const control = new AbortController();
  const load = isForeign(address) ? fetchFile : fetchOwn;
  // A screen asks for dozens of files at once.
  const file = ownTurn().then(() => load(address, kind, control, onData));
  return { file, abort: () => control.abort() };
}

/**
 * Milliseconds without new data. A browser waits for six answers at once: those that never come would keep back the
 * program itself, and with it whoever gives them up.
 */
const SILENCE = 15_000;

/** Asks for a file of ours at once, for whoever will want it. */
export function loadAhead(address: string, kind: FileKind): void {
  const control = new AbortController();
  const giveUp = () => control.abort();
  let limit = setTimeout(giveUp, SILENCE);
  let isAll = false;
  let tell: OnData | undefined;
  const file = fetchOwn(address, kind, control, (all) => {
    clearTimeout(limit);
    if (!all && !tell) limit = setTimeout(giveUp, SILENCE);
    isAll = all;
    tell?.(all);
  });
  file.catch(() => begun.delete(address)); // who has joined is told, and who comes later asks anew
  begun.set(address, (onData) => {
    clearTimeout(limit); // who wants it decides himself how long he waits
    tell = onData;
    if (isAll) onData?.(true);
    return { file, abort: () => control.abort() };
  });
}

async function fetchOwn(...order: Parameters<typeof fetchFile>): Promise<LoadedFile> {
  const [address, , , onData] = order;
  const isFirst = !failures.has(address);
  try {
    const file = await fetchFile(...order);
    failures.delete(address);
    return file;
  } catch (error) {
    if (isFirst) failures.set(address, { since: performance.now(), renewed: -Infinity });
    if (!isFirst || error instanceof NoAnswer) throw error;
    onData?.(false);
    return fetchOwn(...order);
  }
}

async function fetchFile(
  address: string,
  kind: FileKind,
  control: AbortController,
  onData?: OnData,
): Promise<LoadedFile> {
  if (kind === 'sound') await new Promise((resolve) => setTimeout(resolve, SOUND_DELAY));
  const limit = isForeign(address) && setTimeout(() => control.abort(), most.milliseconds);
  const bytes = await download(address, kind, control.signal, onData)
    .catch((error) => {
      if (limit) control.abort(); // of one that is too long, the rest would still come
      throw error instanceof UselessFile ? error : new NoAnswer(`${address}: ${error.message}`);
    })
    .finally(() => limit && clearTimeout(limit));
  onData?.(true);
  if (kind === 'text') return readText(address, bytes);
  if (kind === 'sound') return decodeSound(bytes);
  if (isForeign(address)) return decodeForeign(bytes);
  // Not every web server knows the type of such a file.
  return address.endsWith('.svg') ? drawAside(bytes, sharpness()) : decodePicture(bytes);
}

/** Asking again would change nothing. */
class UselessFile extends Error {}

async function download(address: string, kind: FileKind, signal: AbortSignal, onData?: OnData) {
  const reply = await fetch(address, { signal, cache: cacheFor(address) });
  const type = reply.headers.get('content-type')?.split(';')[0] ?? '';
  const failure = `${address}: ${reply.status} ${reply.statusText} ${type}`;
  if (reply.status >= 500) throw new Error(failure);
  // A page in place of a file: some servers give theirs for whatever they don't have, and so does a hotel's login.
  const isPage = type === 'text/html' && !isForeign(address);
  if (reply.ok && !isPage) return readAll(reply, isForeign(address) ? most.bytes : Infinity, onData);
  if (failures.has(address) && kind !== 'sound') await followRelease();
  throw new UselessFile(failure);
}

async function readAll(reply: Response, limit: number, onData?: OnData): Promise<ArrayBuffer> {
  if (!reply.body) return reply.arrayBuffer();
  const chunks: Uint8Array[] = [];
  const reader = reply.body.getReader();
  let total = 0;
  for (let part = await reader.read(); !part.done; part = await reader.read()) {
    chunks.push(part.value);
    total += part.value.length;
    if (total > limit) throw new UselessFile(`${reply.url}: more than ${limit} bytes`);
    onData?.(false);
  }
  const whole = new Uint8Array(total);
  let length = 0;
  for (const chunk of chunks) {
    whole.set(chunk, length);
    length += chunk.length;
  }
  return whole.buffer;
}

/**
 * How a whole file ends, by its extension: a script with what it exports. Half of one, as a proxy may have cut it, must go
 * no further: the browser would remember until the page starts anew that the script failed.
 */
const ends: Record<string, RegExp> = { js: /\bexport ?\{[^}]*\}/, json: /[}\]]\s*$/ };

/** Bytes at the end of a script that hold all its exports. The browser itself reads the rest. */
const SCRIPT_END = 65_536;

function readText(address: string, bytes: ArrayBuffer): string {
  const text = new TextDecoder().decode(address.endsWith('.js') ? bytes.slice(-SCRIPT_END) : bytes);
  if (ends[address.slice(address.lastIndexOf('.') + 1)]?.test(text) === false)
    throw new UselessFile(`${address} was cut off`);
  return text;
}

async function decodePicture(bytes: ArrayBuffer): Promise<LoadedFile> {
  const source = await createImageBitmap(new Blob([bytes]), { premultiplyAlpha: 'premultiply' });
  return { width: source.width, height: source.height, source };
}

/**
 * Never a drawing (SVG), which can take minutes: without a type, browsers know only pictures that are made of pixels.
 * A few kilobytes can hold gigabytes of those, so their number is asked for before they are unpacked.
 */
async function decodeForeign(bytes: ArrayBuffer): Promise<LoadedFile> {
  const image = new Image();
  image.src = URL.createObjectURL(new Blob([bytes]));
  await new Promise((resolve, reject) => {
    image.onload = resolve;
    image.onerror = () => reject(new UselessFile('no picture'));
  }).finally(() => URL.revokeObjectURL(image.src));
  const { naturalWidth: width, naturalHeight: height } = image;
  if (width * height > most.pixels) throw new UselessFile(`${width} x ${height} pixels are too many`);
  return decodePicture(bytes);
}

/**
 * Pixels for each unit of a vector picture: as many as the client shows when it fills this screen. More than 1.5 are
 * hardly seen, and memory grows with their square.
 */
function sharpness(): number {
  const long = Math.max(screen.width, screen.height);
  const short = Math.min(screen.width, screen.height);
  const wanted = Math.min(long / DESIGN_WIDTH, short / DESIGN_HEIGHT) * pixelRatio();
  return Math.min(1.5, Math.max(1, wanted));
}
