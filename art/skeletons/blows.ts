/*
 * Animates two ways of hitting another player: a boxing glove and a feather duster. For the
 * flights, eachWay goes through the ordered pairs of different seats and makes one animation for
 * each, from the start point, the offset and the angle. What happens at the target does not depend
 * on the direction, so a single animation is registered there, in the case of the duster under
 * several names. The duster is spread over three skeletons, for flight, blow and return, whose
 * times count from the same zero and fit together only when they start together.
 */
import { paint } from '../draw/paints';
import { picture } from '../recipe';
import { color } from '../theme';
import { dust, flash, lettering, ring, smoke, spark, streak, swarm } from './effects';
import { fling, seen } from './gifts';
import { type Key, settle, wave } from './motion';
import { moods, rabbit } from './rabbit';
import { type Animation, type Motion, type Skeleton, standOn } from './rig';

/** Where players sit, from the middle of the table. */
const seats = { bottom: [-545, 0], left: [-545, 185], opposite: [240, 210], right: [545, 185] } as const;
type Seat = keyof typeof seats;
/**
 * The position in this list is also the number of the seat in the duster's animation names, so a
 * new order would rename those animations.
 */
const order: readonly Seat[] = ['bottom', 'left', 'opposite', 'right'];

/**
 * The fist points to the left, with the cuff on the right. The same drawing serves the part at 170
 * by 140 and the icon at 0.6 of that, 102 by 84, so a change of canvas has to be made in both.
 */
const drawGlove = `
  <path d="M118 40H164V104H118Z" fill="#fff3dc" stroke="#c9b08a" stroke-width="3"/><path d="M130 42V102M146 42V102" stroke="#c9b08a" stroke-width="3"/>
  <path d="M124 34C112 6 54 0 28 26C4 50 6 96 34 114C62 130 108 124 124 108Z" fill="#a52a1e"/><path d="M122 38C108 12 56 8 32 32C12 54 14 90 38 104C64 118 104 112 122 98Z" fill="${color.cinnabar}"/>
  <path d="M98 64C80 54 52 56 50 74C50 90 82 92 100 84Z" fill="#e8654b" stroke="#a52a1e" stroke-width="4"/><path d="M36 52C42 36 58 26 76 25" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="8" stroke-linecap="round"/>`;
const glove = picture('glove.png', 170, 140, () => drawGlove);
/** As players choose it. */
export const gloveIcon = picture(
  'emotion_glove.png',
  102,
  84,
  () => `<g transform="scale(.6)">${drawGlove}</g>`,
);

/** The animation of each way that the table allows, by who throws and who is hit. */
const eachWay = (
  name: (from: Seat, to: Seat) => string,
  make: (way: { x: number; y: number; dx: number; dy: number; angle: number }) => Animation,
) =>
  Object.fromEntries(
    order.flatMap((from) =>
      order
        .filter((to) => to !== from)
        .map((to) => {
          // From bottom to right the start is (-545, 0), the offset (1090, 185) and the angle
          // about 9.6 degrees, counted counterclockwise from the right.
          const [x, y] = seats[from];
          const [dx, dy] = [seats[to][0] - x, seats[to][1] - y];
          return [name(from, to), make({ x, y, dx, dy, angle: (Math.atan2(dy, dx) * 180) / Math.PI })];
        }),
    ),
  );

/**
 * Each seat needs an entry for the three others. The lookup in boxing silences the compiler with
 * "!", so a gap would go unnoticed and yield an animation called "undefined".
 */
const punches: Record<Seat, Partial<Record<Seat, string>>> = {
  bottom: { left: 'a02', opposite: 'a01', right: 'a00' },
  right: { left: 'b01', opposite: 'b00', bottom: 'b02' },
  opposite: { left: 'c00', right: 'c02', bottom: 'c01' },
  left: { opposite: 'd02', right: 'd01', bottom: 'd00' },
};
/** A fist winds up at one seat and flies to another; the client shows the blow after 0.55 seconds. */
export const boxing: Skeleton = {
  parts: {
    arm: {},
    trail: { on: 'arm', x: 160, picture: streak, pin: [150, 8], turn: 180, zoom: 2.4, alpha: 0 },
    glove: { on: 'arm', picture: glove, alpha: 0 },
  },
  animations: eachWay(
    (from, to) => punches[from][to]!,
    ({ x, y, dx, dy, angle }) => {
      // The fist is drawn pointing to the left; upside down it would look wrong.
      const isRight = Math.abs(angle) < 90;
      // The share of the way that equals 60 units, so the fist winds up equally far whatever the
      // distance. From bottom to right the way is about 1106 long, the share is 0.054 and x goes
      // back from -545 to about -604. Two seats on the same spot would divide by zero.
      const back = 60 / Math.hypot(dx, dy);
      return {
        moves: {
          arm: {
            x: [
              [0, x],
              [0.2, x - dx * back, 'soft'],
              [0.55, x + dx, 'in'],
            ],
            y: [
              [0, y],
              [0.2, y - dy * back, 'soft'],
              [0.55, y + dy, 'in'],
            ],
            turn: [[0, angle + 180]],
            high: [[0, isRight ? -1 : 1]],
          },
          glove: {
            size: [
              [0, 0.3],
              [0.2, 1.05, 'over'],
              [0.55, 0.9, 'soft'],
            ],
            alpha: seen(0, 0.54, 0.56),
          },
          trail: {
            alpha: [
              [0, 0],
              [0.26, 0],
              [0.4, 0.9, 'line'],
              [0.55, 0.9],
            ],
          },
        },
      };
    },
  ),
};

/** Stars that circle over a dazed head. */
const dazed = (at: number, until: number) =>
  swarm('star', 5, (i) => ({
    part: { y: 62, picture: spark, zoom: 1.1, alpha: 0 },
    motion: {
      x: wave(62, until, { turns: 2, phase: i / 5 }),
      y: wave(15, until, { turns: 2, phase: i / 5 + 0.25 }),
      size: wave(0.25, until, { turns: 2, phase: i / 5 + 0.75, middle: 1 }),
      alpha: seen(at, until - 0.2, until),
    },
  }));
/**
 * The five stars are a fifth of a turn apart. Their path is 62 wide and 15 high to each side, and
 * size runs half a turn against height, so a star is largest where it is lowest and seems to pass
 * in front of the head. They circle from time 0 and merely become visible at 0.35, when the ring
 * has gone.
 */
const burstStars = dazed(0.35, 1.4);
const burstBits = fling('bit', 12, 0.04, 560, [spark, dust]);
const bang = lettering('word', '砰', { size: 96, fill: paint.coin });
/**
 * Moves for the parts "flash" and "ring", which the skeleton using them must have. With "at" 0 the
 * first two size keys coincide with equal values, so the growth starts at once.
 */
const blow = (at: number): Record<string, Motion> => ({
  flash: {
    size: [
      [0, 0.2],
      [at, 0.2],
      [at + 0.1, 1.1, 'out'],
      [at + 0.3, 0.9, 'soft'],
    ],
    turn: [[0, at * 400]],
    alpha: seen(at, at + 0.14, at + 0.3),
  },
  ring: {
    size: [
      [0, 0.2],
      [at, 0.2],
      [at + 0.35, 1.5, 'out'],
    ],
    alpha: seen(at, at + 0.08, at + 0.35),
  },
});
export const burst: Skeleton = {
  parts: {
    ring: { picture: ring, alpha: 0 },
    flash: { picture: flash, zoom: 1.3, alpha: 0 },
    ...burstBits.parts,
    ...bang.parts,
    ...burstStars.parts,
  },
  animations: {
    qjst_baozha: { moves: { ...blow(0), ...burstBits.moves, ...burstStars.moves, ...bang.slam(0.03, 0.8) } },
  },
};

/** With a duster one strikes without doing harm. */
const duster = picture(
  'duster.png',
  250,
  96,
  () => `
  <path d="M116 48H244" stroke="${color.umber}" stroke-width="13" stroke-linecap="round"/><path d="M116 48H244" stroke="#c98b52" stroke-width="8" stroke-linecap="round"/>
  ${[
    [30, '#8c3a1c', 0],
    [56, '#b3541f', 6],
    [82, '#d97b2a', 12],
    [106, '#e8a14a', 20],
  ]
    .map(
      ([x, tone, inset]) =>
        `<path d="M${x} ${10 + Number(inset)}C${Number(x) - 34} 22 ${Number(x) - 34} 74 ${x} ${86 - Number(inset)}C${Number(x) + 26} 74 ${Number(x) + 26} 22 ${x} ${10 + Number(inset)}Z" fill="${tone}"/>`,
    )
    .join('')}
  <circle cx="238" cy="48" r="7" fill="${color.cinnabar}"/>`,
);
/**
 * Drawn lying on its side, and thrown about by the last stroke of the duster.
 */
const feather = picture(
  'feather.png',
  44,
  22,
  () =>
    `<path d="M3 14C12 2 32 0 41 8C34 18 16 22 3 14Z" fill="#d97b2a"/><path d="M3 14Q22 12 40 8" fill="none" stroke="#fff3dc" stroke-width="1.6"/>`,
);

/** When the duster comes down. */
const blows = [0.55, 0.8, 1.05];
/**
 * Bottom is 1, left 2, opposite 3 and right 4, so daji_1_4 flies from bottom to right. The names
 * of the blow and the return use the same digits, thrower first.
 */
const number = (seat: Seat) => order.indexOf(seat) + 1;
/** It flies over in a spin, strikes three times and vanishes. The client puts the origin 360 below the middle. */
export const lashDash: Skeleton = {
  parts: { hand: { y: 360 }, duster: { on: 'hand', picture: duster, pin: [210, 48], alpha: 0 } },
  animations: eachWay(
    (from, to) => `daji_${number(from)}_${number(to)}`,
    ({ x, y, dx, dy }) => ({
      moves: {
        // It strikes outwards from the inner side.
        hand: {
          wide: [[0, x + dx > 0 ? -1 : 1]],
          x: [
            [0, x],
            [0.42, (x + dx) * 0.8, 'soft'],
          ],
          y: [
            [0, y],
            [0.21, y + dy / 2 + 110, 'out'],
            [0.42, y + dy + 20, 'in'],
          ],
        },
        duster: {
          turn: [
            [0, 360],
            [0.42, -70, 'line'],
            ...blows.flatMap((at): Key[] => [
              [at, 12, 'in'],
              [at + 0.12, -62, 'out'],
            ]),
          ],
          size: [
            [0, 0.4],
            [0.3, 1, 'out'],
          ],
          alpha: seen(0, 1.25, 1.45),
        },
      },
    }),
  ),
};

/**
 * The feathers fly at the third stroke, 1.05, and not at the first two.
 */
const feathers = fling('feather', 12, blows[2]!, 480, [feather]);
/**
 * The cloud bursts out with the last stroke and covers the spot while the duster fades between
 * 1.25 and 1.45. Its 1.05 is written out and does not follow the list of blows, so both must be
 * changed together.
 */
const cloud = swarm('cloud', 7, (i) => {
  const angle = (i / 7) * 2 * Math.PI;
  return {
    part: { picture: i % 2 ? smoke : dust, alpha: 0 },
    motion: {
      x: [
        [0, 0],
        [1.05, 0],
        [1.5, Math.cos(angle) * 66, 'out'],
      ],
      y: [
        [0, 0],
        [1.05, 0],
        [1.5, Math.sin(angle) * 50, 'out'],
      ],
      size: [
        [0, 0.3],
        [1.05, 0.3],
        [1.4, 1.15, 'out'],
        [1.9, 0.9, 'soft'],
      ],
      alpha: seen(1.05, 1.5, 1.9),
    },
  };
});
/**
 * One flash for each stroke, named like the parts in lashBlow. A flash is over 0.2 seconds after
 * its stroke and the strokes are 0.25 apart, so two never overlap. The different turn keeps them
 * from looking alike.
 */
const strikes = Object.fromEntries(
  blows.map((at, i) => [
    `hit${i}`,
    {
      size: [
        [0, 0.1],
        [at, 0.1],
        [at + 0.08, 0.85, 'out'],
        [at + 0.2, 0.7],
      ],
      turn: [[0, i * 25]],
      alpha: seen(at, at + 0.1, at + 0.2),
    } satisfies Motion,
  ]),
);
/**
 * One object stands under all the baozha names, so a change here shows for each of them.
 */
const struck: Animation = { moves: { ...strikes, ...feathers.moves, ...cloud.moves } };
export const lashBlow: Skeleton = {
  parts: {
    ...cloud.parts,
    ...Object.fromEntries(
      blows.map((_, i) => [
        `hit${i}`,
        { x: i * 22 - 22, y: 12 - i * 14, picture: flash, zoom: 1.1, alpha: 0 },
      ]),
    ),
    ...feathers.parts,
  },
  animations: Object.fromEntries(
    ['12', '13_23', '14', '21', '24', '34', '41_31', '42', '43'].map((way) => [`baozha_${way}`, struck]),
  ),
};

/**
 * The stars appear just after the rabbit has reached its full size at 1.66, and both end at 2.5.
 */
const dizzy = dazed(1.7, 2.5);
/**
 * The figure stays at size 0 until 1.4 and pops up while the cloud of lashBlow is still thinning
 * out, which ends at 1.9. The wobble takes the remaining 0.84 seconds up to 2.5. The four chuxian
 * names share this object and are grouped by the second digit, the player who was hit.
 */
const back: Animation = {
  moves: {
    figure: {
      size: [
        [0, 0],
        [1.4, 0],
        [1.66, 1, 'over'],
        [2.5, 1],
      ],
      turn: [[0, 0], [1.66, 0], ...settle(1.66, 0.84, 12, { swings: 2 })],
    },
    head: { look: [[0, moods.cry]] },
    earL: { turn: [[0, 60]] },
    earR: { turn: [[0, -24]] },
    ...dizzy.moves,
  },
};
/** Who was struck comes back dazed. */
export const lashReturn: Skeleton = {
  parts: {
    figure: { y: -64, size: 0.72 },
    ...standOn('figure', rabbit()),
    crown: { y: 26 },
    ...standOn('crown', dizzy.parts),
  },
  animations: Object.fromEntries(
    ['12_32_42', '13_23_43', '14_24_34', '21_31_41'].map((way) => [`chuxian_${way}`, back]),
  ),
};
