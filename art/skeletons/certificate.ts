/*
 * Presents a tournament result in one of three forms: a plaque with a guest, a medal on a strap,
 * or a scroll with a seal. Each form has an entrance that plays once and an idle animation of LOOP
 * seconds to follow it. The idle one has to take up the pose in which the entrance ends, or the
 * picture jumps at the change. All forms live in one skeleton, and parts that do not belong to the
 * running form stay at alpha 0. The plaque and the medal share one number part, which each
 * animation places itself.
 */
import { paint } from '../draw/paints';
import { around } from '../draw/ring';
import { caption } from '../draw/surface';
import { picture } from '../recipe';
import { color } from '../theme';
import { confetti, glow, spark, swarm } from './effects';
import { cycle, dice, type Key, settle, wave } from './motion';
import { type Animation, type Motion, type Skeleton, standOn } from './rig';

/** A slot that the client fills with a picture of this size. */
const blank = (name: string, width: number, height: number) => picture(name, width, height, () => '');

/**
 * Twelve wedges meet in the middle. The gradient uses user space with its centre at 0, 0, so after
 * the translation it fades from the middle of the whole star; measured by bounding box, each wedge
 * would get a gradient of its own.
 */
const rays = picture(
  'rays.png',
  300,
  300,
  () => `
  <defs><radialGradient id="fade" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="146"><stop stop-color="#ffe9b0" stop-opacity=".8"/><stop offset="1" stop-color="#ffe9b0" stop-opacity="0"/></radialGradient></defs>
  <g transform="translate(150 150)" fill="url(#fade)">${around(12, 0, (_x, _y, angle) => `<path d="M-20 -146L0 0L20 -146Z" transform="rotate(${angle})"/>`)}</g>`,
);

/**
 * The two characters stand at 76 and 254, equally far from the middle at 165, and leave a gap for
 * the number. Board and number both sit at y -98, so they must be moved together.
 */
const plaque = picture(
  'plaque.png',
  330,
  104,
  () => `
  <path d="M14 16H316L300 52L316 92H14L30 52Z" fill="${color.night}" opacity=".45"/><path d="M14 8H316L300 48L316 88H14L30 48Z" fill="${paint.brass}"/><path d="M28 15H302L290 48L302 81H28L40 48Z" fill="#7a1c14"/>
  ${caption('第', 76, 48, { size: 42, family: 'title', fill: color.glow })}${caption('名', 254, 48, { size: 42, family: 'title', fill: color.glow })}`,
);

const ribbon = picture(
  'ribbon.png',
  250,
  84,
  () => `
  <path d="M4 26H52V76H4L18 51ZM246 26H198V76H246L232 51Z" fill="#8c1f17"/><path d="M34 12H216V62H34Z" fill="${paint.cinnabar}"/><path d="M34 62L52 76V62ZM216 62L198 76V62Z" fill="#5c100c"/>
  <path d="M38 17H212M38 57H212" stroke="${color.lamp}" stroke-width="2.5"/>${caption('冠军', 125, 37, { size: 36, family: 'title', fill: color.glow, spacing: 10 })}`,
);

/**
 * The caption stands in the upper part to leave the middle free for the number. The 18 beads lie
 * at radius 97, between the dark disc of 84 and the rim of 109.
 */
const medal = picture(
  'medal.png',
  250,
  250,
  () => `
  <circle cx="125" cy="130" r="114" fill="${color.night}" opacity=".4"/>
  <g transform="translate(125 124)"><g fill="#c98b37">${around(24, 0, (_x, _y, angle) => `<path d="M-13 -106Q0 -126 13 -106Z" transform="rotate(${angle})"/>`)}</g></g>
  <circle cx="125" cy="124" r="109" fill="${paint.coin}"/><circle cx="125" cy="124" r="109" fill="none" stroke="#a65f14" stroke-width="3"/><circle cx="125" cy="124" r="84" fill="#8c1f17" stroke="#ffe9b0" stroke-width="5"/>
  ${caption('名次', 125, 70, { size: 26, family: 'title', fill: color.lamp })}
  <g transform="translate(125 124)" fill="#b3661a">${around(18, 97, (x, y) => `<circle cx="${x}" cy="${y}" r="3.5"/>`)}</g><path d="M40 82C52 56 74 40 98 33" fill="none" stroke="#fff" stroke-opacity=".8" stroke-width="7" stroke-linecap="round"/>`,
);
/**
 * Pinned at its top like the hook it hangs on. The bands end at 236 and the medal is attached 232
 * below the hook, so they overlap by a little and no gap shows.
 */
const strap = picture(
  'strap.png',
  110,
  240,
  () =>
    `<path d="M4 0H44L74 236H36Z" fill="#a52a1e"/><path d="M106 0H66L36 236H74Z" fill="${color.cinnabar}"/><path d="M86 0L55 236" stroke="${color.lamp}" stroke-width="7"/>`,
);

/**
 * Pinned at the top edge, so that growing "high" unrolls it downwards. The dark panel has its
 * middle at (200, 144); with the scroll at y 206 this is 62, the place of number_jz.
 */
const scroll = picture(
  'scroll.png',
  400,
  270,
  () => `
  <rect x="16" y="4" width="368" height="262" fill="${paint.cream}"/><rect x="30" y="18" width="340" height="234" fill="none" stroke="${color.brass}" stroke-width="4"/><rect x="38" y="26" width="324" height="218" fill="none" stroke="${color.brass}" stroke-opacity=".5" stroke-width="1.5"/>
  ${caption('参赛证书', 200, 66, { size: 46, family: 'title', fill: '#a52a1e', spacing: 6 })}
  <rect x="70" y="102" width="260" height="84" rx="10" fill="#7a1c14"/>${caption('第', 104, 144, { size: 36, family: 'title', fill: color.glow })}${caption('名', 296, 144, { size: 36, family: 'title', fill: color.glow })}
  ${caption('再接再厉', 150, 218, { size: 26, fill: '#5e3a22' })}`,
);
/**
 * The same picture is used for the upper and the lower rod.
 */
const rod = picture(
  'rod.png',
  440,
  34,
  () =>
    `<rect x="18" y="3" width="404" height="28" rx="8" fill="${paint.wood}"/><path d="M26 9H414" stroke="#d99a63" stroke-width="3"/><rect x="1" y="6" width="20" height="22" rx="7" fill="${paint.brass}"/><rect x="419" y="6" width="20" height="22" rx="7" fill="${paint.brass}"/>`,
);
/**
 * The characters read 参与光荣, row by row. There is no background, so the paper shows through like
 * under a real stamp.
 */
const seal = picture(
  'seal.png',
  84,
  84,
  () =>
    `<rect x="5" y="5" width="74" height="74" rx="10" fill="none" stroke="${color.cinnabar}" stroke-width="6"/>${caption('参', 26, 28, { size: 28, family: 'title', fill: color.cinnabar })}${caption('与', 58, 28, { size: 28, family: 'title', fill: color.cinnabar })}${caption('光', 26, 58, { size: 28, family: 'title', fill: color.cinnabar })}${caption('荣', 58, 58, { size: 28, family: 'title', fill: color.cinnabar })}`,
);

/**
 * Length of the idle animations in seconds. Each track in them has to end as it began, which is
 * why waves make whole numbers of turns and rotations are multiples of 360.
 */
const LOOP = 4;
/**
 * Hidden until "at", then faded in over 0.1 seconds and left visible, because the idle animation
 * goes on from there.
 */
const from = (at: number, alpha = 1): Key[] => [
  [0, 0],
  [at, 0],
  [at + 0.1, alpha, 'line'],
];

/** Where the number stands on the plaque and on the medal. */
const onPlaque: Motion = { y: [[0, -98]], size: [[0, 0.62]] };
/**
 * The number is no child of the hook, so its swing is worked out by hand. It stands 354 below the
 * hook, 400 - 46, and sin 24° × 354 is about 144, the sideways swing in award. The idle 2.4
 * degrees give about 15 in the same way. A change of hook, height or angle needs new values for x.
 */
const onMedal: Motion = { y: [[0, 46]], size: [[0, 0.8]] };
/** The medal swings out, and the number with it. */
const SWING = { seconds: 1.9, swings: 2.5 };

/**
 * Sways by 14 degrees and keeps the 0.9 that the entrances fade the rays in to.
 */
const light: Motion = { turn: wave(14, LOOP), alpha: [[0, 0.9]] };

/**
 * One roller serves both stars and paper, so an added or removed roll among the stars also changes
 * the numbers the paper gets.
 */
const roll = dice(31);
const shine = swarm('shine', 9, (i) => {
  // The starts are about 0.36 seconds apart. The last star begins at 2.84 and is gone at 3.59,
  // before the loop starts again; the 0.8 taken off makes room for the 0.75 seconds a star lives.
  const at = (i / 9) * (LOOP - 0.8);
  return {
    part: { x: roll(-190, 190), y: roll(-60, 210), picture: spark, zoom: roll(0.8, 1.6), alpha: 0 },
    motion: {
      size: [
        [0, 0.2],
        [at, 0.2],
        [at + 0.35, 1, 'out'],
        [at + 0.75, 0.2, 'in'],
        [LOOP, 0.2],
      ],
      turn: [
        [0, 0],
        [LOOP, 360, 'line'],
      ],
      alpha: [
        [0, 0],
        [at, 0],
        [at + 0.1, 1, 'line'],
        [at + 0.6, 1],
        [at + 0.75, 0, 'line'],
        [LOOP, 0],
      ],
    },
  };
});
/**
 * Each piece falls from 390 to -390 from its own point in the cycle: 0, 0.618, 0.246, 0.864 and so
 * on, which scatters neighbours without rolling. The remainder keeps the value below 0.99. At
 * least five confetti pictures are needed.
 */
const rain = swarm('paper', 24, (i) => ({
  part: { x: roll(-380, 380), picture: confetti[i % 5], zoom: 1.1, alpha: 0 },
  motion: {
    x: wave(roll(8, 30), LOOP, { turns: 2, phase: roll(0, 1) }),
    y: cycle(390, -390, LOOP, (i * 0.618) % 0.99),
    turn: [
      [0, 0],
      [LOOP, i % 2 ? 720 : -720, 'line'],
    ],
    high: wave(0.9, LOOP, { turns: 5, phase: roll(0, 1) }),
    alpha: [[0, 1]],
  },
}));

/** The guest with the prize jumps up behind the plaque; for the first place a ribbon unrolls. */
const honour: Animation = {
  moves: {
    rays: {
      size: [
        [0, 0.2],
        [0.4, 1, 'over'],
      ],
      turn: [
        [0, -40],
        [1.5, 0, 'out'],
      ],
      alpha: from(0, 0.9),
    },
    rw_12_01: {
      y: [
        [0, -160],
        [0.15, -160],
        [0.48, 26, 'out'],
        [0.68, 0, 'in'],
        ...settle(0.68, 0.5, -7, { swings: 1 }).slice(1),
      ],
      high: [
        [0, 1.15],
        [0.48, 1.06],
        [0.7, 0.9, 'soft'],
        [0.85, 1.04, 'soft'],
        [1, 1, 'soft'],
      ],
      alpha: from(0.15),
    },
    board: {
      size: [
        [0, 0.2],
        [0.5, 0.2],
        [0.76, 1, 'over'],
      ],
      alpha: from(0.5),
    },
    number: {
      y: [[0, -98]],
      size: [
        [0, 0.1],
        [0.66, 0.1],
        [0.86, 0.62, 'over'],
      ],
      alpha: from(0.66),
    },
    ribbon: {
      wide: [
        [0, 0],
        [0.8, 0],
        [1.1, 1, 'over'],
      ],
      alpha: from(0.8),
    },
    five: { alpha: from(1) },
  },
};
/**
 * Stars and paper join here and have no moves in the entrance. Alpha is set again for each part
 * because the skeleton itself starts them hidden.
 */
const honourLoop: Animation = {
  moves: {
    ...shine.moves,
    ...rain.moves,
    rays: light,
    rw_12_01: { y: wave(5, LOOP, { turns: 2 }), turn: wave(2, LOOP), alpha: [[0, 1]] },
    board: { alpha: [[0, 1]] },
    number: { ...onPlaque, alpha: [[0, 1]] },
    ribbon: { high: wave(0.03, LOOP, { turns: 2, middle: 1 }), alpha: [[0, 1]] },
    five: { alpha: [[0, 1]] },
  },
};

/** A medal comes down on its strap and swings out. */
const award: Animation = {
  moves: {
    rays: {
      size: [
        [0, 0.2],
        [0.5, 0.9, 'over'],
      ],
      alpha: from(0.3, 0.9),
    },
    hook: {
      y: [
        [0, 420],
        [0.42, 0, 'over'],
      ],
      turn: settle(0, SWING.seconds, 24, SWING),
    },
    strap: { alpha: from(0) },
    medal: { alpha: from(0) },
    number: {
      ...onMedal,
      x: settle(0, SWING.seconds, 144, SWING),
      turn: settle(0, SWING.seconds, 24, SWING),
      size: [
        [0, 0.1],
        [0.55, 0.1],
        [0.8, 0.8, 'over'],
      ],
      alpha: from(0.55),
    },
  },
};
/**
 * The size of 0.9 repeats the end of the entrance, since "light" sets just turn and alpha. Hook
 * and number must swing with the same angle and period, or the number slides off the medal.
 */
const awardLoop: Animation = {
  moves: {
    ...shine.moves,
    rays: { ...light, size: [[0, 0.9]] },
    hook: { turn: wave(2.4, LOOP) },
    strap: { alpha: [[0, 1]] },
    medal: { alpha: [[0, 1]] },
    number: { ...onMedal, x: wave(15, LOOP), turn: wave(2.4, LOOP), alpha: [[0, 1]] },
  },
};

/**
 * The moment the scroll is fully open; the number on it starts to appear then, and the seal
 * follows at 1.
 */
const OPEN = 0.75;
/**
 * The way of the lower rod. It shares start, end and easing with the "high" of the scroll, so the
 * rod stays on the paper's edge: half open, the rod is at -129 and the edge, 0.51 of 270, at about
 * -138. Changing one of the two without the other tears them apart.
 */
const bottom = (width: number): Key[] => [
  [0, 0],
  [0.2, 0],
  [OPEN, width, 'over'],
];
/** A scroll rolls open and gets its seal. */
const paper: Animation = {
  moves: {
    scroll: {
      high: [
        [0, 0.02],
        [0.2, 0.02],
        [OPEN, 1, 'over'],
      ],
      alpha: from(0),
    },
    rodTop: {
      size: [
        [0, 0.2],
        [0.2, 1, 'over'],
      ],
      alpha: from(0),
    },
    rodBottom: {
      size: [
        [0, 0.2],
        [0.2, 1, 'over'],
      ],
      y: bottom(-258),
      alpha: from(0),
    },
    number_jz: {
      alpha: from(OPEN),
      size: [
        [0, 0.1],
        [OPEN, 0.1],
        [OPEN + 0.2, 1, 'over'],
      ],
    },
    seal: {
      size: [
        [0, 2.4],
        [1, 2.4],
        [1.14, 0.92, 'in'],
        [1.26, 1, 'soft'],
      ],
      alpha: from(1),
    },
  },
};
/**
 * The lower rod bobs by 2 around -258, where the entrance leaves it. The other parts rest in the
 * pose the skeleton gives them and need nothing but their alpha.
 */
const paperLoop: Animation = {
  moves: {
    scroll: { alpha: [[0, 1]] },
    rodTop: { alpha: [[0, 1]] },
    rodBottom: { y: wave(2, LOOP, { middle: -258 }), alpha: [[0, 1]] },
    number_jz: { alpha: [[0, 1]] },
    seal: { alpha: [[0, 1]] },
  },
};

/**
 * What a player gets at the end of a tournament. The client puts the rank into "number" or "number_jz" (light letters on
 * dark red), the guest of the first three places into "rw_12_01", and clears "ribbon" and "five" below the first.
 */
export const certificate: Skeleton = {
  parts: {
    glow: { y: 70, picture: glow, zoom: 6, isLight: true },
    rays: { y: 80, picture: rays, zoom: 1.8, alpha: 0 },
    rw_12_01: { y: 86, picture: blank('rw_12_01.png', 240, 260), zoom: 1.25, alpha: 0 },
    board: { y: -98, picture: plaque, alpha: 0 },
    ribbon: { y: 236, picture: ribbon, alpha: 0 },
    five: { y: 292, picture: blank('five.png', 120, 60), alpha: 0 },
    hook: { y: 400 },
    strap: { on: 'hook', picture: strap, pin: [55, 0], alpha: 0 },
    medal: { on: 'hook', y: -232, picture: medal, pin: [125, 14], alpha: 0 },
    number: { picture: blank('number.png', 200, 120), alpha: 0 },
    // Nothing else hangs below it.
    paper: { y: -122, size: 1.38 },
    ...standOn('paper', {
      scroll: { y: 206, picture: scroll, pin: [200, 0], alpha: 0 },
      rodBottom: { y: 206, picture: rod, alpha: 0 },
      rodTop: { y: 206, picture: rod, alpha: 0 },
      number_jz: { y: 62, picture: blank('number_jz.png', 200, 120), zoom: 0.62, alpha: 0 },
      seal: { x: 130, y: 0, turn: -9, picture: seal, zoom: 0.85, alpha: 0 },
    }),
    ...shine.parts,
    ...rain.parts,
  },
  animations: {
    jiesuan: honour,
    jiesuan_idle: honourLoop,
    jiangpai: award,
    jiangpai_idle: awardLoop,
    jiangzhuang: paper,
    jiangzhuang_idle: paperLoop,
  },
};
