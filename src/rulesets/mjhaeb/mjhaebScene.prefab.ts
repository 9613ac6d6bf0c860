import {
  bordNode,
  chatButton,
  comp,
  effectLayer,
  exchangeLayer,
  fillScreen,
  flowButton,
  insideNotch,
  missingLayer,
  node,
  peekNodes,
  prefab,
  recommendNode,
  tingInfoLayer,
  wholeScreen,
} from '../index';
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
