import { picture } from '../recipe';
import { ember, fireLight, type Swarm, swarm } from './effects';
import { dice, wave } from './motion';
import type { Skeleton } from './rig';

const flame = (id: string, tone: string, shape: string) => `
  <defs><linearGradient id="${id}" gradientUnits="userSpaceOnUse" x2="0" y2="110"><stop offset=".66" stop-color="${tone}"/><stop offset=".96" stop-color="${tone}" stop-opacity="0"/></linearGradient></defs>
  <path d="${shape}" fill="url(#${id})"/>`;

/** A tongue of fire that stands on its lower end, which fades into what burns. */
const tongue = picture(
  'tongue.png',
  64,
  110,
  () => `
  ${flame('outer', '#e8502a', 'M34 3C40 28 62 44 60 74C58 98 46 108 32 108C16 108 4 96 4 76C4 58 16 52 18 34C26 40 28 46 28 52C34 40 36 22 34 3Z')}
  ${flame('middle', '#ffa02e', 'M34 30C38 48 52 56 51 78C50 98 42 108 32 108C20 108 13 98 14 80C15 68 22 64 24 54C29 58 30 62 30 66C34 58 36 44 34 30Z')}
  ${flame('core', '#ffe07a', 'M34 52C37 62 44 68 43 78C42 90 38 96 32 96C25 96 20 90 21 80C22 73 27 70 28 64C31 66 32 69 32 71C34 66 35 59 34 52Z')}`,
);

const SECONDS = 0.96;

interface Hearth {
  width: number;
  /** The line on which the flames stand, and its middle. */
  y: number;
  x?: number;
  /** Flames in a row of 100. */
  density?: number;
  height?: number;
}

/** A row of flames, the middle ones the highest, with sparks that rise from it. */
function hearth(name: string, { width, y, x: middle = 0, density = 4.6, height = 1 }: Hearth): Swarm {
  const roll = dice(width);
  const count = Math.max(3, Math.round((width * density) / 100));
  const tongues = swarm(`${name}_flame`, count, (i) => {
    const share = i / (count - 1);
    const size = height * (0.62 + 0.42 * Math.sin(share * Math.PI)) * roll(0.82, 1.1);
    const phase = roll(0, 1);
    const turns = i % 2 ? 2 : 3;
    return {
      part: { x: middle + (share - 0.5) * width, y, size, picture: tongue, pin: [32, 98], alpha: 0 },
      motion: {
        high: wave(0.22, SECONDS, { turns, phase, middle: 1 }),
        wide: wave(-0.1, SECONDS, { turns, phase, middle: 1 }),
        turn: wave(7, SECONDS, { turns: turns - 1, phase: roll(0, 1) }),
        alpha: [[0, 1]],
      },
    };
  });
  const sparks = swarm(`${name}_ember`, Math.round(count * 0.8), () => {
    const at = roll(0, 0.4);
    const end = at + roll(0.4, 0.56);
    return {
      part: {
        x: middle + roll(-0.5, 0.5) * width,
        y: y + 36,
        picture: ember,
        size: roll(0.4, 0.9),
        alpha: 0,
      },
      motion: {
        x: [
          [0, 0],
          [at, 0],
          [end, roll(-26, 26), 'soft'],
        ],
        y: [
          [0, 0],
          [at, 0],
          [end, height * roll(60, 110), 'out'],
        ],
        alpha: [
          [0, 0],
          [at, 0],
          [at + 0.06, 1, 'line'],
          [end, 0, 'in'],
          [SECONDS, 0],
        ],
      },
    };
  });
  const light = `${name}_light`;
  return {
    parts: {
      [light]: {
        x: middle,
        y: y + 20,
        picture: fireLight,
        zoom: (width + 120) / 96,
        alpha: 0,
        isLight: true,
      },
      ...tongues.parts,
      ...sparks.parts,
    },
    moves: {
      [light]: { alpha: wave(0.08, SECONDS, { turns: 3, middle: 0.55 }), high: [[0, 0.6]] },
      ...tongues.moves,
      ...sparks.moves,
    },
  };
}

const burning = (hearths: Record<string, Swarm>): Skeleton => ({
  parts: Object.assign({}, ...Object.values(hearths).map(({ parts }) => parts)),
  animations: Object.fromEntries(Object.entries(hearths).map(([name, { moves }]) => [name, { moves }])),
});

/**
 * Burns along the upper edge of raised cards. Its origin lies on the second of two cards or the third of four, 30 left
 * of and 10 below the card's middle.
 */
export const handFlames: Skeleton = burning({
  two: hearth('two', { width: 120, x: -50, y: 122 }),
  four: hearth('four', { width: 250, x: -50, y: 122 }),
});

/** Low ones over one to four cards that lie 72 apart, from the middle of their upper edge. */
export const bombFlames: Skeleton = burning(
  Object.fromEntries(
    [1, 2, 3, 4].map((cards) => [
      cards,
      hearth(`on${cards}`, { width: 61 + cards * 72, y: 0, height: 0.42, density: 9 }),
    ]),
  ),
);

/** Stands around the upper half of the clock and leaves its number free. */
export const clockFlames: Skeleton = (() => {
  const roll = dice(2);
  const tongues = swarm('flame', 9, (i) => {
    const angle = (i - 4) * 27;
    const turn = (angle * Math.PI) / 180;
    const phase = roll(0, 1);
    return {
      part: {
        x: Math.sin(turn) * 38,
        y: Math.cos(turn) * 38 - 4,
        turn: -angle * 0.62,
        size: 0.56 - Math.abs(i - 4) * 0.045,
        picture: tongue,
        pin: [32, 86],
      },
      motion: {
        high: wave(0.24, SECONDS, { turns: i % 2 ? 2 : 3, phase, middle: 1.05 }),
        turn: wave(8, SECONDS, { turns: 2, phase }),
      },
    };
  });
  return { parts: tongues.parts, animations: { animation: { moves: tongues.moves } } };
})();
