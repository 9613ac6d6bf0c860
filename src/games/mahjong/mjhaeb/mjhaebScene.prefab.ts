import { comp, node, prefab } from '../../../engine/prefab';
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { chatButton } from '../view/chat/chatButton';
import { peekNodes } from '../view/deal/peekNodes';
import { effectLayer } from '../view/effects/effectNodes';
import { exchangeLayer } from '../view/exchange/exchangeLayer';
import { flowButton } from '../view/furniture/flowButton';
import { bordNode } from '../view/hands/bordNode';
import { missingLayer } from '../view/missing/missingLayer';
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
    // These rules have no exchange, missing suit or peek: here they can be tried by their events.
    bordNode([node('roundStart'), ...peekNodes, exchangeLayer, missingLayer]),
    node('characterInfo', wholeScreen, insideNotch(), [tingInfoLayer]),
    node('gameInfo', wholeScreen, insideNotch(), [flowButton, chatButton]),
    node('systeInfoLayer', wholeScreen, insideNotch()),
    recommendNode,
    effectLayer,
  ],
);
