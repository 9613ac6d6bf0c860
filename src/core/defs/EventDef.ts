import { eventsApart } from './eventsApart';

/** The state of the game server's socket, `param` of `EventId.NET_STATE_CHANGE`. */
export enum WssState {
  OPEN = 1,
  CLOSE = 2,
  RECONNECT = 3,
  NEED_MANUL_FIX = 4,
  ERROR = 5,
  SLOW = 6,
  CALL_WSS_CLOSE = 7,
  DISCONNECT = 8,
}

export interface NetStateChange {
  param: WssState;
  /** The socket's own event; none with `CLOSE`. */
  data?: unknown;
}

/** How far a channel's login has come. */
export enum LoadingState {
  LOGIN_SUCCESS = 1,
  LOGIN_FAIL = 2,
  REQUIRE_PRIVACY_AUTHORIZE_SUCCESS = 3,
  REQUIRE_PRIVACY_AUTHORIZE_FAIL = 4,
  GET_SETTING_USER_INFO_SUCCESS = 5,
  GET_SETTING_USER_INFO_FAIL = 6,
  GET_USER_INFO_SUCCESS = 7,
  GET_USER_INFO_FAIL = 8,
  CLICK_GET_USER_INFO_TIPS = 9,
}

/** The payload of `EventId.LOADING_STATE_CHANGE`. */
export interface LoadingStateChange {
  state: LoadingState;
  /** The step that failed: "nativeCall", "channel", "parseResult", "server" or the platform's own word. */
  stage?: string;
  detail?: string;
  /** Of a failure: a number, -1 when there is none. Of a success: the platform's login code. */
  code?: number | string;
  provider?: 'wechat' | 'apple';
  userInfo?: { nickName: string; avatarUrl: string };
}

/** Names of client events on the message bus. Server messages travel under their own full names. */
export const EventId = {
  NET_STATE_CHANGE: 'wssstatechange',
  LOADING_STATE_CHANGE: 'loadingstatechange',
  HANDSHAKE_SUCCESS: 'handshake_success',
  START_CLIENT_ACK: 'startclientex_ack_msg',
  TABLE_STATE: 'table_state',
  HAND_RESULT: 'hand_result',
  SIGNUP_COND_ACK_MSG: 'signcond_ack_msg',
  INSUFFICIENT_BALANCE_MSG: 'insufficient_balance_msg',
  PLAYER_BALANCE_HIGH_MSG: 'player_balance_high_msg',
  EMOTE_ACK_MSG: 'emote_ack_msg',

  // Posted again for the views: listen to `convertMsg2ViewMsg` of these.
  ENTER_MATCH_ACK: 'entermatch_ack_msg',
  BEGIN_HAND_ACK: 'beginhand_ack_msg',
  HAND_OVER_ACK: 'handover_ack_msg',
  HISTORY_BEGIN_ACK: 'historymsgbegin_ack_msg',
  HISTORY_END_ACK: 'historymsgend_ack_msg',
  REST_ACK: 'rest_ack_msg',
  CONTINUE_ACK: 'continue_ack_msg',
  ENTER_ROUND_ACK: 'enterround_ack_msg',
  RULER_INFO_EX_ACK: 'rulerinfoex_ack_msg',
  HEMATINIC_ACK: 'hematinic_ack_msg',
  TIP_MSG_ACK: 'tipmsg_ack_msg',
  GET_EXPRESSION_ACK: 'getExpressionAck',
  FDTABLE_GET_TABLE_RULE_ACK: 'fdtable_get_table_rule_ack',
  GAME_FD_TABLE_ONE_MORE_GAME: 'game_fdtable_one_more_game',

  // Heard on the second bus, `systemEvent`.
  QUERY_TABLE_NUM_ACK: 'querytablenum_ack_msg',
  GAME_COUNT_UPDATE_MSG: 'game_count_update_msg',
  MATCH_WIN_STREAK_COUNT_UPDATE: 'match_win_streak_count_update',
  MATCH_SELF_RANK_UPDATE: 'match_self_rank_update',
  TABLE_COUNT_UPDATE_MSG: 'table_count_update_msg',

  ...eventsApart,
} as const;

declare module '../bus/News' {
  interface News {
    [EventId.NET_STATE_CHANGE]: NetStateChange;
    [EventId.LOADING_STATE_CHANGE]: LoadingStateChange;
    [EventId.HANDSHAKE_SUCCESS]: [];
    [EventId.START_CLIENT_ACK]: [];
    [EventId.TABLE_STATE]: [];
    [EventId.HAND_RESULT]: [];
    /** Of these games. Without one they are for whoever has asked. */
    [EventId.SIGNUP_COND_ACK_MSG]: [gameTypes: readonly string[]];
    [EventId.INSUFFICIENT_BALANCE_MSG]: [];
    [EventId.PLAYER_BALANCE_HIGH_MSG]: [];
  }
}
