/*
 * Lays out the result of a wheel match: the ground and outcome shared through `outcomeNode`, and
 * one continue button at the common `COLUMN`, 210 below the middle.
 */
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { COLUMN, outcome, resultGround } from './outcomeNode';
import { WheelResultView } from './WheelResultView';

export default prefab(
  'wheelResultView',
  wholeScreen,
  [comp(WheelResultView), fillScreen()],
  [
    resultGround,
    outcome,
    holder('btns', { x: COLUMN, y: -210 }, [
      node('btn_continue', {}, [sprite('landResult_btn_continue.png'), button()]),
    ]),
  ],
);
