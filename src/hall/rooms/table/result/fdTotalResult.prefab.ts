import { label } from '../../../../engine/label';
import { comp, type NodeSpec, node } from '../../../../engine/prefab';
import { layout } from '../../../../engine/widgets/Layout';
import { insideNotch } from '../../../../ui/adapt/AdaptArea';
import { ink } from '../../../../ui/ink';
import { textButton } from '../../../../ui/textButton';
import { FdTotalResultViewNew } from './FdTotalResultViewNew';
import { endPrefab } from './resultNodes';
import { totalRows } from './totals';

/** In the bar, beside each other from the left. */
const note = (name: string, left: number, fontSize: number, color: number): NodeSpec =>
  node(name, { y: 324, anchorX: 0, color }, [label({ fontSize, bold: true }), ...insideNotch({ left })]);

const size = { x: 0, y: 0, width: 260, height: 84 };

export default endPrefab('fdTotalResult', comp(FdTotalResultViewNew), 'btnBack', [
  note('gameName', 106, 36, ink.glow),
  note('roomid', 340, 26, ink.cream),
  note('round', 540, 26, ink.lamp),
  note('time', 680, 24, ink.cream),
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
