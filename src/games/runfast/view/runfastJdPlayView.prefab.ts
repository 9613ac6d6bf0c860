import { MAX_Z } from '../../../engine/node';
import { comp, node, prefab, ref } from '../../../engine/prefab';
import { Skeleton, skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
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
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { AdaptBgExactFitComp } from '../../../ui/adapt/AdaptBgExactFitComp';
import { wholeScreen } from '../../../ui/fullScreen';
import { AdventureReveal } from './AdventureReveal';
import { MustPutTip } from './MustPutTip';
import { RunfastJpqBar } from './RunfastJpqBar';
import { RunfastTable } from './RunfastTable';

const hidden = { active: false };

const look: SeatLook = {
  countPicture: 'ddz_handNumBg.png',
  winFont: 'ddz_winScore.fnt',
  failFont: 'ddz_failScore.fnt',
  marks: () => [],
};

/** As they stand in the counter's picture, 34.1 apart. */
const ranks = ['2', 'A', 'K', 'Q', 'J', '10', '9', '8', '7', '6', '5', '4', '3'];

const topBar = node(
  'topBar',
  { y: 328, width: 533, height: 60 },
  [
    comp(CounterStrip, { facts: ref('content'), counter: ref('runfastJpq') }),
    button({ transition: 'none' }),
    align({ top: 2, centerX: 0 }),
  ],
  [
    node(
      'content',
      { width: 336, height: 57 },
      [sprite('topbar_image_bg.png', { type: 'sliced' })],
      [
        fact('baseScoreNode', 'baseScore', -80, 'ddz_topBar.fnt', 'ddz_baseScoreNode.png'),
        fact('multiNumNode', 'multiNum', 80, 'ddz_topBar.fnt', 'ddz_multiNumNode.png'),
        node('QiyuGlow', { x: 80 }, [skeleton('qyfp_glow.json')]),
      ],
    ),
    node(
      'runfastJpq',
      { ...hidden, scale: 1.2 },
      [comp(RunfastJpqBar), sprite('runfast_jpq_holderlist.png')],
      ranks.map((rank, i) => node(rank, { x: 34.1 * i - 204.6, y: -11 }, [sprite('runfast_jpq_num_4.png')])),
    ),
  ],
);

export default prefab(
  'runfastJdPlayView',
  { ...wholeScreen, zIndex: 1 },
  [
    comp(RunfastTable, {
      ...sharedParts,
      counter: ref('topBar/runfastJpq', RunfastJpqBar),
      adventure: ref('QiyuPaiAnim', AdventureReveal),
      mustPutTip: ref('MustPutTip', MustPutTip),
    }),
    ...insideNotch(),
  ],
  [
    ground('runfast_bg_zyz_1.jpg'),
    node('cardLayerBg', wholeScreen, [comp(AdaptBgExactFitComp)]),
    ...playLayerNodes,
    topBar,
    rankLabel(304),
    seatNode('playerLeft', 'left', 212, look),
    seatNode('playerRight', 'right', 212, look),
    seatNode('playerSelf', 'self', 13, look),
    // A deck of 16 lies on the table after 0.8 seconds, and in order in the hand half a second later.
    handNode({
      wave: 1,
      pause: 0.03,
      flight: () => 0.25,
      deal: 0.8,
      gather: 0.3,
      spread: 0.2,
      count: 0.08,
    }),
    buttonLayer({
      groupDiscardBtns: [
        actionButton('btnNoDiscard', -190, '不出', 'yellow'),
        actionButton('btnDiscardTip', 0, '提示', 'yellow'),
        actionButton('btnDiscard', 190, '出牌', 'green'),
      ],
      groupCannotBtns: [actionButton('btnCannot', 0, '要不起', 'yellow')],
    }),
    clockNode('runfast_playview_clock_num_normal_fnt.fnt'),
    node('MustPutTip', { y: 142, zIndex: 70, ...hidden }, [
      sprite('runfast_game_tip06.png'),
      comp(MustPutTip),
    ]),
    node('QiyuPaiAnim', { zIndex: MAX_Z, ...hidden }, [
      skeleton(),
      comp(AdventureReveal, {
        target: ref('/topBar/content/multiNumNode'),
        glow: ref('/topBar/content/QiyuGlow', Skeleton),
      }),
    ]),
  ],
  ['runfast_talk05.png', 'runfast_talk06.png', 'runfast_talk13.png', 'runfast_talk14.png'],
);
