/*
 * Plays the client against a whole `Server` in the same process. The helpers open a connection and
 * `ask` puts requests on it; the answers are there once `clock.advance` has run what is due, so
 * each check comes after an advance. Every test makes a server of its own, on which the first to
 * sign in has the uid 10001, but all of them share one clock. Checks look both at what the client
 * heard and at the account that the server holds.
 */
import { describe, expect, it } from 'vitest';
import { clock } from '../src/engine/headless/clock';
import { connect, newServer, signIn } from './testClient';

describe('accounts', () => {
  // The answer is looked up by the name of the request with `Ack` for `Req`, so a new channel
  // needs only a row here.
  it.each([
    ['RegisterReq', { account: 'user_1', password: 'p', avatar: '4' }],
    ['WxLoginReq', { code: 'c' }],
    ['WxAppLoginReq', { code: 'c' }],
    ['AppleLoginReq', { identity_token: 't' }],
    ['OppoLoginReq', { token: 't', sso_id: 's' }],
    ['HwLoginReq', { authorization_code: 'a', game_player_id: '' }],
    ['VivoLoginReq', { openid: 'o', auth_token: 'a' }],
    ['HonorLoginReq', { union_token: 'u' }],
    ['MiLoginReq', { uid: 'm', session_id: 's' }],
  ])('lets a player in by %s, each time as the same one', async (request, fields) => {
    const client = await connect(newServer());
    for (let time = 0; time < 2; time++) client.ask('account', request, fields);
    await clock.advance(0);
    const answers = client.all(request.replace('Req', 'Ack'));
    // A second account would have the uid 10002, since numbers go on from 10001 by the count of
    // accounts known. The same uid twice means that the key was found again.
    expect(answers.map(({ player_info }) => player_info.uid)).toEqual(['10001', '10001']);
    expect(answers[0]!.player_info).toMatchObject({ nickname: '新手10001', items: { 1000: 10_000 } });
  });

  it('knows passwords and tokens', async () => {
    const server = newServer();
    const { token } = (await signIn(server)).last('LoginAck');
    const client = await connect(server);
    // Asked before anybody has signed in on this connection, so it is the first of the three
    // refusals. The wrong password and the unknown token follow, and the codes are compared in
    // that order.
    client.ask('account', 'BackpackReq');
    client.ask('account', 'LoginReq', { account: 'anna', password: 'guessed' });
    client.ask('account', 'TokenLoginReq', { token: 'guessed' });
    client.ask('account', 'TokenLoginReq', { token });
    await clock.advance(0);
    expect(client.all('ErrorAck').map(({ code }) => code)).toEqual([1000, 3001, 1008]);
    expect(client.last('LoginAck').player_info.uid).toBe('10001');
  });

  it('throws out the older of two connections', async () => {
    const server = newServer();
    const first = await signIn(server);
    // The same player as before, so the account now points to this connection. Totals set below
    // must therefore reach `second`.
    const second = await signIn(server);
    expect(first.names.at(-1)).toBe('kick');
    expect(first.socket.state).toBe('closed');
    server.setItems('10001', { 1000: 5 });
    await clock.advance(0);
    expect(second.last('ItemsAck').items).toEqual({ 1000: 5 });
  });

  // Totals start from 10,000 coins, 100 sycee and 1000 dragon balls. The exchange turns 100 dragon
  // balls into 100 * 10 = 1000 coins, which leaves 900 and 11,000. In the VIP row, 4 is the bit of
  // level 3 among the rewards taken.
  it.each([
    ['coins for sycee', 'PurchaseReq', { shop_type: 0, id: 1 }, { 1000: 13_000, 1001: 70 }],
    [
      'coins for dragon balls',
      'ExchangeReq',
      { fromid: 1002, toid: 1000, count: 100 },
      { 1000: 11_000, 1002: 900 },
    ],
    ['a VIP reward', 'VipRewardReq', { vip_level: 3 }, { 1002: 1010, 1006: 4 }],
    ['a prize', 'VirtOrdSubmitReq', { phone: '13800000000', items: { 2001: 2 } }, { 2001: 0 }],
  ])('gives %s and tells the new totals', async (_, request, fields, totals) => {
    const server = newServer();
    const client = await signIn(server);
    // The VIP reward needs points, and the prize row needs two of item 2001 where a new player has
    // one.
    server.setItems('10001', { 1004: 60, 2001: 2 });
    client.ask('account', request, fields);
    await clock.advance(0);
    expect(client.names).toContain(request.replace('Req', 'Ack'));
    expect(server.accounts.get('10001').items).toMatchObject(totals);
    // Each `ItemsAck` has only some of the ids, so they are laid over each other in order, as a
    // client would do. The setup above has told 2 of item 2001 already; the prize row passes only
    // if a later message says 0.
    const told = Object.assign({}, ...client.all('ItemsAck').map(({ items }) => items));
    expect(told).toMatchObject(totals);
  });

  // Each row breaks one rule: for example, -100 dragon balls would pass a mere check of the
  // balance, and 1000 is below the ids of prizes. A new player has no VIP points and owns
  // decorations 1 and 2 only.
  it.each([
    ['more than is held', 'PurchaseReq', { shop_type: 0, id: 6 }],
    ['goods of an unknown shop', 'PurchaseReq', { shop_type: 7, id: 1 }],
    ['a negative exchange', 'ExchangeReq', { fromid: 1002, toid: 1000, count: -100 }],
    ['a reward of a higher level', 'VipRewardReq', { vip_level: 1 }],
    ['coins as a prize', 'VirtOrdSubmitReq', { items: { 1000: 1 } }],
    ['a decoration that is not owned', 'EquipDecoReq', { deco_id: 3, category: 4 }],
  ])('refuses %s', async (_, request, fields) => {
    const server = newServer();
    const client = await signIn(server);
    // A copy, because the server changes the items in place; the object itself would always equal
    // itself.
    const before = { ...server.accounts.get('10001').items };
    client.ask('account', request, fields);
    await clock.advance(0);
    expect(client.names.at(-1)).toBe('ErrorAck');
    expect(server.accounts.get('10001').items).toEqual(before);
  });
});

it('lends a new player what his gift shows, for a day', async () => {
  const server = newServer();
  const client = await signIn(server);
  const ask = async (name: string, fields: object, service = 'account') => {
    client.ask(service, name, fields);
    await clock.advance(0);
  };
  // Pairs of id and state, where 1 is owned and 2 is worn.
  const tables = async () => {
    await ask('DecoInfoReq', { category: 4 });
    return client.last('DecoInfoAck').items.map(({ id, state }: Record<string, number>) => [id, state]);
  };
  const gift = { activity_id: 14, req: { '@type': 'type.googleapis.com/cproto.WelcomeGiftRewardReq' } };
  await ask('ActRewardReq', gift, 'activity');
  expect(server.accounts.get('10001').items[1000]).toBe(11_000);
  await ask('EquipDecoReq', { deco_id: 3, category: 4 });
  // Wearing 3 takes the place of 1, which a new player wears, so 1 falls back to owned.
  expect(await tables()).toEqual([
    [1, 1],
    [2, 1],
    [3, 2],
  ]);
  // Runs the timer that was set when the decoration was lent. It takes 3 away and puts 1 back on.
  await clock.advance(24 * 3_600_000);
  expect(client.last('PlayerInfoAck').equipped[4]).toBe(1); // an open page takes it off, too
  expect(await tables()).toEqual([
    [1, 2],
    [2, 1],
  ]);
});

it('opens a chest once for two days, and pays three fortune sticks a day', async () => {
  // Set by hand, since the limits below go by the day and a day later has to be the next date.
  clock.now = new Date(2026, 0, 5, 12).getTime(); // a Monday
  const client = await signIn(newServer());
  const claim = async (activity_id: number, name: string, fields: object) => {
    // Forgets earlier answers; otherwise the `ActRewardAck` of a claim before would make a refused
    // one look paid.
    client.heard = [];
    const req = { '@type': `type.googleapis.com/cproto.${name}`, ...fields };
    client.ask('activity', 'ActRewardReq', { activity_id, req });
    await clock.advance(0);
    return client.names.includes('ActRewardAck');
  };
  const sign = (action: string, day = 0) => claim(10, 'SevenSignRewardReq', { action, day });
  const draws = [];
  // One free draw and two for videos are paid; the second free one and the third video are
  // refused.
  for (const action of ['free', 'free', 'video', 'video', 'video'])
    draws.push(await claim(8, 'LuckyReq', { action }));
  expect(draws).toEqual([true, false, true, true, false]);
  // One day signed is not enough for the milestone. After the second day it opens, and only once.
  expect([await sign('base', 1), await sign('milestone')]).toEqual([true, false]);
  await clock.advance(24 * 3_600_000);
  expect([await sign('base', 2), await sign('milestone'), await sign('milestone')]).toEqual([
    true,
    true,
    false,
  ]);
});

describe('the lobby', () => {
  it('lists the matches of one game, with what they ask for', async () => {
    const client = await connect(newServer());
    // Handlers are found by the exact name, so the spellings `TouneyListReq` and `tounreys` have
    // to stay as they are.
    client.ask('tourney', 'TouneyListReq', { game_type: 'ddz' });
    client.ask('sign', 'SignListReq', { game_type: 'ddz' });
    await clock.advance(0);
    const ids = [701, 702, 703, 705, 706, 707, 709];
    expect(client.last('TouneyListAck').tounreys.map(({ id }: { id: number }) => id)).toEqual(ids);
    const signs = client.last('SignListAck').match_signs;
    expect(signs.map(({ matchid }: { matchid: number }) => matchid)).toEqual(ids);
    // `cond_vals` goes by item id: 1000 is coins, so these are 100 and 5 coins.
    expect(signs[0].sign_conds[0].conds).toEqual([
      { cond_type: 'ge', cond_vals: { 1000: 100 } },
      { cond_type: 'fee', cond_vals: { 1000: 5 } },
    ]);
  });

  it('keeps sign-ups for tournaments', async () => {
    const client = await signIn(newServer());
    const ids = { matchid: 705 };
    // All four requests wait for the one advance below and are handled in this order, so the first
    // list still has the entry and the second has lost it.
    client.ask('schedule', 'SignupReq', {}, ids);
    client.ask('tourney', 'MySignupReq');
    client.ask('schedule', 'SignoutReq', {}, ids);
    client.ask('tourney', 'MySignupReq');
    await clock.advance(0);
    const [before, after] = client.all('MySignupAck').map(({ entries }) => entries);
    expect(before).toMatchObject([{ match_id: 705, server_type: 'schedule' }]);
    // The start is told in seconds, while the clock counts milliseconds.
    expect(before[0].next_start_ts * 1000).toBeGreaterThan(clock.now);
    expect(after).toEqual([]);
  });

  // 1999 coins are too few for match 702, and 50,001 are too many for 701. Each case has its own
  // code.
  it.each([
    ['too poor', 702, { 1000: 1999 }, 2003],
    ['too rich', 701, { 1000: 50_001 }, 2019],
  ])('takes no sign-up of a player who is %s', async (_, matchid, items, code) => {
    const server = newServer();
    const client = await signIn(server);
    server.setItems('10001', items);
    // The match goes beside the request, not among its fields.
    client.ask('island', 'SignupReq', {}, { matchid });
    await clock.advance(0);
    expect(client.last('ErrorAck').code).toBe(code);
    expect(server.accounts.get('10001').table).toBeNull();
  });

  it('fails the test on a request that nobody knows, or by a wrong route', async () => {
    const client = await signIn(newServer());
    client.ask('account', 'DanceReq');
    // The server throws for a request without a handler, and with nobody to report to, the error
    // comes out of the advance that ran it.
    await expect(clock.advance(0)).rejects.toThrow('nobody answers cproto.DanceReq');
    // Route and name are looked up together, so a request sent to the wrong service finds no
    // handler either.
    client.ask('pay', 'ShopReq');
    await expect(clock.advance(0)).rejects.toThrow('on pay.player.message');
  });
});
