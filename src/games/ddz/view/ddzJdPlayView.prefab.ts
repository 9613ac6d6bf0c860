import { label } from '../../../engine/label';
import { asset, comp, node, prefab, ref } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { align } from '../../../engine/widgets/Widget';
import { CounterStrip } from '../../../table/counter/CounterStrip';
import { actionButton } from '../../../table/panel/actionButton';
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
import { BottomCards } from './BottomCards';
import './DdzJdPlayView';
import { DdzSurplusBar } from './DdzSurplusBar';
import { DdzTable } from './DdzTable';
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
      node('btmCards', { x: (width > 400 ? 86 : 64) - width / 2, width: 108, height: 40 }),
      ...columns.map((column, i) =>
        node(column, { x: firstColumn + 32 * i, y: -12 }, [
          label({ font: asset('font', 'ddz_surplus.fnt'), fontSize: 20 }),
        ]),
      ),
    ],
  );

const number = (holder: string, name: string, x: number) =>
  fact(holder, name, x, 'ddz_topBar.fnt', `ddz_${holder}.png`);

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
      { width: 376, height: 57 },
      [sprite('topbar_image_bg.png', { type: 'sliced' })],
      [
        number('baseScoreNode', 'baseScore', -130),
        node('btmCardGroup', { width: 164, height: 40 }),
        number('multiNumNode', 'multiNum', 146),
      ],
    ),
    node(
      'surplus',
      hidden,
      [],
      [
        counter('completedSurplus', 620, ['king', ...ranks], -148),
        counter('normalSurplus', 320, ['king', ...ranks.slice(0, 4), 'cardBoom'], -20),
      ],
    ),
  ],
);

const buttons = buttonLayer({
  groupCallBtns: [
    actionButton('btnNoCall', -270, '不叫', 'red'),
    actionButton('btnCallOne', -90, '1分', 'yellow'),
    actionButton('btnCallTwo', 90, '2分', 'yellow'),
    actionButton('btnCallThree', 270, '3分', 'yellow'),
  ],
  groupDiscardBtns: [
    actionButton('btnNoDiscard', -190, '不出', 'yellow'),
    actionButton('btnDiscardTip', 0, '提示', 'yellow'),
    actionButton('btnDiscard', 190, '出牌', 'green'),
  ],
  groupCannotBtns: [actionButton('btnCannot', 0, '要不起', 'yellow')],
  groupTiBtns: [
    node('btnTi', { x: -105 }, [sprite('lord_partner_btn_bjb.png'), button()]),
    node('btnTi2', { x: 105 }, [sprite('lord_partner_btn_jb.png'), button()]),
  ],
});

const hand = handNode({
  wave: 6,
  pause: 0.5,
  flight: (place) => 0.05 + 0.03 * place,
  deal: 1.5,
  gather: 0.15,
  spread: 0.25,
  count: 0.06,
});

export default prefab(
  'ddzJdPlayView',
  { ...wholeScreen, zIndex: 1 },
  [
    comp(DdzTable, {
      ...sharedParts,
      bottom: ref('bottomCards', BottomCards),
      flag: ref('lordFlag', LordFlag),
      counter: ref('topBar', DdzSurplusBar),
      bottomRow: ref('topBar/content/btmCardGroup'),
      lastPlays: ref('cardLayerBg', LastPlays),
    }),
    ...insideNotch(),
  ],
  [
    ground('bg_zyz_1.jpg'),
    node('cardLayerBg', wholeScreen, [comp(LastPlays), comp(AdaptBgExactFitComp)]),
    ...playLayerNodes,
    topBar,
    rankLabel(304),
    ...ddzSeatNodes,
    hand,
    node('bottomCards', { y: 187, zIndex: 120 }, [
      comp(BottomCards, { row: ref('/topBar/content/btmCardGroup') }),
    ]),
    node('lordFlag', { zIndex: 200, ...hidden }, [sprite('playview_sign_dz.png'), comp(LordFlag)]),
    buttons,
    clockNode('playview_clock_num_normal_fnt.fnt'),
  ],
);
