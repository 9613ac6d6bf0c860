/*
 * Checks the generated tile layout through the client's own lookups: the file is built once from
 * the drawing code, stands in for the remote config, and is then read back through
 * mahjongTileInfo. Expected places are given as offsets from an entry or a neighbouring tile, not
 * as screen coordinates.
 */
import { expect, test, vi } from 'vitest';
import { TileState } from '../../../src/cards/layout/MahjongLayoutDef';
import { TileLayoutMgr } from '../../../src/cards/layout/TileLayoutMgr';
import { GameType } from '../../../src/core/defs/GameDef';
import { Side } from '../../../src/core/defs/MahjongDef';
import { mahjongTileInfo } from '../../../src/games/mahjong/view/tiles/MahjongTileInfo';
import { tileLayout } from './frames';

/** The layout file as the client reads it. */

const { TILE_STATE_COVERED, TILE_STATE_HU } = TileState;
const { SIDE_LEFT, SIDE_RIGHT, SIDE_BOTTOM } = Side;

const file = tileLayout();
// Has to be set before the first lookup. The tests share this one object, so none of them may
// change it.
vi.spyOn(TileLayoutMgr.Instatce, 'getTileRemoteConfig').mockReturnValue(file);

const place = (state: TileState, side: Side, slot: number, isDrawStage = false) => {
  const { x, y, zorder } = mahjongTileInfo.getTileLayoutInfo(state, side, slot, isDrawStage)!;
  return [x, y, zorder] as const;
};

test('each side has its slots', () => {
  // Keys are slot + 100 x side, so 56 keys over four sides make 14 slots.
  const counts = Object.values(file).map((state) => Object.keys(state!).length / 4);
  expect(counts).toEqual([14, 20, 14, 14, 40, 6]);
});

test('rows of winning tiles lie on one another', () => {
  // Key 301 is slot 1 of side 3. Slot 13 = 2 x 6 + 1 is expected on the same entry, two rows of
  // six higher.
  const entry = file[TILE_STATE_HU]![301]!;
  expect(place(TILE_STATE_HU, SIDE_BOTTOM, 13)).toEqual([entry.x + 4, entry.y + 52, 9000 + entry.z + 24]);
});

test('a drawn tile that lies face down stands beside the others', () => {
  // The layout file has slot 0 standing here, so the expected place is measured from slot 1, the
  // first lying tile.
  const next = place(TILE_STATE_COVERED, SIDE_LEFT, 1, true);
  expect(place(TILE_STATE_COVERED, SIDE_LEFT, 0, true).slice(0, 2)).toEqual([next[0]! - 17, next[1]! - 51]);
});

test('one game has its winning tiles higher', () => {
  const faceY = (number: number, game?: GameType) =>
    mahjongTileInfo.getTileTextureInfo(TILE_STATE_HU, SIDE_RIGHT, number, false, game)!.offsetY!;
  const raised = [1, 2, 7].map((number) => faceY(number, GameType.MJHZXL) - faceY(number));
  expect(raised.map(Math.round)).toEqual([8, 5, 8]);
});
