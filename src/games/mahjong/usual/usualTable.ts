import { comp, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { effectLayer } from '../view/effects/effectNodes';
import { flowButton } from '../view/furniture/flowButton';
import { bordNode } from '../view/hands/bordNode';
import { tingInfoLayer } from '../view/ting/tingNodes';
import { UsualScene } from './UsualScene';

/** What else lies on a table: between its tiles, beside the score flow's button, and over the players. */
interface Further {
  bord?: readonly NodeSpec[];
  buttons?: readonly NodeSpec[];
  above?: readonly NodeSpec[];
}

/** The prefab of a table: the places into which its scene puts the furniture, by their names. */
export const usualTable = (
  name: string,
  playView = 'UsualPlayView',
  { bord = [], buttons = [], above = [] }: Further = {},
) =>
  prefab(
    name,
    wholeScreen,
    [comp(UsualScene, { playView }), fillScreen()],
    [
      node('tableBackground', wholeScreen),
      node('tableClock', { y: 26 }),
      bordNode([node('roundStart'), ...bord]),
      node('characterInfo', wholeScreen, insideNotch(), [tingInfoLayer]),
      node('gameInfo', wholeScreen, insideNotch(), [flowButton, ...buttons]),
      node('systeInfoLayer', wholeScreen, insideNotch()),
      ...above,
      effectLayer,
    ],
  );
