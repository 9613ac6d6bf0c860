/*
 * Plays the platform and the network for the ad manager and checks which callbacks and toasts come
 * out. `watch` starts a video and collects what its caller hears, `answer` ends it as the platform
 * would, and `h.advance` lets time pass for the claim gate. `connect` and `login` set the state
 * which that gate looks at.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { msgCenter } from '../../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../../core/bus/viewMsg';
import { ResultState } from '../../../core/channel/SDKConst';
import { sdkMgr } from '../../../core/channel/SDKManager';
import { timer } from '../../../core/Timer';
import { Component } from '../../../engine/component';
import { headless } from '../../../engine/headless/headless';
import { component } from '../../../engine/registry';
import { canvas } from '../../../engine/scene';
import { headlessHost } from '../../../host/headless/host';
import { installHost } from '../../../host/host';
import { networkMgr } from '../../../net/connection/NetworkManager';
import { networkNewMgr } from '../../../net/connection/NetworkNewManager';
import * as notices from '../../../net/notices';
import { activityAdShareMgr } from './ActivityAdShareMgr';

installHost(headlessHost());
const h = await headless();

@component('Ticker')
class Ticker extends Component {
  /**
   * The gate waits on `timer`, which is driven from here once a frame. Without it no claim would
   * ever be let through.
   */
  override update(): void {
    timer._update();
  }
}
canvas.addComponent(Ticker);

const toast = vi.spyOn(notices, 'showToast').mockImplementation(() => {});
/**
 * Holds the callback of the latest video, so a test can answer as often as it likes.
 */
let answer: (result: ResultState) => void = () => {};
const showRewardAd = vi.fn((_id: string, answered: typeof answer) => {
  answer = answered;
});
const channel = { hasRewardAd: () => true, showRewardAd, _shareData: null as object | null };
vi.spyOn(sdkMgr, 'channel', 'get').mockReturnValue(channel as never);
const wssState = vi.spyOn(networkNewMgr, 'wssState');

const connect = (isOn: boolean) => {
  wssState.mockReturnValue(isOn);
  networkMgr.isSignedIn = isOn;
};
/**
 * Connects first: the gate looks again one frame after the login message and has to find the line
 * open.
 */
const login = () => {
  connect(true);
  msgCenter.notify(convertMsg2ViewMsg('cproto.LoginAck'));
};

/** What became of a video that is being watched. */
function watch() {
  const heard: string[] = [];
  activityAdShareMgr.showRewardAd('id', {
    onSuccess: () => heard.push('claim'),
    onCancel: () => heard.push('cancel'),
    onFail: (reason) => heard.push(reason),
  });
  return heard;
}

beforeEach(() => {
  connect(true);
  toast.mockClear();
});

test('a video that was watched is claimed once, though the platform answers again', async () => {
  const heard = watch();
  answer(ResultState.YES);
  answer(ResultState.NO);
  // Longer than the 300 ms that the gate waits before its first look.
  await h.advance(400);
  expect(heard).toEqual(['claim']);
  expect(toast).not.toHaveBeenCalled();
});

test.each([
  [ResultState.NO, 'cancel', '观看完整广告才能获得奖励'],
  [ResultState.FAIL, '广告播放失败: FAIL', '广告播放失败，请稍后重试'],
])('one that ends with %i claims nothing', async (result, told, tip) => {
  const heard = watch();
  answer(result);
  // Long enough for the gate's first look and its whole patience, so a claim that was wrongly
  // begun would show up.
  await h.advance(30_000);
  expect(heard).toEqual([told]);
  expect(toast.mock.calls).toEqual([[tip]]);
});

test('a video that opens after it was given up, and is watched to its end, is claimed', async () => {
  const heard = watch();
  // FAIL ends the video, NO is ignored, the first YES is the late one that counts, and the second
  // YES is ignored.
  for (const result of [ResultState.FAIL, ResultState.NO, ResultState.YES, ResultState.YES]) answer(result);
  await h.advance(400);
  expect(heard).toEqual(['广告播放失败: FAIL', 'claim']);
});

test('a line that broke behind the video: the claim waits for the login', async () => {
  const heard = watch();
  connect(false);
  wssState.mockReturnValue(true); // open again, but nobody has signed in
  answer(ResultState.YES);
  // The first look at 300 ms found nobody signed in. Patience lasts 20,000 ms from there, so the
  // claim is still waiting.
  await h.advance(15_000);
  expect(heard).toEqual([]);
  login();
  await h.advance(100);
  expect(heard).toEqual(['claim']);
});

test('without a login the claim is given up, and the player hears of it', async () => {
  const heard = watch();
  connect(false);
  answer(ResultState.YES);
  // Past 300 + 20,000 ms. The login that follows must not revive the claim, or 'claim' would be
  // heard after the failure.
  await h.advance(21_000);
  login();
  await h.advance(1000);
  expect(heard).toEqual(['网络重连超时，无法领取奖励']);
  expect(toast.mock.calls).toEqual([['网络异常，奖励领取失败，请稍后重试']]);
});

test('the share menu gets back what it had', () => {
  const first = activityAdShareMgr.setShareMenuCallback({ title: '一' });
  const second = activityAdShareMgr.setShareMenuCallback({ title: '二' });
  const menu = () => (channel._shareData as { onShareAppClickCb?: () => object }).onShareAppClickCb?.();
  expect(menu()).toEqual({ title: '二', imageUrl: '', imageUrlId: '', query: '' });
  // Undone in reverse order, since each call gives back the function it found.
  second();
  expect(menu()).toMatchObject({ title: '一' });
  first();
  expect(menu()).toBeUndefined();
});
