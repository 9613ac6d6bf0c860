/*
 * Gold rays of steady strength that turn without end.
 */
import { raysOf } from './mahjong/rays';
import type { Skeleton } from './rig';

/**
 * Seconds for a full turn; 360 looks like 0, so the loop shows no jump.
 */
const ROUND = 8;
const { parts, shine } = raysOf('gold', 12, 0.6);

/** Turns behind a reward. */
export const rewardLight: Skeleton = {
  parts,
  animations: {
    start: {
      moves: shine([[0, 0.6]], {
        turn: [
          [0, 0],
          [ROUND, 360, 'line'],
        ],
      }),
    },
  },
};
