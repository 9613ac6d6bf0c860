/*
 * Drives the WeChat units of login, sound, buttons and videos against one fake platform, in
 * simulated time that `h.advance` moves on. The login request is a spy, so a login ends there with
 * the arguments that it would send. The tests share the fake and the spy: queued answers, recorded
 * calls and replaced platform methods can reach the tests below, which is why some clear a spy
 * first.
 */
import { expect, test, vi } from 'vitest';
import { assetManager } from '../../assets/AssetManager';
import { registerTable } from '../../assets/bundleTable';
import { msgCenter } from '../../core/bus/MsgCenter';
import { ChannelID } from '../../core/channel/ChannelID';
import { ResultState } from '../../core/channel/SDKConst';
import { EventId, LoadingState, type LoadingStateChange } from '../../core/defs/EventDef';
import { clock } from '../../engine/headless/clock';
import { headless } from '../../engine/headless/headless';
import { Node } from '../../engine/node';
import { canvas } from '../../engine/scene';
import { headlessHost } from '../../host/headless/host';
import { installHost } from '../../host/host';
import { FakeWeChat } from '../../host/native/fakes/weChat';
import type { Callbacks, InnerAudioContext, UserInfoButton } from '../../host/native/weChat';
import { accountSystem } from '../../net/systems/AccountSystem';
import { WechatAudio } from './WechatAudio';
import { WXChannel } from './WXChannel';
import { WXLogin } from './WXLogin';
import { WXRewardVideo } from './WXRewardVideo';
import { WXUserInfo } from './WXUserInfo';

const platform = new FakeWeChat();
installHost(headlessHost({ os: 'wechat', miniGame: platform }));
const h = await headless({ latency: 2 });
const empty = { sheets: [], pictures: {}, atlases: {}, fonts: {}, skeletons: {}, texts: {} };
const sounds = Object.fromEntries(['lobby.mp3', 'table.mp3', 'room.mp3'].map((file) => [file, { file }]));
registerTable({ sounds: {} }, { sounds: { ...empty, sounds } });
assetManager.init();
const asked = vi.spyOn(accountSystem, 'WxLoginReq').mockImplementation(() => {});

// The third part of `scene` wins over `diy_org_id`: the first row gives 34 and not 5. A `scene` of
// two parts names no organisation, which makes 0, and '007' is read as the number 7.
test.each([
  [{ scene: 'ddz_12_34', diy_org_id: '5' }, 34],
  [{ scene: 'ddz_12' }, 0],
  [{ diy_org_id: '007', invite_uid: '9' }, 7],
  [undefined, 0],
])('the link %j invites to the organisation %i', async (query, organisation) => {
  platform.enterOptions = { query };
  new WXLogin().login();
  await h.advance(400);
  const invitedBy = query && 'invite_uid' in query ? query.invite_uid : undefined;
  expect(asked.mock.lastCall).toEqual(['anna', undefined, organisation, invitedBy, undefined]);
});

// Waits of 1, 2, 3, 4 and 5 seconds between the six attempts give 0, 1, 3, 6, 10 and 15. The
// failure is announced once for all six.
test('a platform that gives no code is asked six times, longer and longer apart', async () => {
  const states: LoadingState[] = [];
  const owner = {};
  msgCenter.on(EventId.LOADING_STATE_CHANGE, owner, ({ state }: LoadingStateChange) => states.push(state));
  const times: number[] = [];
  const start = clock.now;
  for (let i = 0; i < 6; i++) {
    platform.signIn.plans.push((answer) => {
      times.push(Math.round((clock.now - start) / 1000));
      // Every second attempt reports a failure and then a success without a code. The pair must
      // count as one attempt, or the times would no longer fit.
      if (i % 2) answer.onLoginFailure('busy', '', -1);
      answer.onLoginSuccess('{}');
    });
  }
  new WXLogin().login();
  await h.advance(20_000);
  msgCenter.offAll(owner);
  expect([times, states]).toEqual([[0, 1, 3, 6, 10, 15], [LoadingState.LOGIN_FAIL]]);
});

test('a late code serves the login that waits, or else the next one', async () => {
  asked.mockClear();
  const late: (() => void)[] = [];
  for (const code of ['first', 'second', 'third']) {
    // The plan keeps its answer back, so the test decides when a code arrives, and in which order.
    platform.signIn.plans.push((answer) => late.push(() => answer.onLoginSuccess(JSON.stringify({ code }))));
  }
  const codes = () => asked.mock.calls.map(([code]) => code);
  const unit = new WXLogin();
  unit.login();
  await h.advance(9100); // asked again
  late[0]!();
  expect(codes()).toEqual(['first']);
  // This login takes the third plan. After the lost connection nobody waits, so its code must not
  // reach the server yet.
  unit.login();
  unit.onConnectionLost();
  late[2]!();
  await h.advance(9100);
  expect(codes()).toEqual(['first']);
  // The kept code is used inside `login` itself, with no time passing in between.
  unit.login();
  expect(codes()).toEqual(['first', 'third']);
});

test('the last piece of music plays, from its beginning after each pause, also after one while it loads', async () => {
  const played: string[] = [];
  // Bound before the spy takes its place, or the replacement would call itself without end.
  const create = platform.createInnerAudioContext.bind(platform);
  vi.spyOn(platform, 'createInnerAudioContext').mockImplementation(() => {
    const context: InnerAudioContext = create();
    return Object.assign(context, { play: () => played.push(context.src) });
  });
  const audio = new WechatAudio(() => true);
  audio.playMusic('lobby.mp3', true);
  audio.playMusic('table.mp3', true);
  await h.advance(200);
  audio.pauseMusic();
  audio.resumeMusic();
  expect(played).toEqual(['art/table.mp3', 'art/table.mp3']);
  audio.playMusic('room.mp3', true);
  // Paused during loading: the finished load must not start the music, so the count stays at 2
  // until `resumeMusic`.
  audio.pauseMusic();
  await h.advance(200);
  expect(played).toHaveLength(2);
  audio.resumeMusic();
  expect(played[2]).toBe('art/room.mp3');
});

test.each(['onEnded', 'onStop', 'onError'] as const)(
  "on an iPhone %s frees an effect's player",
  async (event) => {
    let end = () => {};
    const destroy = vi.fn();
    const context = {
      ...platform.createInnerAudioContext(),
      destroy,
      // Replaces one registering method of the context, so `end` becomes the callback that the
      // unit hands over for this event.
      [event]: (tell: () => void) => (end = tell),
    };
    vi.spyOn(platform, 'createInnerAudioContext').mockReturnValue(context);
    new WechatAudio(() => true).playEffect('table.mp3', false);
    await h.advance(200);
    end();
    expect(destroy).toHaveBeenCalledOnce();
  },
);

test("the platform's own button lies over the node", () => {
  const create = vi.spyOn(platform, 'createUserInfoButton');
  const node = new Node('head');
  canvas.addChild(node);
  Object.assign(node, { x: -540, y: 260, width: 101, height: 60 });
  const button: UserInfoButton = new WXLogin().createUserInfoButton(node, true);
  expect(button).toBeDefined();
  // Nodes are measured from the middle of the screen upwards, the button from the upper left
  // corner. On 1280 x 720 that makes 640 - 540 - 101 / 2 = 49.5 from the left and 360 - 260 - 60 /
  // 2 = 70 from the top.
  expect(create.mock.lastCall![0].style).toMatchObject({
    left: 49.5,
    top: 70,
    width: 101,
    height: 60,
    borderRadius: 50,
  });
});

test.each([
  ['agrees to share his data', true],
  ['refuses to share his data', false],
])('the button that asks for his name comes for a player who %s: %s', async (_, agrees) => {
  const create = vi.spyOn(platform, 'createUserInfoButton').mockClear();
  Object.assign(platform, {
    getPrivacySetting: ({ success }: Callbacks<object>) => success?.({ needAuthorization: true }),
    requirePrivacyAuthorize: ({ success, fail }: Callbacks) =>
      agrees ? success?.({}) : fail?.({ errMsg: 'refused' }),
  });
  new WXUserInfo().requirePrivacyAuthorize();
  await h.advance(1000);
  expect(create).toHaveBeenCalledTimes(agrees ? 1 : 0);
});

test('a video plays while the next ones of others load, or fail to', async () => {
  const video = new WXRewardVideo(new WXChannel(ChannelID.WeChat));
  const ended: string[] = [];
  // Two planned outcomes meet three openings, and each of the three must still end with YES.
  platform.videos.push('watched', 'none');
  for (const unit of ['wheel', 'sign', 'gift']) {
    video.open(unit, (result) => ended.push(`${unit} ${ResultState[result]}`));
    await h.until(() => ended.some((end) => end.startsWith(unit)), 30_000);
  }
  expect(ended).toEqual(['wheel YES', 'sign YES', 'gift YES']);
});

test('where the platform is old, the player is told, and nothing breaks', async () => {
  const channel = new WXChannel(ChannelID.WeChat);
  // The fake loses these methods for good, so a test that needs them has to stand above.
  Object.assign(platform, { navigateToMiniProgram: undefined, getUpdateManager: undefined });
  expect(await channel.navigateToMiniProgram({ appId: 'other' })).toBe(false);
  channel.openPage('link');
  expect(platform.toasts.at(-1)).toBe('目前版本暂不支持，请升级微信版本！');
  await expect(channel.gameAliveUnit!.operateGameLive()).rejects.toThrow('startGameLive 接口不支持');
});
