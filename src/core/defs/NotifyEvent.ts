/** Events of the friend rooms and the mahjong table. */
export const NotifyEvent = {
  HIDE_FANPAI_LAYER: 'hide_fanpai_layer',
  REFRESH_FD_TRUST: 'refresh_fd_trust',
  HIDE_ONLINE_STATE: 'hide_online_state',
  FRIEND_ROOM_GAME_SAVE: 'friend_room_game_save',
  FRIEND_ROOM_TOGGLE_CHANGE: 'friend_room_toggle_change',
  FRIENDNODE_CHANGE: 'friendNode_change',
  FRIENDNODE_UPDATEROOMPLAYERS: 'friendNode_updateRoomPlayers',

  // @others
  Scene_Enter: 'Scene_Enter',
  Net_Connect_Finish: 'Net_Connect_Finish',
  Net_Connect_Error: 'Net_Connect_Error',
  GET_FREE_REWARD_CONFIG: 'get_free_reward_config',
  CHANGE_ROLE_PAGE: 'change_role_page',
  HIDE_FRIEND_INFO: 'hide_friend_info',
  REVIVE_TIP_NOTIFY: 'revive_tip_notify',
  GO_TO_TASK1: 'go_to_task1',
  GO_TO_TASK2: 'go_to_task2',
  GO_TO_TASK3: 'go_to_task3',
  GO_TO_FINISHED: 'go_to_finished',
  GO_TO_STARTED: 'go_to_started',
  FRIEND_ROOM_GAME_CHANGE: 'friend_room_game_change',
  CM_GAME_CHANGE: 'cm_game_change',
  CM_TOGGLE_CHANGE: 'cm_toggle_change',
  SWITCH_FRONT: 'switch_front',
  MOREGAME_CHANGE: 'moregame_change',
} as const;
