/*
 * Provides the effects that lie on the mahjong table itself: arrows for exchanged tiles, rings
 * around suits, the peek at a drawn tile, and lights and bursts for wins and scores. Small
 * builders draw a picture or a whole skeleton from a few numbers, and the exported skeletons
 * combine these with key tracks. The parts written here start at alpha 0, and nearly every
 * animation that ends brings them back to it. Effects that belong together, such as the two halves
 * of the peek, are separate skeletons whose times have to be kept in step by hand.
 */
import { around } from '../../draw/ring';
import { picture } from '../../recipe';
import { color } from '../../theme';
import { confetti, flash, glow, lettering, ring, spark, streak, swarm } from '../effects';
import { dice, type Key, wave } from '../motion';
import type { Motion, Skeleton } from '../rig';
import { tileBack } from './deal';
import { raysOf } from './rays';

/** Arrows around a circle, clockwise on screen. */
const arrows = (name: string, count: number) =>
  picture(
    name,
    260,
    260,
    () =>
      `<g transform="translate(130 130)" fill="none" stroke="${color.lamp}" stroke-width="15" stroke-linecap="round" stroke-linejoin="round">${around(
        count,
        0,
        (_x, _y, angle) => {
          const reach = 360 / count - 40;
          const end = (reach * Math.PI) / 180;
          const [x, y] = [Math.sin(end) * 104, -Math.cos(end) * 104];
          return `<g transform="rotate(${angle})"><path d="M0 -104A104 104 0 0 1 ${x.toFixed(1)} ${y.toFixed(1)}"/><path d="M${x.toFixed(1)} ${y.toFixed(1)}l-26 -8m26 8l-2 -27" transform="rotate(${(reach - 62).toFixed(0)} ${x.toFixed(1)} ${y.toFixed(1)})"/></g>`;
        },
      )}</g>`,
  );

/**
 * Each of the four arrows has 90 degrees; its arc takes 90 - 40 = 50 of them and the rest is the
 * gap. Both directions use this picture: shun turns it by -180 degrees, while ni mirrors it with a
 * width of -1 and turns it by 180, so the heads always point the way they move.
 */
const round = arrows('exchange_round.png', 4);
/**
 * One arrow points up and one down, each 48 from the middle of the picture at 110.
 */
const across = picture(
  'exchange_across.png',
  220,
  260,
  () =>
    `<g fill="none" stroke="${color.lamp}" stroke-width="15" stroke-linecap="round" stroke-linejoin="round"><path d="M62 236V30M32 62L62 26L92 62M158 24V230M128 198L158 234L188 198"/></g>`,
);
/**
 * Length in seconds of all three exchange animations. Turns, sizes and fades are tied to it, so
 * changing it here keeps them together.
 */
const SPIN = 1.8;
/**
 * One track for all three exchanges: full at 0.15, held until 1.6 and gone at 1.8, when the
 * movement ends as well.
 */
const shown: Key[] = [
  [0, 0],
  [0.15, 1, 'line'],
  [SPIN - 0.2, 1],
  [SPIN, 0, 'line'],
];

/** Which way exchanged tiles go round the table: the arrows turn as the tiles do. */
export const exchangeRound: Skeleton = {
  parts: { with: { picture: round, alpha: 0 }, against: { picture: round, alpha: 0 } },
  animations: {
    shun: {
      moves: {
        with: {
          turn: [
            [0, 0],
            [SPIN, -180, 'soft'],
          ],
          alpha: shown,
        },
      },
    },
    ni: {
      moves: {
        against: {
          turn: [
            [0, 0],
            [SPIN, 180, 'soft'],
          ],
          wide: [[0, -1]],
          alpha: shown,
        },
      },
    },
  },
};
/**
 * Nothing turns here, as the arrows already point both ways; they only swell slightly past their
 * size and settle while they are shown.
 */
export const exchangeAcross: Skeleton = {
  parts: { arrows: { picture: across, alpha: 0 } },
  animations: {
    animation: {
      moves: {
        arrows: {
          size: [
            [0, 0.8],
            [0.4, 1.05, 'out'],
            [SPIN, 1, 'soft'],
          ],
          alpha: shown,
        },
      },
    },
  },
};

/**
 * Each key names a picture, a part and an animation of missingRing, so a new entry is enough for a
 * new colour and a renamed one changes the animation's name too.
 */
const hoops = { red: '#ff6a4e', green: '#5fe0a8', yellow: '#ffd24a' };
/**
 * The faint band covers radii 64 to 82 and so stays inside the half width of 85; the bright line,
 * from 66 to 72, lies within the band.
 */
const hoop = (name: string, tone: string) =>
  picture(
    `missing_${name}.png`,
    170,
    170,
    () =>
      `<circle cx="85" cy="85" r="73" fill="none" stroke="${tone}" stroke-width="18" opacity=".35"/><circle cx="85" cy="85" r="69" fill="none" stroke="${tone}" stroke-width="6"/>`,
  );
/** Around the suit that the hand can best do without. */
export const missingRing: Skeleton = {
  parts: Object.fromEntries(
    Object.entries(hoops).map(([name, tone]) => [name, { picture: hoop(name, tone), alpha: 0 }]),
  ),
  animations: Object.fromEntries(
    Object.keys(hoops).map((name) => [
      name,
      { moves: { [name]: { size: wave(0.05, 1.2, { middle: 1 }), alpha: wave(0.2, 1.2, { middle: 0.8 }) } } },
    ]),
  ),
};

/** The drawn tile is uncovered slowly from its foot; light shines from behind it. */
export const peekBehind: Skeleton = {
  parts: { halo: { picture: glow, zoom: 2.6, alpha: 0, isLight: true } },
  animations: {
    '7-minpai1': {
      moves: {
        halo: {
          alpha: [
            [0, 0],
            [0.3, 0.9, 'line'],
            [0.9, 0.9],
            [1.2, 0, 'line'],
          ],
        },
      },
    },
  },
};
/**
 * The back is visible from time 0, so it covers the tile at once. It rests until 0.25, slides up
 * by 52, sinks a little to 46 and then leaves upwards, fading from 0.9 on. The halo of peekBehind
 * starts to fade at that same 0.9.
 */
export const peekBefore: Skeleton = {
  parts: { cover: { picture: tileBack, alpha: 0 } },
  animations: {
    '7-minpai2': {
      moves: {
        cover: {
          y: [
            [0, 0],
            [0.25, 0],
            [0.7, 52, 'soft'],
            [0.85, 46, 'soft'],
            [1.15, 130, 'in'],
          ],
          alpha: [
            [0, 1],
            [0.9, 1],
            [1.15, 0, 'line'],
          ],
        },
      },
    },
  },
};

/** Rises behind the own row. */
export const handLight: Skeleton = {
  parts: {
    light: { picture: glow, zoom: 13, alpha: 0, isLight: true },
    ...Object.fromEntries(
      [-480, -240, 0, 240, 480].map((x, i) => [
        `beam${i}`,
        { x, picture: streak, turn: 90, pin: [0, 8] as [number, number], zoom: 3, alpha: 0, isLight: true },
      ]),
    ),
  },
  animations: {
    animation: {
      moves: {
        light: {
          high: [[0, 0.3]],
          alpha: [
            [0, 0],
            [0.2, 0.9, 'line'],
            [1, 0.7],
            [1.5, 0, 'line'],
          ],
        },
        ...Object.fromEntries(
          [0, 1, 2, 3, 4].map((i) => [
            `beam${i}`,
            {
              wide: [
                [0, 0.3],
                [0.7 + i * 0.06, 1, 'out'],
              ],
              alpha: [
                [0, 0],
                [0.1 + i * 0.06, 0.9, 'line'],
                [1.3, 0, 'soft'],
              ],
            } as Motion,
          ]),
        ),
      },
    },
  },
};

/** Shows a word of the client's own choice in the slot "text". */
export const anyWin: Skeleton = {
  parts: {
    animation: { picture: glow, zoom: 4.4, alpha: 0, isLight: true },
    text: { picture: picture('win_word.png', 4, 4, () => ''), alpha: 0 },
  },
  animations: {
    animation: {
      moves: {
        animation: {
          alpha: [
            [0, 0],
            [0.15, 0.8, 'line'],
            [2, 0.6],
            [2.4, 0, 'line'],
          ],
        },
        text: {
          size: [
            [0, 2],
            [0.2, 0.9, 'in'],
            [0.4, 1, 'soft'],
          ],
          alpha: [
            [0, 0],
            [0.1, 1, 'line'],
            [2.1, 1],
            [2.4, 0, 'line'],
          ],
        },
      },
    },
  },
};

/**
 * The gradient ends at opacity 0 on the rim, so the light has no visible edge, and the ellipse
 * keeps 2 units away from the picture's border.
 */
const shine = (name: string, tone: string) =>
  picture(
    name,
    240,
    90,
    () =>
      `<defs><radialGradient id="s"><stop stop-color="${tone}"/><stop offset="1" stop-color="${tone}" stop-opacity="0"/></radialGradient></defs><ellipse cx="120" cy="45" rx="118" ry="43" fill="url(#s)"/>`,
  );
/**
 * Both colours share this motion. The light is widest at 0.3 and has faded by 0.7, so it needs no
 * second animation to remove it.
 */
const blinking: Motion = {
  wide: [
    [0, 0.4],
    [0.3, 1.1, 'out'],
  ],
  alpha: [
    [0, 0],
    [0.08, 0.9, 'line'],
    [0.7, 0, 'soft'],
  ],
};
/** Light behind the figures of a score. */
export const scoreFlash: Skeleton = {
  parts: {
    yellow: { picture: shine('score_yellow.png', '#ffd86a'), alpha: 0, isLight: true },
    blue: { picture: shine('score_blue.png', '#7fa6ff'), alpha: 0, isLight: true },
  },
  animations: { yellow: { moves: { yellow: blinking } }, blue: { moves: { blue: blinking } } },
};

/**
 * Builds a separate wheel for each call. The part names are the same in both, which is harmless as
 * each wheel has its own skeleton, and the animation name is the same too, so the two can be
 * swapped.
 */
const beams = (count: number, reach: number): Skeleton => {
  // This shine comes from raysOf and hides the module's function of that name, which draws a
  // picture instead of making moves.
  const { parts, shine } = raysOf('gold', count, reach);
  // Ends at 1.3 like the turn below; if one is made longer, the wheel either stops while still lit
  // or turns on unseen.
  const alpha: Key[] = [
    [0, 0],
    [0.12, 0.9, 'line'],
    [0.9, 0.6],
    [1.3, 0, 'line'],
  ];
  return {
    parts,
    animations: {
      gaoji_guangxin: {
        moves: shine(alpha, {
          turn: [
            [0, 0],
            [1.3, 50, 'line'],
          ],
        }),
      },
    },
  };
};
/** Behind a high gain. */
export const highGain = beams(12, 1.2);
/**
 * More and longer rays than for highGain: 20 of them stand 18 degrees apart, not 30, and their
 * zoom alternates between 1.7 and about 1.33.
 */
export const highestGain = beams(20, 1.7);

const roll = dice(31);
const pieces = swarm('piece', 24, (i) => {
  // Pieces leave in even directions, 15 degrees apart, so the burst is round; only their distance
  // is rolled.
  const angle = (i / 24) * 2 * Math.PI;
  // Rolled once and kept, because x, y and the fall must use the same distance; separate rolls
  // would bend the direction.
  const reach = roll(120, 260);
  // Every third piece is a spark, 8 of the 24, and the others are paper. A piece flies out and
  // then drops by 120: number 6 goes straight up, and with a reach of 200 it climbs to 200 and
  // ends at 80. Alpha is 1 from the first moment, since all pieces start together behind the
  // flash.
  return {
    part: { picture: i % 3 ? confetti[i % confetti.length]! : spark, zoom: roll(0.8, 1.3), alpha: 0 },
    motion: {
      x: [
        [0, 0],
        [0.7, Math.cos(angle) * reach, 'out'],
      ],
      y: [
        [0, 0],
        [0.6, Math.sin(angle) * reach, 'out'],
        [1.4, Math.sin(angle) * reach - 120, 'in'],
      ],
      turn: [
        [0, 0],
        [1.4, roll(-300, 300), 'line'],
      ],
      alpha: [
        [0, 1],
        [1, 1],
        [1.4, 0, 'line'],
      ],
    },
  };
});
/**
 * The flash is brightest at 0 and gone at 0.3, while the pieces are still on their way out, so it
 * covers the point where they all start.
 */
export const fireworks: Skeleton = {
  parts: { flash: { picture: flash, alpha: 0, isLight: true }, ...pieces.parts },
  animations: {
    gaoji_yanhua: {
      moves: {
        flash: {
          size: [
            [0, 0.3],
            [0.25, 1.2, 'out'],
          ],
          alpha: [
            [0, 1],
            [0.3, 0, 'line'],
          ],
        },
        ...pieces.moves,
      },
    },
  },
};

/**
 * Parts and slam must come from this same object, since the moves address the parts by name. In
 * collision the flash follows at 0.12 and the wave at 0.15; their sizes wait at the smallest value
 * until then, so that they grow only once they are visible.
 */
const crash = lettering('crash', '撞', { size: 84 });
/** Runs into the player's seat. */
export const collision: Skeleton = {
  parts: {
    wave: { picture: ring, zoom: 0.8, alpha: 0 },
    flash: { picture: flash, alpha: 0 },
    ...crash.parts,
  },
  animations: {
    mjzz_zhuangche: {
      moves: {
        wave: {
          size: [
            [0, 0.2],
            [0.15, 0.2],
            [0.6, 1.5, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.15, 1, 'jump'],
            [0.6, 0, 'line'],
          ],
        },
        flash: {
          size: [
            [0, 0.4],
            [0.12, 0.4],
            [0.3, 1.1, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.12, 1, 'jump'],
            [0.5, 0, 'line'],
          ],
        },
        ...crash.slam(0, 1.5),
      },
    },
  },
};
