/*
 * Builds the effect for a run of cards: a faint halo, lines of light that rush across, glints and
 * a word that slams in. All of them are timed from the one `end` given, and the parts are listed
 * from back to front with the word last.
 */
import { glow, lettering, spark, streak, swarm } from './effects';
import { dice, type Key } from './motion';
import type { Motion, Skeleton } from './rig';

/**
 * Fades in within 0.08 seconds, holds, and is gone 0.2 seconds after `until`. That must lie later
 * than `at` + 0.08, since writeKeys drops a key that isn't later than the one before.
 */
const seen = (at: number, until: number, alpha = 1): Key[] => [
  [0, 0],
  [at, 0],
  [at + 0.08, alpha, 'line'],
  [until, alpha],
  [until + 0.2, 0, 'line'],
];

/** Lines of light that run across the cards. */
const rush = (from: number, until: number) => {
  const roll = dice(9);
  return swarm('rush', 7, (i) => {
    // The seven lines start 0.05 seconds apart and 20 above one another. With a start at 0.05 the
    // last sets off at 0.35 and arrives at 0.85.
    const at = from + i * 0.05;
    return {
      part: { y: -66 + i * 20, picture: streak, zoom: roll(1.2, 2), alpha: 0 },
      motion: {
        x: [
          [0, -380],
          [at, -380],
          [at + 0.5, 320, 'out'],
        ],
        alpha: [
          [0, 0],
          [at, 0],
          [at + 0.08, 0.9, 'line'],
          [Math.min(until, at + 0.5), 0, 'in'],
        ],
      },
    };
  });
};

/** Glints that jump up from the cards when the word lands. */
const glints = (at: number, count: number) => {
  const roll = dice(21);
  return swarm('glint', count, (i) => {
    const end = at + roll(0.45, 0.75);
    // Every third glint, beginning with the first, falls instead of rising. One rolled at x = 190
    // starts at 95 and flies 114 further, so it moves outward from where it stands.
    const [x, y] = [roll(-190, 190), roll(40, 120) * (i % 3 ? 1 : -1)];
    return {
      part: { x: x * 0.5, picture: spark, zoom: roll(0.8, 1.5), alpha: 0 },
      motion: {
        x: [
          [0, 0],
          [at, 0],
          [end, x * 0.6, 'out'],
        ],
        y: [
          [0, 0],
          [at, 0],
          [end, y, 'out'],
        ],
        turn: [
          [0, 0],
          [end, 120, 'line'],
        ],
        alpha: [
          [0, 0],
          [at, 0],
          [at + 0.04, 1, 'line'],
          [end, 0, 'in'],
        ],
      },
    };
  });
};

/** Lights up the played cards, which stay readable above the word. */
export function series(text: string, animation: string, end: number, { size = 104, y = -58 } = {}): Skeleton {
  const word = lettering('word', text, { size, y });
  // The lines have to be dark 0.3 seconds before the end, however late they set off.
  const lines = rush(0.05, end - 0.3);
  const sparks = glints(0.5, 12);
  // The halo stays at 0.4 so as not to drown the cards. For an end of 1.45 it begins to fade at
  // 1.3 and is gone at 1.5.
  const halo: Motion = {
    alpha: seen(0.05, end - 0.15, 0.4),
    size: [
      [0, 0.6],
      [0.5, 1, 'out'],
    ],
  };
  return {
    parts: {
      halo: { picture: glow, zoom: 5, alpha: 0, isLight: true },
      ...lines.parts,
      ...sparks.parts,
      ...word.parts,
    },
    animations: {
      [animation]: { moves: { halo, ...lines.moves, ...sparks.moves, ...word.slam(0.4, end) } },
    },
  };
}

/**
 * The two differ in the name of their animation as well as in word and length, and the client has
 * to ask for each by its own.
 */
export const straight = series('顺子', 'animation', 1.45);
export const pairs = series('连对', 'liandui', 1.72);
