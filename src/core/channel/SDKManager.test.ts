/*
 * Puts a stub channel class into the shared `sdkMgr` and drives it over the message bus, to check
 * which channel stays in use and which opened views make it free memory.
 */
import { expect, test, vi } from 'vitest';
import { msgCenter } from '../bus/MsgCenter';
import { UIStateType } from '../defs/UIEnum';
import type { Channel } from './Channel';
import { ChannelID } from './ChannelID';
import { SDKManager, sdkMgr } from './SDKManager';

test('the channel in use is told of new scenes, and stays when another has no adapter', () => {
  const callGC = vi.fn();
  class TestChannel {
    constructor(readonly id: ChannelID) {}
    init() {}
    callGC = callGC;
  }
  SDKManager.ChannelClassMap[ChannelID.Web] = TestChannel as unknown as new (id: ChannelID) => Channel;
  sdkMgr.subscribe();
  sdkMgr.init(ChannelID.Web);
  expect(() => sdkMgr.init(ChannelID.TT)).toThrow('ChannelID 10 未注册');
  expect(sdkMgr.channel).toMatchObject({ id: ChannelID.Web });

  for (const prefabName of ['hallScene.prefab', 'MallView.prefab', 'scene.prefab', 'SCENE.prefab']) {
    msgCenter.notify(UIStateType.Open, { prefabName } as never);
  }
  // Only "hallScene.prefab" and "scene.prefab" count: "MallView.prefab" holds no scene, and
  // "SCENE.prefab" fails on its capitals.
  expect(callGC).toHaveBeenCalledTimes(2);
});
