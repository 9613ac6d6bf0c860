/*
 * Lays out what `LandResultWindow` fills: the outcome, a row for prizes and the buttons. The row
 * starts empty and gets its cells from the `awardCell` prefab handed to the component here.
 * `eff_btn` starts at opacity 0 and begins to pulse only when the continue button has grown in.
 */
import { asset, comp, holder, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { button } from '../../engine/widgets/Button';
import { layout } from '../../engine/widgets/Layout';
import { fillScreen, wholeScreen } from '../../ui/fullScreen';
import { LandResultWindow } from './LandResultWindow';
import { COLUMN, outcome, resultGround } from './outcomeNode';

export default prefab(
  'landResult',
  wholeScreen,
  [comp(LandResultWindow, { awardCell: asset('prefab', 'awardCell.prefab') }), fillScreen()],
  [
    resultGround,
    outcome,
    node('awardContainer', { x: COLUMN, y: -105, height: 190 }, [
      layout({ spacingX: 12, fitsContent: true }),
    ]),
    holder('btns', { x: COLUMN, y: -265 }, [
      node('eff_btn', { opacity: 0 }, [sprite('landResult_btn_glow.png')]),
      node('btn_continue', {}, [sprite('landResult_btn_continue.png'), button()]),
    ]),
  ],
);
