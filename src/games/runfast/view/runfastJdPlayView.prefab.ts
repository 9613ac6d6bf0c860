import { comp, node, prefab, ref } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { align } from '../../../engine/widgets/Widget';
import { CounterStrip } from '../../../table/counter/CounterStrip';
import { actionButton } from '../../../table/panel/actionButton';
import { type SeatLook, seatNode } from '../../../table/seats/seatNode';
import {
  buttonLayer,
  clockNode,
  fact,
  ground,
  handNode,
  playLayerNodes,
  rankLabel,
  sharedParts,
} from '../../../table/tableNodes';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import './RunfastPlayView';
import { RunfastTable } from './RunfastTable';

const look: SeatLook = {
  countPicture: 'ddz_handNumBg.png',
  winFont: 'ddz_winScore.fnt',
  failFont: 'ddz_failScore.fnt',
  marks: () => [],
};

export default prefab(
  'runfastJdPlayView',
  { ...wholeScreen, zIndex: 1 },
  [comp(RunfastTable, sharedParts), fillScreen()],
  [
    ground('runfast_bg_zyz_1.jpg'),
    ...playLayerNodes,
    node(
      'topBar',
      { y: 322, width: 533, height: 65 },
      [comp(CounterStrip, { facts: ref('content'), counter: ref('surplus') }), align({ top: 2, centerX: 0 })],
      [
        node(
          'content',
          { width: 336, height: 57 },
          [sprite('topbar_image_bg.png', { type: 'sliced' })],
          [
            fact('baseScoreNode', 'baseScore', -121, 'ddz_topBar.fnt', 'ddz_baseScoreNode.png'),
            fact('multiNumNode', 'multiNum', 121, 'ddz_topBar.fnt', 'ddz_multiNumNode.png'),
          ],
        ),
        node('surplus', { active: false }),
      ],
    ),
    rankLabel,
    seatNode('playerLeft', 'left', 120, look),
    seatNode('playerRight', 'right', 120, look),
    seatNode('playerSelf', 'self', -85, look),
    handNode(),
    buttonLayer({
      groupDiscardBtns: [
        actionButton('btnNoDiscard', -190, '不出', 'yellow'),
        actionButton('btnDiscardTip', 0, '提示', 'yellow'),
        actionButton('btnDiscard', 190, '出牌', 'green'),
      ],
      groupCannotBtns: [actionButton('btnCannot', 0, '要不起', 'yellow')],
    }),
    clockNode('runfast_playview_clock_num_normal_fnt.fnt'),
  ],
);
