/*
 * Lays out the check-in window as two sections side by side, both built by one function.
 * MealCheckinPopupView looks up lunch, dinner and three children of each by name, so a node
 * renamed here must be renamed there too.
 */
import { label } from '../../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { paperWindow } from '../../../ui/paperWindow';
import { statusPill } from '../../../ui/statusPill';
import { MealCheckinPopupView } from './MealCheckinPopupView';

const section = (name: string, x: number, hours: string, edge: number): NodeSpec => {
  // Both pills share this place with btn_watch_ad, and all three start hidden. The view's draw
  // shows at most one of them, so they never cover each other.
  const mark = { y: -164, width: 230, height: 56, color: edge, active: false };
  return node(
    name,
    { x, y: -4 },
    [sprite(`meal_${name}.png`)],
    [
      node('time', { y: 148, color: ink.cream }, [
        label({ text: hours, fontSize: 26, bold: true, outline: { color: edge, width: 3 } }),
      ]),
      node('plate', { y: -78, width: 190, height: 54 }, [sprite('ui_plate.png', { type: 'sliced' })]),
      node('coin', { x: -58, y: -78, width: 46, height: 46 }, [sprite('1000.png')]),
      node('coinamount', { x: 20, y: -78, color: ink.lamp }, [
        label({ text: '金币', fontSize: 30, bold: true }),
      ]),
      node('btn_watch_ad', { y: -164, width: 310, height: 84, active: false }, [
        sprite('meal_check_adbtn.png'),
        button({ transition: 'scale' }),
      ]),
      statusPill('lbl_tips', mark, '已打卡'),
      statusPill('text_not_open', mark, '不在饭点'),
    ],
  );
};

/**
 * No node here draws the picture listed last: the view puts it on btn_watch_ad when there is no
 * video to watch.
 */
export default prefab(
  'welfare_meal_checkin',
  wholeScreen,
  [comp(MealCheckinPopupView), fillScreen()],
  paperWindow(
    {
      width: 880,
      height: 600,
      y: -10,
      title: 'meal_title.png',
      hasRibbon: true,
      names: { shade: 'bgclose' },
    },
    [section('lunch', -204, '11点~14点', 0x8a4a12), section('dinner', 204, '19点~22点', 0x2f2a6b)],
  ),
  ['meal_check_lqbtn.png'],
);
