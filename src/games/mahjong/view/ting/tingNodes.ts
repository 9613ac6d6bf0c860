/*
 * Describes, as plain data, the nodes that TingInfoLayer switches and fills: the button, the
 * auto-win switch, the large panel, the small strip and an area for touches. The layer and its
 * panels look them up by name, so a renamed node must be renamed there too. No panel component is
 * attached here; the layer adds those when it first shows a panel.
 */
import { label } from '../../../../engine/label';
import { holder, type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { layout } from '../../../../engine/widgets/Layout';
import { align } from '../../../../engine/widgets/Widget';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';

/**
 * Spread last into the props, so these nodes start inactive until the layer shows them.
 */
const hidden = { active: false };
/**
 * Used twice: on the large panel's own node, and in the strip on the tile group, whose layout fits
 * its content.
 */
const plate = sprite('ui_box.png', { type: 'sliced' });
/** Under the words of the player to the right, beside his tiles. */
const besideTiles = () => align({ right: 0, centerY: -16 });

/** Lies over the table, and not over the own hand. */
export const tingInfoLayer: NodeSpec = node(
  'tingInfoLayer',
  wholeScreen,
  [fillScreen()],
  [
    node('touchNode', { y: 80, width: 1600, height: 560, ...hidden }),
    node('tingBtn', { scale: 0.85, ...hidden }, [sprite('ting_button.png'), button(), besideTiles()]),
    // Below those tiles: a called hand may have both.
    node(
      'btn_auto_hu',
      { scale: 0.85, ...hidden },
      [sprite('auto_win.png'), button(), align({ right: 0, centerY: -188 })],
      [node('select', hidden, [sprite('auto_win_on.png')])],
    ),
    // Grows upwards from above the hand.
    node(
      'tingView',
      { x: -66, y: -202, anchorY: 0, scale: 0.72, ...hidden },
      [plate],
      [
        node('word', { y: 122, color: ink.lamp }, [label({ text: '听', fontSize: 54, bold: true })]),
        node('totalTile', { y: 62, color: ink.cream }, [label({ fontSize: 32, bold: true })]),
        node('tileGroupView', { y: 95 }, [layout({ spacingX: 10, spacingY: 160, fitsContent: true })]),
      ],
    ),
    holder('tingViewSmall', { x: -176, y: -186, ...hidden }, [
      node('tileGroupView', { x: -224, anchorX: 0, height: 112 }, [
        plate,
        layout({ spacingX: 6, paddingLeft: 8, paddingRight: 8, fitsContent: true, countsScale: true }),
      ]),
      node('more', { x: 434, color: ink.cream, ...hidden }, [label({ text: '…', fontSize: 48, bold: true })]),
    ]),
  ],
);
