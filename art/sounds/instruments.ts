import { mix, noise, noiseSource, RATE, type Sound, tone } from './synth';

/** Steps of the scale that all sounds and the music share: D E F# A B, from the D above middle C. */
const scale = [0, 2, 4, 7, 9];
export const note = (step: number): number =>
  semitone(scale[((step % 5) + 5) % 5]! + 12 * Math.floor(step / 5));

export const semitone = (up: number): number => 293.66 * 2 ** (up / 12);

interface Pluck {
  seconds?: number;
  bright?: number;
  /** Seconds until it has fallen silent. */
  ring?: number;
}

/** A string that is plucked once: noise that runs round in a line as long as one swing, and grows duller on its way. */
export function string(
  pitch: number,
  { seconds = 1.6, bright = 0.6, ring = seconds * 1.4 }: Pluck = {},
): Sound {
  const sound = new Float32Array(Math.round(seconds * RATE));
  // Short strings go round more often, so they may lose less each time.
  const dulling = Math.min(0.5, 60 / pitch + 0.08);
  const period = RATE / pitch - dulling;
  const length = Math.floor(period - 0.2);
  // The line holds whole samples; the rest of the swing is a delay that all tones pass alike.
  const rest = period - length;
  const pass = (1 - rest) / (1 + rest);
  const line = excite(length, bright, Math.round(pitch * 97));
  const gain = 10 ** ((-3 * period) / RATE / ring);
  let [former, passedIn, passedOut] = [0, 0, 0];
  for (let i = 0; i < sound.length; i++) {
    const value = line[i % length]!;
    const dulled = (value * (1 - dulling) + former * dulling) * gain;
    former = value;
    passedOut = pass * (dulled - passedOut) + passedIn;
    passedIn = dulled;
    line[i % length] = passedOut;
    sound[i] = value * Math.min(1, i / 30, (sound.length - i) / 900);
  }
  return sound;
}

/** The shape of a string as the finger lets go of it, equally strong at every length. */
function excite(length: number, bright: number, seed: number): Float32Array {
  const next = noiseSource(seed);
  let smooth = 0;
  const noise = Float32Array.from({ length }, () => {
    smooth += (next() - smooth) * bright;
    return smooth;
  });
  // Plucked at a fifth of its length, where it sounds round.
  const finger = Math.round(length / 5);
  const shape = noise.map((value, i) => value - noise[(i + finger) % length]!);
  const power = Math.sqrt(shape.reduce((sum, value) => sum + value * value, 0) / length);
  return shape.map((value) => (value * 0.25) / power);
}

/** A bamboo flute with its breath; long notes begin to tremble. */
export function flute(pitch: number, seconds: number): Sound {
  const sound = new Float32Array(Math.round((seconds + 0.12) * RATE));
  const breath = noise(pitch * 2, {
    seconds: seconds + 0.12,
    decay: 99,
    width: 0.3,
    seed: Math.round(pitch),
  });
  let phase = 0;
  for (let i = 0; i < sound.length; i++) {
    const time = i / RATE;
    const tremble = 0.006 * Math.min(1, Math.max(0, time - 0.3) / 0.5) * Math.sin(2 * Math.PI * 4.9 * time);
    const slide = 1 - 0.03 * Math.exp(-time / 0.035);
    phase += (2 * Math.PI * pitch * slide * (1 + tremble)) / RATE;
    const swell =
      Math.min(1, time / 0.07, (seconds + 0.12 - time) / 0.14) *
      (0.82 + 0.18 * Math.sin(Math.min(1, time / seconds) * Math.PI));
    const voice = Math.sin(phase) + 0.28 * Math.sin(2 * phase) + 0.12 * Math.sin(3 * phase);
    sound[i] = (voice * 0.5 + breath[i]! * 0.35) * swell;
  }
  return sound;
}

/** A small bronze bell. */
export const bell = (pitch: number, seconds = 1.4): Sound =>
  mix([
    { sound: tone(pitch, { seconds, decay: seconds / 4 }), volume: 0.6 },
    { sound: tone(pitch * 2.76, { seconds: seconds * 0.6, decay: seconds / 9 }), volume: 0.3 },
    { sound: tone(pitch * 5.4, { seconds: seconds * 0.3, decay: seconds / 24 }), volume: 0.16 },
  ]);

/** A hand drum; the skin gives way under the blow. A phone's speaker carries only its upper tones. */
export const drum = (pitch = 72, seconds = 0.5): Sound =>
  mix([
    { sound: tone((t) => pitch * (1 + 0.9 * (1 - t) ** 8), { seconds, decay: seconds / 4 }) },
    {
      sound: tone((t) => pitch * 2.3 * (1 + 0.4 * (1 - t) ** 8), { seconds, decay: seconds / 7 }),
      volume: 0.5,
    },
    { sound: tone(pitch * 5.1, { seconds: seconds / 2, decay: seconds / 12 }), volume: 0.3 },
    { sound: noise(pitch * 12, { seconds: 0.06, decay: 0.014, width: 1 }), volume: 0.6 },
  ]);

/** Two pieces of hard wood. */
export const wood = (pitch = 900): Sound =>
  mix([
    { sound: tone(pitch, { seconds: 0.12, decay: 0.018 }) },
    { sound: tone(pitch * 2.6, { seconds: 0.06, decay: 0.008 }), volume: 0.4 },
    { sound: noise(pitch * 3, { seconds: 0.02, decay: 0.004, width: 1 }), volume: 0.5 },
  ]);
