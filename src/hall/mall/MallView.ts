/*
 * Runs the mall: it shows the balances, decides which tabs are visible and puts the chosen page
 * into the box. On opening it waits for the list of activities, since an open gift goes before the
 * shop asked for. The list comes from what is already known, from the server or, after a wait, as
 * an empty one, and all three ways lead through onActs. Later lists change the gift tabs but leave
 * the player on a page whose tab is still there.
 */
import { res_map } from '../../assets/res_map';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EnumItem } from '../../core/defs/ItemDef';
import { ShopType } from '../../core/defs/MallDef';
import { timer } from '../../core/Timer';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Toggle } from '../../engine/widgets/Toggle';
import { showToast } from '../../net/notices';
import { type ItemCounts, userinfo } from '../../net/records/UserInfo';
import type { Reply } from '../../net/replies/Schema';
import { onLogin } from '../../net/systems/onLogin';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import type { ScreenName } from '../../ui/screens';
import { activityDataService } from '../activities/ActivityDataService';
import { activityMgr } from '../activities/ActivityMgr';
import { isOpen } from '../activities/BaseActivityRule';
import { PageBox } from '../util/PageBox';

interface Page {
  prefab: ScreenName;
  /** A gift, which is there while its activity is open. */
  activity?: number;
  /** What it sells, by which others ask for it. */
  shop?: ShopType;
}

/** By the tab that leads to each; open gifts are shown before the shop that was asked for. */
const pages = {
  bankrupt: { prefab: 'activity_bankrupt_gift.prefab', activity: 1 },
  specialgift: { prefab: 'activity_special_giftpack.prefab', activity: 2 },
  coin: { prefab: 'NodeCoin.prefab', shop: ShopType.Coin },
  sycee: { prefab: 'NodeSycee.prefab', shop: ShopType.Sycee },
  exchange: { prefab: 'NodeExchange.prefab' },
} satisfies Record<string, Page>;

type PageName = keyof typeof pages;

/**
 * Keeps the order of pages, which decides the first gift to open: bankrupt goes before
 * specialgift.
 */
const names = Object.keys(pages) as PageName[];
const isGift = (name: PageName) => 'activity' in pages[name];
/** The exchange may come with another part of the program. */
const isShop = (name: PageName) => !isGift(name) && res_map.data.has(pages[name].prefab);

/** How long the shop waits to hear of gifts before it opens without. */
const PATIENCE = 1500;

/** Where coins are bought with sycee, and sycee with money. */
@component('MallView')
@useBind
export class MallView extends BaseViewEx<{ shopType?: ShopType }> {
  @bindPath('content/yeqian_left') private tabs!: Node;
  @bindPath('content/mainBox') private mainBoxNode!: Node;
  @bindPath(Label, 'topNode/gold/lblCoin') private coinLabel!: Label;
  @bindPath(Label, 'topNode/yuanbao/lblSycee') private syceeLabel!: Label;

  private _page: PageName | null = null;
  private readonly pages = new PageBox(() => this.mainBoxNode);

  override onLoad(): void {
    super.onLoad();
    this._showTween = false;
    for (const name of names) {
      // Acts only on the tab that becomes checked, not on the one that loses the check.
      this.tabs.child(name).on('toggle', (toggle: Toggle) => toggle.isChecked && this.show(name), this);
    }
  }

  override onEnable(): void {
    super.onEnable();
    // Without a page, the next onActs has to choose one, so each opening starts anew.
    this._page = null;
    this.pages.clear();
    // Gift tabs stay hidden here; onActs shows those whose activity is open.
    for (const name of names) this.tabs.child(name).active = isShop(name);
    this.showBalances();
    const known = activityMgr.getAllActBriefs();
    // The empty list opens a shop if no answer comes within 1500 ms. An answer after that still
    // shows the gift tabs, but doesn't pull the player off the shop.
    if (known.length > 0) this.onActs({ acts: known });
    else timer.once(PATIENCE, this, this.onActs, [{ acts: [] }]);
    // Also asked for when a list is known, as that one may be out of date.
    activityDataService.fetchActivityList();
  }

  override onDisable(): void {
    super.onDisable();
    // Otherwise the wait could end after the mall is closed and open a page in it.
    timer.clear(this, this.onActs);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(convertMsg2ViewMsg('cproto.ActsListAck'), this, this.onActs);
    msgCenter.on(convertMsg2ViewMsg('cproto.PurchaseAck'), this, this.onPurchased);
    msgCenter.on(convertMsg2ViewMsg('cproto.ItemsAck'), this, this.showBalances);
    onLogin(this, this.showBalances);
  }

  private showBalances(): void {
    this.coinLabel.text = String(userinfo.coin);
    this.syceeLabel.text = String(userinfo.sycee);
  }

  /** Gifts come and go. The player stays on his page, unless it is a gift that has gone. */
  private onActs({ acts }: Pick<Reply<'cproto.ActsListAck'>, 'acts'>): void {
    // Any list ends the wait, so the empty one can't hide gifts that were just shown.
    timer.clear(this, this.onActs);
    for (const name of names.filter(isGift)) {
      const { activity } = pages[name] as Page;
      const gift = acts.find((act) => act.activity_id === activity);
      // A gift missing from the list counts as closed.
      this.tabs.child(name).active = gift !== undefined && isOpen(gift);
    }
    // Reached with a page when a later list comes; only a page whose tab has just gone is
    // replaced.
    if (this._page && this.tabs.child(this._page).active) return;
    const gift = names.find((name) => isGift(name) && this.tabs.child(name).active);
    const { shopType = ShopType.Coin } = this._data ?? {};
    // Falls back to the coin shop when the opener named none. The lookup has to find a page, so
    // each shop type that can be asked for needs an entry in pages.
    this.show(gift ?? names.find((name) => (pages[name] as Page).shop === shopType)!);
  }

  private show(name: PageName): void {
    this._page = name;
    // Checks the tab as well, because onActs opens pages without a tap.
    this.tabs.child(name, Toggle).isChecked = true;
    this.pages.show(pages[name].prefab);
  }

  private onPurchased({ goods }: { goods: ItemCounts }): void {
    // Only one toast is shown: if both came, the coins are named.
    const { [EnumItem.COIN]: coins, [EnumItem.SYCEE]: sycee } = goods;
    if (coins) showToast(`恭喜你获得${coins}金币`);
    else if (sycee) showToast(`恭喜你获得${sycee}元宝`);
  }
}
