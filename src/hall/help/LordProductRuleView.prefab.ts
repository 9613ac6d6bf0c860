import { LordProductRuleView } from './LordProductRuleView';
import { buttonPages, rulePicture, ruleText } from './rulePage';

export default buttonPages('LordProductRuleView', LordProductRuleView, {
  经典玩法: [
    rulePicture('module_productview.png'),
    ruleText(
      '三张可以带一张单牌或一对，炸弹可以带两张单牌或两对，带牌后不再算炸弹。\n在金币场里，没有叫分的农民可以加倍。输赢都不会超过玩家自己持有的金币。',
    ),
    rulePicture('productview_ld_rule_01.png'),
  ],
  不洗牌: [rulePicture('module_productview_new.png'), ruleText('最高叫 3 分，牌型和输赢都与经典玩法相同。')],
});
