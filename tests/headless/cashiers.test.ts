/*
 * Plays purchases through fake cashiers for the apps in the apps table, and compares what the
 * player gets in the client with what the server has booked. openShop starts an app, brings it to
 * the hall and returns a shop, with which a test orders, pays, breaks the line and measures the
 * gain. The shared list of cases runs in one go against one shop per app. Later tests cover single
 * apps, restarts on the same storage and server, changes of player, packs, memberships and the
 * words the player reads. Time passes through h.advance and h.until, so long waits are simulated.
 */
import { omit } from 'es-toolkit';
import { expect, test, vi } from 'vitest';
import { plain } from '../../server/wire/dialect';
import type { Fault, Moment } from '../../server/wire/faults';
import type { Purchase } from '../../src/channels/pay/purchases';
import { memoryStore } from '../../src/host/headless/host';
import type { Host } from '../../src/host/host';
import type { FakeAppleStore } from '../../src/host/native/fakes/apple';
import { type FakeCashier, LEFT_BEHIND, type PayOutcome } from '../../src/host/native/fakes/cashier';
import { answersOf } from '../../src/host/native/fakes/shell';
import type { SignInPlan } from '../../src/host/native/fakes/signIn';
import type { AccountSystem } from '../../src/net/systems/AccountSystem';
import { apps } from './apps';
import { openApp } from './openApp';

/**
 * What one order adds to the player's sycee. gain divides by it to turn an amount into a number of
 * deliveries.
 */
const GOODS = 30;
const DELIVERED = '支付成功，奖励已到账';

/** What an app may say where more belongs. */
const nonsense = [null, '', 'null', '{"code":'];

/** What the company answers, one after the other. After each but the last the player tries again. */
const signIns: [string, SignInPlan][] = [
  ['the player gives up', (answer) => answer.onLoginFailure('cancel', 'user cancel', -2)],
  ['it refuses', (answer) => answer.onLoginFailure('auth', null, 7)],
  ['it never answers', () => {}],
  [
    'it isn’t there',
    () => {
      // Thrown during the call itself, so the client has to cope with an exception as well as with
      // a failure that is reported.
      throw new Error('no SDK');
    },
  ],
  ...nonsense.flatMap((text): [string, SignInPlan][] => [
    [`it knows him as ${text}`, (answer, _, later) => later(() => answer.onLoginSuccess(text))],
    [`it fails with ${text}`, (answer, _, later) => later(() => answer.onLoginFailure(text, text, -1))],
  ]),
  [
    'it knows him, and goes on with nonsense',
    (answer, result, later) =>
      later(() => {
        // The true result comes first, and the four bad texts after it must not undo the sign-in.
        for (const text of [result, ...nonsense]) answer.onLoginSuccess(text);
      }),
  ],
];

/** The app speaks unasked, and the company signs the player in only when all else has happened. */
async function tryToSignIn({ h, app }: Awaited<ReturnType<typeof openApp>>): Promise<void> {
  const { bridge, cashier, button = 'btnLogin' } = app;
  const { plans } = app.signIn;
  // The list holds 13 plans: four single ones, two for each of the four bad texts, and the one
  // that succeeds. Nothing here takes them out again, so the loop below relies on the sign-in to
  // use them up.
  plans.push(...signIns.map(([, plan]) => plan));
  // From before the client has started.
  for (let times = 0; bridge && times < 10; times++) {
    // Ten rounds, 50 ms apart, reach the client at different stages of its start. Apps without a
    // bridge skip this.
    for (const text of nonsense) {
      answersOf(bridge).onLoginSuccess(text);
      answersOf(bridge).onLoginFailure(text, text, -1);
      cashier.say(text);
    }
    await h.advance(50);
  }
  while (plans.length > 0) {
    // The last argument names the plan that has just run. With 12 of 13 left, at(-13) is the first
    // plan; with all 13 left, at(-14) is undefined and there is no name yet.
    await h.until(() => h.find(button)?.active, 20_000, signIns.at(-1 - plans.length)?.[0]);
    if (app.button && plans.length === 1) expect(h.find('lb_info')).toBeNull(); // nobody is signing him in any more
    h.tap(button);
    await h.advance(1500);
  }
}

async function openShop(
  name: string,
  on?: Partial<Host>,
  { isHard = false, speak }: { isHard?: boolean; speak?: () => void } = {},
) {
  const client = await openApp(name, on, undefined, speak);
  const { h, server, host, scene, app } = client;
  // Imported once the app is open, so that the shop works with the same module instances as the
  // app. A restart brings new ones.
  const { accountSystem } = await import('../../src/net/systems/AccountSystem');
  const { userinfo } = await import('../../src/net/records/UserInfo');
  const { ShopType } = await import('../../src/core/defs/MallDef');
  const { networkMgr } = await import('../../src/net/connection/NetworkManager');
  // Without isHard one tap signs the player in, and an app without a button has to get to the hall
  // by itself.
  if (isHard) await tryToSignIn(client);
  else if (app.button) {
    await h.until(() => h.find(app.button!)?.active, 20_000);
    h.tap(app.button);
  }
  await scene('hallScene', 60_000);
  // Until the line breaks.
  for (const connection of server.connections) connection.dialect = { ...plain, namesNoOrder: true };
  server.activities.statuses.set(3, 3);
  // The spy stays for the life of the shop, and told reads its calls. gain clears them, so there
  // told covers the current run.
  const toasts = vi.spyOn(await import('../../src/net/notices'), 'showToast');
  const { orders } = app.cashier;

  const shop = {
    h,
    server,
    host,
    app,
    /** Orders and gives the order, or null when no cashier opens. */
    async order(): Promise<string | null> {
      // The number of orders so far is the index of the next one: with two orders made, the new
      // one will be orders[2].
      const { length } = orders;
      // A case may follow one that broke the line, so the request waits until the client is signed
      // in again.
      await h.until(() => networkMgr.isSignedIn, 30_000);
      accountSystem.PurchaseReq(ShopType.Sycee, 1, false);
      // Running out of time is an expected result here, as when an earlier payment still has to be
      // cleared up. It becomes null instead of an error.
      await h.until(() => orders.length > length, 12_000).catch(() => {});
      return orders[length] ?? null;
    },
    /** The player has paid. `hear`: when the server does, where it hears by itself. */
    pay(order: string | null, { hear = 500, tell = true } = {}): void {
      // With hear at 0 the server is told nothing, and in apps without tellsServer the option has
      // no effect. There the server depends on what the client passes on.
      if (app.tellsServer && hear) server.later(hear, () => server.payments.settle(order!, 1));
      if (tell) app.cashier.answer('paid', order!);
    },
    answer: app.cashier.answer.bind(app.cashier),
    async hearNonsense(outcome: PayOutcome): Promise<void> {
      for (const text of nonsense) {
        app.cashier.say(text, outcome);
        await h.advance(500);
      }
    },
    told: () => toasts.mock.calls.map(([text]) => text),
    /** How often the player has read that he got what he paid for. */
    congratulations: () => shop.told().filter((text) => text === DELIVERED).length,
    breakLine: (at: Moment = 'now') => server.fault({ drop: at }),
    /** What came of it, in the client and on the server. */
    async gain(run: (shop: typeof this) => Promise<void>): Promise<number[]> {
      // Client and server are both measured against the client's balance before the run. From 100,
      // one delivery leaves 130 on both sides and gives [1, 1]; a difference between the two shows
      // up as unequal numbers.
      const before = userinfo.sycee;
      toasts.mockClear();
      await run(shop);
      // A minute for late confirmations, retries and reconnects. Faults are cleared after it, so
      // that one that never struck can't spoil the next case.
      await h.advance(60_000);
      server.faults.clear();
      return [userinfo.sycee, server.accounts.get('10001').items[1001]!].map(
        (sycee) => (sycee - before) / GOODS,
      );
    },
  };
  return shop;
}

type Shop = Awaited<ReturnType<typeof openShop>>;

/** What happens, and how often the goods must come. */
const cases: [string, number, (shop: Shop) => Promise<void>][] = [
  [
    'whose cashier can’t be called',
    0,
    async ({ host, order, told }) => {
      // Both ways to a cashier are taken away and put back before the case ends, because the
      // following cases use the same host.
      const { native, miniGame } = host;
      Object.assign(host, { native: undefined, miniGame: undefined });
      expect(await order()).toBeNull();
      expect(told()).not.toEqual([]);
      Object.assign(host, { native, miniGame });
    },
  ],
  [
    'answered with nonsense',
    0,
    async (shop) => {
      await shop.order();
      await shop.hearNonsense('paid');
      expect(shop.told()).not.toEqual([]);
    },
  ],
  [
    'paid, and answered with nonsense first',
    1,
    async (shop) => {
      const order = await shop.order();
      await shop.hearNonsense('refused');
      await shop.hearNonsense('paid');
      // The genuine answer has to count although the cashier has already said unreadable things
      // about a refusal and a payment.
      shop.pay(order);
      shop.breakLine(); // who has read that nothing was paid hears of it at the next login
    },
  ],
  [
    'paid, and named by nobody, or by a number of the store’s own',
    1,
    async (shop) => {
      const order = await shop.order();
      // This lets the server hear of the payment where it can, but keeps the cashier silent. Its
      // answer follows separately, with false as the third argument.
      shop.pay(order, { tell: false });
      shop.answer('paid', order!, false);
    },
  ],
  [
    'paid, when the failure of the last one is told',
    1,
    async (shop) => {
      const first = (await shop.order())!;
      // The first try may open no cashier while the earlier order is unsettled, so a second one is
      // made.
      const second = (await shop.order()) ?? (await shop.order());
      // Names the older order while the newer cashier is open. It must not end the newer purchase,
      // which is paid a second later.
      shop.answer('refused', first);
      await shop.h.advance(1000);
      shop.pay(second);
    },
  ],
  [
    'paid, though the server tells of the order twice',
    1,
    async (shop) => {
      // The repeated reply must not open a second cashier. The check for duplicate orders at the
      // end of the test would show it.
      shop.server.fault({ repeat: 'cproto.CreatePayOrderAck' });
      shop.pay(await shop.order());
    },
  ],
  [
    'cancelled',
    0,
    async (shop) => {
      await shop.order();
      shop.answer('cancelled');
    },
  ],
  [
    'refused',
    0,
    async (shop) => {
      await shop.order();
      shop.answer('refused');
    },
  ],
  [
    'never answered, and the next one paid',
    1,
    async (shop) => {
      await shop.order();
      // Where the last payment has to be cleared up first, the player tries again.
      shop.pay((await shop.order()) ?? (await shop.order()));
    },
  ],
  [
    'called back twice, and again much later, when the next order is open',
    1,
    async (shop) => {
      const order = await shop.order();
      shop.pay(order);
      shop.pay(order);
      await shop.h.advance(30_000);
      // The next order has to open, which shows that the paid one no longer blocks the shop. It
      // stays unpaid, so three calls for the first order still make one delivery.
      expect(await shop.order()).not.toBeNull();
      shop.pay(order);
    },
  ],
  [
    'called back when the next order is open',
    2,
    async (shop) => {
      const first = await shop.order();
      // The two orders are distinct and both get paid, so two deliveries are right here. The first
      // is paid while the second cashier is already open.
      const second = (await shop.order()) ?? (await shop.order());
      shop.pay(first);
      await shop.h.advance(1000);
      shop.pay(second);
    },
  ],
  [
    'confirmed by the store, and late by the server',
    1,
    async (shop) => {
      // An app is affected by the refusal for its own store at most. The server hears by itself
      // after 30 seconds, well within the minute that gain waits.
      for (const name of ['Apple', 'Huawei', 'Honor'])
        shop.server.fault({ refuse: `cproto.Confirm${name}PayAck`, times: 3, message: '稍后再试' });
      shop.pay(await shop.order(), { hear: 30_000 });
    },
  ],
  [
    'the line is lost while the cashier is open',
    1,
    async (shop) => {
      const order = await shop.order();
      shop.breakLine();
      await shop.h.advance(50);
      shop.pay(order);
    },
  ],
  [
    'the line is lost as the cashier closes',
    1,
    async (shop) => {
      shop.pay(await shop.order());
      shop.breakLine();
    },
  ],
  ...(
    [
      ['cproto.NeedPayAck', 0],
      ['cproto.CreatePayOrderAck', 0],
      ['cproto.QueryOrderAck', 1],
      ['cproto.ConfirmApplePayAck', 1],
      ['cproto.ConfirmHuaweiPayAck', 1],
      ['cproto.ConfirmHonorPayAck', 1],
      ['cproto.ItemsAck', 1],
    ] as [Moment, number][]
  ).map(([message, times]): (typeof cases)[number] => [
    `the line is lost at ${message}`,
    times,
    async (shop) => {
      // Set before the order, so that it strikes when the named message comes up. If the app's
      // flow has no such message, the fault stays unused until gain clears it.
      shop.breakLine(message);
      const order = await shop.order();
      // Losing one of the first two replies leaves no order to pay, hence the expected 0. The
      // later messages belong to a payment that has been made, hence 1.
      if (order) shop.pay(order);
    },
  ]),
];

test.each(Object.keys(apps))('%s: whoever pays gets the goods, once', async (name) => {
  const shop = await openShop(name, {}, { isHard: true });
  for (const [title, times, run] of cases) {
    // The title is part of both sides so that a failure names its case. The shop is kept from case
    // to case, so whatever one leaves behind meets the next.
    expect([title, await shop.gain(run)]).toEqual([title, [times, times]]);
    // An upper bound, because goods may arrive without this toast, but there must not be more
    // toasts than deliveries.
    expect(shop.congratulations()).toBeLessThanOrEqual(times);
  }
  // However often the server told of an order, it had one cashier.
  const { orders, unfinished } = shop.app.cashier as Partial<FakeAppleStore> & FakeCashier;
  expect(new Set(orders).size).toBe(orders.length);
  expect([...(unfinished ?? [])]).toEqual([]); // a store that keeps payments knows that all are delivered
});

test('what the store has taken and never told comes with the next login', async () => {
  const shop = await openShop('official on iOS, with Apple');
  const cashier = shop.app.cashier as FakeAppleStore;
  const gain = await shop.gain(async () => {
    await shop.order();
    // The store now holds the payment, but the client has not been told.
    cashier.take();
    // Three refusals and a broken line keep the payment unfinished through the next ten seconds.
    // It is confirmed in the minute that gain waits afterwards.
    shop.server.fault({ refuse: 'cproto.ConfirmApplePayAck', times: 3, message: '稍后再试' });
    shop.breakLine();
    await shop.h.advance(10_000);
    expect(cashier.unfinished.size).toBe(1); // kept until the server has confirmed it
  });
  expect([gain, cashier.unfinished.size]).toEqual([[1, 1], 0]);
});

test('huawei: what was paid as the next cashier opens is delivered all the same', async () => {
  const shop = await openShop('huawei');
  const { msgCenter } = await import('../../src/core/bus/MsgCenter');
  const gain = await shop.gain(async () => {
    const first = (await shop.order())!;
    // Puts the payment of the first order at the very moment the server answers the request for
    // the second. The second is left unpaid, so one delivery is expected.
    msgCenter.on('cproto.NeedPayAck', {}, () => shop.answer('paid', first));
    await shop.order();
  });
  expect(gain).toEqual([1, 1]);
});

/** The program ends and starts again, on the same phone and against the same server. */
async function restart(
  name: string,
  { server, host: { storage, secrets } }: Shop,
  on?: Partial<Host>,
  speak?: () => void,
): Promise<Shop> {
  const clockModule = '../../src/engine/headless/clock';
  // The new run must share the clock module with the old server, or the two would live in
  // different times. doMock affects later imports, so it stands before openShop and is taken back
  // after it.
  const time = await import(clockModule);
  vi.doMock(clockModule, () => time);
  // The old storage and secrets are what the phone remembers. Entries in on come last and win,
  // which is how a test passes empty stores for a phone that has forgotten.
  const shop = await openShop(
    name,
    { storage, secrets, openSocket: () => server.connect(), ...on },
    { speak },
  );
  vi.doUnmock(clockModule);
  return shop;
}

test.each<[string, string, (shop: Shop, order: string) => void]>([
  ['vivo', 'the cashier was open', ({ server }, order) => server.payments.settle(order, 1)],
  [
    'honor',
    'the server had no ear for its proof',
    (shop, order) => {
      shop.server.fault({ refuse: 'cproto.ConfirmHonorPayAck', message: '稍后再试' });
      shop.pay(order);
    },
  ],
])('%s: the app ends while %s, and the goods come with the next start', async (name, _, pay) => {
  const shop = await openShop(name);
  const account = shop.server.accounts.get('10001');
  const before = account.items[1001]!;
  pay(shop, (await shop.order())!);
  // Gives the client a second to store what it knows before the program ends.
  await shop.h.advance(1000);
  const next = await restart(name, shop);
  await next.h.until(() => next.told().includes(DELIVERED), 20_000);
  await next.h.advance(60_000);
  expect([account.items[1001]! - before, next.congratulations()]).toEqual([GOODS, 1]);
  // The list of pending purchases must no longer hold the delivered order. Entries under
  // LEFT_BEHIND are left out of this check.
  const kept: Purchase[] = JSON.parse(next.host.secrets.get('pending_purchases')!);
  expect(kept.filter(({ orderId }) => orderId !== LEFT_BEHIND)).toEqual([]);
});

/** By a cashier that was open when the program ended. */
test.each<[string, (shop: Shop, order: string) => void, (accounts: AccountSystem) => void]>([
  [
    'huawei',
    (shop, order) => shop.answer('paid', order, false),
    (accounts) => accounts.HwLoginReq('c', 'anna'),
  ],
  [
    'honor',
    (_, orderId) =>
      answersOf('HonorSDKBridge').onPayRestore(
        JSON.stringify([{ orderId, purchaseToken: `paid:${orderId}` }]),
      ),
    (accounts) => accounts.HonorLoginReq('anna'),
  ],
])('%s: what the store tells only the next run waits for its buyer', async (name, tell, signIn) => {
  // Looks the module up at each call, because the account system after the restart is another
  // instance than the one before.
  const accounts = async () => (await import('../../src/net/systems/AccountSystem')).accountSystem;
  const shop = await openShop(name);
  const account = shop.server.accounts.get('10001');
  const before = account.items[1001]!;
  const order = (await shop.order())!;
  // Another player takes over before the restart, so the new run begins without the buyer.
  (await accounts()).RegisterReq('next', 'secret');
  await shop.h.advance(3000);
  const next = await restart(name, shop);
  tell(next, order);
  await next.h.advance(10_000);
  // The foreign payment must neither block this player's own order nor be delivered or announced
  // to him.
  expect(await next.order()).not.toBeNull(); // another player's
  expect([account.items[1001]! - before, next.told()]).toEqual([0, []]);
  signIn(await accounts());
  await next.h.until(() => next.told().includes(DELIVERED), 20_000);
  expect(account.items[1001]! - before).toBe(GOODS);
});

test('what the store brings up at the start is delivered, though the phone has forgotten who bought it', async () => {
  const name = 'official on iOS, with Apple';
  const shop = await openShop(name);
  const cashier = shop.app.cashier as FakeAppleStore;
  const account = shop.server.accounts.get('10001');
  const before = account.items[1001]!;
  await shop.order();
  const paid = JSON.stringify(cashier.take());
  // Emptied so that the store won't bring the payment up again by itself. The speak callback below
  // is then its one mention.
  cashier.unfinished.clear(); // it's told once
  const next = await restart(name, shop, { storage: memoryStore(), secrets: memoryStore() }, () =>
    answersOf('AppleIAPBridge').onPaySuccess(paid),
  );
  await next.h.advance(3000);
  // It may be an old one, or another player's: there is no news to tell.
  expect([account.items[1001]! - before, next.congratulations()]).toEqual([GOODS, 0]);
});

test('what the phone has forgotten goes to who has paid for it, and another player hears nothing of it', async () => {
  const shop = await openShop('honor');
  const account = shop.server.accounts.get('10001');
  const before = account.items[1001]!;
  const order = await shop.order();
  const { h, told } = await restart('honor', shop, { storage: memoryStore(), secrets: memoryStore() });
  const { accountSystem } = await import('../../src/net/systems/AccountSystem');
  accountSystem.RegisterReq('next', 'secret');
  await h.advance(3000);
  // The order number stands under bizOrderNo here, where the test above uses orderId, so both
  // spellings get covered.
  const purchase = { bizOrderNo: order, purchaseToken: `paid:${order}` };
  answersOf('HonorSDKBridge').onPayRestore(JSON.stringify([purchase]));
  await h.advance(3000);
  expect([account.items[1001]! - before, told(), h.find('tipWindow')]).toEqual([0, [], null]);
  accountSystem.HonorLoginReq('anna');
  await h.advance(3000);
  // The goods arrive once the buyer signs in, but without a toast: the client has no memory of
  // this purchase.
  expect([account.items[1001]! - before, told()]).toEqual([GOODS, []]);
});

async function openPacks({ h }: Shop): Promise<void> {
  const { openScreen } = await import('../../src/hall/util/openScreen');
  openScreen({ name: 'activity_special_giftpack.prefab' });
  await h.until(() => h.find('advance/btnbuy30'));
  await h.advance(3000);
}

/** The order of a pack, or nothing when it isn't sold. */
async function orderPack({ h, app: { cashier } }: Shop, button: string): Promise<string | undefined> {
  const { length } = cashier.orders;
  h.tap(`advance/${button}`);
  // A pack that isn't sold simply adds no order in this time, so the index points past the end and
  // gives undefined.
  await h.advance(1500);
  return cashier.orders[length];
}

/** What a reward window shows. */
const reward = ({ h }: Shop) => h.find('reward_item_0') && h.text('reward_item_0/itembg/count');

async function closeReward({ h }: Shop): Promise<void> {
  h.tap('CommonAwardTips/content/btn');
  await h.advance(1000);
}

test('a pack that is paid and late is not sold again, and is shown, whatever happens meanwhile', async () => {
  const shop = await openShop('vivo');
  await openPacks(shop);
  const weekly = (await orderPack(shop, 'btnbuy30'))!;
  shop.pay(weekly, { hear: 0 });
  // Left open without an answer, and followed by an ordinary order that takes its place at the
  // cashier. The client must still remember it as possibly paid.
  const monthly = (await orderPack(shop, 'btnbuy98'))!; // its cashier never says a word
  await shop.order();
  expect(await orderPack(shop, 'btnbuy98')).toBeUndefined();
  const next = await restart('vivo', shop);
  await openPacks(next);
  // Nine taps in the new run, one for the first pack and eight for the second. None may open a
  // cashier, and the player reads the same explanation nine times.
  const taps = ['btnbuy30', ...Array(8).fill('btnbuy98')];
  for (const button of taps) expect(await orderPack(next, button)).toBeUndefined();
  expect(next.told()).toEqual(taps.map(() => '支付结果确认中，到账后自动发放'));
  for (const order of [weekly, monthly]) shop.server.payments.settle(order, 1);
  await next.h.advance(20_000);
  // Both payments are settled together, but their rewards are shown one after the other, the
  // second once the first is closed.
  expect(reward(next)).toBe('x40000');
  await closeReward(next);
  expect(reward(next)).toBe('x120000');
  await closeReward(next);
  expect(reward(next)).toBeNull();
});

test.each(['vivo', 'oppo', 'mi', 'honor'])('%s: who cancels can buy the same at once', async (name) => {
  const shop = await openShop(name);
  await openPacks(shop);
  await orderPack(shop, 'btnbuy30');
  shop.answer('cancelled');
  const order = (await orderPack(shop, 'btnbuy30'))!;
  shop.answer('cancelled');
  await shop.h.advance(2000);
  // In these apps a cancellation at the cashier is not taken as final, so nothing is said until
  // the server has settled the order.
  expect(shop.told()).toEqual([]); // the server may know better
  shop.server.payments.settle(order, 2);
  await shop.h.advance(10_000);
  expect(shop.told()).toEqual(['支付已取消，未扣款']);
});

test.each(['huawei', 'mini game', 'official on Android', 'official on iOS, with Apple'])(
  '%s: who reads at its cashier that he hasn’t paid can buy the same at once',
  async (name) => {
    const shop = await openShop(name);
    await openPacks(shop);
    await orderPack(shop, 'btnbuy30');
    shop.answer('cancelled');
    await shop.h.advance(1000);
    // In these apps the cashier's word is enough: the pack is on sale again without the server
    // having settled the first order.
    expect(await orderPack(shop, 'btnbuy30')).toBeDefined();
  },
);

test('what came with a pack is shown though the line is lost before anybody has said it', async () => {
  const shop = await openShop('vivo');
  await openPacks(shop);
  const order = (await orderPack(shop, 'btnbuy30'))!;
  const { uiSystem } = await import('../../src/ui/BaseUISystem');
  uiSystem.closeUI('activity_special_giftpack.prefab');
  // With the selling window closed, the direct news lost and the line cut at the panel's reply,
  // the reward has to be found after the reconnect.
  shop.server.fault({ lose: 'cproto.PurchasePkgAck' });
  shop.breakLine('cproto.ActPanelAck');
  shop.pay(order);
  await shop.h.until(() => reward(shop) === 'x40000', 60_000);
});

test.each(['items', 'pkg_id'])(
  'each of two packs is shown once, though the news of it lacks %s',
  async (name) => {
    const shop = await openShop('vivo');
    await openPacks(shop);
    const packs = [(await orderPack(shop, 'btnbuy30'))!, (await orderPack(shop, 'btnbuy98'))!];
    const connection = shop.server.accounts.get('10001').connection!;
    // Bound before the spy is set, as a call to connection.send from inside the mock would call
    // the mock again.
    const send = connection.send.bind(connection);
    vi.spyOn(connection, 'send').mockImplementation((said, id) => {
      // Just the purchase news loses the field, and other messages pass unchanged. The client has
      // to match news and pack by what is left.
      const isNews = said.name === 'cproto.PurchasePkgAck';
      send(isNews ? { ...said, fields: omit(said.fields, [name as never]) } : said, id);
    });
    for (const pack of packs) shop.pay(pack);
    await shop.h.advance(20_000);
    const seen = [];
    // One round more than there are packs, so that a reward shown twice would appear as a third
    // entry instead of null.
    for (const _ of [...packs, 'no other']) {
      seen.push(reward(shop));
      if (reward(shop)) await closeReward(shop);
    }
    expect(seen).toEqual(['x40000', 'x120000', null]);
  },
);

test('what comes at a table waits for its buyer in the lobby, also when another player signs in first', async () => {
  const shop = await openShop('vivo');
  const { h, server, host } = shop;
  await openPacks(shop);
  const order = (await orderPack(shop, 'btnbuy30'))!;
  server.callTo('10001', 701);
  await h.until(() => h.find('playerSelf'), 30_000);
  // Paid while he sits at the table, where the reward window must wait.
  shop.pay(order);
  await h.advance(5000);
  const { accountSystem } = await import('../../src/net/systems/AccountSystem');
  accountSystem.RegisterReq('next', 'secret');
  const { uiSystem } = await import('../../src/ui/BaseUISystem');
  uiSystem.openUI('hallScene.prefab');
  await h.until(() => h.find('GameNode') && h.text('TextID') !== 'ID: 10001', 10_000);
  await h.advance(5000);
  // The next player is in the same hall and the same run, but the waiting reward belongs to the
  // buyer.
  expect(reward(shop)).toBeNull();
  // Without the stored token the restarted app can't come back as the second player.
  host.secrets.remove('app_login_token');
  server.accounts.get('10001').table = null; // his game ends without him
  const next = await restart('vivo', shop);
  await next.h.advance(2000);
  expect(reward(next)).toBe('x40000');
});

test('a membership is welcomed once, also when the news of it is lost', async () => {
  const shop = await openShop('vivo');
  const { h, server, app } = shop;
  const { openScreen } = await import('../../src/hall/util/openScreen');
  openScreen({ name: 'activity_super_member.prefab' });
  await h.advance(3000);
  server.fault({ lose: 'cproto.BuyMemberAck' });
  h.tap('activity_super_member/content/btnBuy');
  await h.until(() => h.find('btn_read'));
  await h.advance(1000);
  h.tap('btn_read');
  await h.until(() => app.cashier.orders.length > 0);
  shop.pay(app.cashier.orders[0]!);
  // The direct news is lost, so the reward must be learned in another way. The wait of 20 seconds
  // after closing it shows that it isn't found a second time.
  await h.until(() => reward(shop) === 'x15000', 20_000);
  expect(h.text('CommonAwardTips/content/tips')).toBe('购买会员成功');
  await closeReward(shop);
  await h.advance(20_000);
  expect(reward(shop)).toBeNull();
});

test('who signs in next has to agree to a membership himself', async () => {
  const { h } = await openShop('vivo');
  const { openScreen } = await import('../../src/hall/util/openScreen');
  const { accountSystem } = await import('../../src/net/systems/AccountSystem');
  const { uiSystem } = await import('../../src/ui/BaseUISystem');
  const { Toggle } = await import('../../src/engine/widgets/Toggle');
  const name = 'activity_super_member.prefab';
  // Looks the toggle up afresh at each call, since the window is closed and opened in between.
  const isTicked = () => h.get('content/agree').requireComponent(Toggle).isChecked;
  openScreen({ name });
  await h.advance(3000);
  h.tap('content/agree');
  uiSystem.closeUI(name);
  await h.advance(1000);
  openScreen({ name });
  await h.advance(1000);
  // The agreement outlives the window for the same player. The check after the change of player
  // shows that it is bound to the account.
  expect(isTicked()).toBe(true);
  uiSystem.closeUI(name);
  accountSystem.RegisterReq('next', 'secret');
  await h.advance(3000);
  openScreen({ name });
  await h.advance(1000);
  expect(isTicked()).toBe(false);
});

/** The cashier never says a word. */
test('what the server hears of very late is told at the next return', async () => {
  const { h, server, told, order } = await openShop('official on Android');
  const id = (await order())!;
  const comeBack = async () => {
    h.hide();
    h.show();
    await h.advance(60_000);
  };
  // Three returns to the app bring no news, and the order must still be asked about on the fourth.
  // The exact list also shows that the earlier returns produced no toast.
  for (let returns = 0; returns < 3; returns++) await comeBack();
  server.payments.settle(id, 1);
  await comeBack();
  expect(told()).toEqual([DELIVERED]);
});

test('a paid order is followed though another cashier opens and is cancelled', async () => {
  const shop = await openShop('vivo');
  const first = await shop.order();
  // The server hears two minutes later, so the first order is still unsettled when the second is
  // cancelled.
  shop.pay(first, { hear: 120_000 });
  await shop.h.advance(3000);
  const second = await shop.order();
  shop.server.payments.settle(second!, 2);
  shop.h.hide();
  await shop.h.advance(1000);
  shop.h.show();
  await shop.h.advance(5000);
  // One toast covers both orders, since a bare cancellation could be read as if the first payment
  // had failed too.
  expect(shop.told().at(-1)).toBe('支付已取消，未扣款；上一笔支付正在确认到账');
  await shop.h.advance(300_000);
  expect(shop.told().at(-1)).toBe(DELIVERED);
  // The long wait also led to a window with the first order's number, and it is still there after
  // the delivery.
  expect(shop.h.text('tipWindow/tipsLabel')).toContain(`请联系客服，订单号：${first}`);
});

test('who has paid for an order that the server closes reads whom to ask', async () => {
  const { h, server, order, pay } = await openShop('vivo');
  const id = await order();
  // The cashier says paid while the server has heard nothing. The order is then closed with 3
  // instead of 1, so goods won't come and the player needs the number.
  pay(id, { hear: 0 });
  server.payments.settle(id!, 3);
  await h.advance(10_000);
  expect(h.text('tipWindow/tipsLabel')).toContain(`请联系客服，订单号：${id}`);
});

test('a cashier that names no order, and speaks after the server, brings no second news', async () => {
  const { h, server, told, order } = await openShop('official on Android');
  const id = await order();
  h.hide();
  server.payments.settle(id!, 1);
  h.show();
  await h.advance(3000);
  // This result carries no order number and comes after the server's news has been shown. It must
  // not be taken for another payment.
  answersOf('WeChatSDKBridge').onPayResult('{"errCode":0}');
  await h.advance(30_000);
  expect(told()).toEqual([DELIVERED]);
});

/** Half a minute without a connection, until the player asks for one. */
test.each(['vivo', 'honor'])(
  '%s: what was paid without a connection is settled with the next one',
  async (name) => {
    const { h, server, order, pay, breakLine } = await openShop(name);
    const { userinfo } = await import('../../src/net/records/UserInfo');
    const before = userinfo.sycee;
    const id = await order();
    // The next five attempts to connect fail, so the payment falls into a time without a server.
    server.fault({ drop: 'connect', times: 5 });
    breakLine();
    await h.advance(50);
    pay(id);
    const isToldPaid = () => h.find('toastView') && h.text('toastView/tipsLabel') === DELIVERED;
    await h.until(isToldPaid, 30_000);
    // Checked as soon as the toast is seen, with no further wait: the balance has to be right by
    // the time the player reads that the goods are there.
    expect(userinfo.sycee).toBe(before + GOODS);
  },
);

/** The window that sold it hears of the delivery. If it doesn't, or late, the activity's panel tells. */
test.each(['vivo', 'official on iOS, with Apple'])('%s: what was in a pack is shown once', async (name) => {
  const { h, server, app, pay } = await openShop(name);
  const { openScreen } = await import('../../src/hall/util/openScreen');
  openScreen({ name: 'activity_special_giftpack.prefab' });
  const packs: [string, number, Fault | null][] = [
    ['btnbuy6', 10_000, null],
    ['btnbuy30', 40_000, { delay: 'cproto.PurchasePkgAck', ms: 5000 }],
    ['btnbuy98', 120_000, { drop: 'cproto.PurchasePkgAck' }],
  ];
  for (const [button, coins, fault] of packs) {
    await h.until(() => h.find(`advance/${button}`));
    await h.advance(6000);
    // The first pack runs undisturbed, the second gets its news five seconds late, and at the
    // third the line breaks on that news.
    if (fault) server.fault(fault);
    const { length } = app.cashier.orders;
    h.tap(`advance/${button}`);
    await h.until(() => app.cashier.orders.length > length);
    pay(app.cashier.orders[length]!);
    await h.until(() => h.find('CommonAwardTips/content/btn'), 20_000);
    await h.advance(1000);
    expect(h.text('reward_item_0/itembg/count')).toBe(`x${coins}`);
    h.tap('CommonAwardTips/content/btn');
    await h.advance(1000);
    // Taken a second after closing and compared together with a look 20 seconds later, so both an
    // immediate and a late repetition are caught.
    const seen = h.find('CommonAwardTips');
    await h.advance(20_000);
    expect([button, seen, h.find('CommonAwardTips')]).toEqual([button, null, null]);
  }
});

/** Where no goods come the player knows why. */
test.each<[string, string, (shop: Shop) => void]>([
  ['oppo', '支付结果确认中，到账后自动发放', (shop) => shop.pay(shop.app.cashier.orders[0]!, { hear: 0 })],
  ['huawei', '支付未完成', (shop) => shop.answer('cancelled')],
  ['honor', '支付凭证缺失，请联系客服', () => answersOf('HonorSDKBridge').onPaySuccess('{"orderId":"o-1"}')],
  ['official on Android', '支付失败：wechat pay failed', (shop) => shop.answer('refused')],
  ['official on iOS, with Apple', '支付失败[purchase] no money', (shop) => shop.answer('refused')],
  ['official on iOS, with Apple', '上一笔支付正在处理，未重复扣款，请稍后再试', (shop) => void shop.order()],
  [
    'official on iOS, with Apple',
    '支付已完成，但到账确认失败。\n请重启游戏；若仍未到账，请联系客服，订单号：o-1',
    (shop) => {
      // Twelve refusals outlast the client's patience within the 90 seconds below, so it gives up
      // confirming and shows the order number.
      shop.server.fault({ refuse: 'cproto.ConfirmApplePayAck', times: 12 });
      shop.answer('paid');
    },
  ],
])('%s: %s', async (name, told, run) => {
  const shop = await openShop(name);
  // An order is open before each run, so a run that orders again meets an unfinished purchase.
  await shop.order();
  run(shop);
  // The text may be in a toast or a window. Its order number is turned into o-1 before comparing:
  // a text ending in o-3 matches an expected one ending in o-1.
  const isTold = () =>
    ['toastView', 'tipWindow'].some(
      (view) => shop.h.find(view) && shop.h.text(`${view}/tipsLabel`).replace(/o-\d+/, 'o-1') === told,
    );
  await shop.h.until(isTold, 90_000);
});
