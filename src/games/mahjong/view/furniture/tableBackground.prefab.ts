/*
 * Lays out the table cloth and what lies on it: a skeleton, a line of text labels and a box with
 * the picture of a tile back and a number. The labels and the box start inactive, and the labels
 * stand in a layout, which spaces them 24 apart.
 */
import { label } from '../../../../engine/label';
import { node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { sprite } from '../../../../engine/sprite';
import { layout } from '../../../../engine/widgets/Layout';
import { wholeScreen } from '../../../../ui/fullScreen';
import { cloth } from './cloth';

/** In the order in which they stand in the line. */
const printed = ['rankNode', 'lb_fengding', 'lb_water', 'lb_game_desc'].map((name) =>
  node(name, { active: false, color: 0xffe9b8 }, [
    label({ fontSize: 20, bold: true, outline: { color: 0x0b322d, width: 3 } }),
  ]),
);

/**
 * `grayMask` takes the same `cloth` properties as the table, so both cover the same area. It's a
 * sibling after the table, not a child, and starts without a component.
 */
export default prefab(
  'tableBackground',
  wholeScreen,
  [],
  [
    node(
      'play_bg_table',
      cloth,
      [sprite('face_1_play_bg_table.jpg')],
      [
        node('spine', {}, [skeleton()]),
        node('layout', { y: 226 }, [layout({ spacingX: 24, fitsContent: true })], printed),
        node(
          'remainTilesView',
          { x: -122, y: 26, width: 92, height: 40, active: false },
          [sprite('ui_box.png', { type: 'sliced' })],
          [
            node('back', { x: -24, width: 20, height: 28 }, [sprite(undefined, { sizeMode: 'custom' })]),
            node('remainNumber', { x: 14 }, [label({ fontSize: 25, bold: true })]),
          ],
        ),
      ],
    ),
    node('grayMask', cloth),
  ],
);
