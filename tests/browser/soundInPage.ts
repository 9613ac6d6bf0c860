// Runs in the page.
import type { SoundFile } from '../../src/engine/ports';
import { AudioClip, sound } from '../../src/engine/sound';
import { decodeSound } from '../../src/host/browser/audio';
import { loadFile } from '../../src/host/browser/files';

let device: AudioContext;
let ear: AnalyserNode;

/** To the device that the page opens for its first sound. */
export function listen(): void {
  window.AudioContext = class extends AudioContext {
    constructor(options?: AudioContextOptions) {
      super(options);
      device = this;
      ear = new AnalyserNode(this);
      ear.connect(super.destination);
    }

    override get destination() {
      return ear as AudioNode as AudioDestinationNode;
    }
  };
}

function clip(valueAt: (share: number) => number, seconds: number): AudioClip {
  const data = new AudioBuffer({ length: 8000 * seconds, sampleRate: 8000 });
  data.copyToChannel(
    Float32Array.from({ length: data.length }, (_, i) => valueAt(i / data.length)),
    0,
  );
  return new AudioClip({ seconds: data.duration, data }, '');
}

/** It grows from 0 to 1: how loud it is tells the place in it. After a second that's 0.1. */
export const playMusic = () => sound.playMusic(clip(Math.sqrt, 100));
export const pauseMusic = () => sound.pauseMusic();
export const resumeMusic = () => sound.resumeMusic();
export const playEffect = () => void sound.playEffect(clip(() => 1, 100));
export const stopEffects = () => sound.stopAllEffects();

/** As a call does. */
export const takeAway = () => device.suspend();

export function heard(): number {
  const values = new Float32Array(ear.fftSize);
  ear.getFloatTimeDomainData(values);
  return device.state === 'running' ? values.at(-1)! : 0;
}

/** For a second, or one after the other. Gives how loud it begins. */
export function playBriefly(loop: boolean): Promise<number> {
  sound.playEffect(
    clip(() => 0.5, 1),
    loop,
  );
  return nextHeard();
}

/** As soon as there is something. */
export async function nextHeard(): Promise<number> {
  const end = performance.now() + 60_000;
  while (heard() === 0 && performance.now() < end) await new Promise((goOn) => setTimeout(goOn, 5));
  return heard();
}

/** Seconds, of what a file sounds like. */
export async function longestSilence(address: string): Promise<number> {
  const { data } = (await loadFile(address, 'sound').file) as SoundFile;
  let silent = 0;
  let longest = 0;
  for (const value of (data as AudioBuffer).getChannelData(0)) {
    silent = Math.abs(value) < 0.001 ? silent + 1 : 0;
    longest = Math.max(longest, silent);
  }
  return longest / (data as AudioBuffer).sampleRate;
}

/** From one sample to the next, of a file as base64. */
export async function widestStep(file: string): Promise<number> {
  const bytes = await (await fetch(`data:audio/mpeg;base64,${file}`)).arrayBuffer();
  const samples = ((await decodeSound(bytes)).data as AudioBuffer).getChannelData(0);
  return samples.reduce(
    (widest, value, i) => Math.max(widest, Math.abs(value - (samples[i - 1] ?? value))),
    0,
  );
}
