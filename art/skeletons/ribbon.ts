/*
 * Closes a banner from two halves, slams a word onto it and takes the halves away again. Streaks
 * rush in first, the halves meet at about 0.3 seconds, and the word starts at 0.32. Ring and
 * sparks burst out from 0.5 to 1. Only the halves, the word and the light depend on the time of
 * leaving; the rest keeps fixed times.
 */
import { paint } from '../draw/paints';
import { picture } from '../recipe';
import { color } from '../theme';
import { glow, lettering, ring, spark, streak, swarm } from './effects';
import { dice, type Key } from './motion';
import type { Motion, Skeleton } from './rig';

/** Seconds in which it goes away. */
const LEAVING = 0.25;

/**
 * `leaves` has to be later than 0.4, the light's key before it. Above 1, the burst is also over
 * before the banner goes.
 */
interface Look {
  cloth?: string;
  fill?: string;
  outline?: string;
  size?: number;
  /** Whether there is something to celebrate. */
  isFestive?: boolean;
  /** When it goes. */
  leaves?: number;
}

/** Half a banner; it points inwards. */
const half = (cloth: string) =>
  picture(
    'banner.png',
    300,
    130,
    () => `
  <path d="M0 16H262L298 66L262 122H0L26 68Z" fill="${color.night}" opacity=".4"/><path d="M0 6H262L298 60L262 114H0L26 60Z" fill="${paint.brass}"/><path d="M16 14H258L288 60L258 106H16L38 60Z" fill="${cloth}"/><path d="M46 24H252M46 96H252" stroke="${color.lamp}" stroke-opacity=".7" stroke-width="3"/>`,
  );

/**
 * Side -1 is the left half, 1 the right. Each runs 14 past its place, settles by 0.36 and waits.
 * The values count from the part's own x: the left half starts at -150 - 760 = -910.
 */
const slide = (side: 1 | -1, leaves: number): Motion => ({
  x: [
    [0, side * 760],
    [0.26, side * -14, 'out'],
    [0.36, 0, 'soft'],
    [leaves, 0],
    [leaves + LEAVING, side * 820, 'in'],
  ],
});

/** A banner that closes over the table from both sides, with a word on it. */
export function ribbon(text: string, animation: string, look: Look = {}): Skeleton {
  const { cloth = paint.cinnabar, fill, outline, size = 150, isFestive = true, leaves = 1.5 } = look;
  // One picture serves both halves; the right one is turned by 180 so that it points inwards too.
  const banner = half(cloth);
  const word = lettering('word', text, { size, fill, outline, y: 6 });
  // Sparks roll before streaks. Without sparks the streaks get the earlier numbers, so a plain
  // banner has other streaks than a festive one.
  const roll = dice(41);
  // A count of 0 leaves out the sparks, but the ring still plays.
  const sparks = swarm('spark', isFestive ? 16 : 0, (i) => {
    const angle = (i / 16) * 2 * Math.PI;
    // `size` here is how far the spark flies, not the size of the letters outside.
    const out = (size: number): Key[] => [
      [0, 0],
      [0.5, 0],
      [1, size, 'out'],
    ];
    return {
      part: { picture: spark, zoom: roll(0.8, 1.7), alpha: 0 },
      motion: {
        x: out(Math.cos(angle) * roll(220, 320)),
        y: out(Math.sin(angle) * roll(110, 170)),
        turn: [
          [0, 0],
          [1, 180, 'line'],
        ],
        alpha: [
          [0, 0],
          [0.5, 0],
          [0.54, 1, 'line'],
          [1, 0, 'in'],
        ],
      },
    };
  });
  // Streaks come from both sides in turn, the odd ones from the right and turned to face left.
  const rush = swarm('rush', 10, (i) => {
    const side = i % 2 ? 1 : -1;
    // Starts run from 0.02 to 0.2, so the last streak is gone at 0.6. Beginning above 0 keeps the
    // first two keys apart.
    const at = 0.02 + i * 0.02;
    return {
      part: { y: roll(-90, 90), turn: side > 0 ? 180 : 0, picture: streak, zoom: roll(1.4, 2.6), alpha: 0 },
      motion: {
        x: [
          [0, side * 760],
          [at, side * 760],
          [at + 0.4, side * 60, 'out'],
        ],
        alpha: [
          [0, 0],
          [at, 0],
          [at + 0.05, 0.9, 'line'],
          [at + 0.4, 0, 'in'],
        ],
      },
    };
  });
  return {
    parts: {
      light: { picture: glow, zoom: 7, alpha: 0, isLight: true },
      ...rush.parts,
      left: { x: -150, picture: banner },
      right: { x: 150, turn: 180, picture: banner },
      ring: { picture: ring, zoom: 1.4, alpha: 0 },
      ...sparks.parts,
      ...word.parts,
    },
    animations: {
      [animation]: {
        moves: {
          ...rush.moves,
          ...sparks.moves,
          ...word.slam(0.32, leaves, 0.12),
          left: slide(-1, leaves),
          right: slide(1, leaves),
          light: {
            alpha: [
              [0, 0],
              [0.4, 0.9, 'soft'],
              [leaves, 0.6],
              [leaves + LEAVING, 0, 'line'],
            ],
          },
          ring: {
            size: [
              [0, 0.2],
              [0.5, 0.2],
              [0.95, 2.6, 'out'],
            ],
            alpha: [
              [0, 0],
              [0.5, 0],
              [0.52, 1],
              [0.95, 0, 'in'],
            ],
          },
        },
      },
    },
  };
}
