/*
 * Walks one new player through the shop, the bag and the settings in a single visit by touch. The
 * steps build on each other, so their order matters. Results are checked both on the screen and in
 * the accounts of the game server, which the test reads directly.
 */
import { expect, test } from 'vitest';
import { openClient } from './client';

test('a stranger with a finger buys, dresses up, claims a prize and turns the music off', async () => {
  const client = await openClient({ touch: true });
  const { accounts } = client.games;

  await client.tap('BtnMall');
  await client.tap('3000金币');
  await client.tap('tipWindow/okBtn');
  // Waits until the first purchase shows in the balance, before the next one is begun.
  await client.find('13000');
  await client.tap('12000金币');
  expect(await client.text('tipWindow/tipsLabel')).toMatch('是否支付¥12');
  await client.tap('tipWindow/okBtn');
  await client.find('当前渠道暂不支持支付，未扣款'); // a page has no cashier
  await client.tap('MallView/back');

  await client.tap('ImgName/HeadNode');
  await client.tap('背包');
  for (const [tab, page] of [
    ['头像框', 'headBoxPage'],
    ['牌桌', 'deskPage'],
    ['牌背', 'tileBackPage'],
  ] as const) {
    await client.tap(tab);
    await client.tap(`${page}/list/deco_2`);
    await client.tap(`${page}/preview/btnSwitch`);
    // The button goes once the decoration is in use; only then is the next tab opened.
    await client.gone(`${page}/preview/btnSwitch`);
  }
  expect(accounts.get('10001').equipped).toMatchObject({ 1: 2, 4: 2, 5: 2 });
  await client.shot('shop-dressed');

  await client.tap('道具');
  await client.tap('5元京东卡');
  for (const field of ['edit_phone', 'edit_phone_confirm']) {
    await client.tap(`virtualGoods/${field}`);
    await client.page.keyboard.type('13800138000');
    await client.page.keyboard.press('Enter');
  }
  await client.tap('virtualGoods/btn_confirm');
  await client.gone('recvAddConfirmView');
  // The voucher is used up: its entry stays, with a count of 0.
  expect(accounts.get('10001').items[2001]).toBe(0);

  await client.tap('设置');
  await client.tap('ToggerBGM');
  const isPaused = await client.page.evaluate(() => localStorage.getItem('Audio_Key_Music'));
  // Storage keeps text, hence 'true' in quotes. Errors of the page fail the test here too.
  expect([isPaused, client.errors]).toEqual(['true', []]);
  await client.close();
});
