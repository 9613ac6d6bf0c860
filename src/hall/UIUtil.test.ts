/*
 * Checks the daily limits and the reading of shared links, with a store in memory and a clock that
 * the test can move.
 */
import { expect, test, vi } from 'vitest';
import { sdkMgr } from '../core/channel/SDKManager';
import { clock } from '../engine/headless/clock';
import { headless } from '../engine/headless/headless';
import { headlessHost, memoryStore } from '../host/headless/host';
import { installHost } from '../host/host';
import { UIUtil } from './UIUtil';

installHost(headlessHost());
await headless();

test('what may open twice a day opens twice, and again on the next day', () => {
  const store = memoryStore();
  const login = { getStorageSync: store.get, setStorageSync: store.set };
  // Puts the store of this test behind the channel's login, so the counts start empty.
  vi.spyOn(sdkMgr, 'channel', 'get').mockReturnValue({ getLogin: () => login } as never);
  const tries = () => [1, 2, 3].map(() => UIUtil.checkTodayCanOpen('gift', true, 2));
  expect([tries(), UIUtil.checkTodayOpenStatus('tip'), UIUtil.checkTodayOpenStatus('tip')]).toEqual([
    [true, true, false],
    true,
    false,
  ]);
  // Moves the clock on by 24 hours. The stored date no longer matches, so both limits start
  // afresh.
  clock.now += 86_400_000;
  expect([tries(), UIUtil.checkTodayOpenStatus('tip')]).toEqual([[true, true, false], true]);
});

test('a link is read from its scene and from the address behind its code', () => {
  // The key `game` comes in both sources, so its values make a list, the scene's 7 before the
  // link's 8.
  const q = encodeURIComponent('https://a.example/x?room=12&game=8');
  expect([...UIUtil.onShareEnter({ query: { scene: 'game%3D7%26from%3Dtom', q } })]).toEqual([
    ['game', ['7', '8']],
    ['from', 'tom'],
    ['room', '12'],
  ]);
});
