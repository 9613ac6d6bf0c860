/*
 * Checks that the hall lists the Harbin game, and that its create form turns into the right texts
 * and numbers. The second test goes the way of a real form: saved choices are applied, options are
 * chosen, and the record is parsed.
 */
import { cloneDeep } from 'es-toolkit';
import { expect, test } from 'vitest';
import { GameType } from '../core/defs/GameDef';
import { installTestHost } from '../core/testHost';
import { addGames, ProjectDef } from '../hall/defs/ProjectDef';
import { applyRules } from '../hall/rooms/mahjong/applyRules';
import { parseRule } from '../hall/rooms/mahjong/parseRule';
import { choose, type RuleGroup, type RuleRecord } from '../hall/rooms/mahjong/RuleConfig';
import { ruleCells } from '../hall/rooms/mahjong/ruleCells';
import { MahjongHaebRuleConfig } from './mjhaeb/MahjongHaebRuleConfig';
import { mahjongGames } from './ruleSets';

installTestHost();

test('the hall knows the mahjong games, and names them first', () => {
  const { MJHAEB, DDZ, RUNFAST, GUANDAN } = GameType;
  // Adding the games a second time must not list them twice.
  for (const _ of [1, 2]) addGames(mahjongGames);
  expect(ProjectDef.getFdGameTypes()).toEqual([MJHAEB, DDZ, RUNFAST, GUANDAN]);
  expect(ProjectDef.getDialectDef(MJHAEB)).toBe(100);
  expect(ProjectDef.getLandResultItem(MJHAEB)).toBe('SCResultDetail.prefab');
  expect(ProjectDef.getMahjongGames()).toEqual([]); // no bundle of theirs is here
});

test('the rules of Harbin as they come, and as somebody chose them', () => {
  // `choose` writes into the record, and the config is shared by the whole program, so a copy is
  // used.
  const record: RuleRecord = cloneDeep(MahjongHaebRuleConfig.Config);
  // `null` stands for a player with no saved choice: the form's own values hold.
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
  // Chosen as 6, then 2, yet the texts below follow the order of the form: 宝中宝 (2) before 三七夹 (6).
  for (const value of [6, 2]) choose(group('guize'), value);
  const { texts, properties } = parseRule(record);
  expect(texts).toEqual(['16局', '不封顶', '任意胡', '宝中宝', '三七夹']);
  expect(properties).toMatchObject({ jushu: 16, fengding: 0, baozhongbao: 1, sanqijia: 1, loubao: 0 });
});
