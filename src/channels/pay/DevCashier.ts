/*
 * Stands in for a store's payment window during development. It shows the order, and each button
 * sends its outcome to the server, closes the window and leaves the rest to orderQuery, which
 * follows the order as it would after a real payment.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { Route } from '../../core/defs/GameDef';
import { UILayerType } from '../../core/defs/UIEnum';
import { Label } from '../../engine/label';
import { component } from '../../engine/registry';
import { NetworkState, networkNewMgr } from '../../net/connection/NetworkNewManager';
import { showToast } from '../../net/notices';
import { onLogin } from '../../net/systems/onLogin';
import { ask } from '../../net/systems/requests';
import { BaseViewEx } from '../../ui/BaseViewEx';
import { bindPath, useBind } from '../../ui/bindPath';
import type { PayOrder } from './Cashier';
import { orderQuery, PayOrderStatus } from './OrderQuery';
import { openPurchases } from './purchases';

/**
 * The keys are the names of the nodes below the content, and onLoad looks them up by these names.
 */
const outcomes = {
  btnPaid: PayOrderStatus.Paid,
  btnCancelled: PayOrderStatus.Cancelled,
  btnExpired: PayOrderStatus.Expired,
};

/** Plays a store's part: a touch says how the payment ends. */
@component('DevCashier')
@useBind
export class DevCashier extends BaseViewEx<PayOrder> {
  @bindPath(Label, 'content/product') private product!: Label;

  override get layerIndex(): number {
    return UILayerType.eUILT_Layer_5;
  }

  override onLoad(): void {
    super.onLoad();
    for (const [name, status] of Object.entries(outcomes))
      this._content!.child(name).on('click', () => this.end(status), this);
  }

  override onEnable(): void {
    super.onEnable();
    // Takes what follows the last underscore as the price: an id like 'pack_a_30' shows 30. An id
    // without an underscore is shown whole.
    const price = this._data!.productId.split('_').at(-1);
    this.product.text = `应付 ¥${price}\n订单 ${this._data!.orderId}`;
  }

  private end(status: PayOrderStatus): void {
    // Returns before the window is hidden, so the player can touch again once he is connected.
    if (networkNewMgr.getState() !== NetworkState.Connected) {
      showToast('网络已断开，请稍后再试');
      return;
    }
    const { orderId } = this._data!;
    const settle = () => ask(Route.pay, 'cproto.SettleOrderReq', { order_id: orderId, status });
    settle();
    // A store has a line of its own. What may have been lost on the player's is said once more.
    const again = {};
    // Removes itself at the first login. Each call has its own key object, so ending one order
    // doesn't cancel the repeat for another. An order that has been closed meanwhile isn't sent
    // again.
    onLogin(again, () => {
      msgCenter.offAll(again);
      if (openPurchases().some((each) => each.orderId === orderId)) settle();
    });
    this.hide();
    // Has to come before expectPaid, which clears the timers of the purchase: for a paid order the
    // query due after 600 ms gives way to the denser series that starts at 800 ms.
    orderQuery.queryLater();
    if (status === PayOrderStatus.Paid) orderQuery.expectPaid(orderId);
  }
}
