import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { GetHonorExpFromPlayer, GetHonorLevelByExp } from '../../core/defs/HonorLevelUtil';
import { sameId } from '../../core/utils/sameId';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { CharacterEmotionDef } from '../../hall/defs/CharacterEmotionDef';
import { friendRoomSystem } from '../../hall/rooms/FriendRoomSystem';
import { setPlayerNickname } from '../../hall/util/names';
import { host } from '../../host/host';
import { showToast } from '../../net/notices';
import type { GamePlayer } from '../../net/records/GamePlayer';
import { userinfo } from '../../net/records/UserInfo';
import { userMatch } from '../../net/records/UserMatch';
import { gameSystem } from '../../net/systems/GameSystem';
import { gameSystemMgr } from '../../net/systems/GameSystemManager';
import { BaseComponent } from '../../ui/BaseComponent';
import { bindPath, useBind } from '../../ui/bindPath';
import { isInteractionOn } from './emotionSwitch';
import { showPlayerHead } from './playerHead';

export interface Gift {
  id: number;
  icon: string;
}

/** What can be thrown at another player, by the names of the buttons. */
export const gifts: Readonly<Record<string, Gift>> = {
  1: { id: CharacterEmotionDef.MAGIC_EMOTION_ID_KISS, icon: 'emotion_kiss.png' },
  2: { id: CharacterEmotionDef.MAGIC_EMOTION_ID_SLING, icon: 'emotion_egg.png' },
  3: { id: CharacterEmotionDef.MAGIC_EMOTION_ID_CHEER, icon: 'emotion_cheer.png' },
  4: { id: CharacterEmotionDef.PAYMENT_EMOTION_ID_BOXING, icon: 'emotion_glove.png' },
};

/** Milliseconds from one gift to the next for the same player. */
const PAUSE = 8000;
/** The own card has no gifts. */
const heights = { own: 164, other: 292 };

const canSend = () => userMatch.isFdTable || userMatch.isPlaying;

/**
 * Shows who sits at a seat, and sends him things. Set `playInfo` before the node is shown; the card hides itself when
 * something was sent. There is one for each seat, as each player has his own pause between gifts.
 */
@component('PlayerCard')
@useBind
export class PlayerCard extends BaseComponent {
  playInfo: GamePlayer | null = null;

  @bindPath() private content!: Node;
  @bindPath() private bottom!: Node;
  @bindPath('bottom/emojiother') private buttons!: Node;
  @bindPath('bottom/mask') private cover!: Node;
  @bindPath('bottom/wait') private later!: Node;
  @bindPath(Label, 'bottom/countdown') private countdown!: Label;
  @bindPath(Label, 'content/nick') private nick!: Label;
  @bindPath(Sprite, 'content/avatar/img') private head!: Sprite;
  @bindPath(Sprite, 'content/hornorLevel') private badge!: Sprite;
  @bindPath(Sprite, 'content/honorName') private title!: Sprite;

  /** When something was sent from this card, by the host's uptime. */
  private sentAt = Number.NEGATIVE_INFINITY;

  private get isOwn(): boolean {
    return sameId(this.playInfo?.userId, userinfo.userId);
  }

  override onLoad(): void {
    for (const button of this.buttons.children) {
      const { id } = gifts[button.name]!;
      button.on('click', () => this.send(id), this);
    }
  }

  override onEnable(): void {
    super.onEnable();
    this.refresh();
    this.bottom.active = !this.isOwn;
    this.node.height = this.isOwn ? heights.own : heights.other;
    this.content.y = (this.node.height - heights.own) / 2;
    if (this.isOwn) return;
    this.showPrices();
    this.showPause();
  }

  override onDisable(): void {
    super.onDisable();
    this.unscheduleAll();
    this.node.emit('closed');
  }

  override addEvent(): void {
    msgCenter.on(convertMsg2ViewMsg('cproto.PlayerInfoAck'), this, this.refresh);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  private refresh(): void {
    const player = this.playInfo;
    if (!player) return;
    showPlayerHead(player, this.head);
    setPlayerNickname(player.nickName, null, this.nick, 7);
    const honour = GetHonorLevelByExp(GetHonorExpFromPlayer(player, userinfo.userId, userinfo.exp));
    this.badge.setSFAsync(honour?.icon ?? '');
    this.title.setSFAsync(honour?.label ?? '');
    const isVip = player.vip > 0;
    this.node.requireComponent(Sprite).setSFAsync(isVip ? 'VIP_zhuanyong.png' : 'changgui_zhuanyong.png');
  }

  private priceOf(gift: number): number {
    return gameSystemMgr.curGameSystem?.gameData?.getEmotionCost(false)[gift] ?? 0;
  }

  private showPrices(): void {
    for (const button of this.buttons.children) {
      const price = this.priceOf(gifts[button.name]!.id);
      const cost = button.child('cost');
      cost.active = price > 0;
      cost.child('num', Label).text = String(price);
    }
  }

  /** Covers the gifts while none can be sent, and counts the seconds until then. */
  private showPause(): void {
    const left = Math.ceil((this.sentAt + PAUSE - host.uptime()) / 1000);
    const isWaiting = canSend() && left > 0;
    this.later.active = !canSend();
    this.cover.active = this.later.active || isWaiting;
    this.countdown.node.active = isWaiting;
    this.countdown.text = `${left}s`;
    if (isWaiting) this.scheduleOnce(this.showPause, 1);
  }

  private send(gift: number): void {
    const refusal = this.refusalOf(gift);
    if (refusal !== null) {
      showToast(refusal);
      return;
    }
    gameSystem.reqSendEmote(gift, this.playInfo!.seat);
    this.sentAt = host.uptime();
    this.node.active = false;
  }

  /** Why a gift can't be sent; "" when that needs no words. */
  private refusalOf(gift: number): string | null {
    const seat = this.playInfo?.seat ?? -1;
    if (!canSend()) return '';
    if (!friendRoomSystem.isOpenEmotion()) return '房主未开放表情功能';
    if (!isInteractionOn()) return '局内互动已关闭，您可在设置里打开';
    if (userinfo.coin < this.priceOf(gift)) return '金币不足，发送失败';
    // An unset seat would be the sender's own on the wire.
    if (!Number.isInteger(seat) || seat < 0) return '目标座位异常，发送失败';
    return null;
  }
}
