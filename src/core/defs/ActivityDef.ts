/** What the server calls each activity. */
export enum ActivityId {
  BANKRUPT_GIFT = 1,
  SPECIAL_GIFTPACK = 2,
  ICE_BREAKER = 3,
  INVITE_GIFT = 4,
  NEW_USER_LOGIN = 5,
  LUCKY_WHEEL = 6,
  PIGGY_BANK = 11,
  SUPER_MEMBER = 104,
  SHARE_RED_PACKET = 7,
  LUCKY_SIGN = 8,
  MEAL_CHECKIN = 9,
  WEEKLY_CHECKIN = 10,
  GREEN_NOTICE = 105,
  DAILY_TASK = 13,
  NEW_USER_GIFT = 14,
}

/** How far the signed-in player is with an activity, as the server says. */
export enum ActivityStatus {
  NOT_ACTIVATED = 0,
  CAN_CLAIM_REWARD = 1,
  PARTIALLY_CLAIMED = 2,
  FULLY_CLAIMED = 3,
}

/** Of one reward of an activity. */
export enum RewardStatus {
  NOT_ACHIEVED = 0,
  CAN_CLAIM = 1,
  CLAIMED = 2,
}
