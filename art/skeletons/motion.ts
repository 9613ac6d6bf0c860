/**
 * What a part does over time: keys of a time in seconds and a value. The third entry says how the value gets there
 * from the key before.
 */
export type Key = readonly [time: number, value: number, way?: Ease | Slopes];

/** A smooth stretch by the speeds at its ends, in values a second. */
export interface Slopes {
  from: number;
  to: number;
}

/** Control points in a square where time and value run from 0 to 1. */
export const eases = {
  line: [1 / 3, 1 / 3, 2 / 3, 2 / 3],
  /** Gently off and gently there. */
  soft: [0.42, 0, 0.58, 1],
  /** Ever faster, as things fall. */
  in: [0.55, 0, 0.9, 0.55],
  /** Fast at first, as things come to rest. */
  out: [0.1, 0.5, 0.3, 1],
  /** Shoots past its end and comes back. */
  over: [0.3, 0.85, 0.5, 1.3],
  /** Draws back before it goes. */
  windup: [0.5, -0.45, 0.8, 0.4],
  /** Stays, and is there at once. */
  jump: null,
} satisfies Record<string, [number, number, number, number] | null>;

export type Ease = keyof typeof eases;

/** Follows a function of time. `steps` is the number of stretches between its keys. */
export function trace(value: (time: number) => number, from: number, to: number, steps: number): Key[] {
  const slope = (time: number) => (value(time + 1e-4) - value(time - 1e-4)) / 2e-4;
  const at = (i: number) => from + ((to - from) * i) / steps;
  return Array.from({ length: steps + 1 }, (_, i) =>
    i === 0 ? [from, value(from)] : [at(i), value(at(i)), { from: slope(at(i - 1)), to: slope(at(i)) }],
  );
}

/** Swings to and fro around `middle` for a loop of `seconds`; `phase` 0.25 begins at the far end. */
export const wave = (size: number, seconds: number, { turns = 1, phase = 0, middle = 0 } = {}): Key[] =>
  trace(
    (t) => middle + size * Math.sin(2 * Math.PI * ((turns * t) / seconds + phase)),
    0,
    seconds,
    4 * turns,
  );

/** Comes to rest at `rest` from a push of `size`, as a spring does. */
export const settle = (time: number, seconds: number, size: number, { swings = 2, rest = 0 } = {}): Key[] => {
  const fade = (t: number) => (1 - t) ** 2;
  return trace(
    (t) => {
      const part = Math.min(1, (t - time) / seconds);
      return rest + size * fade(part) * Math.cos(2 * Math.PI * swings * part);
    },
    time,
    time + seconds,
    Math.ceil(4 * swings),
  );
};

/** The height of something thrown up with `speed`, from `start`. */
export const toss = (
  time: number,
  seconds: number,
  speed: number,
  { start = 0, gravity = 1500 } = {},
): Key[] =>
  trace((t) => start + speed * (t - time) - (gravity * (t - time) ** 2) / 2, time, time + seconds, 1);

/** Runs from one value to the other in every loop of `seconds` and begins `phase` of the way along. */
export const cycle = (from: number, to: number, seconds: number, phase: number): Key[] => {
  const turn = (1 - phase) * seconds;
  const now = from + (to - from) * phase;
  return [
    [0, now],
    [turn, to, 'line'],
    [turn + 0.001, from, 'jump'],
    [seconds, now, 'line'],
  ];
};

/** The same motion later. */
export const later = (delay: number, keys: readonly Key[]): Key[] =>
  keys.map(([time, value, way]) => [time + delay, value, way]);

/** Numbers that look thrown but are the same in every build. */
export function dice(seed: number): (from: number, to: number) => number {
  let state = seed * 2654435761;
  return (from, to) => {
    state = (Math.imul(state ^ (state >>> 15), 2246822519) + 374761393) >>> 0;
    return from + ((to - from) * (state % 9973)) / 9973;
  };
}
