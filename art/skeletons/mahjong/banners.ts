/*
 * Draws the banners, titles and lights that announce the result of a hand, and the call to the
 * dealer. The side banner has start animations, which unroll the cloth and flare the rays, and
 * loop animations, which hold that final state while the rays go round. Ground and light of a good
 * hand are separate skeletons that keep step only through the shared time SHOWN. Pictures start at
 * alpha 0, so each animation, loops included, must set the alpha of what it shows.
 */
import { paint } from '../../draw/paints';
import { caption } from '../../draw/surface';
import { picture } from '../../recipe';
import { color } from '../../theme';
import { flash, glow, ring, spark, swarm } from '../effects';
import { dice, wave } from '../motion';
import type { Motion, Skeleton } from '../rig';
import { raysOf } from './rays';

/**
 * The three tones are the top, the middle and the bottom of the gradient; the last also colours
 * the tails. Sizes follow from width and height, so the same drawing serves the small side banners
 * and the large ground.
 */
const cloth = (name: string, width: number, height: number, [light, base, fold]: string[]) => {
  const [x, y] = [width / 2, height / 2];
  // Both long edges bend inwards. At a height of 80 the top runs from 6 at the ends to 10 in the
  // middle and the bottom from 72 to 68, so the cloth is 66 high at its ends and 58 at its waist.
  const body = `M26 6Q${x} 14 ${width - 26} 6V${height - 8}Q${x} ${height - 16} 26 ${height - 8}Z`;
  // Order matters: the tails come first, as they reach 14 units under the body, then the shadow,
  // the body and its trim. The notch of a tail lies at y + 8, halfway between its edges: for a
  // height of 80 that is 48, between 18 and 78.
  return picture(
    name,
    width,
    height,
    () => `
    <defs><linearGradient id="cloth" x2="0" y2="1"><stop stop-color="${light}"/><stop offset=".55" stop-color="${base}"/><stop offset="1" stop-color="${fold}"/></linearGradient></defs>
    <path d="M3 18H40V${height - 2}H3L14 ${y + 8}ZM${width - 3} 18H${width - 40}V${height - 2}H${width - 3}L${width - 14} ${y + 8}Z" fill="${fold}"/>
    <path d="${body}" transform="translate(0 4)" fill="${color.night}" opacity=".4"/><path d="${body}" fill="url(#cloth)"/>
    <path d="M26 13Q${x} 21 ${width - 26} 13M26 ${height - 15}Q${x} ${height - 23} ${width - 26} ${height - 15}" fill="none" stroke="${color.lamp}" stroke-width="2.5"/>`,
  );
};

const red = ['#f0684c', color.cinnabar, '#8e2118'];
const gain = cloth('banner_gain.png', 330, 80, red);
const loss = cloth('banner_loss.png', 330, 80, ['#6f8fd0', '#34508c', '#1c2b54']);
/** The client writes on it. */
const blank = picture('banner_word.png', 4, 4, () => '');

/**
 * The cloth is already opaque at 0.06, while it is still narrow, so the unrolling itself is seen.
 */
const unrolled: Motion = {
  wide: [
    [0, 0.1],
    [0.3, 1, 'over'],
  ],
  alpha: [
    [0, 0],
    [0.06, 1, 'line'],
  ],
};
/**
 * Holds the values with which unrolled ends. Without the alpha key the banner would fall back on
 * its hidden part in the loop.
 */
const still: Motion = { wide: [[0, 1]], alpha: [[0, 1]] };
/**
 * Waits until the cloth is nearly open: the word begins at 0.2 and is full at 0.35, just after the
 * banner reaches its width at 0.3.
 */
const word: Motion = {
  alpha: [
    [0, 0],
    [0.2, 0],
    [0.35, 1, 'line'],
  ],
};
const wordStill: Motion = { alpha: [[0, 1]] };

const roll = dice(8);
const sun = raysOf('gold', 14);
const LOOP = 8;
/**
 * Takes over where flaring stops: the hub is at 0 degrees and alpha moves around 0.5, the last
 * value of the flare. One whole turn of 360 degrees in LOOP seconds brings the hub back without a
 * jump.
 */
const beaming = sun.shine(wave(0.1, LOOP, { middle: 0.5, turns: 5 }), {
  turn: [
    [0, 0],
    [LOOP, 360, 'line'],
  ],
});
/**
 * The hub starts at -20 degrees so that it comes to rest at 0, the angle at which the loop begins.
 */
const flaring = sun.shine(
  [
    [0, 0],
    [0.15, 0.9, 'line'],
    [0.6, 0.5, 'soft'],
  ],
  {
    turn: [
      [0, -20],
      [0.6, 0, 'out'],
    ],
  },
);

/** What a hand has brought a player: the winner's shines. A word lies above the banner. */
export const sideBanner: Skeleton = {
  parts: {
    ...sun.parts,
    gain: { picture: gain, alpha: 0 },
    loss: { picture: loss, alpha: 0 },
    huang: { picture: blank, y: 56, alpha: 0 },
    huang_add: { picture: blank, y: 56, alpha: 0, isLight: true },
    lan: { picture: blank, y: 56, alpha: 0 },
  },
  animations: {
    huang: { moves: { gain: unrolled, huang: word } },
    lan: { moves: { loss: unrolled, lan: word } },
    huangHu_start: {
      moves: {
        gain: unrolled,
        huang: word,
        ...flaring,
        huang_add: {
          alpha: [
            [0, 0],
            [0.3, 0],
            [0.36, 0.8, 'line'],
            [0.6, 0, 'soft'],
          ],
        },
      },
    },
    huangHu_loop: { moves: { gain: still, huang: wordStill, ...beaming } },
    lanHu_start: { moves: { loss: unrolled, lan: word, ...flaring } },
    lanHu_loop: { moves: { loss: still, lan: wordStill, ...beaming } },
  },
};

const wide = cloth('banner_good.png', 760, 126, red);
/**
 * Seconds until a good hand starts to go. Ground and halo both fade from here to 2.3, and the
 * event for the titles' leaving comes slightly earlier, at 2.08.
 */
const SHOWN = 2.1;

/** Behind the titles of a good hand; it says when they come and go. */
export const goodHandGround: Skeleton = {
  parts: { ground: { picture: wide, alpha: 0 } },
  animations: {
    mj_gongzai_2: {
      moves: {
        ground: {
          wide: [
            [0, 0.1],
            [0.32, 1, 'over'],
            [SHOWN, 1],
            [SHOWN + 0.2, 0.2, 'in'],
          ],
          alpha: [
            [0, 0],
            [0.08, 1, 'line'],
            [SHOWN, 1],
            [SHOWN + 0.2, 0, 'line'],
          ],
        },
      },
      events: { wenzi_chuxian: 0.24, wenzi_xiaoshi: SHOWN - 0.02 },
    },
  },
};

/**
 * Places stay within 330 and 44 of the middle, inside the 380 and 63 that the cloth behind them
 * reaches.
 */
const glints = swarm('glint', 16, (i) => {
  // Glints follow each other from left to right in number, not in place. The last starts at 1.6
  // and is dark at 2.02, before the ground leaves at 2.1; more glints or longer steps would
  // outlast it.
  const at = 0.25 + i * 0.09;
  return {
    part: {
      x: roll(-330, 330),
      y: roll(-44, 44),
      picture: spark,
      zoom: roll(0.6, 1.4),
      alpha: 0,
      isLight: true,
    },
    motion: {
      turn: [
        [0, 0],
        [at + 0.5, 100, 'line'],
      ],
      alpha: [
        [0, 0],
        [at, 0],
        [at + 0.12, 1, 'line'],
        [at + 0.42, 0, 'line'],
      ],
    },
  };
});

/**
 * The lone key for high keeps the round glow pressed flat, to suit the long banner.
 */
export const goodHandLight: Skeleton = {
  parts: {
    halo: { picture: glow, zoom: 8, alpha: 0, isLight: true },
    ...glints.parts,
  },
  animations: {
    mj_gongzai_1: {
      moves: {
        halo: {
          high: [[0, 0.4]],
          alpha: [
            [0, 0],
            [0.2, 0.7, 'line'],
            [SHOWN, 0.5],
            [SHOWN + 0.2, 0, 'line'],
          ],
        },
        ...glints.moves,
      },
    },
  },
};

/** The dearest of all titles moves. */
const grand = picture('good_dzys.png', 150, 56, () =>
  caption('大字一色', 75, 28, {
    size: 33,
    family: 'title',
    fill: paint.coin,
    outline: '#7c140f',
    outlineWidth: 6,
  }),
);
/**
 * The flash begins at 0.14, just before the title is at its smallest at 0.16, so it seems struck
 * by the impact. The title has no closing fade here and stays at full alpha.
 */
export const grandTitle: Skeleton = {
  parts: {
    title: { picture: grand, alpha: 0 },
    flash: { picture: flash, zoom: 0.5, alpha: 0, isLight: true },
  },
  animations: {
    'dui-hengfu-DZYS': {
      moves: {
        title: {
          size: [
            [0, 2],
            [0.16, 0.9, 'in'],
            [0.3, 1, 'soft'],
          ],
          alpha: [
            [0, 0],
            [0.08, 1, 'line'],
          ],
        },
        flash: {
          size: [
            [0.14, 0.3],
            [0.36, 1.4, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.14, 0.9, 'jump'],
            [0.36, 0, 'line'],
          ],
        },
      },
    },
  },
};

/**
 * The red disc lies at 48 of a width of 420, which is 48 - 210 = -162 from the middle. The ring of
 * dealerCall uses that x, so the two must be moved together.
 */
const call = picture(
  'dealer_call.png',
  420,
  92,
  () =>
    `<rect x="1" y="1" width="418" height="90" rx="45" fill="${color.night}" opacity=".8"/><rect x="4" y="4" width="412" height="84" rx="42" fill="none" stroke="${paint.brass}" stroke-width="3"/><circle cx="48" cy="46" r="31" fill="#cf2e26" stroke="${color.glow}" stroke-width="4"/>${caption('庄', 48, 46, { size: 38, fill: '#fff' })}${caption('你是庄家，请先出牌', 244, 46, { size: 34, fill: color.glow })}`,
);

/** The own player deals, and is to begin. */
export const dealerCall: Skeleton = {
  parts: { call: { picture: call, alpha: 0 }, ring: { picture: ring, x: -162, zoom: 0.5, alpha: 0 } },
  animations: {
    animation: {
      moves: {
        call: {
          y: [
            [0, -24],
            [0.22, 0, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.18, 1, 'line'],
          ],
        },
        ring: {
          size: [
            [0.2, 0.6],
            [0.7, 1.5, 'out'],
          ],
          alpha: [
            [0, 0],
            [0.2, 0.9, 'jump'],
            [0.7, 0, 'line'],
          ],
        },
      },
    },
  },
};
