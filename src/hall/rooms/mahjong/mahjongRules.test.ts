/*
 * Runs `applyRules` and `parseRule` on small groups made by hand. A row gives a checkbox group as
 * it stands just after the touch, the number of the touched option and the numbers that have to be
 * left.
 */
import { expect, test } from 'vitest';
import { applyRules } from './applyRules';
import { parseRule } from './parseRule';
import type { RuleGroup } from './RuleConfig';

const unit = (value: number, more: object = {}) => ({
  title: `${value}`,
  type: 'unit',
  value,
  name: `n${value}`,
  ...more,
});
const boxes = (value: number[], more: object, ...items: object[]) =>
  ({ index: 2, title: 'b', type: 'checkbox', value, items, ...more }) as RuleGroup;

test.each<[string, RuleGroup, touched: number, chosen: number[]]>([
  ['excludes another', boxes([1, 2], { mutex: { 1: 2 } }, unit(1), unit(2)), 2, [2]],
  ['needs another', boxes([1], { dependencies: { 1: [2, 3] } }, unit(1), unit(2), unit(3)), 1, [1, 2, 3]],
  [
    'was needed and is given up',
    boxes([1, 3], { dependencies: { 1: 2 } }, unit(1), unit(2), unit(3)),
    2,
    [3],
  ],
  [
    'is hidden by another group',
    boxes([1, 2], {}, unit(1, { dependencies: { mode: { value: 8 } } }), unit(2)),
    2,
    [2],
  ],
  [
    'is only for another mode',
    boxes([1, 2], {}, unit(1, { interactable: { mode: { value: [9, 10] } } }), unit(2)),
    2,
    [2],
  ],
])('an option that %s', (_, group, touched, chosen) => {
  // 8 is listed by the option that gets hidden and missing from the [9, 10] of the one that gets
  // disabled, so both lose their tick although 2 was touched.
  const mode = { index: 1, title: 'm', type: 'radio', value: 8, items: [unit(8), unit(9)] };
  applyRules({ mode, group }, group.items.find(({ value }) => value === touched)!);
  // Sorted, since the order in which options were chosen doesn't matter here.
  expect([...(group.value as number[])].sort()).toEqual(chosen);
});

test('what the players read of numbers, lists and explained options', () => {
  const list = { type: 'listNew1', values: [5, 10], descs: ['五', '十'], curvalue: 10, symbol: '分' };
  // Option 2 has 10 as its current value, the second of `values`, so it reads '底' + '十' + '分' and
  // sends 10. Option 3 isn't chosen and still sends 0.
  const group = boxes([1, 2], {}, unit(1, { title: '名#解释' }), unit(2, { title: '底 ', ...list }), unit(3));
  expect(parseRule({ group })).toEqual({ texts: ['名', '底十分'], properties: { n1: 1, n2: 10, n3: 0 } });
});
