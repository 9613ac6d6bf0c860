/*
 * Decodes each sound file in Chromium and measures the samples for loudness, clipping and clicks.
 * Files are split into parts as the client does it, and decoded in one empty page that the tests
 * share. Music is also compared with what its synthesizer gives, in length and against the
 * loudness of a card.
 */
import { type Browser, chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { readSound, soundFiles } from '../../art/sounds';
import { effects } from '../../art/sounds/effects';
import { music } from '../../art/sounds/music';
import { loudness } from '../../art/sounds/synth';
import { partsOf } from '../../src/host/browser/audio';
import { findChromium } from '../../tools/chromium.mjs';

let browser: Browser;
let page: Page;

beforeAll(async () => {
  browser = await chromium.launch({ executablePath: findChromium() });
  page = await browser.newPage();
});

afterAll(() => browser.close());

/** What a player's browser makes of the file; `joint` is the widest step where parts meet, and from the end to the start. */
const decode = (file: string) => {
  // Copied into an array of its own, so that the buffer holds the bytes of this file and nothing
  // else.
  const parts = partsOf(new Uint8Array(readSound(file)!).buffer);
  return page.evaluate(
    async (encoded) => {
      const sounds: Float32Array[] = [];
      for (const base64 of encoded) {
        const bytes = Uint8Array.from(atob(base64), (sign) => sign.charCodeAt(0));
        // Decoding converts to the rate of the context, so 32000 samples are one second whatever
        // the file has.
        const sound = await new OfflineAudioContext(1, 1, 32_000).decodeAudioData(bytes.buffer);
        sounds.push(sound.getChannelData(0));
      }
      let [peak, steepest, joint, length] = [0, 0, 0, 0];
      for (const [part, samples] of sounds.entries()) {
        for (let i = 1; i < samples.length; i++) {
          peak = Math.max(peak, Math.abs(samples[i]!));
          steepest = Math.max(steepest, Math.abs(samples[i]! - samples[i - 1]!));
        }
        // After the last part comes the first again, as in a loop: of three parts, 0 meets 1, 1
        // meets 2 and 2 meets 0. A single part meets itself.
        const next = sounds[(part + 1) % sounds.length]!;
        joint = Math.max(joint, Math.abs(next[0]! - samples.at(-1)!));
        length += samples.length;
      }
      return { seconds: length / 32_000, peak, steepest, joint };
    },
    parts.map((part) => Buffer.from(part).toString('base64')),
  );
};

test.each(soundFiles())('%s can be heard, isn’t clipped and has no click', async (file) => {
  const { seconds, peak, steepest, joint } = await decode(file);
  expect(peak).toBeGreaterThan(0.1);
  expect(peak).toBeLessThan(0.99);
  // A sound that is steep anyway hides a wider step: with a steepest of 0.3 the joint may reach
  // 0.1, while a smooth sound is held to 0.03.
  expect(joint).toBeLessThan(Math.max(0.03, steepest / 3));
  const play = music[file.replace('.mp3', '') as keyof typeof music];
  // Exactly as long as it was made: samples added or lost in the file would be heard where the
  // music repeats.
  if (play) expect(seconds).toBe(play().length / 32_000);
  else expect(seconds).toBeGreaterThan(0.05);
});

test('the music stays well below the card that is played over it', () => {
  // If the card had a loudness of 0.5, each piece of music would have to stay below 0.3.
  const card = loudness(effects.card());
  for (const play of Object.values(music)) expect(loudness(play())).toBeLessThan(card * 0.6);
});
