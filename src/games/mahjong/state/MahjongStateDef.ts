/** How far a hand is, and a player in it. */
export enum MahjongStateDef {
  STATUS_NONE = 0,
  STATUS_PREPARE = 1,
  STATUS_GAMEBEGIN = 1 << 1,
  STATUS_CONFIRM_DEALER = 1 << 2,
  /** The tiles are dealt. */
  STATUS_OPENDOOR = 1 << 3,
  STATUS_EXCHANGED_TILE = 1 << 4,
  STATUS_FIXED_MISSING = 1 << 5,
  STATUS_PIAOFEN = 1 << 6,
  STATUS_CHECK_BAIPAI = 1 << 7,
  STATUS_ACTION_WAIT = 1 << 8,
  /** The player looks at what he would wait for. */
  STATUS_CHECK_TING = 1 << 9,
  /** Of a player: he has called ting. */
  STATUS_REPORT_TING = 1 << 10,
  /** Of a player. */
  STATUS_WIN = 1 << 11,
  /** The result is on show. */
  STATUS_RESULT = 1 << 12,
  STATUS_HANDOVER = 1 << 13,
  STATUS_ROUND_TIMEOUT = 1 << 14,
  /** The result is known. */
  STATUS_RESULT_DATA = 1 << 15,
}
