import { GameType } from '../../../core/defs/GameDef';
import { assign } from '../../../engine/assign';
import { instantiate } from '../../../engine/instantiate';
import { label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { type NodeSpec, node, prefab } from '../../../engine/prefab';
import { button } from '../../../engine/widgets/Button';
import { Layout, layout } from '../../../engine/widgets/Layout';
import { type PokerFdCreatePayload, PokerFdRule } from '../rules/PokerFdRule';
import type { RoomRule } from '../rules/readRule';
import { isChosen, type RuleOption, toggleOption } from './RuleRow';

const color = { title: 0xffe6b4, chosen: 0xe8b040, other: 0xb4b4b4 };

type Rows = Record<string, RuleOption[]>;

const one = (text: string, sets: RoomRule, more: Partial<RuleOption> = {}): RuleOption => ({
  name: text,
  text,
  sets,
  ...more,
});
const flag = (text: string, key: string, isOn: unknown = true, isOff: unknown = false) =>
  one(text, { [key]: isOn }, { unsets: { [key]: isOff } });
const counts = (key: string, values: number[], unit: string) =>
  values.map((value) => one(`${value}${unit}`, { [key]: value }));
const numbered = (key: string, ...texts: string[]) => texts.map((text, i) => one(text, { [key]: i + 1 }));
const isNotUpward = ({ levelCardOptions }: RoomRule) => levelCardOptions !== 1;

const ddzRows: Rows = {
  玩法: [one('经典斗地主', {})],
  局数: counts('RoundCount', [6, 9, 18], '局'),
  封顶倍数: [one('不封顶', { maxMulti: 0 }), ...counts('maxMulti', [12, 24], '倍')],
  加倍: [
    one('不可加倍', { isDouble: 0, allowdouble: 0 }),
    one('农民可加倍', { isDouble: 1, allowdouble: 0 }),
    one('自由加倍', { isDouble: 3, allowdouble: 1 }),
  ],
  规则: [
    flag('剩三张才报牌张', 'isHideLeftCardCount'),
    flag('2王或4个2必叫三分', 'isMustCall'),
    flag('不允许三带对', 'isThreeWith1P', 0, 1),
    flag('记牌器', 'isShowCardHolder'),
    flag('表情', 'isUseEmoji'),
  ],
};

const runfastRows: Rows = {
  出牌: [one('有出必出', { canpass: false }), one('非必出', { canpass: true })],
  局数: counts('RoundCount', [9, 18, 36], '局'),
  首出: [
    one('红桃3先出', { fpstyle: 0 }),
    one('轮流先出', { fpstyle: 1, openwith3: false }),
    one('赢家先出', { fpstyle: 2, openwith3: false }),
  ],
  炸弹分: [0, 5, 10].map((score) => one(`${score}分`, { bombscore: 0 - score })),
  规则: [
    flag('显示张数', 'isHideLeftCardCout'),
    flag('放走包赔', 'baopei'),
    flag('三A算炸', '3abomb'),
    flag('报单不输', 'singlenolose'),
    flag('反关', 'fanguan'),
    one('抢关', { qiangguan: true, openwith3: false }, { unsets: { qiangguan: false } }),
    flag('甩尾', 'shuaiwei'),
    one(
      '开门见3',
      { openwith3: true, qiangguan: false },
      { unsets: { openwith3: false }, isShown: ({ fpstyle }) => fpstyle === 0 },
    ),
    flag('记牌器', 'isShowCardHolder'),
  ],
};

const guandanRows: Rows = {
  玩法: numbered('gamingOptions', '经典', '不洗牌'),
  搭档: numbered('partnerOptions', '固定搭档', '随机搭档'),
  局数: numbered('roundOptions', '4局', '8局', '12局', '16局').map((option) => ({
    ...option,
    isShown: isNotUpward,
  })),
  级牌: numbered('levelCardOptions', '2-A升级', '2-A随机', '固定打2'),
  规则: [
    flag('翻山', 'mountainOptions', 1, 2),
    flag('惩罚', 'punishOptions', 2, 1),
    flag('双上升级', 'levelUpOptions', 1, 2),
    flag('炸弹加倍', 'bombOptions', 1, 2),
    flag('进贡', 'payTributeOptions', 1, 2),
    flag('报牌', 'cardNumOptions', 1, 2),
    flag('记牌器', 'jpqOptions', 1, 2),
    flag('表情', 'emoteChatOptions', 1, 2),
    flag('队友双明', 'shuangMingOptions', 1, 2),
  ],
};

const rowsOf = (type: GameType): Rows =>
  ({ [GameType.RUNFAST]: runfastRows, [GameType.GUANDAN]: guandanRows })[type as number] ?? ddzRows;

const text = (words: string, fontSize: number, least: number, tone: number, isButton = false): NodeSpec =>
  node(words, { width: Math.max(least, 0.9 * words.length * fontSize + 8), height: 40, color: tone }, [
    label({ text: words, fontSize, overflow: 'clamp', wrap: false }),
    ...(isButton ? [button()] : []),
  ]);

/**
 * Chooses the rules of a poker room in nothing but text, so that a screen that is built apart can take it in. Those of
 * this program have pages of their own.
 *
 *   panel.mount(box, GameType.GUANDAN, savedRule, () => save(panel.getRule()));
 */
export class PokerFdCreatePanel {
  private root: Node | null = null;
  private gameType = GameType.DDZ;
  private rule: RoomRule = {};
  private onChange?: () => void;

  mount(root: Node, gameType: GameType, saved?: RoomRule | null, onChange?: () => void): void {
    this.root = root;
    this.gameType = gameType;
    this.onChange = onChange;
    this.rule = PokerFdRule.mergeRule(gameType, saved);
    this.draw();
  }

  getRule(): RoomRule {
    return this.rule;
  }

  getPayload(): PokerFdCreatePayload {
    return PokerFdRule.buildCreatePayload(this.gameType, this.rule);
  }

  private draw(): void {
    const { root, rule } = this;
    if (!root?.isValid) return;
    for (const row of [...root.children]) row.destroy();
    const column = root.getComponent(Layout) ?? root.addComponent(Layout);
    assign(column, { type: 'vertical', fitsContent: true });
    for (const [title, options] of Object.entries(rowsOf(this.gameType))) {
      const shown = options.filter(({ isShown }) => isShown?.(rule) ?? true);
      if (shown.length > 0) root.addChild(this.newRow(title, shown));
    }
    column.arrange();
  }

  private newRow(title: string, options: RuleOption[]): Node {
    const toneOf = (option: RuleOption) => (isChosen(option, rule) ? color.chosen : color.other);
    const { rule } = this;
    const row = instantiate(
      prefab(
        title,
        { width: 620, height: 56 },
        [layout()],
        [
          text(title, 22, 110, color.title),
          ...options.map((option) => text(option.text, 20, 0, toneOf(option), true)),
        ],
      ),
    );
    for (const option of options) {
      row.child(option.text).on('click', () => {
        toggleOption(option, rule);
        this.draw();
        this.onChange?.();
      });
    }
    return row;
  }
}
