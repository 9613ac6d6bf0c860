import type { AudioOut, SoundFile, Voice } from '../../engine/ports';
import { ownTurn } from './turns';

let shared: AudioContext | null = null;

/**
 * Made for the first sound that is loaded: a page without any opens no audio device. Null on a machine that has none,
 * where nothing is ever unlocked, and so nothing played.
 */
function context(): AudioContext | null {
  try {
    shared ??= new AudioContext({ latencyHint: 'interactive' });
  } catch {
    // The next one tries again.
  }
  return shared;
}

/** Samples a second of music in parts. At another rate each seam would click. */
const RATE = 32_000;

/** Music is several files in one: in one piece its sound would hold up a slow phone for a dozen frames. */
export async function decodeSound(bytes: ArrayBuffer): Promise<SoundFile> {
  const device = context(); // it takes a slow phone ten frames, which nobody feels while the page loads
  if (!device) return { seconds: 0, data: null };
  const parts = partsOf(bytes);
  if (parts.length === 1) {
    const data = await device.decodeAudioData(bytes);
    return { seconds: data.duration, data };
  }
  const reader = new OfflineAudioContext(1, 1, RATE);
  const sounds: AudioBuffer[] = [];
  for (const part of parts) sounds.push(await reader.decodeAudioData(part));
  const length = sounds.reduce((sum, sound) => sum + sound.length, 0);
  const data = new AudioBuffer({ length, sampleRate: RATE });
  let at = 0;
  for (const sound of sounds) {
    const samples = sound.getChannelData(0);
    // A second at a time: to fill fresh memory with a whole part takes a slow phone a frame or more.
    for (let from = 0; from < samples.length; from += RATE) {
      await ownTurn();
      data.copyToChannel(samples.subarray(from, from + RATE), 0, at + from);
    }
    at += sound.length;
  }
  return { seconds: data.duration, data };
}

/** Each begins with a frame that tells its length. */
export function partsOf(bytes: ArrayBuffer): ArrayBuffer[] {
  const signs = new TextDecoder('latin1').decode(bytes);
  const starts: number[] = [];
  for (let at = signs.indexOf(INFO); at >= 0; at = signs.indexOf(INFO, at + 1)) starts.push(at - INFO_AT);
  return [0, ...starts.slice(1)].map((start, i) => bytes.slice(start, starts[i + 1]));
}

const INFO = 'Info\0\0\0\x03';
/** Its place in the frame. */
const INFO_AT = 21;

/** Browsers stay silent until the player has touched the page, and again after a call or the lock screen. */
export class BrowserAudio implements AudioOut {
  constructor() {
    const unlock = () => {
      if (this.isUnlocked) return;
      context()
        ?.resume()
        .catch(() => {}); // not a gesture that counts: the next one tries again
    };
    for (const type of gestures) addEventListener(type, unlock, true);
  }

  /** What begins while it's false would be heard later, with all else that did. */
  get isUnlocked(): boolean {
    return shared?.state === 'running';
  }

  onUnlock(run: () => void): void {
    const look = () => {
      if (!this.isUnlocked) return;
      shared!.removeEventListener('statechange', look);
      run();
    };
    context()?.addEventListener('statechange', look);
  }

  play(sound: SoundFile, { loop, from = 0 }: { loop: boolean; from?: number }, ended: () => void): Voice {
    const device = context()!;
    const source = new AudioBufferSourceNode(device, { buffer: sound.data as AudioBuffer, loop });
    source.connect(device.destination);
    source.onended = ended;
    const began = device.currentTime - from;
    source.start(0, from);
    return {
      get position() {
        return (device.currentTime - began) % sound.seconds;
      },
      stop: () => {
        source.onended = null;
        source.stop();
      },
    };
  }
}

const gestures = ['pointerup', 'touchend', 'keydown'] as const;
