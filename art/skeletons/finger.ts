/*
 * Shows a hand that draws back, taps the origin and sends out two ripples, in a round of 1.4
 * seconds. The hand is down from 0.5 to 0.6, and the ripples start around that, at 0.48 and 0.62.
 * Its tracks end on their first values, so rounds join smoothly. The picture is looked up by name
 * in `matchList`, so renaming it there breaks this skeleton.
 */
import { matchList } from '../pictures/match';
import { picture } from '../recipe';
import type { Skeleton } from './rig';

const ripple = picture(
  'ripple.png',
  120,
  120,
  () =>
    `<circle cx="60" cy="60" r="50" fill="#fff" fill-opacity=".25" stroke="#f2a63a" stroke-width="14"/><circle cx="60" cy="60" r="50" fill="none" stroke="#fffdf2" stroke-width="7"/>`,
);

/** The very picture of the new-user guide, so that it lies on the sheet once. */
const hand = matchList.find(({ name }) => name === 'match_guidefinger.png')!;

/** Taps on what the player should choose; the tip of the finger comes down on the origin. */
export const tappingFinger: Skeleton = {
  parts: {
    wave0: { picture: ripple, alpha: 0 },
    wave1: { picture: ripple, alpha: 0 },
    hand: { x: 4, y: -4, picture: hand, pin: [15, 8], zoom: 1.4 },
  },
  animations: {
    click: {
      moves: {
        hand: {
          x: [
            [0, 26],
            [0.34, 34, 'soft'],
            [0.5, 0, 'in'],
            [0.6, 0],
            [0.95, 29, 'out'],
            [1.4, 26, 'soft'],
          ],
          y: [
            [0, -26],
            [0.34, -36, 'soft'],
            [0.5, 0, 'in'],
            [0.6, 0],
            [0.95, -30, 'out'],
            [1.4, -26, 'soft'],
          ],
          turn: [
            [0, 0],
            [0.34, -8, 'soft'],
            [0.5, 4, 'in'],
            [0.95, 0, 'soft'],
            [1.4, 0],
          ],
          size: [
            [0, 1],
            [0.34, 1.06, 'soft'],
            [0.5, 0.9, 'in'],
            [0.6, 0.9],
            [0.85, 1.02, 'out'],
            [1.4, 1, 'soft'],
          ],
        },
        wave0: rippleAt(0.48),
        wave1: rippleAt(0.62),
      },
    },
  },
};

/**
 * The ripple waits tiny and transparent until `at`, then grows and fades within 0.5 seconds. The
 * later one is gone at 1.12; `at` must stay below 0.9 to keep the keys in order before 1.4.
 */
function rippleAt(at: number) {
  return {
    size: [
      [0, 0.1],
      [at, 0.1],
      [at + 0.5, 1, 'out'],
    ],
    alpha: [
      [0, 0],
      [at, 0],
      [at + 0.02, 1],
      [at + 0.5, 0, 'soft'],
      [1.4, 0],
    ],
  } satisfies Skeleton['animations'][string]['moves'][string];
}
