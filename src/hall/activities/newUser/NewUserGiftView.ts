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

/** Welcomes a new player with presents. It closes when he has taken them, and leads on to the guide. */
@component('NewUserGiftView')
@useBind
export class NewUserGiftView extends ActivityWindow {
  readonly activityId = ActivityId.NEW_USER_GIFT;
  @bindPath(Button, 'content/btnGet') private btnGet!: Button;
  /** A claim has stayed without an answer. */
  private isDoubtful = false;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btnGet.node, () => this.claim('cproto.WelcomeGiftRewardReq'));
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActsList);
  }

  /** Nothing else closes the window, so a gift that was taken while the line broke must do it. */
  private onActsList(): void {
    const status = activityMgr.getActBrief(this.activityId)?.status;
    if (this.isDoubtful && Number(status) === ActivityStatus.FULLY_CLAIMED) this.hide();
  }

  protected override askPanel(): void {
    activityDataService.fetchActivityList();
  }

  protected override endClaim(): void {
    this.isDoubtful = true;
    super.endClaim();
  }

  protected draw(): void {
    this.btnGet.interactable = !this.isClaiming;
  }

  protected override onReward(): void {
    showToast('领取成功');
    this.hide();
  }
}
