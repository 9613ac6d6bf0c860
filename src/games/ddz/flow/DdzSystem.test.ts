/*
 * Server messages are fed to the card table's controller, and the tests read what it keeps in
 * `ddzData`, what the views hear and what goes back to the server. `receive` hands messages to the
 * client and `frames` lets time pass, in which the queue deals with them in turn; a hold keeps the
 * next one waiting. Before each test the client is set up anew, with a match under way and the
 * table entered as type 7. Messages that belong to a table travel encoded inside a wrapper, which
 * `inTable` builds and `sentInGame` takes apart.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { base64, testClient, typed } from '../../../net/testClient';
import { DdzViewEvents } from '../rules/DdzDef';

let client: Awaited<ReturnType<typeof testClient>>;
let ddz: typeof import('./DdzSystem')['ddzSystem'];
let match: import('../../../net/records/MatchInfo').MatchInfo;
let holds: typeof import('../../../table/holds')['holds'];

// The modules are imported only after `testClient()` has resolved, and the variables above are
// assigned again for each test. The match and the user have to be in place before the table is
// entered.
beforeEach(async () => {
  client = await testClient();
  const { assetManager } = await import('../../../assets/AssetManager');
  const { MatchInfo } = await import('../../../net/records/MatchInfo');
  const { userMatch } = await import('../../../net/records/UserMatch');
  const { userinfo } = await import('../../../net/records/UserInfo');
  const { gameSystem } = await import('../../../net/systems/GameSystem');
  const { uiSystem } = await import('../../../ui/BaseUISystem');
  ({ ddzSystem: ddz } = await import('./DdzSystem'));
  ({ holds } = await import('../../../table/holds'));
  // Loading a bundle fails at once, so the controller has to manage without its contents.
  vi.spyOn(assetManager, 'loadBundle').mockImplementation((_name, done) =>
    done(new Error('no help'), null as never),
  );
  vi.spyOn(console, 'error').mockImplementation(() => {});
  uiSystem.bindCommonUI(1, 'hallScene.prefab');
  match = Object.assign(new MatchInfo(), {
    ...{ matchId: 701, server_id: 'ddz-1', tableid: 5001, matchTypeString: 'island', scoreBase: 10 },
  });
  userMatch.startMatchinfo = match;
  userinfo.userId = '10001';
  client.msgQueue.init();
  gameSystem.subscribe();
  // Both game types are served by the same controller object.
  for (const type of [7, 8]) client.gameSystemMgr.addGameSystemMap(type, ddz);
  client.goOnline();
  await enter(7);
  frames(2);
});

/**
 * May be called again within a test to change the type or to enter a second time; `beforeEach` has
 * already entered type 7.
 */
async function enter(type: number): Promise<void> {
  const { game } = await import('../../../net/records/Game');
  game.GameType = type;
  client.gameSystemMgr.setCurGameSystem(type);
  ddz.enterGame({ matchId: 701, gameType: type, tourneyId: -1, productId: 5001 });
  client.scene.isGameScene = true;
}

type Told = [name: string, fields?: object];
/**
 * The inner message is encoded as base64 in `msg`, beside no other field.
 */
const inTable = ([name, fields]: Told) => ({ msg: base64({ ack: typed(name, fields) }) });
const receive = (...messages: Told[]) => {
  for (const message of messages) client.receive('cproto.TableMsgAck', inTable(message));
};
/**
 * One frame is 10 milliseconds of the client's time.
 */
const frames = (count = 1) => client.advance(10 * count);
/**
 * The deal shows cards for seat 2, which makes that the player's own seat. Scores are listed by
 * seat, so seat 2 has 3, and 11 is the request that stays open afterwards.
 */
const start: Told[] = [
  ['pb.DdzGameStartAck', { property: '15,15', scores: [1, 2, 3] }],
  ['pb.DdzDealAck', { seat: 2, hand_cards: [17, 33] }],
  ['pb.DdzCallRequestAck', { seat: 2, requestid: 11, scores: [0, 1], timeout_sec: 9 }],
];

test('the views hear of each message when the record has it, and the table is uncovered', () => {
  // Two views that cover the table are open when the hand starts; only the scene of the table may
  // be left at the end.
  client.views.set('zuZhuo.prefab', {}).set('landResult.prefab', {});
  const heard = client.hear(...Object.values(DdzViewEvents));
  receive(...start);
  frames(3);
  // The views are told the number of cards dealt, not the cards; those are read from the record.
  expect(heard).toEqual([
    [DdzViewEvents.GAME_START, expect.objectContaining({ property: '15,15', scores: [1, 2, 3] })],
    [DdzViewEvents.DEAL, { seat: 2, handCount: 2 }],
    [DdzViewEvents.CALL_REQUEST, { seat: 2, requestid: 11, scores: [0, 1], timeoutSec: 9 }],
  ]);
  expect(ddz.ddzData).toMatchObject({ scoreBase: 10, gameStart: true, selfSeat: 2 });
  expect([match.isPlaying, [...client.views.keys()]]).toEqual([true, ['ddzScene.prefab']]);
});

const call = typed('pb.DdzCallAck', { seat: 1, score: 2 });
// The same call comes in three wrappings. Each has to be unpacked to one event, and none may
// overtake the landlord message that was received before it.
test.each([
  ['in a message of the table', 'cproto.TableMsgAck', { msg: base64({ ack: call }) }],
  ['in the wrapper', 'cproto.TableMsgAck', { msg: base64({ ack: typed('pb.DdzAck', { ack: call }) }) }],
  ['by itself', 'pb.DdzCallAck', { seat: 1, score: 2 }],
])('a message that comes %s waits its turn and counts once', (_, name, fields) => {
  const heard = client.hear(DdzViewEvents.LANDLORD, DdzViewEvents.CALL);
  receive(['pb.DdzLandlordAck', { lord_seat: 0 }]);
  client.receive(name, fields);
  frames(3);
  expect(heard).toEqual([
    [DdzViewEvents.LANDLORD, { lordSeat: 0, bottomCount: 0, bottomCards: [] }],
    [DdzViewEvents.CALL, { seat: 1, score: 2 }],
  ]);
});

/**
 * The request id follows from the seat, so the last request in the hands below, for seat 2, is
 * number 22.
 */
const ask = (seat: number): Told => ['pb.DdzPlayRequestAck', { seat, requestid: 20 + seat }];
const play: Told = ['pb.DdzPlayAck', { seat: 1, cards: [961] }];
const [gameStart, deal] = start as [Told, Told, Told];
const begin: Told = ['cproto.GameBeginAck'];
test.each<[string, Told[]]>([
  ['in the usual order', [begin, gameStart, deal, ask(1), play, ask(2)]],
  ['the game before its match', [gameStart, begin, deal, ask(1), play, ask(2)]],
])('a hand that is told %s goes the same way', (_, messages) => {
  const { GAME_START, DEAL, PLAY_REQUEST, PLAY } = DdzViewEvents;
  const heard = client.hear(GAME_START, DEAL, PLAY_REQUEST, PLAY);
  // `begin` is recognised by identity, because it is sent as a message of its own and not inside
  // the table's wrapper.
  for (const message of messages) message === begin ? client.receive(...begin) : receive(message);
  frames(10);
  expect(heard.map(([event]) => event)).toEqual([GAME_START, DEAL, PLAY_REQUEST, PLAY, PLAY_REQUEST]);
  expect(ddz.ddzData).toMatchObject({ currentActionSeat: 2, currentRequestId: 22, lastPlaySeat: 1 });
  expect(ddz.ddzData?.getPlayer(2)).toMatchObject({ curScores: 3, handCards: [17, 33] });
});

test('a replayed hand only fills the record', () => {
  const heard = client.hear(...Object.values(DdzViewEvents));
  receive(...start, ['pb.DdzPlayAck', { seat: 0, cards: [961] }]);
  frames(4);
  // A deep copy, so that changes made to the record during the replay cannot reach the values it
  // is compared with.
  const before = structuredClone(ddz.ddzData?.playerInfoMap);
  // Emptied in place, since the listeners go on adding to this same array.
  heard.length = 0;

  // What comes between `HisBeginAck` and `HisEndAck` is history: it builds the record up again
  // from the start of the hand, but the views must hear none of it.
  client.receive('cproto.HisBeginAck');
  client.receive('cproto.GameBeginAck');
  receive(...start, ['pb.DdzPlayAck', { seat: 0, cards: [961] }], ['pbbase.TrustAck', { seat: 0 }]);
  client.receive('cproto.HisEndAck');
  frames(2);
  expect(structuredClone(ddz.ddzData?.playerInfoMap)).toEqual(before);
  expect(ddz.ddzData).toMatchObject({
    selfSeat: 2,
    lastPlaySeat: 0,
    currentRequestId: 11,
    isInHistory: false,
  });
  expect(heard).toEqual([]);
});

test('what a history has told counts once, though the server goes on from before its end', () => {
  const pass: Told = ['pb.DdzPlayAck', { seat: 1 }];
  const end: Told[] = [
    ['pb.DdzPlayAck', { seat: 0, cards: [961] }],
    ['pb.DdzPlayRequestAck', { seat: 1, requestid: 14 }],
  ];
  receive(...start.slice(0, 1)); // heard before, and told again
  client.receive('cproto.HisBeginAck');
  receive(...start, ['pb.DdzPlayRequestAck', { seat: 1, requestid: 12 }], pass, ...end);
  client.receive('cproto.HisEndAck');
  // The server repeats the last two messages after the history. The play took one card from seat
  // 0, so counting it again would leave 15 cards and not 16.
  receive(...end);
  frames(4);
  expect(ddz.ddzData).toMatchObject({ currentActionSeat: 1, currentRequestId: 14 });
  expect(ddz.ddzData?.getPlayer(0)).toMatchObject({ curScores: 1, handCount: 16 });
  const heard = client.hear(DdzViewEvents.PLAY);
  receive(pass); // a new one, which reads like the first
  frames();
  expect(heard).toHaveLength(1);
});

test.each([
  [7, 'ddz'],
  [8, 'ddzbxp'],
])('each decision names the open request, at a table of type %i', async (type, word) => {
  // Checks the envelope of each message sent, whose route begins with the word for the game type,
  // and returns the decoded contents. It can therefore be used for an empty list as well.
  const sentInGame = () =>
    client.sent().map(([route, { req, ...ids }]) => {
      expect([route, req['@type'], ids]).toEqual([
        `${word}.player.message`,
        'type.googleapis.com/cproto.TableMsgReq',
        { matchid: 701, serverid: 'ddz-1', tableid: 5001 },
      ]);
      return JSON.parse(Buffer.from(req.msg, 'base64').toString());
    });
  await enter(type);
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  ddz.sendTrust(true); // no seat yet
  expect(sentInGame()).toEqual([]);

  receive(...start);
  frames(3);
  ddz.sendCall(1);
  ddz.sendDouble(false);
  // An empty list of cards is still sent as an answer to the request.
  ddz.sendPlay([]);
  ddz.sendTrust(true);
  // This one is answered without any call from the test, and with its own request id, 5, instead
  // of the open 11.
  receive(['pbbase.AnimationAck', { requestid: 5 }]);
  frames();
  // The three decisions carry id 11 from the call request, while trust names the player's seat
  // instead.
  expect(sentInGame()).toEqual([
    { req: typed('pb.DdzCallReq', { requestid: 11, score: 1 }) },
    { req: typed('pb.DdzDoubleReq', { requestid: 11, doubled: false }) },
    { req: typed('pb.DdzPlayReq', { requestid: 11, cards: [] }) },
    { req: typed('pbbase.TrustReq', { seat: 2, trust: true }) },
    { req: typed('pbbase.AnimationReq', { seat: 2, requestid: 5 }) },
  ]);
});

test('the next message waits for the last animation, but not for one that never ends', () => {
  const heard = client.hear(DdzViewEvents.CALL);
  let seat = 0;
  // Sends one more call and tells how many calls the views have heard by the end of three frames:
  // 0 while a hold stands.
  const tellNext = () => {
    heard.length = 0;
    receive(['pb.DdzCallAck', { seat: seat++ }]);
    frames(3);
    return heard.length;
  };
  holds.take('deal', 1000);
  holds.take('rocket', 500);
  holds.free('deal');
  // Freeing a hold twice must not release the other one: 'rocket' still blocks the queue.
  holds.free('deal');
  expect(tellNext()).toBe(0);
  // With the 30 milliseconds that `tellNext` has used, the 500 of 'rocket' are over. The hold
  // lapses by itself and the waiting call goes through.
  client.advance(500);
  expect([heard.length, holds.has('rocket')]).toEqual([1, false]);

  holds.take('deal', 1000);
  client.msgQueue.forceResume(); // as another match does
  // A hold taken after the queue was forced to resume has to block it as before.
  holds.take('settle', 1000);
  expect(tellNext()).toBe(0);
  holds.freeAll();
  frames();
  expect(heard.length).toBe(1);
});

test('the time for an answer runs while the table still shows what was before', () => {
  receive(...start.slice(0, 2));
  frames(2);
  // The request below arrives behind this hold and is dealt with only about three seconds later.
  // Its 9 seconds count from its arrival, so about 3 are spent and 6 remain for the turn.
  holds.take('deal', 3000);
  receive(...start.slice(2));
  client.advance(3020);
  expect(ddz.ddzData).toMatchObject({ timeoutSec: 9, turnSeconds: 6, spentSeconds: expect.closeTo(3, 1) });
});

test('a player sits down, moves to another seat and is followed there by the next one', () => {
  const heard = client.hear(DdzViewEvents.TABLE_PLAYER);
  const sit = (uid: string, nickname: string, seat: number) => {
    client.receive('cproto.TablePlayerAck', { uid, nickname, seat });
    frames();
  };
  sit('10001', 'A', 0);
  sit('10001', 'A', 1);
  // This seat number would become 0 if it were cut to 32 bits. The player must not appear in the
  // record at all.
  sit('10003', 'C', 2 ** 32);
  // Seat 0 is free again because A has moved to seat 1, so B takes it without pushing A out.
  sit('10002', 'B', 0);
  expect(ddz.ddzData?.selfSeat).toBe(1);
  expect(ddz.ddzData?.playerInfoMap.map(({ nickName, seat }) => [nickName, seat])).toEqual([
    ['B', 0],
    ['A', 1],
  ]);
  expect(heard.at(-1)).toEqual([DdzViewEvents.TABLE_PLAYER, { seat: 0, nick: 'B' }]);
});

test.each([
  ['island', true],
  ['schedule', false],
  ['fdtable', false],
])('a rest in a match of type "%s"', (matchType, isShown) => {
  // The match object is the one the client already holds, so the type is changed before the rest
  // is announced.
  match.matchTypeString = matchType;
  client.receive('cproto.EnterGameAck');
  client.receive('cproto.RestAck');
  frames(2);
  expect(client.views.has('landResult.prefab')).toBe(isShown);
});

// A player at his result is taken to the hall, whereas the view for waiting stays open when the
// match lets him go.
test.each([
  ['looks at his result', 'landResult.prefab', 'hallScene.prefab'],
  ['waits for another hand', 'zuZhuo.prefab', 'zuZhuo.prefab'],
])('the server lets a player go who %s', (_, view, left) => {
  client.views.clear();
  client.views.set(view, {});
  client.receive('cproto.ExitMatchAck');
  frames();
  expect([...client.views.keys()]).toEqual([left]);
});

test('entered again, the table has one controller; left, none, and the queue is free', async () => {
  // The table was already entered in `beforeEach`. A controller left over from then would make the
  // views hear the call twice.
  await enter(8);
  const heard = client.hear(DdzViewEvents.CALL);
  client.receive('pb.DdzCallAck');
  frames(3);
  expect(heard).toHaveLength(1);

  // Holds the queue for a minute, far longer than the test runs, so only leaving the table can set
  // it free.
  holds.take('deal', 60_000);
  // Still waiting when the player leaves; the count of calls must stay at 1 afterwards.
  receive(['pb.DdzCallAck']);
  const showProductView = vi.fn();
  ddz.exitToHallFromGame(false, showProductView);
  expect(client.sent().at(-1)?.[1].req['@type']).toMatch('ExitMatchReq');
  expect([ddz.ddzData, client.views.has('hallScene.prefab')]).toEqual([null, true]);
  // A message that has nothing to do with the table shows that the queue moves again after the
  // exit.
  const rest = client.hear(convertMsg2ViewMsg('cproto.RankListAck'));
  client.receive('cproto.RankListAck');
  frames(2);
  expect([heard.length, rest.length]).toEqual([1, 1]);
});
