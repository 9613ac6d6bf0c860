/** Events of the match list and the friend-room screens. */
export const MahjongUIEvent = {
  EVENT_EXIT_MATCHVIEW: 'event_exit_matchview',
  MATCH_SELECT_ZONE: 'match_select_zone',
  FRIEND_CREATE_SELECT_GAME: 'friend_create_select_game',
  FRIEND_ROOM_SELEC_GAME: 'friend_room_selec_game',
  REFRESH_GAME_PROMOTION: 'refresh_game_promotion',

  // @others
  Clean_Game: 'MahjongUIEventClean_Game',
  EVENT_FROM_GAME: 'MahjongUIEventEvent_From_Game',
  ADDMINI_STATE: 'MahjongUIEventAdd_Mini_State',
  FLYFRAM: 'MahjongUIEventflyfram',
  FRIEND_ROUND_RESULT_SELECT_PLAYER: 'friend_round_result_select_player',
  FRIEND_ROOM_SELCT_LIST_CHANGE: 'friend_room_selec_list_change',
  FRIEND_ROUND_RESULT_CHANGE_SCORE: 'friend_round_result_change_score',
  EVENT_ENTER_MATCHVIEW: 'event_enter_matchview',
  HALL_FLYFRAM: 'hall_flyfram',
} as const;
