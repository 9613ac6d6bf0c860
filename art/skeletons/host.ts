/*
 * Builds the panda that stands in the lobby with a tea tray, and its idle animation. guest
 * supplies the body parts, which are then given new arm angles and joined by tray, pot, steam and
 * shade. The tray hangs on the body and the pot on the tray, so the sway of the body carries them
 * along. Keys that start and end on the same value let the idle run again without a jump.
 */
import { heads } from '../draw/animals';
import { paint } from '../draw/paints';
import { picture } from '../recipe';
import { color } from '../theme';
import { type Swarm, swarm } from './effects';
import { guest, headPicture } from './guest';
import { type Key, wave } from './motion';
import type { Skeleton } from './rig';

/** How large the host stands in the lobby. */
const SCALE = 1.75;
/**
 * Length of one round. Keys written out by hand, such as the wave of the arm, must come back to
 * their first value by then.
 */
const SECONDS = 8;

/**
 * guest gets mark as its fur, so the paws are dark while the head is drawn with all three colours.
 */
const fur = { main: '#fffaf0', light: '#ffffff', mark: '#2d2c38' };
const head = headPicture('host.png', () => heads.panda(fur), SCALE);
/**
 * Dark discs cover the eyes at -11 and 11, and a light arc on each draws the closed lid.
 */
const lids = `${[-11, 11].map((x) => `<circle cx="${x}" cy="0" r="4.4" fill="${fur.mark}"/><path d="M${x - 3.6} .6Q${x} 3.8 ${x + 3.6} .6" fill="none" stroke="#fff6e4" stroke-width="1.7" stroke-linecap="round"/>`).join('')}`;
/**
 * Same size and scale as the open-eyed head, so changing between them in look does not shift the
 * face. It is also handed to guest under moods; a blink lasts 0.12.
 */
const blink = headPicture('host_blink.png', () => heads.panda(fur) + lids, SCALE);

/** Pieces of 1 are as large as on the small pictures of the guests. */
const prop = (name: string, width: number, height: number, marks: string) =>
  picture(
    name,
    Math.ceil(width * SCALE),
    Math.ceil(height * SCALE),
    () => `<g transform="scale(${SCALE})">${marks}</g>`,
  );

/**
 * The foot of the pot lies at y 52, where host pins it, so it stands on the tray. Pins are
 * multiplied by SCALE because prop enlarges the drawing.
 */
const pot = prop(
  'teapot.png',
  92,
  56,
  `<path d="M66 20C86 18 86 44 64 44" fill="none" stroke="#a8322a" stroke-width="6.5"/><path d="M26 26L6 12L2 18L20 40Z" fill="#a8322a"/>
  <path d="M20 32C20 8 70 8 70 32C70 46 62 52 45 52C28 52 20 46 20 32Z" fill="${paint.cinnabar}"/><path d="M27 18Q45 7 63 18" fill="none" stroke="${color.lamp}" stroke-width="3.2"/><circle cx="45" cy="8" r="5.5" fill="${color.lamp}"/>
  <path d="M30 34Q45 44 60 34" fill="none" stroke="${color.lamp}" stroke-width="2.6" stroke-linecap="round"/><ellipse cx="31" cy="26" rx="5" ry="8" transform="rotate(24 31 26)" fill="#fff" opacity=".25"/>`,
);
const tray = prop(
  'tray.png',
  116,
  20,
  `<path d="M4 3H112L104 15H12Z" fill="${paint.wood}" stroke="${color.umber}" stroke-width="1.6"/><path d="M8 5H108" stroke="#d99a63" stroke-width="2"/>`,
);
/**
 * Pinned near its lower end, at [13, 46], so that a change in height lets it grow upwards from the
 * pot.
 */
const steam = prop(
  'steam.png',
  26,
  50,
  `<path d="M12 46C2 34 22 28 12 16C8 11 12 6 15 3" fill="none" stroke="#fff" stroke-opacity=".8" stroke-width="5" stroke-linecap="round"/>`,
);
const shade = prop(
  'floor_shade.png',
  140,
  26,
  `<ellipse cx="70" cy="13" rx="69" ry="12" fill="${color.night}" opacity=".4"/>`,
);

/**
 * Three wisps at -8, 1 and 10 across the pot, each rising three times in a round.
 */
const vapour: Swarm = swarm('steam', 3, (i) => {
  const turns = 3;
  const time = SECONDS / turns;
  // Repeats one rise for each turn, shifted by time, which is about 2.667. The values must end
  // 0.01 before that, so that the jump back to the start has its own moment and the keys stay in
  // order. The wisp is invisible at both ends, so the jump is not seen; the last copy ends at
  // 7.99.
  const keys = (values: Key[]): Key[] =>
    Array.from({ length: turns }, (_, k) =>
      values.map(([at, ...rest]): Key => [at + k * time, ...rest]),
    ).flat();
  // Staggers the wisps by 0, 0.667 and 1.333. The last is then fully visible at 1.833, still well
  // before its end at 2.657.
  const delay = (i * time) / 4;
  return {
    part: {
      on: 'pot',
      x: (-8 + i * 9) * SCALE,
      y: 32 * SCALE,
      picture: steam,
      pin: [13 * SCALE, 46 * SCALE],
      alpha: 0,
    },
    motion: {
      y: keys([
        [0, -6],
        [delay, -6],
        [time - 0.01, 46, 'line'],
      ]),
      high: keys([
        [0, 0.5],
        [delay, 0.5],
        [time - 0.01, 1.1, 'out'],
      ]),
      alpha: keys([
        [0, 0],
        [delay, 0],
        [delay + 0.5, 0.85, 'soft'],
        [time - 0.01, 0, 'soft'],
      ]),
    },
  };
});

/**
 * The head part is renamed to face because head already holds the picture. host overrides only the
 * turn of arms and hands and keeps their pins and parents. Moves add to these turns: the waving
 * arm goes from 26 to 130, and its hand swings between 30 and -18.
 */
const {
  legL,
  legR,
  hips,
  body,
  head: face,
  armL,
  handL,
  armR,
  handR,
} = guest({
  fur: fur.mark,
  cloth: '#1f7361',
  trim: '#ffe0a0',
  head,
  moods: [blink],
  scale: SCALE,
});

/** The host of the lobby with his tea; the origin lies between his feet. */
export const host: Skeleton = {
  parts: {
    shade: { y: 8, picture: shade },
    legL,
    legR,
    hips,
    body,
    ...vapour.parts,
    head: face,
    tray: { on: 'body', y: 6 * SCALE, picture: tray },
    pot: { on: 'tray', y: 4 * SCALE, picture: pot, pin: [45 * SCALE, 52 * SCALE] },
    armL: { ...armL, turn: -26 },
    handL: { ...handL, turn: 62 },
    armR: { ...armR, turn: 26 },
    handR: { ...handR, turn: -62 },
  },
  animations: {
    idle: {
      moves: {
        ...vapour.moves,
        body: {
          high: wave(0.012, SECONDS, { turns: 3, middle: 1.006 }),
          turn: wave(1.3, SECONDS),
        },
        head: {
          turn: [
            [0, 0],
            [1.4, 4, 'soft'],
            [2.3, 4],
            [3.1, -5, 'soft'],
            [4.6, -5],
            [5.2, 7, 'soft'],
            [6.4, 7],
            [7.2, 0, 'soft'],
            [SECONDS, 0],
          ],
          y: wave(2, SECONDS, { turns: 3, phase: 0.1 }),
          look: [
            [0, head],
            [2.5, blink],
            [2.62, head],
            [5.0, blink],
            [5.12, head],
            [5.3, blink],
            [5.42, head],
          ],
        },
        tray: { turn: wave(-1.6, SECONDS, { turns: 2 }), y: wave(1.5, SECONDS, { turns: 3, phase: 0.2 }) },
        // Half-way through he lifts a hand and waves.
        armR: {
          turn: [
            [0, 0],
            [4.6, 0],
            [5.1, 104, 'over'],
            [6.5, 104],
            [7.1, 0, 'soft'],
            [SECONDS, 0],
          ],
        },
        handR: {
          turn: [
            [0, 0],
            [4.6, 0],
            [5.1, 62, 'soft'],
            [5.35, 92, 'soft'],
            [5.6, 44, 'soft'],
            [5.85, 92, 'soft'],
            [6.1, 44, 'soft'],
            [6.4, 74, 'soft'],
            [7.1, 0, 'soft'],
            [SECONDS, 0],
          ],
        },
      },
    },
  },
};
