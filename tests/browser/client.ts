import { mkdirSync } from 'node:fs';
import { type Browser, chromium, type Page } from 'playwright-core';
import { type RunningClient, startClient } from '../../tools/startClient.mjs';

export interface ClientOptions {
  width?: number;
  height?: number;
  /** A phone: fingers in place of the mouse. */
  touch?: boolean;
  /** As players get it; slow without a GPU. The default draws on a plain canvas. */
  webgl?: boolean;
  /** More of the page's address: "account=anna&password=secret". */
  query?: string;
}

/** The whole client in a browser of its own, against a game server of its own. */
export async function openClient(options: ClientOptions = {}, served?: RunningClient): Promise<Client> {
  served ??= await startClient();
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: [
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--autoplay-policy=no-user-gesture-required',
    ],
  });
  const { width = 1280, height = 720, touch = false, webgl = false, query = '' } = options;
  const context = await browser.newContext({ viewport: { width, height }, hasTouch: touch });
  const client = new Client(browser, await context.newPage(), served, touch);
  await client.page.goto(`${served.address}?${webgl ? '' : 'draw=canvas&'}${query}`);
  return client;
}

export class Client {
  /** What the page reported as errors. */
  readonly errors: string[] = [];

  constructor(
    private readonly browser: Browser,
    readonly page: Page,
    readonly served: RunningClient,
    private readonly touch: boolean,
  ) {
    page.on('pageerror', (error) => this.errors.push(error.message));
  }

  /** Waits until a node of that name, or end of a path, is shown, and gives its middle in the page. */
  async find(name: string, timeout = 20_000): Promise<{ x: number; y: number; text: string | null }> {
    // As text: the test runner rewrites each `import()` that it sees, and the page knows nothing of its ways.
    const ask = `window.whereIs
      ? whereIs(${JSON.stringify(name)})
      : void import('/tests/browser/inPage.ts').then((inPage) => Object.assign(window, inPage))`;
    const found = await this.page.waitForFunction(ask, undefined, { timeout, polling: 50 });
    return (await found.jsonValue()) as { x: number; y: number; text: string | null };
  }

  async tap(name: string): Promise<void> {
    const { x, y } = await this.find(name);
    if (this.touch) await this.page.touchscreen.tap(x, y);
    else await this.page.mouse.click(x, y);
  }

  async text(name: string): Promise<string | null> {
    return (await this.find(name)).text;
  }

  /** Kept under dist/shots/, to be looked at. */
  async shot(name: string): Promise<void> {
    mkdirSync('dist/shots', { recursive: true });
    await this.page.screenshot({ path: `dist/shots/${name}.png` });
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.served.close();
  }
}
