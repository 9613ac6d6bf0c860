/*
 * Checks how mahjong tile ids are built and what Tile and MahjongUtil read from them: suit, rank,
 * name, validity and neighbours, then the order of several winners. The headless engine is started
 * once, so its log is shared by the tests, as are the id format and the game type, which are reset
 * after each one.
 */
import { afterEach, expect, test } from 'vitest';
import { GameType } from '../core/defs/GameDef';
import { headless } from '../engine/headless/headless';
import { game } from '../net/records/Game';
import { MahjongUtil } from './MahjongUtil';
import { Tile } from './Tile';

const h = await headless();
/**
 * Empties the log as it counts the errors, so a second call sees just what was logged since the
 * first.
 */
const readLog = () => h.ports.logged.splice(0).filter(({ level }) => level === 'error').length;

// One test changes the id format and another the game type; both live outside the tests and would
// carry over into the next.
afterEach(() => {
  MahjongUtil.Init();
  game.GameType = GameType.UNKNOWN;
});

// An id is suit * 256 + rank * 16 + copy: 5筒 is 2 * 256 + 4 * 16 + 1 = 577. The face drops the
// copy and counts ranks from 1: 2 * 16 + 5 = 37.
test.each([
  { suit: 0, rank: 8, id: 129, face: 9, name: '9万', text: '9Wan' },
  { suit: 1, rank: 0, id: 257, face: 17, name: '1条', text: '1Tiao' },
  { suit: 2, rank: 4, id: 577, face: 37, name: '5筒', text: '5Bing' },
  { suit: 3, rank: 3, id: 817, face: 52, name: '北', text: 'BeiF' },
  { suit: 4, rank: 0, id: 1025, face: 65, name: '中', text: 'Zhong' },
  { suit: 6, rank: 0, id: 1537, face: 97, name: '春', text: 'Spring' },
])('$name is $id', ({ suit, rank, id, face, name, text }) => {
  expect(MahjongUtil.TileId(suit, rank)).toBe(id);
  expect([MahjongUtil.TileColor(id), MahjongUtil.TileValue(id)]).toEqual([suit, rank]);
  expect([MahjongUtil.tileId2Type(id), MahjongUtil.tile2Name(id)]).toEqual([face, name]);
  expect(Tile.New(id).getName()).toBe(text);
});

test('copies of a tile are of one kind, but not the same tile', () => {
  const [first, third] = [Tile.New(577), Tile.New(579)];
  expect([Tile.equals(first, third), first.isSameID(third)]).toEqual([true, false]);
});

test('ids of two nibbles have no copies', () => {
  MahjongUtil.SetTileIdByteNum(2);
  expect([MahjongUtil.TileId(4, 0, 3), MahjongUtil.TileColor(64)]).toEqual([64, 4]);
});

test('a placeholder is the tile that its game says, else the red dragon and a complaint', () => {
  game.GameType = GameType.MJHZXL;
  // 1793 is 7 * 256 + 1: the id keeps its suit 7, while the tile reports suit 4 and rank 0.
  const tile = Tile.New(1793);
  expect([tile.isLai(), tile.getSuit(), tile.getRank(), tile.getID(), readLog()]).toEqual([
    true,
    4,
    0,
    1793,
    0,
  ]);
  game.GameType = GameType.MJXZ;
  expect([Tile.New(1793).getName(), readLog()]).toEqual(['Zhong', 1]);
});

test('horses and missing ids are no valid tiles, placeholders are', () => {
  expect([2049, undefined, -1, 1793, 1].map(MahjongUtil.isValidTileId)).toEqual([
    false,
    false,
    false,
    true,
    true,
  ]);
});

test('the neighbours end with the suit', () => {
  const next = (id: number) => Tile.New(id).getNextTile()?.getID();
  expect([next(129), next(817), next(1041), next(1057)]).toEqual([undefined, undefined, 1057, undefined]);
  expect([Tile.New(1).getPreviousTile(), Tile.New(17).getPreviousTile()?.getID()]).toEqual([undefined, 1]);
});

// Seats count down from the discarder and wrap round: after seat 1 come 0, 3 and 2, at places 0, 1
// and 2.
test.each([
  [[0, 2, 3], 1, [0, 3, 2]],
  [[1, 2], 3, [2, 1]],
])('of the winners %j on a discard of seat %i, the order is %j', (winners, discarder, order) => {
  const places = order.map((seat) => MahjongUtil.getWinIndex(winners, discarder, seat));
  expect(places).toEqual(order.map((_, i) => i));
});
