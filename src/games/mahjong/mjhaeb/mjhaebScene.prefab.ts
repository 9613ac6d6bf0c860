import { comp, node, prefab } from '../../../engine/prefab';
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { textButton } from '../../../ui/textButton';
import { effectLayer } from '../view/effects/effectNodes';
import { bordNode } from '../view/hands/bordNode';
import { recommendNode } from '../view/panel/recommendNode';
import { tingInfoLayer } from '../view/ting/tingNodes';
import './HaebPlayView';
import { HaebScene } from './HaebScene';

/** The scene puts the furniture into the places of its names. */
export default prefab(
  'mjhaebScene',
  wholeScreen,
  [comp(HaebScene, { playView: 'HaebPlayView' }), fillScreen()],
  [
    node('tableBackground', wholeScreen),
    node('tableClock', { y: 26 }),
    bordNode([node('roundStart')]),
    node('characterInfo', wholeScreen, insideNotch(), [tingInfoLayer]),
    node('gameInfo', wholeScreen, insideNotch()),
    node('systeInfoLayer', wholeScreen, insideNotch()),
    recommendNode,
    effectLayer,
    node('exit', wholeScreen, insideNotch(), [
      textButton('btn_exit', { x: -580, y: 322, width: 104, height: 60 }, 'blue', '退出'),
    ]),
  ],
);
