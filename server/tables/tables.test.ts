/*
 * Plays hands against a server in the same process, with test clients that keep what they hear. A
 * test signs in or sits down, sends requests, then advances the shared clock; an advance of 0 lets
 * the replies arrive without letting game time pass. What is checked is mostly the order of
 * message names and the body of the last message of a name. Some tests fix the coming hand with
 * server.next before anybody sits down, as it must be known when the table is made. Coming back is
 * played by a second sign-in to the same account, whose client starts with nothing heard.
 */
import { describe, expect, it } from 'vitest';
import { clock } from '../../src/engine/headless/clock';
import { newServer, signIn, sitDown } from '../testClient';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/**
 * The player sits at the seat that is asked first, so that a call request for this player is open
 * soon after the deal.
 */
const callFirst = { firstCall: 0, seat: 0 };

describe('coming back', () => {
  it('replays the hand and asks again, with the seconds that are left', async () => {
    const server = newServer();
    server.next('ddz', callFirst);
    // This client keeps what was heard before the break, to compare with what the new one is told.
    const before = await sitDown(server);
    await clock.advance(2 * SECOND);
    // The hand runs on without a connection: the next 8 seconds count against the time for the
    // call.
    before.socket.close();
    await clock.advance(8 * SECOND);

    const client = await signIn(server);
    const start = client.last('StartClientAck');
    // Signing in is enough to be called to the table again. The new client needs this message,
    // since atTable takes its ids from it.
    expect(start).toEqual(before.last('StartClientAck'));
    client.atTable('EnterGameReq');
    await clock.advance(0);
    // The history stands between HisBeginAck and HisEndAck. The open request comes twice: once as
    // part of the history, and once after it as the request that now counts.
    expect(client.names.slice(client.names.indexOf('EnterGameAck'))).toEqual([
      'EnterGameAck',
      'TablePlayerAck',
      'TablePlayerAck',
      'TablePlayerAck',
      'HisBeginAck',
      'GameBeginAck',
      'DdzGameStartAck',
      'DdzDealAck',
      'DdzCallRequestAck',
      'HisEndAck',
      'DdzCallRequestAck',
    ]);
    expect(client.last('DdzDealAck')).toEqual(before.last('DdzDealAck'));
    // Only the time may differ from the first request: 15 - 8.5 + 1.9 leaves 8.4 seconds, told as
    // 9.
    const asked = before.last('DdzCallRequestAck');
    // 8.5 s of 15 have gone, but the cards took 1.9 s to be dealt.
    expect(client.last('DdzCallRequestAck')).toEqual({ ...asked, timeout_sec: 9 });
  });

  // Seat 1 calls 3, so that seats 0 and 2 are asked about doubling, and the bot at seat 2 answers
  // while seat 0 stays silent.
  it('asks only those about doubling who have not answered', async () => {
    const server = newServer();
    server.next('ddz', { firstCall: 1, seat: 0 });
    server.bot(1, { score: 3 });
    server.bot(2, { doubled: true });
    const before = await sitDown(server);
    await clock.advance(6 * SECOND);
    // The sorted list is [0, 2]. The first client heard the request before seat 2 had answered.
    expect(before.last('DdzDoubleRequestAck').seats).toEqual([2, 0].sort());
    const client = await signIn(server);
    client.atTable('EnterGameReq');
    await clock.advance(0);
    // The answer of seat 2 belongs to the history and comes before the request, which is repeated
    // after HisEndAck.
    expect(client.names.slice(-4)).toEqual([
      'DdzDoubleAck',
      'DdzDoubleRequestAck',
      'HisEndAck',
      'DdzDoubleRequestAck',
    ]);
    // Seat 2 has answered by now, so the repeated request names seat 0 alone.
    expect(client.last('DdzDoubleRequestAck').seats).toEqual([0]);
  });

  it('leads to the result window when the hand is over', async () => {
    const server = newServer();
    const before = await sitDown(server);
    before.socket.close();
    await clock.advance(20 * MINUTE);
    const client = await signIn(server);
    // The client sends this table id of 0 back with EnterGameReq, and findSeat then takes the
    // table of the account instead of searching by number.
    expect(client.last('StartClientAck')).toMatchObject({ match_id: 702, table_id: 0 });
    // A client that still shows the running hand asks for the rest of it.
    client.atTable('EnterGameReq');
    await clock.advance(0);
    // No request follows the history of a finished hand; RestAck takes its place.
    expect(client.names.slice(-3)).toEqual(['DdzGameOverAck', 'HisEndAck', 'RestAck']);
  });
});

// With two players asked for, the table has to hold back the deal until the second one has come.
it('seats two players at one table', async () => {
  const server = newServer();
  server.next('ddz', { ...callFirst, players: 2 });
  const anna = await sitDown(server, 702, 'anna');
  await clock.advance(10 * SECOND);
  // Ten seconds alone at the table bring nothing after the entry.
  expect(anna.names.at(-1)).toBe('EnterGameAck');
  const ben = await sitDown(server, 702, 'ben');
  await clock.advance(2 * SECOND);
  // The client learns its seat from the deal, so this also shows that both have been dealt cards.
  expect([anna.seat, ben.seat]).toEqual([0, 1]);
  expect(anna.all('DdzDealAck')).toHaveLength(1);

  // Nobody plays for another.
  const { requestid } = anna.last('DdzCallRequestAck');
  // Ben uses the right request id from the wrong seat. The server goes by the seat of the sender,
  // so Anna hears no call until she answers herself.
  ben.play('pb.DdzCallReq', { requestid, score: 3 });
  await clock.advance(0);
  expect(anna.all('DdzCallAck')).toEqual([]);
  anna.play('pb.DdzCallReq', { requestid, score: 3 });
  await clock.advance(0);
  expect(ben.last('DdzCallAck')).toMatchObject({ seat: 0, score: 3 });

  ben.atTable('EmoteSendReq', { emote_id: 2004, to_seat: 0 });
  await clock.advance(0);
  expect(anna.last('EmoteAck')).toMatchObject({ emote_id: 2004, from_seat: 1, to_seat: 0 });
  // The price of the emote is taken from the sender, after the table has been shown it.
  expect(ben.last('ItemsAck').items).toEqual({ 1000: 9900 });
});

it('keeps strangers away from a table', async () => {
  const server = newServer();
  const anna = await sitDown(server);
  const ben = await signIn(server, 'ben');
  const { table_id: tableid } = anna.last('StartClientAck');
  // atTable would send the ids of Ben's own last call to a table, so the id of Anna's table is
  // given by hand.
  ben.ask('ddz', 'EnterGameReq', {}, { tableid });
  await clock.advance(0);
  expect(ben.names.at(-1)).toBe('ErrorAck');
});

it('plays on for a player who leaves, with the coins of that player', async () => {
  const server = newServer();
  const client = await sitDown(server);
  await clock.advance(2 * SECOND);
  client.ask('island', 'ExitMatchReq', {}, { matchid: 702 });
  await clock.advance(0);
  expect(client.names.at(-1)).toBe('ExitMatchAck');
  await clock.advance(5 * MINUTE);
  // Somebody who has left hears about the purse when the hand is settled, but gets no RestAck.
  expect(client.names.at(-1)).toBe('ItemsAck');
  expect(client.last('ItemsAck').items[1000]).not.toBe(9950);
  // With the player gone, nothing keeps the table once its hand is over.
  expect(server.tables.size).toBe(0);
});

it('goes on to a new table, once for two taps', async () => {
  const server = newServer();
  const client = await sitDown(server);
  await clock.advance(2 * SECOND);
  client.play('pbbase.TrustReq', { trust: true });
  await clock.advance(5 * MINUTE);
  expect(client.names.at(-1)).toBe('RestAck');
  // Both taps go out before the clock moves, so the second is sent without knowing the answer to
  // the first.
  for (let tap = 0; tap < 2; tap++) client.ask('island', 'ContinueReq', { confirm: false }, { matchid: 702 });
  await clock.advance(0);
  expect(client.names.slice(-2)).toEqual(['ContinueAck', 'StartClientAck']);
  // The purse is emptied after the second table has been given, so the refusal below falls on the
  // request for a third.
  server.setItems('10001', { 1000: 0 });
  client.atTable('EnterGameReq');
  await clock.advance(20 * MINUTE);
  client.ask('island', 'ContinueReq', { confirm: false }, { matchid: 702 });
  await clock.advance(0);
  expect(client.last('ErrorAck').code).toBe(2013);
});

it('can call a player away from a running hand', async () => {
  const server = newServer();
  const client = await sitDown(server);
  await clock.advance(2 * SECOND);
  // The seat must be read now: the deal at the next table overwrites client.seat.
  const { seat } = client;
  server.callTo('10001', 701);
  await clock.advance(0);
  expect(client.last('StartClientAck').match_id).toBe(701);
  client.atTable('EnterGameReq');
  await clock.advance(2 * SECOND);
  // One deal was heard at each of the two tables.
  expect(client.all('DdzDealAck')).toHaveLength(2);
  expect(server.tables.get(5001)!.seats[seat]!.hasLeft).toBe(true);
});

const coinMatches = { ddz: 701, runfast: 901, guandan: 1001, stare: 1101 };

it.each(Object.entries(coinMatches))(
  'a player who never answers comes to the end of a hand of %s',
  async (_, id) => {
    const client = await sitDown(newServer(), id);
    await clock.advance(40 * MINUTE);
    expect(client.names.at(-1)).toBe('RestAck');
  },
);

it('plays for a player who lets the time run out twice, until the player takes over', async () => {
  const client = await sitDown(newServer(), coinMatches.guandan);
  // It goes in steps of a second because the moment when the turns run out depends on the hand.
  while (!client.names.includes('TrustAck')) await clock.advance(SECOND);
  expect(client.last('TrustAck')).toMatchObject({ seat: client.seat, trust: true });
  // Requests to other seats are heard as well, so they have to be filtered out before counting.
  const asked = client.all('GuandanPlayRequestAck').filter(({ seat }) => seat === client.seat);
  expect(asked.length).toBeGreaterThanOrEqual(2);
  client.play('pbbase.TrustReq', { trust: false });
  await clock.advance(0);
  expect(client.last('TrustAck').trust).toBe(false);
});

it.each(Object.entries(coinMatches))('tells who comes back all of a hand of %s', async (_, id) => {
  const server = newServer();
  const before = await sitDown(server, id);
  await clock.advance(MINUTE);
  const client = await signIn(server);
  client.atTable('EnterGameReq');
  await clock.advance(0);
  // Requests are left out, since a returning player may hear them once more with less time.
  const saidInGame = ({ heard }: typeof client) =>
    heard.filter(({ name }) => /^(Ddz|Runfast|Guandan|SZ)/.test(name) && !name.endsWith('RequestAck'));
  // Without this, two nearly empty lists would pass as equal.
  expect(saidInGame(before).length).toBeGreaterThan(3);
  expect(saidInGame(client)).toEqual(saidInGame(before));
});

it('does not repeat a request for tribute, which would wipe what has been paid', async () => {
  const server = newServer();
  // The places name the seats in the order of finishing: 1 and 3 came in first, so 0 and 2 owe the
  // tribute.
  server.next('guandan', { places: [1, 3, 0, 2], seat: 0 });
  const before = await sitDown(server, coinMatches.guandan);
  await clock.advance(5 * SECOND);
  expect(before.last('GuandanContributeRequestAck').seats).toEqual([0, 2]);
  const client = await signIn(server);
  client.atTable('EnterGameReq');
  await clock.advance(0);
  // The request ends the history and isn't repeated after HisEndAck, unlike a request to call or
  // double.
  expect(client.names.slice(-2)).toEqual(['GuandanContributeRequestAck', 'HisEndAck']);
});

it('goes on with the same players where levels rise and tribute is owed', async () => {
  const server = newServer();
  const client = await sitDown(server, 1001);
  client.play('pbbase.TrustReq', { trust: true });
  // Four players sit at this table, so the last four messages show who sits there now.
  const seats = () =>
    client
      .all('TablePlayerAck')
      .slice(-4)
      .map(({ uid }) => uid);
  await clock.advance(40 * MINUTE);
  const before = seats();
  client.ask('island', 'ContinueReq', { confirm: false }, { matchid: 1001 });
  await clock.advance(0);
  client.atTable('EnterGameReq');
  await clock.advance(10_000);
  expect(seats()).toEqual(before);
  // The last hand to end is still the first one, so its levels must be those with which the second
  // begins.
  const { team1_rank, team2_rank } = client.last('GuandanGameOverAck');
  expect(client.last('GuandanGameStartAck')).toMatchObject({ team1_rank, team2_rank });
  // Two levels of 0 would match even if nothing were carried over.
  expect(team1_rank + team2_rank).toBeGreaterThan(0);
  // Either somebody is asked for tribute, or the tribute is called off; which one depends on the
  // cards.
  expect(client.names).toEqual(
    expect.arrayContaining([expect.stringMatching(/ContributeRequestAck|AntiContributeAck/)]),
  );
});
