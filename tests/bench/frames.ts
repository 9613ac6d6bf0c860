import { rmSync } from 'node:fs';
import { memoize, round } from 'es-toolkit';
import { type CDPSession, chromium } from 'playwright-core';
import { seededRandom } from '../../src/cards/deck';
import { findChromium } from '../../tools/chromium.mjs';
import { buildClient } from '../browser/buildClient';
import type { Place } from '../browser/inPage';
import { serveFolder } from '../browser/serveFolder';
import type { Figure } from './figure';

/** Milliseconds that plain work takes the page where nothing else delays it: how fast this machine is. */
const task = `(() => {
  const times = Array.from({ length: 40 }, () => {
    const start = performance.now();
    const cards = Array.from({ length: 3000 }, (_, at) => ({ at, key: (at * 7919) % 3001 }));
    JSON.parse(JSON.stringify(cards.sort((a, b) => a.key - b.key)));
    return performance.now() - start;
  });
  return times.sort((a, b) => a - b)[4];
})()`;
/** And a cheap phone, a sixth as fast as a desktop. */
const TASK_ON_PHONE = 4.5;

/** Each visit plays the same hand: up to the first plays, and the player answers nothing. */
const SEED = 7;

interface TraceEvent {
  name: string;
  ph: string;
  pid: number;
  tid: number;
  ts: number;
  /** Microseconds of the processor, whatever else the machine does. */
  tdur?: number;
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A page that playwright doesn't know: what it listens to costs a page more than its own work. */
async function openPage(browser: CDPSession, url: string) {
  const { targetId } = await browser.send('Target.createTarget', { url, width: 1280, height: 720 });
  const { sessionId } = await browser.send('Target.attachToTarget', { targetId });
  const answers = new Map<number, (result: never) => void>();
  browser.on('Target.receivedMessageFromTarget', ({ message }) => {
    const { id, result } = JSON.parse(message);
    answers.get(id)?.(result as never);
  });
  const send = <T>(method: string, params: object) =>
    new Promise<T>((resolve) => {
      const id = answers.size + 1;
      answers.set(id, resolve);
      const message = JSON.stringify({ id, method, params });
      browser.send('Target.sendMessageToTarget', { sessionId, message });
    });
  async function run<T>(expression: string): Promise<T> {
    const options = { expression, returnByValue: true };
    const { result } = await send<{ result: { value: T } }>('Runtime.evaluate', options);
    return result.value;
  }
  async function find(what: string, ask = 'whereIs'): Promise<Place> {
    for (;;) {
      const place = await run<Place | null>(`window.${ask}?.('${what}')`);
      if (place) return place;
      await pause(60);
    }
  }
  async function tap(what: string): Promise<void> {
    const { x, y } = await find(what, 'whereToTouch');
    for (const type of ['mousePressed', 'mouseReleased'])
      await send('Input.dispatchMouseEvent', { type, x, y, button: 'left', clickCount: 1 });
  }
  return { send, run, find, tap };
}

interface Visit {
  /** Milliseconds of each frame at the table on a phone, the slowest first. */
  frames: number[];
  /** Of the longest that held up the page. */
  longest: number;
}

/**
 * What the main thread does from the lobby to the middle of a hand. Slowing a page makes its times uneven, so frames
 * are measured at full speed, with long work cut into as many pieces as on a phone. What holds up the page between them
 * has to be slow.
 */
async function visit(folder: string, isSlowed: boolean): Promise<Visit> {
  const served = await serveFolder(folder);
  served.server.games.activities.isQuiet = true;
  const browser = await chromium.launch({
    executablePath: findChromium(),
    // As players get it, but for the pixels, which an emulated graphics card would draw for longest.
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-gl-drawing-for-tests'],
  });
  try {
    const session = await browser.newBrowserCDPSession();
    const page = await openPage(session, served.address);
    await page.find('BtnJdlord');
    await pause(3000);
    const rate = Math.max(1, TASK_ON_PHONE / (await page.run<number>(task)));
    if (isSlowed) await page.send('Emulation.setCPUThrottlingRate', { rate });
    else await page.run(`actSlow(${rate})`);
    const events: TraceEvent[] = [];
    session.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])));
    const traceConfig = { includedCategories: ['toplevel', 'devtools.timeline', 'blink.user_timing'] };
    await session.send('Tracing.start', { traceConfig });
    await page.tap('BtnJdlord');
    Object.assign(served.server.games, { random: seededRandom(SEED) });
    await page.tap('新手场');
    await page.find('playerSelf');
    await page.run(`performance.mark('table')`);
    await pause(isSlowed ? 8000 : 20_000);
    const isComplete = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve));
    await session.send('Tracing.end');
    await isComplete;
    return summary(events, isSlowed ? 1 : rate);
  } finally {
    await browser.close();
    await served.close();
  }
}

function summary(events: TraceEvent[], factor: number): Visit {
  const { pid, tid } = events.find(({ name }) => name === 'FireAnimationFrame')!;
  const { ts: sat } = events.find(({ name }) => name === 'table')!;
  const costs = (what: string, since = 0) =>
    events
      .filter(
        (e) => e.pid === pid && e.tid === tid && e.name === what && e.ts > since && e.tdur !== undefined,
      )
      .map(({ tdur }) => round((factor * tdur!) / 1000, 1))
      .sort((a, b) => b - a);
  const tasks = costs('ThreadControllerImpl::RunTask');
  const frames = costs('FireAnimationFrame', sat);
  console.log({ factor: round(factor, 1), slowest: frames.slice(0, 14), longest: tasks.slice(0, 8) });
  return { frames, longest: tasks[0]! };
}

const builtClient = memoize(async () => {
  const folder = await buildClient({ VITE_OPEN_LOG: 'false' });
  process.once('exit', () => rmSync(folder, { recursive: true }));
  return folder;
});
/** The best of them counts: the machine's other work only ever adds. */
const visits = memoize(async (isSlowed: boolean): Promise<Visit[]> => {
  const folder = await builtClient();
  const all: Visit[] = [];
  for (let i = 0; i < 3; i++) all.push(await visit(folder, isSlowed));
  return all;
});

export const figures: Figure[] = [
  {
    name: 'Dou Di Zhu on a slow phone: 99 of 100 frames at the table',
    unit: 'ms',
    atMost: 9,
    measure: async () =>
      Math.min(...(await visits(false)).map(({ frames }) => frames[Math.floor(frames.length / 100)]!)),
  },
  {
    name: 'Dou Di Zhu on a slow phone: the slowest frame at the table',
    unit: 'ms',
    atMost: 21,
    measure: async () => Math.min(...(await visits(false)).map(({ frames }) => frames[0]!)),
  },
  {
    name: 'Dou Di Zhu on a slow phone: the longest that anything holds up the page on the way into a hand',
    unit: 'ms',
    atMost: 40,
    measure: async () => Math.min(...(await visits(true)).map(({ longest }) => longest)),
  },
];
