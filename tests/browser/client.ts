import { mkdirSync } from 'node:fs';
import { type Browser, type CDPSession, chromium, type Page } from 'playwright-core';
import type { Server } from '../../server/Server';
import type { Point } from '../../src/engine/transform';
import { findChromium } from '../../tools/chromium.mjs';
import type { RunningClient } from '../../tools/startClient.mjs';
import type { Place } from './inPage';
import { serveBuilt } from './serveBuilt';

export interface ClientOptions<Served extends RunningClient = RunningClient> {
  /** The built client on a server of its own, when left out. */
  served?: Served;
  width?: number;
  height?: number;
  /** Pixels of the screen for each of the page. */
  sharpness?: number;
  /** Runs in the page before its own first line. */
  before?: string;
  /** A phone: fingers in place of the mouse. */
  touch?: boolean;
  /** As players get it; slow without a GPU. The default draws on a plain canvas. */
  webgl?: boolean;
  /** More of the page's address: "account=anna&password=secret". */
  query?: string;
  /** Activities open by themselves in the lobby. Most journeys go without. */
  hasPopups?: boolean;
}

/** The whole client in a browser of its own. */
export async function openClient(options: ClientOptions = {}): Promise<Client> {
  const { served = await serveBuilt(), width = 1280, height = 720, touch = false, webgl = false } = options;
  served.server.games.activities.isQuiet = !options.hasPopups;
  const browser = await chromium.launch({
    executablePath: findChromium(),
    // Without it the browser itself draws through an emulated GPU, ten times slower than without one.
    args: ['--disable-gpu', '--autoplay-policy=no-user-gesture-required'],
  });
  const context = await browser.newContext({
    viewport: { width, height },
    deviceScaleFactor: options.sharpness,
    hasTouch: touch,
  });
  context.setDefaultTimeout(PATIENCE);
  await context.addInitScript(fewerFrames);
  if (options.before) await context.addInitScript(options.before);
  const client = new Client(browser, await context.newPage(), served, touch);
  await client.page.goto(`${served.address}?${webgl ? '' : 'draw=canvas&'}${options.query ?? ''}`);
  return client;
}

/** 30 a second: without a GPU each takes the time of a core, which all tests share. */
const fewerFrames = `
  const inNextFrame = requestAnimationFrame;
  window.requestAnimationFrame = (run) => inNextFrame(() => inNextFrame(run));
`;

/** Where a finger is lifted after a tap: none is still on the glass. */
const rolled = ({ x, y }: Point): Point => ({ x: x + 7, y: y - 7 });

/** Who holds a phone has his other thumb on the glass all the time. */
const THUMB = { x: 2, y: 200, id: 1 };

/** Milliseconds. Who rests before he lets go throws nothing. */
const REST = 150;

/** How long something may take on a busy machine; who waits ends as soon as it is there. */
const PATIENCE = 120_000;

/** All places are in pixels of the page. */
export class Client {
  /** What the page reported as errors, and faults of the program that the engine caught. */
  readonly errors: string[] = [];
  private glass: CDPSession | null = null;

  constructor(
    private readonly browser: Browser,
    readonly page: Page,
    readonly served: RunningClient,
    private readonly touch: boolean,
  ) {
    page.on('pageerror', (error) => this.errors.push(error.message));
    page.on('console', (line) => {
      const isFault = /\b(Type|Range|Reference)Error:(?! Failed to fetch)/.test(line.text());
      if (isFault) this.errors.push(line.text());
    });
  }

  get games(): Server {
    return this.served.server.games;
  }

  /** Waits until it is shown: a node by its name, the end of its path, or the text on it. */
  find(what: string): Promise<Place> {
    return this.ask(`window.whereIs?.(${JSON.stringify(what)})`);
  }

  /** Waits until it is gone. */
  async gone(what: string): Promise<void> {
    await this.ask(`window.whereIs && !whereIs(${JSON.stringify(what)})`);
  }

  /** Waits until it stands still and nothing covers it, and touches it. */
  async tap(what: string): Promise<void> {
    await this.touchAt(await this.ask(`window.whereToTouch?.(${JSON.stringify(what)})`));
  }

  async touchAt({ x, y }: Point): Promise<void> {
    if (this.touch) await this.slide([{ x, y }, rolled({ x, y })]);
    else await this.page.mouse.click(x, y);
  }

  /** With the button or finger down, from one place to another. */
  async drag(from: Point, to: Point): Promise<void> {
    const steps = [0, 1, 2, 3, 4, 5].map((step) => ({
      x: from.x + ((to.x - from.x) * step) / 5,
      y: from.y + ((to.y - from.y) * step) / 5,
    }));
    if (this.touch) return this.slide(steps);
    const { mouse } = this.page;
    await mouse.move(from.x, from.y);
    await mouse.down();
    for (const { x, y } of steps) await mouse.move(x, y);
    await this.page.waitForTimeout(REST);
    await mouse.up();
  }

  /** A finger on the glass, from the first place to the last. */
  private async slide(way: Point[]): Promise<void> {
    const [first, ...others] = way.map((place) => ({ ...place, id: 2 }));
    if (!this.glass) {
      this.glass = await this.page.context().newCDPSession(this.page);
      await this.send('touchStart', [THUMB]);
    }
    await this.send('touchStart', [THUMB, first!]);
    for (const place of others) await this.send('touchMove', [THUMB, place]);
    await this.page.waitForTimeout(REST);
    await this.send('touchEnd', [others.at(-1)!]);
  }

  private async send(type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]): Promise<void> {
    await this.glass!.send('Input.dispatchTouchEvent', { type, touchPoints });
  }

  async text(name: string): Promise<string | null> {
    return (await this.find(name)).text;
  }

  /** Polls until the page answers something. As text: the page knows nothing of the test's ways. */
  async ask<T = Place>(expression: string, timeout = PATIENCE): Promise<T> {
    try {
      const found = await this.page.waitForFunction(expression, undefined, { timeout, polling: 120 });
      return (await found.jsonValue()) as T;
    } catch (error) {
      await this.shot('lost');
      throw new Error(`see dist/shots/lost.png: ${error}\n${expression}`);
    }
  }

  /** Kept under dist/shots/, to be looked at: so what has just opened gets a moment to come to rest. */
  async shot(name: string): Promise<void> {
    mkdirSync('dist/shots', { recursive: true });
    await this.page.waitForTimeout(400);
    await this.page.screenshot({ path: `dist/shots/${name}.png` });
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.served.close();
  }
}
