/*
 * Checks that early words are kept and replayed in order.
 */
import { expect, test } from 'vitest';
import { answersOf } from './fakes/shell';
import { answerShell, keepAnswers, takeKeptAnswers } from './shell';

test('an app that speaks while the client starts is heard once all of it stands, and from then on at once', () => {
  const heard: (string | null)[] = [];
  const say = (text: string) => answersOf('HonorSDKBridge').onPaySuccess(text);
  keepAnswers();
  say('first');
  // The object that `keepAnswers` put there is not replaced: the listener lands in it, but calls
  // are still recorded until `takeKeptAnswers`.
  answerShell('HonorSDKBridge', { onPaySuccess: (text) => heard.push(text) });
  say('second');
  expect(heard).toEqual([]);
  takeKeptAnswers();
  say('third');
  expect(heard).toEqual(['first', 'second', 'third']);
});
