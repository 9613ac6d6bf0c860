import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { layout } from '../../../../engine/widgets/Layout';
import { insideNotch } from '../../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { backdrop, topBar } from '../../../../ui/room';
import { textButton } from '../../../../ui/textButton';
import { headNode } from '../../../personal/headNode';
import { FdTotalResultViewNew } from './FdTotalResultViewNew';
import { backButton, scoreLabel } from './resultNodes';

/** In the bar, beside each other from the left. */
const note = (name: string, left: number, fontSize: number, color: number): NodeSpec =>
  node(name, { y: 324, anchorX: 0, color }, [label({ fontSize, bold: true }), ...insideNotch({ left })]);

const row = (i: number): NodeSpec =>
  node(
    `player${i}`,
    { x: -150, y: 208 - 116 * i, width: 900, height: 108 },
    [sprite('fdtable_result_gd_bg_info_blue.png', { type: 'sliced' })],
    [
      headNode('head', -378, 2, 0.86),
      node('rank', { x: -342, y: 36, active: false }, [sprite('room_crown.png')]),
      node('username', { x: -308, y: 20, anchorX: 0 }, [label({ fontSize: 32, bold: true })]),
      node('userid', { x: -308, y: -20, anchorX: 0, color: 0x8a5c3a }, [label({ fontSize: 21, bold: true })]),
      node('fangzhu', { x: -72, y: -20, active: false }, [sprite('room_owner.png')]),
      node('counts', { x: 92, y: 2, color: 0x8a5c3a }, [label({ fontSize: 21, lineHeight: 32, bold: true })]),
      scoreLabel('score', 330, 2, 50),
    ],
  );

const size = { x: 0, y: 0, width: 260, height: 84 };

export default prefab(
  'fdTotalResult',
  wholeScreen,
  [comp(FdTotalResultViewNew), fillScreen()],
  [
    backdrop,
    topBar(),
    node(
      'content',
      wholeScreen,
      [fillScreen()],
      [
        note('gameName', 106, 36, ink.glow),
        note('roomid', 340, 26, ink.cream),
        note('round', 540, 26, ink.lamp),
        note('time', 680, 24, ink.cream),
        node('light', { x: 470, y: 40, width: 420, height: 420 }, [sprite('landResult_light.png')]),
        node('guest', { x: 460, y: 10, scale: 1.5 }, [sprite('room_guest_trophy_sprinter.png')]),
        node('itemLayout', {}, [], range(4).map(row)),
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
      ],
    ),
    backButton('btnBack'),
  ],
);
