import { rm } from 'node:fs/promises';
import { median, round } from 'es-toolkit';
import { type CDPSession, chromium } from 'playwright-core';
import { buildClient } from '../browser/buildClient';
import type { Place } from '../browser/inPage';
import { serveFolder } from '../browser/serveFolder';
import type { Figure } from './figure';

/** Plain work for the page, which tells how fast this machine is just now. */
const task = `for (let i = 0; i < 40; i++) {
  performance.mark('task');
  const cards = Array.from({ length: 3000 }, (_, at) => ({ at, key: (at * 7919) % 3001 }));
  JSON.parse(JSON.stringify(cards.sort((a, b) => a.key - b.key)));
  performance.mark('done');
}`;
/** Milliseconds that it takes a cheap phone, a sixth as fast as a desktop. */
const TASK_ON_PHONE = 6;

interface TraceEvent {
  name: string;
  ph: string;
  pid: number;
  tid: number;
  ts: number;
  dur: number;
  /** Microseconds of the processor, whatever else the machine does: the moment, and how long it took. */
  tts?: number;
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
  async function run(expression: string): Promise<Place | undefined> {
    const options = { expression, returnByValue: true };
    const { result } = await send<{ result: { value?: Place } }>('Runtime.evaluate', options);
    return result.value;
  }
  async function find(what: string, ask = 'whereIs'): Promise<Place> {
    for (;;) {
      const place = await run(`window.${ask}?.('${what}')`);
      if (place) return place;
      await pause(60);
    }
  }
  async function tap(what: string): Promise<void> {
    const { x, y } = await find(what, 'whereToTouch');
    for (const type of ['mousePressed', 'mouseReleased'])
      await send('Input.dispatchMouseEvent', { type, x, y, button: 'left', clickCount: 1 });
  }
  return { run, find, tap };
}

/** What the main thread did from the lobby to the middle of a hand, as a phone would need for it. */
async function play(): Promise<{ frames: number[]; longest: number }> {
  const folder = await buildClient({ VITE_OPEN_LOG: 'false' });
  const served = await serveFolder(folder);
  served.server.games.activities.isQuiet = true;
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--disable-gpu'],
  });
  try {
    const session = await browser.newBrowserCDPSession();
    const page = await openPage(session, served.address);
    await page.find('BtnJdlord');
    await pause(3000);
    const events: TraceEvent[] = [];
    session.on('Tracing.dataCollected', ({ value }) => events.push(...(value as unknown as TraceEvent[])));
    const traceConfig = { includedCategories: ['devtools.timeline', 'v8', 'blink.user_timing'] };
    await session.send('Tracing.start', { traceConfig });
    await page.run(task);
    await page.tap('BtnJdlord');
    await page.tap('新手场');
    await page.find('playerSelf');
    await pause(20_000);
    await page.run(task);
    const isComplete = new Promise((resolve) => session.once('Tracing.tracingComplete', resolve));
    await session.send('Tracing.end');
    await isComplete;
    return summary(events);
  } finally {
    await browser.close();
    await served.close();
    await rm(folder, { recursive: true });
  }
}

function summary(events: TraceEvent[]) {
  const { pid, tid } = events.find(({ name }) => name === 'FireAnimationFrame')!;
  const isWork =
    /^(FireAnimationFrame|FunctionCall|RunMicrotasks|TimerFire|EventDispatch|EvaluateScript|v8\..*|V8\..*|M..orGC)$/;
  const work = events
    .filter((e) => e.pid === pid && e.tid === tid && e.tdur !== undefined && isWork.test(e.name))
    .sort((a, b) => a.ts - b.ts || b.dur - a.dur);
  let end = 0;
  const outer = work.filter(({ ts, dur }) => {
    const isInner = ts < end;
    if (!isInner) end = ts + dur;
    return !isInner;
  });
  const moments = (mark: string) => events.filter(({ name }) => name === mark).map(({ tts }) => tts!);
  const ends = moments('done');
  const taskHere = median(moments('task').map((start, i) => ends[i]! - start));
  const costOf = ({ tdur }: TraceEvent) => round((tdur! / taskHere) * TASK_ON_PHONE, 1);
  const frames = outer.filter(({ name }) => name === 'FireAnimationFrame').map(costOf);
  frames.sort((a, b) => a - b);
  const all = outer.map(costOf).sort((a, b) => b - a);
  console.log({ taskHere, frames: frames.length, longest: all.slice(0, 8) });
  return { frames, longest: all[0]! };
}

let played: ReturnType<typeof play> | null = null;
const result = () => {
  played ??= play();
  return played;
};

export const figures: Figure[] = [
  {
    name: 'Dou Di Zhu on a slow phone: 99 of 100 frames from the lobby into a hand',
    unit: 'ms',
    atMost: 50,
    measure: async () => {
      const { frames } = await result();
      return frames[Math.floor(frames.length * 0.99)]!;
    },
  },
  {
    name: 'Dou Di Zhu on a slow phone: the longest that anything holds up the page',
    unit: 'ms',
    atMost: 250,
    measure: async () => (await result()).longest,
  },
];
