/*
 * Fills the profile page with the player's data and wires its buttons. showPlayer copies
 * everything afresh from userinfo whenever the page is enabled, the player logs in or one of the
 * listed replies comes, so no copy is kept that could grow old. The head component is made in
 * onLoad and must exist before showPlayer first runs.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { GetHonorLevel } from '../../core/defs/HonorLevelUtil';
import { VipDef } from '../../core/defs/VipDef';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { showToast } from '../../net/notices';
import { userinfo } from '../../net/records/UserInfo';
import { onLogin } from '../../net/systems/onLogin';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import type { ScreenName } from '../../ui/screens';
import { AvatarFrameCpnt, resolveAvatarFrameDecoId } from '../AvatarFrameCpnt';
import { copyText } from '../share/copyText';
import { onTap } from '../util/onTap';
import { openScreen } from '../util/openScreen';
import { isWx } from '../util/platform';
import { WeChatSync } from './WeChatSync';

/**
 * Replies after which something on the page may differ: balances, the player's own data or the
 * frame around the head.
 */
const changes = [
  'cproto.ItemsAck',
  'cproto.PlayerInfoAck',
  'cproto.EquipDecoAck',
  'cproto.UnequipDecoAck',
] as const;

/** Who the player is, and what he has come to. */
@component('NodeMine')
@useBind
export class NodeMine extends BaseView {
  @bindPath() private HeadNode!: Node;
  private head!: AvatarFrameCpnt;

  /**
   * Outside WeChat the sync button is hidden and its component isn't even added.
   */
  override onLoad(): void {
    super.onLoad();
    this.head = this.HeadNode.addComponent(AvatarFrameCpnt);
    const sync = this.node.child('wechatsync');
    sync.active = isWx();
    if (sync.active) sync.addComponent(WeChatSync);
    // For buttons that do nothing but open a screen, with no data passed along.
    const leadTo = (button: string, name: ScreenName) =>
      onTap(this, this.node.child(button), () => openScreen({ name }));
    leadTo('textbg2', 'dragonballexchange.prefab');
    leadTo('vippanel', 'vipDescDetailView.prefab');
    leadTo('honour', 'honourDetailView.prefab');
    // The toast waits for the copying and appears only if it succeeded.
    onTap(this, this.node.child('BtnUIDCopy'), async () => {
      if (await copyText(String(userinfo.userId))) showToast('复制成功');
    });
  }

  override onEnable(): void {
    super.onEnable();
    this.showPlayer();
  }

  override addEvent(): void {
    super.addEvent();
    for (const name of changes) msgCenter.on(convertMsg2ViewMsg(name), this, this.showPlayer);
    onLogin(this, this.showPlayer);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  /**
   * The keys are paths below this node and must match the prefab. Values may be numbers, so all go
   * through String. Points feed two labels: exp is shown as it is and also turned into a level.
   */
  private showPlayer(): void {
    const { nickName, userId, coin, dragonball, vip, exp, equipped } = userinfo;
    const texts = {
      TextName: nickName,
      TextUID: `UID: ${userId}`,
      'coins/TextCoin': coin,
      'textbg2/TextSycee': dragonball,
      'vippanel/TextVip': `VIP${VipDef.getVipLevel(vip)}`,
      'honour/TextLevel': GetHonorLevel(exp),
      'points/TextExp': exp,
    };
    for (const [path, text] of Object.entries(texts)) this.node.child(path, Label).text = String(text);
    // The frame is worked out from what is equipped now, so the replies for putting on and taking
    // off redraw it too.
    this.head.updateUI(userId);
    this.head.setFrameDecoId(resolveAvatarFrameDecoId(equipped));
  }
}
