/*
 * Lays out four toggles over one scroll view that holds a rich text and a picture. The keys of the
 * tabs are the part names that RFRuleView receives in showPart.
 */
import { node } from '../../engine/prefab';
import { richText } from '../../engine/richText';
import { RFRuleView } from './RFRuleView';
import { RULE_TEXT, rulePicture, TEXT_LEFT, togglePage } from './rulePage';

export default togglePage(
  'RFRuleView',
  RFRuleView,
  { basic: '基本规则', cardtype: '牌型介绍', jsfs: '结算方式', tssm: '特殊说明' },
  [
    node('lblTextNode', { x: TEXT_LEFT, anchorX: 0, color: RULE_TEXT }, [
      richText({ fontSize: 24, lineHeight: 38, maxWidth: 776, bold: true }),
    ]),
    rulePicture('module_runfast_rule.png'),
  ],
);
