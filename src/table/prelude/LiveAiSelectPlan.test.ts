/*
 * Checks whole plans as text: each pause as its bounds in milliseconds, each group by the names of
 * its cards.
 */
import { expect, test } from 'vitest';
import { card, cards } from '../testTable';
import { buildLiveAiSelectPlan } from './LiveAiSelectPlan';

// Pauses share the budget but stay within the pace's bounds. In the run of five singles, as many
// other cards make it hard: (1500 - 180) / 4 = 330 is cut to 160, hence 160-190.
test.each<[played: string, rest: string, hint: object, plan: string]>([
  ['s8', '', {}, '60-100 | s8 | 360-480'],
  ['s8 h8 c8 d8', '', { isBomb: true }, '120-160 | s8 h8 c8 d8 | 420-560'],
  ['s5 h5 s8 h8 c8', '', {}, '80-120 | s8 h8 c8 | 120-150 | s5 h5 | 360-480'],
  [
    's3 s4 s5 s6 s7',
    'h3 h4 h5 h6 s8',
    { isSequence: true },
    '180-220 | s3 | 160-190 | s4 | 160-190 | s5 | 160-190 | s6 | 160-190 | s7 | 520-680',
  ],
  [
    's3 h3 s4 h4 s5 h5',
    'sk',
    { isSequence: true },
    '100-140 | s3 h3 | 120-150 | s4 h4 | 120-150 | s5 h5 | 380-500',
  ],
])('%s rises out of the hand in steps', (played, rest, hint, plan) => {
  // Plans hold card numbers; this finds the name again.
  const nameOf = (each: number) => played.split(' ').find((name) => card(name) === each);
  const steps = buildLiveAiSelectPlan(cards(played), cards(`${played} ${rest}`), hint);
  const texts = steps.map((step) =>
    step.type === 'raise' ? step.cards.map(nameOf).join(' ') : `${step.minMs}-${step.maxMs}`,
  );
  expect(texts.join(' | ')).toBe(plan);
});
