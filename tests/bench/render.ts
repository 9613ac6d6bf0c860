/*
 * Measures frame times in a real browser and turns them into two ratios. A Vite server on a free
 * port serves the page, each run opens it anew, and the page leaves its numbers on its window.
 * Both figures read one shared measurement, so the browser runs take place once.
 */
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findChromium } from '../../tools/chromium.mjs';
import type { Figure } from './figure';

interface Result {
  ours: number;
  still: number;
  theirs: number;
}

/** Several runs, the best of each: the machine's other work only ever adds. */
async function measure(): Promise<Result> {
  const vite = await createServer({
    configFile: 'vite.config.ts',
    server: { port: 0, hmr: false },
    logLevel: 'error',
  });
  await vite.listen();
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const best: Result = { ours: Infinity, still: Infinity, theirs: Infinity };
    for (let run = 0; run < 5; run++) {
      const page = await browser.newPage();
      await page.goto(`${vite.resolvedUrls!.local[0]}tests/bench/pages/moving.html`);
      const handle = await page.waitForFunction(() => (window as unknown as { result?: Result }).result);
      const result = (await handle.jsonValue()) as Result;
      // Each number keeps its own minimum, so the three may come from different runs.
      for (const key of ['ours', 'still', 'theirs'] as const) best[key] = Math.min(best[key], result[key]);
      await page.close();
    }
    console.log(best);
    return best;
  } finally {
    await browser.close();
    await vite.close();
  }
}

let shared: Promise<Result> | null = null;
const result = () => {
  // The promise is kept, not its value, so a second call made before the first has finished joins
  // it instead of launching another browser.
  shared ??= measure();
  return shared;
};

export const figures: Figure[] = [
  {
    name: 'a frame of 1,000 moving sprites and 200 labels, against PixiJS with the same tweens',
    unit: 'times',
    atMost: 1.5,
    measure: async () => (await result()).ours / (await result()).theirs,
  },
  {
    name: 'the same scene standing still, against it moving',
    unit: 'times',
    atMost: 0.1,
    measure: async () => (await result()).still / (await result()).ours,
  },
];
