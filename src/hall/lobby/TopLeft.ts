/*
 * Shows the signed-in player's name, ID, head, frame, VIP badge and purses, and opens the screens
 * behind them. Everything is drawn from the shared userinfo record, at enable and again after
 * server answers that may have changed it. Answers about counts redraw the texts, frame and badge,
 * while the head picture is renewed only with the player's own data. The platform's login can fill
 * in name and picture earlier.
 */
import { assetManager } from '../../assets/AssetManager';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { sdkMgr } from '../../core/channel/SDKManager';
import { EventId, LoadingState, type LoadingStateChange } from '../../core/defs/EventDef';
import { ShopType } from '../../core/defs/MallDef';
import { VipDef } from '../../core/defs/VipDef';
import { GetVipLevelIcon } from '../../core/defs/VipLevelUtil';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { userinfo } from '../../net/records/UserInfo';
import type { ReplyName } from '../../net/replies/Schema';
import { onLogin } from '../../net/systems/onLogin';
import { BaseComponent } from '../../ui/BaseComponent';
import { bindPath, useBind } from '../../ui/bindPath';
import { resolveAvatarFrameDecoId, showAvatarFrame } from '../AvatarFrameCpnt';
import { setPlayerFigure, showRemoteHead } from '../util/heads';
import { formatNickname } from '../util/names';
import { onTap } from '../util/onTap';
import { openMall, openScreen } from '../util/openScreen';

const NAME_LENGTH = 6;

/**
 * Answers after which the amounts, the VIP level or its rewards may differ. They lead to
 * updateUserInfo, which leaves the head picture alone.
 */
const countChanges = ['cproto.ItemsAck', 'cproto.BackpackAck', 'cproto.VipRewardAck'] as const;
/**
 * Here nothing but the frame around the head can have changed, so no more than that is redrawn.
 */
const frameChanges = ['cproto.EquipDecoAck', 'cproto.UnequipDecoAck'] as const;

/** Who is signed in, and what he has. */
@component('TopLeft')
@useBind
export class TopLeft extends BaseComponent {
  @bindPath('ImgName/HeadNode') btnHead!: Node;
  @bindPath('ImgName/headbtn') btnHeadBtn!: Node;
  @bindPath(Sprite, 'ImgName/HeadNode/MaskHead/ImgHead') imgHead!: Sprite;
  @bindPath(Sprite, 'ImgName/HeadNode/ImgFrame') imgFrame!: Sprite;
  @bindPath(Sprite, 'ImgName/vipLevel') imgVipLevel!: Sprite;
  @bindPath(Sprite, 'ImgName/vipLevel/level_text') textVipLevel!: Sprite;
  @bindPath('ImgName/vipLevel/redflag') vipRedFlag!: Node;
  @bindPath(Label, 'ImgName/TextName') textName!: Label;
  @bindPath(Label, 'ImgName/TextID') textID!: Label;
  @bindPath(Label, 'ImgGoldBG/TextGold') textGold!: Label;
  @bindPath('ImgGoldBG/btnAddGold') btnAddGold!: Node;
  @bindPath(Label, 'ImgYuanbaoBG/TextYuanbao') textYuanbao!: Label;
  @bindPath('ImgYuanbaoBG/btnAddYuanbao') btnAddYuanbao!: Node;

  override onLoad(): void {
    onTap(this, this.btnHead, this.onPersoninfo);
    // The area beside the head opens the same screen as the head itself.
    onTap(this, this.btnHeadBtn, this.onPersoninfo);
    onTap(this, this.btnAddGold, () => openMall({ shopType: ShopType.Coin }));
    onTap(this, this.btnAddYuanbao, () => openMall({ shopType: ShopType.Sycee }));
    onTap(this, this.imgVipLevel.node, () => openScreen({ name: 'vipConfigView.prefab' }));
    // His own may lie on another server, and never come.
    assetManager.load('head_1.png', 'frame', null, (_, frame) => {
      // Fills an empty sprite only: if the player's own picture was faster, this default must not
      // replace it.
      this.imgHead.frame ??= frame;
    });
  }

  override onEnable(): void {
    super.onEnable();
    // Drawn from userinfo at once, so the corner does not wait for the next answer to be up to
    // date.
    this.onPlayerInfoUpdate();
  }

  override onDisable(): void {
    super.onDisable();
    // Each step is optional: without a channel, or with a login that has no such button, nothing
    // happens.
    sdkMgr.channel?.getLogin().destroyUserInfoButton?.();
  }

  override addEvent(): void {
    // Registers with this component as the owner, by which offAll in removeEvent finds every
    // handler again.
    const on = (name: ReplyName, run: () => void) => msgCenter.on(convertMsg2ViewMsg(name), this, run);
    on('cproto.PlayerInfoAck', this.onPlayerInfoUpdate);
    onLogin(this, this.onPlayerInfoUpdate);
    for (const name of countChanges) on(name, this.updateUserInfo);
    for (const name of frameChanges) on(name, this._updateHeadFrame);
    msgCenter.on(EventId.LOADING_STATE_CHANGE, this, this.onLoadingStateChange);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  private onPlayerInfoUpdate(): void {
    this.updateUserInfo();
    this.updateHeadSprite();
  }

  private updateUserInfo(): void {
    // Before the player's data are there, the ID and both amounts read 0.
    this.textID.text = `ID: ${userinfo.userId || 0}`;
    this.textGold.text = String(userinfo.coin || 0);
    this.textYuanbao.text = String(userinfo.sycee || 0);
    this.textName.text = formatNickname(userinfo.nickName, NAME_LENGTH);
    this._updateHeadFrame();
    this.updateVip();
  }

  private updateVip(): void {
    // The level comes from the VIP value in userinfo, a missing one counting as 0. It picks the
    // badge, the picture of its number and the number's height: level 4 puts it at y 5, level 6 at
    // y 1.
    const level = VipDef.getVipLevel(userinfo.vip || 0);
    const { icon, text } = GetVipLevelIcon(level);
    this.imgVipLevel.setSFAsyncEx(icon);
    this.textVipLevel.setSFAsyncEx(text);
    // The badges of these levels carry their number a little higher.
    this.textVipLevel.node.y = level >= 3 && level <= 5 ? 5 : 1;
    // Depends on the marks as well as the level, which is why a VIP reward answer must lead here
    // too.
    this.vipRedFlag.active = VipDef.hasRewardAvailable(level, userinfo.vipMark);
  }

  private updateHeadSprite(): void {
    const { avatarUrl, userId, figureId } = userinfo;
    // When showRemoteHead reports false, the figure chosen by userId and figureId takes the
    // picture's place.
    if (!showRemoteHead(this.imgHead, avatarUrl)) setPlayerFigure(userId, figureId, null, this.imgHead);
  }

  private _updateHeadFrame(): void {
    showAvatarFrame(this.imgFrame, resolveAvatarFrameDecoId(userinfo.equipped));
  }

  /** The platform may know the player's name and picture before the server does. */
  private onLoadingStateChange({ state, userInfo }: LoadingStateChange): void {
    // Other loading states carry nothing for this corner.
    if (state !== LoadingState.GET_USER_INFO_SUCCESS) return;
    this.textName.text = formatNickname(userInfo?.nickName || userinfo.nickName, NAME_LENGTH);
    // The platform's picture is tried first, then the address stored in userinfo, and last the
    // figure. The name above falls back in the same way, and the next updateUserInfo writes it
    // from userinfo again.
    if (!showRemoteHead(this.imgHead, userInfo?.avatarUrl)) this.updateHeadSprite();
  }

  private onPersoninfo(): void {
    openScreen({ name: 'PersonInfoView.prefab' });
  }
}
