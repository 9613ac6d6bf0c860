/*
 * Draws and moves a spring scene: twigs swing in from both sides, a word slams down, two swallows
 * cross and petals fall. Pictures are drawn once and reused, with the right twig being the left
 * one turned by 180 degrees. Light, twigs and word leave from GONE on, the birds are across by
 * then, and everything is over at SECONDS.
 */
import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { picture } from '../recipe';
import { color } from '../theme';
import { glow, lettering, swarm } from './effects';
import { dice, type Key, settle, wave } from './motion';
import type { Motion, Skeleton } from './rig';

/**
 * When the last key of the scene falls. The wing beat below reaches it only through its count of
 * keys, so that has to follow a change here.
 */
const SECONDS = 2.6;
/**
 * When light, twigs and word begin to leave, 0.4 seconds before the end.
 */
const GONE = 2.2;

/**
 * Draws one petal upward from the origin and turns it to five angles; the ring's radius is 0 as
 * only the angle is used. Five dots follow at 0.36 of the size, around a middle of 0.2. The flower
 * lies around the origin, so whoever uses it has to move it into place.
 */
const flower = (size: number, tone: string) =>
  `${around(5, 0, (_x, _y, angle) => `<path d="M0 0C${-size * 0.62} ${-size * 0.4} ${-size * 0.5} ${-size} 0 ${-size * 0.92}C${size * 0.5} ${-size} ${size * 0.62} ${-size * 0.4} 0 0Z" transform="rotate(${angle})" fill="${tone}" stroke="#fff" stroke-opacity=".6" stroke-width="1.2"/>`)}<circle r="${size * 0.2}" fill="#ffd45c"/>${around(5, size * 0.36, (x, y) => `<circle cx="${x}" cy="${y}" r="${size * 0.06}" fill="#c9410c"/>`)}`;

/** Blossoms on a twig that grows from the left edge. */
const twig = picture(
  'twig.png',
  330,
  210,
  () => `
  <path d="M4 190C70 176 120 150 168 116C206 90 250 70 318 62M150 128C168 84 176 60 214 26M96 162C130 170 168 166 206 178M232 78C256 96 270 110 300 116" fill="none" stroke="${color.walnut}" stroke-width="11" stroke-linecap="round"/>
  <path d="M4 188C70 174 120 148 168 114C206 88 250 68 318 60" fill="none" stroke="#8a5436" stroke-width="4" stroke-linecap="round"/>
  ${[
    [60, 160, 25],
    [150, 106, 32],
    [214, 30, 27],
    [206, 176, 24],
    [250, 66, 30],
    [304, 116, 22],
    [312, 58, 20],
    [108, 132, 18],
  ]
    .map(
      ([x, y, size], i) =>
        `<g transform="translate(${x} ${y}) rotate(${i * 23})">${flower(size!, i % 3 ? '#f7a8bd' : '#f27d9d')}</g>`,
    )
    .join('')}`,
);

const petal = picture(
  'petal.png',
  26,
  30,
  () =>
    `<path d="M13 28C2 18 2 4 10 3Q13 6 16 3C24 4 24 18 13 28Z" fill="#f9b4c6"/><path d="M13 26C12 18 12 12 13 8" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="1.6"/>`,
);

/**
 * Looks to the right, the way the birds fly. It has no wing, which is a part of its own so that it
 * can beat.
 */
const swallow = picture(
  'swallow.png',
  90,
  60,
  () =>
    `<path d="M4 14L40 26L12 30ZM4 44L40 32L12 30Z" fill="#1e2a4a"/><path d="M24 30C34 16 62 16 76 26L88 30L76 34C62 44 34 42 24 30Z" fill="#27365e"/><path d="M44 36C56 40 68 38 76 33C70 28 56 28 44 36Z" fill="#fff6e4"/><circle cx="73" cy="27" r="2.2" fill="#fff"/><path d="M66 34C70 36 74 35 77 33L70 28Z" fill="${color.cinnabar}"/>`,
);
/**
 * The wing's root lies near the lower right corner, at 34, 50, and is pinned to the joint there.
 * The middle of the picture thus lies 14 to the left of the joint and 22 above it, and the beat
 * swings the tip while the root stays on the body.
 */
const swallowWing = picture(
  'swallow_wing.png',
  40,
  56,
  () =>
    `<path d="M34 52C10 44 2 22 6 3C22 10 38 28 38 48Z" fill="#1e2a4a"/><path d="M34 50C18 42 10 24 10 10" fill="none" stroke="#4a639c" stroke-width="2.5"/>`,
);

const word = lettering('word', '春天', { size: 190, fill: paint.coin, outline: '#b3305a', y: 6 });
const roll = dice(17);

/**
 * Each petal waits unseen above the scene and only shows once it falls. The sideways drift eases
 * while the fall is even, which bends its path.
 */
const petals = swarm('petal', 30, (i) => {
  const at = roll(0.1, 1.1);
  // Keeps a petal from outlasting the scene. The latest start, 1.1, leaves 1.5 seconds, which is
  // also the longest fall, so the limit begins to cut once petals may start later.
  const seconds = Math.min(SECONDS - at, roll(1.2, 1.5));
  return {
    part: { x: roll(-620, 380), y: roll(200, 380), picture: petal, zoom: roll(0.8, 1.5), alpha: 0 },
    motion: {
      x: [
        [0, 0],
        [at, 0],
        [at + seconds, roll(180, 320), 'soft'],
      ],
      y: [
        [0, 0],
        [at, 0],
        [at + seconds, roll(-520, -330), 'line'],
      ],
      turn: [
        [0, 0],
        [at, 0],
        [at + seconds, roll(200, 600) * (i % 2 ? 1 : -1), 'line'],
      ],
      wide: wave(0.7, SECONDS, { turns: 4, phase: roll(0, 1) }),
      alpha: [
        [0, 0],
        [at, 0],
        [at + 0.12, 1, 'line'],
        [at + seconds - 0.3, 1],
        [at + seconds, 0, 'line'],
      ],
    },
  };
});

/** Swings in from its side and shakes off its way. */
const growIn = (side: 1 | -1): Motion => ({
  x: [
    [0, -360 * side],
    [0.5, 0, 'out'],
    [GONE, 0],
    [SECONDS, -380 * side, 'in'],
  ],
  alpha: [
    [0, 0],
    [0.12, 1, 'line'],
    [GONE, 1],
    [SECONDS, 0, 'in'],
  ],
  turn: [[0, -34 * side], [0.42, 0, 'out'], ...settle(0.42, 1.2, -6 * side, { swings: 2 }).slice(1)],
});

/**
 * Crosses from far left to far right in 1.5 seconds, dipping by 130 halfway and leaving 120 above
 * its first height, with its head turning from down to up to match. The parts have no height of
 * their own, so `y` is the full height: 190, then 60, then 310 for the first bird. Starts at 0.35
 * and 0.6 bring them across by 1.85 and 2.1. They never fade and hide only by waiting far out.
 */
const bird = (from: number, y: number): Motion => ({
  x: [
    [0, -840],
    [from, -840],
    [from + 1.5, 860, 'line'],
  ],
  y: [
    [0, y],
    [from, y],
    [from + 0.7, y - 130, 'soft'],
    [from + 1.5, y + 120, 'soft'],
  ],
  turn: [
    [0, -14],
    [from, -14],
    [from + 0.7, 2, 'soft'],
    [from + 1.5, 22, 'soft'],
  ],
});
/**
 * 27 keys 0.1 apart run from 0 to 2.6, the whole scene. The height goes between 1 and -0.5, so the
 * wing folds through flat and hangs below the body, half as long, on each downbeat. Both birds use
 * it and so beat in step.
 */
const beat: Motion = { high: Array.from({ length: 27 }, (_, i): Key => [i * 0.1, i % 2 ? -0.5 : 1, 'soft']) };

/**
 * For the light alone, which comes more slowly than the rest and never gets brighter than 0.85.
 */
const seen: Key[] = [
  [0, 0],
  [0.3, 0.85, 'soft'],
  [GONE, 0.85],
  [SECONDS, 0, 'soft'],
];

/** A hand that ended before the others played a card. */
export const springBanner: Skeleton = {
  parts: {
    light: { picture: glow, zoom: 9, alpha: 0, isLight: true },
    twigL: { x: -430, y: -70, picture: twig, pin: [4, 190], zoom: 1.15 },
    twigR: { x: 430, y: 130, turn: 180, picture: twig, pin: [4, 190], zoom: 1.15 },
    ...word.parts,
    bird0: { size: 1.2, picture: swallow },
    wing0: { on: 'bird0', x: 2, y: 6, picture: swallowWing, pin: [34, 50] },
    bird1: { size: 0.85, picture: swallow },
    wing1: { on: 'bird1', x: 2, y: 6, picture: swallowWing, pin: [34, 50] },
    ...petals.parts,
  },
  animations: {
    chuntian: {
      moves: {
        light: { alpha: seen },
        twigL: growIn(1),
        twigR: growIn(-1),
        ...word.slam(0.42, GONE, 0.16),
        bird0: bird(0.35, 190),
        wing0: beat,
        bird1: bird(0.6, 250),
        wing1: beat,
        ...petals.moves,
      },
    },
  },
};
