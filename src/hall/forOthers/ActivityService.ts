/*
 * Forwards calls to the single activityMgr and keeps no state of its own, so its callers share one
 * registry without importing the manager. getRewardStatuses is the one method that builds
 * something: it asks for the keys one by one and returns a new Map.
 */
import type { ActivityId, RewardStatus } from '../../core/defs/ActivityDef';
import { activityMgr } from '../activities/ActivityMgr';
import type { ActivityData, BaseActivityRule } from '../activities/BaseActivityRule';

/** The registry as windows that are built apart see it. */
export const ActivityService = {
  getActivityData: (id: ActivityId): ActivityData => activityMgr.getActivityData(id),
  getRule: (id: ActivityId): BaseActivityRule | undefined => activityMgr.getRule(id),
  getRewardStatus: (id: ActivityId, key: string): RewardStatus => activityMgr.getRewardStatus(id, key),
  // A key that occurs twice is asked for twice but fills one entry, and no keys give an empty Map.
  getRewardStatuses: (id: ActivityId, keys: readonly string[]): Map<string, RewardStatus> =>
    new Map(keys.map((key) => [key, activityMgr.getRewardStatus(id, key)])),
  canClaimReward: (id: ActivityId, key: string): boolean => activityMgr.canClaimReward(id, key),
  claimReward: (id: ActivityId, _key: string): void => activityMgr.claimReward(id),
  updateProgress: (id: ActivityId, progress: object): void => activityMgr.updateProgress(id, progress),
};
