/*
 * Lays out the action buttons in one row and adds a hidden holder for the meld choices. The row is
 * anchored at its right end and fits its content, so it grows to the left as buttons are shown.
 * Every button starts hidden and has to be activated when its action is on offer.
 */
import { type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { layout } from '../../../../engine/widgets/Layout';
import { ActionButton } from './ActionPanel';

const SIZE = 120;
const hidden = { active: false };

/** From the left; the last stands nearest to the thumb. */
const faces: readonly (readonly [ActionButton, picture: string])[] = [
  [ActionButton.BTN_DISCARD, 'chupai'],
  [ActionButton.BTN_CANCEL, 'quxiao'],
  [ActionButton.BTN_CHI, 'chi'],
  [ActionButton.BTN_PENG, 'peng'],
  [ActionButton.BTN_GANG, 'gang'],
  [ActionButton.BTN_TING, 'ting'],
  [ActionButton.BTN_HU, 'hu'],
  [ActionButton.BTN_PASS, 'guo'],
];

/**
 * Bare hidden nodes without a button or a picture; they come before the real actions in the row.
 */
const spare = ['8', '9', '10'].map((name): NodeSpec => node(name, hidden));

/**
 * The node's name is the ActionButton value as a string, so a button can be found by its id. At
 * scale 0.7 the 120 units show as 84.
 */
const action = ([id, picture]: (typeof faces)[number]): NodeSpec =>
  node(
    String(id),
    { width: SIZE, height: SIZE, scale: 0.7, ...hidden },
    [button({ transition: 'scale' })],
    [
      node('effect', hidden, [sprite('action_advised.png')]),
      node('image', {}, [sprite(`action_${picture}.png`)]),
    ],
  );

/** The play view adds the component. */
export default prefab(
  'actionPanel',
  { x: 370, zIndex: 20 },
  [],
  [
    node(
      'btns',
      { x: 130, y: -165, anchorX: 1, height: SIZE },
      [layout({ spacingX: 20, fitsContent: true, countsScale: true })],
      [...spare, ...faces.map(action)],
    ),
    node('meldSelectView', { x: 635, y: -165, ...hidden }),
  ],
);
