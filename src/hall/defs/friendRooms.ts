import type { Point } from '../../engine/transform';

/** Stands for the tab of the create screen that adds games to the player's list. */
export const GAME_ID_ADD_GAME = 99999;

/** Where the four seats lie in a window of the design's size. */
export const FRIEND_INIT_LOC: readonly Readonly<Point>[] = [
  { x: -594, y: 200 },
  { x: 367, y: 310 },
  { x: 595.356, y: 190 },
  { x: -596.07, y: -116 },
];

/** How far each seat moves while players change places. */
export const FRIEND_CHANGE_SEAT: readonly Readonly<Point>[] = [
  { x: 25, y: 0 },
  { x: 0, y: -25 },
  { x: -25, y: 0 },
  { x: 0, y: 25 },
];
