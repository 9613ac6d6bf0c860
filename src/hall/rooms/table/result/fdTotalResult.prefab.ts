/*
 * Builds the node tree of the mahjong result screen that can be shared: four notes in the bar, the
 * rows of totals, and three buttons below them. The names match the paths and button names in
 * FdTotalResultViewNew.
 */
import { comp, node } from '../../../../engine/prefab';
import { layout } from '../../../../engine/widgets/Layout';
import { ink } from '../../../../ui/ink';
import { textButton } from '../../../../ui/textButton';
import { FdTotalResultViewNew } from './FdTotalResultViewNew';
import { endPrefab, note } from './resultNodes';
import { totalRows } from './totals';

/**
 * All three buttons share this, both at 0, because the layout of 'btnsLayout' spreads them out.
 */
const size = { x: 0, y: 0, width: 260, height: 84 };

export default endPrefab('fdTotalResult', comp(FdTotalResultViewNew), 'btnBack', [
  note('gameName', 106, 324, 36, ink.glow),
  note('roomid', 340, 324, 26, ink.cream),
  note('round', 540, 324, 26, ink.lamp),
  note('time', 680, 324, 24, ink.cream),
  ...totalRows('itemLayout'),
  node(
    'btnsLayout',
    { y: -290 },
    [layout({ spacingX: 40, fitsContent: true })],
    [
      textButton('btncopy', size, 'blue', '复制战绩'),
      textButton('btnsave', size, 'blue', '保存图片'),
      textButton('btnshare', size, 'yellow', '分享战绩'),
    ],
  ),
]);
