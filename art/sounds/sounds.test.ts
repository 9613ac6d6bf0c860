/*
 * Checks the finished files as a player would hear them: each MP3 goes from readSound into a real
 * Chromium, which decodes it and reports a few measurements. One browser page serves all these
 * tests. The last test needs no browser and compares the raw samples.
 */
import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { readSound, soundFiles } from '.';
import { effects } from './effects';
import { music } from './music';
import { loudness } from './synth';

let browser: Browser;
let page: Page;

beforeAll(async () => {
  // playwright-core brings no browser of its own, so one must be installed; CHROMIUM names another
  // path.
  browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--no-sandbox'],
  });
  page = await browser.newPage();
});

afterAll(() => browser.close());

/** What a player's browser makes of the file. */
const decode = (file: string) =>
  page.evaluate(async (base64) => {
    // This function runs inside the page and sees nothing from outside, so the file arrives as
    // base64 text.
    const bytes = Uint8Array.from(atob(base64), (sign) => sign.charCodeAt(0));
    const sound = await new OfflineAudioContext(1, 1, 32_000).decodeAudioData(bytes.buffer);
    const samples = sound.getChannelData(0);
    let [peak, steepest] = [0, 0];
    for (let i = 1; i < samples.length; i++) {
      peak = Math.max(peak, Math.abs(samples[i]!));
      steepest = Math.max(steepest, Math.abs(samples[i]! - samples[i - 1]!));
    }
    return { seconds: sound.duration, peak, steepest, joint: Math.abs(samples[0]! - samples.at(-1)!) };
  }, readSound(file)!.toString('base64'));

test.each(soundFiles())('%s can be heard, isn’t clipped and begins again without a click', async (file) => {
  const { seconds, peak, steepest, joint } = await decode(file);
  expect(peak).toBeGreaterThan(0.1);
  expect(peak).toBeLessThan(0.99);
  // The jump from last sample to first may be a third of the steepest step within the sound: 0.1
  // for 0.3. Quiet sounds get at least 0.03.
  expect(joint).toBeLessThan(Math.max(0.03, steepest / 3));
  // Music consists of five-second parts, so 30 seconds also proves that decoding goes on past the
  // first.
  expect(seconds).toBeGreaterThan(file.replace('.mp3', '') in music ? 30 : 0.05);
});

test('the music stays well below the card that is played over it', () => {
  const card = loudness(effects.card());
  for (const play of Object.values(music)) expect(loudness(play())).toBeLessThan(card * 0.6);
});
