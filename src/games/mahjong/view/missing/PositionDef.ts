// @others

import type { Point } from '../../../../engine/transform';

const points = (...pairs: readonly (readonly [number, number])[]): readonly Point[] =>
  pairs.map(([x, y]) => ({ x, y }));

/** Places at a table of 1280 x 720. Lists are by side; those that nothing here reads are for rule sets. */
export const PositionDef = {
  HEAD_WIDTH: 88,
  HEAD_HEIGHT: 108,
  MINE_HAND_CARD_WIDTH: 89,
  MINE_HAND_CARD_HEIGHT: 124,
  HEAD_ME: { x: 6, y: 8 },
  HEAD_LEFT: { x: 18, y: 358 },
  HEAD_OPPOSITE: { x: 596, y: 604 },
  HEAD_RIGHT: { x: 1172, y: 358 },
  /** Where a player's missing suit comes from. */
  MISSING_START_POS: points([-60, 80], [0, 140], [60, 80], [0, 20]),
  /** Where it stays, from its anchor. */
  MISSING_OFFSET_POS: points([40, -8], [-40, -55], [-40, -3], [40, -4]),
  WIN_QINGPENG_ANIM_OFFSET: points([-350, 40], [0, 150], [350, 40], [0, -140]),
  ZIMO_QINGYISE_ANIM_OFFSET: points([50, -80], [0, 0], [-45, -70], [0, -50]),
};
