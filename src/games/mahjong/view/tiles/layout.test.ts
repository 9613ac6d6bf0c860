/*
 * Checks which body picture a tile gets and where a tile is placed, without drawing anything. A
 * table of cases runs bodyFrame and folds the picture's name and its mirroring into one string.
 * The second test reads positions from mahjongTileInfo, some against fixed numbers and some
 * against neighbouring slots. Tiles count from 1 in the table of cases, but from 0 in the position
 * test.
 */
import { expect, test } from 'vitest';
import { TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { bodyFrame } from './bodyFrame';
import { mahjongTileInfo } from './MahjongTileInfo';

const { TILE_STATE_STAND, TILE_STATE_LAY, TILE_STATE_COVERED, TILE_STATE_SHOWGROUP } = TileState;
const { TILE_STATE_DISCARD, TILE_STATE_HU, TILE_STATE_BIG_DISCARD } = TileState;
const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;

// In the last case, meld tile 16 takes the middle place of the fourth group, 3 * 3 + 2 = 11, hence
// picture 18 - 11 = 7, mirrored.
test.each([
  [TILE_STATE_STAND, SIDE_LEFT, 3, false, 'left_stand_4'],
  [TILE_STATE_STAND, SIDE_OPPOSITE, 10, false, 'top_stand_5 mirrored'],
  [TILE_STATE_STAND, SIDE_RIGHT, 1, true, 'right_stand_1 mirrored'],
  [TILE_STATE_LAY, SIDE_RIGHT, 1, true, 'left_lay_14 mirrored'],
  [TILE_STATE_LAY, SIDE_RIGHT, 2, true, 'left_lay_14 mirrored'],
  [TILE_STATE_LAY, SIDE_BOTTOM, 7, false, 'bottom_lay_9 mirrored'],
  [TILE_STATE_LAY, SIDE_BOTTOM, 8, false, 'bottom_lay_8'],
  [TILE_STATE_COVERED, SIDE_OPPOSITE, 9, false, 'top_cover_7 mirrored'],
  [TILE_STATE_COVERED, SIDE_OPPOSITE, 8, false, 'top_cover_8'],
  [TILE_STATE_COVERED, SIDE_LEFT, 1, true, 'left_stand_1'],
  [TILE_STATE_DISCARD, SIDE_BOTTOM, 7, false, 'bottom_discard_3 mirrored'],
  [TILE_STATE_DISCARD, SIDE_BOTTOM, 19, false, 'bottom_discard_1'],
  [TILE_STATE_HU, SIDE_LEFT, 7, false, 'right_hu_12 mirrored'],
  [TILE_STATE_SHOWGROUP, SIDE_BOTTOM, 16, false, 'bottom_lay_7 mirrored'],
])('state %i, side %i, number %i, draw stage %s: %s', (state, side, number, isDrawStage, picture) => {
  // No `has` is passed, so the mirrored fallback answers: opposite tile 10 has place 11 and gets
  // picture 16 - 11 = 5.
  const { name, isMirrored } = bodyFrame({ state, side, number, isDrawStage })!;
  expect(name.replace('.png', '') + (isMirrored ? ' mirrored' : '')).toBe(picture);
});

const place = (state: TileState, side: Side, slot: number, isDrawStage = false) => {
  // A slot without a place gives three undefined values instead of throwing.
  const { x, y, zorder } = mahjongTileInfo.getTileLayoutInfo(state, side, slot, isDrawStage) ?? {};
  return [x, y, zorder];
};

test('without the layout file the built-in tables answer', () => {
  expect(place(TILE_STATE_STAND, SIDE_BOTTOM, 0)).toEqual([1125, 60, 402]);
  expect(place(TILE_STATE_STAND, SIDE_BOTTOM, 0, true)).toEqual([1235, 60, 401]);
  expect(place(TILE_STATE_BIG_DISCARD, SIDE_BOTTOM, 0)[0]).toBeUndefined();
  const [first, second] = [0, 6].map((slot) => place(TILE_STATE_HU, SIDE_BOTTOM, slot)) as number[][];
  expect(second).toEqual([first![0], first![1]! + 30, first![2]! + 12]);
  const river = [29, 30, 33, 35].map((slot) => place(TILE_STATE_DISCARD, SIDE_LEFT, slot)) as number[][];
  const [before, last, third, any] = river as [number[], number[], number[], number[]];
  // Slot 33 lies three steps past slot 30, each step being the one from 29 to 30 minus 1, in x and
  // y alike.
  expect(third.slice(0, 2)).toEqual([0, 1].map((i) => last[i]! + 3 * (last[i]! - before[i]! - 1)));
  expect(any).toEqual(last);
});
