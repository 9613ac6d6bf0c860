import { MAX_Z } from '../../engine/node';
import { type NodeFields, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';

/** A card's parts are as large as their pictures, which the code sets by card. */
const part = (name: string, x: number, y: number, fields: NodeFields = {}) =>
  node(name, { x, y, ...fields }, [sprite(undefined, { sizeMode: 'trimmed' })]);

const upperLeft = { anchorX: 0, anchorY: 1 };
const lowerRight = { anchorX: 1, anchorY: 0 };
const hidden = { active: false };

/** In the player's hand. */
export const handCard = prefab(
  'handCard',
  { width: 160, height: 220 },
  [],
  [
    part('cardBg', 0, 0),
    part('colorBig', 30, -40),
    part('decorateimg', 72, -102, { ...lowerRight, scale: 0.78, ...hidden }),
    part('colorSmall', -45, 20, { scale: 0.5 }),
    part('cardNum', -66, 95, upperLeft),
    part('backbg', 0, 0, hidden),
  ],
);

/** Played, on the table. */
export const disCard = prefab(
  'disCard',
  { width: 108, height: 151 },
  [],
  [
    part('cardBg', 0, 0, { scale: 0.7 }),
    part('cardNum', -47, 64, { ...upperLeft, scale: 0.7 }),
    part('colorBig', 15, -24, { scale: 0.7 }),
    part('decorateimg', 49, -70, { ...lowerRight, scale: 0.55, ...hidden }),
    part('colorSmall', -33, 10, { scale: 0.35 }),
  ],
);

/** A small one, as the top bar shows the bottom cards. */
export const bottomCard = prefab(
  'bottomCard',
  { width: 54, height: 36 },
  [],
  [
    node('cardBg', { width: 54, height: 36 }, [sprite(undefined, { sizeMode: 'custom' })]),
    part('cardColor', 12, -1, { scale: 0.3 }),
    part('cardNum', -12, 0, { scale: 0.56 }),
    part('jokerFace', 0, 0, hidden),
    part('remind', 0, 0, { zIndex: MAX_Z, ...hidden }),
  ],
);

export const backCard = prefab('backCard', { width: 160, height: 220 }, [], [part('cardBg', 0, 0)]);
