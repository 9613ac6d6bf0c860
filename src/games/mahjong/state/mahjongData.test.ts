/*
 * Checks what the table record works out from its fields: where seats sit, which gangs and lucky
 * tiles the own hand has, who exchanges with whom, votes and score flows. Each test starts from a
 * fresh table with four seats and the own seat 0. `hold` fills the own hand and `permit` opens the
 * actions, which the gang and luck checks read, so both come before the question.
 */
import { beforeEach, expect, it, test } from 'vitest';
import {
  Action,
  type DISSOLUTION_TYPE,
  EXCHANGE_TYPE_CLOCKWISE,
  EXCHANGE_TYPE_UNTI_CLOCKWISE,
  Initial,
  LuckyTile,
  Side,
} from '../../../core/defs/MahjongDef';
import { installTestHost } from '../../../core/testHost';
import { tile, tiles } from '../testTiles';
import { MahjongData } from './MahjongData';
import { MahjongPlayerInfo } from './MahjongPlayerInfo';
import { TileGenerator } from './TileGenerator';

const {
  SIDE_UNKNOW: NONE,
  SIDE_LEFT: LEFT,
  SIDE_OPPOSITE: ACROSS,
  SIDE_RIGHT: RIGHT,
  SIDE_BOTTOM: OWN,
} = Side;

installTestHost();

let data: MahjongData;
beforeEach(() => {
  data = new MahjongData(1, 5);
  for (const seat of [0, 1, 2, 3])
    data.playerInfoMap_[seat] = Object.assign(new MahjongPlayerInfo(), { seat });
  data.selfSeat = 0;
});

/** The own hand; the last tile is the drawn one. */
function hold(names: string): void {
  const own = TileGenerator.newTilesByTileIds(tiles(names));
  data.getSelfPlayerInfo()!.setHandTiles(own);
  // The drawn tile is the same object as the last one handed over, not a second tile with its id.
  data.getSelfPlayerInfo()!.setDrawTile(own.at(-1)!);
}
const permit = (...actions: Action[]) =>
  data.setActionRequest(1, Object.fromEntries(actions.map((action) => [action, true])));

it.each([
  [4, 1, [LEFT, OWN, RIGHT, ACROSS]],
  [3, 2, [RIGHT, LEFT, OWN, NONE]],
  [2, 1, [ACROSS, OWN, NONE, NONE]],
])('%i players, the own one at seat %i: who sits where', (players, self, sides) => {
  const areSeated = () => expect([0, 1, 2, 3].map((seat) => data.getSideBySeat(seat))).toEqual(sides);
  data.selfSeat = self;
  data.setPlayerCnt(players);
  areSeated();
  // A count of 0 must leave the seating as it was; so must losing the own seat, checked at the
  // end.
  data.setPlayerCnt(0); // not told
  data.selfSeat = self;
  areSeated();
  data.selfSeat = -1;
  expect(data.getSideBySeat(self)).toBe(OWN);
});

test('the gangs of the own turn, of which a called hand keeps only that of the drawn tile', () => {
  // Four 1w and four 7d each make a concealed gang, and the single 5d adds to the triplet laid
  // down below. The 3b is the drawn tile.
  hold('1w 1w 1w 1w 5d 2b 7d 7d 7d 7d 3b');
  data
    .getSelfPlayerInfo()!
    .getHand()
    .addMeld(TileGenerator.newPengMeld(tile('5d')));
  permit(Action.ACTION_TYPE_DISCARD, Action.ACTION_TYPE_GANG);
  const gangs = () => {
    data.calculateRequestMeld();
    return data.getSelfGangMelds().map((meld) => [meld.getTiles()[0]!.id, meld.isAnGang()]);
  };
  expect(gangs()).toEqual([
    [tile('1w'), true],
    [tile('5d'), false],
    [tile('7d'), true],
  ]);
  // Notes the gangs on offer, so that passing them by can be told.
  data.updateLastGangMelds();
  expect(data.checkMissGang()).toBe(true);
  data.setSelfCalled(true);
  // After the call only a gang of the drawn 3b would count, and there is none.
  expect(gangs()).toEqual([]);
});

test('the gang of a discard', () => {
  data.setCurDiscardSeat(1);
  // The own hand gets no 9b here: the permission and the current discard are enough to offer the
  // gang.
  data.getPlayerInfo(1)!.discardTile(tile('9b'));
  permit(Action.ACTION_TYPE_GANG);
  data.calculateRequestMeld();
  expect(data.getSelfGangMelds().map((meld) => meld.isZhiGang())).toEqual([true]);
  expect(data.isShowPassButton()).toBe(true);
});

test('a hand that is good from the start', () => {
  hold('9w 9w 9w 9w 1b 1b 1b 3b 3b 3b 5d 5d 5d 6d');
  const [bits, lit] = data.isInitialGoodTile();
  // Four 9w are the gang, and 1b, 3b and 5d the three triplets. One tile of each group is lit, and
  // the single 6d isn't.
  expect(bits).toBe(Initial.INITIAL_ANGANG | Initial.INITIAL_SANKE);
  expect(lit.map(({ tileId }) => tileId)).toEqual(tiles('9w 1b 3b 5d'));
  // One triplet alone is not enough.
  hold('1b 1b 1b 3b');
  expect(data.isInitialGoodTile()).toEqual([0, []]);
});

// In the rows with 0 the drawn tile also fills a gap, 3d between 2d and 4d or 5w between 4w and
// 6w, and nothing is lit. In the third row 5w could start a run with 6w 7w, but the triplet
// counts.
test.each<[string, LuckyTile | 0, string]>([
  ['1d 2d 9b 3d', LuckyTile.DRAW_BIANJIA, '1d 2d 3d'],
  ['1d 2d 4d 3d', 0, ''],
  ['6w 7w 5w 5w 5w', LuckyTile.DRAW_KE, '5w 5w 5w'],
  ['4w 6w 5w 5w 5w', 0, ''],
  ['8b 8b 8b 8b', LuckyTile.DRAW_GANG, '8b 8b 8b 8b'],
])('%s, the last one drawn: lucky %i', (hand, bits, lit) => {
  hold(hand);
  permit(Action.ACTION_TYPE_GANG);
  const [found, shown] = data.checkLuckyDraw();
  expect([found, shown.map(({ id }) => id)]).toEqual([bits, tiles(lit)]);
});

test('who gets whose tiles in the exchange', () => {
  // For each seat, whom it gives to and whom it gets from.
  const routes = () => data.playerInfoMap.map((player) => [player.exchangeOutSeat_, player.exchangeInSeat_]);
  data.selfSeat = 2;
  data.setExchangeType(EXCHANGE_TYPE_CLOCKWISE);
  data.parseExchangeSeat();
  // Seat 0 gives to 3 and gets from 1, whichever seat is the own one.
  expect(routes()).toEqual([
    [3, 1],
    [0, 2],
    [1, 3],
    [2, 0],
  ]);
  data.selfSeat = 0;
  // Seats 1 and 2 keep their tiles, so they are routed to themselves, while 0 and 3 swap with each
  // other. The exchange type changes to fit.
  for (const seat of [1, 2]) data.getPlayerInfo(seat)!.isHaoPaiBuHuan = () => true;
  data.parseExchangeSeat();
  expect(data.getExchangeType()).toBe(EXCHANGE_TYPE_UNTI_CLOCKWISE);
  expect(routes()).toEqual([
    [3, 3],
    [1, 1],
    [2, 2],
    [0, 0],
  ]);
});

// Seat 0 casts the 1 and is reported as the one who applied. A single 0 or 3 among the others
// spoils the agreement.
test.each([
  [4, [1, 2, 2, 2], true],
  [4, [1, 2, 2, 0], false],
  [4, [1, 2, 2, 3], false],
  [2, [1, 2], true],
])('%i players vote %j: all agree is %s', (players, votes, isAgreed) => {
  data.setPlayerCnt(players);
  const DissolutionStatus = votes.map((Type: DISSOLUTION_TYPE, Seat) => ({ Type, Seat }));
  data.setDissolutionType({ DissolutionStatus, LeftTime: 90 });
  expect([data.isAllAgreeDissolution(), data.getApplyDissolutionSeat()]).toEqual([isAgreed, 0]);
  // The 90 left stay as they are for the countdown, while the total comes out as 2 whole minutes.
  expect([data.getDissolutionCount(), data.dissolutionTotalMinute]).toEqual([90, 2]);
});

test('a win on a discard, told to each player', () => {
  const hu = (seat: number) => ({ seat, gen: 0, multi: 1, hu_types: [0], tiles: [] });
  // Seat 3 gave the tile and pays 8 in all, 3 to seat 0 and 5 to seat 1.
  const change = { score_reason: 0, scores: [3, 5, 0, -8], tile: 1, pao_seat: 3, hu_data: [hu(0), hu(1)] };
  data.dealFlow(change as never);
  const flows = data.playerInfoMap.map((player) =>
    player.getFlows().map(({ score, side }) => [score, ...side]),
  );
  // Sides are seen from the own seat 0, also in the flows of others: the giver, seat 3, is left
  // for both winners. The giver's loss is split by winner, and seat 2 has no flow.
  expect(flows).toEqual([
    [[3, LEFT]],
    [[5, LEFT]],
    [],
    [
      [-3, OWN],
      [-5, RIGHT],
    ],
  ]);
});
