/*
 * Buys coins and sycee in the shop of a headless client, and checks that goods arrive once and
 * money is asked for rightly when answers are late, lost, refused or about something else. One
 * client and one account serve all the tests, so `beforeEach` restores balances and windows and
 * opens the shop on the coin shelf. From there a test taps a card, plants faults in the server and
 * ends the payment in the cashier by one of its buttons. Results are read from the client's
 * record, the screen and the server's items.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { message } from '../../server/wire/messages';
import { Code, errorReply, Refusal } from '../../server/wire/Refusal';
import { PayOrderStatus } from '../../src/channels/pay/OrderQuery';
import { msgCenter } from '../../src/core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../src/core/bus/viewMsg';
import { ShopType } from '../../src/core/defs/MallDef';
import { findOne } from '../../src/engine/headless/lookup';
import { openMall } from '../../src/hall/util/openScreen';
import * as notices from '../../src/net/notices';
import { userinfo } from '../../src/net/records/UserInfo';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';

const { h, server, scene } = await openClient({ isForeign: true });
await scene('hallScene', 30_000);
const player = server.accounts.get('10001');

/**
 * The card is looked up at each call, as a new list can replace the nodes. Places count from 0.
 */
const card = (place: number) => h.get('GirdLayout').children[place]!.getChildByName('BtnGoods')!;
/**
 * A shelf counts as filled when it is fully opaque and its first card shows the given kind of
 * price. Without a grid the result is undefined, so it can be polled safely while the shop opens.
 */
const isFilled = (price: string) => {
  const grid = findOne('GirdLayout', false);
  return grid?.opacity === 255 && grid.children[0]?.getChildByPath(`BtnGoods/${price}`)?.active;
};

beforeEach(async () => {
  vi.restoreAllMocks();
  // Lets notices and late answers of the test before run out, or they would be taken for those of
  // the next one.
  await h.advance(20_000);
  uiManager.hideByName('MallView.prefab', 'devCashier.prefab', 'tipWindow.prefab');
  server.setItems(player.uid, { 1000: 1000, 1001: 100, 1004: 0 });
  // The shop is opened after the client has heard of the new balances, so that it starts with 1000
  // coins and 100 sycee.
  await h.until(() => userinfo.sycee === 100 && userinfo.coin === 1000);
  openMall();
  await h.until(() => isFilled('jbLayout'));
  await h.advance(400);
});

async function confirm(): Promise<void> {
  await h.until(() => findOne('tipWindow', false));
  // The window gets half a second to settle before it is tapped.
  await h.advance(500);
  h.tap('tipWindow/okBtn');
}

/**
 * Comes back right after the tap. The cashier or an error appears later, and the caller has to
 * wait for it.
 */
async function orderSycee(): Promise<void> {
  h.tap('yeqian_left/sycee');
  await h.until(() => isFilled('ybLayout'));
  h.tap(card(0));
}

/** As the shop shows them. */
const balances = () =>
  ['gold/lblCoin', 'yuanbao/lblSycee'].map((place) => Number(h.text(`MallView/topNode/${place}`)));

test('coins are paid with sycee by whoever has just enough of it', async () => {
  server.setItems(player.uid, { 1001: 30 });
  await h.until(() => userinfo.sycee === 30);
  h.tap(card(0));
  await confirm();
  await h.until(() => userinfo.sycee === 0);
  // The first card costs 30 sycee and gives 3000 coins, so 1000 becomes 4000 and nothing is left
  // of the sycee.
  expect(balances()).toEqual([4000, 0]);
});

test('a shelf scrolls to what lies below, and what costs nothing is given without a question', async () => {
  // Prices fall from 11 to 0 while the IDs fall from 12 to 1. The free card is thus the last of
  // the twelve, at place 11, and out of sight until the shelf is scrolled.
  const goods = Array.from({ length: 12 }, (_, i) => ({
    ID: 12 - i,
    Name: `${i + 1}`,
    Icon: '1',
    Sycee: 11 - i,
  }));
  const unpriced = { ID: 13, Name: '13', Icon: '1' }; // isn't for sale
  const list = { shop_type: ShopType.Coin, shop_info: JSON.stringify([...goods, unpriced]) };
  player.connection!.send(message('cproto.ShopAck', list));
  await h.until(() => h.get('GirdLayout').children.length === 12 && isFilled('jbLayout'));
  await h.drag(
    [
      { x: 700, y: 250 },
      { x: 700, y: 600 },
    ],
    300,
  );
  await h.advance(1500);
  expect(h.text(card(11).child('jbLayout/cost'))).toBe('免费');
  h.tap(card(11));
  // No confirmation is given here, so the coins come from the tap alone.
  await h.until(() => userinfo.coin === 4000);
});

test('who has too little sycee pays with money and gets the coins of the card', async () => {
  h.tap(card(1));
  await h.until(() => findOne('tipWindow', false));
  expect(h.text('tipWindow/tipsLabel')).toBe('是否支付¥12购买120元宝？\n购买后元宝自动兑换为12000金币');
  await confirm();
  await h.until(() => findOne('devCashier', false));
  await h.advance(500);
  h.tap('btnPaid');
  // The 1000 coins grow by the card's 12000. The 120 sycee bought on the way are exchanged at
  // once, so the balance stays at 100.
  await h.until(() => userinfo.coin === 13_000);
  expect(userinfo.sycee).toBe(100);
});

test('sycee that costs nothing comes at once, and is no lost order', async () => {
  const told = vi.spyOn(notices, 'showToast');
  server.fault({ lose: 'cproto.NeedPayAck' });
  await orderSycee();
  await h.advance(200);
  // The goods come without any answer about payment. That has to end the wait for one, or the
  // player would be told six seconds later that his order was not submitted.
  player.connection!.send(message('cproto.PurchaseAck', { shop_type: ShopType.Sycee, goods: { 1001: 60 } }));
  await h.advance(6000);
  expect(told.mock.calls.flat()).not.toContain('网络不佳，订单未提交，请重试');
});

test.each([
  ['btnPaid', 130, '支付成功，奖励已到账'],
  ['btnCancelled', 100, '支付已取消，未扣款'],
  ['btnExpired', 100, '订单已过期，未扣款'],
])('a payment that ends with %s leaves %i sycee', async (button, sycee, toast) => {
  const told = vi.spyOn(notices, 'showToast');
  await orderSycee();
  await h.until(() => findOne('devCashier', false));
  await h.advance(500);
  // The answer about an earlier order comes late.
  const earlier = {
    order_id: 'earlier',
    status: PayOrderStatus.Paid,
    create_time: 0,
    pay_time: 0,
    total_fee: 0,
  };
  // This reports another order as paid. The client must go by the order's id, or it would take the
  // open payment for finished.
  player.connection!.send(message('cproto.QueryOrderAck', earlier));
  await h.advance(100);
  h.tap(button);
  await h.until(() => findOne('toastView', false) && h.text('toastView/tipsLabel') === toast, 20_000);
  await h.advance(20_000);
  // Notices that the payment is being confirmed are left out. Exactly one must remain, so neither
  // the earlier order nor a second result may be announced. The first sycee card adds 30, hence
  // 130 when paid.
  const news = told.mock.calls.map(([text]) => text).filter((text) => !text.endsWith('正在确认到账…'));
  expect([userinfo.sycee, news]).toEqual([sycee, [toast]]);
});

/** Whether the line breaks in place of that answer, or the answer alone is lost. */
test.each([
  ['cproto.NeedPayAck', '网络不佳，订单未提交，请重试'],
  ['cproto.CreatePayOrderAck', '订单创建失败，未扣款，请重试'],
])('without %s nothing is paid, and the player hears of it', async (message, toast) => {
  for (const fault of [{ drop: message }, { lose: message }]) {
    server.fault(fault as never);
    await orderSycee();
    await h.until(() => findOne('toastView', false) && h.text('toastView/tipsLabel') === toast, 20_000);
    expect(findOne('devCashier', false)).toBeNull();
    // The notice has to be gone before the second round, which would otherwise find the old one
    // and pass at once.
    await h.advance(20_000);
  }
  expect(userinfo.sycee).toBe(100);
});

test('an order that is refused stands in nobody’s way', async () => {
  server.fault({ refuse: 'cproto.CreatePayOrderAck', message: '支付正在维护' });
  await orderSycee();
  // Closes the window that tells of the refusal, so that the next card can be tapped.
  await confirm();
  await h.advance(500);
  server.fault({ delay: 'cproto.CreatePayOrderAck', ms: 1000 });
  h.tap(card(1));
  await h.advance(700);
  // At 700 ms the second order is still waiting for its answer, due after 1000. A refusal that
  // belongs to another request must not end it.
  player.connection!.send(errorReply(new Refusal(Code.NotAllowed, '')), 1); // of something else
  await h.until(() => findOne('devCashier', false));
});

test.each([
  ['cproto.NeedPayAck', 7000, 3000, '网络不佳'],
  ['cproto.CreatePayOrderAck', 12_000, 5000, '订单创建失败'],
])(
  'an order that was given up, whose %s comes late, is not paid in place of the next one',
  async (delay, ms, next, toast) => {
    // The answer is late enough for the client to give up first. The second order's answer is
    // delayed as well, so that the late one can arrive while the client is waiting again.
    server.fault({ delay, ms } as never);
    await orderSycee();
    await h.until(
      () => findOne('toastView', false) && h.text('toastView/tipsLabel').startsWith(toast),
      20_000,
    );
    server.fault({ delay, ms: next } as never);
    h.tap(card(1));
    await h.until(() => findOne('devCashier', false), 20_000);
    await h.advance(500);
    h.tap('btnPaid');
    await h.until(() => userinfo.sycee > 100, 20_000);
    // The second card adds 120 to the 100. Paying the abandoned order instead would give 130.
    expect(userinfo.sycee).toBe(220);
  },
);

test.each(['cproto.QueryOrderAck', 'cproto.ItemsAck'])(
  'goods that are paid for come once, though the line breaks at %s',
  async (message) => {
    await orderSycee();
    await h.until(() => findOne('devCashier', false));
    await h.advance(500);
    server.fault({ drop: message } as never);
    h.tap('btnPaid');
    await h.until(() => userinfo.sycee === 130, 60_000);
    // Another 30 seconds leave time for a repeated delivery to show. The client and the server's
    // record must both stay at 130.
    await h.advance(30_000);
    expect([userinfo.sycee, player.items[1001]]).toEqual([130, 130]);
  },
);

test('a payment whose news is lost with the line reaches the server later, once', async () => {
  await orderSycee();
  await h.until(() => findOne('devCashier', false));
  await h.advance(500);
  server.fault({ drop: 'now' });
  h.tap('btnPaid'); // nobody knows yet that the line is dead
  await h.until(() => userinfo.sycee === 130, 60_000);
  // The line breaks again after the goods have come, so that reconnecting has a chance to report
  // the same payment twice.
  server.fault({ drop: 'now' });
  await h.advance(30_000);
  expect([userinfo.sycee, player.items[1001]]).toEqual([130, 130]);
});

test('after a broken line the shop shows what the player has', async () => {
  server.fault({ drop: 'cproto.PurchaseAck' });
  h.tap(card(0));
  await confirm();
  await h.advance(20_000);
  // The purchase went through though its answer was lost: 3000 coins more and 30 sycee less. The
  // shop learns of it after the line is back.
  expect(balances()).toEqual([4000, 70]);
});

test('a new price list takes the place of the one that is shown, another shop’s does not', async () => {
  const shopInfo = JSON.stringify([{ ID: 1, Name: '3000金币', Icon: '1', Sycee: 40 }]);
  // The lists are put straight on the client's message bus, without the server. The sycee list
  // comes while the coin shelf is shown, so the first card must keep its price of 40.
  msgCenter.notify(convertMsg2ViewMsg('cproto.ShopAck'), { shopType: ShopType.Coin, shopInfo });
  await h.until(() => isFilled('jbLayout'));
  const sycee = JSON.stringify([{ ID: 2, Name: '60元宝', Icon: '1', Price: 6, Sycee: 60 }]);
  msgCenter.notify(convertMsg2ViewMsg('cproto.ShopAck'), { shopType: ShopType.Sycee, shopInfo: sycee });
  expect(h.text(card(0).getChildByPath('jbLayout/cost')!)).toBe('40');
  h.tap(card(0));
  await h.until(() => findOne('tipWindow', false));
  expect(h.text('tipWindow/tipsLabel')).toBe('是否花费40元宝购买3000金币？');
});
