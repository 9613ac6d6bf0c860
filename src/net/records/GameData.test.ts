/*
 * Checks how the table's record seats and finds players, ranks scores, tells winners and times a
 * vote to end the room. Each test starts with a new client and game, whose table they share
 * through `table`. The vote tests move time by `client.advance` and measure what is left against
 * the program's timer.
 */
import { beforeEach, expect, test } from 'vitest';
import { testClient } from '../testClient';
import { testGame } from '../testGame';

let client: Awaited<ReturnType<typeof testClient>>;
let table: NonNullable<Awaited<ReturnType<typeof testGame>>['gameData']>;
let parseUidForStore: typeof import('./GameData')['parseUidForStore'];

beforeEach(async () => {
  client = await testClient();
  const { gameSystemMgr } = client;
  const game = await testGame();
  ({ parseUidForStore } = await import('./GameData'));
  gameSystemMgr.addGameSystemMap(7, game);
  // setPlayerInfo takes newcomers from the current game system and returns undefined where there
  // is none.
  gameSystemMgr.setCurGameSystem(7);
  game.createGameData(701, 7);
  table = game.gameData!;
});

test.each([
  [' 42 ', 42],
  ['90071992547409930000', '90071992547409930000'],
  ['', null],
  [undefined, null],
])('user id %j is kept as %j', (uid, kept) => {
  expect(parseUidForStore(uid)).toBe(kept);
});

test('a player who changes seats stays the same player', () => {
  table.setPlayerInfo({ uid: 5, seat: 2 });
  // Nobody has uid 77 yet, so a new player takes key 2 of the map from uid 5, and the count stays
  // 1.
  const player = table.setPlayerInfo({ uid: '77', seat: 2, nickname: 'A' });
  player?.setScore(9);
  expect(table.getPlayerCount()).toBe(1);
  // Found by uid, he keeps key 2 while his own seat becomes 1. The score stays, but the missing
  // nickname empties the old one.
  expect(table.setPlayerInfo({ userid: 77, seat: 1 })).toBe(player);
  expect(table.getPlayerInfo(1)).toBe(player);
  expect(player).toMatchObject({ userId: 77, seat: 1, nickName: '', score_: 9 });
  expect(table.setPlayerInfo({ seatorder: 1, nickname: 'B' })).toBe(player);
  expect(player?.userId).toBe(77);
});

test('a seat number that no table has costs no time', () => {
  table.setPlayerInfo({ uid: 5, seat: 2 ** 31 });
  table.setPlayerInfo({ uid: 6, seat: 1 });
  const start = performance.now();
  // Object.values visits just the two keys present, lowest first, so seat 1 precedes 2 ** 31
  // though it was filled later.
  expect(table.playerInfoMap.map(({ userId }) => userId)).toEqual([6, 5]);
  expect(performance.now() - start).toBeLessThan(5000); // one after the other, they take minutes
});

// In the second row landlord 0 has lost, so seats 1 and 2 both win; -1 means no landlord.
test.each([
  // winner, landlord, who has won
  [0, 0, [0]],
  [1, 0, [1, 2]],
  [2, -1, [2]],
])('seat %i wins against landlord %i', (winSeat, lordSeat, winners) => {
  Object.assign(table, { winSeat, lordSeat });
  expect([0, 1, 2].filter((seat) => table.isWinSeat(seat))).toEqual(winners);
});

test('ranks by score', () => {
  for (const [seat, score] of [5, 9, 9].entries())
    table.setPlayerInfo({ uid: 100 + seat, seat })?.setScore(score);
  // The sort is stable, so equal scores keep seat order and share no rank.
  expect([0, 1, 2, 5].map((seat) => table.getPlayerRankBySeat(seat))).toEqual([3, 1, 2, -1]);
  table.totalScores = [4];
  expect([0, 1].map((seat) => table.getPlayerTotalScore(seat))).toEqual([4, 0]);
});

// A named seat comes first, then the first who agreed, then the first who voted.
test.each([
  [{ seat: 1, agreed: { 2: true } }, 1, true],
  [{ agreed: { 0: true, 2: false } }, 0, true],
  [{ agreed: { 1: false, 2: false } }, 1, false],
  [{}, -1, false],
  [null, -1, false],
])('vote %j', (vote, initiateDissovleSeat, dissolveState) => {
  table.setDissolveInfo(vote);
  expect(table).toMatchObject({ initiateDissovleSeat, dissolveState, dissolveInfo: vote });
});

test('a vote lasts as long as the server says, whatever time the device has, and told again it is the same', async () => {
  const { timer } = await import('../../core/Timer');
  const vote = { starttime: 1000, endtime: 1120 };
  table.setDissolveInfo(vote);
  const { dissolveEnd } = table;
  expect(Math.round((dissolveEnd - timer.now) / 1000)).toBe(120);
  table.clearDissolve();
  client.advance(5000);
  // clearDissolve keeps the last start, so 1000 is no new vote and its end isn't pushed back five
  // seconds.
  table.setDissolveInfo({ ...vote });
  expect(table.dissolveEnd).toBe(dissolveEnd);
});

test('a vote without times lasts two minutes, and so does the next one', async () => {
  const { timer } = await import('../../core/Timer');
  const left = () => Math.round((table.dissolveEnd - timer.now) / 1000);
  table.setDissolveInfo({ agreed: { 0: true } });
  client.advance(20_000);
  table.setDissolveInfo({ agreed: { 0: true, 1: false } });
  expect([left(), table.dissolveInfo]).toMatchObject([100, { endtime: 120 }]);
  // An empty vote starts at 0 and is new only because dissolveInfo was cleared; the other's start
  // is derived as its end minus 120.
  for (const next of [{}, { endtime: 1_800_000_000 }]) {
    table.clearDissolve();
    table.setDissolveInfo({ ...next, agreed: { 1: true } });
    const { starttime = 0, endtime = 0 } = table.dissolveInfo ?? {};
    expect([left(), endtime - starttime]).toEqual([120, 120]);
  }
});

test.each([
  ['has as much left as its end is away', 40, 40],
  ['lasts as long as the server says where the device is ahead', -60, 120],
  ['lasts no longer where the device is behind', 300, 120],
])('a vote that runs when the player comes in %s', async (_, untilEnd, left) => {
  const { timer } = await import('../../core/Timer');
  const { YuxTime } = await import('../../core/utils/YuxTime');
  // Only within five seconds of entry does the device's clock count: 40 gives min(40, 120), -60 is
  // past and leaves the full 120, and 300 is capped at 120.
  table.enteredAt = timer.now;
  const endtime = YuxTime.getCurrentSecond() + untilEnd;
  table.setDissolveInfo({ starttime: endtime - 120, endtime });
  expect(Math.round((table.dissolveEnd - timer.now) / 1000)).toBe(left);
});
