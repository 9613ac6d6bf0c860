import { Label, label } from '../../../engine/label';
import { asset, comp, type NodeSpec, node, prefab, ref } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { align } from '../../../engine/widgets/Widget';
import { TurnClock } from '../../../table/clock/TurnClock';
import { CounterStrip } from '../../../table/counter/CounterStrip';
import { BombFrames } from '../../../table/hand/BombFrames';
import { HandCards } from '../../../table/hand/HandCards';
import { ActionPanel } from '../../../table/panel/ActionPanel';
import { actionButton, clockPos } from '../../../table/panel/actionButton';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { BottomCards } from './BottomCards';
import './DdzJdPlayView';
import { DdzSurplusBar } from './DdzSurplusBar';
import { DdzTable } from './DdzTable';
import { DealAnimation } from './DealAnimation';
import { LastPlays } from './LastPlays';
import { LordFlag } from './LordFlag';
import { ddzSeatNodes } from './seats/ddzSeatNodes';

const hidden = { active: false };

/** Along the top bar: the jokers, then from the two down to the three. */
const ranks = ['2', 'A', 'K', 'Q', 'J', '10', '9', '8', '7', '6', '5', '4', '3'].map((rank) => `card${rank}`);

/** A strip of the card counter; its picture has the ranks, and the numbers stand under them. */
const counter = (name: string, width: number, columns: readonly string[], firstColumn: number) =>
  node(
    name,
    { width, height: 57 },
    [sprite(`ddz_${name}.png`)],
    [
      node('btmCards', { x: 64 - width / 2, width: 108, height: 40 }),
      ...columns.map((column, i) =>
        node(column, { x: firstColumn + 32 * i, y: -12 }, [
          label({ font: asset('font', 'ddz_surplus.fnt'), fontSize: 20 }),
        ]),
      ),
    ],
  );

const number = (holder: string, name: string, x: number) =>
  node(
    holder,
    { x },
    [sprite(`ddz_${holder}.png`)],
    [node(name, { x: -12, anchorX: 0 }, [label({ font: asset('font', 'ddz_topBar.fnt'), fontSize: 25 })])],
  );

const topBar = node(
  'topBar',
  { y: 328, width: 640, height: 60 },
  [
    comp(CounterStrip, { facts: ref('content'), counter: ref('surplus') }),
    comp(DdzSurplusBar, { full: ref('surplus/completedSurplus'), reduced: ref('surplus/normalSurplus') }),
    button({ transition: 'none' }),
    align({ top: 2, centerX: 0 }),
  ],
  [
    node(
      'content',
      { width: 336, height: 57 },
      [sprite('topbar_image_bg.png', { type: 'sliced' })],
      [
        number('baseScoreNode', 'baseScore', -121),
        node('btmCardGroup', { width: 164, height: 40 }),
        number('multiNumNode', 'multiNum', 121),
      ],
    ),
    node(
      'surplus',
      hidden,
      [],
      [
        counter('completedSurplus', 620, ['king', ...ranks], -170),
        counter('normalSurplus', 320, ['king', ...ranks.slice(0, 4), 'cardBoom'], -20),
      ],
    ),
  ],
);

const group = (name: string, children: NodeSpec[]) =>
  node(name, { y: -72, ...hidden }, [], [clockPos(0, 84), ...children]);

const buttons = node(
  'btnLayer',
  { zIndex: 240 },
  [comp(ActionPanel)],
  [
    group('groupCallBtns', [
      actionButton('btnNoCall', -270, '不叫', 'red'),
      actionButton('btnCallOne', -90, '1分', 'yellow'),
      actionButton('btnCallTwo', 90, '2分', 'yellow'),
      actionButton('btnCallThree', 270, '3分', 'yellow'),
    ]),
    group('groupDiscardBtns', [
      actionButton('btnNoDiscard', -190, '不出', 'yellow'),
      actionButton('btnDiscardTip', 0, '提示', 'yellow'),
      actionButton('btnDiscard', 190, '出牌', 'green'),
    ]),
    group('groupCannotBtns', [actionButton('btnCannot', 0, '要不起', 'yellow')]),
    group('groupTiBtns', [
      node('btnTi', { x: -105 }, [sprite('lord_partner_btn_bjb.png'), button()]),
      node('btnTi2', { x: 105 }, [sprite('lord_partner_btn_jb.png'), button()]),
    ]),
  ],
);

const clock = node(
  'clock',
  { width: 86, height: 92, zIndex: 250, ...hidden },
  [
    comp(TurnClock, {
      face: ref('bgClock'),
      calmFace: ref('bgClock/yellow'),
      urgentFace: ref('bgClock/red'),
      flame: ref('spine'),
      digits: ref('clockTime', Label),
    }),
  ],
  [
    node('spine', hidden, [skeleton('clock_flame.json', { defaultAnimation: 'animation' })]),
    node(
      'bgClock',
      {},
      [],
      [
        node('yellow', {}, [sprite('countdown_timer_orange.png')]),
        node('red', hidden, [sprite('countdown_timer_red.png')]),
      ],
    ),
    node('clockTime', { y: -4 }, [label({ font: asset('font', 'playview_clock_num_normal_fnt.fnt') })]),
  ],
);

/** The cards stand on the window's lower edge. The layer is higher than they are: who touches a raised one means it. */
const hand = node(
  'cardLayer',
  { y: -252, width: 1280, height: 251, anchorY: 108 / 251 },
  [
    comp(HandCards),
    comp(BombFrames, { picture: asset('frame', 'zd_ddz_sp_zd.png') }),
    comp(DealAnimation, { deck: ref('paihe') }),
    align({ left: 0, right: 0, bottom: 0 }),
  ],
  [node('paihe', { y: 252, zIndex: 200, ...hidden }, [sprite('ddz_paihe.png')])],
);

export default prefab(
  'ddzJdPlayView',
  { ...wholeScreen, zIndex: 1 },
  [
    comp(DdzTable, {
      hand: ref('cardLayer', HandCards),
      deal: ref('cardLayer', DealAnimation),
      bombFrames: ref('cardLayer', BombFrames),
      bottom: ref('bottomCards', BottomCards),
      flag: ref('lordFlag', LordFlag),
      clock: ref('clock', TurnClock),
      buttons: ref('btnLayer', ActionPanel),
      topBar: ref('topBar', CounterStrip),
      counter: ref('topBar', DdzSurplusBar),
      bottomRow: ref('topBar/content/btmCardGroup'),
      lastPlays: ref('cardLayerBg', LastPlays),
      baseScore: ref('topBar/content/baseScoreNode/baseScore', Label),
      multiplier: ref('topBar/content/multiNumNode/multiNum', Label),
      rank: ref('lbl_rank', Label),
    }),
    fillScreen(),
  ],
  [
    node('bg', { ...wholeScreen, zIndex: -3 }, [sprite('bg_zyz_1.jpg'), fillScreen()]),
    node('cardLayerBg', wholeScreen, [comp(LastPlays), fillScreen()]),
    node('disCardLayerLeft', { x: -446, y: 168 }, [align({ left: 194 })]),
    node('disCardLayerRight', { x: 446, y: 168 }, [align({ right: 194 })]),
    node('disCardLayerSelf', { y: -25 }),
    topBar,
    node('lbl_rank', { x: -480, y: 330, color: ink.cream, ...hidden }, [label({ fontSize: 22 })]),
    ...ddzSeatNodes,
    hand,
    node('bottomCards', { y: 155, zIndex: 120 }, [
      comp(BottomCards, { row: ref('/topBar/content/btmCardGroup') }),
    ]),
    node('lordFlag', { zIndex: 200, ...hidden }, [sprite('playview_sign_dz.png'), comp(LordFlag)]),
    buttons,
    clock,
  ],
);
