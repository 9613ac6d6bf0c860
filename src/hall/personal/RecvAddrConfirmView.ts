/*
 * Collects what is needed to claim a prize and sends the order. A code needs only a phone number
 * typed twice; a parcel goes from the address form to a panel that repeats the details, and is
 * ordered from there. The prize comes in as _data, the typed text stays in the edit boxes and is
 * read anew at each step, and a reply to either order closes the view.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { RichText } from '../../engine/richText';
import { Sprite } from '../../engine/sprite';
import { EditBox } from '../../engine/widgets/EditBox';
import { showToast } from '../../net/notices';
import { accountSystem } from '../../net/systems/AccountSystem';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import { Order } from '../util/Order';
import { onTap } from '../util/onTap';

/**
 * The same three fields that BagItemPage passes along when it opens the claim screen.
 */
interface Prize {
  item_id: number;
  amount: number;
  itemName: string;
}

/**
 * Ids from here on are sent as parcels: 2999 opens the phone form, 3000 the address form.
 */
const FIRST_PARCEL = 3000;
/**
 * Counted after the number has been cleaned, so blanks or a country code don't make it too long.
 */
const PHONE_LENGTH = 11;

/** Lists of contacts write blanks, dashes, brackets and unseen marks into a number, and the country before it. */
const plainNumber = (phone: string): string =>
  phone
    .normalize('NFKC')
    .replace(/[\s\p{P}\p{Cf}]/gu, '')
    .replace(/^(\+|00)86/, '');

/**
 * The keys are also the names of the panels under content, so show can switch panel and title with
 * one name.
 */
const titles = {
  virtualGoods: 'recv_addr_title_txhm.png',
  realGoods: 'recv_addr_title_txshdz.png',
  infoConfirm: 'recv_addr_title_xxqr.png',
};

/** Where a prize is to be sent: a code to a phone, a parcel to an address. */
@component('RecvAddrConfirmView')
@useBind
export class RecvAddrConfirmView extends BaseViewEx<Prize> {
  @bindPath(Sprite, 'content/title') private title!: Sprite;
  @bindPath('content/virtualGoods') private virtualGoods!: Node;
  @bindPath('content/realGoods') private realGoods!: Node;
  @bindPath('content/infoConfirm') private infoConfirm!: Node;
  /**
   * Both kinds of order share this one. Hiding the view first keeps the same form from being sent
   * again while the outcome is unknown.
   */
  private readonly order = new Order(['cproto.VirtOrdSubmitAck', 'cproto.PhysOrdSubmitAck'], () => {
    // The bag knows whether it has arrived: what is claimed isn't there any more.
    this.hide();
    accountSystem.BackpackReq();
    showToast('网络不佳，请在背包中确认是否已领取');
  });

  override onLoad(): void {
    super.onLoad();
    const press = (panel: Node, button: string, run: () => void) => onTap(this, panel.child(button), run);
    press(this.virtualGoods, 'btn_confirm', this.orderCode);
    press(this.realGoods, 'btn_confirm', this.checkAddress);
    press(this.infoConfirm, 'btn_confirm', this.orderParcel);
    // Going back only switches panels, so the typed address is still there to be corrected.
    press(this.infoConfirm, 'btn_back', () => this.show('realGoods'));
  }

  override onEnable(): void {
    super.onEnable();
    const { item_id, itemName } = this._data!;
    this.virtualGoods.child('awardText', RichText).text = `领取<color=#2C5F91>${itemName}</c>`;
    this.show(item_id >= FIRST_PARCEL ? 'realGoods' : 'virtualGoods');
  }

  /**
   * Ends the wait for a reply once the view is gone, whichever way it was closed.
   */
  override onDisable(): void {
    super.onDisable();
    this.order.end();
  }

  override addEvent(): void {
    super.addEvent();
    // Returns the handler itself, so the text is fixed when the listener is added.
    const done = (text: string) => () => {
      this.hide();
      showToast(text);
    };
    msgCenter.on(convertMsg2ViewMsg('cproto.VirtOrdSubmitAck'), this, done('领取成功'));
    msgCenter.on(convertMsg2ViewMsg('cproto.PhysOrdSubmitAck'), this, done('兑换成功'));
  }

  private show(shown: keyof typeof titles): void {
    for (const name of Object.keys(titles)) this._content!.child(name).active = name === shown;
    this.title.setSFAsyncEx(titles[shown]);
  }

  /**
   * Cleans by the field's name: both phone boxes go through plainNumber, others are only trimmed.
   * "+86 138-0000-0000" loses its blank and dashes, then the +86, and comes out as 13800000000.
   */
  private typed(panel: Node, name: string): string {
    const { text } = panel.child(name, EditBox);
    return name.startsWith('edit_phone') ? plainNumber(text) : text.trim();
  }

  /**
   * Both boxes are cleaned before they are compared, so the same number written in two ways still
   * matches. On failure it shows the toast itself, and callers just stop.
   */
  private hasPhone(panel: Node): boolean {
    const phone = this.typed(panel, 'edit_phone');
    const isLong = phone.length === PHONE_LENGTH;
    if (!isLong) showToast('请输入正确的手机号');
    else if (phone !== this.typed(panel, 'edit_phone_confirm')) showToast('两次输入的手机号不一致');
    else return true;
    return false;
  }

  private orderCode(): void {
    const panel = this.virtualGoods;
    if (!this.hasPhone(panel)) return;
    this.send((items) => accountSystem.VirtOrdSubmitReq(this.typed(panel, 'edit_phone'), items));
  }

  /**
   * Checks stop at the first failure, so one toast shows at a time. The next panel gets the
   * cleaned values, which are the ones that will be sent.
   */
  private checkAddress(): void {
    const panel = this.realGoods;
    if (!this.typed(panel, 'edit_addr')) showToast('请输入正确的地址');
    else if (!this.typed(panel, 'edit_person')) showToast('请输入正确的姓名');
    else if (this.hasPhone(panel)) {
      for (const name of ['addr', 'person', 'phone'])
        this.infoConfirm.child(`lbl_${name}`, Label).text = this.typed(panel, `edit_${name}`);
      this.show('infoConfirm');
    }
  }

  /**
   * Read from the address form, which is hidden by now but still holds the text. The order of the
   * names must match the three variables.
   */
  private orderParcel(): void {
    const [phone, person, addr] = ['edit_phone', 'edit_person', 'edit_addr'].map((name) =>
      this.typed(this.realGoods, name),
    );
    this.send((items) => accountSystem.PhysOrdSubmitReq(phone!, person!, addr!, items));
  }

  /**
   * The server takes a map from item id to amount: 2 of item 3001 become { 3001: 2 }. The request
   * goes through the order, whose callback handles a missing reply.
   */
  private send(ask: (items: Record<string, number>) => void): void {
    const { item_id, amount } = this._data!;
    this.order.place(() => ask({ [item_id]: amount }));
  }
}
