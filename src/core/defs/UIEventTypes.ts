/** Events between the hall's views. */
export const UIEventIds = {
  ON_EVENT_SCROLL_BTN: 'on_event_scroll_btn',
  TOURNEY_RESULT_PANEL_SHOW_HIDE: 'tourney_result_panel_show_hide',
  RESULT_SHARE_VIDEO_SUCCESS: 'result_share_video_success',
  EVENT_FROM_GAME: 'event_from_game',
  ON_HIDE_TV_BOX_PANEL: 'on_Hide_tv_box_panel',
  MAIN_HALL_SCENE_START_MOVE_OPEN: 'main_hall_scene_start_move_open',
  MAIN_HALL_SCENE_START_MOVE_CLOSE: 'main_hall_scene_start_move_close',
  FULL_VIEW_MOVE_PROCESS: 'full_view_move_process',
  FD_ROOM_VIEW_CLICK_PLAYER: 'fdroom_view_cliick_player',

  // @others
  PLAYER_UPDATE_FIRST_SHARE_REWARD: 'player_get_first_share_reward',
  DELETE_EMAIL: 'delete_email',
  OPEN_VIEW_EVENT: 'open_view_event',
  NEWUSER_GIFT_TASK_UPDATE_EVT: 'newuser_gift_task_update_evt',
  GM_EVENT_ADD_IMG: 'gm_event_add_img',
  GM_EVENT_DEL_IMG: 'gm_event_del_img',
  SHOW_10_YUAN_PJN_ANIMA: 'show_10_yuan_pjn_anima',
  SHOW_OR_HIDE_10_YUAN_PJN: 'show_or_hide_10_yuan_pjn',
  GET_10YUAN_FRAM_IN_PJN: 'get_10yuan_fram_in_pjn',
  SYNC_ADD_DESK_MSG: 'sync_add_desk_msg',
  RECHARGE_TASK_GET_REWARD_STATE: 'recharge_task_get_reward_state',
  CALL_FEE_TASK_STATE_CHANGE_EVT: 'call_fee_task_state_change_evt',
  CALL_FEE_FRAG_CHANGE_EVT: 'call_fee_frag_change_evt',
  SHOW_MAIN_HALL: 'show_main_hall',
  HIDE_MAIN_HALL: 'hide_main_hall',
  ON_SHOW_REVIVE_PANEL: 'on_show_revive_panel',
  PLAY_PROMOT_PLAYER_ANIMATION: 'play_promot_player_animation',
  BILLION_UPDATE_RANK_LIST: 'billion_update_rank_list',
  CALL_FEE_EVERY_DAY_AWARD_ANI_EVT_IN_ACT: 'call_fee_every_day_award_ani_evt_in_act',
  DRAW_VIEW_QUIT_EVT: 'draw_view_quit_evt',
  FD_PLAY_RECORD: 'fd_play_record',
  FD_STOP_PLAY_RECORD: 'fd_stop_play_record',
  FD_RECORD_COMPLETE: 'fd_record_complete',
  FULL_VIEW_MOVE_COMPLETE: 'full_view_move_complete',
  SUCCESS_GET_NEW_REWARD_ITEM: 'success_get_new_reward_item',
  TT_SUCCESS_RECORD_VIDEO: 'tt_success_record_video',
  HALLSCENE_MAIN_VIEW_START_ANIMA: 'hallscene_main_view_start_anima',
  REFRESH_SUGGEST_FAN: 'refresh_suggest_fan',
  SET_SUGGEST_FAN_VIS: 'set_suggest_fan_vis',
  START_SPINE_LOAD: 'start_spine_load',
  SUCCESS_SPINE_LOAD: 'successs_spine_load',
  PLAY_SPINE_START: 'play_spine_start',
  PLAY_SPINE_COMPLETE: 'play_spine_complete',
  GET_SKY_RED_REWARD: 'get_sky_red_reward',
  GAME_CHANGE_REPLAY: 'game_change_replay',
  FDROOM_QUERY_ROOM_FAIL: 'fdroom_query_room_fail',
  RECHARGE_DRESS_SUCCESS: 'recharge_dress_success',
  CLICK_HALL_SCENE_BTN: 'click_hall_scene_btn',
  REFRESH_GROUP_VIEW: 'refresh_group_view',
} as const;

/** Card-type effects. @others */
export const AnimId = {
  ANIM_PLANE: 'anim_plane',
  ANIM_SHUNZI: 'anim_shunzi',
  ANIM_BOOM: 'anim_boom',
  ANIM_JOKER_BOOM: 'anim_joker_boom',
  ANIM_TONG_TIAN_SHUN: 'anim_tong_tian_shun',
  ANIM_SPRING: 'anim_spring',
  ANIM_BIG_CARD: 'anim_big_card',
  ANIM_LIANDUI: 'anim_liandui',
} as const;

/**
 * A set value is truthy because the numbering starts at 1, so it can't be mistaken for an absent
 * one or for 0. Being a numeric enum, it also maps back at run time: `ScrollBtnEvent[1]` gives
 * `'FS_ROLE_BTN_1'`.
 */
export enum ScrollBtnEvent {
  FS_ROLE_BTN_1 = 1,
}

/** Which way the lobby slides when a full-screen view comes in. */
export enum HallSceneMoveDirType {
  /**
   * Left and right are each other's negation, so turning the sign turns the direction, and a value
   * can serve as a factor: a distance of 100 becomes 100, 0 or -100. Left is the positive one, so
   * such a product runs against an x axis that grows to the right. Renumbering the members would
   * break both uses.
   */
  eHSMDT_LEFT = 1,
  /**
   * Zero is falsy: compare with this member explicitly, since a plain truth test can't tell the
   * middle from a direction that is missing.
   */
  eHSMDT_MID = 0,
  eHSMDT_RIGHT = -1,
}
