/*
 * Builds the node tree of the bar and hands StareTopBar its nodes and labels through refs. These
 * are paths of node names, so a renamed node needs its ref changed too. The columns of the counter
 * take their names from STARE_JPQ_KEYS, and StareTopBar.drawRecorder finds each label again by the
 * same key. The columns are centred on their parent: five keys would lie at -68, -34, 0, 34 and
 * 68.
 */
import { Label, label } from '../../../../engine/label';
import { comp, type NodeFields, node, ref } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { align } from '../../../../engine/widgets/Widget';
import { BesideMenuButton } from '../../../../ui/adapt/BesideMenuButton';
import { ink } from '../../../../ui/ink';
import { STARE_JPQ_KEYS } from '../../rules/StareDef';
import { StareTopBar } from './StareTopBar';

/**
 * A text node 40 high. The given fields are spread last, so they can override x and height. The
 * text shrinks instead of wrapping, which is why every caller sets a width for it to fit.
 */
const number = (
  name: string,
  x: number,
  size: number,
  fields: NodeFields,
  align: Label['align'] = 'center',
) =>
  node(name, { x, height: 40, ...fields }, [
    label({ fontSize: size, bold: true, align, overflow: 'shrink', wrap: false }),
  ]);

/** Units between the columns of the card counter. */
const COLUMN = 34;

/** The bar at the upper edge: what the hand is worth, the treasure, and the cards nobody has shown yet. */
export const topBarNodes = [
  node(
    'topbar',
    { y: 324 },
    [
      comp(StareTopBar, {
        board: ref('multiple'),
        baseScore: ref('multiple/baseScore', Label),
        wall: ref('multiple/lblRemainingCardNum', Label),
        multiple: ref('multiple/multipleNum', Label),
        recorder: ref('cards/crazyjpq'),
        treasure: ref('cards/crazyinfoview'),
      }),
      align({ top: 36 }),
    ],
    [
      node(
        'multiple',
        { x: -458 },
        [sprite('stare_multiple.png')],
        [
          number('baseScore', -74, 24, { width: 58 }, 'left'),
          number('lblRemainingCardNum', 46, 24, { width: 46 }, 'left'),
          number('multipleNum', 118, 34, { color: ink.lamp, width: 76 }),
        ],
      ),
      node(
        'cards',
        { x: 252, width: 746 },
        [comp(BesideMenuButton)],
        [
          node('crazyinfoview', { x: -252 }, [sprite('stare_treasure.png')]),
          node(
            'crazyjpq',
            { x: 129 },
            [sprite('stare_recorder.png')],
            STARE_JPQ_KEYS.map((key, i) =>
              number(String(key), (i - (STARE_JPQ_KEYS.length - 1) / 2) * COLUMN, 22, {
                y: -13,
                width: COLUMN,
              }),
            ),
          ),
        ],
      ),
    ],
  ),
];
