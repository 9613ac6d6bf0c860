import { paySystem } from '../../channels/PaySystem';
import { ShopType } from '../../core/defs/MallDef';
import type { Id } from '../../core/utils/sameId';
import { showToast } from '../../net/notices';
import { accountSystem } from '../../net/systems/AccountSystem';
import { Order } from '../util/Order';

const forSycee = new Order(['cproto.PurchaseAck'], () => showToast('网络不佳，请核对余额后重试'));
/** What costs nothing comes at once. */
const forMoney = new Order(['cproto.NeedPayAck', 'cproto.PurchaseAck'], () =>
  showToast('网络不佳，订单未提交，请重试'),
);

/** Coins for the sycee that the player has. */
export function orderCoins(id: Id): void {
  forSycee.place(() => accountSystem.PurchaseReq(ShopType.Coin, id, false));
}

/** Sycee for money, or the coins that it buys; the server's answer leads to the cashier. */
export function orderSycee(id: Id, toCoin: boolean): void {
  forMoney.place(() => paySystem.begin(accountSystem.PurchaseReq(ShopType.Sycee, id, toCoin)));
}
