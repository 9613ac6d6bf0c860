/** Events between the views of a table, by the numbers under which they travel on the bus. */
export enum MahjongEventDef {
  /** Draw the background of a mahjong table anew. */
  MJE_UPDATE_TABLE_BACKGROUND = 2008,
  /** Draw a mahjong table anew. */
  REFRESH_PLAYVIEW = 2010,
  /** A result window covers the table. */
  GAME_LAND_RESULT_OPEN = 6013,
  /** `{ prefabName }`: a result window has finished appearing; what waited for that may open. */
  GAME_SETTLEMENT_DISPLAY_READY = 6014,
  /** `{ side, show }`: an effect takes a seat's player away, and brings him back. */
  GAME_CHARACTOR_STATE = 7008,
  /** The own player has sent an emotion. */
  GAME_SEND_EMOJI = 7020,
  /** With the atlas of the present tile backs. */
  REFRESH_TILE_BG = 8007,
  /** Close the players' cards. */
  HIDE_EMOTIONSEND = 8009,
  /** Clear the table for another game. */
  CUSTOM_MATCH_CLEAR = 8010,
  /** Draw the tiles anew. */
  REFRESH_MAHJONG_TILE = 8099,
}
