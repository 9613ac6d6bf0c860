/*
 * Checks that whatever a player changes his things for is given exactly once or not at all. Each
 * entry of `deeds` leads up to the last press and names the answer that the server gives to it,
 * with the player's things before and after. The tests below run every entry with a double touch,
 * first on a good line and then with the answer lost, cut off or refused. They compare the
 * server's account with the client's record, and `beforeEach` puts both back to the same start.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import type { Fault } from '../../server/wire/faults';
import { openMall, openScreen } from '../../src/hall/util/openScreen';
import { userinfo } from '../../src/net/records/UserInfo';
import { accountSystem } from '../../src/net/systems/AccountSystem';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';

const { h, server, scene } = await openClient();
await scene('hallScene', 30_000);
/**
 * The server's own record, read again at each check and so always up to date.
 */
const player = server.accounts.get('10001');

const start = { 1000: 1000, 1001: 100, 1002: 5000, 2001: 1, 3001: 1 };

beforeEach(async () => {
  await h.advance(10_000);
  uiManager.hideByName(
    'MallView.prefab',
    'PersonInfoView.prefab',
    'dragonballexchange.prefab',
    'dragonballexchangedetail.prefab',
    'recvAddConfirmView.prefab',
    'tipWindow.prefab',
  );
  // The frame isn't among the items that `setItems` restores, so it is put back separately.
  accountSystem.EquipDecoReq(1, 1);
  server.setItems(player.uid, start);
  // Waits until the client has heard of the reset, or a test could begin with the numbers of the
  // one before.
  await h.until(() => userinfo.coin === 1000 && userinfo.dragonball === 5000);
});

/** Waits until it is there and has come to rest. */
async function tap(what: string): Promise<void> {
  await h.until(() => h.find(what), 20_000);
  await h.advance(500);
  h.tap(what);
}

/** Whoever takes the second touch. */
async function tapTwice(what: string): Promise<void> {
  h.tap(what);
  await h.advance(200);
  h.tapAgain();
}

const toast = () => h.find('toastView') && h.text('toastView/tipsLabel');

async function openBag(tab: string): Promise<void> {
  await tap('ImgName/HeadNode');
  await tap('yeqian_left/bag');
  await tap(`tabbg/${tab}`);
}

/** What the player changes his things for, up to the last press; and what he has then. */
const deeds = {
  'coins for sycee': {
    async begin() {
      openMall();
      await h.until(() => h.find('GirdLayout')?.children.length && h.get('GirdLayout').opacity === 255);
      await h.advance(400);
      h.tap(h.get('GirdLayout').children[0]!.getChildByName('BtnGoods')!);
    },
    press: 'tipWindow/okBtn',
    answer: 'cproto.PurchaseAck',
    // The goods cost 30 sycee and bring 3000 coins.
    have: () => [player.items[1000], player.items[1001]],
    before: [1000, 100],
    after: [4000, 70],
  },
  'coins for dragon balls': {
    async begin() {
      openScreen({ name: 'dragonballexchange.prefab' });
      await tap('item1/btn_exchange');
      await tap('content/add');
    },
    press: 'dragonballexchangedetail/content/btn_exchange',
    answer: 'cproto.ExchangeAck',
    // 200 dragon balls at 10 coins each bring 2000 coins.
    have: () => [player.items[1000], player.items[1002]],
    before: [1000, 5000],
    after: [3000, 4800],
  },
  'a prize': {
    async begin() {
      await openBag('ware');
      await tap('item_2001');
      await h.until(() => h.find('recvAddConfirmView'));
      await h.advance(500);
      // Country code, spaces and hyphen must not count: this is the same number as the 13800138000
      // typed below.
      h.type('virtualGoods/edit_phone', '+86 138-0013 8000');
      h.type('virtualGoods/edit_phone_confirm', '138');
      h.tap('virtualGoods/btn_confirm'); // and reads that these are two numbers
      await h.advance(500);
      h.type('virtualGoods/edit_phone_confirm', '13800138000');
    },
    press: 'virtualGoods/btn_confirm',
    answer: 'cproto.VirtOrdSubmitAck',
    have: () => player.items[2001],
    before: 1,
    after: 0,
  },
  'a parcel': {
    async begin() {
      const data = { item_id: 3001, amount: 1, itemName: '茶具' };
      openScreen({ name: 'recvAddConfirmView.prefab', data });
      await h.until(() => h.find('realGoods'));
      await h.advance(500);
      const address = {
        addr: '杭州市龙井路1号',
        person: '竹影',
        phone: '13800138000',
        phone_confirm: '13800138000',
      };
      // Each text is typed with a space at its end, which must be gone when the address is shown
      // for confirmation.
      for (const [name, text] of Object.entries(address)) h.type(`realGoods/edit_${name}`, `${text} `);
      h.tap('realGoods/btn_confirm');
      await h.until(() => h.find('infoConfirm'));
      const shown = ['addr', 'person', 'phone'].map((name) => h.text(`infoConfirm/lbl_${name}`));
      expect(shown).toEqual([address.addr, address.person, address.phone]);
    },
    press: 'infoConfirm/btn_confirm',
    answer: 'cproto.PhysOrdSubmitAck',
    have: () => player.items[3001],
    before: 1,
    after: 0,
  },
  'another frame': {
    async begin() {
      await openBag('frame');
      await tap('deco_2');
    },
    press: 'headBoxPage/preview/btnSwitch',
    answer: 'cproto.EquipDecoAck',
    have: () => player.equipped[1],
    before: 1,
    after: 2,
  },
} as const;

describe.each(Object.entries(deeds))('%s', (_, { begin, press, answer, have, before, after }) => {
  test('comes at a press', async () => {
    await begin();
    await h.advance(500);
    await tapTwice(press);
    // `have` gives a number or a list, and as strings both can be compared by value: [4000, 70]
    // becomes "4000,70".
    await h.until(() => have()?.toString() === after.toString());
    await h.advance(1000);
    // A second later the things must still be the same, which shows that the second touch bought
    // nothing more.
    expect([have(), h.find('loadingWindow')]).toEqual([after, null]);
    expect([userinfo.coin, userinfo.sycee, userinfo.dragonball, userinfo.equipped[1]]).toEqual([
      player.items[1000],
      player.items[1001],
      player.items[1002],
      player.equipped[1],
    ]);
  });

  // A lost or cut answer comes after the server has done the deed, so the player has the new
  // things. After a refusal he has the old ones.
  test.each<[string, Fault, unknown]>([
    ['the answer is lost', { lose: answer }, after],
    ['the line breaks at the answer', { drop: answer }, after],
    ['it is refused', { refuse: answer, message: '系统维护' }, before],
  ])('is given once or not at all, and the player hears of it, when %s', async (_name, fault, result) => {
    await begin();
    // The way to the last press can leave a toast of its own, as the two unlike numbers do, and it
    // would be taken for the one awaited below.
    await h.until(() => !toast());
    server.fault(fault);
    await h.advance(500);
    await tapTwice(press);
    const isRefused = 'refuse' in fault;
    // `until` gives back the first truthy value, here the text that the player reads.
    const heard = await h.until(
      () => (isRefused ? h.find('tipWindow') && h.text('tipWindow/tipsLabel') : toast()),
      20_000,
    );
    expect(heard).toMatch(isRefused ? '系统维护' : '网络不佳');
    expect(have()).toEqual(result);
    await h.advance(10_000);
    // Ten seconds later the client must agree with the server, even where it never got the answer.
    expect([userinfo.coin, userinfo.dragonball]).toEqual([player.items[1000], player.items[1002]]);
    if (isRefused) h.tap('tipWindow/okBtn');
  });
});

test('the slider chooses how many dragon balls become coins', async () => {
  openScreen({ name: 'dragonballexchange.prefab' });
  await tap('item1/btn_exchange');
  await h.until(() => h.find('dragonballexchangedetail/content/slider'));
  await h.advance(500);
  const slider = h.get('dragonballexchangedetail/content/slider');
  // The slider's own x is counted from its middle: a share of 0 is half a width to the left, and
  // 0.8 is 0.3 of the width to the right.
  const at = (share: number) => slider.toWorld({ x: (share - 0.5) * slider.width, y: 0 });
  await h.drag([at(0), at(0.3), at(0.8)]);
  // The label is rich text. Its tags are removed first, since digits inside them could be taken
  // for the amount before the slash.
  const balls = Number(/(\d+)\//.exec(h.text('lztext').replace(/<[^>]+>/g, ''))![1]);
  expect(balls).toBeGreaterThan(600);
  expect(h.text('jbtext')).toBe(String(balls * 10));
  h.tap('dragonballexchangedetail/content/btn_exchange');
  await h.until(() => player.items[1002] === 5000 - balls);
  expect(player.items[1000]).toBe(1000 + balls * 10);
});
