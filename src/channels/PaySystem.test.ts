/*
 * Feeds server messages to paySystem through a test client, then looks at the list of purchases,
 * the open views and the toast. A purchase is Ordered until its CreatePayOrderAck takes it to
 * AtCashier; news from orderQuery or the server then makes it Paid, Delivered or Unpaid. The cases
 * deal with messages that come twice, come late, or don't name their order, product or request,
 * where a wrong match could let the player pay twice. Several tests compare the whole list, so
 * they need one without purchases from the test before.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ActivityId } from '../core/defs/ActivityDef';
import { testClient } from '../net/testClient';

let client: Awaited<ReturnType<typeof testClient>>;
let paySystem: typeof import('./PaySystem')['paySystem'];
let purchases: typeof import('./pay/purchases')['purchases'];

beforeEach(async () => {
  for (const method of ['log', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  client = await testClient();
  ({ paySystem } = await import('./PaySystem'));
  ({ purchases } = await import('./pay/purchases'));
  const { res_map } = await import('../assets/res_map');
  vi.spyOn(res_map.data, 'has').mockReturnValue(true); // the cashier of development builds
  const { userinfo } = await import('../net/records/UserInfo');
  userinfo.userId = 10001;
  // Registers the message handlers, so it has to come before the first message that a test sends.
  paySystem.subscribe();
  client.goOnline();
});

/**
 * Names no product. While an order still waits for its answer a further call does nothing, so two
 * calls need an open() between them.
 */
const order = () => paySystem.CreatePayOrderReq('pay-1', '1', 30);
/**
 * Comes without the id of a request, so paySystem has to judge it by order number and product.
 */
const open = (order_id: string) => client.receive('cproto.CreatePayOrderAck', { order_id, pay_params: '{}' });
const answer = (order_id: string, status: number) =>
  client.receive('cproto.QueryOrderAck', { order_id, status });
/**
 * Undefined while no toast is up.
 */
const toast = () => client.views.get('toastView.prefab')?.tips;
const [PAID, CANCELLED, EXPIRED] = [1, 2, 3];

test('an order that the server tells of again does not open in place of the next one', () => {
  order();
  open('o-1');
  order();
  // o-1 is known and no product says that it's wanted again, so this is dropped and the second
  // order goes on waiting for o-2.
  open('o-1');
  open('o-2');
  expect(purchases.map(({ orderId }) => orderId)).toEqual(['o-1', 'o-2']);
});

test('who asks again gets the order that he has left unpaid, but not one that he may have paid', async () => {
  const { orderQuery } = await import('./pay/OrderQuery');
  const answered = { order_id: 'o-1', pay_params: '{}' };
  const isOpened = () => {
    // Takes away the cashier and toast of the attempt before, which would otherwise pass for those
    // of this one.
    client.views.clear();
    order();
    const { request: id } = purchases.at(-1)!;
    // Carries the id of the request just made, so a known order number isn't dropped as old news
    // here.
    client.msgCenter.notify('cproto.CreatePayOrderAck', { id, data: { ack: answered } } as never);
    return client.views.has('devCashier.prefab');
  };
  // The first call leaves o-1 at its cashier, where it may have been paid, so the second is
  // refused.
  expect([isOpened(), isOpened()]).toEqual([true, false]);
  orderQuery.expectNothing('o-1');
  expect(isOpened()).toBe(true);
  answer('o-1', PAID);
  expect([isOpened(), toast()]).toEqual([false, '支付结果确认中，到账后自动发放']);
});

test('who has left an order unpaid gets to its cashier again, though nobody says what is answered', async () => {
  const { orderQuery } = await import('./pay/OrderQuery');
  const { isOpen } = await import('./pay/purchases');
  const wish = (product: string) => paySystem.CreatePayOrderReq('pay-1', '1', 30, product);
  wish('sycee_1_6');
  open('o-1');
  orderQuery.expectNothing('o-1');
  const isOpened = (product: string) => {
    client.views.clear();
    wish(product);
    client.receive('cproto.ItemsAck'); // else it would be the same message twice running
    open('o-1');
    return client.views.has('devCashier.prefab');
  };
  // Same product and an order left unpaid: the repeated o-1 counts as an answer. The new purchase
  // takes it over, and the former one is set to Unpaid.
  expect(isOpened('sycee_1_6')).toBe(true);
  expect(purchases.filter(isOpen)).toHaveLength(1); // the order is followed once
  orderQuery.expectNothing('o-1');
  // The product differs from that of o-1, so the repeated number is taken for old news and nothing
  // opens.
  expect(isOpened('sycee_2_30')).toBe(false);
});

test('nobody pays twice where order and product are named to the cashier alone', async () => {
  const { orderQuery } = await import('./pay/OrderQuery');
  const isOpened = (order_id: string, productId: string) => {
    client.views.clear();
    order();
    const pay_params = JSON.stringify({ order_id, productId });
    client.receive('cproto.CreatePayOrderAck', { order_id: '', pay_params });
    return client.views.has('devCashier.prefab');
  };
  expect(isOpened('o-1', 'act_discount_2_30')).toBe(true);
  orderQuery.expectPaid('o-1');
  // order() names no product, so the request still goes out; the refusal comes when pay_params
  // show the product for which o-1 is already paid.
  expect([isOpened('o-2', 'act_discount_2_30'), toast()]).toEqual([false, '支付结果确认中，到账后自动发放']);
  expect(isOpened('o-3', 'act_discount_3_98')).toBe(true);
});

test.each([
  ['paid', 'paid, coins, goods', 'Delivered', '支付成功，奖励已到账'],
  ['paid, and has its goods already', 'goods, paid', 'Delivered', '支付成功，奖励已到账'],
  ['paid, and has its goods at the next login', 'paid, login', 'Delivered', '支付成功，奖励已到账'],
  ['paid, and that of who has signed in since', 'paid, friend, login', 'Paid', '支付成功，正在确认到账…'],
  ['paid, and waits', 'paid, coins', 'Paid', '支付成功，正在确认到账…'],
  ['paid, and none of who has signed in since', 'friend, paid', 'Paid', undefined],
  ['refused', 'refused', 'Unpaid', '支付未完成'],
] as const)('an order without a number is %s, and not the one before', async (_, news, phase, text) => {
  const { orderQuery } = await import('./pay/OrderQuery');
  const { Phase } = await import('./pay/purchases');
  const { userinfo } = await import('../net/records/UserInfo');
  client.accountSystem.subscribe();
  order();
  open('o-1');
  order();
  // An empty number isn't looked up among the known orders, so this becomes a second purchase
  // beside o-1.
  open('');
  const tell: Record<string, () => void> = {
    paid: () => orderQuery.expectPaid(''),
    refused: () => orderQuery.expectRefusal(),
    // Coins alone are no proof of delivery: the row that ends with them stays Paid, and the one
    // that goes on to the goods is Delivered.
    coins: () => client.receive('cproto.ItemsAck', { items: { 1000: 5 } }),
    goods: () => client.receive('cproto.ItemsAck', { items: { 1004: 60 } }),
    friend: () => {
      userinfo.userId = 10002;
    },
    login: () => {
      // The points were noted when the cashier opened, so a rise of 60 at login shows that the
      // goods came. In the friend row another user has signed in, and the same rise proves
      // nothing.
      userinfo.vip += 60;
      client.msgCenter.notify('convertMsg2ViewMsgcproto.WxLoginAck');
    },
  };
  for (const each of news.split(', ')) tell[each]!();
  // The first entry is o-1, which must stay at its cashier whatever is told of the order without a
  // number.
  expect([...purchases.map((each) => Phase[each.phase]), toast()]).toEqual(['AtCashier', phase, text]);
});

test('a delivery that does not say of which pack is that of the one that was paid', async () => {
  const { orderQuery } = await import('./pay/OrderQuery');
  const { Phase } = await import('./pay/purchases');
  const buy = (product: string, orderId: string) => {
    paySystem.CreatePayOrderReq('pay-1', '1', 30, product);
    open(orderId);
  };
  buy('act_discount_2_30', '');
  orderQuery.expectPaid('');
  buy('act_discount_3_98', 'o-2');
  const deliver = (items: object) => {
    // Names the activity but no pack, so the delivery has to go to the purchase that is Paid, not
    // to the later one still at its cashier.
    client.receive('cproto.PurchasePkgAck', { activity_id: ActivityId.SPECIAL_GIFTPACK, items });
    return purchases.map(({ phase, award }) => [Phase[phase], award?.rewards.length]);
  };
  expect(deliver({})).toEqual([
    ['Paid', undefined], // its panel has yet to say what was in it
    ['AtCashier', undefined],
  ]);
  expect(deliver({ 1000: 5000 })).toEqual([
    ['Delivered', 1],
    ['AtCashier', undefined],
  ]);
});

test.each([
  ['of a cancelled order', 'o-1', [CANCELLED], '支付已取消，未扣款'],
  ['of the delivery, and no late word against it', 'o-1', [PAID, EXPIRED], '支付成功，奖励已到账'],
  ['nothing of an order that an earlier run left unpaid', 'o-0', [EXPIRED], undefined],
])('the player reads %s', async (_, orderId, statuses, text) => {
  const { addPurchase, Phase } = await import('./pay/purchases');
  // Added without a request, since this run never asked for the order; its expiry is therefore no
  // news to the player.
  if (orderId === 'o-0') addPurchase({ orderId, phase: Phase.AtCashier });
  else {
    order();
    open(orderId);
  }
  for (const status of statuses) answer(orderId, status);
  expect(toast()).toBe(text);
});
