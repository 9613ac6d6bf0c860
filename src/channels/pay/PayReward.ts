import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { ActivityId } from '../../core/defs/ActivityDef';
import { UIStateType } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { type RecvMessage, TYPE_URL } from '../../net/connection/envelope';
import { readFields } from '../../net/replies/readFields';
import { type Reward, rewardList } from '../../net/rewardList';
import { accountSystem } from '../../net/systems/AccountSystem';
import { activitySystem } from '../../net/systems/ActivitySystem';
import { isInLobby } from '../../net/systems/inLobby';
import { onLogin } from '../../net/systems/onLogin';
import { uiSystem } from '../../ui/BaseUISystem';
import { uiManager } from '../../ui/UIManagerEx';
import { resolveActivityIdByProduct, resolvePackageIdByProduct } from './products';
import { addPurchase, isOwn, isUntold, Phase, type Purchase, purchases, savePurchases } from './purchases';

const REWARD = 'CommonAwardTips.prefab';
const WELCOME = '购买会员成功';

type Counts = Record<string, number>;

interface Pack {
  id?: number;
  purchased?: boolean | number;
  items?: Counts;
  vals?: Counts;
}

/** What the activities that sell packs have in common. */
interface PackPanel {
  packages?: Pack[];
  vals?: Counts;
}

/**
 * Brings bag and activities up to date when something was paid, and shows once what came with a pack or a membership,
 * whatever window is open by then. The server tells of a delivery; where that news is late or lost, the panel says it.
 */
class PayReward {
  /** What the last of its windows shows. */
  private shown: unknown;

  subscribe(): void {
    msgCenter.on('cproto.PurchasePkgAck', this, this.onPackDelivered);
    msgCenter.on('cproto.BuyMemberAck', this, this.onMember);
    msgCenter.on('cproto.ActPanelAck', this, this.onPackPanel);
    msgCenter.on('cproto.MemberInfoAck', this, this.onMemberInfo);
    msgCenter.on(UIStateType.Open, this, this.onOpen);
    msgCenter.on(UIStateType.Close, this, this.showSoon);
    // What was delivered meanwhile is no news any more.
    onLogin(this, () => purchases.filter((each) => isOwn(each) && isUntold(each)).forEach(askPanel));
  }

  onPaid(purchase: Purchase): void {
    this.refresh();
    askPanel(purchase);
  }

  /** The goods may be there before the server says that they were paid. */
  refresh(): void {
    accountSystem.BackpackReq();
    activitySystem.ActsListReq();
  }

  private onPackDelivered({ data: { ack } }: RecvMessage<'cproto.PurchasePkgAck'>): void {
    this.onDelivered(bought(ack.activity_id, ack.pkg_id), ack.items);
  }

  private onMember({ data: { ack } }: RecvMessage<'cproto.BuyMemberAck'>): void {
    this.onDelivered(bought(ActivityId.SUPER_MEMBER, ack.type), ack.bonus, WELCOME);
  }

  /** None of them when it was bought on another device. The panel may have told it already. */
  private onDelivered(sold: Purchase[], items: Counts, tips?: string): void {
    if (!sold.at(-1)?.isTold) this.tell(sold, rewardList(items), tips);
  }

  private onPackPanel({ data: { ack } }: RecvMessage<'cproto.ActPanelAck'>): void {
    const { activity_id } = ack;
    const panel = readFields(ack.ack) as PackPanel;
    for (const each of bought(activity_id).filter(isUntold)) {
      const { pkg_id, items } = goodsIn(panel, resolvePackageIdByProduct(each.productId));
      const rewards = rewardList(items);
      if (rewards.length === 0) continue;
      this.tell([each], rewards);
      // The activities' windows hear that it was bought.
      const name = 'cproto.PurchasePkgAck';
      msgCenter.notify(convertMsg2ViewMsg(name), { '@type': TYPE_URL + name, activity_id, pkg_id, items });
    }
  }

  private onMemberInfo({ data: { ack } }: RecvMessage<'cproto.MemberInfoAck'>): void {
    const term = ack.types.find(({ type }) => type === ack.type);
    const sold = bought(ActivityId.SUPER_MEMBER, ack.type).filter(isUntold);
    if (term && sold.length > 0) this.tell(sold, rewardList(term.purchase_bonus), WELCOME);
  }

  private tell(sold: Purchase[], rewards: Reward[], tips?: string): void {
    for (const each of sold) each.isTold = true;
    const purchase = sold.at(-1) ?? addPurchase({ phase: Phase.Delivered, isTold: true });
    if (rewards.length > 0 || tips) purchase.award = { rewards, tips };
    savePurchases();
    this.showNext();
  }

  private onOpen({ data }: { data: unknown }): void {
    const purchase = purchases.find(({ award }) => award && award === data);
    if (purchase) {
      this.shown = purchase.award;
      delete purchase.award;
      savePurchases();
    }
    this.showSoon();
  }

  /** What changes the screen may do more to it at once. */
  private showSoon(): void {
    timer.frameOnce(1, this, this.showNext);
  }

  /** One after the other, each over whatever else the player has just received. */
  private showNext(): void {
    const data = purchases.find((each) => each.award && isOwn(each))?.award;
    const isBusy =
      uiManager.getWaitAsyncUnitByName(REWARD) ||
      uiManager.getViewStack().some((view) => view.data && view.data === this.shown);
    if (data && !isBusy && isAtLeisure()) uiSystem.openUI(REWARD, { data, isMulty: true });
  }
}

/** What this player has bought there, or may have: anything, or one of the packs. Some products name none. */
function bought(activity: number, pack = 0): Purchase[] {
  const isMeant = (product: string) =>
    resolveActivityIdByProduct(product) === activity &&
    (pack === 0 || [0, pack].includes(resolvePackageIdByProduct(product)));
  return purchases.filter((each) => isOwn(each) && each.phase !== Phase.Unpaid && isMeant(each.productId));
}

function askPanel({ productId }: Purchase): void {
  const activity = resolveActivityIdByProduct(productId);
  if (activity === ActivityId.SUPER_MEMBER) accountSystem.MemberInfoReq();
  else if (activity) activitySystem.ActPanelReq(activity);
}

function goodsIn({ packages = [], vals = {} }: PackPanel, packId: number) {
  const pack =
    packages.find(({ id }) => id === packId) ?? packages.find(({ purchased }) => purchased) ?? packages[0];
  return { pkg_id: pack?.id || packId || 1, items: pack?.items ?? pack?.vals ?? vals };
}

/** In the lobby, or where a table offers a pack: a window would cover a running hand, and go unread with the login. */
const isAtLeisure = (): boolean => isInLobby() || uiManager.hasInView('activity_bankrupt_gift.prefab');

export const payReward = new PayReward();
