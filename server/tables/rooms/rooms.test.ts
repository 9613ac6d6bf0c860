/*
 * Plays friends' rooms from the outside: clients sign in to a fresh server in each test, send
 * requests and are judged mostly by the messages they have heard. Time is a clock that the tests
 * move by hand; advancing it by 0 lets what was just sent take effect. The helpers build on each
 * other: friends signs clients in, create and join bring them into one room, getReady starts a
 * hand and playOn lets it run. Accounts are numbered from 10001 in the order of signing in, so
 * tests can write uids out.
 */
import { sum } from 'es-toolkit';
import { describe, expect, it } from 'vitest';
import { clock } from '../../../src/engine/headless/clock';
import { newServer, signIn } from '../../testClient';

const MINUTE = 60_000;
const matches = { ddz: 709, runfast: 909, guandan: 1009, mjhaeb: 509 };
type Game = keyof typeof matches;
type Client = Awaited<ReturnType<typeof signIn>>;

/**
 * Fields replace whole entries of the plan, not parts of nested ones. The number comes from
 * StartClientAck, so it is the room the client really got into, even if that was already there.
 */
async function create(client: Client, game: Game, fields: object = {}) {
  const plan = { game_count: 2, desn: '两局', properties: { mustplay: 1, mustheart3: 1 }, match_config: {} };
  client.ask('fdtable', 'CreateRoomReq', { ...plan, ...fields }, { matchid: matches[game] });
  await enter(client);
  return client.last('StartClientAck').table_id as number;
}

async function join(client: Client, game: Game, tableid: number) {
  client.ask('tourney', 'FDTableMatchReq', { tableid });
  client.ask('fdtable', 'JoinRoomReq', { tableid }, { matchid: matches[game] });
  await enter(client);
}

/**
 * The first step lets the request before it be handled, the second lets the table answer.
 */
async function enter(client: Client) {
  await clock.advance(0);
  client.atTable('EnterGameReq');
  await clock.advance(0);
}

/** Friends at a table of their own, the owner first. */
async function friends(server: ReturnType<typeof newServer>, game: Game, count: number, fields?: object) {
  const clients: Client[] = [];
  // One after another, so that the uid follows from the index: friend 0 is 10001, friend 1 is
  // 10002.
  for (let index = 0; index < count; index++) clients.push(await signIn(server, `friend ${index}`));
  const number = await create(clients[0]!, game, fields);
  for (const client of clients.slice(1)) await join(client, game, number);
  return { clients, number };
}

async function getReady(clients: readonly Client[]) {
  for (const client of clients) client.atTable('GameReadyReq', { ready: true });
  await clock.advance(0);
}

/** Lets the server play until somebody has heard that message so often. */
async function playOn(clients: readonly Client[], name: string, times = 1) {
  for (const client of clients) client.play('pbbase.TrustReq', { trust: true });
  // Goes in steps of 15 seconds, 60 at most, so it gives up after 15 minutes of the clock. Only
  // the first client is listened to.
  for (let minutes = 0; minutes < 60 && clients[0]!.all(name).length < times; minutes++)
    await clock.advance(MINUTE / 4);
  // Exact, so a message heard too often fails as well as one that never came.
  expect(clients[0]!.all(name)).toHaveLength(times);
}

it.each<[Game, number, string[]]>([
  ['ddz', 3, ['farmer', 'farmerwin', 'landlord', 'landlordwin']],
  ['runfast', 3, ['double', 'guan', 'win']],
  ['guandan', 4, ['headwin', 'maxrank', 'passa', 'rank', 'team', 'win']],
  ['mjhaeb', 4, ['dianpao', 'hu', 'kon', 'pon']],
])('friends play two hands of %s, and hear the totals', async (game, seats, achievements) => {
  const server = newServer();
  server.pauses = false;
  const { clients, number } = await friends(server, game, seats);
  const [owner] = clients;
  expect(number).toBeGreaterThanOrEqual(100_000);
  expect(owner!.last('EnterGameAck')).toMatchObject({ creator: '10001', game_count: 2, desn: '两局' });
  // A set, so that a seat announced twice would count once.
  expect(new Set(owner!.all('TablePlayerAck').map(({ seat }) => seat)).size).toBe(seats);

  await getReady(clients);
  expect(clients.map((client) => client.all('GameBeginAck'))).toEqual(clients.map(() => [expect.anything()]));
  await playOn(clients, 'FDRoundResultAck');
  await getReady(clients);
  await playOn(clients, 'FDResultAck');

  const result = owner!.last('FDResultAck');
  expect(result).toMatchObject({ tableid: number, game_count: 2, owner_id: '10001' });
  // Nobody has left, so the final scores hold just those of the seats, as after the last hand.
  expect(result.scores).toEqual(owner!.last('FDRoundResultAck').scores);
  // Keys that look like integers are listed in ascending order, whatever the seats, which here is
  // the order of signing in.
  expect(Object.keys(result.scores)).toEqual(clients.map((_, index) => String(10_001 + index)));
  expect(sum(Object.values(result.scores as Record<string, number>))).toBe(0);
  const counts = Object.values(result.player_data as Record<string, string>).map((text) => JSON.parse(text));
  // Gathers the keys of all tallies, since one player alone need not have achieved everything in
  // the list.
  expect([...new Set(counts.flatMap(Object.keys))].sort()).toEqual(achievements);
  expect(server.tables.size).toBe(0);
  // Friends play for points.
  expect(server.accounts.get('10001').items[1000]).toBe(10_000);
});

it('fills up with bots when nobody comes, and plays on without a word from the players', async () => {
  const server = newServer();
  const { clients } = await friends(server, 'runfast', 1, { game_count: 1 });
  // One player is alone at 19 seconds and has two bots beside him at 21, so the bots come in
  // between.
  await clock.advance(19_000);
  expect(clients[0]!.all('TablePlayerAck')).toHaveLength(1);
  await clock.advance(2000);
  expect(clients[0]!.all('TablePlayerAck')).toHaveLength(3);
  // No GameReadyReq is sent here: the hand has to begin by itself.
  await clock.advance(31_000);
  await playOn(clients, 'FDResultAck');
});

it('begins as soon as bots have joined friends who are ready', async () => {
  const { clients } = await friends(newServer(), 'mjhaeb', 2);
  // Both are ready before the bots come, and the 21 seconds just cover their arrival, with hardly
  // any wait after it.
  await getReady(clients);
  await clock.advance(21_000);
  expect(clients[0]!.names).toContain('GameBeginAck');
});

it('doesn’t wait for the word of a player whose line is lost', async () => {
  const { clients } = await friends(newServer(), 'runfast', 3);
  clients[1]!.socket.close();
  await getReady([clients[0]!, clients[2]!]);
  expect(clients[0]!.all('GameBeginAck')).toHaveLength(1);
});

it('leads friends who want one more into one new room', async () => {
  const server = newServer();
  server.pauses = false;
  const { clients } = await friends(server, 'runfast', 3, { game_count: 1 });
  await getReady(clients);
  await playOn(clients, 'FDResultAck');
  const numbers: number[] = [];
  // One after another: the first request makes the new room, and the later ones must be led into
  // it by the finished room's next.
  for (const client of clients) numbers.push(await create(client, 'runfast'));
  expect(new Set(numbers).size).toBe(1);
});

describe('leaving', () => {
  it.each<[who: string, index: number, service: string, request: string, heard: string]>([
    ['the owner', 0, 'fdtable', 'CancelRoomReq', 'GameDissolveResultAck'],
    ['the owner, by the door,', 0, 'fdtable', 'ExitMatchReq', 'GameDissolveResultAck'],
    ['a guest', 1, 'fdtable', 'ExitMatchReq', 'GameExitAck'],
  ])('%s tells the others before the first hand', async (_, index, service, request, heard) => {
    const server = newServer();
    const { clients, number } = await friends(server, 'runfast', 2);
    clients[index]!.ask(service, request, { tableid: number }, { matchid: matches.runfast });
    await clock.advance(0);
    // With two friends in the room, 1 - index is the one who stays.
    expect(clients[1 - index]!.names.at(-1)).toBe(heard);
    expect(clients[index]!.names.at(-1)).toBe(request.replace('Req', 'Ack'));
    // Without a table he is free to make or join another room.
    expect(server.accounts.get(String(10_001 + index)).table).toBeNull();
  });

  it('takes a vote in mid-hand: one refusal ends it, silence agrees', async () => {
    const server = newServer();
    const { clients } = await friends(server, 'runfast', 3);
    await getReady(clients);
    await playOn(clients, 'FDRoundResultAck');
    await getReady(clients);

    const [anna, ben] = clients as [Client, Client];
    anna.atTable('GameDissolveReq', { agree: true });
    ben.atTable('GameDissolveReq', { agree: false });
    await clock.advance(0);
    // The third friend has not voted and so is missing from the list.
    expect(anna.last('GameDissolveAck')).toMatchObject({ seat: 0, agreed: { 0: true, 1: false } });
    expect(anna.last('GameDissolveResultAck').dissovle).toBe(false);

    // The refusal closed the first vote, so this opens a new one. Nobody else answers, and 121
    // seconds outlast VOTE_MS.
    ben.atTable('GameDissolveReq', { agree: true });
    await clock.advance(121_000);
    expect(anna.last('GameDissolveResultAck').dissovle).toBe(true);
    // Dissolved during the second hand: only the first, whole one counts.
    expect(anna.last('FDResultAck').game_count).toBe(1);
    const heard = anna.heard.length;
    await clock.advance(5 * MINUTE);
    // Five more minutes bring no message, so no timer of the dissolved room is still running.
    expect(anna.heard.length).toBe(heard);
  });

  it('costs nobody his turn while the others vote', async () => {
    const { clients } = await friends(newServer(), 'runfast', 3);
    await getReady(clients);
    const [anna, ben] = clients as [Client, Client];
    const asked = anna.last('RunfastPlayRequestAck');
    anna.atTable('GameDissolveReq', { agree: true });
    // 90 seconds stay below the 120 of the vote, yet exceed the minute in which a play is made for
    // her below. Hearing none shows that the turn is held up.
    await clock.advance(1.5 * MINUTE);
    expect(anna.names).not.toContain('RunfastPlayAck');
    ben.atTable('GameDissolveReq', { agree: false });
    await clock.advance(0);
    expect(anna.last('RunfastPlayRequestAck')).toEqual(asked);
    await clock.advance(MINUTE);
    expect(anna.names).toContain('RunfastPlayAck');
  });

  it('forgets a vote that the last hand has overtaken', async () => {
    const server = newServer();
    server.pauses = false;
    const { clients } = await friends(server, 'runfast', 3, { game_count: 1 });
    await getReady(clients);
    clients[0]!.atTable('GameDissolveReq', { agree: true });
    await playOn(clients, 'FDResultAck');
    // Longer than a vote can last, so one that had survived the room's end would have announced
    // its result by now.
    await clock.advance(5 * MINUTE);
    expect(clients[0]!.all('GameDissolveResultAck')).toEqual([]);
  });

  it('keeps the seat of who is away in mid-match', async () => {
    const server = newServer();
    const { clients, number } = await friends(server, 'runfast', 3);
    await getReady(clients);
    const ben = clients[1]!;
    ben.ask('fdtable', 'ExitMatchReq', {}, { matchid: matches.runfast });
    await clock.advance(0);
    // The match has begun and the room has no free seat to give, but his own is kept for him.
    await join(ben, 'runfast', number);
    expect(ben.names).toContain('HisEndAck');
    ben.socket.close();
    await playOn([clients[0]!, clients[2]!], 'FDRoundResultAck');
    // The same name leads to the same account, and entering is enough, without joining again.
    const back = await signIn(server, 'friend 1');
    await enter(back);
    expect(back.names.slice(-3)).toEqual(['HisBeginAck', 'FDRoundResultAck', 'HisEndAck']);
  });
});

it('lets partners choose their seats', async () => {
  const server = newServer();
  const { clients, number } = await friends(server, 'guandan', 2);
  const [anna, ben] = clients as [Client, Client];
  ben.atTable('GameSeatReq', { seat: 0 });
  await clock.advance(0);
  expect(ben.last('ErrorAck').message).toBe('座位已被占用');
  // Seat -1 means standing up while staying in the room, which frees a seat for the next friend.
  ben.atTable('GameSeatReq', { seat: -1 });
  await clock.advance(0);
  expect(anna.last('GameSeatAck')).toMatchObject({ uid: '10002', seat: -1 });
  await join(await signIn(server, 'friend 2'), 'guandan', number);
  expect(ben.last('TablePlayerAck')).toMatchObject({ uid: '10003', seat: 1 });
  ben.atTable('GameSeatReq', { seat: 2 });
  await clock.advance(0);
  expect(ben.last('GameSeatAck')).toMatchObject({ uid: '10002', seat: 2 });
});

it.each<[why: string, request: string, fields: object, message: string]>([
  ['no such room', 'JoinRoomReq', { tableid: 1 }, '房间不存在或已经解散'],
  ['a full room', 'JoinRoomReq', {}, '房间已满'],
  ['another one’s room', 'CancelRoomReq', {}, '只有房主可以解散房间'],
  ['too many hands', 'CreateRoomReq', { game_count: 100 }, '局数不正确'],
  ['too many players', 'CreateRoomReq', { game_count: 1, match_config: { player_count: 5 } }, '人数不正确'],
])('refuses %s and says why', async (_, request, fields, message) => {
  const server = newServer();
  const { number } = await friends(server, 'runfast', 3);
  const stranger = await signIn(server, 'stranger');
  // The fields come last, so a tableid among them wins: the first case asks for room 1, while the
  // next two ask for the full room of the three friends.
  stranger.ask('fdtable', request, { tableid: number, ...fields }, { matchid: matches.runfast });
  await clock.advance(0);
  expect(stranger.last('ErrorAck').message).toBe(message);
});
