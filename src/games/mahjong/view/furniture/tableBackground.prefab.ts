import { label } from '../../../../engine/label';
import { node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { wholeScreen } from '../../../../ui/fullScreen';

/** As wide as the widest window, and never stretched, or the tiles don't lie on it. */
const cloth = { width: 1600, height: 720 };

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
