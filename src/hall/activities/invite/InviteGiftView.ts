/*
 * Shows five places for invited friends with their rewards, and lets the player invite or claim.
 * Each panel that arrives is drawn and sets a timer for the next request, so the window keeps
 * itself up to date until it's disabled. A claim that succeeds shows what was won and asks for the
 * panel again.
 */
import { ActivityId } from '../../../core/defs/ActivityDef';
import { EnumItem } from '../../../core/defs/ItemDef';
import { timer } from '../../../core/Timer';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { Button } from '../../../engine/widgets/Button';
import { showToast } from '../../../net/notices';
import type { ItemCounts } from '../../../net/records/UserInfo';
import { rewardList } from '../../../net/rewardList';
import { bindPath, useBind } from '../../../ui/bindPath';
import { showItem } from '../../../ui/itemPicture';
import { shareMgr } from '../../share/ShareMgr';
import { ShareTypeDef } from '../../share/ShareTypeDef';
import { UIUtil } from '../../UIUtil';
import { setPlayerFigure } from '../../util/heads';
import { formatNickname } from '../../util/names';
import { onTap } from '../../util/onTap';
import { openScreen } from '../../util/openScreen';
import { isWx } from '../../util/platform';
import type { PanelEvent, RewardAck } from '../ActivityDataService';
import { ActivityWindow } from '../ActivityWindow';

interface Invitations {
  /** For the first friend, the second one and so on. */
  rewards: { items?: ItemCounts; got?: boolean; available?: boolean }[];
  users: { avatar: string; nickname: string }[];
  invite_code: string;
}

/** Friends may come while the player looks on. */
const POLL = 5000;

/**
 * Cards are labelled by their value in yuan instead of by a count.
 */
const cards: Record<number, string> = {
  [EnumItem.JD_CARD_1]: '1元',
  [EnumItem.JD_CARD_5]: '5元',
  [EnumItem.JD_CARD_10]: '10元',
};

/** Five places, each filled by a friend who signs up with the player's invitation, and each worth a reward. */
@component('InviteGiftView')
@useBind
export class InviteGiftView extends ActivityWindow<Invitations> {
  readonly activityId = ActivityId.INVITE_GIFT;
  @bindPath('content/horizontal') private slots!: Node;
  @bindPath('content/btn_invite') private btn_invite!: Node;
  @bindPath(Button, 'content/btn_get_award') private btn_get_award!: Button;
  @bindPath('content/btn_get_award/flag') private flag!: Node;
  @bindPath('content/btn_tips') private btn_tips!: Node;

  override onLoad(): void {
    super.onLoad();
    onTap(this, this.btn_invite, this.invite);
    onTap(this, this.btn_get_award.node, () => this.claim('cproto.InviteRewardReq'));
    onTap(this, this.btn_tips, () => openScreen({ name: 'inviteGiftTipsView.prefab' }));
    // The head shows only while a place is empty, so a tap on it invites just as the button does.
    for (const slot of this.slots.children) onTap(this, slot.child('head'), this.invite);
  }

  override onDisable(): void {
    super.onDisable();
    // Ends the polling; the next request would otherwise go out after the window is disabled.
    timer.clear(this, this.askPanel);
  }

  protected override hearPanel(event: PanelEvent): void {
    super.hearPanel(event);
    // The wait starts at an answer and doesn't follow a fixed beat, so a slow answer puts the next
    // request off instead of letting requests pile up.
    timer.once(POLL, this, this.askPanel);
  }

  protected draw(): void {
    // Before the first panel both lists are empty, and each place is drawn as unclaimed and free.
    const { rewards = [], users = [] } = this.panel;
    // The index ties the lists together: the third place shows `rewards[2]` and `users[2]`.
    for (const [i, slot] of this.slots.children.entries()) {
      const { items, got = false } = rewards[i] ?? {};
      if (items) showReward(slot, items);
      slot.child('has_get').active = got;
      showFriend(slot, users[i]);
    }
    // One claimable reward is enough to show the dot, and the button below takes its state from
    // the dot, so this line must come first.
    this.flag.active = rewards.some(({ available }) => available);
    this.btn_get_award.interactable = !this.isClaiming && this.flag.active;
  }

  protected override onReward({ items = {} }: RewardAck): void {
    const rewards = rewardList(items);
    // An acknowledgement without items opens no reward window, but the panel is still asked for
    // again.
    if (rewards.length > 0) UIUtil.showRewards({ rewards });
    this.askPanel();
  }

  private invite(): void {
    const { invite_code } = this.panel;
    // Sharing needs WeChat and an invitation code. Without a code the panel is asked for at once,
    // so that a later tap can succeed.
    if (!isWx()) showToast('当前渠道暂不支持邀请好友，请使用微信小游戏参与');
    else if (invite_code)
      shareMgr.shareAppMessage(ShareTypeDef.INVITE, { shareTitle: '邀请好友得京东卡', invite_code });
    else {
      showToast('邀请码获取中，请稍后再试');
      this.askPanel();
    }
  }
}

function showReward(slot: Node, items: ItemCounts): void {
  // Only the last item of a reward is shown. With no items the slot keeps what it had.
  const reward = rewardList(items).at(-1);
  if (!reward) return;
  const { dtId, cbMount } = reward;
  // All three cards use the picture of the 5 yuan card; other items have a picture named after
  // their own id.
  const picture = `invite_${dtId in cards ? EnumItem.JD_CARD_5 : dtId}.png`;
  const amount = slot.child('layout/lbl_award', Label);
  showItem(slot.child('layout/icon', Sprite), amount, dtId, cbMount, picture);
  // Comes after `showItem`, which is handed the same label, so that the card's value is what
  // remains there.
  if (dtId in cards) amount.text = cards[dtId]!;
}

/** An empty place invites. */
function showFriend(slot: Node, friend: { avatar?: string; nickname?: string } | undefined): void {
  slot.child('head').active = !friend;
  // The frame and the portrait always go together, and are the opposite of the inviting head.
  slot.child('taken').active = slot.child('headmask').active = Boolean(friend);
  slot.child('lbl_player_name', Label).text = friend ? formatNickname(friend.nickname, 6) : '邀请';
  if (!friend) return;
  const head = slot.child('headmask/avator', Sprite);
  setPlayerFigure(0, friend.avatar, { figureURL: friend.avatar }, head);
}
