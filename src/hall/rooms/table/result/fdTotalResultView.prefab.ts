import { label } from '../../../../engine/label';
import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { insideNotch } from '../../../../ui/adapt/AdaptArea';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { backdrop, topBar } from '../../../../ui/room';
import { FdTotalResultView } from './FdTotalResultView';
import { backButton } from './resultNodes';
import { totalRows } from './totals';

export default prefab(
  'fdTotalResultView',
  wholeScreen,
  [comp(FdTotalResultView), fillScreen()],
  [
    backdrop,
    topBar(),
    node(
      'content',
      wholeScreen,
      [fillScreen()],
      [
        node('gameDesc', { y: 324, anchorX: 0, color: ink.cream }, [
          label({ fontSize: 28, bold: true }),
          ...insideNotch({ left: 106 }),
        ]),
        node('light', { x: 470, y: 40, width: 420, height: 420 }, [sprite('landResult_light.png')]),
        node('guest', { x: 460, y: 10, scale: 1.5 }, [sprite('room_guest_trophy_sprinter.png')]),
        totalRows('nodeItem'),
      ],
    ),
    backButton('btnBack'),
  ],
);
