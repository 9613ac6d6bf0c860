/*
 * Brings mahjong hands to their different endings and compares what the table shows meanwhile with
 * snapshots. The first six are really played, one after another in a single room of friends, with
 * hands and wall chosen so that the wanted seat wins. The next three are made up by end, which
 * stops the server's hand and sends the closing messages itself. The tests depend on their order:
 * the room is opened by the first, and the one about scores reads what the hand before it has
 * left.
 */
import '../screens/pictureNames';
import { expect, test } from 'vitest';
import type { MjhaebOrder } from '../../server/games/mjhaeb/mjhaeb';
import { tableOf } from '../../server/tables/Table';
import { message } from '../../server/wire/messages';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { EventId } from '../../src/core/defs/EventDef';
import { FLOW_TYPE_HU } from '../../src/core/defs/MahjongDef';
import { MahjongEventDef } from '../../src/core/defs/MahjongEventDef';
import { textOf } from '../../src/engine/headless/lookup';
import { userMatch } from '../../src/net/records/UserMatch';
import { matchSystem } from '../../src/net/systems/MatchSystem';
import { haebSystem } from '../../src/rulesets/mjhaeb/HaebSystem';
import { openClient } from './client';
import { type Friend, Friends } from './friends';
import { touchTile } from './mahjongPlayer';
import { joinFirstMatch } from './matches';
import { tellEnding } from './tellEnding';

/** Waits for the last tile, and for no other. */
const READY = [17, 33, 49, 257, 273, 289, 513, 529, 545, 561, 561, 561];
/**
 * READY has 12 tiles. With one WIND it makes a hand of 13 that lacks only the second WIND for its
 * pair.
 */
const WIND = 769;
const USELESS = 1057;
const DISCARD = 64;
/** The button. */
const WIN = '3';
/**
 * Again 13 tiles, so that a banker who gets one more begins with 14 and discards that one.
 */
const JUNK = [1, 1, 65, 113, 305, 321, 385, 593, 609, 641, 785, 801, 1041];

const { h, server, scene } = await openClient({ seed: 3 });
await scene('hallScene', 30_000);
const friends = new Friends(h, server);

async function touch(tile: number): Promise<void> {
  touchTile(h, tile);
  await h.advance(200);
}

async function press(name: string): Promise<void> {
  // The panel keeps buttons that are switched off, so only active ones count; until repeats the
  // search until the action is offered.
  const button = () => h.find('actionPanel/btns')?.children.find((each) => each.active && each.name === name);
  h.tap(await h.until(button, 20_000));
}

async function watchDeal(): Promise<void> {
  // It has to appear before its absence means anything: right after the order it isn't there yet,
  // and the second wait alone would end at once.
  await h.until(() => h.find('fanpaiview'), 20_000);
  await h.until(() => !h.find('fanpaiview'), 20_000);
}

/** By seat: the friend who has made the room, the player, and those at his right. */
const all: Friend[] = [];
/**
 * The friend who makes the room has seat 0 and the player comes second. His place in the array
 * stays empty, hence the optional call in dealToFriends.
 */
const OWN = 1;

async function openRoom(): Promise<void> {
  all.push(await friends.signIn());
  const room = await friends.open(all[0]!, 'mjhaeb', 16);
  matchSystem.reqQueryTableinfo(room);
  await h.until(() => h.find('btn_ready'), 20_000);
  for (const seat of [2, 3]) {
    all[seat] = await friends.signIn();
    await friends.join(all[seat], room, 'mjhaeb');
  }
}

/** The next hand of the room, whose things lie on the table from one to the next. */
async function dealToFriends(order: MjhaebOrder): Promise<void> {
  if (all.length === 0) await openRoom();
  server.next('mjhaeb', order);
  for (const friend of all) friend?.atTable('GameReadyReq', { ready: true });
  // The first hand begins from the ready button of the room, the later ones from the button under
  // the last result.
  h.tap(h.find('btn_ready') ?? 'btnRoundContinue');
  await watchDeal();
}

const who = ['the left one', 'the player', 'the right one', 'the one opposite'];

/** Who wins, and who has given the tile; -1: he has drawn it. */
const endings = [
  [OWN, -1],
  [OWN, 2],
  [2, OWN],
  [3, 2],
  [0, -1],
  [2, 0],
] as const;

const titled = endings.map(([winner, giver]) => {
  const way = giver < 0 ? 'draws his tile' : `wins by a tile of ${who[giver]}`;
  return [`${who[winner]} ${way}`, winner, giver] as const;
});

test.each(titled)('%s', async (_, winner, giver) => {
  // Who draws his tile must come right after the banker: for winner 1 the banker is (1 + 3) % 4 =
  // 0, for winner 0 it is 3. Otherwise the giver himself is banker, so that his first discard ends
  // the hand.
  const banker = giver < 0 ? (winner + 3) % 4 : giver;
  // With a win by drawing, the banker lays USELESS, and the winner then takes WIND from the wall.
  // With [3, 2], seat 2 lays WIND and seat 3 wins by it.
  const first = giver < 0 ? USELESS : WIND;
  const hands: number[][] = [[], [], [], []];
  hands[banker] = [...JUNK, first];
  hands[winner] = [...READY, WIND];
  await dealToFriends({ banker, hands, wall: [WIND] });
  // The player discards through the client, by two touches; a friend sends his discard as a
  // message.
  if (banker === OWN) for (const _tap of [1, 2]) await touch(first);
  else discard(all[banker]!, first);
  // Another winner is put on trust, which takes the win for him.
  if (winner === OWN) await press(WIN);
  else all[winner]!.play('pbbase.TrustReq', { trust: true });
  expect(await tellEnding(h, () => h.find('btnRoundContinue') !== null)).toMatchSnapshot();
});

function discard(friend: Friend, tile: number): void {
  // A discard has to name the request it answers, so the id comes from the last one this friend
  // was sent.
  const { requestid } = friend.last('MJRequestAck');
  friend.play('pbmj.MJRequestReq', { requestid, request_type: DISCARD, tile });
}

/** The server ends the running hand like that. */
function end(scores: number[], giver: number, winners: number[]): void {
  const table = tableOf(server, server.accounts.get('10001'))!;
  // Winners show 14 tiles, with the pair of WIND complete; the others show JUNK.
  const hands = scores.map((_, seat) => (winners.includes(seat) ? [...READY, WIND, WIND] : JUNK));
  const hu_data = winners.map((seat) => ({ seat, gen: 0, multi: 1, hu_types: [0], tiles: hands[seat]! }));
  const win = { tile: WIND, pao_seat: giver, hu_data };
  // Stopped first, so that the hand that was really dealt sends nothing between the messages
  // below.
  table.hand!.stop();
  // Without winners the messages of a win are left out, and the result says liuju.
  if (winners.length > 0) {
    table.tell(message('pbmj.MJHuAck', win));
    table.tell(message('pbmj.MJScoreChangeAck', { ...win, score_reason: FLOW_TYPE_HU, scores }));
  }
  // Scores go out as strings: -600 becomes a cur_score of "9400" and a win_score of "-600".
  const player_results = scores.map((score, seat) => ({
    seat,
    cur_score: String(10_000 + score),
    win_score: String(score),
    tiles: hands[seat]!,
  }));
  table.tell(message('pbmj.MJResultAck', { liuju: winners.length === 0, player_results }));
  table.tell(message('cproto.GameOverAck', { cur_game_count: 1, ready: scores.map(() => false) }));
  const { id, server: serverid } = table.tourney;
  // Sent last, once the result and the end of the game have been told.
  table.tell(message('cproto.RestAck', {}, { matchid: id, serverid }));
}

const isOver = () => h.find('btn_continue') !== null;

async function dealToStrangers(hands: number[][] = []): Promise<void> {
  // Among strangers the player has seat 0, not OWN, so the first of the hands is his.
  server.next('mjhaeb', { banker: 0, hands });
  // From an open result he goes straight on to the next table. Otherwise he first leaves the table
  // he is at, such as the friends' room, and joins from the lobby.
  if (isOver()) {
    h.tap('btn_continue');
  } else {
    if (!h.find('BtnMahjong')) haebSystem.exitToHallFromGame(true);
    await h.until(() => h.find('BtnMahjong'));
    await h.advance(1000);
    await joinFirstMatch(h, 'BtnMahjong');
  }
  await watchDeal();
}

test.each([
  ['nobody wins', [0, 0, 0, 0], -1, []],
  ['two win by a tile of the player', [-600, 0, 200, 400], 0, [2, 3]],
  ['the player and another one win', [200, 400, -600, 0], 2, [0, 1]],
])('%s', async (_, scores, giver, winners) => {
  await dealToStrangers();
  // The scores of a hand add up to 0, as in -600 + 0 + 200 + 400.
  end(scores, giver, winners);
  expect(await tellEnding(h, isOver)).toMatchSnapshot();
});

test('who asks reads once more what the hand has brought, for a moment', async () => {
  const places = h.get('effect/scoreAction', { hidden: true }).children.flatMap(({ children }) => children);
  // Inactive labels drop out. Without a compare function sort goes by text, which puts -600 before
  // 0, 200 and 400.
  const shown = () => places.flatMap((label) => (label.active ? Number(textOf(label)) : [])).sort();
  // No hand is dealt here: the notice shows again the scores of the last case above, 200, 400,
  // -600 and 0.
  msgCenter.notify(MahjongEventDef.MJE_ROUND_RESULT);
  expect(shown()).toEqual([-600, 0, 200, 400]);
  await h.advance(5000);
  expect(shown()).toEqual([]);
});

test('whose line breaks while he looks at the open tiles still sees them under his result', async () => {
  // A complete hand of 14 from the deal on, so the win is offered to him at once.
  await dealToStrangers([[...READY, WIND, WIND]]);
  // The break comes with the end of the game, after the tiles were laid open but before the result
  // window.
  server.fault({ drop: 'cproto.GameOverAck' });
  await press(WIN);
  await h.until(() => haebSystem.gameData!.isResultDataStage(), 20_000);
  await h.advance(500);
  const open = () => h.get('mahjongContainer').children.filter(({ active }) => active).length;
  const seen = open();
  // Three hands of 13 tiles, 39 in all. The number must be the same once he is back and the result
  // is open.
  expect(seen).toBe(3 * 13);
  await h.until(isOver, 20_000);
  expect(open()).toBe(seen);

  // The next table is another one.
  userMatch.current!.tableid = 5;
  // The table id set above makes this start belong to another table, and only then are the open
  // tiles cleared away.
  msgCenter.notify(EventId.START_CLIENT_ACK);
  expect(open()).toBe(0);
});
