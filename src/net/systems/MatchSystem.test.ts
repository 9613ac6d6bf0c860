/*
 * Plays the server against the client's match systems and checks which requests go out.
 * `client.receive` delivers a message, `client.advance` moves the clock, and `names` and
 * `requests` tell what has been sent so far. The tests cover refused sign-ups and further hands,
 * then friend rooms: making one, looking one up and joining one by its number. In each of them the
 * order of message, wait and answer is what is tested, so the steps can't be rearranged.
 */
import { expect, test, vi } from 'vitest';
import { client, gameSystem, matchSystem, names, requests, sitDown, start, userMatch } from '../testWay';

test('who is refused a table, or to sign out, asks for the list anew: a later release has other ids', () => {
  client.receive('cproto.TouneyListAck', { tounreys: [{ id: 701, game_type: 'ddz', match_type: 'island' }] });
  gameSystem.SignupReq('island', 701, 'ddz-1');
  client.receive('cproto.ErrorAck', { code: 4001 });
  // The second refusal must add nothing: the expected names hold a single `TouneyListReq`.
  client.receive('cproto.ErrorAck', { code: 4001 });
  expect(names()).toEqual(['SignListReq', 'SignupReq', 'TouneyListReq']);
  // Spied on only now, so that the first recorded result is the id of the `SignoutReq` that
  // follows.
  const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
  gameSystem.SignoutReq('schedule', 901, 'ddz-1');
  const refusal = { id: mock.results[0]!.value, data: { ack: { code: 4001, message: '', detail: '' } } };
  // Put on the bus directly, because this refusal has to carry the id of the request it answers.
  client.msgCenter.notify('cproto.ErrorAck', refusal as never);
  // Skips the three requests that were checked above.
  expect(names().slice(3)).toEqual(['SignoutReq', 'TouneyListReq']);
});

test('who is refused another hand asks for it where his match is listed since a release', () => {
  const list = (serverid: string) =>
    client.receive('cproto.TouneyListAck', {
      tounreys: [{ id: 701, game_type: 'ddz', match_type: 'island', serverid }],
    });
  list('ddz-1');
  sitDown();
  // `reqContinueGame` returns at once while a match is being played, so the hand is begun and also
  // ended first.
  for (const name of ['GameBeginAck', 'GameOverAck'] as const) client.receive(`cproto.${name}`);
  client.advance(20);
  const { mock } = vi.spyOn(client.networkNewMgr, 'sendAsyncMessage');
  gameSystem.reqContinueGame(701, 'ddz-1');
  const refusal = { code: 4001, message: '服务不存在', detail: '' };
  client.msgCenter.notify('cproto.ErrorAck', { id: mock.results[0]!.value, data: { ack: refusal } } as never);
  expect(names().at(-1)).toBe('TouneyListReq');
  list('ddz-2');
  // The match keeps its id 701 and takes over the server id under which the new list names it.
  expect(userMatch.current?.server_id).toBe('ddz-2');
});

/**
 * Its id and server id come back as `matchid` and `serverid` in the requests expected below.
 */
const room = { id: 709, name: '', game_type: 'ddz', match_type: 'fdtable', serverid: 'fd-1' };

test('a friend room is made once the list names its match, and only once', async () => {
  matchSystem.CreateRoomReq('ddz', 'fdtable');
  // Takes the place of the plain request before it: the one room that is made has this call's 8
  // games and rules.
  matchSystem.CreateRoomReq('ddz', 'fdtable', 8, 'rules', { a: 1 }, { player_count: 3 });
  expect(names()).toEqual(['TouneyListReq', 'TouneyListReq']);
  // A list with another game's room neither makes a room nor ends the wait, which also outlasts
  // the next 6000 ms.
  client.receive('cproto.TouneyListAck', { tounreys: [{ ...room, game_type: 'guandan' }] });
  client.advance(6000);
  client.receive('cproto.TouneyListAck', { tounreys: [room] });
  // The same list again finds nobody waiting, so `made` still has one entry.
  client.receive('cproto.TouneyListAck', { tounreys: [room] });
  const made = client.sent().filter(([, { req }]) => req['@type'].endsWith('CreateRoomReq'));
  expect(made).toEqual([
    [
      'fdtable.player.message',
      {
        req: {
          '@type': 'type.googleapis.com/cproto.CreateRoomReq',
          game_count: 8,
          desn: 'rules',
          pay_type: 0,
          properties: { a: 1 },
          match_config: { player_count: 3 },
        },
        matchid: 709,
        serverid: 'fd-1',
      },
    ],
  ]);
});

test('a list that comes when the player has turned to something else makes no room', () => {
  client.networkNewMgr.pauseHeartbeat();
  matchSystem.CreateRoomReq('ddz', 'fdtable');
  client.advance(8100);
  matchSystem.CreateRoomReq('guandan', 'fdtable');
  // Names a ddz room, while the latest wish is for guandan and the one for ddz is 8100 ms old.
  client.receive('cproto.TouneyListAck', { tounreys: [room] });
  expect(names()).not.toContain('CreateRoomReq');
});

test.each([
  ['listed', [room], true],
  ['not offered', [], false],
  ['never answered', null, false],
])('a look-up for a room that is %s', async (_, tounreys, isFound) => {
  // Awaited only at the end: the list or the passing time that settles the promise comes after
  // this call. An empty list settles it without any wait, silence after 5020 ms at the latest.
  const lookup = matchSystem.getMatchConfigAndEnterRoom('ddz', 'fdtable', () => {});
  if (tounreys) client.receive('cproto.TouneyListAck', { tounreys });
  else client.advance(5020);
  expect(await lookup).toBe(isFound);
});

// Each row gives what happens between the question and its answer, and the requests that must
// follow.
test.each([
  [
    'leads into the room',
    () => {},
    [['fdtable.player.message', 'JoinRoomReq', { matchid: 709, serverid: 'fd-1' }]],
  ],
  ['leads nowhere when the player has long been told that nobody answers', () => client.advance(8100), []],
  ['leads nowhere when his own table is named meanwhile', start, []],
])("a friend room's number %s", (_, wait, joins) => {
  client.networkNewMgr.pauseHeartbeat();
  client.receive('cproto.TouneyListAck', { tounreys: [room] });
  matchSystem.reqQueryTableinfo(123456);
  wait();
  client.receive('cproto.FDTableMatchAck', { tableid: 123456, game_type: 'ddz' });
  // The first two requests are set aside. The answer names just the table and the game; 709 and
  // "fd-1" come from the listed room.
  expect(requests().slice(2)).toEqual(joins);
});
