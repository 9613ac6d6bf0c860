import { type Clip, clipPlayer } from '../engine/clip';
import { Label, label } from '../engine/label';
import {
  asset,
  type ComponentSpec,
  comp,
  holder,
  type NodeSpec,
  node,
  type Prefab,
  prefab,
  ref,
} from '../engine/prefab';
import { skeleton } from '../engine/skeleton';
import { sprite } from '../engine/sprite';
import { button } from '../engine/widgets/Button';
import { align } from '../engine/widgets/Widget';
import { insideNotch } from '../ui/adapt/AdaptArea';
import { AdaptBgExactFitComp } from '../ui/adapt/AdaptBgExactFitComp';
import { wholeScreen } from '../ui/fullScreen';
import { ink } from '../ui/ink';
import { TurnClock } from './clock/TurnClock';
import { CounterStrip } from './counter/CounterStrip';
import { DealAnimation, type DealPace } from './deal/DealAnimation';
import { BombFrames } from './hand/BombFrames';
import { HandCards } from './hand/HandCards';
import { ActionPanel } from './panel/ActionPanel';
import { seatNode } from './seats/seatNode';
import type { Slot } from './seats/slots';

// The nodes that the prefabs of several tables have, by the names that all of them give.

const hidden = { active: false };

/** The fields of `TableParts`, for the component on the prefab's root. */
export const sharedParts = {
  bareTable: ref('cardLayerBg'),
  hand: ref('cardLayer', HandCards),
  bombFrames: ref('cardLayer', BombFrames),
  deal: ref('cardLayer', DealAnimation),
  clock: ref('clock', TurnClock),
  buttons: ref('btnLayer', ActionPanel),
  topBar: ref('topBar', CounterStrip),
  baseScore: ref('topBar/content/baseScoreNode/baseScore', Label),
  multiplier: ref('topBar/content/multiNumNode/multiNum', Label),
  rank: ref('lbl_rank', Label),
};

/** As large as the window, though the table itself ends before a notch. */
export const ground = (picture: string): NodeSpec =>
  node('bg', { ...wholeScreen, zIndex: -3 }, [sprite(picture), comp(AdaptBgExactFitComp)]);

const playLayerNodes = [
  node('disCardLayerLeft', { x: -446, y: 168 }, [align({ left: 194 })]),
  node('disCardLayerRight', { x: 446, y: 168 }, [align({ right: 194 })]),
  node('disCardLayerSelf', { y: -25 }),
];

/** Between what stands in the upper left corner and the left player. */
export const rankLabel = (y: number): NodeSpec =>
  node('lbl_rank', { x: -480, y, color: ink.cream, ...hidden }, [
    label({ fontSize: 22, bold: true, outline: { color: ink.umber, width: 3 } }),
  ]);

/** The bar at the upper edge. */
interface TopBar {
  width: number;
  /** Where the numbers stand, from its middle. */
  base: number;
  multiplier: number;
  /** The game's own facts beside them. */
  facts: NodeSpec[];
  /** Takes the place of the facts, where the game counts cards. */
  counter?: NodeSpec;
}

const fact = (holder: string, name: string, x: number): NodeSpec =>
  node(
    holder,
    { x },
    [sprite(`ddz_${holder}.png`)],
    [node(name, { x: -12, anchorX: 0 }, [label({ font: asset('font', 'ddz_topBar.fnt'), fontSize: 22 })])],
  );

const topBarNode = ({ width, base, multiplier, facts, counter }: TopBar): NodeSpec =>
  node(
    'topBar',
    { y: 328, width: 640, height: 60 },
    [
      comp(CounterStrip, { facts: ref('content'), ...(counter && { counter: ref(counter.name) }) }),
      button({ transition: 'none' }),
      align({ top: 2, centerX: 0 }),
    ],
    [
      node(
        'content',
        { width, height: 57 },
        [sprite('topbar_image_bg.png', { type: 'sliced' })],
        [fact('baseScoreNode', 'baseScore', base), fact('multiNumNode', 'multiNum', multiplier), ...facts],
      ),
      ...(counter ? [counter] : []),
    ],
  );

const buttonLayer = (groups: Record<string, NodeSpec[]>): NodeSpec =>
  node(
    'btnLayer',
    { zIndex: 240 },
    [comp(ActionPanel)],
    Object.entries(groups).map(([name, buttons]) => holder(name, { y: -72, ...hidden }, buttons)),
  );

/** Of the clock's face in the last seconds. */
const sway: Clip = {
  name: 'sway',
  seconds: 1.4,
  loop: true,
  tracks: {
    bgClock: {
      keys: {
        angle: [
          [0, 0],
          [0.1, -15],
          [0.3, 15],
          [0.4, 0],
        ],
      },
    },
  },
};

const clockNode = (font: string): NodeSpec =>
  node(
    'clock',
    { width: 86, height: 92, zIndex: 250, ...hidden },
    [
      comp(TurnClock, {
        places: {
          self: ref('/clockPosNode'),
          left: ref('/playerLeft/clockPosNode'),
          right: ref('/playerRight/clockPosNode'),
        },
        digits: ref('clockTime', Label),
        calmParts: [ref('bgClock/yellow')],
        urgentParts: [ref('bgClock/red'), ref('spine')],
      }),
      clipPlayer([sway]),
    ],
    [
      node('spine', hidden, [skeleton('clock_flame.json', { defaultAnimation: 'animation' })]),
      holder('bgClock', {}, [
        node('yellow', {}, [sprite('countdown_timer_orange.png')]),
        node('red', hidden, [sprite('countdown_timer_red.png')]),
      ]),
      node('clockTime', { y: -4 }, [label({ font: asset('font', font) })]),
    ],
  );

/** The cards stand on the window's lower edge. The layer is higher than they are: who touches a raised one means it. */
const handNode = (pace: DealPace): NodeSpec =>
  node(
    'cardLayer',
    { y: -252, width: 1280, height: 251, anchorY: 108 / 251 },
    [
      comp(HandCards),
      comp(BombFrames, { picture: asset('frame', 'zd_ddz_sp_zd.png') }),
      comp(DealAnimation, { deck: ref('paihe'), pace }),
      align({ left: 0, right: 0, bottom: 0 }),
    ],
    [node('paihe', { y: 252, zIndex: 200, ...hidden }, [sprite('ddz_paihe.png')])],
  );

/** What a game brings to a table for three. */
interface TableForThree {
  /** `comp(RunfastTable, { ...sharedParts, … })`. */
  parts: ComponentSpec;
  picture: string;
  /** On the bare table, under everything else. */
  bare?: ComponentSpec[];
  topBar: TopBar;
  /** The signs of a player, hidden; `inwards` is -1 where they lie mirrored. */
  marks?(inwards: number): NodeSpec[];
  pace: DealPace;
  /** By group. */
  buttons: Record<string, NodeSpec[]>;
  clockFont: string;
  more?: NodeSpec[];
  /** That the code shows later. */
  pictures?: string[];
}

/** The prefab of a table whose parts are `TableParts`. */
export const tableForThree = (name: string, table: TableForThree): Prefab => {
  const seat = (seatName: string, slot: Slot, y: number) => seatNode(seatName, slot, y, table.marks);
  return prefab(
    name,
    { ...wholeScreen, zIndex: 1 },
    [table.parts, ...insideNotch()],
    [
      ground(table.picture),
      node('cardLayerBg', wholeScreen, [...(table.bare ?? []), comp(AdaptBgExactFitComp)]),
      ...playLayerNodes,
      topBarNode(table.topBar),
      rankLabel(304),
      seat('playerLeft', 'left', 212),
      seat('playerRight', 'right', 212),
      seat('playerSelf', 'self', 13),
      handNode(table.pace),
      buttonLayer(table.buttons),
      node('clockPosNode', { y: 12 }), // above the buttons
      clockNode(table.clockFont),
      ...(table.more ?? []),
    ],
    table.pictures,
  );
};
