import { label } from '../../engine/label';
import { node } from '../../engine/prefab';
import { mask } from '../../engine/widgets/Mask';
import { scrollView } from '../../engine/widgets/ScrollView';
import { ink } from '../ink';
import { messagePrefab } from './messagePrefab';
import { TipsScrollWindow } from './TipsScrollWindow';

/** Whole lines of 40. */
const size = { width: 560, height: 320 };
const fromTop = { anchorY: 1, width: 540, color: ink.brown };

const message = node(
  'scrollView',
  { ...size, y: 10 },
  [scrollView()],
  [
    node(
      'view',
      size,
      [mask()],
      [
        node(
          'content',
          { ...size, anchorY: 1, y: size.height / 2 },
          [],
          [
            node('tipsLabel', fromTop, [
              label({ fontSize: 28, lineHeight: 40, bold: true, align: 'left', overflow: 'grow' }),
            ]),
          ],
        ),
      ],
    ),
  ],
);

export default messagePrefab('tipScrollWindow', TipsScrollWindow, { height: 580, message });
