/*
 * Decides whether a red packet pops up in the lobby, and in which window. ActivityPopupMgr asks
 * shouldShowPopup first and getPopupPrefabName for those that pass; both check the share link
 * anew, and an activity's link wins over a friend's.
 */
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import type { ScreenName } from '../../../ui/screens';
import { type ActBrief, type ActivityData, BaseActivityRule, isOpen } from '../BaseActivityRule';
import { findLink, senderOf } from '../popups/SharedPacketCheck';
import { activityShareParamMgr } from '../share/ActivityShareParamMgr';

/** A player who came by an activity's link opens the packet that it names; by a friend's, the friend's. */
export class ShareRedPacketRule extends BaseActivityRule {
  /** @others */
  static readonly REWARD_KEYS = { SHARE_RED_PACKET: 'share_red_packet', WATCH_AD_AGAIN: 'watch_ad_again' };
  readonly activityId = ActivityId.SHARE_RED_PACKET;

  override isActivityValid(data: ActivityData, brief?: ActBrief): boolean {
    return super.isActivityValid(data, brief) && isOpen(brief);
  }

  override shouldShowPopup(data: ActivityData, brief?: ActBrief): boolean {
    if (!this.isActivityValid(data, brief)) return false;
    // A friend's packet needs both a status that allows a claim and a link of today. With a
    // share_time of yesterday senderOf gives '', so nothing pops up for it; a link without a time
    // passes.
    const isSent = data.status === ActivityStatus.CAN_CLAIM_REWARD && senderOf(findLink()) !== '';
    return this._checkShareLinkEntry() || isSent;
  }

  override getPopupPrefabName(): ScreenName {
    return this._checkShareLinkEntry()
      ? 'welfare_red_pocket_claim.prefab'
      : 'welfare_red_pocket_guide.prefab';
  }

  override needRefresh(): boolean {
    return false;
  }

  _checkShareLinkEntry(): boolean {
    return activityShareParamMgr.isFromShareLink(this.activityId);
  }
}
