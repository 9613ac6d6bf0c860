/**
 * A view locks its game's message queue for an animation that the next server message must wait for, and
 * unlocks it with the same payload, the hold bit, when that ends.
 */
export const GameMsgEvents = {
  GAME_LOCK_MSG: 'game_lock_msg',
  GAME_UNLOCK_MSG: 'game_unlock_msg',
  GAME_HIDE_LOCK_MSG: 'game_hide_lock_msg',
  GAME_HIDE_UNLOCK_MSG: 'game_hide_unlock_msg',
  GAME_CLEAR_LORDSEQ: 'game_clear_lordseq',
  BAOHUANG_LOCK_MSG: 0,
} as const;

// @others

export const GameMsgEventTypes = {
  TYPE_LORD: 'type_lord',
  TYPE_HLLORD: 'type_hllord',
  TYPE_BAOHUANG: 'type_baohuang',
  TYPE_RUNFAST: 'type_runfast',
} as const;

/**
 * The requests stand first, followed by what comes back. Always go through the keys, because a
 * value can't be worked out from its key: `LORD_KICK_OVER_ACK` is "lord_operate_result_ack".
 * Sender and listener meet only if both use the same string, so a value changed here must not stay
 * written out as a literal elsewhere.
 */
export const LordMsgEvents = {
  LORD_FORCE_CALL_REQ: 'lord_force_call_req',
  LORD_CALL_SCORE_REQ: 'lord_call_score_req',
  LORD_KICK_REQ: 'lord_kick_req',
  LORD_TAKEOUT_REQ: 'lord_takeout_req',
  LORD_UN_TRUST_REQ: 'lord_un_trust_req',
  LORD_GIVE_UP_REQ: 'lord_give_up_req',
  LORD_WAIT_CLIENT_READY_ACK: 'lord_wait_client_ready_ack',
  LORD_CALL_SCORE_ACK: 'lord_call_score_ack',
  LORD_TAKEOUT_CARD_ACK: 'lord_takeout_card_ack',
  LORD_TRUST_ACK: 'lord_trust_ack',
  LORD_INITCARD_ACK: 'lord_initcard_ack',
  LORD_INIT_BOTTOMCARD_ACK: 'lord_init_bottomcard_ack',
  LORD_ALREADY_BOTTOMCARD_ACK: 'lord_already_bottomcard_acl',
  LORD_RESULT_ACK: 'lord_result_ack',
  LORD_TIP_MSG_ACK: 'lord_tip_msg_ack',
  LORD_EMPTY_ACK: 'lord_empty_ack',
  LORD_CHANGE_TAKEOUT_TIME_ACK: 'lord_change_takeout_time_ack',
  LORD_CHANGE_INFO_ACK: 'lord_change_info_ack',
  LORD_NICK_NAME_ACK: 'lord_nick_name_ack',
  LORD_FORCE_CALL_ACK: 'lord_force_call_ack',
  LORD_FORCE_CALL_SHOWCARD_ACK: 'lord_force_call_showcard_ack',
  LORD_FORCE_DECLARE_LOAD_ACK: 'lord_force_declare_lord_ack',
  LORD_UPDATE_MULTI_ACK: 'lord_update_multi_ack',
  LORD_GAME_START_ACK: 'load_game_start_ack',
  LORD_START_KICK: 'load_operate_start_ack',
  LORD_KICK_ACK: 'lord_kick_ack',
  LORD_KICK_OVER_ACK: 'lord_operate_result_ack',
} as const;

/**
 * Requests only. The values end in "_req_msg" and run words together that the keys separate:
 * `HLLORD_PUT_CARDS_REQ` is "hllord_putcards_req_msg". Two entries are easily mixed up:
 * `HLLORD_GIVE_UP_REQ` is "hllord_giveup_req_msg", while `HLLORD_LORD_GIVE_UP_REQ` is
 * "hllord_lordgiveup_req_msg", a different event.
 */
export const HLLordMsgEvents = {
  HLLORD_DISPATCH_COMPLETE_REQ: 'hllord_dispatchcomplete_req_msg',
  HLLORD_SHOW_CARDS_REQ: 'hllord_showcards_req_msg',
  HLLORD_CALL_LORD_REQ: 'hllord_calllord_req_msg',
  HLLORD_ROB_LORD_REQ: 'hllord_roblord_req_msg',
  HLLORD_DECLARE_LORD_COMPLETE_REQ: 'hllord_declarelordcomplete_req_msg',
  HLLORD_DOUBLE_REQ: 'hllord_double_req_msg',
  HLLORD_PUT_CARDS_REQ: 'hllord_putcards_req_msg',
  HLLORD_TRUST_IN_REQ: 'hllord_trustin_req_msg',
  HLLORD_GIVE_UP_REQ: 'hllord_giveup_req_msg',
  HLLORD_LORD_CLIENT_READY_REQ: 'hllord_lordclientready_req_msg',
  HLLORD_LORD_GIVE_UP_REQ: 'hllord_lordgiveup_req_msg',
  HLLORD_SELECT_BOTTOM_REQ: 'hllord_selectbottom_req_msg',
} as const;

/**
 * Requests only, and here each value is its key in lower case; a new entry should keep to that.
 * The prefix keeps them apart from similar requests of the other maps: "baohuang_kick_req" is not
 * "lord_kick_req". `as const` keeps the literal types, so a misspelt key or value is caught when
 * compiling.
 */
export const BaoHuangMsgEvents = {
  BAOHUANG_DETERMINE_EMPER_OR_REQ: 'baohuang_determine_emper_or_req',
  BAOHUANG_DETERMINE_GUARD_OPPOSE_REQ: 'baohuang_determine_guard_oppose_req',
  BAOHUANG_KICK_REQ: 'baohuang_kick_req',
  BAOHUANG_DISCARD_REQ: 'baohuang_discard_req',
  BAOHUANG_TRUST_REQ: 'baohuang_trust_req',
  BAOHUANG_CHECK_TIME_OUT_REQ: 'baohuang_check_time_out_req',
  BAOHUANG_WATCH_PLAYER_REQ: 'baohuang_watch_player_req',
  BAOHUANG_OPEN_GUARD_BOARD_REQ: 'baohuang_open_guard_board_req',
  BAOHUANG_FEEL_REQ: 'baohuang_feel_req',
  BAOHUANG_GUESS_REQ: 'baohuang_guess_req',
} as const;
