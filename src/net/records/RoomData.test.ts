/*
 * Checks a friend room's seats, scores and own seat in both of its layouts: numbered slots once
 * `ensureSitSlots` has been called, a plain list of arrivals otherwise. The current match is
 * replaced before each test, because the room keeps there whether a game has ended.
 */
import { beforeEach, expect, test } from 'vitest';
import { MatchInfo } from './MatchInfo';
import { RoomData } from './RoomData';
import { userinfo } from './UserInfo';
import { userMatch } from './UserMatch';

let room: RoomData;
const uids = () => room.sitPlayerList.map(({ uid }) => uid);
beforeEach(() => {
  room = new RoomData();
  userMatch.current = new MatchInfo();
  userinfo.userId = '1002';
});

test('a room with fixed seats keeps each place, and who sits there again finds it empty', () => {
  room.ensureSitSlots(3);
  room.addPlayerInfo({ uid: '1001', seat: 2, nickname: 'Anna' });
  room.addPlayerInfo({ uid: '1002', seat: 0 });
  expect([uids(), room.selfSeat]).toEqual([[1002, 0, 1001], 0]);
  // The missing nickname leaves Anna's in place, since only looks that are given overwrite the
  // slot.
  room.addPlayerInfo({ uid: 1001, seat: 2, ready: true });
  expect(room.getPlayerInfoBySeat(2)).toMatchObject({ nickName: 'Anna', ready: true });
  room.removePlayerInfo({ uid: '1001' });
  room.ensureSitSlots(4);
  expect([uids(), room.hasSitPlayer()]).toEqual([[1002, 0, 0, 0], true]);
  room.syncFdRoundResult({ cur_game_count: 1, scores: { 1002: 0 } });
  expect(room.isAtleastPlayOnce()).toBe(true);
  // hasEndedGame lives in the match, so without a new one the room would still count as played
  // after its scores are cleared.
  userMatch.current = new MatchInfo();
  room.clearSitPlayers();
  expect([uids(), room.selfSeat, room.isAtleastPlayOnce()]).toEqual([[0, 0, 0, 0], -1, false]);
});

test('in other rooms the players stand in the order in which they came', () => {
  for (const [seat, uid] of [1003, 1001, 1002].entries()) room.addPlayerInfo({ uid, seat });
  room.removePlayerInfo({ uid: 1001 });
  // selfSeat is the seat number 2, not the place in the list, which is now 1.
  expect([uids(), room.selfSeat]).toEqual([[1003, 1002], 2]);
  room.syncFdRoundResult({ cur_game_count: 3, scores: { 1003: 7, x: 1 } });
  expect(room.getPlayerInfo(1003)).toMatchObject({ score: 7, totalScore: 7 });
  expect(room.curGameCount).toBe(3);
});

test('ids that no number can hold stay apart', () => {
  // As numbers both would round to the same value, and the two players would become one.
  const [anna, bert] = ['7301234567890000001', '7301234567890000002'];
  room.ensureSitSlots(2);
  for (const [seat, uid] of [anna, bert].entries()) room.addPlayerInfo({ uid, seat });
  room.syncFdRoundResult({ scores: { [anna]: 5, [bert]: -5 } });
  expect(room.sitPlayerList.map(({ uid, score }) => [uid, score])).toEqual([
    [anna, 5],
    [bert, -5],
  ]);
  expect(room.getPlayerInfo(bert)?.seat).toBe(1);
});
