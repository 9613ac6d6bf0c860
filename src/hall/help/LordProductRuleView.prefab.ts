/*
 * Passes two titled pages to buttonPages, mixing pictures with written rules. The longer text is
 * joined from single sentences, one to a line, and sits between two pictures.
 */
import { LordProductRuleView } from './LordProductRuleView';
import { buttonPages, rulePicture, ruleText } from './rulePage';

export default buttonPages('LordProductRuleView', LordProductRuleView, {
  经典玩法: [
    rulePicture('module_productview.png'),
    ruleText(
      [
        '三张可带一单或一对，炸弹可带两单或两对，带牌后不算炸弹。',
        '地主赢而农民没出过牌，或农民赢而地主只出过一手，倍数再翻倍。',
        '金币场里没叫分的农民可以加倍；输赢不超过各自持有的金币。',
      ].join('\n'),
    ),
    rulePicture('productview_ld_rule_01.png'),
  ],
  不洗牌: [rulePicture('module_productview_new.png'), ruleText('最高叫 3 分，牌型和输赢都与经典玩法相同。')],
});
