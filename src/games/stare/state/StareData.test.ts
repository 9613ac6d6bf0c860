/*
 * Checks how the record of a Stare table follows the server's messages. Messages go through the
 * same reading and handling as in play, one after the other on one table, so each expected value
 * builds on those before it. The cases cover the shown multiplier with its limits, the multiplier
 * of the bombs, and the counting of hands, wall and unseen cards when a draw is told only in part.
 */
import { expect, test } from 'vitest';
import { GameType } from '../../../core/defs/GameDef';
import { handleAck, readAck } from '../../../table/flow/acks';
import { StareGamePhase, StareViewEvents } from '../rules/StareDef';
import { StareData } from './StareData';
import { stareAcks } from './stareAcks';

const said = (table: StareData, name: string, fields: object) =>
  handleAck(stareAcks, table, readAck({ '@type': `type.googleapis.com/pb.SZ${name}`, ...fields }));

// With the treasure on, 2 x 4 x 50 = 400, or 64 where the rules cap it. With the treasure off, 2 x
// 4 = 8. A factor of 0 counts as 1, and 300 x 400 = 120000 stops at 99999.
test.each([
  { property: '15,20,1,0,0,1', start: 2, bomb: 4, treasure: 50, shown: 400 },
  { property: '15,20,1,0,0,1,1,1,64', start: 2, bomb: 4, treasure: 50, shown: 64 },
  { property: '15,20,1,0,0,2', start: 2, bomb: 4, treasure: 50, shown: 8 },
  { property: '', start: 0, bomb: 1, treasure: 0, shown: 1 },
  { property: '', start: 300, bomb: 400, treasure: 1, shown: 99999 },
])('rules "$property", $start x $bomb x $treasure are shown as $shown', (row) => {
  const table = new StareData(1, GameType.STARE);
  table.initRuleFromProperty(row.property);
  // Set after the rules, because reading them raises a start multiple of 0 to at least 1.
  Object.assign(table, { startMultiple: row.start, bombMultiplier: row.bomb });
  expect(table.getDisplayMultiple(row.treasure)).toBe(row.shown);
});

test('a message without the multiplier leaves what the bombs have made of it', () => {
  const table = new StareData(1, GameType.STARE);
  said(table, 'PlayAck', { seat: 0, cards: [17, 33, 49], bomb_multiplier: 4 });
  said(table, 'PlayAck', { seat: 1, cards: [], bomb_multiplier: 0 });
  said(table, 'GameOverAck', { bomb_multiplier: 0 });
  expect(table.bombMultiplier).toBe(4);
});

test('counts, chains and unseen cards follow the messages', () => {
  const table = new StareData(1, GameType.STARE);
  const closed = () => [0, 1, 2].map((seat) => table.getPlayer(seat)!.beClosed);
  said(table, 'GameStartAck', { property: '', scores: [10, 20, 30] });
  said(table, 'DealAck', { seat: 1, hand_cards: [17, 33, 1233, 1249, 65], banker_seat: 2 });
  // The own hand has five cards and the dealer one more: 5 + 5 + 6 = 16 of the 58 are dealt.
  expect([table.playerInfoMap.map((player) => player.handCount), table.wallRemain]).toEqual([[5, 5, 6], 42]);
  expect([table.recorder.count(17), table.recorder.count(3), table.recorder.unseen.length]).toEqual([
    4, 3, 53,
  ]);
  // The dealer's first play, which leaves him closed; his next one opens him.
  said(table, 'PlayAck', { seat: 2, cards: [273], card_type: 1 });
  expect([table.getPlayer(2)!.handCount, closed()]).toEqual([5, [true, true, true]]);
  said(table, 'PlayAck', { seat: 0, cards: [289], card_type: 1 });
  said(table, 'PlayAck', { seat: 2, cards: [305], card_type: 1 });
  expect(closed()).toEqual([false, true, false]);
  said(table, 'DrawAck', {
    draws: [
      { seat: 0, card: 0 },
      { seat: 1, card: 769 },
    ],
  });
  expect([table.getSelfPlayer()!.handCards.at(-1), table.getPlayer(0)!.handCount, table.wallRemain]).toEqual([
    769, 5, 40,
  ]);
  // The wall has a card for the first two only; which, nobody else sees.
  table.wallRemain = 2;
  said(table, 'DrawAck', { draws: [{ seat: 2 }, { seat: 0 }, { seat: 1 }], wall_remain: 0 });
  expect(table.playerInfoMap.map((player) => player.handCount)).toEqual([6, 6, 5]);
  // With seat 2 as winner of the trick, cards that nobody is named for go to seat 2 first, then to
  // seat 0. The wall shrinks by 3, 1, 2 and 3: the last message gives no number, and a wall of 3
  // or less counts as emptied.
  Object.assign(table, { wallRemain: 9, lastPlaySeat: 2 });
  said(table, 'DrawAck', { draws: [{ seat: 1, card: 785 }], wall_remain: 6 });
  said(table, 'DrawAck', { wall_remain: 5 });
  said(table, 'DrawAck', { wall_remain: 3 });
  said(table, 'DrawAck', { draws: [{ seat: 1, card: 801 }] });
  expect(table.playerInfoMap.map((player) => player.handCount)).toEqual([9, 8, 9]);
  // Who is asked before the draw is told stays so.
  Object.assign(table, { phase: StareGamePhase.Playing, currentActionSeat: 1 });
  // Called directly to see what the view is told. The wall is empty already, so the named seat has
  // drawn nothing.
  const told = stareAcks['pb.SZDrawAck']!(table, { draws: [{ seat: 0 }], wall_remain: 0 });
  expect([table.phase, told[StareViewEvents.DRAW]?.draws]).toEqual([StareGamePhase.Playing, []]);
});
