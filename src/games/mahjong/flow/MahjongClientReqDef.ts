/** What a view asks for, as `requestId` of `MJE_CLIENT_REQUEST_ACTION`. */
export enum MahjongClientReqDef {
  /** With `step`: how far the deal is; 0 ends it. */
  MJE_REQ_DISPATCH = 2001,
  MJE_REQ_DISCARD = 2002,
  /** With `chiId`: the lowest tile of the run. */
  MJE_REQ_CHI = 2003,
  MJE_REQ_PENG = 2004,
  /** With `gangId` and `gangtype`. */
  MJE_REQ_GANG = 2005,
  MJE_REQ_HU = 2006,
  MJE_REQ_CALL = 2007,
  MJE_REQ_PASS_ACTION = 2008,
  /** Show the buttons of the server's request again. */
  MJE_REQ_CANCEL = 2009,
  /** With `tingTileId`: which tiles the hand would wait for without it. */
  MJE_REQ_CHECK_TING = 2010,
  MJE_REQ_CANCEL_CHECK_TING = 2011,
  MJE_REQ_REFRESH_VISUAL_TILE_POOL = 2012,
  MJE_REQ_CLEAR_TILE_POOL = 2014,
  MJE_REQ_CHECK_BAI = 2015,
  MJE_REQ_CHITING = 2016,
  MJE_REQ_PENGTNG = 2017,
  MJE_REQ_EXCHANGE_SELECT = 8109,
  /** With `color`: the suit. */
  MJE_REQ_FIX_MISSING = 8110,
}

/** What `GAME_HINT_MSG` says, as its `hintType`. */
export enum MahjongHintDef {
  HINT_TYPE_NULL = 0,
  /** Who lets a win pass can't win on that tile before his next draw. */
  HINT_TYPE_GUOSHOUHU = 100,
  HINT_TYPE_MIN = HINT_TYPE_GUOSHOUHU,
  /** The own player deals. */
  HINT_TYPE_BANKER = 101,
  HINT_TYPE_HUN = 102,
  HINT_TYPE_DEAD_HU = 103,
  HINT_TYPE_QINGKONG = 104,
  HINT_TYPE_CHEAT_WARN = 105,
  HINT_TYPE_PAO = 106,
  HINT_TYPE_HUAZHU = 107,
  /** As with a win, for a triplet. */
  HINT_TYPE_GUOSHOUPENG = 108,
  HINT_TYPE_MAX = HINT_TYPE_GUOSHOUPENG,
}
