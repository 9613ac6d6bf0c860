/*
 * Feeds server messages to one MahjongAckDao and checks what they leave in the record: hands,
 * rivers, scores and the open question. The table is built anew before each test, with four seats
 * and the own seat 0 holding fourteen tiles and asked under request 1 to discard. The helpers at
 * the side play the table that shows a discard early, and the messages that make up a win.
 */
import { beforeEach, expect, it, test } from 'vitest';
import { Action, GangType, WIN_MODE_QIANGGANG } from '../../../core/defs/MahjongDef';
import { installTestHost } from '../../../core/testHost';
import { msgQueue } from '../../../net/queue/MsgQueue';
import { tile, tiles } from '../testTiles';
import { MahjongAckDao } from './MahjongAckDao';
import { MahjongData } from './MahjongData';
import { MahjongPlayerInfo } from './MahjongPlayerInfo';
import { TileGenerator } from './TileGenerator';

const clock = installTestHost();
const dao = new MahjongAckDao();
/**
 * Fourteen tiles, as the dealer holds. The pair of 1w matters: tests count it to see that a tile
 * shown by mistake has come back.
 */
const HAND = '1w 1w 2w 3w 4w 5w 1b 2b 3b 1d 2d 3d 5d 5d';

let data: MahjongData;
const player = (seat: number) => data.getPlayerInfo(seat)!;
const river = (seat: number) =>
  player(seat)
    .getHand()
    .getDiscardTileList()
    .map(({ id }) => id);

/** The own seat 0 deals and holds `HAND`. */
beforeEach(() => {
  data = new MahjongData(1, 5);
  for (const seat of [0, 1, 2, 3])
    data.playerInfoMap_[seat] = Object.assign(new MahjongPlayerInfo(), { seat });
  data.selfSeat = 0;
  dao.handleGameBeginData(data, {
    '@type': '',
    banker: 0,
    tile_count: 136,
    scores: [5, 5, 5, 5],
    property: '',
  });
  data.setLeftTileCount(136);
  // The count is set before the deal, because dealing draws it down.
  dao.handleOpenDoorData(data, 0, tiles(HAND));
  dao.handleActionData(data, 0, 1, { [Action.ACTION_TYPE_DISCARD]: true });
});

test('after the deal only the own tiles are known, also when the server deals to each seat', () => {
  // The messages for the other seats carry no tiles. They must neither add to the thirteen unknown
  // ones nor lower the count again.
  for (const seat of [1, 2, 3]) dao.handleOpenDoorData(data, seat, []);
  expect([0, 1, 2, 3].map((seat) => player(seat).getTileSize())).toEqual([14, 13, 13, 13]);
  // 136 tiles less the 14 + 3 × 13 = 53 dealt leave 83.
  expect([player(1).getHand().getTiles()[0]!.isUnknown(), data.getLeftTileCount()]).toEqual([true, 83]);
});

/** What the table has shown before the server answers: nothing, the same discard, or another. */
const early = [null, '5w', '1w'];

test.each(early)('a discard when %s was shown already', (shown) => {
  show(shown);
  dao.handleDiscardTileData(data, 0, tile('5w'));
  // One 5w in the river and 13 tiles in hand, however the table began: the answer must not discard
  // a second time.
  expect([river(0), player(0).getTileSize()]).toEqual([[tile('5w')], 13]);
  // If 1w was shown, it has to return to the hand, which makes two again.
  expect(player(0).getSpecifyTileIdCount(tile('1w'))).toBe(2);
});

test.each(early)('a ting call when %s was shown already', (shown) => {
  show(shown);
  dao.handleCallTileData(data, 0, tile('5w'));
  expect([river(0), player(0).getTileSize(), player(0).isCalled()]).toEqual([[tile('5w')], 13, true]);
  expect(player(0).getHand().getDiscardTileList()[0]!.isDiscardCall()).toBe(true);
  expect(player(0).getSpecifyTileIdCount(tile('1w'))).toBe(2);
});

/**
 * Does what the table does before the server answers: moves the tile from the hand to the river
 * and notes it as taken out. Null leaves everything untouched.
 */
function show(name: string | null): void {
  if (!name) return;
  player(0).discardTile(tile(name));
  data.setSelfTakeOutTile(tile(name));
}

it('gives a discard back that the server has refused', () => {
  show('5w');
  // The same question under the same request 1 means that the discard didn't count.
  dao.handleActionData(data, 0, 1, { [Action.ACTION_TYPE_DISCARD]: true });
  expect([river(0), player(0).getTileSize(), data.getSelfTakeOutTile()]).toEqual([[], 14, null]);
});

test('what another seat is asked leaves the own question open', () => {
  // The own question, request 1, is still open, so that of seat 2 must not replace it.
  dao.handleActionData(data, 2, 9, { [Action.ACTION_TYPE_WIN]: true });
  expect([data.getActiveSeat(), data.getActionRequestId()]).toEqual([0, 1]);
  expect(data.hasActionPermission(Action.ACTION_TYPE_DISCARD)).toBe(true);
  // With no actions left the own question is closed, and the next message may move the active seat
  // to 2. Its request 10 doesn't become the own one, which reads 0.
  data.setActionRequest(0, {});
  dao.handleActionData(data, 2, 10, { [Action.ACTION_TYPE_WIN]: true });
  expect([data.getActiveSeat(), data.getActionRequestId()]).toEqual([2, 0]);
});

test('the time for an answer runs while the table still shows what was before', () => {
  msgQueue.waited = 3000;
  dao.handleActionData(data, 0, 2, { [Action.ACTION_TYPE_DISCARD]: true });
  // Set back before the check, since the queue is shared and a failing check would leave the 3000
  // for later tests.
  msgQueue.waited = 0;
  expect(data.getRequestStartTime()).toBe(clock.time - 3000);
});

test('a claim whose giver isn’t known takes no tiles', () => {
  // Seat 2 is named as the giver below. Without its record neither claim may take from the 14
  // tiles or add a meld.
  delete data.playerInfoMap_[2];
  dao.handleGangData(data, 0, 2, tile('1w'), GangType.GANG_TYPE_ZHI);
  dao.handlePengData(data, 0, 2, tile('1w'));
  expect([player(0).getTileSize(), player(0).getHand().getMeldSize()]).toEqual([14, 0]);
});

it('takes a won discard away once, and none of its kind before or after it', () => {
  // Seat 1 has 9d 1z 9d in the river. Two seats win on the last 9d, told one after the other,
  // which leaves 9d 1z; the next 9d makes it 9d 1z 9d, and the result must take nothing more.
  for (const name of ['9d', '1z', '9d']) dao.handleDiscardTileData(data, 1, tile(name));
  for (const seat of [2, 0]) win(seat, 1, '9d');
  dao.handleDiscardTileData(data, 1, tile('9d'));
  win(3, -1, '1d');
  // Seat 2 lays open 14 tiles with the winning 9d at the end, and 13 are to stay in its hand. The
  // others send 13.
  const tilesOf = (seat: number) =>
    seat === 2 ? [...tiles(HAND).slice(1), tile('9d')] : tiles(HAND).slice(1);
  dao.handleResultData(data, {
    '@type': '',
    liuju: false,
    player_results: [0, 1, 2, 3].map((seat) => ({
      seat,
      win_score: '-1',
      cur_score: '4',
      tiles: tilesOf(seat),
    })),
  });
  expect([river(1), player(2).getTileSize(), player(2).isHandReal()]).toEqual([tiles('9d 1z 9d'), 13, true]);
  expect([player(0).getnCurScore(), player(0).getScore(), data.isResultStage()]).toEqual([-1, 4, true]);
});

test('who wins after somebody has robbed a kong takes his tile from the river', () => {
  player(1)
    .getHand()
    .addMeld(TileGenerator.newGangMeld(tile('5d'), GangType.GANG_TYPE_BU));
  win(2, 1, '5d', WIN_MODE_QIANGGANG);
  // The robbed gang has become a triplet again.
  expect(player(1).getHand().hasPengMeld(tile('5d'))).toBeDefined();
  dao.handleDiscardTileData(data, 1, tile('9d'));
  // The robbed kong took nothing from the river, so it must not keep this win from taking the 9d.
  win(3, 1, '9d');
  expect(river(1)).toEqual([]);
});

/**
 * Sends one win in the order that the record needs it: the win message to the data, then to the
 * DAO, and only then the seat among the winners. Two winners of one discard take two calls.
 */
function win(seat: number, pao_seat: number, name: string, type = 0): void {
  const hu_data = [{ seat, gen: 0, multi: 1, hu_types: [type], tiles: [] }];
  const ack = { '@type': '', pao_seat, tile: tile(name), hu_data };
  data.handleHuAck(ack);
  dao.handleWinData(data, ack);
  data.addWinSeat(seat);
}

test('nobody’s score falls below 0, unless the rules let it', () => {
  const scores = [-8, 8, 0, 0];
  const change = { '@type': '', score_reason: 0, scores, tile: 0, pao_seat: 0, hu_data: [] };
  const known = () => [0, 1].map((seat) => player(seat).getScore());
  dao.handleScoreChangeData(data, change);
  // From 5 each: 5 - 8 is held at 0, and 5 + 8 is 13.
  expect(known()).toEqual([0, 13]);
  // Replaced on this test's own record, so other tests don't see it. Now 0 - 8 stays -8, and 13 +
  // 8 is 21.
  data.isLandMatch = () => false;
  dao.handleScoreChangeData(data, change);
  expect(known()).toEqual([-8, 21]);
});
