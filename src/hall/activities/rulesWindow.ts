import { comp, prefab } from '../../engine/prefab';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { paperWindow } from '../../ui/paperWindow';
import { rulePicture, ruleScroll } from '../help/rulePage';
import { RulesView } from './RulesView';

/** An activity's rules: a title and a page, both pictures. */
export const rulesWindow = (
  name: string,
  { title, page, view = RulesView }: { title: string; page: string; view?: typeof RulesView },
) =>
  prefab(
    name,
    wholeScreen,
    [comp(view), fillScreen()],
    // As high as two short rules; more of them scroll.
    paperWindow({ width: 900, height: 420, title, names: { shade: 'bgclose' } }, [
      ruleScroll('scrollView', [rulePicture(page)], { height: 280, y: -40 }),
    ]),
  );
