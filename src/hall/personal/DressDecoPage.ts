/*
 * Lists the decorations of one category, previews the selected one and asks the server to equip
 * it. A reply leads either to refresh, which puts the selection back on what is worn, or to draw,
 * which keeps it; both rebuild the list from decoMgr and then the preview. The cells and the
 * preview share entries, selected and worn, so entries must be filled before the preview looks up
 * a state.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { DecoCategory, DecoState, getDecoDisplayConfig } from '../../core/defs/DecoDef';
import { YuxTime } from '../../core/utils/YuxTime';
import { instantiate } from '../../engine/instantiate';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { Toggle } from '../../engine/widgets/Toggle';
import { showToast } from '../../net/notices';
import { userinfo } from '../../net/records/UserInfo';
import type { ReplyName } from '../../net/replies/Schema';
import { accountSystem } from '../../net/systems/AccountSystem';
import { askAtLogin } from '../../net/systems/onLogin';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import { AvatarFrameCpnt } from '../AvatarFrameCpnt';
import { type DecoItem, decoMgr } from '../dress/DecoMgr';
import { Order } from '../util/Order';
import { onTap } from '../util/onTap';
import { expiryText } from './expiry';

/** Where the player looks at all decorations of a kind and puts on those that he owns. */
@component('DressDecoPage')
@useBind
export class DressDecoPage extends BaseView {
  /**
   * Every request, lookup and drawing reads this, so it has to be set before the page is enabled
   * or the first request asks for avatar frames.
   */
  category = DecoCategory.AVATAR_FRAME;
  @bindPath() private list!: Node;
  @bindPath('list/DecoItem') private sample!: Node;
  @bindPath() private preview!: Node;
  @bindPath('preview/btnSwitch') private btnSwitch!: Node;
  private entries: readonly DecoItem[] = [];
  private selected = 0;
  private readonly order = new Order(['cproto.EquipDecoAck'], () => showToast('网络不佳，请重新选择装扮'));

  /**
   * The player's record goes first, then decoMgr. A 0 or a missing value in either falls through,
   * and with neither known the answer is 1, so there is always an id to select and preview.
   */
  private get worn(): number {
    return userinfo.equipped[this.category] || decoMgr.getEquippedDecoId(this.category) || 1;
  }

  /**
   * The request reads selected and category at the time of the tap, not when the handler is made.
   */
  override onLoad(): void {
    super.onLoad();
    this.sample.active = false;
    onTap(this, this.btnSwitch, () =>
      this.order.place(() => accountSystem.EquipDecoReq(this.selected, this.category)),
    );
  }

  /**
   * Drawn at once from what decoMgr already holds; the reply to the request then draws it again.
   */
  override onEnable(): void {
    super.onEnable();
    this.refresh();
    this.askOwned();
  }

  /**
   * The category is marked before the request goes out, so decoMgr has it by the time the reply
   * comes.
   */
  private askOwned(): void {
    decoMgr.markRequestCategory(this.category);
    accountSystem.DecoInfoReq(this.category);
  }

  /**
   * Fresh data about the player or his decorations resets the selection through refresh. After
   * equipping or taking off, draw is enough: the selection stays, while the worn marks and the
   * button follow the new state.
   */
  override addEvent(): void {
    super.addEvent();
    const on = (name: ReplyName, run: () => void) => msgCenter.on(convertMsg2ViewMsg(name), this, run);
    for (const name of ['cproto.DecoInfoAck', 'cproto.PlayerInfoAck'] as const) on(name, this.refresh);
    for (const name of ['cproto.EquipDecoAck', 'cproto.UnequipDecoAck'] as const) on(name, this.draw);
    askAtLogin(this, this.askOwned);
  }

  /**
   * The order is ended along with the listeners, since its reply no longer concerns a page that
   * has stopped listening.
   */
  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
    this.order.end();
  }

  /** Back to what is worn. */
  private refresh(): void {
    this.selected = this.worn;
    this.draw();
  }

  /**
   * The sample must survive the clearing, as addCell copies it for each entry.
   */
  private draw(): void {
    this.entries = decoMgr.buildMergedItems(this.category);
    for (const old of [...this.list.children]) if (old !== this.sample) old.destroy();
    for (const entry of this.entries) this.addCell(entry);
    this.showPreview();
  }

  /**
   * Anything not LOCKED counts as owned. The time shows only for an owned entry with expire_at
   * above 0. With expire_at 1000 and the clock at 400, expiryText is given 600 seconds.
   */
  private addCell({ id, state, expire_at }: DecoItem): void {
    const cell = instantiate(this.sample);
    cell.name = `deco_${id}`;
    cell.active = true;
    this.list.addChild(cell);
    const { name, smallIcon } = getDecoDisplayConfig(this.category, id);
    const isOwned = state !== DecoState.LOCKED;
    cell.child('name', Label).text = name;
    cell.child('icon', Sprite).setSFAsyncEx(smallIcon);
    cell.child('lock').active = !isOwned;
    cell.child('worn').active = isOwned && id === this.worn;
    cell.child('timeNode').active = isOwned && expire_at > 0;
    cell.child('timeNode/time', Label).text = expiryText(expire_at - YuxTime.getCurrentSecond());
    // Set before the listener below is added, so that building the list can't call select.
    cell.requireComponent(Toggle).isChecked = id === this.selected;
    cell.on('toggle', () => this.select(id), this);
  }

  private select(id: number): void {
    this.selected = id;
    this.showPreview();
  }

  /**
   * The button needs an entry that is in the list, isn't locked and isn't worn already. An id that
   * entries lacks has no state, which hides the button as well.
   */
  private showPreview(): void {
    const id = this.selected;
    const { name, description, previewIcon } = getDecoDisplayConfig(this.category, id);
    this.preview.child('title', Label).text = name;
    this.preview.child('desc', Label).text = description;
    const state = this.entries.find((entry) => entry.id === id)?.state;
    this.btnSwitch.active = state !== undefined && state !== DecoState.LOCKED && id !== this.worn;
    // A preview with an avatar node shows the player's own head in the selected frame; without one
    // it shows the decoration's picture. The head component is reused, because this runs again at
    // every selection.
    const avatar = this.preview.getChildByName('avatar');
    if (avatar) {
      const head = avatar.getComponent(AvatarFrameCpnt) ?? avatar.addComponent(AvatarFrameCpnt);
      head.updateUI(userinfo.userId);
      head.setFrameDecoId(id);
    } else {
      this.preview.child('icon', Sprite).setSFAsyncEx(previewIcon);
    }
  }
}
