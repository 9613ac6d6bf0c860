import type { Account } from '../accounts/Account';
import type { Call, Handlers } from '../accounts/Call';
import { Item, type Items } from '../accounts/Item';
import { give } from '../accounts/purse';
import { message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';

export enum OrderStatus {
  Pending = 0,
  Paid = 1,
  Cancelled = 2,
  Expired = 3,
}

const VIP_POINTS_PER_YUAN = 10;

/** What the cashiers of all stores want to have beside the order. */
const storeParams = {
  app_account_token: '00000000-0000-4000-8000-000000000000',
  appId: 'app',
  partnerId: 'partner',
  prepayId: 'prepay',
  package: 'Sign=WXPay',
  nonceStr: 'nonce',
  timeStamp: '0',
  sign: 'sign',
  paySig: 'sig',
  signature: 'signature',
};

type Confirmation = 'cproto.ConfirmApplePayAck' | 'cproto.ConfirmHuaweiPayAck' | 'cproto.ConfirmHonorPayAck';

interface Sale {
  account: Account;
  productId: string;
  yuan: number;
  goods: Items;
  onPaid?: () => void;
  /** There is one order for a sale, however often it is asked for. */
  orderId: string;
  status: OrderStatus;
}

/** What is sold for money, from the wish to the delivery. */
export class Payments {
  private readonly sales = new Map<number, Sale>();

  /** Notes what a payment will bring. The answer is what the client is told, as `NeedPayAck`. */
  offer(
    server_type: string,
    { account, world }: Pick<Call, 'account' | 'world'>,
    { productId, yuan, goods }: Pick<Sale, 'productId' | 'yuan' | 'goods'>,
    onPaid?: () => void,
  ) {
    const session_id = world.nextNumber();
    const orderId = `o-${session_id}`;
    const status = OrderStatus.Pending;
    this.sales.set(session_id, { account, productId, yuan, goods, onPaid, orderId, status });
    return { server_type, server_id: '1', session_id, product_id: productId, price: yuan };
  }

  /** What a store tells the server: goods are delivered once, and a closed order stays as it is. */
  settle(orderId: string, status: OrderStatus): void {
    const sale = this.find(orderId);
    if (sale.status !== OrderStatus.Pending) return;
    sale.status = status;
    if (status !== OrderStatus.Paid) return;
    give(sale.account, { ...sale.goods, [Item.vipPoints]: sale.yuan * VIP_POINTS_PER_YUAN });
    sale.onPaid?.();
  }

  /** A store's proof of payment, as the fakes of the stores write it: `paid:o-77`. */
  private confirm({ account, sent, answer }: Call, proof: string, reply: Confirmation): void {
    const { orderId } = this.find(sent.text('order_id'), account);
    if (sent.text(proof) !== `paid:${orderId}`) throw new Refusal(Code.NotAllowed, '支付凭证无效');
    answer(message(reply, {}));
    this.settle(orderId, OrderStatus.Paid);
  }

  private find(orderId: string, account?: Account): Sale {
    const sale = [...this.sales.values()].find((each) => each.orderId === orderId);
    if (!sale || (account && sale.account !== account)) throw new Refusal(Code.NotAllowed, '没有这个订单');
    return sale;
  }

  readonly requests: Handlers = {
    'cproto.CreatePayOrderReq': ({ account, sent, answer }) => {
      const sale = this.sales.get(sent.number('session_id'));
      if (sale?.account !== account) throw new Refusal(Code.NotAllowed, '没有这个订单');
      const { orderId, productId } = sale;
      const pay_params = JSON.stringify({
        order_id: orderId,
        productId,
        product_id: productId,
        signData: orderId,
        ...storeParams,
      });
      answer(message('cproto.CreatePayOrderAck', { order_id: orderId, pay_params }));
    },
    'cproto.QueryOrderReq': ({ account, sent, answer }) => {
      const { orderId, status, yuan } = this.find(sent.text('order_id'), account);
      const times = { create_time: 0, pay_time: 0 };
      answer(message('cproto.QueryOrderAck', { order_id: orderId, status, ...times, total_fee: yuan * 100 }));
    },
    'cproto.ConfirmApplePayReq': (call) =>
      this.confirm(call, 'signed_transaction', 'cproto.ConfirmApplePayAck'),
    'cproto.ConfirmHuaweiPayReq': (call) =>
      this.confirm(call, 'purchase_token', 'cproto.ConfirmHuaweiPayAck'),
    'cproto.ConfirmHonorPayReq': (call) => this.confirm(call, 'purchase_token', 'cproto.ConfirmHonorPayAck'),
    /** From the cashier of development builds, which stands in for a store. */
    'cproto.SettleOrderReq': ({ account, sent }) => {
      const { orderId } = this.find(sent.text('order_id'), account);
      this.settle(orderId, sent.number('status'));
    },
  };
}
