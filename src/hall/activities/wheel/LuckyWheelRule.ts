/*
 * Ties the shared activity rule to the lucky wheel and answers yes whenever it is asked about a
 * refresh.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { BaseActivityRule } from '../BaseActivityRule';

export class LuckyWheelRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEYS = { GAME_CHANCE: 'game_chance', VIDEO_CHANCE: 'video_chance' };
  readonly activityId = ActivityId.LUCKY_WHEEL;

  override needRefresh(): boolean {
    return true;
  }
}
