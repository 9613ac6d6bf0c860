/*
 * Makes the light, paper, dust and sparks around a podium figure as ready skeletons, built once
 * when the module loads. A swarm yields parts and moves under matching names; the parts go into a
 * skeleton, and the moves go under the animation that is to play them. Parts start at alpha 0, so
 * an animation has to raise the alpha of whatever it wants seen and can leave the rest alone.
 * Positions in a motion are offsets from the part's own place, which is why many tracks begin at
 * 0.
 */
import { picture } from '../recipe';
import { TOP } from './climber';
import { confetti, dust, glow, type Swarm, spark, streak, swarm } from './effects';
import { cycle, dice, type Key, later, toss, wave } from './motion';
import type { Motion, Skeleton } from './rig';

/** Light from above and slowly falling paper, wide enough for so many podiums. */
const stageLight = (name: string, width: number): Swarm => {
  const roll = dice(width);
  // Beams and flakes share this length. A flake turns by 720 degrees in it, two whole turns, so it
  // stands at the end as it stood at the start and the loop shows no jerk.
  const seconds = 6;
  // Five beams spread evenly from edge to edge: for a width of 620 they stand at -310, -155, 0,
  // 155 and 310. Their turns run from 104 down to 76 degrees, with the middle one upright at 90.
  const beams = swarm(`${name}_beam`, 5, (i) => ({
    part: {
      x: (i / 4 - 0.5) * width,
      y: 540,
      turn: 90 + (2 - i) * 7,
      picture: streak,
      zoom: 6.6,
      pin: [154, 8],
      alpha: 0,
      isLight: true,
    },
    motion: {
      turn: wave(6, seconds, { phase: i / 5 }),
      alpha: wave(0.1, seconds, { turns: 2, phase: i / 3, middle: 0.22 }),
    },
  }));
  // Steps of 0.618 scatter the flakes over the height of the fall: the first three start at 0,
  // 0.618 and 0.246 of the cycle. The single alpha key holds 0.9 throughout, as the part itself
  // starts hidden.
  const flakes = swarm(`${name}_flake`, 26, (i) => ({
    part: { x: roll(-0.62, 0.62) * width, picture: confetti[i % 5], alpha: 0 },
    motion: {
      x: wave(roll(10, 36), seconds, { turns: 2, phase: roll(0, 1) }),
      y: cycle(390, -390, seconds, (i * 0.618) % 0.99),
      turn: [
        [0, 0],
        [seconds, i % 2 ? 720 : -720, 'line'],
      ],
      high: wave(0.9, seconds, { turns: 6, phase: roll(0, 1) }),
      alpha: [[0, 0.9]],
    },
  }));
  // The endings _beam and _flake keep the names apart, and the stage's own name keeps them apart
  // from other stages; with equal names a spread would silently replace parts.
  return { parts: { ...beams.parts, ...flakes.parts }, moves: { ...beams.moves, ...flakes.moves } };
};

/** Behind two, three and four podiums. */
const stages = { 1: stageLight('two', 620), 2: stageLight('three', 860), 3: stageLight('four', 1100) };
/**
 * All three stages lie in one skeleton, but each animation moves the parts of its own stage only,
 * so the other two stay hidden. The animations are named by the keys 1, 2 and 3, not by the words
 * in the part names.
 */
export const ladderLight: Skeleton = {
  parts: Object.assign({}, ...Object.values(stages).map(({ parts }) => parts)),
  animations: Object.fromEntries(Object.entries(stages).map(([name, { moves }]) => [name, { moves }])),
};

/**
 * The wide stroke reaches 104 + 7 = 111 of 115 sideways and 26 + 7 = 33 of 35 upwards, so the
 * picture's border doesn't cut it.
 */
const halo = picture(
  'halo.png',
  230,
  70,
  () => `
  <ellipse cx="115" cy="35" rx="104" ry="26" fill="none" stroke="#ffd27a" stroke-opacity=".45" stroke-width="14"/><ellipse cx="115" cy="35" rx="104" ry="26" fill="none" stroke="#fffaf0" stroke-width="3.5"/>`,
);

/** Sparks that rise around the figure again and again. */
const rising = (name: string, count: number, seconds: number, height: number): Swarm => {
  const roll = dice(count);
  return swarm(name, count, (i) => {
    // Starts are staggered over the first half of the loop and each spark lives for the other
    // half, so the last one is gone in time: of 12 sparks in 1.6 seconds it starts at 0.73 and
    // ends at 1.53.
    const at = (i / count) * seconds * 0.5;
    const end = at + seconds * 0.5;
    // Sparks start on a flat ellipse, 100 wide and 24 high to each side, which looks like a circle
    // on the ground.
    const angle = roll(0, 2 * Math.PI);
    // Alpha is 0 at both ends of the loop, which hides the leap from full height back to the foot.
    // The first spark has at = 0, so its first two keys fall together.
    return {
      part: {
        x: Math.cos(angle) * 100,
        y: TOP + Math.sin(angle) * 24,
        picture: spark,
        zoom: roll(0.5, 1),
        alpha: 0,
      },
      motion: {
        y: [
          [0, 0],
          [at, 0],
          [end, height * roll(0.7, 1), 'out'],
          [seconds, height],
        ],
        turn: [
          [0, 0],
          [seconds, 180, 'line'],
        ],
        alpha: [
          [0, 0],
          [at, 0],
          [at + 0.1, 1, 'line'],
          [end, 0, 'in'],
          [seconds, 0],
        ],
      },
    };
  });
};
/**
 * The seconds must equal the period of the waves in the animation that plays these sparks: 1.6 in
 * jinji_loop, and 2.8 for the slower ones in daiding_taotai.
 */
const joyful = rising('joy', 12, 1.6, 170);
const patient = rising('hope', 6, 2.8, 90);

/** What shines around the feet of the figure. */
export const podiumLight: Skeleton = {
  parts: {
    column: { y: TOP + 90, picture: glow, zoom: 3.4, alpha: 0, isLight: true },
    ring0: { y: TOP, picture: halo, alpha: 0 },
    ring1: { y: TOP, picture: halo, alpha: 0 },
    ...joyful.parts,
    ...patient.parts,
  },
  animations: {
    jinji_xianjie: {
      moves: {
        column: {
          alpha: [
            [0, 0],
            [0.12, 1, 'out'],
            [0.6, 0.55, 'soft'],
          ],
          high: [
            [0, 0.4],
            [0.2, 1.25, 'out'],
            [0.6, 1, 'soft'],
          ],
        },
        ring0: {
          size: [
            [0, 0.3],
            [0.35, 1.5, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.04, 1],
            [0.35, 0, 'in'],
          ],
        },
        ring1: {
          size: [
            [0, 0.3],
            [0.1, 0.3],
            [0.4, 1, 'over'],
          ],
          alpha: [
            [0, 0],
            [0.1, 0],
            [0.2, 1],
            [0.6, 1],
          ],
        },
      },
    },
    jinji_loop: {
      moves: {
        ...joyful.moves,
        column: { alpha: wave(0.1, 1.6, { middle: 0.55 }) },
        ring1: { size: wave(0.03, 1.6, { turns: 2, middle: 1 }), alpha: [[0, 1]] },
      },
    },
    daiding_taotai: {
      moves: {
        ...patient.moves,
        ring0: {
          size: [
            [0, 0.55],
            [2.8, 1.15, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.5, 0.7, 'soft'],
            [2.8, 0, 'soft'],
          ],
        },
        ring1: { size: wave(0.03, 2.8, { middle: 0.98 }), alpha: wave(0.15, 2.8, { middle: 0.5 }) },
      },
    },
  },
};

/** Dust that is pushed to both sides along the podium's top. */
const puff = (reach: number, seconds: number) => {
  const roll = dice(reach);
  // Both clouds of dust use the name puff. That works because they go into different skeletons;
  // within one, the second would replace the first.
  return swarm('puff', 10, (i) => {
    const side = i % 2 ? 1 : -1;
    // A grain starts on the side to which it is pushed, so none crosses the middle. With a reach
    // of 95 it travels between 52 and 95.
    const way = side * roll(0.55, 1) * reach;
    return {
      part: { x: side * roll(8, 40), y: TOP + roll(-6, 8), picture: dust, zoom: 0.6, alpha: 0 },
      motion: {
        x: [
          [0, 0],
          [seconds, way, 'out'],
        ],
        y: [
          [0, 0],
          [seconds, roll(6, 36), 'out'],
        ],
        size: [
          [0, 0.3],
          [seconds, roll(0.9, 1.4), 'out'],
        ],
        alpha: [
          [0, 0],
          [0.03, 1],
          [seconds * 0.45, 0.9],
          [seconds, 0, 'soft'],
        ],
      },
    };
  });
};

const kickOff = puff(95, 0.7);
/**
 * delayed can be called here, above its body, because function declarations are hoisted; as a
 * const arrow it would throw while the module loads.
 */
export const takeOffDust: Skeleton = {
  parts: kickOff.parts,
  animations: { animation: { moves: Object.fromEntries(Object.entries(kickOff.moves).map(delayed(0.44))) } },
};

/** The figure crouches first. */
function delayed(by: number) {
  // Each track keeps its first key in front of the delayed ones, so it has a value from time 0 on
  // and the dust stays hidden during the wait. A track needs at least one key for this.
  return ([name, motion]: [string, Motion]): [string, Motion] => [
    name,
    Object.fromEntries(
      Object.entries(motion).map(([key, keys]) => [key, [(keys as Key[])[0]!, ...later(by, keys as Key[])]]),
    ),
  ];
}

const impact = puff(130, 0.8);
const roll = dice(23);
/**
 * Landing points are even, from -160 for the first to 160 for the fourteenth; only time, toss,
 * size and spin are rolled.
 */
const coins = swarm('star', 14, (i) => {
  // Rolled once for each spark and used in all its tracks, so that flight, spin and fading end
  // together. With 0.6 seconds the fading begins at 0.42.
  const seconds = roll(0.6, 0.85);
  return {
    part: { y: TOP, picture: spark, zoom: roll(0.8, 1.5), alpha: 0 },
    motion: {
      x: [
        [0, 0],
        [seconds, (i / 13 - 0.5) * 320, 'out'],
      ],
      y: toss(0, seconds, roll(380, 640), { gravity: 1500 }),
      turn: [
        [0, 0],
        [seconds, roll(-300, 300), 'line'],
      ],
      alpha: [
        [0, 0],
        [0.02, 1],
        [seconds * 0.7, 1],
        [seconds, 0, 'line'],
      ],
    },
  };
});
/**
 * Ring, dust and sparks start together at 0. Both events fall within the ring's 0.35 seconds,
 * while dust and sparks go on until 0.8 and at most 0.85.
 */
export const landing: Skeleton = {
  parts: { ring: { y: TOP, picture: halo, alpha: 0 }, ...impact.parts, ...coins.parts },
  animations: {
    animation: {
      moves: {
        ring: {
          size: [
            [0, 0.3],
            [0.35, 1.5, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.03, 1],
            [0.35, 0, 'in'],
          ],
        },
        ...impact.moves,
        ...coins.moves,
      },
      events: { coin_taizi: 0.1, jinji_xianjie: 0.25 },
    },
  },
};
