/** Samples a second. */
export const RATE = 32_000;

/** Mono samples; loud is 1. */
export type Sound = Float32Array;

/** A value, or one that changes over the sound's length, which counts as 1. */
export type Curve = number | ((share: number) => number);
const at = (curve: Curve, share: number) => (typeof curve === 'number' ? curve : curve(share));

/** The same noise in every build. */
export function noiseSource(seed: number): () => number {
  let state = seed | 0 || 1;
  return () => {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    return state / 2 ** 31;
  };
}

export interface Shape {
  seconds: number;
  /** Seconds until it is at its loudest, and until it has fallen to a third of that. */
  attack?: number;
  decay?: number;
}

function render(
  { seconds, attack = 0.002, decay = seconds / 4 }: Shape,
  next: (share: number) => number,
): Sound {
  const sound = new Float32Array(Math.round(seconds * RATE));
  const release = Math.min(0.02, seconds / 4);
  for (let i = 0; i < sound.length; i++) {
    const time = i / RATE;
    const edges = Math.min(1, time / attack, (seconds - time) / release);
    sound[i] = next(i / sound.length) * edges * Math.exp(-Math.max(0, time - attack) / decay);
  }
  return sound;
}

/** A pure tone that may glide; `pitch` in Hz. */
export function tone(pitch: Curve, shape: Shape): Sound {
  let phase = 0;
  return render(shape, (share) => {
    phase += (2 * Math.PI * at(pitch, share)) / RATE;
    return Math.sin(phase);
  });
}

/** Noise around a pitch in Hz; the narrower, the more it sounds like one. */
export function noise(pitch: Curve, shape: Shape & { width?: number; seed?: number }): Sound {
  const next = noiseSource(shape.seed ?? 7);
  const damping = shape.width ?? 1;
  let low = 0;
  let band = 0;
  return render(shape, (share) => {
    const step = 2 * Math.sin((Math.PI * Math.min(at(pitch, share), RATE / 7)) / RATE);
    low += step * band;
    band += step * (next() - low - damping * band);
    return band;
  });
}

export interface Part {
  /** When it begins, in seconds. */
  at?: number;
  volume?: number;
  sound: Sound;
}

/** Everything together. With a length, what sounds on after the end goes on at the beginning, as in a loop. */
export function mix(parts: readonly Part[], loopSeconds?: number): Sound {
  const ends = parts.map((part) => Math.round((part.at ?? 0) * RATE) + part.sound.length);
  const sum = new Float32Array(loopSeconds ? Math.round(loopSeconds * RATE) : Math.max(...ends));
  for (const { at: begin = 0, volume = 1, sound } of parts) {
    let place = Math.round(begin * RATE) % sum.length;
    for (let i = 0; i < sound.length; i++) {
      sum[place]! += sound[i]! * volume;
      if (++place === sum.length) place = 0;
    }
  }
  return sum;
}

/** Echo lines of the room, in samples: none is a multiple of another. */
const lines = [1031, 1327, 1553, 1871];

/** Puts a sound into a room. `wet` is how much of the room is heard, `ring` the seconds it takes to fall silent. */
export function room(sound: Sound, { wet = 0.25, ring = 1.2, isLoop = false } = {}): Sound {
  const tail = isLoop ? 0 : Math.round(ring * RATE * 0.7);
  const result = new Float32Array(sound.length + tail);
  const echoes = lines.map((length) => new Float32Array(length));
  const gains = lines.map((length) => 10 ** ((-3 * length) / RATE / ring) / 2);
  const dulled = [0, 0, 0, 0];
  // A loop is heard in a room that still rings of its end.
  for (let i = isLoop ? -sound.length : 0; i < result.length; i++) {
    const dry = sound[i < 0 ? i + sound.length : i] ?? 0;
    let sum = 0;
    for (let k = 0; k < 4; k++) {
      const echo = echoes[k]![(i + sound.length) % lines[k]!]!;
      dulled[k]! += (echo - dulled[k]!) * 0.55;
      sum += dulled[k]!;
    }
    for (let k = 0; k < 4; k++)
      echoes[k]![(i + sound.length) % lines[k]!] = dry + (sum - 2 * dulled[k]!) * gains[k]!;
    if (i >= 0) result[i] = dry + sum * wet;
  }
  return result;
}

/** How loud the loudest fifth of a second is, heard as ears do, to which low tones sound softer. */
export function loudness(sound: Sound): number {
  const window = RATE / 5;
  let [low, power, most] = [0, 0, 0];
  const heard = new Float32Array(sound.length);
  for (let i = 0; i < sound.length; i++) {
    low += (sound[i]! - low) * 0.045;
    heard[i] = (sound[i]! - low) ** 2;
    power += heard[i]! - (heard[i - window] ?? 0);
    most = Math.max(most, power);
  }
  return Math.sqrt(most / window);
}

/** Brings a sound to a loudness and rounds off what would be clipped. */
export function master(sound: Sound, wanted: number): Sound {
  const gain = wanted / loudness(sound);
  return sound.map((sample) => {
    const loud = sample * gain;
    const over = Math.abs(loud) - 0.5;
    // Packing adds a little on top.
    return over <= 0 ? loud : Math.sign(loud) * (0.5 + 0.28 * Math.tanh(over / 0.28));
  });
}

/** Cuts off the end that nobody hears. */
export function trim(sound: Sound): Sound {
  const end = sound.findLastIndex((sample) => Math.abs(sample) > 0.0015) + 1;
  return sound.slice(0, end).map((sample, i) => sample * Math.min(1, (end - i) / 400));
}
