/*
 * Checks the reply schemas, the bag counts and the reading of messages that have no schema. The
 * schema cases go through `handleServerResponse` by message name, so they cover the choice of a
 * schema as well as its conversions. `player` and `stage` hold the expected defaults of nested
 * records and must stay unchanged, since several cases compare with them. The last statement is a
 * check for the compiler: type checking fails if the error expected there goes away.
 */
import { expect, test, vi } from 'vitest';
import { ApiMsgEnum } from '../forOthers/ApiMsgEnum';
import { backpackItemsToMap } from './backpackItemsToMap';
import { number, record } from './notation';
import { readFields } from './readFields';
import { ackApiMsgToSchemaMap, handleServerResponse, type Reply } from './Schema';

const player = { '@type': '', uid: '', nickname: '', avatar: '', items: {}, equipped: {} };
const stage = {
  rank: 0,
  player_count: 0,
  round: 0,
  rounds: [],
  group: '',
  result: 0,
  remain_tables: 0,
  win_count: 0,
  lose_count: 0,
  name: '',
};

// The columns are title, message name, received value and expected part of the result.
// `toMatchObject` compares the fields that a row names, so the others can be left out, but lists
// must have the same length. In the seat row "1e999" becomes Infinity, which is not below
// `MOST_SEATS`, hence -1.
test.each([
  ['nothing sent', 'cproto.LoginAck', {}, { '@type': '', player_info: player, entries: {}, token: '' }],
  ['a record as text', 'cproto.LoginAck', { player_info: 'x' }, { player_info: {} }],
  ['camelCase', 'cproto.LoginAck', { playerInfo: { uid: '7' } }, { player_info: { ...player, uid: '7' } }],
  ['camelCase in a list', 'cproto.BackpackAck', { items: [{ itemId: 5 }] }, { items: [{ item_id: 5 }] }],
  ['both spellings', 'pb.DdzDealAck', { hand_cards: [1], handCards: [2] }, { hand_cards: [1] }],
  [
    'null blocks the other spelling',
    'pb.DdzDealAck',
    { hand_cards: null, handCards: [2] },
    { hand_cards: [] },
  ],
  [
    'scalars of another kind',
    'cproto.EnterGameAck',
    {
      tableid: '7301234567890000001',
      creator: 7,
      game_count: '8',
      player_count: 'x',
      fdproperty: { a: '1.5' },
    },
    { tableid: '7301234567890000001', creator: '7', game_count: 8, player_count: 0, fdproperty: { a: 1.5 } },
  ],
  [
    'a long id',
    'pb.DdzPlayRequestAck',
    { requestid: '7309111111111111112' },
    { requestid: '7309111111111111112' },
  ],
  ['one seat alone', 'pb.GuandanReturnRequestAck', { seat: 0 }, { seats: [0] }],
  ['a seat that no table has', 'cproto.TablePlayerAck', { seat: '1e999' }, { seat: -1 }],
  ['a list as record', 'cproto.GameDissolveAck', { agreed: [true] }, { agreed: {} }],
  ['null in a map', 'cproto.ItemsAck', { items: { 1000: null, 1001: 5 } }, { items: { 1000: 0, 1001: 5 } }],
  ['null in a list of records', 'cproto.StartClientAck', { stage_info: null }, { stage_info: stage }],
  [
    'null without a default',
    'cproto.MySignupAck',
    { entries: [null, 'x'] },
    { entries: [undefined, undefined] },
  ],
  [
    'kept as received',
    'cproto.JoinRoomAck',
    { properties: { aB: { c: null } } },
    { properties: { aB: { c: null } } },
  ],
  ['a wrapped reply', 'pb.DdzAck', { ack: 'eyJ9' }, { ack: 'eyJ9' }],
  [
    'ready hands',
    'pbmj.MJDrawAck',
    { callData: { 11: { callTiles: { 12: { huTypes: [3] } } }, 13: {}, 14: { call_tiles: 'x' } } },
    { call_data: { 11: { call_tiles: { 12: { multi: 0, hu_types: [3] } } }, 13: {}, 14: {} } },
  ],
])('%s', (_, name, received, expected) => {
  expect(handleServerResponse(name, received)).toMatchObject(expected);
});

test('what is not declared is dropped, and no default is invented for an id', () => {
  const { match_signs } = handleServerResponse('cproto.SignListAck', { x: 1, match_signs: [{ y: 2 }] });
  expect(match_signs).toEqual([{ '@type': '', game_type: '', sign_conds: [], cont_conds: [], carry_max: 0 }]);
  // `toEqual` treats a key that holds undefined like a missing one, so this line is needed to show
  // that `record` left `matchid` out.
  expect(match_signs[0]).not.toHaveProperty('matchid');
  expect(Object.keys(handleServerResponse('cproto.RestAck', { matchid: 1 }))).toEqual(['@type']);
});

test('two replies share no default', () => {
  const first: Reply<'cproto.StartClientAck'> = handleServerResponse('cproto.StartClientAck', {});
  // Changes the default list of the first result. If defaults were built once and reused, the
  // second call would return this round too and differ from `stage`.
  first.stage_info.rounds.push({ format: '', count: 1, games: 1 });
  expect(handleServerResponse('cproto.StartClientAck', {}).stage_info).toEqual(stage);
});

test('a map key from outside changes no prototype', () => {
  // Parsed from text because `__proto__` in an object literal would set the prototype.
  // `JSON.parse` makes it an own key, which `map` then meets in its loop and skips.
  const received = JSON.parse('{"items":{"__proto__":{"isAdmin":true},"1000":1}}');
  const { items } = handleServerResponse('cproto.ItemsAck', received);
  expect(Object.getPrototypeOf(items)).toBe(Object.prototype);
  expect(items).toEqual({ 1000: 1 });
});

// Plain objects inherit "constructor" and "__proto__", so a bare property lookup would find
// something under these names. Each name must give back the very same object, with one warning.
test.each(['cproto.ActivityAck', '', 'constructor', '__proto__'])('"%s" passes unchanged', (name) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const received = { aB: 1 };
  expect(handleServerResponse(name, received)).toBe(received);
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});

test('every reply of the catalogue has a schema, but for the three that pass as sent', () => {
  // The result follows the order of the enum. A new name ending in `Ack` without a schema makes
  // the list longer and fails the test.
  const without = Object.values(ApiMsgEnum).filter(
    (name) => name.endsWith('Ack') && !(name in ackApiMsgToSchemaMap),
  );
  expect(without).toEqual(['cproto.ActivityAck', 'cproto.BonusAck', 'pbtdh.TDHAck']);
});

// In the list form an amount of 0 or "x" drops the item, as neither 0 nor NaN is above 0. For an
// id that comes twice the last count wins: 1 and then 2 give 2, not 3.
test.each([
  [undefined, {}],
  [[{ item_id: 1000, amount: 5 }, null, { itemId: '1001', amount: '3' }], { 1000: 5, 1001: 3 }],
  [
    [
      { item_id: 1, amount: 0 },
      { item_id: 0, amount: 1 },
      { item_id: 2, amount: 'x' },
    ],
    {},
  ],
  [
    [
      { item_id: 1, amount: 1 },
      { item_id: 1, amount: 2 },
    ],
    { 1: 2 },
  ],
  [{ 1000: '5' }, { 1000: 5 }],
])('bag items %j', (items, counts) => {
  expect(backpackItemsToMap(items)).toEqual(counts);
});

test('without a schema numbers and names are read as well, and no digit is lost', () => {
  const sent = {
    leftCount: '2',
    rate: '1.5',
    code: '007',
    tableId: '7301234567890000001',
    property: '1',
    no: '',
  };
  // "007" stays text because 7 would lose its zeros, and the table id because it lies above 2^53.
  // `property` is among the names kept as text, so its "1" is not converted, and the empty `no` is
  // left out.
  expect(readFields({ ...sent, list: [{ aB: '0' }] })).toEqual({
    left_count: 2,
    rate: 1.5,
    code: '007',
    table_id: '7301234567890000001',
    property: '1',
    list: [{ a_b: 0 }],
  });
});

// @ts-expect-error: the compiler knows that a number would round an id
record({ matchid: number });
