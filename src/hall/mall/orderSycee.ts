import { msgCenter } from '../../core/bus/MsgCenter';
import { ShopType } from '../../core/defs/MallDef';
import { timer } from '../../core/Timer';
import { ApiMsgEnum } from '../../net/Api';
import { showToast } from '../../net/notices';
import { accountSystem } from '../../net/systems/AccountSystem';

/** How long an order may take to be answered. */
const PATIENCE = 5000;

const waiting = { isOn: false };

function free(): void {
  waiting.isOn = false;
  msgCenter.offAll(waiting);
  timer.clear(waiting, giveUp);
}

function giveUp(): void {
  free();
  showToast('网络不佳，订单未提交，请重试');
}

/**
 * Buys sycee with money; the server's answer leads to the cashier. A second touch, before that answer is there, would
 * be a second order.
 */
export function orderSycee(id: number, toCoin: boolean): void {
  if (waiting.isOn) return;
  waiting.isOn = true;
  msgCenter.on(ApiMsgEnum.NeedPayAck, waiting, free);
  msgCenter.on(ApiMsgEnum.ErrorAck, waiting, free);
  timer.once(PATIENCE, waiting, giveUp);
  accountSystem.PurchaseReq(ShopType.Sycee, id, toCoin);
}
