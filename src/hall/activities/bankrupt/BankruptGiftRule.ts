import { ActivityId } from '../../../core/defs/ActivityDef';
import { BaseActivityRule } from '../BaseActivityRule';

/** The offer opens by a way of its own: see `BankruptGiftPopupController`. */
export class BankruptGiftRule extends BaseActivityRule {
  /** How long the offer holds, in milliseconds. */
  static readonly GIFT_VALID_DURATION = 10_800_000;
  /** @others */
  static readonly REWARD_KEYS = { GIFT_6_YUAN: '6_yuan', GIFT_30_YUAN: '30_yuan', GIFT_128_YUAN: '128_yuan' };
  readonly activityId = ActivityId.BANKRUPT_GIFT;

  override needRefresh(): boolean {
    return true;
  }

  /** "01:02:05" */
  static getRemainingTime(seconds: number): string {
    const left = Math.max(0, Math.floor(seconds));
    const parts = [Math.floor(left / 3600), Math.floor((left % 3600) / 60), left % 60];
    return parts.map((part) => String(part).padStart(2, '0')).join(':');
  }
}
