/*
 * Lays out the first pack on a stage with its amount and a buy button. IceBreakView writes to
 * content/base/item1/lbl_gold and to the button's text, so this nesting must stay. The texts given
 * here show until the panel brings others.
 */
import { label } from '../../../engine/label';
import { comp, holder, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { textButton } from '../../../ui/textButton';
import { stageWindow, underStage } from '../stage';
import { IceBreakView } from './IceBreakView';

const outline = { color: 0xfff6dc, width: 9 };

/**
 * The holders' offsets add up: the amount stands at 46 - 82 = -36, the words below it at 46 - 140
 * = -94.
 */
export default prefab(
  'activity_ice_break_view',
  wholeScreen,
  [comp(IceBreakView), fillScreen()],
  stageWindow(
    { title: 'one_yuan_title.png', ground: 'one_yuan_stage.png' },
    [node('coins', { x: 130, y: 44 }, [sprite('act_heap.png')])],
    [
      holder('base', { x: 130, y: 46 }, [
        holder('item1', {}, [
          node('lbl_gold', { y: -82, width: 320, height: 64, color: 0xa3241a }, [
            label({
              text: '2000金币',
              fontSize: 50,
              bold: true,
              wrap: false,
              overflow: 'shrink',
              outline,
            }),
          ]),
          node('once', { y: -140, color: ink.brown }, [
            label({ text: '只此一次', fontSize: 28, bold: true }),
          ]),
        ]),
      ]),
      textButton('btn1Buy', underStage, 'yellow', '1元购买'),
    ],
  ),
);
