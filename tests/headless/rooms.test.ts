import { partition } from 'es-toolkit';
import { afterEach, expect, test, vi } from 'vitest';
import { assetManager } from '../../src/assets/AssetManager';
import { GameType } from '../../src/core/defs/GameDef';
import { ProjectDef } from '../../src/hall/defs/ProjectDef';
import { friendRoomSystem } from '../../src/hall/rooms/FriendRoomSystem';
import { host } from '../../src/host/host';
import { userMatch } from '../../src/net/records/UserMatch';
import { gameSystemMgr } from '../../src/net/systems/GameSystemManager';
import { sceneManager } from '../../src/ui/SceneManager';
import { openClient } from './client';
import { Friends } from './friends';

// This server counts the first hand while the friends still gather.
const { h, server, scene } = await openClient({ isForeign: true, seed: 3 });
await scene('hallScene', 30_000);
const friends = new Friends(h, server);

async function type(number: number | string): Promise<void> {
  if (!h.find('FdCreatePanel')) await openRooms();
  if (!h.find('joinroomview')) h.tap('btn_join');
  await h.until(() => h.find('joinroomview'));
  await h.advance(500);
  for (const digit of String(number).padStart(6, '0')) h.tap(`btn_num_${digit}`);
}

const typed = () => [0, 1, 2, 3, 4, 5].map((i) => h.text(`label_num${i}`)).join('');

async function openRooms(): Promise<void> {
  h.tap('BtnFD');
  await h.until(() => h.find('FdCreatePanel'));
  await h.advance(50);
}

/** Leaves whatever is open, so that the next one begins in the lobby. */
afterEach(async () => {
  vi.restoreAllMocks();
  if (!gameSystemMgr.curGameSystem?.gameData) return;
  gameSystemMgr.curGameSystem.exitToHallFromGame(true);
  await scene('hallScene');
  await h.advance(2500); // a toast stays that long
});

test.each([
  ['btn_jdd', 'c2/t6', 'ddzScene', '经典,6局'],
  ['btn_pdk', 'c1/t2', 'runfastScene', '18局,非必出'],
  ['btn_gd', 'levelCardOptions/toggle1', 'guandanScene', '2-A升级,过A结束'],
])('%s: a room is made with the chosen rules', async (tab, option, table, rules) => {
  await openRooms();
  h.tap(tab);
  await h.until(() => h.find(option));
  await h.advance(50);
  h.tap(option);
  h.tap('btn_create');
  await scene(table, 20_000);
  expect(h.find('PokerFdWaitRoot')).not.toBeNull(); // nobody sits at an empty table
  await h.until(() => userMatch.matchinfo?.desn.startsWith(rules));
  const room = gameSystemMgr.curGameSystem!.gameData!.roomData!;
  await h.until(() => room.selfSeat === 0);
  expect(room.roomId).toBe(userMatch.matchinfo!.tableid);
});

test('when the answer to a new room is lost, the player is told and tries again', async () => {
  await openRooms();
  server.fault({ lose: 'cproto.StartClientAck' });
  h.tap('btn_create');
  await h.advance(100);
  expect(() => h.tap('btn_create')).toThrow(/goes to .*loadingWindow/);
  await h.until(() => h.find('toastView'), 10_000);
  expect([h.text('toastView/tipsLabel'), h.find('loadingWindow')]).toEqual(['房间没有回应，请重试', null]);
  server.fault({ drop: 'cproto.StartClientAck' });
  h.tap('btn_create');
  await scene('guandanScene');
});

test.each([
  ['btn_jdd', 'FdRoomView.prefab'],
  ['btn_mj', 'friendroomgameview.prefab'],
])('%s: without %s the player is in the lobby, reads why, and can try again', async (tab, lost) => {
  const { load } = assetManager;
  vi.spyOn(assetManager, 'hasAllAsset').mockReturnValue(false); // though the tests above have loaded it
  vi.spyOn(assetManager, 'load').mockImplementation(((files: string | string[], ...rest: []) => {
    const done = rest.at(-1) as unknown as (error: Error) => void;
    if ([files].flat().includes(lost)) host.setTimeout(() => done(new Error('lost')), 50);
    else (load as (...all: unknown[]) => void).call(assetManager, files, ...rest);
  }) as never);
  const create = async () => {
    if (!h.find('FdCreatePanel')) await openRooms();
    h.tap(tab);
    const page = tab === 'btn_mj' ? 'createroomview' : 'FdCreatePanel';
    await h.until(() => h.find(page));
    await h.advance(50);
    h.tap(`${page}/content/btn_create`);
  };
  await create();
  await h.until(() => h.find('toastView'), 20_000);
  expect(h.text('toastView/tipsLabel')).toBe('加载玩法资源出错，请清理缓存后再试');
  expect(sceneManager.getCurSceneData()?.prefabName).toBe('hallScene.prefab');
  expect(h.find('loadingWindow')).toBeNull();
  vi.restoreAllMocks();
  if (h.find('createroomview')) h.tap('createroomview/back');
  await create();
  await h.until(() => gameSystemMgr.curGameSystem?.gameData?.roomData?.selfSeat === 0, 20_000);
});

test('friends don’t wait for a player whose table can’t be loaded', async () => {
  await openRooms();
  const fail = (_: string, done: (error: Error) => void) => done(new Error('lost'));
  vi.spyOn(assetManager, 'loadBundle').mockImplementation(fail as never);
  h.tap('btn_create');
  await h.until(() => h.find('toastView'));
  expect(h.text('toastView/tipsLabel')).toBe('加载资源出错，请清理缓存后再试');
  await h.advance(100);
  expect(server.accounts.get('10001').table).toBeNull();
  h.tap('FdCreatePanel/back');
});

test('a number of hands may be typed, within limits, and is there the next time', async () => {
  await openRooms();
  h.tap('btn_jdd');
  await h.advance(50);
  h.type('c2/tn', '100');
  await h.until(() => h.find('toastView'));
  expect([h.text('toastView/tipsLabel'), h.text('c2/tn/edit')]).toEqual([
    '输入错误，最小1局，最大99局',
    '30',
  ]);
  h.tap('c2/tn/edit');
  h.ports.field!.onChange('300');
  h.tap('btn_create');
  await h.advance(50);
  expect([h.find('loadingWindow'), h.text('c2/tn/edit')]).toEqual([null, '30']);
  h.type('c2/tn/edit', ' １２ ');
  h.tap('c2/tn/edit');
  h.ports.field!.onChange('300');
  h.tap('FdCreatePanel/back');
  await h.advance(50);
  expect(h.find('FdCreatePanel')).toBeNull();
  await openRooms();
  h.tap('btn_jdd');
  await h.advance(50);
  expect([h.text('c2/tn/edit'), h.find('c2/tn/checkmark'), h.find('c2/t9/checkmark')]).toEqual([
    '12',
    expect.anything(),
    null,
  ]);
  h.tap('c2/t9');
  await h.advance(50);
  expect([h.find('c2/tn/checkmark'), h.find('c2/t9/checkmark')]).toEqual([null, expect.anything()]);
  h.tap('FdCreatePanel/back');
});

test('each way to play with level cards remembers its rules', async () => {
  await openRooms();
  h.tap('btn_gd');
  await h.advance(50);
  const mountain = () => h.find('mountainOptions/toggle2/checkmark') !== null;
  const choose = async (option: string) => {
    h.tap(option);
    await h.advance(20);
  };
  await choose('levelCardOptions/toggle1');
  await choose('punishOptions/toggle2');
  await choose('mountainOptions/toggle2');
  expect([mountain(), h.find('punishOptions'), h.find('roundOptions')]).toEqual([true, null, null]);
  await choose('levelCardOptions/toggle3');
  expect([h.find('mountainOptions'), h.find('roundOptions')]).toEqual([null, expect.anything()]);
  await choose('levelCardOptions/toggle1');
  expect(mountain()).toBe(true);
  await choose('mountainOptions/toggle1');
  expect(h.find('punishOptions/toggle2/checkmark')).toBeNull(); // it went with its row
  h.tap('FdCreatePanel/back');
});

test('a mahjong room is made with the chosen rules, which are kept', async () => {
  const openRules = async () => {
    await openRooms();
    h.tap('btn_mj');
    await h.until(() => h.find('createroomview'));
    await h.advance(50);
  };
  await openRules();
  h.tap('jushu/16');
  h.tap('toggle_xzcm');
  await h.until(() => h.find('toastView'));
  expect([h.text('toastView/tipsLabel'), h.find('toggle_hrb/checkmark')]).toEqual([
    '暂未开放',
    expect.anything(),
  ]);
  h.tap('createroomview/back');
  h.tap('FdCreatePanel/back');
  await openRules();
  expect([h.find('jushu/16/checkmark'), h.find('jushu/8/checkmark')]).toEqual([expect.anything(), null]);
  h.tap('createroomview/content/btn_create');
  await scene('mjhaebScene', 20_000);
  await h.until(() => userMatch.matchinfo?.desn === '16局,16倍,任意胡');
  const room = await h.until(() => gameSystemMgr.curGameSystem?.gameData?.roomData);
  expect(room).toMatchObject({ roomId: userMatch.matchinfo!.tableid, totalGameCount: 16 });
});

test('a game that is built apart has its tab once the player has chosen it', async () => {
  const [mahjong, poker] = partition(ProjectDef.getFdOpenGames(), ({ tile }) => tile !== undefined);
  const games = [...poker, { ...mahjong[0]!, gameType: GameType.MJTDH, name: '推倒胡' }];
  vi.spyOn(ProjectDef, 'getFdOpenGames').mockReturnValue(games);
  vi.spyOn(ProjectDef, 'getFdGameTypes').mockReturnValue(games.map(({ gameType }) => gameType));
  await openRooms();
  h.tap('btn_mj');
  await h.until(() => h.find('createroomview'));
  const tabs = () =>
    h.get('createroomview/content/aside/toggleContainer').children.flatMap((tab) => {
      const name = tab.getChildByName('lb_name');
      return name ? [h.text(name)] : [];
    });
  expect(tabs()).toEqual(['添加玩法']);
  h.tap('friendCreateToggleItem');
  await h.until(() => h.find('selectgameview'));
  await h.advance(500);
  const items = h.get('ScrollView_item/view/content').children.filter(({ active }) => active);
  h.tap(items.at(-1)!.getChildByName('game')!);
  h.tap('selectgameview/content/close');
  await h.until(() => !h.find('selectgameview'));
  expect(tabs()).toHaveLength(2);
  expect(host.storage.get('fdtable_player_save_game')).toMatch(/,6\]$/);
  h.tap('createroomview/back');
  h.tap('FdCreatePanel/back');
});

test('a friend reads out his number, and the player sits down with him', async () => {
  const number = await friends.open(await friends.signIn(), 'guandan', 4);
  await type(number);
  await scene('guandanScene', 20_000);
  const room = await h.until(() => gameSystemMgr.curGameSystem?.gameData?.roomData);
  await h.until(() => room.sitPlayerList.filter(({ uid }) => uid !== 0).length === 2);
  expect(room).toMatchObject({ gameType: GameType.GUANDAN, roomId: number, selfSeat: 1, totalGameCount: 4 });
});

test('a guest leaves, and the player makes the next room with the rules that he chose last', async () => {
  await openRooms();
  h.tap('btn_pdk');
  await h.advance(50);
  h.tap('c4/t5');
  h.tap('btn_create');
  await scene('runfastScene');
  const room = await h.until(() => gameSystemMgr.curGameSystem?.gameData?.roomData);
  await h.until(() => room.selfSeat === 0);
  const guest = await friends.signIn();
  const former = room.roomId;
  await friends.join(guest, former, 'runfast');
  await h.until(() => room.getPlayerInfoBySeat(1)?.uid);
  guest.ask('fdtable', 'ExitMatchReq', {}, { matchid: 909 });
  await h.until(() => room.getPlayerInfoBySeat(1)?.uid === 0);
  await h.until(() => /^有玩家\D+\d+离开房间$/.test(h.text('toastView/tipsLabel')));

  friendRoomSystem.sendOneMore();
  await h.until(() => userMatch.current?.tableid !== former);
  await h.until(() => userMatch.current!.desn.includes('炸弹5分'));
});

test.each<[why: string, number: () => Promise<number | string>, said: string]>([
  ['nobody has', async () => 123456, '房间不存在或已经解散'],
  [
    'a full room has',
    async () => {
      const number = await friends.open(await friends.signIn(), 'ddz');
      for (const guest of [await friends.signIn(), await friends.signIn()])
        await friends.join(guest, number, 'ddz');
      return number;
    },
    '房间已满',
  ],
  [
    'a room has that was given up',
    async () => {
      const owner = await friends.signIn();
      const tableid = await friends.open(owner, 'runfast');
      owner.ask('fdtable', 'CancelRoomReq', { tableid }, { matchid: 909 });
      return tableid;
    },
    '房间不存在或已经解散',
  ],
])('a number that %s leads nowhere, and the player can type another', async (_, find, said) => {
  await type(await find());
  await h.until(() => h.find('tipWindow/tipsLabel'));
  expect(h.text('tipWindow/tipsLabel')).toMatch(said);
  h.tap('tipWindow/okBtn');
  await h.advance(500);
  expect(h.find('loadingWindow')).toBeNull();
  await type(0);
  await h.until(() => h.find('toastView'));
  expect(h.text('toastView/tipsLabel')).toBe('房间号不正确');
});

test('a number is corrected digit by digit, or from the beginning', async () => {
  await type(0);
  for (const key of ['num_1', 'num_2', 'num_3', 'del']) h.tap(`btn_${key}`);
  expect(typed()).toBe('12');
  h.tap('btn_clear');
  expect(typed()).toBe('');
});

test('a room that is given up while the player is on his way leaves him in the lobby, and tells him', async () => {
  const owner = await friends.signIn();
  const tableid = await friends.open(owner, 'runfast');
  await type(tableid);
  await h.until(() => userMatch.startMatchinfo?.tableid === tableid);
  owner.ask('fdtable', 'CancelRoomReq', { tableid }, { matchid: 909 });
  const told = /牌局已结束，返回大厅|房主提前解散了房间/;
  await h.until(() => h.find('toastView') && told.test(h.text('toastView/tipsLabel')), 12_000);
  await scene('hallScene');
  expect(h.find('loadingWindow')).toBeNull();
});
