/*
 * Feeds server messages to a simulated client and checks what the table record, the match record,
 * the views and the outgoing requests make of them. `beforeEach` builds a client and a game and
 * ties them together under game type 7, so the variables below belong to the running test alone.
 * Messages go in through `receive`, which moves simulated time on after each one. Results are read
 * from `game.gameData`, `match`, `game.log`, or from a listener made by `hearViews`, which has to
 * exist before the message it should catch.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { type Id, sameId } from '../../core/utils/sameId';
import type { RoomData, RoomSeatPlayer } from '../records/RoomData';
import { base64, testClient, typed } from '../testClient';
import { testGame } from '../testGame';

let client: Awaited<ReturnType<typeof testClient>>;
let game: Awaited<ReturnType<typeof testGame>>;
let match: import('../records/MatchInfo').MatchInfo;
/**
 * Only the type is named here. The value is assigned in `beforeEach` after `testClient()` has run,
 * whereas a static import would evaluate the module before it.
 */
let MatchInfo: typeof import('../records/MatchInfo')['MatchInfo'];
let gameSystem: typeof import('./GameSystem')['gameSystem'];
/**
 * Holds the callback that is handed to `host.page.stayWhile`, so that a test can ask at any moment
 * whether the page has to stay.
 */
let mustStay: () => boolean;

beforeEach(async () => {
  client = await testClient();
  game = await testGame();
  const { userMatch } = await import('../records/UserMatch');
  const { userinfo } = await import('../records/UserInfo');
  ({ MatchInfo } = await import('../records/MatchInfo'));
  ({ gameSystem } = await import('./GameSystem'));
  const { host } = await import('../../host/host');
  // The stub is put in before `init` and `subscribe` below, so that a callback handed over by
  // either of them lands in `mustStay`.
  host.page.stayWhile = (isNeeded) => {
    mustStay = isNeeded;
  };
  // Assigning onto a real instance keeps the methods of `MatchInfo`. The tests below repeat these
  // ids: match 701 on server ddz-1, table 5001.
  match = Object.assign(new MatchInfo(), {
    ...{ matchId: 701, server_id: 'ddz-1', tableid: 5001, matchTypeString: 'island' },
  });
  // Being the started match gives no seat yet: `matchinfo` stays null until the table speaks, as
  // the test on the lost answer shows.
  userMatch.startMatchinfo = match;
  userinfo.userId = '10001';
  client.msgQueue.init();
  gameSystem.subscribe();
  // The type has to be registered before it is chosen: choosing one that nobody has registered,
  // such as 9 further down, leaves no current game at all.
  client.gameSystemMgr.addGameSystemMap(7, game);
  client.gameSystemMgr.setCurGameSystem(7);
  game.enterGame({ matchId: 701, gameType: 7, tourneyId: -1, productId: 5001 });
  client.goOnline();
  // Drops what entering has logged, so that a test can compare the whole log, even with an empty
  // list.
  game.log.length = 0;
});

/** Each message comes a frame after the one before it. */
function receive(...messages: (string | [name: string, fields?: object, ids?: object])[]): void {
  for (const message of messages) {
    // `flat` makes a bare name and a tuple alike: 'GameBeginAck' gives a name with undefined
    // fields and ids, while a tuple of three fills all of them.
    const [name, fields, ids] = [message].flat() as [string, object?, object?];
    client.receive(`cproto.${name}`, fields, ids);
    // Time moves after the last message too, so a caller can check results at once. Three messages
    // take 60 ms of simulated time.
    client.advance(20);
  }
}
/**
 * Packs a game's own message the way a table sends it: typed, wrapped as `ack`, encoded as base64
 * and carried in `msg` of a TableMsgAck. The result is a tuple that `receive` takes as it is.
 */
const say = (name: string, fields: object): [string, object] => [
  'TableMsgAck',
  { msg: base64({ ack: typed(name, fields) }) },
];
/**
 * The seat is what shows up in the log: `play(2)` gives 'play 2', followed by 'view pb.DdzPlayAck'
 * in live play.
 */
const play = (seat: number) => say('pb.DdzPlayAck', { seat });
/**
 * Returns a function that empties the listener with `splice(0)`, so each call gives only what has
 * come since the one before. The prefix of view messages is cut off to keep expectations readable.
 */
const hearViews = (...names: string[]) => {
  const heard = client.hear(...names.map((name) => convertMsg2ViewMsg(name)));
  return () =>
    heard.splice(0).map(([name, payload]) => [String(name).replace('convertMsg2ViewMsg', ''), payload]);
};

test('a table for more players than fit at one is taken for one as usual', () => {
  // 2 ** 31 is 2147483648, one more than the largest signed 32-bit integer. The record ends at 0,
  // neither at a negative number nor at a huge one.
  receive(['EnterGameAck', { player_count: 2 ** 31 }]);
  expect(match.playerCount).toBe(0);
});

test('a table tells who sits there, though its answer to the request for the seat was lost', async () => {
  const { userMatch } = await import('../records/UserMatch');
  // The request alone leaves `matchinfo` null. One named player at the table is enough to confirm
  // the seat, and `toBe` demands the very object that was started, not a copy.
  gameSystem.reqEnterMatch();
  expect(userMatch.matchinfo).toBe(null);
  receive(['TablePlayerAck', { uid: '10001', nickname: 'A', seat: 2 }]);
  expect(userMatch.matchinfo).toBe(match);
});

test('what the last room says, late, changes nothing in the next one', async () => {
  const { userMatch } = await import('../records/UserMatch');
  // From here on the player's table is 5002, so what carries 5001 belongs to the room before,
  // whether the id comes as a number or as a string.
  const next = userMatch.lead({ ...match, tableid: 5002 }, true);
  receive(['EnterGameAck', { tableid: 5001, game_count: 18 }], ['FDResultAck', { tableid: '5001' }]);
  expect([next.gameCount, game.gameData?.isMatchOver]).toEqual([0, false]);
  // Rooms may have a number of their own there.
  receive(['EnterGameAck', { tableid: '17', game_count: 6 }], 'GameBeginAck', [
    'FDResultAck',
    { tableid: 5002 },
  ]);
  // '17' is neither the old table nor the new one, yet its game count of 6 is taken over. Only the
  // number of the former room makes an EnterGameAck late. The result of the room counts because it
  // names 5002.
  expect([next.gameCount, game.gameData?.isMatchOver]).toEqual([6, true]);
});

test('a game at a table, from taking the seats to its end', () => {
  const heard = hearViews(
    'entermatch_ack_msg',
    'cproto.TablePlayerAck',
    'beginhand_ack_msg',
    'handover_ack_msg',
  );
  // Both views are open before the hand. The check for an empty list further down shows that the
  // beginning of the hand closes them.
  client.views.set('zuZhuo.prefab', {}).set('gameLoading.prefab', {});
  const emote_conf = base64({ self: { 1: 10 }, other: { 1: 20, 2: 5 } });
  receive(['EnterGameAck', { player_count: 3, creator: '9', fdproperty: { a: '1' }, emote_conf }]);
  receive(['TablePlayerAck', { uid: '10002', nickname: 'B', seat: 0 }]);
  receive(['TablePlayerAck', { uid: '10001', nickname: 'A', seat: 2, equipped: { 1: 3 } }]);
  // Of the two players only 10001 is the one who has signed in, so his seat, 2, becomes
  // `selfSeat`. Sitting there doesn't start the game yet.
  expect(game.gameData).toMatchObject({ gameState: 1, gameStart: false, selfSeat: 2 });
  expect(game.gameData?.getSelfPlayerInfo()).toMatchObject({
    userId: 10001,
    nickName: 'A',
    equipped: { 1: 3 },
  });
  // Numbers that come as strings are converted where they are used as numbers: '1' becomes 1 in
  // `fdproperty`, and the uid above became 10001. `creator` stays the string '9'.
  expect(match).toMatchObject({ playerCount: 3, creator: '9', fdproperty: { a: 1 } });
  // Only `true` selects the player's own prices. `undefined` falls in with `false` and gives those
  // for emotes to others.
  expect([true, false, undefined].map((isSelf) => game.gameData?.getEmotionCost(isSelf))).toEqual([
    { 1: 10 },
    { 1: 20, 2: 5 },
    { 1: 20, 2: 5 },
  ]);

  receive(['GameBeginAck', { cur_game_count: 1 }], play(2));
  expect(match).toMatchObject({ isPlaying: true, curGameCount: 1 });
  // One beginning makes one reset. The play that follows in the same call must not clear the
  // record again.
  expect(game.gameData).toMatchObject({ gameStart: true, resets: 1 });
  expect([...client.views.keys()]).toEqual([]);
  expect(game.log).toEqual(['play 2', 'view pb.DdzPlayAck']);

  receive('GameOverAck');
  expect(match.isPlaying).toBe(false);
  expect(game.gameData?.gameState).toBe(2);
  // TablePlayerAck is posted once for each of the two players, and the order is that of the
  // messages. The play is absent because this listener doesn't ask for it.
  expect(heard().map(([name]) => name)).toEqual([
    'entermatch_ack_msg',
    'cproto.TablePlayerAck',
    'cproto.TablePlayerAck',
    'beginhand_ack_msg',
    'handover_ack_msg',
  ]);
});

test('who is let in again in mid-hand plays on, though nobody tells him its history', () => {
  // A play with no GameBeginAck before it doesn't start the game, even right after he was let in.
  receive('EnterGameAck', play(1));
  expect(game.gameData?.gameStart).toBe(false); // late, from another table
  receive('GameBeginAck', play(2));
  const heard = client.hear('MsgProcessForStackFinish');
  gameSystem.reqEnterMatch();
  // With a handler the message is taken up like any other of the game, yet it mustn't count as a
  // sign that the hand goes on. Only the plays below do.
  client.msgQueue.addMsgHandle('pbbase.TrustAck', () => {});
  receive('EnterGameAck', say('pbbase.TrustAck', { seat: 0 }));
  expect(match.isPlaying).toBe(false); // it may have ended
  receive(play(0), play(1));
  // `resets` is still the 1 from GameBeginAck: the first play takes the hand up again without
  // clearing the record. The second one changes nothing, so the notification has come once.
  expect([match.isPlaying, game.gameData?.resets, heard.length]).toEqual([true, 1, 1]);
});

// The last column is `isMatchOver` after his own tournament has ended. It is true at a table, and
// undefined on the way there, where no record is left to read it from.
test.each([
  ['at his table', async () => (client.scene.isGameScene = true), true],
  [
    'in a wheel match',
    async () => {
      client.scene.isGameScene = true;
      match.matchTypeString = 'wheel';
    },
    true,
  ],
  // The table of his own tournament, which has ended, isn't opened any more.
  [
    'on the way there',
    async () => (await import('./way/way')).way.enter((await import('./way/way')).Phase.Loading),
    undefined,
  ],
])('%s nobody is taken away by a tournament that goes on without him', async (_, begin, isOver) => {
  await begin();
  const heard = hearViews('cproto.StageResultAck', 'cproto.StageOverAck');
  // The same two messages are sent twice. What differs is the type of his own match, which decides
  // whether they concern him.
  const news = () =>
    receive(['StageResultAck', { stage_info: { rank: 9 } }], ['StageOverAck', { rank: 9, name: '晚场' }]);
  news();
  // Neither message is passed on while his match is no such tournament. A toast made of the name
  // and the rank tells him instead, and his table goes on.
  expect([heard(), game.gameData?.isMatchOver]).toEqual([[], false]);
  expect(client.views.get('toastView.prefab')?.tips).toBe('晚场已结束，您获得第9名');
  match.matchTypeString = 'schedule';
  news();
  expect([heard().length, game.gameData?.isMatchOver]).toEqual([2, isOver]);
});

test('the program may begin anew but in a hand that the player plays himself', () => {
  client.scene.isGameScene = true;
  const answers = [mustStay()];
  receive('EnterGameAck', 'GameBeginAck');
  answers.push(mustStay());
  // A hand that is played for him doesn't hold the page. The spy is removed before GameOverAck, so
  // the last `false` comes from the end of the hand alone.
  const trust = vi.spyOn(game.gameData!, 'isMyselfTrust').mockReturnValue(true);
  answers.push(mustStay());
  trust.mockRestore();
  receive('GameOverAck');
  answers.push(mustStay());
  expect(answers).toEqual([false, true, false, false]);
});

test.each([
  ['in the middle of a hand', false, ['cproto.HisBeginAck', 'cproto.GameBeginAck', 'cproto.HisEndAck']],
  [
    'at its result',
    true,
    ['cproto.HisBeginAck', 'cproto.GameBeginAck', 'cproto.HisEndAck', 'cproto.GameOverAck'],
  ],
])('a replay that ends %s', (_, isOver, posts) => {
  const heard = hearViews(
    'cproto.HisBeginAck',
    'cproto.GameBeginAck',
    'cproto.HisEndAck',
    'cproto.GameOverAck',
  );
  // `isOver` is set by hand before the replay. No GameOverAck is received in either case, and this
  // flag alone makes the difference between the two rows.
  game.gameData!.isOver = isOver;
  receive('EnterGameAck', 'HisBeginAck', 'GameBeginAck', play(1));
  // Between HisBeginAck and HisEndAck a play is held back, and is worked off when the history
  // ends.
  expect(game.log).toEqual([]);
  receive('HisEndAck');
  // The play reaches the record, but without the 'view pb.DdzPlayAck' that follows it in live
  // play.
  expect(game.log).toEqual(['play 1']);
  const state = { isInHistory: false, resets: 1, gameState: isOver ? 2 : 1, gameStart: true };
  expect(game.gameData).toMatchObject(state);
  expect(heard().map(([name]) => name)).toEqual(posts);
  receive('EnterGameAck'); // some servers let him in last
  expect(game.gameData).toMatchObject(state);
});

test('who comes back before anybody has dealt is at his table all the same', () => {
  // The history is empty: with no GameBeginAck inside, its end leaves the table waiting and not
  // started.
  receive('EnterGameAck', 'HisBeginAck', 'HisEndAck');
  expect(game.gameData).toMatchObject({ gameState: 1, gameStart: false });
});

test('what a hand has brought one player is not told of the next one who signs in', async () => {
  const { userinfo } = await import('../records/UserInfo');
  const records = await import('../records/lastHand');
  records.noteHand([game.createPlayerInfo()]);
  // The order counts. Signing in again as 10001 keeps the noted hand, and 10002, who comes after
  // him, finds none.
  const told = ['10001', '10002'].map((id) => {
    userinfo.userId = id;
    client.msgCenter.notify(convertMsg2ViewMsg('cproto.WxLoginAck'));
    return records.lastHand.length;
  });
  expect(told).toEqual([1, 0]);
});

test.each([
  ['in the lobby', false, 'cproto.RestAck'],
  ['at the table', true, 'rest_ack_msg'],
])('a rest %s', (_, isGameScene, post) => {
  const heard = hearViews('rest_ack_msg', 'cproto.RestAck');
  // The ids travel beside the fields and not within them, which is why this tuple needs its third
  // part.
  const rest: [string, object, object] = ['RestAck', {}, { matchid: 701, serverid: 'ddz-1' }];
  client.scene.isGameScene = isGameScene;
  receive('EnterGameAck', rest);
  expect(heard()).toEqual([[post, expect.objectContaining({ matchid: 701 })]]);
  // Once he has asked for another hand, a rest at the table is no news and is swallowed. In the
  // lobby it is still passed on.
  gameSystem.reqContinueGame(701, 'ddz-1');
  receive(rest);
  expect(heard()).toHaveLength(isGameScene ? 0 : 1);
});

test('players who are named while the code of their table loads sit there when it opens', async () => {
  const { Phase, way } = await import('./way/way');
  // With the record gone, the player who is named next has no table to sit at. He has to be kept
  // until `enterGame` makes a new record, and is seated a frame later.
  game.clear();
  way.enter(Phase.Loading);
  receive(['TablePlayerAck', { uid: '10002', nickname: 'B', seat: 1 }]);
  game.enterGame({ matchId: 701, gameType: 7, tourneyId: -1, productId: 5001 });
  client.advance(20);
  expect(game.gameData?.getPlayerInfo(1)?.nickName).toBe('B');
});

test('how a friend room has ended is heard when its table can show it', async () => {
  const { Phase, way } = await import('./way/way');
  const heard = hearViews('cproto.FDResultAck');
  way.enter(Phase.Loading);
  // The result comes while the table loads, so it must neither end the match yet nor be posted. It
  // waits through the entry and the history below.
  receive(['FDResultAck', { tableid: 5001 }]);
  expect([game.gameData?.isMatchOver, heard().length]).toEqual([false, 0]);
  gameSystem.reqEnterMatch();
  client.advance(20);
  receive(['GameExitAck', { uid: '10001' }], 'EnterGameAck', 'HisBeginAck', 'HisEndAck');
  expect(heard()).toEqual([]); // before it knows who has played
  // The wait goes on after the history has ended, and the result is posted within the next second.
  client.advance(1000);
  expect([game.gameData?.isMatchOver, heard().length]).toEqual([true, 1]);
});

test.each([
  ['the player himself is out, and reads it', '10001', ['leave false false'], 0, '您已被移出房间'],
  ['the player has asked to leave his room', '10001', ['leave true false'], 0, undefined],
  ['another one is out', '10002', [], 1, undefined],
])('%s', async (name, uid, log, posts, toast) => {
  const { Phase, way } = await import('./way/way');
  const heard = hearViews('cproto.GameExitAck');
  match.matchTypeString = 'fdtable';
  // The phase is entered with the id of the exit request. With it the same GameExitAck answers his
  // own wish: the first flag of 'leave' turns true, and no toast tells him that he was removed.
  if (name.includes('asked')) way.enter(Phase.AskingRoom, gameSystem.reqExitMatch());
  receive(['GameExitAck', { uid }]);
  expect(game.log).toEqual(log);
  expect(heard()).toHaveLength(posts);
  expect(client.views.get('toastView.prefab')?.tips).toBe(toast);
});

test('an emote overtakes what waits, a table message without a table is dropped', () => {
  const heard = hearViews('cproto.EmoteAck', 'cproto.GameReadyAck', 'cproto.RankListAck');
  // The pause holds GameReadyAck back, but not the emote. The table is cleared before the pause
  // ends, so the ready message is never posted, while RankListAck, which needs no table, gets
  // through.
  client.msgQueue.pauseMsg(1);
  receive('GameReadyAck', ['EmoteAck', { emote_id: 3 }]);
  expect(heard().map(([name]) => name)).toEqual(['cproto.EmoteAck']);
  game.clear();
  client.advance(20);
  receive('RankListAck');
  expect(heard().map(([name]) => name)).toEqual(['cproto.RankListAck']);
});

test('a game queues messages of its own, whole ones only', () => {
  // The play is wrapped twice, as it would be in a complete message from the server.
  const data = { ack: typed('cproto.TableMsgAck', { msg: { ack: typed('pb.DdzPlayAck', { seat: 1 }) } }) };
  game.msgController?.pushMsg('test', { data });
  // Only the push marked `isGameMsg` is played. The log holds a single 'play 1', so the one before
  // it has been ignored.
  game.msgController?.pushMsg('test', { data, isGameMsg: true });
  client.advance(50);
  expect(game.log).toEqual(['play 1', 'view pb.DdzPlayAck']);
});

test('a table outlives the change to another type of its game, but not to another game', () => {
  const { gameSystemMgr, msgQueue } = client;
  // Type 8 leads to the same game object, and so its record survives the change.
  gameSystemMgr.addGameSystemMap(8, game);
  gameSystemMgr.setCurGameSystem(8);
  expect(gameSystem.isGameDataExit).toBe(true);
  // The pause would block RankListAck below if it outlived the game.
  msgQueue.pauseMsg(1);
  gameSystemMgr.setCurGameSystem(9);
  expect(gameSystemMgr.curGameSystem).toBeNull();
  expect(game).toMatchObject({ gameData: null, msgController: null, controllers: 0 });
  const heard = hearViews('cproto.RankListAck');
  receive('RankListAck'); // the game's holds are gone with it
  expect(heard()).toHaveLength(1);
});

/** A friend room of 8 games whose seats are all taken. */
function room(): RoomData {
  // The index is the seat: 10002 sits at 0, 10003 at 1 and the player himself, 10001, at 2.
  const players = [10002, 10003, 10001].map((uid, seat) => ({ uid, seat, ready: true }) as RoomSeatPlayer);
  // `sameId` is needed because messages bring an id as a string, such as '10003', while the list
  // holds numbers.
  const getPlayerInfo = (uid: Id | null | undefined) => players.find((player) => sameId(player.uid, uid));
  const room: Partial<RoomData> = {
    sitPlayerList: players,
    totalGameCount: 8,
    getPlayerInfo,
    // For an unknown id the flag goes to a throwaway object, so nobody in the list changes.
    setPlayerReady: (uid, ready) => Object.assign(getPlayerInfo(uid) ?? {}, { ready }),
    syncFdRoundResult: vi.fn(),
  };
  return room as RoomData;
}

test('a friend room is kept in step with its games', () => {
  const table = game.gameData!;
  const roomData = room();
  table.roomData = roomData;
  const ready = () => roomData.sitPlayerList.map((player) => player.ready);
  receive('EnterGameAck', ['TablePlayerAck', { uid: '10003', seat: 1 }]);
  expect(ready()).toEqual([true, true, true]);
  receive(['GameBeginAck', { cur_game_count: 7 }]);
  // A hand that begins clears the mark of every seat. GameOverAck then brings a list by seat, and
  // the seats it leaves out stay unmarked.
  expect(ready()).toEqual([false, false, false]);
  receive(['GameOverAck', { cur_game_count: 7, ready: [true] }]);
  expect(ready()).toEqual([true, false, false]);
  receive(['GameReadyAck', { seat: 1, ready: true }], ['GameReadyAck', { seat: 2, ready: true }]);
  // Only the player at seat 1 has been named to the table by TablePlayerAck, and only he is
  // marked. The message for seat 2 changes nothing.
  expect(ready()).toEqual([true, true, false]);
  expect(roomData.curGameCount).toBe(7);

  // Some count the next game already, and some no beginning.
  for (const [begun, told, isLast] of [
    [6, 6, false],
    [7, 8, false],
    [8, 8, true],
    [0, 8, true],
  ] as const) {
    // The count from the beginning of the hand wins: 7 of 8 isn't the last game, though the result
    // already says 8. Where the beginning has no count, as with 0, the 8 of the result decides.
    receive(['GameBeginAck', { cur_game_count: begun }], ['FDRoundResultAck', { cur_game_count: told }]);
    expect(table.flagFdFinal).toBe(isLast);
  }
  receive('GameBeginAck');
  expect(table.flagFdFinal).toBe(false);

  const heard = hearViews('cproto.GameDissolveResultAck');
  receive(['GameDissolveAck', { seat: 0, agreed: { 0: true, 1: false } }]);
  expect(table).toMatchObject({ dissolveState: true, initiateDissovleSeat: 0 });
  receive('GameDissolveResultAck');
  expect(table).toMatchObject({ dissolveState: false, dissolveInfo: null });
  // A result without its field counts as a refusal: the payload is `false`, the vote is cleared
  // and the room goes on.
  expect(heard()).toEqual([['cproto.GameDissolveResultAck', false]]);
});

test.each([
  ['before its first hand leads away at once', [], false],
  ['after it has a result, which may be long in coming', ['GameBeginAck', 'GameOverAck'], true],
])('a room that is given up %s', (_, hands, isAwaited) => {
  // Without hands there is no result to wait for, so `flagFdFinal` stays false. One finished hand
  // is enough to make it true.
  receive('EnterGameAck', ...hands, ['GameDissolveResultAck', { dissovle: true }]);
  expect(game.gameData?.flagFdFinal).toBe(isAwaited);
});

test('requests go to the match, to its table or to the game', async () => {
  (await import('../records/Game')).game.GameType = 7;
  // Each row gives the call, the first word of the route, the message and the ids that differ from
  // the usual ones. Requests to the table go to 'ddz' with a table id, those to the match to its
  // type without one. SignupReq follows the type that it is given.
  const requests: [() => void, string, string, object][] = [
    [() => gameSystem.reqEnterMatch(), 'ddz', 'EnterGameReq', { tableid: 5001 }],
    [() => gameSystem.reqSendEmote(3, -1), 'ddz', 'EmoteSendReq', { tableid: 5001 }],
    [() => gameSystem.reqExitMatch(), 'island', 'ExitMatchReq', {}],
    [() => gameSystem.RankListReq(), 'island', 'RankListReq', {}],
    [() => gameSystem.SignupReq('wheel', 701, 'ddz-1'), 'wheel', 'SignupReq', {}],
    [() => gameSystem.reqSignOut(701, 'ddz-1'), 'island', 'SignoutReq', {}],
    [() => gameSystem.reqContinueGame(701, 'ddz-1'), 'island', 'ContinueReq', {}],
  ];
  // All are sent first and compared as one list, so their order is checked too. The last one,
  // reqContinueGame, is what sets the flag at the end.
  for (const [send] of requests) send();
  expect(client.sent().map(([route, { req, ...ids }]) => [route, req['@type'], ids])).toEqual(
    requests.map(([, route, name, ids]) => [
      `${route}.player.message`,
      `type.googleapis.com/cproto.${name}`,
      { matchid: 701, serverid: 'ddz-1', ...ids },
    ]),
  );
  expect(gameSystem.isContinueGameFlow).toBe(true);
});
