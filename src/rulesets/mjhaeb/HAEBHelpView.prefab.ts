/*
 * Lays out the help page of the Harbin rules: a title, and below it a scroll box in which each
 * string of the list is a text of its own.
 */
import { prefab, ruleScroll, ruleText, ruleTitle } from '../index';

const rules = [
  '一、四人对局，共136张牌：万、条、筒各36张，东南西北16张，中发白12张。',
  '二、四组顺子、刻子或杠，加一对将牌即可胡牌。',
  '三、可以吃上家的牌，可以碰、杠任何一家的牌。有人胡牌时，胡牌优先。',
  '四、只差一张牌时可以报听。报听后不能换牌，胡牌得分翻倍。',
  '五、自摸：其他三家各付2倍底分。点炮：由点炮的一家付3倍底分。',
  '六、明杠：其他三家各付1倍底分。暗杠：各付2倍底分。',
  '七、牌摸完无人胡牌即为流局，不计胡牌输赢。',
];

export default prefab(
  'HAEBHelpView',
  { width: 860, height: 540 },
  [],
  // There are no tabs above them.
  [ruleTitle, ruleScroll('rules', rules.map(ruleText), { height: 488, y: -34 })],
);
