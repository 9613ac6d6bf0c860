/*
 * Builds the client, serves it from a temporary folder and opens it in a browser with a throttled
 * connection. The time until the lobby shows is divided by the time that all counted bytes would
 * need at full speed. Browser, server and folder are cleared away in that order, even when a wait
 * fails.
 */
import { rm } from 'node:fs/promises';
import { chromium } from 'playwright-core';
import { findChromium } from '../../tools/chromium.mjs';
import { buildClient } from '../browser/buildClient';
import { serveFolder } from '../browser/serveFolder';
import type { Figure } from './figure';

/** A phone in a train: bytes a second, and milliseconds until an answer begins. */
const line = { downloadThroughput: 1.6e6 / 8, uploadThroughput: 1.6e6 / 8, latency: 150, offline: false };

/** From the address to the lobby, against the time that its bytes alone take, music included. */
async function slowLine(): Promise<number> {
  const folder = await buildClient();
  const served = await serveFolder(folder);
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
    const network = await page.context().newCDPSession(page);
    await network.send('Network.enable');
    // Must come before the page is opened, or its first files would arrive at full speed.
    await network.send('Network.emulateNetworkConditions', line);
    let requests = 0;
    let bytes = 0;
    network.on('Network.requestWillBeSent', () => requests++);
    network.on('Network.loadingFinished', ({ encodedDataLength }) => {
      bytes += encodedDataLength;
    });
    const start = performance.now();
    await page.goto(`${served.address}?draw=canvas`);
    await page.waitForFunction('window.whereIs?.("hallScene")', undefined, { polling: 20 });
    const ms = performance.now() - start;
    // The clock has stopped by now, but the bytes are counted on until an mp3 has been loaded.
    // That is how the ratio can fall below 1.
    await page.waitForFunction(
      `performance.getEntriesByType('resource').some((file) => file.name.endsWith('.mp3'))`,
    );
    console.log({ requests, ms, bytes });
    // The line carries 200,000 bytes a second: 2,000,000 bytes need 10,000 ms, and a lobby after
    // 9000 ms gives 0.9.
    return ms / ((bytes / line.downloadThroughput) * 1000);
  } finally {
    await browser.close();
    await served.close();
    await rm(folder, { recursive: true });
  }
}

export const figures: Figure[] = [
  {
    name: 'the lobby on a slow line, against what its bytes take',
    unit: 'times',
    atMost: 0.95,
    measure: slowLine,
  },
];
