/*
 * Builds a rabbit that holds up a board for the player's rank, and six animations for it: leaping
 * off, landing, cheering, sinking in sorrow, weeping and waiting. `climberBody` puts the parts
 * together while the module loads, `climber` stands them on `figure`, and the animations address
 * parts by name, so a part renamed in one place must be renamed in the other. Some animations take
 * over each other's pose: `land` ends with the figure on SUNK, where `cheer` begins, and `sink`
 * ends on the values around which `mourn` sways. Times are in seconds.
 */
import { caption } from '../draw/surface';
import { picture } from '../recipe';
import { color, skin } from '../theme';
import { type Key, settle, wave } from './motion';
import { moods, rabbit, tear } from './rabbit';
import { type Animation, type Motion, type Skeleton, standOn } from './rig';

/** The podium's top, counted from its middle, where the client puts all figures of the ladder. */
export const TOP = 58;
/** On the second podium the client puts the figure this much lower, and one that is out by 10. */
const SUNK = 32;

/**
 * The pale field inside the rim is 134 by 57, so the `pending` picture of 120 by 48 fits into it.
 * The dark rectangle comes first and ends at 75 while the wood ends at 71, which leaves 4 units of
 * shadow below.
 */
const board = picture(
  'board.png',
  150,
  76,
  () => `
  <rect x="2" y="5" width="146" height="70" rx="13" fill="${color.night}" opacity=".4"/><rect x="2" y="2" width="146" height="69" rx="13" fill="#8f5835"/><rect x="8" y="8" width="134" height="57" rx="8" fill="#fff3dc" stroke="${color.brass}" stroke-width="2.5"/>`,
);
/** What stands on the board until the client writes the player's rank there. */
const pending = picture('pending.png', 120, 48, () =>
  caption('待定', 60, 24, { size: 36, fill: skin.yellow.text }),
);
const question = picture('question.png', 40, 56, () =>
  caption('?', 20, 28, {
    size: 48,
    family: 'title',
    fill: color.lamp,
    outline: color.umber,
    outlineWidth: 8,
  }),
);

const paw = picture(
  'paw.png',
  30,
  34,
  () =>
    `<rect x="3" y="4" width="24" height="29" rx="12" fill="${color.night}" opacity=".16"/><rect x="3" y="2" width="24" height="28" rx="12" fill="#fffaf4"/>`,
);

/** The paws hold the board at its ends. */
const holding = (size = 0, seconds = 1): Record<string, Motion> => ({
  armL: { turn: wave(size, seconds, { middle: -32 }) },
  handL: { turn: [[0, -8]] },
  armR: { turn: wave(-size, seconds, { middle: 32 }) },
  handR: { turn: [[0, 8]] },
});

/**
 * End of the leap, shared by the tracks of the figure. Up to 0.44 it only gathers itself: `high`
 * sinks to 0.74 as `wide` grows to 1.16, and `x` stays 0 so that the crouch does not slide. After
 * that it covers 170 sideways and climbs from -4 to 590.
 */
const JUMP = 0.92;
const takeOff: Animation = {
  moves: {
    ...holding(),
    figure: {
      x: [
        [0, 0],
        [0.44, 0],
        [JUMP, 170, 'line'],
      ],
      y: [
        [0, 0],
        [0.12, 0],
        [0.44, -4, 'soft'],
        [JUMP, 590, 'in'],
      ],
      high: [
        [0, 1],
        [0.12, 1],
        [0.4, 0.74, 'soft'],
        [0.56, 1.22, 'out'],
        [JUMP, 1.1],
      ],
      wide: [
        [0, 1],
        [0.12, 1],
        [0.4, 1.16, 'soft'],
        [0.56, 0.88, 'out'],
        [JUMP, 0.92],
      ],
    },
    head: {
      look: [
        [0, moods.calm],
        [0.4, moods.joy],
      ],
    },
    earL: {
      turn: [
        [0, 0],
        [0.4, 42, 'soft'],
        [0.6, -12, 'soft'],
        [JUMP, -14],
      ],
    },
    earR: {
      turn: [
        [0, 0],
        [0.4, -42, 'soft'],
        [0.6, 12, 'soft'],
        [JUMP, 14],
      ],
    },
    legL: {
      turn: [
        [0, 0],
        [0.5, 0],
        [0.7, -18, 'out'],
      ],
    },
    legR: {
      turn: [
        [0, 0],
        [0.5, 0],
        [0.7, 18, 'out'],
      ],
    },
  },
};

/** When the feet touch the podium; the client shows the landing half a second after the start. */
const LANDED = 0.52;
/**
 * The fall starts at 430 + 32 = 462 and ends on SUNK. The squash is timed from LANDED, so moving
 * the contact moves it too: flattest at 0.59 with 0.66 high and 1.26 wide, back to 1 at 1.04. The
 * ears stay swept until contact and start to swing 0.05 later.
 */
const land: Animation = {
  moves: {
    ...holding(),
    figure: {
      x: [
        [0, -110],
        [LANDED, 0, 'line'],
      ],
      y: [
        [0, 430 + SUNK],
        [LANDED, SUNK, 'in'],
        [1.3, SUNK],
      ],
      high: [
        [0, 1.12],
        [LANDED, 1.16],
        [LANDED + 0.07, 0.66, 'out'],
        [LANDED + 0.24, 1.1, 'soft'],
        [LANDED + 0.4, 0.97, 'soft'],
        [LANDED + 0.52, 1, 'soft'],
      ],
      wide: [
        [0, 0.92],
        [LANDED, 0.9],
        [LANDED + 0.07, 1.26, 'out'],
        [LANDED + 0.24, 0.94, 'soft'],
        [LANDED + 0.4, 1.02, 'soft'],
        [LANDED + 0.52, 1, 'soft'],
      ],
    },
    head: { look: [[0, moods.joy]] },
    earL: { turn: [[0, -16], [LANDED, -16], ...settle(LANDED + 0.05, 0.7, 50, { swings: 2 })] },
    earR: { turn: [[0, 16], [LANDED, 16], ...settle(LANDED + 0.05, 0.7, -50, { swings: 2 })] },
  },
};

const CHEER = 1.1;
/**
 * Height through one cheer, where a value below 0 means bent knees. It starts and ends at 0, so
 * that one round joins the next without a jerk.
 */
const hop: Key[] = [
  [0, 0],
  [0.1, -6, 'soft'],
  [0.32, 34, 'out'],
  [0.54, 0, 'in'],
  [0.6, -7, 'out'],
  [0.78, 0, 'soft'],
  [CHEER, 0],
];
/**
 * The curve is split at the ground: the figure gets what lies above 0, the hips what lies below.
 * At 0.32 the value 34 puts the figure at 32 + 34 = 66 and the hips at 0; at 0.1 the value -6
 * leaves the figure on 32 and lowers the hips by 6. Given whole to the figure, it would push the
 * feet into the podium. The sign adds 0.3 of the jump, 10.2 at the peak.
 */
const cheer: Animation = {
  moves: {
    figure: { y: hop.map(([time, value, way]): Key => [time, SUNK + Math.max(0, value), way]) },
    hips: { y: hop.map(([time, value, way]): Key => [time, Math.min(0, value), way]) },
    head: { look: [[0, moods.joy]], turn: wave(5, CHEER) },
    earL: { turn: wave(15, CHEER, { turns: 2, phase: 0.2 }) },
    earR: { turn: wave(-15, CHEER, { turns: 2, phase: 0.2 }) },
    ...holding(6, CHEER),
    sign: {
      y: hop.map(([time, value, way]): Key => [time, Math.max(0, value) * 0.3, way]),
      turn: wave(4, CHEER),
    },
  },
};

/** How far the ears hang down. */
const dejected = { earL: 78, earR: -78 };
/**
 * The grief spreads in steps: the face is sad by 0.35, the ears drop between 0.45 and 0.85, and
 * the sign sags from 0.7. The last values (height 0.95, head turned 5 and lowered 7, ears at
 * `dejected`, sign at -7 and -8) are also in `mourn`; change both together, or the pose jumps
 * between them.
 */
const sink: Animation = {
  moves: {
    figure: {
      y: [[0, 10]],
      high: [
        [0, 1],
        [0.5, 1],
        [0.8, 0.93, 'soft'],
        [1.3, 0.95, 'soft'],
      ],
    },
    head: {
      look: [
        [0, moods.calm],
        [0.35, moods.sad],
      ],
      turn: [
        [0, 0],
        [0.35, 0],
        [0.5, 10, 'soft'],
        [0.65, -10, 'soft'],
        [0.8, 8, 'soft'],
        [1.1, 5, 'soft'],
        [1.3, 5],
      ],
      y: [
        [0, 0],
        [0.5, 0],
        [0.9, -7, 'soft'],
      ],
    },
    ...Object.fromEntries(
      Object.entries(dejected).map(([name, turn]) => [
        name,
        {
          turn: [
            [0, 0],
            [0.45, 0],
            [0.85, turn, 'over'],
          ],
        },
      ]),
    ),
    ...holding(),
    sign: {
      turn: [
        [0, 0],
        [0.7, 0],
        [0.95, -7, 'over'],
      ],
      y: [
        [0, 0],
        [0.7, 0],
        [0.95, -8, 'over'],
      ],
    },
  },
};

const SIGH = 2.4;
/**
 * One tear within a round of SIGH, falling 58 in 0.7 seconds. It is transparent again when it
 * reaches the bottom and stays so to the end, so its return to the start is not seen. `at` must
 * not exceed SIGH - 0.7 = 1.7, or the keys would run out of order.
 */
const drip = (at: number): Motion => ({
  y: [
    [0, 0],
    [at, 0],
    [at + 0.7, -58, 'in'],
    [SIGH, -58],
  ],
  alpha: [
    [0, 0],
    [at, 0],
    [at + 0.12, 1, 'line'],
    [at + 0.55, 1],
    [at + 0.7, 0, 'line'],
    [SIGH, 0],
  ],
});
/**
 * The two tears take turns: the left one falls from 0.2 to 0.9, the right one from 1.3 to 2.0,
 * both within the 2.4 seconds of a round.
 */
const mourn: Animation = {
  moves: {
    figure: { y: [[0, 10]], high: wave(0.012, SIGH, { middle: 0.95 }) },
    head: {
      look: [
        [0, moods.sad],
        [1.5, moods.blink],
        [1.66, moods.sad],
      ],
      turn: wave(3, SIGH, { middle: 5 }),
      y: [[0, -7]],
    },
    earL: { turn: wave(3, SIGH, { middle: dejected.earL }) },
    earR: { turn: wave(-3, SIGH, { middle: dejected.earR }) },
    ...holding(),
    sign: { turn: wave(1.5, SIGH, { middle: -7 }), y: [[0, -8]] },
    tearL: drip(0.2),
    tearR: drip(1.3),
  },
};

const WAIT = 3.6;
/**
 * One question mark that rises 42 and is gone 1.1 seconds after `at`. `wait` calls it with 0.4 and
 * 1.9, so the left mark is gone at 1.5 before the right one appears, and each comes up at about
 * the time the head turns.
 */
const ask = (at: number): Motion => ({
  y: [
    [0, 0],
    [at, 0],
    [at + 1.1, 42, 'out'],
    [WAIT, 42],
  ],
  turn: wave(10, WAIT, { turns: 4 }),
  alpha: [
    [0, 0],
    [at, 0],
    [at + 0.2, 1, 'line'],
    [at + 0.8, 1],
    [at + 1.1, 0, 'line'],
    [WAIT, 0],
  ],
});
/** Looks to both sides and taps a foot. */
const wait: Animation = {
  moves: {
    ...holding(2, WAIT),
    hips: { y: wave(1.4, WAIT, { turns: 3 }) },
    head: {
      look: [
        [0, moods.calm],
        [0.9, moods.blink],
        [1.02, moods.calm],
        [2.7, moods.blink],
        [2.82, moods.calm],
      ],
      turn: [
        [0, 0],
        [0.5, 8, 'soft'],
        [1.3, 8],
        [1.9, -8, 'soft'],
        [2.8, -8],
        [3.3, 0, 'soft'],
        [WAIT, 0],
      ],
      x: [
        [0, 0],
        [0.5, -4, 'soft'],
        [1.3, -4],
        [1.9, 4, 'soft'],
        [2.8, 4],
        [3.3, 0, 'soft'],
        [WAIT, 0],
      ],
    },
    earL: { turn: wave(5, WAIT, { turns: 2 }) },
    earR: {
      turn: [
        [0, 0],
        [1.8, 0],
        [2, -34, 'soft'],
        [2.5, -34],
        [2.8, 0, 'over'],
        [WAIT, 0],
      ],
    },
    legR: {
      turn: [
        [0, 0],
        ...[0.2, 0.55, 0.9, 2, 2.35, 2.7].flatMap((at): Key[] => [
          [at, 0],
          [at + 0.14, 17, 'out'],
          [at + 0.24, 0, 'in'],
        ]),
        [WAIT, 0],
      ],
    },
    questionL: ask(0.4),
    questionR: ask(1.9),
  },
};

/** The player on the ladder; the client writes the rank into the slot "wait2". */
export const climber: Skeleton = {
  parts: {
    figure: { y: TOP },
    ...standOn('figure', {
      questionL: { x: -66, y: 176, picture: question, alpha: 0 },
      questionR: { x: 66, y: 176, picture: question, alpha: 0 },
      ...climberBody(),
    }),
  },
  animations: {
    up_jump: takeOff,
    up_down: land,
    up_idle1: cheer,
    taotai: sink,
    taotai2: mourn,
    daiding: wait,
  },
};

/**
 * A function declaration, because `climber` calls it further up while the module loads; a constant
 * arrow function would not be ready then.
 */
function climberBody(): Skeleton['parts'] {
  // Arms and hands are taken out and put back after the rest, since an object keeps such keys in
  // the order of insertion. They thus follow the head and the tears and precede the sign, with the
  // paws last. The rank slot and the paws hang on `sign`, so they go along when it tilts.
  const { armL, handL, armR, handR, ...rest } = rabbit();
  return {
    ...rest,
    tearL: { on: 'head', x: -21, y: 32, picture: tear, alpha: 0 },
    tearR: { on: 'head', x: 21, y: 32, picture: tear, alpha: 0 },
    armL,
    armR,
    handL,
    handR,
    sign: { on: 'body', y: 12, picture: board },
    wait2: { on: 'sign', y: 2, picture: pending },
    pawL: { on: 'sign', x: -70, y: -6, picture: paw },
    pawR: { on: 'sign', x: 70, y: -6, picture: paw },
  };
}
