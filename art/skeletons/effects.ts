/*
 * Supplies pictures of light, fire, smoke, glints and confetti for skeletons, and two builders
 * that make many moving parts from one description. `swarm` asks a callback about each index and
 * sorts the answers into `parts` and `moves` under the same keys. `lettering` makes one hidden
 * part per letter and gives out the moves only when `slam` is called with its times. A caller has
 * to use both halves, the parts in its skeleton and the moves in an animation.
 */
import { paint } from '../draw/paints';
import { caption } from '../draw/surface';
import { picture, type Recipe } from '../recipe';
import { color } from '../theme';
import { type Key, later } from './motion';
import type { Motion, Part } from './rig';

/** Light that fades outwards. Drawn small: it has no edges that could blur. */
const light = (name: string, tone: string) =>
  picture(
    name,
    96,
    96,
    () => `
    <defs><radialGradient id="light"><stop stop-color="${tone}" stop-opacity="1"/><stop offset=".35" stop-color="${tone}" stop-opacity="0.55"/><stop offset="1" stop-color="${tone}" stop-opacity="0"/></radialGradient></defs>
    <circle cx="48" cy="48" r="47" fill="url(#light)"/>`,
  );

export const glow = light('glow.png', '#ffd27a');
/**
 * The hearths in the flames scale this by (width + 120) / 96, where 96 is the side of the picture:
 * a width of 120 gives a zoom of 2.5. Change the two together.
 */
export const fireLight = light('fire_light.png', '#ff7a2a');

/**
 * Outline of a star as SVG coordinates around the origin, joined by "L"; the caller adds the
 * leading "M" and the closing "Z".
 */
const points = (count: number, outer: number, inner: number, shift = 0) =>
  Array.from({ length: count * 2 }, (_, i) => {
    // Steps of half a spike, starting at the top because y points down in SVG. For 8 spikes of 98
    // and 26 the first point is "0.0 -98.0", the next, 22.5 degrees on, "9.9 -24.0".
    const angle = (Math.PI * (i + shift)) / count - Math.PI / 2;
    const radius = i % 2 ? inner : outer;
    return `${(Math.cos(angle) * radius).toFixed(1)} ${(Math.sin(angle) * radius).toFixed(1)}`;
  }).join('L');

/** A glint with four points. */
export const spark = picture(
  'spark.png',
  40,
  40,
  () =>
    `<path d="M20 1C21 14 26 19 39 20C26 21 21 26 20 39C19 26 14 21 1 20C14 19 19 14 20 1Z" fill="#fff6d8"/><circle cx="20" cy="20" r="4" fill="#fff"/>`,
);

export const ember = picture(
  'ember.png',
  16,
  16,
  () => `<circle cx="8" cy="8" r="7" fill="#ff9a2e"/><circle cx="8" cy="8" r="3.6" fill="#fff0b0"/>`,
);

/** The three shells of a fireball, from behind to front. */
export const fire = [
  { name: 'fire_outer.png', spikes: 11, inner: 0.74, tone: '#d8402a' },
  { name: 'fire_middle.png', spikes: 10, inner: 0.7, tone: '#ff9a2a' },
  { name: 'fire_inner.png', spikes: 9, inner: 0.68, tone: '#ffe27a' },
].map(({ name, spikes, inner, tone }) =>
  picture(
    name,
    200,
    200,
    () =>
      `<path transform="translate(100 100)" d="M${points(spikes, 94, 94 * inner)}Z" fill="${tone}" stroke="${tone}" stroke-width="8" stroke-linejoin="round"/>`,
  ),
);

/**
 * The spikes reach 98 of the 100 units to the edge. The fire shells reach the same 98 with a
 * radius of 94 plus half of their stroke of 8.
 */
export const flash = picture(
  'flash.png',
  200,
  200,
  () =>
    `<path transform="translate(100 100)" d="M${points(8, 98, 26)}Z" fill="#fffdf2"/><circle cx="100" cy="100" r="44" fill="#fff"/>`,
);

/** The wave that runs outwards from a blow. */
export const ring = picture(
  'ring.png',
  200,
  200,
  () => `
  <circle cx="100" cy="100" r="92" fill="none" stroke="#ffd27a" stroke-opacity=".4" stroke-width="9"/><circle cx="100" cy="100" r="95" fill="none" stroke="#fffaf0" stroke-width="2.5"/>`,
);

/**
 * The lighter shape is smaller and drawn second, so the shade is left as a rim that is widest at
 * the bottom.
 */
const cloud = (name: string, tone: string, shade: string) =>
  picture(
    name,
    100,
    100,
    () => `
    <path d="M50 6C64 4 72 14 72 20C86 20 96 32 94 46C100 58 92 74 80 76C76 90 60 96 50 90C38 98 20 90 20 76C6 74 2 58 8 48C2 34 14 20 26 22C28 12 38 4 50 6Z" fill="${shade}"/>
    <path d="M48 9C60 7 68 16 67 23C80 23 88 33 86 45C91 56 84 67 73 68C69 79 56 83 47 78C36 84 22 77 23 66C11 63 8 52 13 44C9 33 19 23 29 26C30 16 39 9 48 9Z" fill="${tone}"/>`,
  );

export const smoke = cloud('smoke.png', '#f3dfc0', '#cfae88');
export const soot = cloud('soot.png', '#7d5a48', '#523428');
export const dust = cloud('dust.png', '#fffaf0', '#e4d3b8');

/** A line of speed; it points to the right and fades to the left. */
export const streak = picture(
  'streak.png',
  160,
  16,
  () => `
  <defs><linearGradient id="streak"><stop stop-color="#fff3d6" stop-opacity="0"/><stop offset="1" stop-color="#fff3d6"/></linearGradient></defs>
  <path d="M2 8C60 4 120 2 150 2Q158 8 150 14C120 14 60 12 2 8Z" fill="url(#streak)"/>`,
);

const confettiTones = ['#f0735a', '#ffd27a', '#6fcfa3', '#8fb4e6', '#f6b0c0'];
/**
 * The emotions pick from this list with `i % 5`, so the number of tones and that divisor belong
 * together.
 */
export const confetti = confettiTones.map((tone, i) =>
  picture(
    `confetti_${i}.png`,
    22,
    16,
    () =>
      `<path d="M3 3L18 2L19 13L4 14Z" fill="${tone}"/><path d="M3 3L18 2L18.4 6L3.3 7Z" fill="#fff" opacity=".4"/>`,
  ),
);

/** Many small parts of one kind, with what each of them does. */
export interface Swarm {
  parts: Record<string, Part>;
  moves: Record<string, Motion>;
}

export function swarm(
  name: string,
  count: number,
  make: (i: number) => { part: Part; motion: Motion },
): Swarm {
  // `make` runs once per index and its answer is kept for both records. Calling it again for the
  // moves would draw new random numbers where the callback rolls dice.
  const all = Array.from({ length: count }, (_, i) => [`${name}${i}`, make(i)] as const);
  return {
    parts: Object.fromEntries(all.map(([key, { part }]) => [key, part])),
    moves: Object.fromEntries(all.map(([key, { motion }]) => [key, motion])),
  };
}

interface Lettering {
  size: number;
  fill?: string;
  outline?: string;
  /** From one letter to the next, as a share of the size. */
  step?: number;
  y?: number;
  on?: string;
}

/** Large letters, each a part of its own, so that they can come one after another. */
export function lettering(name: string, text: string, look: Lettering) {
  const { size, fill = paint.coin, outline = '#7a1c14', step = 1.02, y = 0, on } = look;
  // Leaves room for the outlines and the shadow: a letter of 100 gets a box of 134, 17 more on
  // each side. Rounding up keeps the picture's size whole.
  const box = Math.ceil(size * 1.34);
  // Letters are centred on x = 0; three of size 100 stand at -102, 0 and 102. They start
  // transparent and stay so until a `slam` motion shows them.
  const letters: [string, Part][] = [...text].map((letter, i) => [
    `${name}${i}`,
    {
      on,
      x: (i - (text.length - 1) / 2) * size * step,
      y,
      alpha: 0,
      picture: drawLetter(`${name}_${i}.png`, letter, box, size, fill, outline),
    },
  ]);
  return {
    parts: Object.fromEntries(letters),
    /** The letters come down on the table one after another and leave together. */
    slam: (at: number, until: number, delay = 0.09): Record<string, Motion> =>
      Object.fromEntries(letters.map(([key], i) => [key, slamDown(at + i * delay, until)])),
  };
}

const drawLetter = (
  name: string,
  letter: string,
  box: number,
  size: number,
  fill: string,
  outline: string,
): Recipe =>
  picture(name, box, box, () => {
    // Three layers from back to front: a dark shadow set 5% lower, the coloured outline, and the
    // letter with a thin pale rim. The widths must shrink in this order, 24, 20 and 6 for a size
    // of 100, or a later layer hides the one before.
    const middle = box / 2;
    const options = { size, family: 'title', fill } as const;
    return `${caption(letter, middle, middle + size * 0.05, { ...options, fill: color.night, outline: color.night, outlineWidth: size * 0.24 })}
    ${caption(letter, middle, middle, { ...options, outline, outlineWidth: size * 0.2 })}
    ${caption(letter, middle, middle, { ...options, outline: '#fff3d0', outlineWidth: size * 0.06 })}`;
  });

/**
 * With `at` 0.5 the letter hits the table at 0.63, squeezed to 0.86, and rests at 0.84. `until`
 * must therefore be no earlier than `at` + 0.34, counted for the last letter, whose start is
 * delayed most.
 */
function slamDown(at: number, until: number): Motion {
  const size: Key[] = [
    [0, 2.1],
    [0.13, 0.86, 'in'],
    [0.24, 1.07, 'soft'],
    [0.34, 1, 'soft'],
  ];
  return {
    size: [[0, 2.1], ...later(at, size), [until, 1], [until + 0.22, 1.25, 'in']],
    alpha: [
      [0, 0],
      [at, 0],
      [at + 0.07, 1, 'line'],
      [until, 1],
      [until + 0.22, 0, 'line'],
    ],
  };
}
