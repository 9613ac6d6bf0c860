/*
 * Builds a row of the reward list, 700 by 70, with `left` anchored near its left end and `right`
 * near its right end, so long texts grow towards the middle.
 */
import { label } from '../../../../engine/label';
import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { ink } from '../../../../ui/ink';
import { GameInfoItem } from './GameInfoHolder';

const text = () => [label({ fontSize: 27, bold: true })];

export default prefab(
  'gameInfoItem',
  { width: 700, height: 70 },
  [comp(GameInfoItem), sprite('ui_row.png', { type: 'sliced' })],
  [
    node('left', { x: -320, anchorX: 0, color: ink.brown }, text()),
    node('right', { x: 320, anchorX: 1, color: ink.rust }, text()),
  ],
);
