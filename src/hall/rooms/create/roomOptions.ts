// @others: what `PokerFdCreatePanel` offers. The pages of this program take their boxes from the rules themselves.

import { GameType } from '../../../core/defs/GameDef';
import type { RoomRule } from '../rules/readRule';
import type { RuleOption } from './RuleRow';

/** By the titles of their lines. */
type RoomOptions = Record<string, RuleOption[]>;

/**
 * The text doubles as the option's name. `more` is spread last, so it can add `unsets`, `isShown`
 * or a column and would also win over the three fields before it.
 */
const one = (text: string, sets: RoomRule, more: Partial<RuleOption> = {}): RuleOption => ({
  name: text,
  text,
  sets,
  ...more,
});
/**
 * A rule that can be switched off again: `sets` holds for on and `unsets` for off. The presence of
 * `unsets` is also what makes `ruleOption` draw a box instead of a disc.
 */
const flag = (text: string, key: string, isOn: unknown = true, isOff: unknown = false) =>
  one(text, { [key]: isOn }, { unsets: { [key]: isOff } });
/**
 * The number itself is stored: 6 with the unit 局 reads "6局" and sets RoundCount to 6.
 */
const counts = (key: string, values: number[], unit: string) =>
  values.map((value) => one(`${value}${unit}`, { [key]: value }));
/**
 * Stores the position, counted from 1, and not the number in the text: "8局" as the second round
 * option sets roundOptions to 2. A text put in between would change what the later positions mean.
 */
const numbered = (key: string, ...texts: string[]) => texts.map((text, i) => one(text, { [key]: i + 1 }));
/**
 * 1 is the first of the level card options, "2-A升级"; with it the choice of rounds is hidden. A
 * rule without the key still shows the rounds.
 */
const isNotUpward = ({ levelCardOptions }: RoomRule) => levelCardOptions !== 1;

/**
 * Each choice of doubling sets both of its keys, so nothing of an earlier choice remains. "不允许三带对"
 * is turned round: ticked stores 0.
 */
const ddz: RoomOptions = {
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

/**
 * "抢关" and "开门见3" exclude each other, so each clears the other's key as it is set. "开门见3" is shown
 * just for fpstyle 0, hence the other two ways to begin clear it too. Bomb scores are stored
 * negative, 5 as -5, and `0 - score` keeps the zero from becoming -0.
 */
const runfast: RoomOptions = {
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

/**
 * On is 1 and off is 2, except for punishOptions, where on is 2 and off is 1.
 */
const guandan: RoomOptions = {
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

/**
 * Partial, so a lookup can give undefined for a game that has no entry here.
 */
export const roomOptions: Partial<Record<GameType, RoomOptions>> = {
  [GameType.DDZ]: ddz,
  [GameType.RUNFAST]: runfast,
  [GameType.GUANDAN]: guandan,
};
