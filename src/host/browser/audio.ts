import type { AudioOut, SoundFile, Voice } from '../../engine/ports';

/** Made at the first use: a page that plays nothing opens no audio device. */
let shared: AudioContext | null = null;
const context = () => {
  shared ??= new AudioContext({ latencyHint: 'interactive' });
  return shared;
};

export async function decodeSound(bytes: ArrayBuffer): Promise<SoundFile> {
  const data = await context().decodeAudioData(bytes);
  return { seconds: data.duration, data };
}

/** Browsers stay silent until the player has touched the page. */
export class BrowserAudio implements AudioOut {
  isUnlocked = false;
  private waiting: (() => void)[] = [];

  constructor() {
    const unlock = () => {
      if (this.isUnlocked && context().state === 'running') return;
      context()
        .resume()
        .then(() => {
          this.isUnlocked = true;
          for (const run of this.waiting.splice(0)) run();
        })
        .catch(() => {}); // not a gesture that counts: the next one tries again
    };
    // For good, as a call or the lock screen silences a phone again.
    for (const type of gestures) addEventListener(type, unlock, true);
  }

  onUnlock(run: () => void): void {
    this.waiting.push(run);
  }

  play(
    sound: SoundFile,
    { loop, volume, from = 0 }: { loop: boolean; volume: number; from?: number },
    ended: () => void,
  ): Voice {
    const source = new AudioBufferSourceNode(context(), { buffer: sound.data as AudioBuffer, loop });
    const gain = new GainNode(context(), { gain: volume });
    source.connect(gain).connect(context().destination);
    source.onended = ended;
    const began = context().currentTime - from;
    source.start(0, from);
    return {
      get position() {
        return (context().currentTime - began) % sound.seconds;
      },
      setVolume: (value) => {
        gain.gain.value = value;
      },
      stop: () => {
        source.onended = null;
        source.stop();
      },
    };
  }
}

const gestures = ['pointerup', 'touchend', 'keydown'] as const;
