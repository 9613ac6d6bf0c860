/*
 * Puts the shared ground, the look without a winner and a continue button under
 * `HalfLandResultView`. The look is active from the start and has no figures, since that view does
 * not call `showOutcome` to activate and fill it.
 */
import { comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { HalfLandResultView } from './HalfLandResultView';
import { COLUMN, overLook, resultGround } from './outcomeNode';

export default prefab(
  'halfLandResult',
  wholeScreen,
  [comp(HalfLandResultView), fillScreen()],
  [
    resultGround,
    overLook('金币输光了，喝口热茶，再来一局？', [], true),
    holder('btns', { x: COLUMN, y: -265 }, [
      node('btn_continue', {}, [sprite('landResult_btn_continue.png'), button()]),
    ]),
  ],
);
