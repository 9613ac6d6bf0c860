import { type ActivityId, ActivityStatus, RewardStatus } from '../../core/defs/ActivityDef';
import { host } from '../../host/host';
import type { Reply } from '../../net/replies/Schema';
import type { ScreenName } from '../../ui/screens';
import { type ActivityConfig, getActivityCfgById } from './ActivityCfg';

/** What is known of an activity. Its own data, the last panel mostly, is empty until a window asks for it. */
export interface ActivityData<Panel extends object = object> {
  activityId: ActivityId;
  data: Partial<Panel>;
  /** Of the last list. */
  status: ActivityStatus;
  /** Milliseconds of the device clock; 0: never. */
  lastUpdateTime: number;
}

/** An activity's entry in the server's list. */
export type ActBrief = Reply<'cproto.ActsListAck'>['acts'][number];

/**
 * How an activity behaves while no window of it is open. A brief is missing where the server's list hasn't come, or
 * doesn't name the activity.
 */
export abstract class BaseActivityRule {
  abstract readonly activityId: ActivityId;
  /** Whether its data should be fetched anew. Without it they hold for five minutes. */
  needRefresh?(data: ActivityData): boolean;

  _getActivityConfig(): ActivityConfig | undefined {
    return getActivityCfgById(this.activityId);
  }
  isActivityValid(_data: ActivityData, _brief?: ActBrief): boolean {
    return this._getActivityConfig()?.enabled ?? false;
  }
  isActivityVisible(data: ActivityData, brief?: ActBrief): boolean {
    return this.isActivityValid(data, brief) && this._getActivityConfig()!.showInActivityList;
  }
  /** Whether the lobby opens its window by itself. */
  shouldShowPopup(_data: ActivityData, _brief?: ActBrief): boolean {
    return false;
  }
  getPopupPrefabName(_data: ActivityData, _brief?: ActBrief): ScreenName | undefined {
    return this._getActivityConfig()?.prefabName;
  }
  /** For the registry's own answer. The screens' dots show what the server's list says can be claimed. */
  shouldShowRedDot(status: ActivityStatus, _data: ActivityData): boolean {
    return status === ActivityStatus.CAN_CLAIM_REWARD;
  }
  /** @others */
  initActivityData(): ActivityData {
    return { ...unknownActivity(this.activityId), lastUpdateTime: host.now() };
  }
  getRewardStatus(_data: ActivityData, _key: string): RewardStatus {
    return RewardStatus.NOT_ACHIEVED;
  }
  canClaimReward(data: ActivityData, key: string): boolean {
    return this.getRewardStatus(data, key) === RewardStatus.CAN_CLAIM;
  }
  claimReward(data: ActivityData): ActivityData {
    return { ...data };
  }
  syncStatusFromServer(data: ActivityData, status: ActivityStatus): ActivityData {
    data.status = status;
    return data;
  }
  /** The record to keep after a window has told how far the player is. */
  updateProgress(data: ActivityData, _progress: object): ActivityData {
    return data;
  }
  /** The record to keep after the server has paid a reward. */
  onRewardClaimed(data: ActivityData, _ack: object): ActivityData {
    return data;
  }
}

export const unknownActivity = (activityId: ActivityId): ActivityData => ({
  activityId,
  data: {},
  status: ActivityStatus.NOT_ACTIVATED,
  lastUpdateTime: 0,
});

/** There is something left to claim, as far as the server has said anything. */
export const isOpen = (brief?: ActBrief): boolean =>
  !brief || [ActivityStatus.CAN_CLAIM_REWARD, ActivityStatus.PARTIALLY_CLAIMED].includes(brief.status);
