/*
 * Checks the podiums' titles and the text for the number of rounds together, for tables of three.
 */
import { expect, test } from 'vitest';
import { stageInfoSchema } from '../../../net/replies/match';
import { countRounds, stepsOf } from './steps';

/**
 * `format` goes to the first round alone, the one that decides about seeding; the others are
 * swiss.
 */
const stage = (counts: number[], round = 0, format = 'swiss') =>
  stageInfoSchema({ round, rounds: counts.map((count, i) => ({ count, format: i ? 'swiss' : format })) });

test.each([
  ['no rounds', stage([]), [], ''],
  ['the third of five', stage([96, 48, 24, 12, 6], 2), ['第3轮', '第4轮', '第5轮'], '共5轮'],
  [
    'four at most, the last at one table',
    stage([24, 12, 6, 3]),
    ['第1轮', '第2轮', '第3轮', '决赛'],
    '共4轮',
  ],
  ['the last, with the winner above', stage([12, 6, 3], 2), ['决赛', '冠军'], '共3轮'],
  ['a knockout that only seeds', stage([96, 24, 6], 0, 'knockout'), ['', '第1轮', '第2轮'], '共2轮'],
])('podiums for %s', (_, info, titles, rounds) => {
  // Final and null steps get words of their own, so they differ from the empty title of a seeding
  // round.
  const shown = stepsOf(info, 3).map((step) => (step ? (step.isFinal ? '决赛' : step.title) : '冠军'));
  expect([shown, countRounds(info)]).toEqual([titles, rounds]);
});
