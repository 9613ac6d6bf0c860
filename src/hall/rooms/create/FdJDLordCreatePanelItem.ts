/*
 * Lists the rows of the DDZ page and names its game; taps, typing, layout and saving come from the
 * base class.
 */
import { GameType } from '../../../core/defs/GameDef';
import { component } from '../../../engine/registry';
import { ddzRule } from '../rules/ddzRule';
import { FdCreatePanelItemBase } from './FdCreatePanelItemBase';
import { boxRows, handsRow, type RuleRow } from './RuleRow';

/**
 * A cap of 36 matches none of 0, 12 and 24, so that row opens with 36 in its box. Typed caps start
 * at 3, which leaves 0, no cap, to its own option. If the box holds no valid number when typing is
 * chosen, the cap becomes 48 and the hands 30.
 */
export const ddzRows: readonly RuleRow[] = [
  {
    name: 'c1',
    title: '玩法',
    options: [
      { name: 't1', text: '经典斗', sets: { playmode: 0 } },
      { name: 't2', text: '不洗牌', sets: { playmode: 1 }, column: 2 },
    ],
  },
  handsRow([6, 9, 18], 30),
  {
    name: 'c3',
    title: '封顶',
    options: [
      { name: 't0', text: '不封顶', sets: { maxMulti: 0 } },
      { name: 't12', text: '12倍', sets: { maxMulti: 12 } },
      { name: 't24', text: '24倍', sets: { maxMulti: 24 } },
    ],
    own: {
      key: 'maxMulti',
      min: 3,
      max: 999,
      first: 48,
      unit: '倍',
      complaint: '输入错误，最小3倍，最大999倍',
    },
    help: '封顶是以农民输赢最大倍数进行计算，地主输赢是所有农民输赢之和',
  },
  {
    name: 'c6',
    title: '加倍',
    options: [
      { name: 't4', text: '未叫分的可加倍', sets: { allowdouble: 0 } },
      { name: 't5', text: '自由加倍', sets: { allowdouble: 1 }, column: 2 },
    ],
    help: '未参与叫分的农民可以加倍，加倍仅对本人有效',
  },
  ...boxRows(ddzRule, { name: 'c4', title: '规则' }),
];

@component('FdJDLordCreatePanelItem')
export class FdJDLordCreatePanelItem extends FdCreatePanelItemBase {
  protected override readonly gameType = GameType.DDZ;
  protected readonly rows = ddzRows;
}
