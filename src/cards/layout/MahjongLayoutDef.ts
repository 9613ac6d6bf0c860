/** What a tile on the table is doing; with its side and slot this says all about how it's drawn. */
export enum TileState {
  TILE_STATE_STAND = 1,
  /** In a meld. */
  TILE_STATE_SHOWGROUP = 2,
  /** Of a hand, laid open. */
  TILE_STATE_LAY = 3,
  /** Of a hand, laid face down. */
  TILE_STATE_COVERED = 4,
  TILE_STATE_DISCARD = 5,
  TILE_STATE_WALL = 6,
  /** In a list of winning tiles. */
  TILE_STATE_TING = 7,
  /** A hand was won with it. */
  TILE_STATE_HU = 8,
  /** The enlarged copy of the latest discard. */
  TILE_STATE_BIG_DISCARD = 9,
}

export const MAX_HU_TILE_COUNT_LINE = 6;
export const MAX_HAND_TILE_COUNT = 14;
export const MAX_PENG_TILE_COUNT = 12;
/** Discards in a row, at the bottom and opposite, and at the sides. */
export const MAX_DISCARD_TILE_FACE = 9;
export const MAX_DISCARD_TILE_SIDE = 9;

/** Why a tile is tinted. */
export enum MaskType {
  /** None of its kind is left. */
  MASK_TYPE_ENABLE = 1,
  /** Like the tile under the finger. */
  MASK_TYPE_DISCARD = 2,
  /** Several players have won with it. */
  MASK_TYPE_YIPAOSHUANGXIANG = 3,
  /** Wild. */
  MASK_TYPE_HUN = 4,
  /** The claimed tile of a run on offer. */
  MASK_HANDSELECT_SAME = 5,
  MASK_TYPE_PAO = 6,
}
