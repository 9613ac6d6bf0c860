/*
 * Acts out three feelings with one rabbit: joy with jumps, confetti and hearts, hurt with tears
 * and a rain cloud, rage with stamping and jets of steam. The motions are computed once while the
 * module loads, and they share `show`, which lets the figure pop up and shrink away again. Small
 * things come from `swarm` or from `stream`, which repeats them in rounds. The skeleton holds the
 * extras of all three feelings at once; they start with alpha 0, so those the running animation
 * does not move stay unseen.
 */
import { drawSuit } from '../draw/suits';
import { picture } from '../recipe';
import { color } from '../theme';
import { confetti, dust, type Swarm, soot, swarm } from './effects';
import { dice, type Key, later, settle, toss, wave } from './motion';
import { moods, rabbit, tear } from './rabbit';
import { type Motion, type Skeleton, standOn } from './rig';

/** An emotion stays on the table for four seconds; the figure pops up, acts and goes by itself. */
const SECONDS = 3.9;
/**
 * When the figure starts to shrink. Streams finish their last round by then.
 */
const GONE = 3.65;

const show: Motion = {
  size: [
    [0, 0],
    [0.24, 1, 'over'],
    [GONE, 1],
    [SECONDS, 0, 'windup'],
  ],
};
/**
 * Alpha for an extra that appears at `from` and fades between 3.65 and 3.85, just before the
 * figure has shrunk to nothing at 3.9.
 */
const seen = (from: number): Key[] => [
  [0, 0],
  [from, 0],
  [from + 0.08, 1, 'line'],
  [GONE, 1],
  [GONE + 0.2, 0, 'line'],
];

/** Small things that come one after another and go over from one round to the next without a gap. */
const stream = (
  name: string,
  count: number,
  rounds: { from: number; seconds: number; until: number },
  make: (i: number) => {
    part: Swarm['parts'][string];
    /**
     * Start and end value of one round, not keys; `stream` repeats the pair for each round.
     */
    motion: Record<'x' | 'y' | 'turn' | 'size', [number, number]>;
    /**
     * Makes y speed up on its way like a falling drop instead of slowing down.
     */
    fall?: boolean;
  },
): Swarm =>
  swarm(name, count, (i) => {
    const { part, motion, fall } = make(i);
    // Spreads the starts evenly over one round: four hearts with rounds of 1.3 begin at 0.5,
    // 0.825, 1.15 and 1.475.
    const begin = rounds.from + (i / count) * rounds.seconds;
    const starts: number[] = [];
    // Only rounds that end in time are taken. The first heart starts at 0.5 and 1.8, but not at
    // 3.1, as that round would last until 4.4. `seconds` must be above 0, or the loop never ends.
    for (let at = begin; at + rounds.seconds <= rounds.until; at += rounds.seconds) starts.push(at);
    // A round ends 0.02 early, and the next key jumps back to `from`. The alpha below reaches 0 at
    // the same moment, so the return is not seen.
    const keys = ([from, to]: [number, number], way: 'in' | 'out' | 'line'): Key[] => [
      [0, from],
      ...starts.flatMap((at): Key[] => [
        [at, from, 'jump'],
        [at + rounds.seconds - 0.02, to, way],
      ]),
    ];
    return {
      part: { ...part, alpha: 0 },
      motion: {
        x: keys(motion.x, 'out'),
        y: keys(motion.y, fall ? 'in' : 'out'),
        turn: keys(motion.turn, 'line'),
        size: keys(motion.size, 'out'),
        alpha: [
          [0, 0],
          ...starts.flatMap((at): Key[] => [
            [at, 0],
            [at + 0.06, 1, 'line'],
            [at + rounds.seconds * 0.7, 1],
            [at + rounds.seconds - 0.02, 0, 'line'],
          ]),
        ],
      },
    };
  });

const heart = picture(
  'heart.png',
  44,
  44,
  () => `${drawSuit('heart', 22, 22, 42, '#fff6e4')}${drawSuit('heart', 22, 22, 34, '#f0735a')}`,
);
const rainCloud = picture(
  'rain_cloud.png',
  150,
  76,
  () =>
    `<path d="M28 70C4 70 2 42 24 38C24 14 56 6 68 22C82 4 114 12 116 34C144 32 148 68 122 70Z" fill="#5f6f8c"/><path d="M32 64C12 64 12 46 28 43C30 22 56 14 68 30C80 14 108 20 110 40C134 40 134 62 118 64Z" fill="#8497b5"/>`,
);
/** The mark of rage on a brow. */
const vein = picture(
  'vein.png',
  50,
  50,
  () =>
    `<path d="M8 20C18 20 20 18 20 8M30 8C30 18 32 20 42 20M42 30C32 30 30 32 30 42M20 42C20 32 18 30 8 30" fill="none" stroke="#fff6e4" stroke-width="11" stroke-linecap="round"/><path d="M8 20C18 20 20 18 20 8M30 8C30 18 32 20 42 20M42 30C32 30 30 32 30 42M20 42C20 32 18 30 8 30" fill="none" stroke="${color.cinnabar}" stroke-width="6" stroke-linecap="round"/>`,
);

/** Three jumps with the arms thrown up. */
const jumps = [0.3, 1.35, 2.4];
/**
 * Moment within a jump when the feet are down again.
 */
const JUMP = 0.62;
/**
 * Plays the same keys at each of the three starts, which lie 1.05 apart. Keys must end within that
 * gap and return to 0, or they run into the next jump.
 */
const eachJump = (keys: Key[]): Key[] => [[0, 0], ...jumps.flatMap((at) => later(at, keys))];

const roll = dice(14);
/**
 * Twenty pieces are dealt out over the jumps by `i % 3`, so 7, 7 and 6 fly up, 0.2 seconds into a
 * jump while the arms swing up. The divisor has to match the length of `jumps`.
 */
const party = swarm('party', 20, (i) => {
  const at = jumps[i % 3]! + 0.2;
  const seconds = 1.15;
  const way = roll(-1, 1);
  return {
    part: { y: 90, picture: confetti[i % 5], zoom: 1.1, alpha: 0 },
    motion: {
      x: [
        [0, 0],
        [at, 0],
        [at + seconds, way * 130, 'out'],
      ],
      y: [[0, 0], ...toss(at, seconds, roll(330, 480), { gravity: 760 })],
      turn: [
        [0, 0],
        [at, 0],
        [at + seconds, roll(-700, 700), 'line'],
      ],
      high: wave(0.9, SECONDS, { turns: 7, phase: roll(0, 1) }),
      alpha: [
        [0, 0],
        [at, 0],
        [at + 0.04, 1, 'line'],
        [at + seconds - 0.3, 1],
        [at + seconds, 0, 'line'],
      ],
    },
  };
});
const hearts = stream('heart', 4, { from: 0.5, seconds: 1.3, until: GONE }, (i) => ({
  part: { x: (i % 2 ? 1 : -1) * 46, y: 96, picture: heart, zoom: 0.7 },
  motion: { x: [0, (i % 2 ? 1 : -1) * 34], y: [0, 74], turn: [-14, 14], size: [0.4, 1] },
}));

const happy: Record<string, Motion> = {
  ...party.moves,
  ...hearts.moves,
  figure: show,
  head: { look: [[0, moods.joy]], turn: eachJump(settle(JUMP, 0.4, 7)) },
  hips: {
    y: eachJump([
      [0, 0],
      [0.14, -12, 'soft'],
      [0.36, 64, 'out'],
      [JUMP, 0, 'in'],
      [JUMP + 0.07, -9, 'out'],
      [JUMP + 0.24, 0, 'soft'],
    ]),
  },
  legL: { y: legJump(), turn: eachJump(kick(-26)) },
  legR: { y: legJump(), turn: eachJump(kick(26)) },
  armL: { turn: eachJump(raise(-128)) },
  armR: { turn: eachJump(raise(128)) },
  earL: { turn: eachJump(flap(24)) },
  earR: { turn: eachJump(flap(-24)) },
};

/**
 * The feet stay down while the hips dip by 12, leave the ground at 0.14 and land at JUMP together
 * with the hips. Like the three helpers below it is a hoisted function, which `happy` needs
 * because it calls them further up.
 */
function legJump(): Key[] {
  return eachJump([
    [0, 0],
    [0.14, 0],
    [0.36, 60, 'out'],
    [JUMP, 0, 'in'],
  ]);
}

function kick(angle: number): Key[] {
  return [
    [0.14, 0],
    [0.34, angle, 'out'],
    [JUMP, 0, 'in'],
  ];
}

/**
 * Swings back by 15% before the throw: for -128 the arm goes to 19.2, then to -128, is still at
 * -102.4 on landing and hangs down again 0.3 later.
 */
function raise(angle: number): Key[] {
  return [
    [0, 0],
    [0.14, -angle * 0.15, 'soft'],
    [0.34, angle, 'out'],
    [JUMP, angle * 0.8, 'soft'],
    [JUMP + 0.3, 0, 'soft'],
  ];
}

function flap(angle: number): Key[] {
  return [
    [0, 0],
    [0.2, angle, 'soft'],
    [0.42, -angle * 0.5, 'soft'],
    [JUMP, -angle * 0.3],
    ...settle(JUMP + 0.05, 0.36, angle, { swings: 1.5 }),
  ];
}

const tears = (side: -1 | 1) =>
  stream(`tear${side > 0 ? 'R' : 'L'}`, 5, { from: 0.7, seconds: 0.6, until: GONE }, () => ({
    part: { on: 'head', x: side * 21, y: 36, picture: tear },
    motion: { x: [0, side * 44], y: [0, -62], turn: [side * 30, side * 8], size: [0.5, 1.1] },
    fall: true,
  }));
const [tearsL, tearsR] = [tears(-1), tears(1)];
/**
 * Multiplying by 4 modulo 9 visits each of the nine columns once but out of order: x is -52, 0,
 * 52, -13 and so on. Drops that follow each other thus fall apart instead of sweeping across.
 */
const rain = stream('rain', 9, { from: 0.55, seconds: 0.45, until: GONE }, (i) => ({
  part: { x: ((i * 4) % 9) * 13 - 52, y: 214, picture: tear, zoom: 0.55 },
  motion: { x: [0, -5], y: [0, -190], turn: [0, 0], size: [1, 0.9] },
  fall: true,
}));

/**
 * Ten sobs, the same number as in the `body` track of `wronged`, so head and chest heave at one
 * pace.
 */
const sob = (size: number): Key[] => wave(size, SECONDS, { turns: 10 });

/**
 * The arms first reach 38 at 0.7 and then tremble around it for 3.2 seconds, which ends at 3.9,
 * the value of SECONDS. If the lead-in changes, the 3.2 has to change with it.
 */
const wronged: Record<string, Motion> = {
  ...tearsL.moves,
  ...tearsR.moves,
  ...rain.moves,
  figure: show,
  cloud: {
    alpha: seen(0.3),
    x: wave(6, SECONDS, { turns: 2 }),
    size: [
      [0, 0.5],
      [0.3, 0.5],
      [0.6, 1, 'over'],
    ],
  },
  head: {
    look: [
      [0, moods.sad],
      [0.7, moods.cry],
    ],
    turn: wave(6, SECONDS, { turns: 2 }),
    y: sob(2.4),
  },
  body: { high: wave(0.025, SECONDS, { turns: 10, middle: 0.97 }) },
  hips: {
    y: [
      [0, 0],
      [0.7, -8, 'soft'],
    ],
  },
  earL: { turn: [[0, 0], [0.6, 74, 'soft'], ...later(0.6, settle(0, 1, 8, { rest: 74 }))] },
  earR: { turn: [[0, 0], [0.6, -74, 'soft'], ...later(0.6, settle(0, 1, -8, { rest: -74 }))] },
  armL: { turn: [[0, 0], [0.7, 38, 'soft'], ...later(0.7, wave(5, 3.2, { turns: 8, middle: 38 }))] },
  handL: {
    turn: [
      [0, 0],
      [0.7, 104, 'soft'],
    ],
  },
  armR: { turn: [[0, 0], [0.7, -38, 'soft'], ...later(0.7, wave(-5, 3.2, { turns: 8, middle: -38 }))] },
  handR: {
    turn: [
      [0, 0],
      [0.7, -104, 'soft'],
    ],
  },
};

const steamJets = (side: -1 | 1) =>
  stream(`jet${side > 0 ? 'R' : 'L'}`, 4, { from: 0.8, seconds: 0.5, until: GONE }, (i) => ({
    part: { on: 'head', x: side * 46, y: 52, picture: i % 2 ? dust : soot, zoom: 0.42 },
    motion: { x: [0, side * 66], y: [0, 24], turn: [0, side * 90], size: [0.3, 1.2] },
  }));
const [jetsL, jetsR] = [steamJets(-1), steamJets(1)];

/** Left and right foot in turn. */
const STAMP = 0.32;
/**
 * A foot stamps every 0.64 seconds, and an offset of 1 shifts it by half of that: left at 0.6,
 * 1.24 and so on, right at 0.92, 1.56. A stamp takes 0.288, less than STAMP, so one foot is down
 * before the other lifts.
 */
const stamps = (offset: number): Key[] => [
  [0, 0],
  ...Array.from({ length: 5 }, (_, i) => 0.6 + (2 * i + offset) * STAMP).flatMap((at): Key[] => [
    [at, 0],
    [at + STAMP * 0.55, 26, 'out'],
    [at + STAMP * 0.9, 0, 'in'],
  ]),
];

/**
 * The ears get opposite signs and move as mirror images, while both arms get +12 and so shake to
 * the same side. The throbbing of the vein starts at 0.6 and lasts 3.05, exactly until GONE.
 */
const furious: Record<string, Motion> = {
  ...jetsL.moves,
  ...jetsR.moves,
  figure: show,
  head: {
    look: [[0, moods.angry]],
    turn: wave(4, SECONDS, { turns: 12 }),
    x: wave(1.6, SECONDS, { turns: 31 }),
  },
  vein: {
    alpha: seen(0.4),
    size: [[0, 0.2], [0.4, 0.2], [0.6, 1, 'over'], ...later(0.6, wave(0.14, 3.05, { turns: 7, middle: 1 }))],
  },
  hips: { y: wave(3, SECONDS, { turns: 12 }), turn: wave(3, SECONDS, { turns: 6 }) },
  legL: { y: stamps(0) },
  legR: { y: stamps(1) },
  earL: { turn: wave(5, SECONDS, { turns: 16, middle: 10 }) },
  earR: { turn: wave(-5, SECONDS, { turns: 16, middle: -10 }) },
  armL: { turn: wave(12, SECONDS, { turns: 12, middle: -34 }) },
  handL: { turn: [[0, 96]] },
  armR: { turn: wave(12, SECONDS, { turns: 12, middle: 34 }) },
  handR: { turn: [[0, -96]] },
};

/** Stands in front of a player's head, its feet 64 below the origin. */
export const emotions: Skeleton = {
  parts: {
    figure: { y: -64, size: 0.78 },
    ...standOn('figure', {
      ...party.parts,
      cloud: { y: 232, picture: rainCloud, alpha: 0 },
      ...rain.parts,
      ...jetsL.parts,
      ...jetsR.parts,
      ...rabbit(),
      vein: { on: 'head', x: 36, y: 74, picture: vein, alpha: 0 },
      ...tearsL.parts,
      ...tearsR.parts,
      ...hearts.parts,
    }),
  },
  animations: { gaoxing: { moves: happy }, weiqu: { moves: wronged }, fennu: { moves: furious } },
};
