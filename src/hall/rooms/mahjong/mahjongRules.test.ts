import { cloneDeep } from 'es-toolkit';
import { expect, test } from 'vitest';
import { MahjongHaebRuleConfig } from '../../defs/MahjongHaebRuleConfig';
import { applyRules } from './applyRules';
import { parseRule } from './parseRule';
import { choose, type RuleGroup, type RuleRecord } from './RuleConfig';
import { ruleCells } from './ruleCells';

test('the rules of Harbin as they come, and as somebody chose them', () => {
  const record: RuleRecord = cloneDeep(MahjongHaebRuleConfig.Config);
  applyRules(record, null);
  expect(ruleCells(record).map(({ name }) => name)).toEqual(['局数', '封顶', '玩法', '规则']);
  expect(parseRule(record)).toEqual({
    texts: ['8局', '16倍', '任意胡'],
    properties: {
      ...{ jushu: 8, fengding: 16, wanfa: 0, hzmtf: 0, baozhongbao: 0, loubao: 0 },
      ...{ guadafeng: 0, btcsp: 0, sanqijia: 0, dandiaojia: 0, duipengjia: 0, dmtkj: 0 },
    },
  });
  const group = (name: string) => record[name] as RuleGroup;
  choose(group('jushu'), 16);
  choose(group('fengding'), 0);
  for (const value of [6, 2]) choose(group('guize'), value);
  const { texts, properties } = parseRule(record);
  expect(texts).toEqual(['16局', '不封顶', '任意胡', '宝中宝', '三七夹']);
  expect(properties).toMatchObject({ jushu: 16, fengding: 0, baozhongbao: 1, sanqijia: 1, loubao: 0 });
});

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
  const mode = { index: 1, title: 'm', type: 'radio', value: 8, items: [unit(8), unit(9)] };
  applyRules({ mode, group }, group.items.find(({ value }) => value === touched)!);
  expect([...(group.value as number[])].sort()).toEqual(chosen);
});

test('what the players read of numbers, lists and explained options', () => {
  const list = { type: 'listNew1', values: [5, 10], descs: ['五', '十'], curvalue: 10, symbol: '分' };
  const group = boxes([1, 2], {}, unit(1, { title: '名#解释' }), unit(2, { title: '底 ', ...list }), unit(3));
  expect(parseRule({ group })).toEqual({ texts: ['名', '底十分'], properties: { n1: 1, n2: 10, n3: 0 } });
});
