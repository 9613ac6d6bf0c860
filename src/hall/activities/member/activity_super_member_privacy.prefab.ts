/*
 * Lays out the agreement as scrolling paragraphs with the agree button below.
 * SuperMemberPrivacyView finds btn_read under content and shows it only when asked.
 */
import { comp, holder, prefab } from '../../../engine/prefab';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { paperWindow } from '../../../ui/paperWindow';
import { textButton } from '../../../ui/textButton';
import { ruleScroll, ruleText } from '../../help/rulePage';
import { agreement } from './agreement';
import { SuperMemberPrivacyView } from './SuperMemberPrivacyView';

/**
 * Matched to the agreement's parts by index. A fifth part needs a fifth name: names[4] would be
 * undefined, and the ! keeps the type checker silent about it.
 */
const names = ['rule_lbl', 'rule_lbl2', 'rule_lbl3', 'rule_lbl4'];

export default prefab(
  'activity_super_member_privacy',
  wholeScreen,
  [comp(SuperMemberPrivacyView), fillScreen()],
  paperWindow(
    { width: 900, height: 680, title: 'super_member_privacy_title.png', names: { shade: 'bgclose' } },
    [
      holder('reading', { y: 88 }, [
        ruleScroll(
          'rule',
          // As far apart as the paragraphs within one.
          agreement.map((text, i) => ({ ...ruleText(`${text}\n`), name: names[i]! })),
        ),
      ]),
      textButton('btn_read', { x: 0, y: -262, width: 340, height: 84 }, 'yellow', '已阅读,并同意'),
    ],
  ),
);
