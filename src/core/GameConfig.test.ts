/*
 * Checks how the build's channel, its handshake tag and the server address follow from the host. A
 * fake native bridge answers from a table and throws for the rest. `GameConfig` keeps its channel
 * in a static field, so a test refreshes it after installing its host; a server address set by one
 * test also stays for those below.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Host } from '../host/host';
import type { Channel } from './channel/Channel';
import { ChannelID } from './channel/ChannelID';
import { SDKManager, sdkMgr } from './channel/SDKManager';
import { GameConfig } from './GameConfig';
import { installTestHost } from './testHost';

const answers = (table: Record<string, unknown>) =>
  vi.fn((bridge: string, method: string) => {
    // A row without `packageName` also ends in the throw, since its entry is undefined.
    const answer = table[`${bridge}.${method}`];
    if (answer === undefined) throw new Error('no such class');
    return answer;
  });

beforeEach(() => {
  for (const level of ['warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});

interface Build {
  os: Host['os'];
  packageName?: string;
  /** The shell's own probe that says yes. */
  probe?: string;
  channel: string;
  tag: string;
  app?: boolean;
}

/**
 * One package name is the beginning of another and still leads to a different channel. The last
 * row, an Android package without a probe that says yes, falls back to Web.
 */
const builds: Build[] = [
  { os: 'browser', channel: 'Web', tag: 'wx_ddz', app: false },
  { os: 'wechat', channel: 'WeChat', tag: 'wx_ddz', app: false },
  { os: 'harmony', channel: 'Huawei', tag: 'huawei_ddz' },
  { os: 'ios', channel: 'Official', tag: 'ios_ddz' },
  { os: 'android', packageName: 'com.cards.nearme.gamecenter', channel: 'Oppo', tag: 'oppo_ddz' },
  { os: 'android', packageName: 'com.cards.vivo', channel: 'Vivo', tag: 'duva_zov' },
  { os: 'android', packageName: 'com.brelvant.poker', channel: 'Official', tag: 'brv_ddz' },
  { os: 'android', packageName: 'com.brelvant.poker.honor', channel: 'Honor', tag: 'honor_ddz' },
  { os: 'android', packageName: 'com.cards', probe: 'MiSDKBridge.isMiChannel', channel: 'Mi', tag: 'mi_ddz' },
  { os: 'android', packageName: 'com.cards', channel: 'Web', tag: 'wx_ddz', app: false },
];

test.each(builds)('$os $packageName $probe is the channel $channel', (build) => {
  const { os, packageName, probe, channel, tag, app = true } = build;
  const table: Record<string, unknown> = { 'OppoSDKBridge.getPackageName': packageName };
  if (probe) table[probe] = true;
  const call = answers(table);
  installTestHost({ os, native: { call: call as never } });
  GameConfig.refreshChannel();
  // The count is taken after the refresh: reading `Channel` and `platform` may not ask the shell
  // again.
  const asked = call.mock.calls.length;
  expect(ChannelID[GameConfig.Channel]).toBe(channel);
  expect(GameConfig.platform).toEqual({ channel: tag, app });
  expect(call).toHaveBeenCalledTimes(asked);
});

test('the server is looked for where the page came from, until it is set', () => {
  installTestHost({ page: { address: 'https://cards.example:8443/play/?id=7#x' } as never });
  // Host and port stay, while path, query and fragment go; https becomes wss. This needs an empty
  // `settings.serverUrl`, which would win otherwise.
  expect(GameConfig.WebSocketUrl).toBe('wss://cards.example:8443/ws');
  GameConfig.WebSocketUrl = 'ws://localhost:1/ws';
  expect(GameConfig.WebSocketUrl).toBe('ws://localhost:1/ws');
});

test('a mini game on an iPhone goes by a tag of its own', () => {
  installTestHost({ os: 'wechat' });
  SDKManager.ChannelClassMap[ChannelID.WeChat] = class {
    init() {}
    getDeviceInfo = () => ({ platform: 'ios' });
  } as unknown as new () => Channel;
  GameConfig.refreshChannel();
  // `platform` asks the running channel for its device, so the channel must be started first; else
  // the tag would be 'wx_ddz'.
  sdkMgr.init(GameConfig.Channel);
  expect(GameConfig.platform).toEqual({ channel: 'wx_ios_ddz', app: false });
});
