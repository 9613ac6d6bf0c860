/*
 * Draws chain, lock, cage and light pictures as SVG strings and exports three skeletons that move
 * them. In each skeleton, `parts` places the pictures and `animations` gives them keys of a time,
 * a value and sometimes an easing. The chain and the cage have fixed keys, while the flash
 * computes one animation for each number of cards, named by that number. Pictures, pins and keys
 * share the same pixel measures, so a changed picture size has to be carried into the skeleton
 * that uses it.
 */
import { range } from 'es-toolkit';
import { paint } from '../../draw/paints';
import { picture } from '../../recipe';
import { color } from '../../theme';
import { spark } from '../effects';
import { settle, wave } from '../motion';
import type { Skeleton } from '../rig';

/**
 * The same ellipse is stroked twice, dark at 5.5 and then light at 3, which leaves a dark rim of
 * 1.25 on both sides. It turns about its own centre, so an angle of 90 stands the link upright
 * without moving it.
 */
const link = (x: number, y: number, angle: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="7.5" ry="5" transform="rotate(${angle} ${x} ${y})" fill="none" stroke="#4a5266" stroke-width="5.5"/><ellipse cx="${x}" cy="${y}" rx="7.5" ry="5" transform="rotate(${angle} ${x} ${y})" fill="none" stroke="#c9d2e0" stroke-width="3"/>`;

/** Around a number of 44 x 56, which stays free. */
const links = picture('chain_links.png', 66, 80, () =>
  [
    ...range(5).flatMap((i) => [link(9 + i * 12, 7, 0), link(9 + i * 12, 71, 0)]),
    ...range(5).flatMap((i) => [link(7, 17 + i * 11.5, 90), link(59, 17 + i * 11.5, 90)]),
  ].join(''),
);

/**
 * The bow comes before the body, so the body, which begins at y 13, hides the open ends of the bow
 * at y 15.
 */
const lock = picture(
  'chain_lock.png',
  30,
  32,
  () =>
    `<path d="M8 15V10C8 1 22 1 22 10V15" fill="none" stroke="#8f9aac" stroke-width="4"/><rect x="3" y="13" width="24" height="17" rx="4" fill="${paint.brass}" stroke="${color.umber}" stroke-width="1.5"/><circle cx="15" cy="20" r="2.6" fill="${color.umber}"/><path d="M15 20V25" stroke="${color.umber}" stroke-width="2.4"/>`,
);

/** Holds the number of cards of whoever hasn't played yet, and bursts when he does. */
export const chain: Skeleton = {
  parts: { links: { picture: links }, lock: { y: -26, picture: lock, pin: [15, 8] } },
  animations: {
    beiguan: { moves: { lock: { turn: wave(9, 1.8) } } },
    jiechu: {
      moves: {
        links: {
          size: [
            [0, 1],
            [0.12, 0.92, 'soft'],
            [0.5, 1.5, 'out'],
          ],
          alpha: [
            [0, 1],
            [0.15, 1],
            [0.5, 0, 'line'],
          ],
        },
        lock: {
          y: [
            [0, 0],
            [0.14, 12, 'out'],
            [0.6, -90, 'in'],
          ],
          turn: [
            [0, 0],
            [0.6, 150, 'line'],
          ],
          alpha: [
            [0, 1],
            [0.4, 1],
            [0.6, 0, 'line'],
          ],
        },
      },
    },
  },
};

/**
 * The foot is painted after the rods: they end at y 138, inside the plate that spans 130 to 144,
 * so their round ends don't show.
 */
const bars = picture('cage_bars.png', 124, 150, () => {
  // The tops follow a sine arch. The half step keeps it even on both sides: rods 0 and 5 start at
  // about y 25.3, rods 2 and 3 at about 12.6.
  const rods = range(6).map((i) => {
    // Six rods from x 17 to 107, centred on 62, half the picture's width.
    const x = 17 + i * 18;
    // The light stroke sits one pixel to the left, which leaves 1 of the dark one on its left and
    // 3 on its right, as a shadow.
    return `<path d="M${x} ${30 - 18 * Math.sin(((i + 0.5) / 6) * Math.PI)}V138" stroke="#3b4254" stroke-width="8" stroke-linecap="round"/><path d="M${x - 1} ${30 - 18 * Math.sin(((i + 0.5) / 6) * Math.PI)}V138" stroke="#aab4c6" stroke-width="4" stroke-linecap="round"/>`;
  });
  // The arch goes over the rods to cover their tops, so its curve and the sine above have to
  // change together.
  return `${rods.join('')}<path d="M8 34C24 2 100 2 116 34" fill="none" stroke="#3b4254" stroke-width="9"/><path d="M8 34C24 2 100 2 116 34" fill="none" stroke="#c3cddd" stroke-width="4.5"/><rect x="4" y="130" width="116" height="14" rx="6" fill="#c3cddd" stroke="#3b4254" stroke-width="3"/><circle cx="62" cy="7" r="5" fill="none" stroke="#c3cddd" stroke-width="3.5"/>`;
});

/** Falls over a head and stays there for a while. */
export const cage: Skeleton = {
  parts: { cage: { y: 2, picture: bars, alpha: 0 } },
  animations: {
    idle: {
      moves: {
        cage: {
          y: [
            [0, 190],
            [0.28, 0, 'in'],
            [0.38, 14, 'out'],
            [0.48, 0, 'in'],
          ],
          turn: [[0, 0], ...settle(0.28, 0.8, 5).slice(1)],
          alpha: [
            [0, 0],
            [0.1, 1, 'line'],
            [2.3, 1],
            [2.6, 0, 'line'],
          ],
        },
      },
    },
  },
};

/**
 * `cardFlash` relies on this width of 145: it pins the light at the right edge and divides by the
 * same number to stretch it.
 */
const shine = picture(
  'card_shine.png',
  145,
  186,
  () =>
    `<defs><linearGradient id="shine" x1="0" y1="1" x2="1" y2="0"><stop stop-color="#ffd45c" stop-opacity=".2"/><stop offset=".5" stop-color="#fff6d0" stop-opacity=".85"/><stop offset="1" stop-color="#ffd45c" stop-opacity=".2"/></linearGradient></defs><rect x="2" y="2" width="141" height="181" rx="12" fill="url(#shine)" stroke="#ffe9a0" stroke-width="4"/>`,
);

/** A light over one to eleven neighbours of a hand, from the right edge of the last one to the left. */
export const cardFlash: Skeleton = {
  parts: {
    shine: { picture: shine, pin: [145, 93], alpha: 0, isLight: true },
    glint: { y: 84, picture: spark, zoom: 1.6, alpha: 0 },
  },
  animations: Object.fromEntries(
    range(1, 12).map((cards) => {
      // The first card counts in full and each further one adds 72: three cards give 145 + 144 =
      // 289, so the light is stretched about 1.99 times and the glint starts at x -289.
      const width = 145 + 72 * (cards - 1);
      return [
        `${cards}`,
        {
          moves: {
            shine: {
              wide: [[0, width / 145]],
              alpha: [
                [0, 0],
                [0.25, 0.8, 'soft'],
                [0.5, 0.2, 'soft'],
                [0.75, 0.7, 'soft'],
                [1.1, 0, 'soft'],
              ],
            },
            glint: {
              x: [
                [0, -width],
                [0.8, 0, 'soft'],
              ],
              turn: [
                [0, 0],
                [0.8, 180, 'line'],
              ],
              alpha: [
                [0, 0],
                [0.1, 1, 'line'],
                [0.7, 1],
                [0.9, 0, 'line'],
              ],
            },
          },
        },
      ];
    }),
  ),
};
