/*
 * Builds the animations for things thrown between players, and the list of pictures shown on the
 * way. The art is SVG text wrapped by picture, and some drawings serve both a skeleton and flying,
 * so a change shows in both. The parts written out here start with alpha 0, and keys from seen
 * bring them in and take them out again. fling makes a ring of pieces in two halves, parts and
 * moves, which a skeleton must both spread in. Motion keys are offsets from a part's own place and
 * start at time 0, with y pointing up.
 */
import { drawSuit } from '../draw/suits';
import { picture } from '../recipe';
import { color } from '../theme';
import { flash, lettering, type Swarm, spark, swarm } from './effects';
import { dice, type Key, settle, toss } from './motion';
import type { Motion, Skeleton } from './rig';

/** What players throw at each other. Whatever flies is drawn as it flies to the left. */

export const seen = (at: number, until: number, end = until + 0.2): Key[] => [
  [0, 0],
  [at, 0],
  [at + 0.04, 1, 'line'],
  [until, 1],
  [end, 0, 'line'],
];

/** Bits that are flung out in a circle and fall. */
export const fling = (
  name: string,
  count: number,
  at: number,
  speed: number,
  picture: NonNullable<Swarm['parts'][string]['picture']>[],
): Swarm => {
  // One roll serves the whole burst, and its number comes from count and speed: 430 for the
  // hearts, 474 for the drops and 439 for the shells.
  const roll = dice(count + speed);
  return swarm(name, count, (i) => {
    // The pieces share the circle evenly and then stray by up to 0.2 radians. With 14 pieces the
    // step is 0.449, more than the 0.4 by which two neighbours can close in, so they keep their
    // order. From 16 pieces on the step is 0.393 and they may swap places.
    const angle = (i / count) * 2 * Math.PI + roll(-0.2, 0.2);
    // This one length drives x, y, turn and the fade, so a piece stops moving just as it vanishes.
    // It starts to fade after 70 percent, at 0.35 to 0.525 after the start.
    const seconds = roll(0.5, 0.75);
    // Here picture is the list handed in, not the imported function. It is used in rotation and
    // must not be empty, as the remainder by 0 would find no picture. Speed 420 carries a piece up
    // to 168 sideways. The 120 added for toss favours the upward throw: the value runs from -174
    // to 414.
    return {
      part: { picture: picture[i % picture.length], zoom: roll(0.7, 1.2), alpha: 0 },
      motion: {
        x: [
          [0, 0],
          [at, 0],
          [at + seconds, Math.cos(angle) * speed * roll(0.28, 0.4), 'out'],
        ],
        y: [[0, 0], ...toss(at, seconds, Math.sin(angle) * speed * 0.7 + 120, { gravity: 900 })],
        turn: [
          [0, 0],
          [at, 0],
          [at + seconds, roll(-300, 300), 'line'],
        ],
        alpha: seen(at, at + seconds * 0.7, at + seconds),
      },
    };
  });
};

/**
 * The smaller pink heart is painted over the cream one, which stays visible as a rim. Swapped, the
 * cream heart would hide the pink one.
 */
const heart = picture(
  'gift_heart.png',
  50,
  50,
  () => `${drawSuit('heart', 25, 25, 48, '#fff6e4')}${drawSuit('heart', 25, 25, 39, '#f0557a')}`,
);

/**
 * Drawn for a canvas of 120 by 84 at scale 1, as flying uses it. Whoever calls it with another
 * scale has to size the canvas to match, or the lips are cut off.
 */
const drawLips = (scale: number) => `
  <g transform="scale(${scale})"><path d="M6 40C20 16 36 8 48 18Q60 28 72 18C84 8 100 16 114 40C98 66 80 78 60 78C40 78 22 66 6 40Z" fill="#fff6f0"/>
  <path d="M12 40C24 20 38 13 48 22Q60 32 72 22C82 13 96 20 108 40C94 62 78 73 60 73C42 73 26 62 12 40Z" fill="#d2304f"/><path d="M12 40C34 44 48 36 60 42C72 36 86 44 108 40C88 54 74 50 60 50C46 50 32 54 12 40Z" fill="#7d1730"/>
  <path d="M34 62Q48 68 62 67" fill="none" stroke="#ff9ab0" stroke-width="5" stroke-linecap="round"/></g>`;
/**
 * 120 by 84 times 1.4 gives 168 by 117.6, rounded up to 118. Both the pressing lips and the mark
 * use this picture, the mark at zoom 0.62.
 */
const lips = picture('lips.png', 168, 118, () => drawLips(1.4));

/**
 * The hearts start at 0.26, while the lips are pressed on: these reach their small size at 0.2 and
 * begin to fade at 0.34. The mark starts to show at 0.24, just before. These three times belong
 * together.
 */
const kissHearts = fling('heart', 10, 0.26, 420, [heart]);
/** Lips press on the target and leave their mark. */
export const kiss: Skeleton = {
  parts: {
    mark: { turn: 10, picture: lips, zoom: 0.62, alpha: 0 },
    ...kissHearts.parts,
    lips: { turn: 10, picture: lips, alpha: 0 },
  },
  animations: {
    animation: {
      moves: {
        ...kissHearts.moves,
        lips: {
          size: [
            [0, 1.7],
            [0.2, 0.72, 'in'],
            [0.34, 0.68],
            [0.52, 1.15, 'out'],
          ],
          high: [
            [0, 1.7],
            [0.2, 0.56, 'in'],
            [0.34, 0.6],
            [0.52, 1.15, 'out'],
          ],
          alpha: seen(0, 0.34, 0.52),
        },
        mark: {
          alpha: seen(0.24, 1.2, 1.6),
          size: [
            [0, 1],
            [1.2, 1],
            [1.6, 1.1, 'soft'],
          ],
        },
      },
    },
  },
};

/**
 * Kept as plain text because cup.png and emotion_cheer.png both wrap it at the same 124 by 104.
 * The handle is on the right, and neither cup in cheer is mirrored.
 */
const drawCup = `
  <path d="M92 34C120 30 120 74 88 72" fill="none" stroke="#2b6f8c" stroke-width="10"/><path d="M10 22H98C98 66 84 92 54 92C24 92 10 66 10 22Z" fill="#f4f8f6" stroke="#2b6f8c" stroke-width="4"/><path d="M16 48Q54 62 92 48" fill="none" stroke="#2b6f8c" stroke-width="5"/>
  <ellipse cx="54" cy="23" rx="44" ry="11" fill="#2b6f8c"/><ellipse cx="54" cy="24" rx="38" ry="8" fill="#c98b37"/><path d="M34 92H74L70 99H38Z" fill="#2b6f8c"/>`;
const cup = picture('cup.png', 124, 104, () => drawCup);
const drop = picture(
  'drop.png',
  18,
  22,
  () => `<path d="M9 2C13 9 16 12 16 15A7 6 0 0 1 2 15C2 12 5 9 9 2Z" fill="#d99a3c"/>`,
);
/**
 * 0.28 is the same moment as CLINK, which is declared further down and cannot be read yet at this
 * point, so change both together. Of the 14 pieces every third one is a spark, which makes 4
 * sparks and 10 drops.
 */
const splashes = fling('drop', 14, 0.28, 460, [drop, drop, spark]);
/**
 * The word is slammed in at 0.45, once the flash has gone at 0.44, and gets the same 1.3 at which
 * the cups begin to fade.
 */
const cheersWord = lettering('word', '干杯', { size: 62, y: 98 });
/**
 * The moment the cups touch. The flash is timed around it: it begins to show at 0.26, is full at
 * 0.3, fades from 0.34 and is gone at 0.44.
 */
const CLINK = 0.28;
/**
 * Mirrors one motion for both cups: side is 1 for the right one and -1 for the left. The right cup
 * rests at x 50, so it comes from 180, reaches 44 at the clink, bounces to 72 and ends at 62. The
 * turn key at CLINK brings its own 'in' and stands in for the first key of settle, which slice(1)
 * drops.
 */
const clink = (side: 1 | -1): Motion => ({
  x: [
    [0, side * 130],
    [CLINK, side * -6, 'in'],
    [CLINK + 0.16, side * 22, 'out'],
    [0.7, side * 12, 'soft'],
    [1.3, side * 12],
  ],
  turn: [
    [0, side * -14],
    [CLINK, side * 20, 'in'],
    ...settle(CLINK, 0.8, side * 20, { swings: 1.5 }).slice(1),
  ],
  alpha: seen(0, 1.3, 1.5),
});
/** Two cups of tea meet. */
export const cheer: Skeleton = {
  parts: {
    cupL: { x: -50, picture: cup, alpha: 0 },
    cupR: { x: 50, picture: cup, alpha: 0 },
    flash: { y: 30, picture: flash, zoom: 0.7, alpha: 0 },
    ...splashes.parts,
    ...cheersWord.parts,
  },
  animations: {
    animation: {
      moves: {
        ...splashes.moves,
        ...cheersWord.slam(0.45, 1.3),
        cupL: clink(-1),
        cupR: clink(1),
        flash: {
          size: [
            [0, 0.2],
            [CLINK, 0.2],
            [CLINK + 0.1, 1, 'out'],
          ],
          alpha: seen(CLINK - 0.02, CLINK + 0.06, CLINK + 0.16),
        },
      },
    },
  },
};

/**
 * Shared by sling_egg.png at full size, 80 by 96, and emotion_egg.png at .75, which makes 60 by
 * 72.
 */
const drawEgg = `<path d="M40 4C62 4 74 36 74 58C74 80 60 92 40 92C20 92 6 80 6 58C6 36 18 4 40 4Z" fill="#fff4e0" stroke="#b07f45" stroke-width="3.5"/><path d="M12 66C18 82 28 88 42 88C56 88 66 80 70 66C66 78 54 82 40 82C28 82 18 76 12 66Z" fill="#e8d0a8"/><ellipse cx="28" cy="32" rx="7" ry="13" transform="rotate(22 28 32)" fill="#fff"/>`;
const egg = picture('sling_egg.png', 80, 96, () => drawEgg);
/**
 * The same fork path is painted twice, 21 wide in umber and then 15 wide in brown, which leaves an
 * outline of 3 on each side. Change the path in both places, or the outline slips.
 */
const fork = picture(
  'fork.png',
  110,
  150,
  () =>
    `<path d="M55 146V84C55 66 22 66 20 16M55 84C55 66 88 66 90 16" fill="none" stroke="${color.umber}" stroke-width="21" stroke-linecap="round"/><path d="M55 146V84C55 66 22 66 20 16M55 84C55 66 88 66 90 16" fill="none" stroke="#a9683a" stroke-width="15" stroke-linecap="round"/><path d="M52 140V92" stroke="#d99a63" stroke-width="4" stroke-linecap="round"/><path d="M12 26H28M82 26H98" stroke="${color.cinnabar}" stroke-width="9" stroke-linecap="round"/>`,
);
/**
 * The line runs from x 3 to 97 at y 6, and both bands pin it at [3, 6], its left end. So
 * stretching moves only the right end, the one that goes back with the egg.
 */
const rubber = picture(
  'rubber.png',
  100,
  12,
  () => `<path d="M3 6H97" stroke="#7a1c14" stroke-width="9" stroke-linecap="round"/>`,
);

/**
 * The moment of release. Fork, egg and bands all hold their pull until SHOT - 0.04 and then let go
 * together; the 0.38 at which they are fully drawn is written out in each of them.
 */
const SHOT = 0.5;
/**
 * The parameter rest is the width at full pull, while the option rest of settle is the width the
 * band ends at, 0.5. The line is 94 long, so the far band reaches from -28 to about 96 at 1.32 and
 * the near one from 30 to about 100 at 0.74. Both end at the egg, whose middle is then at 102 to
 * 104. Moving a band or the egg calls for new values.
 */
const pull = (rest: number): Key[] => [
  [0, 0.55],
  [0.38, rest, 'out'],
  [SHOT - 0.04, rest],
  [SHOT, 0.4, 'in'],
  ...settle(SHOT, 0.2, 0.12, { rest: 0.5 }).slice(1),
];
/** Draws an egg back to the right and lets it go to the left. */
export const sling: Skeleton = {
  parts: {
    bandFar: { x: -28, y: 44, picture: rubber, pin: [3, 6], alpha: 0 },
    fork: { x: -6, y: -10, picture: fork, alpha: 0 },
    egg: { x: 24, y: 38, picture: egg, zoom: 0.6, alpha: 0 },
    bandNear: { x: 30, y: 44, picture: rubber, pin: [3, 6], alpha: 0 },
  },
  animations: {
    animation: {
      moves: {
        fork: {
          turn: [[0, 0], [0.38, -9, 'out'], [SHOT - 0.04, -9], ...settle(SHOT, 0.2, 9, { swings: 1 })],
          alpha: seen(0, 0.62, 0.7),
        },
        egg: {
          x: [
            [0, 0],
            [0.38, 78, 'out'],
            [SHOT - 0.04, 80],
            [SHOT + 0.05, -170, 'in'],
          ],
          alpha: seen(0, SHOT + 0.03, SHOT + 0.06),
        },
        bandFar: { wide: pull(1.32), turn: [[0, -4]], alpha: seen(0, 0.62, 0.7) },
        bandNear: { wide: pull(0.74), turn: [[0, -5]], alpha: seen(0, 0.62, 0.7) },
      },
    },
  },
};

/**
 * In splash it stretches to 1.3 in height while y sinks by 22. Of the 45 gained on a height of
 * 150, half would go upwards, and the sinking takes that back, so it seems to run down from a
 * fixed upper edge.
 */
const white = picture(
  'egg_white.png',
  170,
  150,
  () =>
    `<path d="M84 14C102 2 118 18 126 30C150 24 168 44 154 64C170 84 154 108 132 102C126 126 104 142 88 124C70 146 40 138 40 112C14 116 0 92 16 74C2 52 20 30 44 38C48 18 70 4 84 14Z" fill="#fffdf6" stroke="#e6d8bc" stroke-width="3"/>`,
);
/**
 * It peaks a little after the white, at 0.14, and slides 46 down against 22, so it sinks within
 * the white. Both fade from 1.2 while still sliding until 1.3.
 */
const yolk = picture(
  'yolk.png',
  66,
  62,
  () =>
    `<ellipse cx="33" cy="32" rx="31" ry="28" fill="#f29a1f"/><ellipse cx="32" cy="29" rx="29" ry="25" fill="#ffc23c"/><ellipse cx="22" cy="20" rx="8" ry="5" fill="#fff" opacity=".8"/>`,
);
const shell = picture(
  'shell.png',
  34,
  28,
  () =>
    `<path d="M3 24L7 6L15 12L20 3L26 12L31 8L30 25Q16 29 3 24Z" fill="#fff4e0" stroke="#d9bd92" stroke-width="1.8"/>`,
);
/**
 * Starts almost at once, since the animation begins with the egg already on the target. The last
 * pieces are gone by 0.78, long before the white fades.
 */
const shells = fling('shell', 9, 0.03, 430, [shell]);
/** It breaks on the target and runs down. */
export const splash: Skeleton = {
  parts: { white: { picture: white, alpha: 0 }, yolk: { picture: yolk, alpha: 0 }, ...shells.parts },
  animations: {
    animation: {
      moves: {
        ...shells.moves,
        white: {
          size: [
            [0, 0.2],
            [0.12, 1.12, 'out'],
            [0.24, 1, 'soft'],
          ],
          high: [
            [0, 0.2],
            [0.12, 1.12, 'out'],
            [0.24, 1, 'soft'],
            [1.3, 1.3, 'soft'],
          ],
          y: [
            [0, 0],
            [0.24, 0],
            [1.3, -22, 'soft'],
          ],
          alpha: seen(0, 1.2, 1.5),
        },
        yolk: {
          size: [
            [0, 0.4],
            [0.14, 1.25, 'out'],
            [0.3, 1, 'soft'],
          ],
          y: [
            [0, 0],
            [0.3, 0],
            [1.3, -46, 'in'],
          ],
          alpha: seen(0, 1.2, 1.5),
        },
      },
    },
  },
};

/** What is in the air on the way to the target. */
export const flying = [
  picture('emotion_kiss.png', 120, 84, () => drawLips(1)),
  picture('emotion_cheer.png', 124, 104, () => drawCup),
  picture('emotion_egg.png', 60, 72, () => `<g transform="scale(.75)">${drawEgg}</g>`),
];
