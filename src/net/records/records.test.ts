/*
 * Checks the record classes through replies that `handleServerResponse` parses, so that each case
 * starts from what the schema makes of a server's message rather than from hand-built objects.
 * Most state lives in shared singletons: the sign-up entries, the tourney index and `userinfo`
 * outlast each test, since only the host is set up anew before it. Tests therefore overwrite what
 * they read, and those that sign a player in set `userId` back to 0 when they check the signed-out
 * state. The conditions, purses and outcomes are tables of rows, each fed through one short body.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameType } from '../../core/defs/GameDef';
import { kept } from '../../core/kept';
import { installTestHost } from '../../core/testHost';
import type { Id } from '../../core/utils/sameId';
import * as dayCounters from '../forOthers/dayCounters';
import { handleServerResponse } from '../replies/Schema';
import { fishTokenStore } from './FishTokenStore';
import { MatchInfo } from './MatchInfo';
import { lastSignedGame, signDataManager } from './SignDataManager';
import * as stage from './stage';
import { tourneyManager } from './TourneyManager';
import { ofPlayer, UserInfo, userinfo } from './UserInfo';
import { UserMatch } from './UserMatch';

let clock: ReturnType<typeof installTestHost>;
// A new host for each test gives it its own storage, secrets and clock, so nothing written by one
// is read by the next.
beforeEach(() => {
  clock = installTestHost();
});

const tourneys = (...rows: [id: number | string, game: string, match: string][]) =>
  handleServerResponse('cproto.TouneyListAck', {
    tounreys: rows.map(([id, game_type, match_type]) => ({
      id,
      game_type,
      match_type,
      name: `${match_type} ${id}`,
    })),
  }).tounreys;

// The second list drops ddz as a whole from the index by game, but from the index by pair only
// island and bus. So match 2 is gone from `getByGameType` and still found under wheel. Match 3 is
// counted twice because it's listed under two types. The empty list names no game and changes
// nothing.
test('a tourney list replaces its game and the pairs that it names', () => {
  tourneyManager.setTourneys(tourneys([1, 'ddz', 'island'], [2, 'ddz', 'wheel'], [9, 'stare', 'island']));
  tourneyManager.setTourneys(tourneys([3, 'ddz', 'island'], [3, 'ddz', 'bus']));
  tourneyManager.setTourneys([]);
  const ids = (list: readonly { id: Id }[]) => list.map(({ id }) => id);
  expect(ids(tourneyManager.getByGameType('ddz'))).toEqual([3, 3]);
  expect(ids(tourneyManager.GetTourneys('ddz', 'island'))).toEqual([3]);
  expect(ids(tourneyManager.GetTourneys('ddz', 'wheel'))).toEqual([2]);
  expect(ids(tourneyManager.GetTourneys('stare', 'island'))).toEqual([9]);
  expect(tourneyManager.getMatchName('ddz', '3')).toBe('island 3');
  expect(tourneyManager.getMatchName('ddz', 4)).toBe('');
});

type Cond = [type: string, values: Record<string, number>];
const sign = (matchid: number | undefined, carry_max: number, ...groups: Cond[][]) =>
  handleServerResponse('cproto.MatchSignAck', {
    ...{ matchid, carry_max, game_type: 'ddz' },
    sign_conds: groups.map((conds) => ({
      conds: conds.map(([cond_type, cond_vals]) => ({ cond_type, cond_vals })),
    })),
  });
const setSigns = (match_signs: object[]) =>
  signDataManager.setSignLists(handleServerResponse('cproto.SignListAck', { match_signs }));

// Each row holds the groups, the text of each group and the fees. With the limit of 50000 set
// below, "ge 1000" reads 1000～5万, and "le 5" gives way to that limit. "eq" ignores it. A fee of
// -300 loses its sign in the condition text but keeps it in the fee display. Items come in rising
// order of id, because integer keys of an object do, so coins precede sycee even if sent later. An
// unknown kind such as "odd" leaves an empty group text, which is dropped.
test.each<[Cond[][], string[], string | null]>([
  [
    [
      [
        ['ge', { 1000: 1000 }],
        ['fee', { 1000: 200 }],
      ],
    ],
    ['1000～5万金币 且 报名费：200金币'],
    '200金币',
  ],
  [[[['fee', { 1000: 0 }]]], ['免费'], '0金币'],
  [[[['fee', { 1000: -300, 1001: 1 }]]], ['报名费：300金币 且 报名费：1元宝'], '-300金币、1元宝'],
  [[[['eq', { 1004: 3 }]], [['le', { 3001: 5 }]]], ['3VIP', '5万道具3001以下'], null],
  [
    [
      [
        ['gt', { 1001: 1 }],
        ['gt', { 1000: 2 }],
      ],
    ],
    ['2～5万金币 且 1～5万元宝'],
    null,
  ],
  [[[['odd', { 1000: 1 }]]], [''], null],
  [[], [''], null],
])('conditions %j read %j', (groups, texts, fees) => {
  setSigns([sign(11, 50000, ...groups)]);
  expect(signDataManager.getMatchCond('11')).toEqual(texts);
  expect(signDataManager.getMatchFeeDisplay(11)).toBe(fees);
  expect(signDataManager.getMatchCond(12)).toEqual(['']);
});

// With a limit of 0 the upper end comes from "le" or "lt". A lower bound of 0 without an upper end
// says nothing, so the last row is left with its fee alone.
test.each<[Cond[], string]>([
  [[['ge', { 1000: 500 }]], '500金币以上'],
  [
    [
      ['ge', { 1000: 500 }],
      ['le', { 1000: 30_000 }],
    ],
    '500～3万金币',
  ],
  [[['lt', { 1000: 30_000 }]], '3万金币以下'],
  [
    [
      ['ge', { 1000: 0 }],
      ['fee', { 1000: 30 }],
    ],
    '报名费：30金币',
  ],
])('without a limit to what may be brought along, %j reads %s', (conditions, text) => {
  setSigns([sign(11, 0, conditions)]);
  expect(signDataManager.getMatchCond(11)).toEqual([text]);
});

const atLeast = (coins: number): Cond[] => [['ge', { 1000: coins }]];
const atMost = (coins: number): Cond[] => [['le', { 1000: coins }]];
// Each row is purse, expected table, entries. With 10000 coins both first tables are open and have
// room, so the higher lower bound, 10000 against 1000, wins. With 9000 coins and limits of 5000
// and 100, both are open but neither has room, so the limit of 5000 decides. With 5 coins and fees
// of 90 and 10 none is open, and 5 is below the smaller fee, so the cheaper table is taken. A fee
// in goods rules out its table even if another group is met; a fee of zero goods doesn't.
test.each([
  // both open: the dearer one, whose limit 0 is none
  [10000, 12, [sign(11, 20000, atLeast(1000)), sign(12, 0, atLeast(10000))]],
  [5000, 11, [sign(11, 20000, atLeast(1000)), sign(12, 0, atLeast(10000))]],
  // a purse that just fits
  [9000, 12, [sign(11, 20000, atLeast(1000)), sign(12, 9000, atLeast(5000))]],
  // too poor for any: the cheapest
  [500, 11, [sign(12, 0, atLeast(10000)), sign(11, 20000, atLeast(1000))]],
  [500, 21, [sign(22, 9, atLeast(1000)), sign(21, 9, atLeast(1000))]],
  // too rich for any: the highest limit
  [9000, 22, [sign(21, 0, atMost(100)), sign(22, 0, atMost(5000))]],
  [9000, 22, [sign(22, 5000, atLeast(10)), sign(21, 100, atLeast(20))]],
  // equal tables: the higher id
  [5000, 22, [sign(22, 9000, atLeast(10)), sign(21, 9000, atLeast(10))]],
  // what isn't about coins, and one group of several, is no hindrance
  [500, 21, [sign(21, 900, atLeast(9000), [['ge', { 1004: 3 }]]), sign(22, 900, atLeast(600))]],
  [500, 0, [sign(99, 0)]],
  // a fee in coins that he doesn't have; one in anything else he has to choose himself
  [500, 11, [sign(11, 900, atLeast(10)), sign(12, 900, [...atLeast(20), ['fee', { 1000: 501 }]])]],
  [500, 11, [sign(11, 900, atLeast(10)), sign(12, 900, [...atLeast(20), ['fee', { 1001: 5 }]])]],
  [500, 0, [sign(12, 900, atLeast(1000), [['fee', { 3001: 1 }]])]],
  [5, 11, [sign(12, 9000, [['fee', { 1000: 90 }]]), sign(11, 900, [['fee', { 1000: 10 }]])]],
  [500, 12, [sign(12, 900, atLeast(20), [['fee', { 1001: 0 }]])]],
])('%i coins lead to table %i', (coins, table, entries) => {
  // Only entries whose ids are listed here as island matches are candidates, which is why table 99
  // leads to 0. Id 12 comes as text to show that it still matches the number in its entry.
  tourneyManager.setTourneys(
    tourneys([11, 'ddz', 'island'], ['12', 'ddz', 'island'], [21, 'ddz', 'island'], [22, 'ddz', 'island']),
  );
  // All rows are of ddz and none is empty, so each one replaces the entries that the row before
  // has left.
  setSigns(entries);
  userinfo.coin = coins;
  expect(signDataManager.getSignableMatchId(GameType.DDZ)).toBe(table);
});

// The order of the result matters too: match 1 is replaced in its place, 3 takes over from 2 as
// the only runfast entry, and 4 is appended. The entry without an id is ignored.
test('a sign list replaces the entries of its games, a single entry its own', () => {
  setSigns([
    { game_type: 'ddz', matchid: 1 },
    { game_type: 'runfast', matchid: 2 },
  ]);
  setSigns([{ game_type: 'runfast', matchid: 3 }]);
  setSigns([]);
  signDataManager.upsertMatchSign(sign(1, 7));
  signDataManager.upsertMatchSign(sign(undefined, 8));
  signDataManager.upsertMatchSign(sign(4, 9));
  // Neither item has whole conditions after parsing, so both are filtered out before their games
  // are looked at and nothing stored is touched.
  setSigns(['neither a match', { matchid: 5, sign_conds: ['nor a condition'] }] as never);
  expect(signDataManager.getSignLists().map(({ matchid, carry_max }) => [matchid, carry_max])).toEqual([
    [1, 7],
    [3, 0],
    [4, 9],
  ]);
  expect(lastSignedGame.value).toBe(GameType.UNKNOWN);
  lastSignedGame.value = GameType.GUANDAN;
  expect(clock.storage.get('last_sign_game_type')).toBe('10');
  expect(lastSignedGame.value).toBe(GameType.GUANDAN);
});

test.each([
  [' 12 ', '12'],
  ['0', ''],
  [null, ''],
])('activity %j gives "%s"', (activityId, id) => {
  const current = activityId === null ? null : Object.assign(new MatchInfo(), { activityId });
  expect(Object.assign(new UserMatch(), { current }).activityId).toBe(id);
});

const stageInfo = (fields: object) =>
  handleServerResponse('cproto.StageResultAck', { stage_info: fields }).stage_info;

// The former result 3 is kept only without a table and when the new stage has no result of its
// own. In the first row `remain_tables` is filled in as 4, while the name "final" stays because
// only empty fields are filled.
test.each([
  [0, { result: 0, name: 'final' }, { result: 3, remain_tables: 4, name: 'final' }],
  [0, { result: 1 }, { result: 1, remain_tables: 0, name: '' }],
  [5001, { result: 0 }, { result: 0, remain_tables: 0, name: '' }],
])('at table %i, stage %j after a result gives %j', (tableid, next, kept) => {
  const matches = new UserMatch();
  matches.startMatchinfo = Object.assign(new MatchInfo(), { tableid });
  const result = handleServerResponse('cproto.StageResultAck', {
    stage_info: { result: 3, remain_tables: 4, name: 'half' },
  });
  // The acknowledgement has to come first: it is the former outcome that the table start is
  // compared with.
  matches.applyStageResultAck(result);
  matches.applyStartStageInfo(stageInfo(next));
  expect(matches.stageResult?.stage_info).toMatchObject(kept);
});

// Round 7 of three is clamped to index 2 and -2 to index 0. A round without a count shows as 0,
// and without rounds the format is an empty string.
test('the rounds of a stage', () => {
  const info = stageInfo({
    round: 7,
    rounds: [{ format: 'swiss', count: 16 }, {}, { format: 'knockout', count: 4 }],
  });
  expect(stage.getStageFormat(info)).toBe('knockout');
  expect(stage.getStageRound(info, -2)?.format).toBe('swiss');
  expect(stage.getStageDisplayCounts(info)).toEqual([16, 0, 4]);
  expect(stage.getStageFormat(stageInfo({}))).toBe('');
  expect(stage.getStageDisplayCounts(null)).toEqual([]);
});

// Counts that come as text are turned into numbers before they are added, so 250 and 50 make 300
// and not "25050". Ids that match no balance, even a word like "constructor", are skipped.
test('balances are set by updates and raised by rewards', () => {
  const user = new UserInfo();
  user.Update({ 1000: '250', 1006: 5, 1005: 1, 2000: 1 });
  user.Add({ 1000: '50', 1006: 1, constructor: 1 });
  expect(user).toMatchObject({ coin: 300, vipMark: 1, sycee: 0 });
  expect(user.isSignedIn).toBe(false);
});

test('what a player keeps lies under his id, as on every device by now', () => {
  // The key is worked out at each access, not here, so this one value follows whoever is signed
  // in. Back at id 0 it reads another key, finds nothing and gives its default of 0.
  const hands = kept(ofPlayer('hands'), 0);
  userinfo.userId = '10001';
  hands.value = 3;
  userinfo.userId = 0;
  expect([clock.storage.get('10001_hands'), hands.value]).toEqual(['3', 0]);
});

test("a day's count is gone the next day", () => {
  const { getUserTodayLimitTimes, setUserLimitTimesStorage, getUserEventSaveTime } = dayCounters;
  clock.time = new Date(2024, 2, 5, 23).getTime();
  userinfo.userId = '10001';
  expect(getUserTodayLimitTimes('ad')).toBeNull();
  setUserLimitTimesStorage('ad', 2);
  expect(clock.storage.get('10001ad')).toBe('2|25');
  expect(getUserTodayLimitTimes('ad')).toBe(2);
  // Two hours after 23:00 it is the next day. The count then reads 0 rather than null, since an
  // entry exists, and the time it was saved is still there.
  clock.time += 2 * 3_600_000;
  expect(getUserTodayLimitTimes('ad')).toBe(0);
  expect(getUserEventSaveTime('ad')).toBe(25);
  userinfo.userId = 0;
  expect(getUserTodayLimitTimes('ad')).toBeNull();

  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  setUserLimitTimesStorage('', 1);
  expect(warn).toHaveBeenCalledOnce();
});

test.each([
  ['without an end', 0, true],
  ['for 3000 s more', 3000, false],
  ['for 4000 s more', 4000, true],
])('a fishing token that holds %s', (_, seconds, isFresh) => {
  // An end of 0 stays 0 and means none; otherwise it is in seconds, while the clock runs in
  // milliseconds. A token with 3000 s left no longer counts as fresh, one with 4000 s does.
  const expire_at = seconds && clock.time / 1000 + seconds;
  fishTokenStore.save({ token: 'f', uid: '1', currency: '', expire_at });
  // Without a uid nothing is stored, so token "f" remains the current one.
  fishTokenStore.save({ token: 'g', uid: '' });
  expect(clock.secrets.get('fish_jwt_token__GC')).toBeNull();
  expect(fishTokenStore.isFresh('1', 'GC')).toBe(isFresh);
  expect(fishTokenStore.get()?.token).toBe('f');
  fishTokenStore.clear('1', 'GC');
  expect(fishTokenStore.isFresh('1', 'GC')).toBe(false);
});
