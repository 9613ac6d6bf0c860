/*
 * Checks how a hand orders its tiles, which melds it can offer and how a gang and its triplet
 * change into each other. Hands are built from tile names through TileGenerator and compared as
 * lists of ids, so order counts. The later cases cover the worth of a group of ranks and the hand
 * variant with a fixed order.
 */
import { expect, it, test } from 'vitest';
import { GangType, Side } from '../../../core/defs/MahjongDef';
import { MahjongCommonHand } from '../forOthers/MahjongCommonHand';
import { checkTileValue } from '../rules/suitValue';
import { tile, tiles } from '../testTiles';
import { Hand } from './Hand';
import { TileGenerator } from './TileGenerator';

const of = (names: string, type: new () => Hand = Hand) => {
  const hand = new type();
  hand.setHandTiles(TileGenerator.newTilesByTileIds(tiles(names)));
  hand.setHandReal(true);
  return hand;
};
const ids = (hand: Hand) => hand.getTiles().map(({ id }) => id);

test.each([
  ['the fewest tiles first, high ones before low', '1w 9w 2d 5d 1b 3b 5b 7w', '5d 2d 5b 3b 1b 9w 7w 1w'],
  ['of two suits as long the later one', '1w 2b', '2b 1w'],
])('a hand is laid out: %s', (_, dealt, order) => {
  expect(ids(of(dealt))).toEqual(tiles(order));
});

it.each([
  ['2b', '5b 3b 2b 1b 9d'],
  ['3w', '3w 5b 3b 1b 9d'],
])('a drawn %s that is kept finds its place', (drawn, order) => {
  const hand = of('5b 3b 1b 9d 9d');
  hand.setSortedSuit([1, 2]);
  const [kept] = TileGenerator.newTilesByTileIds([tile(drawn)]);
  hand.setDrawTile(kept!);
  hand.addTile(kept!);
  // Five tiles and the drawn one make six; without both 9d four are left, and 4 % 3 is 1, a hand
  // after its discard.
  hand.deleteTileById(tile('9d'));
  hand.deleteTileById(tile('9d'));
  expect(hand.getSize() % 3).toBe(1);
  hand.tidyDrawTile();
  expect(ids(hand)).toEqual(tiles(order.replace(' 9d', '')));
  // A 3w brings in suit 0, which goes to the front. Suit 2 keeps its place even with no tile left.
  expect(hand.getSortedSuit()).toEqual(drawn === '3w' ? [0, 1, 2] : [1, 2]);
});

test('what a hand can make of a discard', () => {
  const hand = of('3d 5d 6d 4b 4b 1z 1z');
  const lowest = (id: string) => hand.getChiMelds(tile(id))!.map((meld) => meld.getTiles()[0]!.id);
  // 4d fits 3d 5d and 5d 6d, so the runs start at 3d and 4d. A run from 2d lacks the 2d.
  expect(lowest('4d')).toEqual(tiles('3d 4d'));
  expect(lowest('9w')).toEqual([]);
  expect(hand.getPengMelds(tile('4b'))![0]!.isPeng()).toBe(true);
  expect(hand.getPengMelds(tile('3d'))).toEqual([]);
});

test('a gang takes the place of its triplet, and gives it back when it is robbed', () => {
  const hand = of('5d');
  hand.addMeld(TileGenerator.newPengMeld(tile('5d')));
  hand.addMeld(TileGenerator.newPengMeld(tile('6d')));
  hand.getMeldList()[0]!.setFromSide(Side.SIDE_LEFT);
  // The gang goes in at index 0, where the triplet was, and takes over its giver's side; the count
  // stays at 2.
  hand.addMeld(TileGenerator.newGangMeld(tile('5d'), GangType.GANG_TYPE_BU));
  const [gang, index] = hand.getCurMeld();
  expect([hand.getMeldSize(), index, gang!.isBuGang(), gang!.getFromSide()]).toEqual([
    2,
    0,
    true,
    Side.SIDE_LEFT,
  ]);
  hand.qiangGangHuProcess(tile('5d'));
  // The same meld object is turned back, with three tiles, so references to it stay valid.
  expect([gang!.isPeng(), gang!.getSize()]).toEqual([true, 3]);
});

test.each([
  [[], 0],
  [[0, 1], 2.02],
  [[1, 2], 2.52],
  [[0, 0, 0, 0, 3, 4, 5, 7], 25.58],
])('the ranks %j are worth %d', (ranks, value) => {
  // Compared to two decimals, the default of `toBeCloseTo`.
  expect(checkTileValue(ranks)).toBeCloseTo(value);
});

test('a hand in a fixed order, with pinned tiles and suits', () => {
  const hand = of('1w 2w 3w 1b 2b 3b 4b 5b 1d 2d 1z 1j', MahjongCommonHand) as MahjongCommonHand;
  expect(ids(hand)).toEqual(tiles('2d 1d 3w 2w 1w 5b 4b 3b 2b 1b 1z 1j'));
  // The two pinned tiles leave their suits and end up last, as 3b 2w. Adjusting to 1d also turns
  // the d tiles round, from 2d 1d to 1d 2d.
  hand.addToPre(tile('2w'));
  hand.addToPre(tile('3b'));
  hand.adjustSortedSuitByTileId(tile('1d'));
  hand.adjustTileListByTileColor();
  expect(ids(hand)).toEqual(tiles('1d 2d 3w 1w 5b 4b 2b 1b 1z 1j 3b 2w'));
});
