/*
 * Lists the rows of the guandan page and keeps the rule in step with the chosen level-card mode.
 * What is offered depends on that mode through isShown. When the mode changes, the rules
 * remembered for it are put back before the page is redrawn, and each redraw records the rows on
 * offer again.
 */
import { GameType } from '../../../core/defs/GameDef';
import { assign } from '../../../engine/assign';
import { component } from '../../../engine/registry';
import { guandanRule, LevelCards } from '../rules/guandanRule';
import type { RoomRule } from '../rules/readRule';
import { FdCreatePanelItemBase } from './FdCreatePanelItemBase';
import { modeMemory } from './modeMemory';
import { boxRows, type RuleOption, type RuleRow } from './RuleRow';

/** Options count from 1. With two, the second stands in the third column. */
const options = (key: string, texts: readonly string[]): RuleOption[] =>
  texts.map((text, index) => ({
    name: `toggle${index + 1}`,
    text,
    sets: { [key]: index + 1 },
    ...(texts.length === 2 && index === 1 && { column: 2 }),
  }));

const isUpward = ({ levelCardOptions }: RoomRule) => levelCardOptions === LevelCards.upward;

const innerRow = (key: string, texts: string[], isShown?: RuleRow['isShown']): RuleRow => ({
  name: key,
  options: options(key, texts),
  isInner: true,
  isShown,
});

/**
 * An option's value is its place in the list, so '12局' writes roundOptions 3. Reordering texts
 * would change what saved rules mean.
 */
export const guandanRows: readonly RuleRow[] = [
  {
    name: 'levelCardOptions',
    title: '规则',
    options: options('levelCardOptions', ['2-A升级', '2-A随机', '固定打2']),
  },
  innerRow('mountainOptions', ['翻山', '不翻山'], isUpward),
  innerRow(
    'punishOptions',
    ['失败无惩罚', '失败3次打J'],
    (rule) => isUpward(rule) && rule.mountainOptions === 1,
  ),
  innerRow('levelUpOptions', ['双上升3级', '双上升4级'], isUpward),
  innerRow('payTributeOptions', ['进贡', '不进贡']),
  {
    name: 'roundOptions',
    title: '局数',
    options: options('roundOptions', ['4局', '8局', '12局', '16局']),
    isShown: (rule) => !isUpward(rule),
  },
  { name: 'cardNumOptions', title: '报牌', options: options('cardNumOptions', ['实时报牌', '剩10张报牌']) },
  ...boxRows(guandanRule, { name: 'others', title: '其他' }),
];

/** Each way to play with level cards remembers the rules that were chosen with it. */
@component('FdGDCreatePanelItem')
export class FdGDCreatePanelItem extends FdCreatePanelItemBase {
  protected override readonly gameType = GameType.GUANDAN;
  protected readonly rows = guandanRows;

  override updatePanel(): void {
    const rule = this.getRule();
    // Set before drawing and remembering, whatever the saved rule held.
    rule.voiceChatOptions = 2;
    super.updatePanel();
    // The tribute row is inner and has no condition, so the block stays in every mode. Only its
    // triangle depends on the mode, and it is set after the base class has placed the block.
    this.node.child('block/icon_triangle').active = isUpward(rule);
    const offered = this.rows.filter(({ isShown }) => isShown?.(rule) ?? true);
    modeMemory.write(
      rule,
      offered.map(({ name }) => name),
    );
  }

  protected override afterChoice({ sets }: RuleOption, rule: RoomRule): void {
    // The rule already holds the new mode here, because toggleOption ran first. The penalty is
    // checked afterwards, since the restored rules may change mountainOptions.
    if ('levelCardOptions' in sets) assign(rule, modeMemory.read(rule));
    // The penalty goes with its row.
    if (rule.mountainOptions !== 1) rule.punishOptions = 1;
  }
}
