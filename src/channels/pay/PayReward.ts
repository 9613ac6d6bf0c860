import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { UIStateType } from '../../core/defs/UIEnum';
import { type RecvMessage, TYPE_URL } from '../../net/connection/envelope';
import type { ItemCounts } from '../../net/records/UserInfo';
import { type Reward, rewardList } from '../../net/rewardList';
import { accountSystem } from '../../net/systems/AccountSystem';
import { activitySystem } from '../../net/systems/ActivitySystem';
import { onLogin } from '../../net/systems/onLogin';
import { wayToTable } from '../../net/systems/wayToTable';
import { uiSystem } from '../../ui/BaseUISystem';
import { sceneManager } from '../../ui/SceneManager';
import { uiManager } from '../../ui/UIManagerEx';
import { resolveActivityIdByProduct, resolvePackageIdByProduct } from './products';
import { enter, isOwn, isUnseen, type Purchase, purchases } from './purchases';

interface Pack {
  id: number | string;
  purchased?: boolean | number;
  items?: ItemCounts;
  vals?: ItemCounts;
}

/** What the activities that sell packs have in common. */
interface PackPanel {
  packages?: Pack[];
  vals?: ItemCounts;
}

/**
 * Brings bag and activities up to date when something was paid, and shows once what a pack held, whatever window is
 * open by then: when the server tells of its delivery or, where that is late or lost, as the activity's panel says.
 */
class PayReward {
  /** Shown as the panel said: the news of their delivery may still come. */
  private readonly early = new Set<Purchase>();
  private goods: Reward[][] = [];

  subscribe(): void {
    msgCenter.on('cproto.ActPanelAck', this, this.onPanel);
    msgCenter.on('cproto.PurchasePkgAck', this, this.onPackDelivered);
    msgCenter.on(UIStateType.Open, this, this.showAll);
    // The news of what was delivered meanwhile never comes.
    onLogin(this, () => purchases.forEach(askPanel));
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

  /** It may have been bought on another device. */
  private onPackDelivered({ data: { ack } }: RecvMessage<'cproto.PurchasePkgAck'>): void {
    const isOfPack = ({ productId }: Purchase) =>
      [0, ack.pkg_id].includes(resolvePackageIdByProduct(productId));
    const bought = boughtIn(ack.activity_id).filter(isOfPack);
    const shown = bought.find((each) => this.early.delete(each));
    for (const each of bought) see(each);
    if (!shown) this.show(ack.items);
  }

  private onPanel({ data: { ack } }: RecvMessage<'cproto.ActPanelAck'>): void {
    const { activity_id, ack: panel } = ack;
    for (const each of boughtIn(activity_id).filter(isUnseen)) {
      const { pkg_id, items } = goodsIn(panel as PackPanel, resolvePackageIdByProduct(each.productId));
      see(each);
      if (this.show(items)) this.early.add(each);
      // The activities' windows hear that it was bought.
      const name = 'cproto.PurchasePkgAck';
      msgCenter.notify(convertMsg2ViewMsg(name), { '@type': TYPE_URL + name, activity_id, pkg_id, items });
    }
  }

  /** False when there is nothing to show. */
  private show(items: ItemCounts): boolean {
    const rewards = rewardList(items);
    if (rewards.length > 0) this.goods.push(rewards);
    this.showAll();
    return rewards.length > 0;
  }

  /** One over the other, and over whatever else the player has just received. */
  private showAll(): void {
    if (this.goods.length === 0 || !isAtLeisure()) return;
    for (const rewards of this.goods.splice(0))
      uiSystem.openUI('CommonAwardTips.prefab', { data: { rewards }, isMulty: true });
  }
}

const boughtIn = (activity: number): Purchase[] =>
  purchases.filter((each) => isOwn(each) && resolveActivityIdByProduct(each.productId) === activity);

function askPanel(purchase: Purchase): void {
  if (isOwn(purchase) && isUnseen(purchase))
    activitySystem.ActPanelReq(resolveActivityIdByProduct(purchase.productId));
}

function goodsIn({ packages = [], vals = {} }: PackPanel, packId: number) {
  const pack =
    packages.find(({ id }) => Number(id) === packId) ??
    packages.find(({ purchased }) => purchased) ??
    packages[0];
  return {
    pkg_id: Number(pack?.id) || packId || 1,
    items: (pack?.items ?? pack?.vals ?? vals) as Record<string, number>,
  };
}

function see(purchase: Purchase): void {
  purchase.isSeen = true;
  enter(purchase, purchase.phase);
}

/** In the lobby, or where a table offers a pack: a window would cover a running hand, and go unread with the login. */
function isAtLeisure(): boolean {
  const isInLobby = sceneManager.getCurSceneData()?.prefabName === 'hallScene.prefab' && !wayToTable.isOn;
  return isInLobby || uiManager.hasInView('activity_bankrupt_gift.prefab');
}

export const payReward = new PayReward();
