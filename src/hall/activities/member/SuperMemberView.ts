/*
 * Shows three membership terms as tabs and sells the chosen one. Enabling asks for the member's
 * info; the answer is kept, fills in status and expiry and draws the current tab, and later
 * toggles draw from that same answer. Buying passes the agreement first, then an order that hands
 * the request to the pay system. A BuyMemberAck, like a login, asks for the info anew, so the
 * window follows the purchase.
 */
import { paySystem } from '../../../channels/PaySystem';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { EnumItem } from '../../../core/defs/ItemDef';
import { type Id, sameId } from '../../../core/utils/sameId';
import { engine } from '../../../engine/engine';
import { Label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { component } from '../../../engine/registry';
import { Sprite } from '../../../engine/sprite';
import { Button } from '../../../engine/widgets/Button';
import { Toggle } from '../../../engine/widgets/Toggle';
import { showToast } from '../../../net/notices';
import { userinfo } from '../../../net/records/UserInfo';
import type { Reply } from '../../../net/replies/Schema';
import { accountSystem } from '../../../net/systems/AccountSystem';
import { askAtLogin } from '../../../net/systems/onLogin';
import { BaseViewEx } from '../../../ui/BaseViewEx';
import { bindPath, useBind } from '../../../ui/bindPath';
import { Order } from '../../util/Order';
import { onTap } from '../../util/onTap';
import { openScreen } from '../../util/openScreen';
import { YuxTimeUtil } from '../../util/YuxTimeUtil';
import { SuperMemberRule } from './SuperMemberRule';

type MemberInfo = Reply<'cproto.MemberInfoAck'>;

/** By the server's number of each term. Its picture is named for what it gave once. */
const terms: Record<number, { tab: string; bonus: number }> = {
  1: { tab: 'toggleDy', bonus: 15_000 },
  2: { tab: 'toggleBj', bonus: 45_000 },
  3: { tab: 'toggleBn', bonus: 150_000 },
};

/** Sells a membership for a month, a quarter or a year. */
@component('SuperMemberView')
@useBind
export class SuperMemberView extends BaseViewEx {
  @bindPath('content/toggleContainer') private tabs!: Node;
  @bindPath(Button, 'content/btnBuy') private btnBuy!: Button;
  @bindPath(Sprite, 'content/btnBuy/Background') private buyPicture!: Sprite;
  @bindPath(Label, 'content/btnBuy/priceLabel/front') private price!: Label;
  @bindPath(Sprite, 'content/middle/lide') private bonusPicture!: Sprite;
  @bindPath(Label, 'content/middle/lide/num') private bonus!: Label;
  @bindPath(Label, 'content/memberStatus') private memberStatus!: Label;
  @bindPath(Label, 'content/lblexpire') private lblexpire!: Label;
  @bindPath(Toggle, 'content/agree') private agree!: Toggle;

  private readonly order = new Order(['cproto.NeedPayAck', 'cproto.BuyMemberAck'], () =>
    showToast('网络不佳，订单未提交，请重试'),
  );
  private term = 1;
  /** Whose agreement the box shows. */
  private reader: Id = 0;
  /**
   * Null until the first MemberInfoAck; till then showTerm notes the chosen term and draws
   * nothing.
   */
  private info: MemberInfo | null = null;

  override onLoad(): void {
    super.onLoad();
    // Object.entries gives the keys as strings; offer compares with ===, so the term must be a
    // number again.
    for (const [term, { tab }] of Object.entries(terms))
      this.tabs.child(tab).on('toggle', () => this.showTerm(Number(term)), this);
    onTap(this, this.btnBuy.node, this.askToBuy);
    onTap(this, this.agree.node.child('pp'), () => this.showAgreement({ showAgreeBtn: false }));
  }

  override onEnable(): void {
    super.onEnable();
    const { userId } = userinfo;
    // The tick belongs to one account: another user has to agree for himself, while the same one
    // finds the box as he left it.
    if (!sameId(userId, this.reader)) this.agree.isChecked = false;
    this.reader = userId;
    accountSystem.MemberInfoReq();
  }

  override addEvent(): void {
    super.addEvent();
    const ask = () => accountSystem.MemberInfoReq();
    msgCenter.on(convertMsg2ViewMsg('cproto.MemberInfoAck'), this, this.onMemberInfo);
    msgCenter.on(convertMsg2ViewMsg('cproto.BuyMemberAck'), this, ask);
    askAtLogin(this, ask);
  }

  private onMemberInfo(info: MemberInfo): void {
    this.info = info;
    const { type, expire_time } = info;
    const { MEMBER_CONFIG } = SuperMemberRule;
    this.memberStatus.text = type ? `当前会员：${MEMBER_CONFIG[type]?.desc ?? ''}` : '未开通会员';
    // Type 0 means no membership. A member whose expire_time is 0 gets his status shown, but no
    // date.
    const isTimed = type !== 0 && expire_time > 0;
    this.lblexpire.text = isTimed ? `到期时间：${YuxTimeUtil.formatDateStringChinese(expire_time)}` : '';
    this.showTerm(this.term);
  }

  private showTerm(term: number): void {
    this.term = term;
    // Reading offer runs the getter's search. If the info or the offer is missing, the term is
    // still remembered, but the window keeps what it showed before.
    const { info, offer } = this;
    if (!info || !offer) return;
    const { MEMBER_CONFIG } = SuperMemberRule;
    const isMember = info.type !== 0;
    // A member of whatever term can't buy on any tab, not even a longer term.
    this.btnBuy.interactable = !isMember;
    this.price.text = `${offer.price}元`;
    // The picture is named for the price in MEMBER_CONFIG, so term 2 loads
    // ui_super_member_btn_78.png whatever the server asks; the server's price goes into the label.
    this.buyPicture.setSFAsyncEx(
      isMember ? 'super_vip_btn_ykt.png' : `ui_super_member_btn_${MEMBER_CONFIG[term]!.price}.png`,
    );
    this.bonusPicture.setSFAsyncEx(`ui_super_member_text_coin_${terms[term]!.bonus}.png`);
    const coins = offer.purchase_bonus[EnumItem.COIN];
    this.bonus.text = coins ? `${coins}jb` : '';
  }

  /**
   * Undefined before the info has come and also when the server's list lacks the term; only the
   * second case logs a warning.
   */
  private get offer(): MemberInfo['types'][number] | undefined {
    const offer = this.info?.types.find(({ type }) => type === this.term);
    if (this.info && !offer) engine.console.warn('未找到当前页签的会员配置', this.term);
    return offer;
  }

  private askToBuy(): void {
    // An unticked box doesn't end the purchase: it opens the agreement, whose button goes on to
    // buy.
    if (this.agree.isChecked) this.buy();
    else this.showAgreement({ showAgreeBtn: true, onAgreeCallback: () => this.buy() });
  }

  private showAgreement(data: { showAgreeBtn: boolean; onAgreeCallback?: () => void }): void {
    openScreen({ name: 'activity_super_member_privacy.prefab', data, notUseLoading: true });
  }

  private buy(): void {
    // Coming from the agreement's button the box is still unticked, so it is ticked here and the
    // next tap buys at once.
    this.agree.isChecked = true;
    // The request is made inside the function, so nothing is sent unless the order runs it.
    if (this.offer) this.order.place(() => paySystem.begin(accountSystem.BuyMemberReq(this.term)));
  }
}
