/*
 * Tests the helpers of the local rules on small examples: reading rule texts, telling a hand of
 * one suit, and arranging the result of a hand. The result test goes the whole way from a message
 * set on the table to the sorted details.
 */
import { expect, test } from 'vitest';
import { GangType } from '../../../core/defs/MahjongDef';
import { installTestHost } from '../../../core/testHost';
import { Hand } from '../state/Hand';
import { TileGenerator } from '../state/TileGenerator';
import { testSystem } from '../testSystem';
import { tile, tiles } from '../testTiles';
import { MahjongCommonDetailData } from './MahjongCommonDetailData';
import { MahjongCommonUtil } from './MahjongCommonUtil';
import { MahjongHaebRules } from './MahjongHaebDef';
import TileJudge, { eTypeFanXing } from './TileJudge';

installTestHost();

// An empty text leaves all defaults. In the second row only rule 1 changes, as the empty part
// falls back to 10.
test.each([
  ['', [10, 10, 14]],
  ['8,,0', [8, 10, 14]],
])('the rules of "%s"', (text, rules) => {
  MahjongHaebRules.parseGameRules(text);
  expect([1, 2, 14].map(MahjongHaebRules.getRule)).toEqual(rules);
});

// The four tiles of the gang count too: 9w keeps to the suit of the hand, 9b adds a second one.
// The honour 1z counts for no suit.
test.each([
  ['1w 1w 5w', '9w', eTypeFanXing.eQingyise],
  ['1w 1w 1z', '9w', eTypeFanXing.eQingyise],
  ['1w 1w 5w', '9b', eTypeFanXing.eNormal],
])('a hand of %s with four %s', (names, gang, type) => {
  const hand = new Hand(TileGenerator.newTilesByTileIds(tiles(names)));
  hand.addMeld(TileGenerator.newGangMeld(tile(gang), GangType.GANG_TYPE_AN));
  expect(TileJudge.getCallType(hand)).toBe(type);
});

test('a result shows the own player first, then the winner, their tiles in order', () => {
  const data = testSystem.begin();
  data.selfSeat = 1;
  for (const seat of [0, 1, 2, 3]) data.setPlayerInfo({ uid: 10 + seat, seat, nickname: `p${seat}` });
  const tilegroup = [{ grouptype: 1, grouptileid: tile('2b'), groupchitileid: tile('3b') }];
  // By seat: seat 0 has hand tiles, seat 2 a run, and the empty entries must be accepted.
  const playerhandtiles = [{ anhandtile: tiles('1d 2d 3d 1b 1z') }, {}, { tilegroup }, {}];
  data.setResultAck({
    winseats: [3],
    totalscore: [0, -3, 0, 3],
    banker: 0,
    playerhandtiles,
    wintileid: tile('5d'),
  });
  const details = new MahjongCommonDetailData();
  details.init();
  const { isLiuJu, playerRoundData } = details.getDetailsData() as ReturnType<
    typeof details.dealDetailsData
  > &
    object;
  expect([isLiuJu, ...playerRoundData.map(({ name }) => name)]).toEqual([false, 'p1', 'p3', 'p0', 'p2']);
  // The third entry is p0: the honour first, then the single 1b, then the three of the longer suit
  // from the highest down.
  expect(playerRoundData[2]!.playerHandTiles.handTiles).toEqual(tiles('1z 1b 3d 2d 1d'));
  const run = playerRoundData[3]!.playerHandTiles.melds[0]!.getTiles();
  expect(run.map((each) => [each.id, each.isChi()])).toEqual([
    [tile('2b'), false],
    [tile('3b'), true],
    [tile('4b'), false],
  ]);
  // As the only tile of its suit 1w would come first; pinned, it goes last.
  expect(MahjongCommonUtil.sortHandTiles(tiles('1d 2d 1w'), [tile('1w')])).toEqual(tiles('2d 1d 1w'));
});
