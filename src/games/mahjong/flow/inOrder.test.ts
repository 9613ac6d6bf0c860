/*
 * Plays short stories of server messages to a new table and compares what the table holds and has
 * shown afterwards. `tell` seats the players, turns each word of a story into a message with
 * `messages` or `read`, pushes it through `msgQueue` and returns a snapshot. The first group of
 * tests expects a story with repeated or misplaced messages to end like its usual form. The second
 * expects fixed numbers, so that moves which are equal but real still count. `data` and
 * `controller` belong to the module, and `sitDown` replaces them for each story.
 */
import { expect, test } from 'vitest';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { EventId } from '../../../core/defs/EventDef';
import {
  Action,
  REQUEST_TYPE_DISCARD_TILE,
  REQUEST_TYPE_PENG,
  REQUEST_TYPE_WIN,
} from '../../../core/defs/MahjongDef';
import { MahjongEventDef } from '../../../core/defs/MahjongEventDef';
import { installTestHost } from '../../../core/testHost';
import { msgQueue } from '../../../net/queue/MsgQueue';
import { handleServerResponse } from '../../../net/replies/Schema';
import type { MahjongData } from '../state/MahjongData';
import { testSystem } from '../testSystem';
import { tile, tiles } from '../testTiles';
import { MahjongBaseMsgController } from './MahjongBaseMsgController';

installTestHost();

const SEATS = [0, 1, 2, 3];
/**
 * Thirteen tiles for seat 0. The two 5w are what its triplet with the 5w of seat 3 needs.
 */
const HAND = '1w 1w 2w 3w 4w 5w 5w 1b 2b 3b 1d 2d 3d';
/**
 * The totals after one `pay`: 100 + 30 and 100 - 10. If a `pay` behind the result were added to
 * them, seat 0 would have 160.
 */
const scores = ['130', '90', '90', '90'];

let data: MahjongData;
let controller: MahjongBaseMsgController | undefined;

function sitDown(): void {
  // A test that compares two stories sits down twice, so the controller of the story before has to
  // let go of its events first.
  controller?.removeEvent();
  data = testSystem.begin();
  for (const seat of SEATS)
    data.playerInfoMap_[seat] = Object.assign(testSystem.createPlayerInfo(), { seat });
  data.selfSeat = 0;
  controller = new MahjongBaseMsgController();
  testSystem.msgController = controller;
  controller.init('mahjong', testSystem);
  controller.Start(data);
}

/** Zeros are left out, as by many servers. */
const messages: Record<string, [name: string, fields: object]> = {
  start: ['GameStart', { banker: 3, tile_count: 136, scores: [100, 100, 100, 100] }],
  deal: ['OpenDoor', { tiles: tiles(HAND) }],
  'ask0?': ['Request', { request_type: REQUEST_TYPE_DISCARD_TILE, requestid: 7 }],
  'pon0?': ['Request', { request_type: REQUEST_TYPE_PENG, requestid: 8 }],
  'win0?': ['Request', { request_type: REQUEST_TYPE_WIN, requestid: 9 }],
  pay: ['ScoreChange', { scores: [30, -10, -10, -10] }],
  result: [
    'Result',
    { player_results: SEATS.map((seat) => ({ seat, cur_score: scores[seat], tiles: tiles('1w') })) },
  ],
};

/** "2+": seat 2 draws a tile; "2-9d": it discards one; "0=9d2": seat 0 makes a triplet with one of seat 2. */
function read(word: string): [name: string, fields: object] {
  // "0=9d2" gives seat 0, move "=", tile 9d and from 2. In "2+" the tile is missing and becomes an
  // empty name. A word that fits neither this pattern nor `messages` throws here.
  const [, seat, move, name = '', from] = /^(\d)([-+=])(\d\w)?(\d)?$/.exec(word)!;
  const kind = { '+': 'Draw', '-': 'Discard', '=': 'Pon' }[move!]!;
  // Seat 0 turns into undefined, as a zero that was left out. Without a fourth part `from` is NaN.
  return [kind, { seat: Number(seat) || undefined, tile: name && tile(name), from: Number(from) }];
}

/** What a new table shows and has shown after these messages. */
function tell(story: string): object {
  sitDown();
  // Both the list of shown moves and the target its listeners are registered under.
  const seen: string[] = [];
  const { MJE_ACTION_DRAWING, MJE_ACTION_DISCARD, MJE_ACTION_PENG } = MahjongEventDef;
  // Moves replayed as history are not noted, so `seen` tells a move that was shown from one that
  // was only caught up on.
  for (const event of [MJE_ACTION_DRAWING, MJE_ACTION_DISCARD, MJE_ACTION_PENG])
    msgCenter.on(
      event,
      seen,
      ({ seat }: { seat: number }) => data.isInHistory || seen.push(`${event} ${seat}`),
    );
  // The brackets are no messages: "[" forgets what was seen, resets the round and announces a
  // history, and "]" ends it. The words between them are pushed while `isInHistory` is set.
  for (const word of story.split(' ')) {
    if (word === '[') {
      seen.length = 0;
      data.resetRound();
      msgCenter.notify(convertMsg2ViewMsg(EventId.HISTORY_BEGIN_ACK));
    }
    if (word === '[' || word === ']') {
      data.isInHistory = word === '[';
      continue;
    }
    const [kind, fields] = messages[word] ?? read(word);
    const name = `pbmj.MJ${kind}Ack`;
    const sent = { '@type': `type.googleapis.com/${name}`, ...fields };
    const table = {
      '@type': 'type.googleapis.com/cproto.TableMsgAck',
      msg: { ack: handleServerResponse(name, sent) },
    };
    msgQueue.pushMsg({ data: { ack: table } }, true, true);
  }
  // The listeners read the shared `data`, so left on they would also react to the table of the
  // next story.
  msgCenter.offAll(seen);
  // Nothing is awaited before this, so the snapshot relies on pushed messages having taken effect
  // by now.
  const hands = SEATS.map((seat) => data.getPlayerInfo(seat)!.getHand());
  return {
    wall: data.getLeftTileCount(),
    counts: hands.map((hand) => hand.getSize()),
    rivers: hands.map((hand) => hand.getDiscardTileList().map(({ id }) => id)),
    melds: hands.map((hand) => hand.getMeldSize()),
    scores: SEATS.map((seat) => data.getPlayerInfo(seat)!.getScore()),
    mayDiscard: data.hasActionPermission(Action.ACTION_TYPE_DISCARD),
    mayClaim: data.getSelfPengMelds().length,
    mayWin: data.hasActionPermission(Action.ACTION_TYPE_WIN),
    seen,
  };
}

const dealt = 'start deal 3-9d';

// Each row has a title, the story as told and the usual one. A row passes when both snapshots are
// equal, including the moves seen and what seat 0 may do. In the row with the win, the usual story
// has no offer at all: the late one must leave no permission behind.
test.each([
  ['a discard comes twice', `${dealt} 3-9d`, dealt],
  ['a triplet comes twice', 'start deal 3-5w 0=5w3 0=5w3', 'start deal 3-5w 0=5w3'],
  ['a change of scores comes twice', `${dealt} pay pay`, `${dealt} pay`],
  [
    'the last discard of a history comes again',
    `[ ${dealt} 0+9w 0-9w ] 0-9w 1+`,
    `[ ${dealt} 0+9w 0-9w ] 1+`,
  ],
  ['the deal comes before the start', 'deal start 3-9d', dealt],
  ['a question comes before the draw', `${dealt} ask0? 0+9w`, `${dealt} 0+9w ask0?`],
  ['a question comes before the discard', 'start deal pon0? 3-5w', 'start deal 3-5w pon0?'],
  ['a win is offered before the own discard', `${dealt} 0+9w win0? 0-9w`, `${dealt} 0+9w 0-9w`],
  ['a change of scores comes behind the result', `${dealt} result pay`, `${dealt} pay result`],
])('%s', (_, told, usual) => expect(tell(told)).toEqual(tell(usual)));

test.each([
  ['', `${dealt} pay 0+9w 0+9w 0-9w 1+ 1-9d 2+ 2-1w 3+ 3-9d pay`],
  [', after a return too', `[ ${dealt} pay 0+9w 0+9w 0-9w 1+ 1-9d 2+ 2-1w 3+ ] 3-9d pay`],
])('the same tile drawn twice or thrown again and an equal change of scores count%s', (_, told) => {
  // By seat: seat 3 has thrown 9d twice, once at the start and once after its draw.
  const rivers = ['9w', '9d', '1w', '9d 9d'].map(tiles);
  // Of 136 tiles the deal takes 4 * 13 + 1 = 53 and the five draws take 5, which leaves 78. Two
  // equal payments make 100 + 2 * 30 = 160 and 100 - 2 * 10 = 80.
  expect(tell(told)).toMatchObject({ wall: 78, rivers, scores: [160, 80, 80, 80] });
});
