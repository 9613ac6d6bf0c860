/*
 * Checks the times and slots of dealSteps for 17, 16 and 13 tiles.
 */
import { expect, test } from 'vitest';
import { dealSteps } from './dealSteps';

test.each([
  [
    'the dealer’s 17 tiles',
    17,
    { steps: [0, 130, 260, 390, 520], light: 720, close: 2280, open: 2740, end: 2940 },
  ],
  [
    '16 tiles beside them',
    16,
    { steps: [0, 130, 260, 390, 520], light: 590, close: 2150, open: 2610, end: 2810 },
  ],
  ['a short hand', 13, { steps: [0, 130, 260, 390], light: 590, close: 2150, open: 2610, end: 2810 }],
])('%s', (_, count, times) => {
  // The rest takes in whatever else dealSteps returns, so a new field has to be added to the table
  // above.
  const { steps, isDrawStage, ...others } = dealSteps(count);
  expect({ steps: steps.map(({ at }) => at), ...others }).toEqual(times);
  expect(isDrawStage).toBe(count % 3 === 2);
  const slots = steps.flatMap((step) => step.slots);
  // Each slot opens once, from 12 down to 0 for 13 tiles.
  expect(slots).toEqual(Array.from({ length: count }, (_, i) => count - 1 - i));
});
