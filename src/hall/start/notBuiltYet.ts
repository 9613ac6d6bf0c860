import { activitySystem } from '../../net/systems/ActivitySystem';
import { openScreen } from '../util/openScreen';

// Stand-ins for parts of the program that are still to come: friend rooms and activities. Whoever builds one
// of them replaces its imports and deletes it here.

export const friendRoomSystem = { Init: (): void => {} };

export const activityInit = { init: (): void => {} };

export enum ActivityId {
  ICE_BREAKER = 3,
  LUCKY_WHEEL = 6,
  SHARE_RED_PACKET = 7,
  LUCKY_SIGN = 8,
  MEAL_CHECKIN = 9,
  WEEKLY_CHECKIN = 10,
  DAILY_TASK = 13,
}

export enum ActivityStatus {
  NOT_ACTIVATED = 0,
  CAN_CLAIM_REWARD = 1,
  PARTIALLY_CLAIMED = 2,
  FULLY_CLAIMED = 3,
}

export const activityDataService = { fetchActivityList: (): void => activitySystem.ActsListReq() };

export const activityPopupMgr = { checkAndShowPopups: (): void => {} };

export const bankruptGiftPopupController = {
  /** False: no gift waits, and `done` is never called. */
  tryShowPendingOnHall: (_done: () => void): boolean => false,
  cancelHallFlow: (): void => {},
};

export const openPokerFdCreatePanel = (): void => openScreen({ name: 'FdCreatePanel.prefab' });
