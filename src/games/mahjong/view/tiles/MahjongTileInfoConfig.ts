/*
 * Works out, once on loading, how a tile face is sized, shifted and slanted for each side of the
 * table and each slot in a row. Laid hands and discards have tables of their own, mostly straight
 * runs between two end values. The table for winning tiles is cut from the one for laid hands, so
 * a change there shows in both. Melds hold no sizes, only the index of the slot to borrow from.
 */
import { Side } from '../../../../core/defs/MahjongDef';

/** How a face is squeezed onto a lying tile: size in hundredths, place in pixels, slant in degrees. */
export interface FaceSkew {
  width: number;
  height: number;
  x: number;
  y: number;
  skewX?: number;
  skewY?: number;
}

/**
 * Leaving out a side is a type error, and SIDE_UNKNOW has no row, so a caller must rule it out
 * before looking up.
 */
export type SkewTable = Readonly<Record<Exclude<Side, Side.SIDE_UNKNOW>, readonly FaceSkew[]>>;

const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;

const each = <T>(count: number, make: (slot: number) => T): T[] =>
  Array.from({ length: count }, (_, i) => make(i));
/** Between two values, `share` of the way. */
const mix = (from: number, to: number, share: number) => from + (to - from) * share;

/**
 * Slants by slot. The x below divides by 15, so it reaches its end value of -3.5 only while there
 * are sixteen entries here.
 */
const bottomFan = [-11, -10, -8, -6, -4, -3, -1, 0, 1, 3, 4, 6, 8, 10, 11, 12];
const oppositeFan = [7, 6, 5, 4, 3, 2, 1, 0, 0, -1, -2, -3, -4, -6, -6, -7];
/**
 * Slots of the left hand that slant by 11 degrees instead of 12.
 */
const flatter = [6, 11, 12, 13];

/**
 * The left and right rows have 14 slots, the other two 16. Slot order matters beyond this table:
 * the winning tiles on the right are the left slots 12 down to 1, mirrored by turning the signs of
 * x and skewY.
 */
const _LaySkewInfo: SkewTable = {
  [SIDE_LEFT]: each(14, (i) => ({
    width: 64 - i,
    height: mix(40, 26, i / 13),
    x: mix(4, 3, i / 13),
    y: mix(3, 5, i / 13),
    skewY: flatter.includes(i) ? -11 : -12,
  })),
  [SIDE_OPPOSITE]: oppositeFan.map((skewX, i) => ({
    width: 49,
    height: 32,
    x: -skewX / 7,
    y: i < 14 ? 15 : 14,
    skewX,
  })),
  [SIDE_RIGHT]: each(14, (i) => {
    // Slots 0 and 1 both get share 0 and slot 13 gets 1. Without the lower bound, slot 0 would
    // fall below the starting size.
    const share = Math.max(0, i - 1) / 12;
    return {
      width: mix(51, 63, share),
      height: mix(26, 38.5, share),
      x: mix(-2, -4, share),
      y: 4,
      skewY: 12,
    };
  }),
  [SIDE_BOTTOM]: bottomFan.map((skewX, i) => ({
    width: 73,
    height: 60,
    x: mix(2.5, -3.5, i / 15),
    y: 20,
    skewX,
  })),
};

const bottomRow = [5, 3, 2, 1, 0, -1, -2, -3, -5];
/**
 * The far end of the share gives the larger face, and the second row slants more. Slot 10 on the
 * left is row 1, column 1: width 57 + 9/8 = 58.125, slant -9. The right side passes the share
 * reversed.
 */
const sideRow = (row: number, share: number, slant: number): FaceSkew => ({
  width: mix(57, 66, share),
  height: mix(33, 43, share),
  x: 0,
  y: 3,
  skewY: slant * (row ? 9 : 7),
});

/** Two rows of nine. */
const _DiscardSkewInfo: SkewTable = {
  [SIDE_LEFT]: each(18, (i) => sideRow(Math.floor(i / 9), (i % 9) / 8, -1)),
  [SIDE_OPPOSITE]: each(18, (i) => ({
    ...(i < 9 ? { width: 60, height: 40 } : { width: 58, height: 38 }),
    x: 0,
    y: 15,
    skewX: (i % 9) - 4,
  })),
  [SIDE_RIGHT]: each(18, (i) => sideRow(Math.floor(i / 9), 1 - (i % 9) / 8, 1)),
  [SIDE_BOTTOM]: each(18, (i) => ({
    ...(i < 9 ? { width: 70, height: 48 } : { width: 72, height: 50 }),
    x: 0,
    y: 17,
    skewX: bottomRow[i % 9]!,
  })),
};

/** Winning tiles lie like the hand behind them. */
const _HuSkewInfo: SkewTable = {
  [SIDE_LEFT]: _LaySkewInfo[SIDE_LEFT].slice(2).map((lay) => ({ ...lay, y: lay.y + 2 })),
  [SIDE_OPPOSITE]: _LaySkewInfo[SIDE_OPPOSITE]
    .slice(1)
    .map((lay) => ({ ...lay, x: 0.2 * Math.abs(lay.skewX!) })),
  [SIDE_RIGHT]: _LaySkewInfo[SIDE_LEFT]
    .slice(1, 13)
    .reverse()
    .map((lay) => ({ ...lay, x: -lay.x, skewY: -lay.skewY! })),
  [SIDE_BOTTOM]: _LaySkewInfo[SIDE_BOTTOM].slice(1).map((lay, k) => ({
    ...lay,
    width: lay.width * 0.8,
    height: lay.height * 0.8,
    y: lay.y - 5,
    skewX: 1.5 * (k - 9),
  })),
};

/**
 * Twelve entries for the first three tiles of four melds, then four for the fourth tiles. A fourth
 * tile borrows from the middle one of its meld: borrowed(13, 12) starts 13, 12, 11 and its entry
 * 12 is 12 again, the next meld has 10, 9, 8 and 9.
 */
const borrowed = (first: number, fourth: number) => [
  ...each(12, (slot) => ({ index: first - slot })),
  ...each(4, (group) => ({ index: fourth - 3 * group })),
];

/** The lying tile whose slant a meld tile has. */
const _ShowgroupSkewInfo = {
  [SIDE_LEFT]: borrowed(13, 12),
  [SIDE_OPPOSITE]: borrowed(15, 14),
  [SIDE_RIGHT]: borrowed(13, 12),
  [SIDE_BOTTOM]: borrowed(15, 14),
};

export const MahjongTileInfoConfig = { _LaySkewInfo, _DiscardSkewInfo, _HuSkewInfo, _ShowgroupSkewInfo };
