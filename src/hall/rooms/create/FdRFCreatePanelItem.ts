/*
 * Lists the rows of the runfast page and names its game; the base class does the rest.
 */
import { GameType } from '../../../core/defs/GameDef';
import { component } from '../../../engine/registry';
import { runfastRule } from '../rules/runfastRule';
import { FdCreatePanelItemBase } from './FdCreatePanelItemBase';
import { boxRows, handsRow, type RuleRow } from './RuleRow';

/**
 * '轮流先出' writes two keys and counts as chosen only while fpstyle is 1 and openwith3 is false.
 * Going back to '红桃3先出' writes fpstyle alone, so openwith3 stays false. Bomb scores are stored as
 * negative numbers: '5分' writes -5. A number of hands other than 9, 18 or 36 belongs to the typed
 * option, which begins at 40.
 */
export const runfastRows: readonly RuleRow[] = [
  {
    name: 'c1',
    title: '玩法',
    options: [
      { name: 't1', text: '有出必出', sets: { canpass: false } },
      { name: 't2', text: '非必出', sets: { canpass: true }, column: 2 },
    ],
  },
  handsRow([9, 18, 36], 40),
  {
    name: 'c3',
    title: '首出',
    options: [
      { name: 't1', text: '红桃3先出', sets: { fpstyle: 0 } },
      { name: 't2', text: '轮流先出', sets: { fpstyle: 1, openwith3: false }, column: 2 },
    ],
  },
  {
    name: 'c4',
    title: '炸弹',
    options: [
      { name: 't0', text: '0分', sets: { bombscore: 0 } },
      { name: 't5', text: '5分', sets: { bombscore: -5 } },
      { name: 't10', text: '10分', sets: { bombscore: -10 } },
    ],
  },
  {
    name: 'c5',
    title: '手牌',
    options: [
      { name: 't1', text: '显示张数', sets: { isHideLeftCardCout: true } },
      { name: 't2', text: '不显示张数', sets: { isHideLeftCardCout: false }, column: 2 },
    ],
  },
  ...boxRows(runfastRule, {
    name: 'c6',
    title: '规则',
    help: '最后一手为三张、飞机等牌型，带牌不够也可压上家同类带牌牌型',
    helpX: 342,
  }),
];

@component('FdRFCreatePanelItem')
export class FdRFCreatePanelItem extends FdCreatePanelItemBase {
  protected override readonly gameType = GameType.RUNFAST;
  protected readonly rows = runfastRows;
}
