import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { ActivityId, ActivityStatus } from '../../../core/defs/ActivityDef';
import { component } from '../../../engine/registry';
import { Button } from '../../../engine/widgets/Button';
import { showToast } from '../../../net/notices';
import { bindPath, useBind } from '../../../ui/bindPath';
import { onTap } from '../../util/onTap';
import { activityDataService } from '../ActivityDataService';
import { activityMgr } from '../ActivityMgr';
import { ActivityWindow } from '../ActivityWindow';

/**
 * Welcomes a new player with presents. It closes when he has taken them, and leads on to the guide. Who gets none at
 * the second try goes on without them: they are offered again with the next start.
 */
@component('NewUserGiftView')
@useBind
export class NewUserGiftView extends ActivityWindow {
  readonly activityId = ActivityId.NEW_USER_GIFT;
  @bindPath(Button, 'content/btnGet') private btnGet!: Button;
  /** Claims that were refused, or have stayed without an answer. */
  private failed = 0;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btnGet.node, () => this.claim('cproto.WelcomeGiftRewardReq'));
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActsList);
  }

  /** A gift that was taken while the line broke closes the window, too. */
  private onActsList(): void {
    const status = activityMgr.getActBrief(this.activityId)?.status;
    if (this.failed > 0 && status === ActivityStatus.FULLY_CLAIMED) this.hide();
  }

  protected override askPanel(): void {
    activityDataService.fetchActivityList();
  }

  protected override endClaim(): void {
    if (this.isClaiming) this.failed++;
    super.endClaim();
    if (this.failed > 1) this.hide();
  }

  protected draw(): void {
    this.btnGet.interactable = !this.isClaiming;
  }

  protected override onReward(): void {
    showToast('领取成功');
    this.hide();
  }
}
