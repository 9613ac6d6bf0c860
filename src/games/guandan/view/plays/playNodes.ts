import { comp, type NodeFields, type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { align } from '../../../../engine/widgets/Widget';
import { AdaptBgExactFitComp } from '../../../../ui/adapt/AdaptBgExactFitComp';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { GuandanLastCardView } from './GuandanLastCardView';
import { GuandanLeftCardLayer } from './GuandanLeftCardLayer';
import { GuandanTakeOutLayer, TOP } from './GuandanTakeOutLayer';

/** Units from the sides to the first card of a row: next to the seat, so that a row of ten stays clear of the middle. */
const BESIDE_SEAT = 215;
const hidden: NodeFields = { active: false };

/** The place of each seat's cards; the own ones lie `y` above the middle. */
const places = (y: number, side = BESIDE_SEAT): NodeSpec[] => [
  node('top', { y: 200 }, [align({ top: TOP })]),
  node('left', { x: side - 640, y: 112 }, [align({ left: side })]),
  node('right', { x: 640 - side, y: 112 }, [align({ right: side })]),
  node('bottom', { y }),
];

export const outCardNode: NodeSpec = node(
  'outCardLayer',
  wholeScreen,
  [comp(GuandanTakeOutLayer), fillScreen()],
  places(64),
);

export const lastCardNode: NodeSpec = node(
  'lastCardView',
  { ...wholeScreen, ...hidden },
  [comp(GuandanLastCardView), fillScreen()],
  [
    node('shade', { ...wholeScreen, opacity: 150 }, [
      sprite('ui_mask.png', { type: 'sliced' }),
      comp(AdaptBgExactFitComp),
    ]),
    ...places(64),
  ],
);

export const leftCardNode: NodeSpec = node(
  'leftCardLayer',
  { ...wholeScreen, ...hidden },
  [comp(GuandanLeftCardLayer), fillScreen()],
  // Between them and the head stands who has come in where.
  places(-20, BESIDE_SEAT + 26),
);
