/** Keys of the device's storage. */
export const ScopeUserInfo = 'ScopeUserInfo';
/** The organisation whose tournaments the player was invited to. */
export const DiyOrgId = 'DiyOrgId';
/** The token that signs the player in again after a restart. */
export const AppLoginToken = 'app_login_token';
/** What may have been paid and isn't delivered, with the stores' proofs. */
export const PendingPurchases = 'pending_purchases';
/** A guest's account. All guests share one password, so whoever has it can sign in as the guest. */
export const GuestAccountKey = {
  WEB: 'default_account_unique_id',
  OFFICIAL: 'official_account_unique_id',
} as const;

export const LocalStorageKey = {
  FISH_TOKEN: 'fish_jwt_token',
  RUNFAST_FIRST_GAME: 'runfast_first_game',
  GAMELIVE_POP_ONEDAY: 'gamelive_pop_oneday',
  FESACT_SNOW_ADVERT: 'fesact_snow_advert',
  FESACT_REWARD_POINT: 'fesact_reward_point',
  FESACT_MAYDAY_ADVERT: 'fesact_mayday_advert',
  FESACT_INVITE_NEW: 'fesact_invite_new_',
  FESACT_INVITE_OLD: 'fesact_invite_old_',
  FESACT_BE_INVITE_TIP: 'fesact_be_invite_tip_',
  FESACT_BE_INVITE_TIP_OLD: 'fesact_be_invite_tip_old_',
  FESACT_GUIDE_STATE: 'fesact_guide_state',
  SPRING_BAG_REWARD_POINT: 'spring_bag_reward_point',
  SPRING_BAG_POP_ONEDAY: 'spring_bag_pop_oneday',
  STORE_DESC_VIEW: 'store_desc_view',
  AUTHORIZATION_PROMPT_FRIEND: 'authorization_prompt_friend',
  AUTHORIZATION_CUSOM_MATCH: 'authorization_cusom_match',
  TOURNAMENT_WAIT_TEAM_INFO_TIPS: 'tournament_wait_team_info_tips',
  OPEN_CHARGE_EXTRA_ACTIVITY_TIME: 'open_charge_extra_activity_time',
  AUTHORIZATION_PROMPT_FRIEND_VOICE: 'authorization_prompt_friend_voice',
  YCYZ_N_QRCODE: 'ycyz_{$}_qrcode',
  CM_SHARE_VIEW_CLOSE_TIP: 'cm_share_view_close_tip',
  CM_AUZ_APPLY_TIME: 'cm_auz_apply_time',
  ZYZ_MATCH_RCORD: 'zyz_match_rcord',
} as const;
