/*
 * Lays out the whole table: the ground, the cards played, the own hand with its button, the three
 * seats, the effects, the clock and the layer shown while the player is in trust. StareTable sits
 * on the root and gets the parts it drives through refs by path, so paths and node names must
 * change together. The clock's refs begin with a slash and lead from the root to marker nodes in
 * the hand and in the seats. Much of the tree starts hidden and waits for code to show it.
 * StarePlayView is imported without a name, just for what loading it does.
 */
import { type Clip, clipPlayer } from '../../../engine/clip';
import { Label, label } from '../../../engine/label';
import {
  asset,
  comp,
  holder,
  type NodeFields,
  type NodeSpec,
  node,
  prefab,
  ref,
} from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { Button, button } from '../../../engine/widgets/Button';
import { inputBlocker } from '../../../engine/widgets/InputBlocker';
import { align } from '../../../engine/widgets/Widget';
import { TurnClock } from '../../../table/clock/TurnClock';
import { HandCards } from '../../../table/hand/HandCards';
import { ground, rankLabel } from '../../../table/tableNodes';
import { onTrustPlate, trustPlate } from '../../../table/windows/trustPlate';
import { insideNotch } from '../../../ui/adapt/AdaptArea';
import { AdaptBgExactFitComp } from '../../../ui/adapt/AdaptBgExactFitComp';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { StareTopBar } from './bar/StareTopBar';
import { topBarNodes } from './bar/topBarNodes';
import './StarePlayView';
import { PLAYED_SCALE, StareTable } from './StareTable';
import { stareSeatNode } from './seats/stareSeatNode';

/**
 * Spread into the fields of whatever must stay out of sight until code turns it on. Where it is
 * spread last, it wins over an `active` given before it.
 */
const hidden = { active: false };
/**
 * The scale comes from StareTable, so the places laid out here and the code that works with the
 * played cards share one number. It goes to all three places, the own one and those at the sides.
 */
const played = { scale: PLAYED_SCALE };
/** Of the clock, at each of the last seconds. */
const shake: Clip = {
  name: 'shake',
  seconds: 1,
  loop: true,
  tracks: {
    '': {
      keys: {
        scale: [
          [0, 1],
          [0.05, 1.12],
          [0.1, 0.96],
          [0.15, 1.08],
          [0.2, 1],
        ],
      },
    },
  },
};
/** A sentence whose picture code sets. */
const tip = (name: string, x: number, y: number) => node(name, { x, y, ...hidden }, [sprite()]);

/** What lies on the table before each player: beside the others' heads, and before the own hand. */
const layers = (name: string, x: number, y: number, fields: NodeFields, own: NodeSpec): NodeSpec =>
  node(
    name,
    wholeScreen,
    [fillScreen()],
    [
      own,
      node(`${name}_left`, { x: -x, y, ...fields }, [align({ left: 640 - x })]),
      node(`${name}_right`, { x, y, ...fields }, [align({ right: 640 - x })]),
    ],
  );

/**
 * Distances are worked out for a window of 1280 by 720 and then kept to the edges. A side place at
 * x 434 is aligned 640 - 434 = 206 from its edge, and the hand at y -256 lies 360 - 256 = 104
 * above the lower one. The touch area is 226 high with its anchor at 0.46, so it reaches about 104
 * down, just to the window's edge, and 122 up. The shade of the trust layer is 260 high and blocks
 * input, which covers that whole area. By zIndex the effects at 60 lie under the clock at 250, and
 * the clock under the trust layer at 260.
 */
export default prefab(
  'starePokerPlayScene',
  { ...wholeScreen, zIndex: 1 },
  [
    comp(StareTable, {
      rank: ref('lbl_rank', Label),
      bar: ref('topbar', StareTopBar),
      clock: ref('clock', TurnClock),
      handLayer: ref('node_handcard'),
      hand: ref('node_handcard/touchNode', HandCards),
      button: ref('node_handcard/btn_put', Button),
      caption: ref('node_handcard/btn_put/text', Label),
      trust: ref('trustLayer'),
      beCloseAnim: ref('beCloseAnim'),
      superWinAni: ref('superWinAni'),
      startMultiAni: ref('startMultiAni'),
      startStage: ref('startMultiAni/stage'),
      multiLab: ref('startMultiAni/multiLab', Label),
      coins: ref('coins'),
    }),
    ...insideNotch(),
  ],
  [
    ground('starepoker_bg.jpg'),
    node('node_bg', wholeScreen, [comp(AdaptBgExactFitComp)]),
    layers('node_putcard', 434, 186, played, node('node_putcard_self', { y: -65, ...played })),
    layers(
      'node_tancard',
      422,
      142,
      hidden,
      node('node_tancard_self', { x: -110, y: -190, ...hidden }, [align({ bottom: 170 })]),
    ),
    node(
      'node_handcard',
      { y: -256 },
      [align({ bottom: 104 })],
      [
        // Higher than the cards: who touches a raised one means it.
        node('touchNode', { width: 1280, height: 226, anchorY: 0.46 }, [comp(HandCards)]),
        node('bombFires'),
        node('clockPosNode', { y: 185 }),
        node('clockBesideButton', { x: -220, y: 185 }),
        node(
          'btn_put',
          { y: 185, width: 220, height: 80, ...hidden },
          [
            button({
              transition: 'scale',
              zoomScale: 1.08,
              caption: ref('text'),
              disabledFrame: asset('frame', 'stare_button_gray.png'),
            }),
            sprite('stare_button_green.png', { type: 'sliced' }),
          ],
          [node('text', { y: 4, color: ink.onGreen }, [label({ text: '出牌', fontSize: 36, bold: true })])],
        ),
        tip('tip', 0, 262),
        tip('baoPeiTip', 220, 185),
      ],
    ),
    node(
      'playerView',
      wholeScreen,
      [fillScreen()],
      [
        stareSeatNode('selfPlayer', 'self', -40),
        stareSeatNode('leftPlayer', 'left', 186),
        stareSeatNode('rightPlayer', 'right', 186),
      ],
    ),
    ...topBarNodes,
    rankLabel(276),
    node('dispatchCardAni', { zIndex: 52, ...hidden }),
    node('coins', { zIndex: 60 }),
    holder('guide', {}, [tip('guide1', 0, 142), tip('guide2', 0, 42)]),
    holder('startMultiAni', { y: 215, zIndex: 60, ...hidden }, [
      node('stage'),
      node('multiLab', { y: -20 }, [label({ font: asset('font', 'stare_multiple.fnt'), fontSize: 72 })]),
    ]),
    node('superWinAni', { y: 40, zIndex: 60 }),
    node('beCloseAnim', { zIndex: 60 }),
    holder('starePokerBaoPaiView', { y: -35, zIndex: 60, ...hidden }, [
      node('spineFanPai'),
      node('imgTitle', { y: 109 }, [sprite('stare_treasure_title.png')]),
      node('lblbpMultiple', { y: 109, color: ink.lamp, ...hidden }, [
        label({ fontSize: 60, bold: true, outline: { color: ink.umber, width: 6 } }),
      ]),
    ]),
    node(
      'clock',
      { width: 86, height: 92, zIndex: 250, ...hidden },
      [
        comp(TurnClock, {
          places: {
            self: ref('/node_handcard/clockPosNode'),
            besideButton: ref('/node_handcard/clockBesideButton'),
            left: ref('/playerView/leftPlayer/clockPosNode'),
            right: ref('/playerView/rightPlayer/clockPosNode'),
          },
          digits: ref('time', Label),
          urgent: 3,
        }),
        clipPlayer([shake]),
      ],
      [
        node('ground', {}, [sprite('stare_clock.png')]),
        node('time', { y: -4 }, [label({ font: asset('font', 'stare_clock.fnt') })]),
      ],
    ),
    node(
      'trustLayer',
      { zIndex: 260, ...wholeScreen, ...hidden },
      [comp(AdaptBgExactFitComp)],
      [
        node('shade', { width: 1280, height: 260 }, [
          sprite('ui_dusk.png', { type: 'sliced' }),
          inputBlocker(),
          align({ left: 0, right: 0, bottom: 0 }),
        ]),
        ...trustPlate,
        node(
          'btn',
          { width: 240, height: 80 },
          [
            button({ transition: 'scale', zoomScale: 1.08 }),
            sprite('stare_button_green.png', { type: 'sliced' }),
            onTrustPlate(),
          ],
          [
            node('text', { y: 4, color: ink.onGreen }, [
              label({ text: '取消托管', fontSize: 34, bold: true }),
            ]),
          ],
        ),
      ],
    ),
  ],
);
