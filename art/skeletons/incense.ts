/*
 * Builds the rabbit's three bows before a burner with three smoking sticks. Rabbit and altar both
 * stand on scene, so the size keys of scene make everything pop up and vanish together. The bows
 * list sets the rhythm for head, hips, body, ears and eyes, while the smoke runs on a timing of
 * its own.
 */
import { paint } from '../draw/paints';
import { picture } from '../recipe';
import { color } from '../theme';
import { dust, glow, swarm } from './effects';
import { dice, type Key, wave } from './motion';
import { moods, rabbit } from './rabbit';
import { type Motion, type Skeleton, standOn } from './rig';

const SECONDS = 3.9;
/**
 * The scene starts to shrink here and is gone at SECONDS. Smoke and bows have to be over by then.
 */
const GONE = 3.65;

/**
 * Its feet end at y 88, where the part is pinned, so it stands on the altar's origin.
 */
const burner = picture(
  'burner.png',
  130,
  90,
  () => `
  <path d="M14 34C2 26 2 12 14 12M116 34C128 26 128 12 116 12" fill="none" stroke="${color.brassDark}" stroke-width="9"/><path d="M14 34C2 26 2 12 14 12M116 34C128 26 128 12 116 12" fill="none" stroke="${color.brass}" stroke-width="4.5"/>
  <path d="M26 66L18 88H34L40 70ZM104 66L112 88H96L90 70Z" fill="${color.brassDark}"/><path d="M10 22H120C120 56 102 76 65 76C28 76 10 56 10 22Z" fill="${paint.brass}"/>
  <ellipse cx="65" cy="21" rx="56" ry="11" fill="${color.brassDark}"/><ellipse cx="65" cy="20" rx="48" ry="8" fill="#d8c9b4"/>
  <circle cx="65" cy="50" r="14" fill="${color.cinnabar}" stroke="${color.lamp}" stroke-width="3"/><path d="M58 50H72M65 43V57" stroke="${color.lamp}" stroke-width="3.6" stroke-linecap="round"/><path d="M22 38C26 52 32 60 40 65" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="4" stroke-linecap="round"/>`,
);
/**
 * The glowing tip is at y 9 and the pin at y 92, so a stick leans about its foot. The tip is 83
 * above the pin, which puts it near 141 with the stick at 58; the smoke starts at 136. Move both
 * together.
 */
export const stick = picture(
  'incense.png',
  14,
  96,
  () =>
    `<path d="M7 12V94" stroke="#7a3a24" stroke-width="5.5" stroke-linecap="round"/><path d="M7 12V30" stroke="#c9b7a2" stroke-width="5.5" stroke-linecap="round"/><circle cx="7" cy="9" r="5.5" fill="#ff7a2a"/><circle cx="7" cy="9" r="2.6" fill="#fff0b0"/>`,
);

const roll = dice(6);
/** Smoke rises from each stick in turn and is carried aside. */
const smoke = swarm('smoke', 15, (i) => {
  // A new puff every 0.18, from 0.3 to 2.82.
  const at = 0.3 + (i * 2.7) / 15;
  // A puff lives 1.1 but must end by GONE; this shortens the last two, and the last still gets
  // 0.83.
  const end = Math.min(GONE, at + 1.1);
  // Goes through -17, 0 and 17, so neighbouring puffs leave from different sticks.
  const from = ((i % 3) - 1) * 17;
  return {
    part: { on: 'altar', x: from, y: 136, picture: dust, zoom: 0.34, alpha: 0 },
    motion: {
      x: [
        [0, 0],
        [at, 0],
        [at + 0.5, roll(-8, 10), 'soft'],
        [end, roll(6, 34), 'soft'],
      ],
      y: [
        [0, 0],
        [at, 0],
        [end, roll(80, 104), 'line'],
      ],
      size: [
        [0, 0.3],
        [at, 0.3],
        [end, roll(1.3, 1.9), 'out'],
      ],
      alpha: [
        [0, 0],
        [at, 0],
        [at + 0.1, 0.7, 'line'],
        [end, 0, 'soft'],
      ],
    },
  };
});

/** Three bows. */
const bows = [0.5, 1.5, 2.5];
/**
 * bent is the value at the lowest point: reached after 0.34, held until 0.54 and back to 0 after
 * 0.88. The starts in bows must therefore be at least 0.88 apart; at 1 apart there is a rest of
 * 0.12. The body needs a height rather than an offset, so 1 is added there and -0.1 becomes 0.9.
 */
const eachBow = (bent: number): Key[] => [
  [0, 0],
  ...bows.flatMap((at): Key[] => [
    [at, 0],
    [at + 0.34, bent, 'soft'],
    [at + 0.54, bent],
    [at + 0.88, 0, 'soft'],
  ]),
];
/**
 * The eyes close shortly after a bow begins and open just before it ends, for the first from 0.62
 * to 1.3. The key at 0 sets the calm face before that.
 */
const look: Motion['look'] = [
  [0, moods.calm],
  ...bows.flatMap((at): [number, typeof moods.calm][] => [
    [at + 0.12, moods.blink],
    [at + 0.8, moods.calm],
  ]),
];

/**
 * Gives stick0 to stick2 at -15, 0 and 15, turned by 5, 0 and -5 so that they fan out. The pairs
 * are made into parts with Object.fromEntries.
 */
const sticks = [-1, 0, 1].map(
  (i) =>
    [
      `stick${i + 1}`,
      { x: i * 15, y: 58, turn: -i * 5, picture: stick, pin: [7, 92] as [number, number] },
    ] as const,
);

/** The rabbit asks for better cards: it bows before three sticks of incense. */
export const incense: Skeleton = {
  parts: {
    scene: { y: -64, size: 0.78 },
    ...standOn('scene', {
      praying: { x: -44 },
      ...standOn('praying', rabbit('#3c5a8c', '#fff0c8')),
      altar: { x: 76, size: 0.8 },
      ...standOn('altar', {
        ...Object.fromEntries(sticks),
        shine: { y: 138, picture: glow, zoom: 0.8, isLight: true },
        ...smoke.parts,
        burner: { picture: burner, pin: [65, 88] },
      }),
    }),
  },
  animations: {
    animation: {
      moves: {
        ...smoke.moves,
        scene: {
          size: [
            [0, 0],
            [0.24, 1, 'over'],
            [GONE, 1],
            [SECONDS, 0, 'windup'],
          ],
        },
        shine: { size: wave(0.12, SECONDS, { turns: 9, middle: 1 }) },
        head: { look, y: eachBow(-12), turn: eachBow(-14) },
        hips: { turn: eachBow(-17) },
        body: { high: eachBow(-0.1).map(([time, value, way]): Key => [time, 1 + value, way]) },
        earL: { turn: eachBow(26) },
        earR: { turn: eachBow(-26) },
        armL: { turn: [[0, 42]] },
        handL: { turn: [[0, 108]] },
        armR: { turn: [[0, -42]] },
        handR: { turn: [[0, -108]] },
      },
    },
  },
};
