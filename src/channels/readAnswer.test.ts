/*
 * Reads one answer in two ways, directly and as the only item of a list, and expects the same
 * texts from both. The nineteen digits of `uid` are more than a number holds exactly, and the same
 * digits inside `note` must not gain quotes.
 */
import { expect, test } from 'vitest';
import { readAnswer, readAnswers } from './readAnswer';

test('an id that is too long for a number is read to its last digit, and texts as they are', () => {
  const answer = '{"uid":7012345678901234567,"level":2.5,"note":"\\"7012345678901234567,\\""}';
  for (const json of [answer, readAnswers(`[${answer}]`)[0]!]) {
    const read = readAnswer(json)!;
    expect(['uid', 'level', 'note'].map((name) => read(name))).toEqual([
      '7012345678901234567',
      '2.5',
      '"7012345678901234567,"',
    ]);
  }
});
