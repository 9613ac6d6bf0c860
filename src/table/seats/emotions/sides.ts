import type { Point } from '../../../engine/transform';
import type { SeatSlot } from '../slots';

/** The places of a table, as the emotions between its players know them. */
export enum Side {
  SIDE_LEFT = 0,
  SIDE_OPPOSITE = 1,
  SIDE_RIGHT = 2,
  SIDE_BOTTOM = 3,
}

export const sideOf: Readonly<Record<SeatSlot, Side>> = {
  left: Side.SIDE_LEFT,
  top: Side.SIDE_OPPOSITE,
  right: Side.SIDE_RIGHT,
  self: Side.SIDE_BOTTOM,
};

/** Where a player is when nobody says it, from the middle of the table. */
export const sidePlaces: Readonly<Record<Side, Point>> = {
  [Side.SIDE_LEFT]: { x: -440, y: 0 },
  [Side.SIDE_OPPOSITE]: { x: 240, y: 145 },
  [Side.SIDE_RIGHT]: { x: 440, y: 0 },
  [Side.SIDE_BOTTOM]: { x: -420, y: -260 },
};

/** Units from the middle of the table to the seats at its sides, as drawn ways across it end there. */
const DRAWN_X = 545;

/** Brings a drawn way from seat to seat to the width of the window. */
export const stretch = (...seats: Point[]): number =>
  Math.max(...seats.map(({ x }) => Math.abs(x))) / DRAWN_X;
