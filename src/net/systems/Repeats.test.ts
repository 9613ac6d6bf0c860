/*
 * Plays scripted conversations to `Repeats` and compares what gets through. Each row spells a
 * conversation in keys of the message table, and the words that `has` doesn't call a repeat must
 * join up to the last column.
 */
import { expect, test } from 'vitest';
import { Repeats } from './Repeats';

const messages = {
  ask0: ['pb.PlayRequestAck', { requestid: 1, seat: 0 }],
  first: ['pb.CallRequestAck', { requestid: 0, seat: 0 }],
  play0: ['pb.PlayAck', { seat: 0, shown: [17] }],
  ask1: ['pb.PlayRequestAck', { requestid: 2, seat: 1 }],
  pass1: ['pb.PlayAck', { seat: 1 }],
  tip0: ['pbmj.MJTipAck', { seat: 0 }],
  trust1: ['pbbase.TrustAck', { seat: 1, trust: true }],
} as const;

// In the second row ask0 and ask1 carry a `requestid`, so they leave the memory alone: play0 is
// still the last message when it comes again, and is dropped.
test.each([
  ['at once', 'ask0 play0 play0 ask1', 'ask0 play0 ask1'],
  ['behind the next question', 'ask0 play0 ask1 play0 ask1', 'ask0 play0 ask1 ask1'],
  ['in the next round', 'play0 ask1 pass1 ask0 play0 ask1 pass1', 'play0 ask1 pass1 ask0 play0 ask1 pass1'],
  ['as a question that is numbered 0', 'first play0 first play0 first', 'first play0 first first'],
  ['as a seat may get the same tip twice', 'tip0 tip0', 'tip0 tip0'],
  ['as often as the server plays for a seat', 'trust1 trust1', 'trust1 trust1'],
])('what reads alike %s', (_, told, heard) => {
  const repeats = new Repeats();
  const isNews = (word: string) => {
    const [name, fields] = messages[word as keyof typeof messages];
    return !repeats.has({ '@type': `type.googleapis.com/${name}`, ...fields });
  };
  expect(told.split(' ').filter(isNews).join(' ')).toBe(heard);
});
