/*
 * Checks that switching on a single habit changes what clients hear in the way it says. Each test
 * sets the habits before anybody sits down, moves the clock by hand and compares the names or
 * fields of the messages received.
 */
import { expect, it } from 'vitest';
import { clock } from '../src/engine/headless/clock';
import { type Habits, onlyHabits } from './habits';
import { newServer, signIn, sitDown } from './testClient';

const START = ['GameBeginAck', 'DdzGameStartAck', 'DdzDealAck', 'DdzCallRequestAck'];

// The numbers are places in `START`: [1, 0, 2, 3] expects the hand's start before the begin.
it.each<[(keyof Habits)[], number[]]>([
  [[], [0, 1, 2, 3]],
  [['startsBeforeBegin'], [1, 0, 2, 3]],
  [['dealsBeforeStart'], [0, 2, 1, 3]],
])('tells the start of a hand in its own order: %o', async (habits, order) => {
  const server = newServer();
  server.habits = onlyHabits(habits);
  server.next('ddz', { firstCall: 0 });
  const client = await sitDown(server);
  await clock.advance(3000);
  expect(client.names.slice(-START.length)).toEqual(order.map((place) => START[place]));
});

it('counts the tables of each match from 1, and leads everybody to his own', async () => {
  const server = newServer();
  server.habits = onlyHabits(['countsTables']);
  const clients = [await sitDown(server, 701, 'anna'), await sitDown(server, 901, 'ben')];
  await clock.advance(3000);
  // Two different matches both give table 1, so the number alone doesn't tell them apart; the
  // deals below show that each player got his own game.
  expect(clients.map((client) => client.last('EnterGameAck').tableid)).toEqual([1, 1]);
  expect(clients.map((client) => client.names.at(-2))).toEqual(['DdzDealAck', 'RunfastDealAck']);
});

it('tells the last of a history once more', async () => {
  const server = newServer();
  server.habits = onlyHabits(['repeatsItself']);
  server.next('ddz', { firstCall: 0 });
  await sitDown(server);
  await clock.advance(3000);
  const client = await signIn(server);
  client.atTable('EnterGameReq');
  await clock.advance(0);
  const { names } = client;
  // What comes behind the end of the history, without the very last message.
  const again = names.slice(names.indexOf('HisEndAck') + 1, -1);
  expect(again).not.toEqual([]);
  // The message directly before the end is left out, and as many as were repeated are compared
  // with those in front of it.
  expect(names.slice(0, names.indexOf('HisEndAck') - 1).slice(-again.length)).toEqual(again);
});
