/*
 * Draws a toy plane and flies it once across the table, with clouds behind it and card suits
 * dropping out. One pair of functions gives the flight path, and the plane's keys, the clouds and
 * the suits are all placed by it, so each thing appears where the plane is at that moment. Clouds
 * and suits hang on nothing and stay behind, while speed lines, body, wing and propeller travel
 * with the plane.
 */
import { drawSuit, suits } from '../draw/suits';
import { picture } from '../recipe';
import { color } from '../theme';
import { dust, smoke, streak, swarm } from './effects';
import { dice, type Key, wave } from './motion';
import type { Skeleton } from './rig';

/**
 * The nose lies at 256 of 270, that is 121 right of the middle. The propeller's x of 122 fits
 * this, so move both together.
 */
const body = picture(
  'plane.png',
  270,
  150,
  () => `
  <path d="M12 26L52 30L74 74H30Z" fill="#a52a1e"/><path d="M12 26L34 28L54 74H30Z" fill="${color.cinnabar}"/>
  <path d="M26 78C60 52 120 44 176 46C222 48 252 62 256 78C254 100 214 112 168 110C110 108 56 96 26 78Z" fill="#fff3dc"/>
  <path d="M30 81C76 96 130 99 176 98C220 97 250 90 256 79C252 100 214 112 168 110C110 108 58 97 30 81Z" fill="#dfc49a"/>
  <path d="M214 51C240 56 254 66 256 78C254 92 238 100 216 105C224 88 224 68 214 51Z" fill="${color.cinnabar}"/>
  <path d="M60 70C92 60 150 56 208 60L212 68C150 64 96 68 62 78Z" fill="${color.cinnabar}"/>
  <path d="M122 50C126 26 168 22 182 48Z" fill="#9ad3e6"/><path d="M130 49C134 34 150 30 160 31L152 49Z" fill="#fff" opacity=".6"/>
  ${drawSuit('spade', 40, 55, 24, '#fff3dc')}`,
);

/**
 * The root is at the upper left, near the pin [22, 10] given in the parts, so the beat in height
 * works from there.
 */
const wing = picture(
  'wing.png',
  130,
  60,
  () =>
    `<path d="M10 8C40 2 90 4 118 10C126 22 112 46 92 54C62 56 30 40 10 8Z" fill="#a52a1e"/><path d="M10 8C40 2 90 4 118 10C122 18 116 32 106 42C70 40 36 28 10 8Z" fill="#e8654b"/><path d="M34 12L66 40M52 10L84 42" stroke="#fff3dc" stroke-width="6" opacity=".75"/>`,
);

const propeller = picture(
  'propeller.png',
  30,
  130,
  () =>
    `<ellipse cx="15" cy="65" rx="10" ry="62" fill="#fff" opacity=".35"/><path d="M15 4C22 24 20 50 16 65C20 80 22 106 15 126C8 106 10 80 14 65C10 50 8 24 15 4Z" fill="#7a5230"/><circle cx="15" cy="65" r="9" fill="${color.brass}"/>`,
);

/**
 * Each suit is drawn twice, pale at 36 and then in its own colour at 28, which leaves a light rim.
 */
const symbols = suits.map((suit) =>
  picture(
    `plane_${suit}.png`,
    40,
    40,
    () => `${drawSuit(suit, 20, 20, 36, '#fff6e4')}${drawSuit(suit, 20, 20, 28)}`,
  ),
);

/** Wide enough for the widest window: it comes from beyond one side and leaves at the other. */
const REACH = 1050;
/**
 * The propeller's 43 keys are 0.05 apart and reach exactly 2.1. A longer flight needs more of
 * them; a shorter one cuts them off by its filter.
 */
const SECONDS = 2.1;
/**
 * Even speed, 1000 a second: -1050 at the start, 0 at 1.05, 1050 at the end. The plane's own x
 * keys must describe the same line.
 */
const xAt = (time: number) => -REACH + (2 * REACH * time) / SECONDS;
/**
 * A low arch: 100 in the middle, -20 at both ends.
 */
const yAt = (x: number) => 40 + 60 * Math.cos((x / REACH) * Math.PI);

/**
 * Clouds, suits and lines draw from these dice in that order, so another roll for the clouds
 * changes the other two as well.
 */
const roll = dice(4);

/** Clouds stay where they left the engine. */
const trail = swarm('trail', 20, (i) => {
  // One cloud every 0.08 seconds, from 0.25 to 1.77.
  const at = 0.25 + (i * (SECONDS - 0.5)) / 20;
  // 170 behind the plane's middle. The first cloud stands at -800 - 170 = -970.
  const x = xAt(at) - 170;
  // The last four clouds would outlive the flight, so their end is cut to 2.1.
  const end = Math.min(SECONDS, at + 0.62);
  return {
    part: { x, y: yAt(x) - 10 + roll(-8, 8), turn: roll(0, 360), picture: i % 2 ? smoke : dust, alpha: 0 },
    motion: {
      size: [
        [0, 0.15],
        [at, 0.15],
        [end, roll(1.1, 1.6), 'out'],
      ],
      y: [
        [0, 0],
        [at, 0],
        [end, 26, 'soft'],
      ],
      alpha: [
        [0, 0],
        [at, 0],
        [at + 0.04, 0.95, 'line'],
        [end, 0, 'in'],
      ],
    },
  };
});

/** Suits drop out of it and tumble onto the table. */
const cargo = swarm('cargo', 8, (i) => {
  // Drops run from 0.45 to 1.5, and only the last has its fall cut short, from 2.15 to 2.1.
  const at = 0.45 + i * 0.15;
  // The keys for x and y begin at 0 because they count from this place, not from the middle of the
  // table.
  const x = xAt(at) - 30;
  const end = Math.min(SECONDS, at + 0.65);
  return {
    part: { x, y: yAt(x) - 40, picture: symbols[i % 4], alpha: 0 },
    motion: {
      x: [
        [0, 0],
        [at, 0],
        [end, roll(80, 180), 'out'],
      ],
      y: [
        [0, 0],
        [at, 0],
        [end, -300, 'in'],
      ],
      turn: [
        [0, 0],
        [at, 0],
        [end, roll(-500, 500), 'line'],
      ],
      size: [
        [0, 0.4],
        [at, 0.4],
        [at + 0.2, 1.5, 'out'],
        [end, 1.2],
      ],
      alpha: [
        [0, 0],
        [at, 0],
        [at + 0.05, 1, 'line'],
        [end - 0.16, 1],
        [end, 0, 'line'],
      ],
    },
  };
});

/**
 * Width swings between 0.65 and 1.35. The phase sets the five lines a fifth of a turn apart, so
 * they don't pulse together.
 */
const lines = swarm('line', 5, (i) => ({
  part: { on: 'plane', x: -210 - roll(0, 120), y: roll(-60, 70), picture: streak, zoom: roll(0.8, 1.5) },
  motion: { wide: wave(0.35, SECONDS, { turns: 4, phase: i / 5, middle: 1 }) },
}));

/**
 * Nine keys, 0.2625 seconds apart, take the height from the arch: -20 at the first, 100 at the
 * fifth, -20 at the last.
 */
const path: Key[] = Array.from({ length: 9 }, (_, i) => {
  const time = (i * SECONDS) / 8;
  return [time, yAt(xAt(time)), 'soft'];
});

/**
 * The plane itself has no picture: it carries size, path and tilt for what hangs on it. Wing and
 * propeller hang on the body and share its bobbing, which the speed lines don't.
 */
export const plane: Skeleton = {
  parts: {
    ...trail.parts,
    ...cargo.parts,
    plane: { size: 1.5 },
    ...lines.parts,
    propeller: { on: 'body', x: 122, y: -2, picture: propeller },
    body: { on: 'plane', picture: body },
    wing: { on: 'body', x: -30, y: -14, picture: wing, pin: [22, 10] },
  },
  animations: {
    Plan: {
      moves: {
        ...trail.moves,
        ...cargo.moves,
        ...lines.moves,
        plane: {
          x: [
            [0, -REACH],
            [SECONDS, REACH, 'line'],
          ],
          y: path,
          turn: wave(-7, SECONDS, { phase: 0.02 }),
        },
        body: { y: wave(5, SECONDS, { turns: 5 }) },
        wing: { high: wave(0.14, SECONDS, { turns: 3, middle: 1 }) },
        propeller: {
          high: Array.from({ length: 43 }, (_, i): Key => [i * 0.05, i % 2 ? 0.25 : 1, 'line']).filter(
            ([time]) => time <= SECONDS,
          ),
        },
      },
    },
  },
};
