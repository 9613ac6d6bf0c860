/*
 * Passes two titled pages of one picture each to buttonPages, with GdyProductRuleView as their
 * component.
 */
import { GdyProductRuleView } from './GdyProductRuleView';
import { buttonPages, rulePicture } from './rulePage';

export default buttonPages('GdyProductRuleView', GdyProductRuleView, {
  玩法: [rulePicture('productview_gdy_rule_txt2.png')],
  牌型: [rulePicture('productview_gdy_rule_txt3.png')],
});
