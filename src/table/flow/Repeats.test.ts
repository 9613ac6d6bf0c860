/*
 * Feeds messages to one Repeats, first as a history and then live, and collects the live ones that
 * it takes for repeats.
 */
import { expect, test } from 'vitest';
import type { PokerData } from '../state/PokerData';
import { Repeats } from './Repeats';

/**
 * A pass holds nothing that counts, so outside a retold history its repeat is let through.
 */
const messages = {
  ask0: { requestid: 1, seat: 0 },
  play0: { seat: 0, cards: [17] },
  ask1: { requestid: 2, seat: 1 },
  pass1: { seat: 1 },
  ask0again: { requestid: 3, seat: 0 },
};
type Message = keyof typeof messages;

/** Seat 0 is asked, in the message `ask0again`. */
const table = (isInHistory: boolean) =>
  ({ isInHistory, currentRequestId: 3, untold: [0] }) as unknown as PokerData;

// In the next round `play0` is at index 0 of four remembered messages, before the last three, so
// it is new. `ask0again` passes twice because its requestid 3 is still open.
test.each<[string, Message[], Message[], Message[]]>([
  ['nothing', [], ['ask0', 'play0', 'ask1', 'pass1'], []],
  ['the same message at once', [], ['play0', 'play0'], ['play0']],
  ['behind the next question', [], ['play0', 'ask1', 'play0'], ['play0']],
  ['a second pass reads like the first', [], ['pass1', 'pass1'], []],
  ['the same card in the next round', [], ['play0', 'ask1', 'pass1', 'ask0again', 'play0'], []],
  ['the open question, for who has lost it', [], ['ask0again', 'ask0again'], []],
  [
    'the end of a history',
    ['ask0', 'play0', 'ask1', 'pass1', 'ask0again'],
    ['play0', 'ask1', 'pass1', 'ask0again'],
    ['play0', 'ask1', 'pass1'],
  ],
  [
    'the end of a history, with neighbours in another order',
    ['ask0', 'play0', 'ask1', 'pass1', 'ask0again'],
    ['ask1', 'play0', 'pass1', 'ask0again', 'play0'],
    ['ask1', 'play0', 'pass1'],
  ],
])('told twice: %s', (_, history, live, repeated) => {
  const repeats = new Repeats();
  const has = (name: Message, isInHistory: boolean) =>
    repeats.has({ '@type': 'type.googleapis.com/pb.Ack', ...messages[name] }, table(isInHistory));
  // The answers don't matter here; the calls fill the memory that the live messages are compared
  // with.
  for (const name of history) has(name, true);
  expect(live.filter((name) => has(name, false))).toEqual(repeated);
});
