/** Events of the hall. Named only: nothing posts or hears them. */
export const HallEventId = {
  PRODUCT_ITEM_CLICK: 'product_item_click',
  CLOSE_VIEW_EVT: 'CLOSE_VIEW_EVT',
  OPEN_RECONNECT_EVT: 'open_reconnect_evt',
  INIT_CONFLICT_EVT: 'init_conflict_evt',
  OPEN_CHARGE_VIEW_EVT: 'open_charge_view_evt',
  RECONNECT_SUCCESS_EVT: 'RECONNECT_SUCCESS_EVT_evt',
  CLICK_ACTIVITY_MATCH_EVT: 'click_activity_match_evt',
  CHOOSE_ENTRYFEE_EVT: 'choose_entryfee_evt',
  FREE_SIGNUPVIEW_CLOSE_EVT: 'free_signupview_close_evt',
  UPDATE_DAILY_TASK_EVT: 'update_daily_task_evt',
  OPEN_PLAYER_INFO_EVT: 'open_player_info_evt',
  OPEN_BAG_EVT: 'open_bag_evt',
  OPEN_REAL_AUTH_EVT: 'open_real_auth_evt',
  RECONN_WS_EVT: 'reconn_ws_evt',
  LOADING_STATE_TIPS_EVT: 'loading_state_tips_evt',
  FREE_MATCH_CFG_REQ_EVT: 'free_match_cfg_req_evt',
  FREE_MATCH_CFG_FINISH_EVT: 'free_match_cfg_finish_evt',
  OPEN_MATCH_ZONE_EVT: 'open_match_zone_evt',
  OPEN_FD_TABLE_EVT: 'open_fd_table_evt',
  LOADING_STATE_CHANGE_EVT: 'loading_state_change_evt',
  CUSTOM_START_CLIENT_EVT: 'custom_start_client_evt',
  HALL_SCENE_OPEN_EVT: 'hall_scene_open_evt',
  LORD_OPEN_FD_TABLE_EVT: 'lord_open_fd_table_evt',
  LOTTERY_DRAW_VIEW_CLOSE_EVT: 'lottery_darw_view_close_evt',
  GAME_VIEW_LOAD_FINISH_EVT: 'GAME_VIEW_LOAD_FINISH_EVT',
  GO_BACK_HALL_EVT: 'go_back_hall_evt',
  PRODUCT_LIST_LOAD_FINISH: 'product_list_load_finish',
} as const;

/**
 * Signing up is 0 and thus falsy, so a plain truth test can't tell it from a missing type; compare
 * with the member instead.
 */
export enum OPEN_STORE_TYPE {
  SIGNUP_FEEITEM = 0,
  BOTTOM_PANEL = 1,
}

/**
 * Consecutive numbers, not bits, in spite of the name: 1 | 2 is 3, which is `MATCH_ZONE`. Compare
 * them for equality and don't combine them; a fourth member that went on with 4 wouldn't change
 * that.
 */
export enum HALL_VIEW_FLAG {
  PLAYER_INFO_VIEW = 1,
  STORE_VIEW = 2,
  MATCH_ZONE = 3,
}
