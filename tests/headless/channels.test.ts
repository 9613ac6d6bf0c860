/*
 * Runs each app in the `apps` table through one long journey: a refused sign-in, a lost answer, a
 * hand broken by a dropped connection, and a payment, then sharing and rewarded ads where there is
 * a `miniGame`. Faults and plans are set before the step that has to meet them. Each stage starts
 * from the state the one before has left, so their order matters. A second test signs in by button
 * while the lobby fails to load.
 */
import { expect, test } from 'vitest';
import { OrderStatus } from '../../server/lobby/payments';
import { ShopType } from '../../src/core/defs/MallDef';
import { ShareTypeDef } from '../../src/hall/share/ShareTypeDef';
import { apps as names } from './apps';
import { openApp } from './openApp';

test.each(Object.keys(names))('%s: signs in, plays a hand and pays', async (name) => {
  const { h, server, scene, app } = await openApp(name);
  // A static import would load these modules before `openApp` has run.
  const { DdzPlayer } = await import('./ddzPlayer');
  const { gameSystem } = await import('../../src/net/systems/GameSystem');
  const player = new DdzPlayer(h);
  const { plans } = app.signIn;
  // Without `app.button` the first attempt needs no tap, but the one after the refusal is still
  // made with `btnLogin`.
  const button = app.button ?? 'btnLogin';
  const tryAgain = async () => {
    await h.until(() => h.find(button)?.active, 20_000);
    h.tap(button);
    await h.advance(1500);
  };

  const confirm = async (window: string) => {
    await h.until(() => h.find(window), 20_000);
    await h.advance(500);
    h.tap(`${window}/okBtn`);
    await h.advance(500);
  };

  server.fault({ refuse: app.reply });
  if (app.button) await tryAgain();
  await confirm('tipWindow');

  // It answers twice, the server's answer is lost, and a last word comes when the player is long in.
  plans.push((answer, result) => {
    answer.onLoginSuccess(result);
    answer.onLoginSuccess(result);
    server.later(60_000, () => answer.onLoginFailure('late', '', -1));
  });
  server.fault({ lose: app.reply });
  await tryAgain();
  if (app.button) await tryAgain();
  await scene('hallScene', 60_000);
  expect(h.text('TextName')).toBe('新手10001');

  gameSystem.SignupReq('island', 701, 'ddz-1');
  await scene('ddzScene');

  // While he plays the server forgets who he is. He signs in anew, and is back at his table.
  server.accounts.get('10001').token = 'another';
  // Set before the drop, so that the sign-in which follows it can't slip past the refusals.
  server.fault({ refuse: app.reply, times: 2 });
  server.fault({ drop: 'now' });
  await confirm('connectFailWindow');
  if (app.button) await tryAgain();
  await scene('ddzScene');

  while (!h.find('btn_continue')) {
    // The wait ends with a turn or with the end of the hand, so `asked` is tested again before he
    // decides.
    await h.until(() => player.asked || h.find('btn_continue'), 120_000);
    if (player.asked) player.decide();
    await h.advance(50);
  }

  const { accountSystem } = await import('../../src/net/systems/AccountSystem');
  const { userinfo } = await import('../../src/net/records/UserInfo');
  accountSystem.PurchaseReq(ShopType.Sycee, 1, false);
  await h.until(() => app.cashier.orders.length > 0);
  if (app.tellsServer) server.payments.settle(app.cashier.orders[0]!, OrderStatus.Paid);
  app.cashier.answer('paid');
  await h.until(() => userinfo.sycee === 130);

  const { miniGame } = app;
  if (!miniGame) return;
  const { shareMgr } = await import('../../src/hall/share/ShareMgr');
  const { activityAdShareMgr } = await import('../../src/hall/activities/ads/ActivityAdShareMgr');
  shareMgr.shareAppMessage(ShareTypeDef.INVITE);
  expect(miniGame.cards).toHaveLength(1);
  // None to be had; closed too early; seen.
  miniGame.videos.push('none', 'closed', 'watched');
  const ended: string[] = [];
  const onSuccess = () => ended.push('won');
  const onCancel = () => ended.push('nothing');
  // Each round uses up one queued video: 'none' and 'closed' end in `onCancel`, 'watched' in
  // `onSuccess`, which gives nothing, nothing, won.
  for (let i = 0; i < 3; i++) {
    activityAdShareMgr.showRewardAd('unit-1', { onSuccess, onCancel });
    await h.advance(20_000);
  }
  expect(ended).toEqual(['nothing', 'nothing', 'won']);
});

test('who chooses how he signs in can do so while the lobby can’t be loaded', async () => {
  const { h, scene, app } = await openApp('official on Android');
  const button = app.button!;
  h.fail('hallScene', 1000);
  await h.until(() => h.find(button)?.active, 120_000);
  // Lifted only once the button is active, which proves that the button doesn't wait for the
  // lobby.
  h.fail('hallScene', 0);
  h.tap(button);
  await scene('hallScene', 60_000);
});
