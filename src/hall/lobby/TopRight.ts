/*
 * Opens the activity screens and the mahjong game, and keeps the red dot on the welfare button.
 * The activity list is requested at enable, at login and after a purchase or a claimed reward. The
 * request returns nothing here: the list arrives as a message, and onActsListAck sets the dot from
 * it.
 */
import { PACK_DELIVERED } from '../../channels/pay/events';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ChannelID } from '../../core/channel/ChannelID';
import { sdkMgr } from '../../core/channel/SDKManager';
import { ActivityStatus } from '../../core/defs/ActivityDef';
import { GameConfig } from '../../core/GameConfig';
import { settings } from '../../core/settings';
import { engine } from '../../engine/engine';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { showToast } from '../../net/notices';
import type { Reply } from '../../net/replies/Schema';
import { errorSystem } from '../../net/systems/ErrorSystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { BaseComponent } from '../../ui/BaseComponent';
import { bindPath, useBind } from '../../ui/bindPath';
import type { ScreenName } from '../../ui/screens';
import { type ActivityConfig, getFreeCoinSubActivities } from '../activities/ActivityCfg';
import { activityDataService } from '../activities/ActivityDataService';
import { statusesOf } from '../activities/statusesOf';
import { ProjectDef } from '../defs/ProjectDef';
import { UIUtil } from '../UIUtil';
import { onTap } from '../util/onTap';
import { openScreen } from '../util/openScreen';
import { isApp, isWx } from '../util/platform';

/** The screen that each button opens. */
const screens: Record<string, ScreenName> = {
  BtnActivity: 'activityview.prefab',
  BtnWelfare: 'welfareview.prefab',
  BtnSuperVip: 'activity_super_member.prefab',
  BtnPiggyBank: 'activity_piggy_bank.prefab',
};

/** The ways to the activities, and to the mahjong game. */
@component('TopRight')
@useBind
export class TopRight extends BaseComponent {
  /**
   * May stay null, so onActsListAck tests it before use.
   */
  @bindPath('BtnWelfare/redflag') welfareRedflag: Node | null = null;
  @bindPath('BtnMahjong') btnMahjong!: Node;

  override onLoad(): void {
    for (const [button, name] of Object.entries(screens)) {
      onTap(this, this.node.child(button), () => openScreen({ name }));
    }
    onTap(this, this.btnMahjong, this._onMahjong);
    // Hidden in the app and on the Huawei channel, so _onMahjong cannot be reached by a tap there.
    this.btnMahjong.active = !isApp() && GameConfig.Channel !== ChannelID.Huawei;
  }

  override onEnable(): void {
    super.onEnable();
    this.fetchActivities();
  }

  override addEvent(): void {
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActsListAck);
    // What was claimed or bought changes the list.
    msgCenter.on(PACK_DELIVERED, this, this.fetchActivities);
    msgCenter.on('ActivityRewardClaimed', this, this.fetchActivities);
    askAtLogin(this, this.fetchActivities);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  private fetchActivities(): void {
    activityDataService.fetchActivityList();
  }

  private onActsListAck({ acts }: Reply<'cproto.ActsListAck'>): void {
    const statuses = statusesOf(acts);
    // An activity that the list does not mention has no status and so does not count as claimable.
    const isClaimable = ({ id }: ActivityConfig) => statuses.get(id) === ActivityStatus.CAN_CLAIM_REWARD;
    // One claimable activity is enough. The dot is set from every list, so it goes out once a list
    // comes with none left.
    if (this.welfareRedflag) this.welfareRedflag.active = getFreeCoinSubActivities().some(isClaimable);
  }

  /** Mahjong is a program of its own, whose login may end the one here: the player must not be told. */
  private async _onMahjong(): Promise<void> {
    const appId = settings.mahjongAppId;
    // Takes the first mahjong game of this project; an empty list leaves own undefined.
    const [own] = ProjectDef.getMahjongGames();
    // The cases exclude each other in this order: a mahjong game of the project opens its tables
    // here; outside WeChat a toast sends the player there; without an app id there is just a
    // warning in the console. Only then is the other program opened, and isNavigate is set only if
    // that reports success, so a failed jump, or a missing channel, leaves it as it was.
    if (own) UIUtil.showProductView(own);
    else if (!isWx()) showToast('请在微信小游戏中打开');
    else if (!appId) engine.console.warn('TopRight', 'no mahjongAppId is set');
    else if (await sdkMgr.channel?.navigateToMiniProgram({ appId })) errorSystem.isNavigate = true;
  }
}
