import { label } from '../../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { paperWindow } from '../../../ui/paperWindow';
import { MealCheckinPopupView } from './MealCheckinPopupView';

const mark = (name: string, text: string) =>
  node(
    name,
    { y: -164, width: 250, height: 62, active: false },
    [sprite('ui_plate.png', { type: 'sliced' })],
    [node('text', { color: ink.sand }, [label({ text, fontSize: 28, bold: true })])],
  );

const section = (name: string, x: number, hours: string): NodeSpec =>
  node(
    name,
    { x, y: -4 },
    [sprite(`meal_${name}.png`)],
    [
      node('time', { y: 148, color: ink.cream }, [
        label({ text: hours, fontSize: 26, bold: true, outline: { color: ink.umber, width: 5 } }),
      ]),
      node('plate', { y: -78, width: 190, height: 54 }, [sprite('ui_plate.png', { type: 'sliced' })]),
      node('coin', { x: -58, y: -78, width: 46, height: 46 }, [sprite('1000.png')]),
      node('coinamount', { x: 20, y: -78, color: ink.lamp }, [
        label({ text: 'x88', fontSize: 30, bold: true }),
      ]),
      node('btn_watch_ad', { y: -164, width: 310, height: 84, active: false }, [
        sprite('meal_check_adbtn.png'),
        button({ transition: 'scale' }),
      ]),
      mark('lbl_tips', '已打卡'),
      mark('text_not_open', '不在饭点'),
    ],
  );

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
    [section('lunch', -204, '11点~14点'), section('dinner', 204, '19点~22点')],
  ),
  ['meal_check_lqbtn.png'],
);
