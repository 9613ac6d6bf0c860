/*
 * Describes the cell of one prize: a title on top, a picture below it and the count at the bottom.
 * `showAwards` copies it for each prize and finds the three by path, so these names must match its
 * own.
 */
import { label } from '../../engine/label';
import { node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { ink } from '../../ui/ink';

export default prefab(
  'awardCell',
  { width: 160, height: 190 },
  [],
  [
    node(
      'img_bg',
      { y: -18 },
      [sprite('landResult_img_bg.png')],
      [
        node('sp_icon', { y: 14, width: 96, height: 96 }, [sprite()]),
        node('lb_num', { y: -52, width: 130, height: 32, color: ink.glow }, [
          label({ fontSize: 25, bold: true, overflow: 'shrink', wrap: false }),
        ]),
        node('lbl_title', { y: 94, color: ink.glow }, [
          label({ fontSize: 24, bold: true, outline: { color: ink.umber, width: 3 } }),
        ]),
      ],
    ),
  ],
);
