/*
 * Opens the player's own pages in one client and checks them against what the server sends: pages
 * whose answer is cut off, the gift of a VIP level, a new nickname and the hidden debug panel.
 * Each test starts in the lobby, with the pages closed by `beforeEach`, and reaches its page
 * through `tap`, which waits for a node before pressing it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { openMall, openScreen } from '../../src/hall/util/openScreen';
import { userinfo } from '../../src/net/records/UserInfo';
import { accountSystem } from '../../src/net/systems/AccountSystem';
import type { ScreenName } from '../../src/ui/screens';
import { uiManager } from '../../src/ui/UIManagerEx';
import { openClient } from './client';

const { h, server, scene } = await openClient();
await scene('hallScene', 30_000);

const screens: ScreenName[] = [
  'PersonInfoView.prefab',
  'vipConfigView.prefab',
  'MallView.prefab',
  'modifyNicknameView.prefab',
  'DebugView.prefab',
];

beforeEach(async () => {
  uiManager.hideByName(...screens);
  await h.advance(3000);
});

/** Waits until it is there and has come to rest. */
async function tap(what: string): Promise<void> {
  await h.until(() => h.find(what), 20_000);
  await h.advance(500);
  h.tap(what);
}

test.each([
  ['the goods of the shop', 'cproto.ShopAck', openMall, () => h.find('GirdLayout')?.opacity === 255],
  [
    'what each VIP level brings',
    'cproto.VipConfigAck',
    () => h.tap('ImgName/vipLevel'),
    () => h.find('awardbg1'),
  ],
  [
    'the frames that the player owns',
    'cproto.DecoInfoAck',
    async () => {
      for (const step of ['ImgName/HeadNode', 'yeqian_left/bag', 'tabbg/frame']) await tap(step);
    },
    () => h.find('deco_1') && !h.find('deco_1/lock'),
  ],
] as const)(
  'a line that breaks as they are told: %s come on the next one',
  async (_, answer, open, isShown) => {
    // Set before the page opens, so that it strikes the answer to this very request. Half a second
    // later nothing may be shown; then the client must connect and ask again by itself.
    server.fault({ drop: answer });
    await open();
    await h.advance(500);
    expect(isShown()).toBeFalsy();
    await h.until(() => isShown(), 10_000);
  },
);

test('the gift of a VIP level is claimed once', async () => {
  server.setItems('10001', { 1000: 1000, 1004: 35 });
  await h.until(() => userinfo.vip === 35);
  await tap('ImgName/vipLevel');
  const claims = vi.spyOn(accountSystem, 'VipRewardReq');
  // Both answers take 500 ms, so the second touch, 250 ms after the first, falls while the claim
  // is still under way.
  for (const delay of ['cproto.VipRewardAck', 'cproto.ItemsAck'] as const) server.fault({ delay, ms: 500 });
  await tap('btn_lq');
  // The place is kept because the button may be gone by the second touch, which then meets
  // whatever lies there.
  const { x, y, width, height } = h.get('btn_lq').worldBox();
  await h.advance(250); // longer than a button sleeps
  h.tapAt({ x: x + width / 2, y: y + height / 2 });
  await tap('CommonAwardTips/content/btn');
  expect([h.text('viplevel'), h.text('btn_ylq/text'), userinfo.coin]).toEqual(['VIP2', '已领取', 1050]);
  // 35 of 60 points leave 25, which the page shows as 2.5.
  expect([h.text('lblamount'), h.text('lblvipexp')]).toEqual(['2.5', '35/60']);
  expect(claims).toHaveBeenCalledOnce();
  await tap('leftarrow');
  expect([h.text('viplevel'), h.find('btn_lq')?.active]).toEqual(['VIP1', true]);
  await tap('btn_lq');
  await tap('CommonAwardTips/content/btn');
  expect([h.text('viplevel'), h.text('btn_ylq/text')]).toEqual(['VIP1', '已领取']);
});

test.each([
  ['', '昵称不能为空', '新手10001'],
  ['一二三四五六七八九十甲乙', '昵称不能超过11个字符', '新手10001'],
  ['小笼包', null, '小笼包'],
])('the name "%s" answers %s', async (typed, toast, name) => {
  openScreen({ name: 'modifyNicknameView.prefab' });
  await h.until(() => h.find('modifyNicknameView'));
  await h.advance(500);
  h.type('edit_nickname', typed);
  h.tap('modifyNicknameView/content/btn_ok');
  await h.advance(500);
  // Without a toast `find` gives null, which is what the accepted name expects. The second name
  // has 12 characters, one too many.
  expect(h.find('toastView') && h.text('toastView/tipsLabel')).toBe(toast);
  expect(userinfo.nickName).toBe(name);
});

test('six quick touches on the version open the debug panel', async () => {
  await tap('ImgName/HeadNode');
  await tap('yeqian_left/setting');
  await h.advance(500);
  // Four touches, a pause of 300 ms, then four more: eight in all, but the pause starts the count
  // again. The two touches after the check make six in a row.
  for (const pause of [100, 100, 100, 300, 100, 100, 100, 100]) {
    h.tap('NodeSetting/TextVer');
    await h.advance(pause);
  }
  expect(h.find('DebugView')).toBeNull();
  h.tap('NodeSetting/TextVer');
  h.tap('NodeSetting/TextVer');
  await tap('DebugView/content/con_btn/日志开关');
  await tap('DebugView/content/con_btn/日志开关');
  expect(h.get('DebugView/content/scr/view/content').children).toHaveLength(2);
});
