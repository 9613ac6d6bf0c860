/*
 * Describes one door, whose blank picture, name and marks WelfareFreeCoinView sets after making a
 * copy.
 */
import { node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';

/**
 * fitDoors works out its scale from this size. The red point sits 15 in from the right and top
 * edges: 150 - 135 and 125 - 110.
 */
const size = { width: 300, height: 250 };

export default prefab(
  'welfare_free_coin_item_new',
  size,
  [],
  [
    node(
      'bg',
      size,
      [sprite(), button({ transition: 'scale', zoomScale: 0.96 })],
      [
        node('red_point', { x: 135, y: 110, active: false }, [sprite('ui_redflag.png')]),
        // Its tip points at the scene, and leaves the name free.
        node('finger', { x: 50, y: -60, anchorX: 1, anchorY: 0, active: false }, [sprite('act_finger.png')]),
      ],
    ),
  ],
);
