/*
 * Answers what build is running, from fixed settings and from what the host reveals. The channel
 * is detected at the first question and kept; `platform` builds on it and, for WeChat, on the
 * started channel in `sdkMgr`. The server address comes from the settings or the setter, else from
 * the page.
 */
import { host } from '../host/host';
import { ChannelID } from './channel/ChannelID';
import { appChannel, detectChannel, resetChannelCache } from './channel/ChannelUtil';
import { sdkMgr } from './channel/SDKManager';
import { settings } from './settings';

/** The running build: version, environment, addresses and channel. */
export class GameConfig {
  static readonly Version = settings.version;
  static Env = settings.environment;
  /** The debug panel may flip it. */
  static OpenLog = settings.openLog;
  /** @others */
  static OpenLogVerbose = false;
  static FishGateHost = settings.fishGateHost;
  static readonly FishGameId = 100007;
  static readonly FishCurrency = 'GC';
  /** Empty: there is no fishing game to go to. */
  static FishGameUrl = settings.fishGameUrl;

  private static serverUrl = settings.serverUrl;
  private static channel: ChannelID | null = null;

  static get WebSocketUrl(): string {
    if (GameConfig.serverUrl) return GameConfig.serverUrl;
    const page = new URL(host.page.address);
    return `${page.protocol === 'https:' ? 'wss' : 'ws'}://${page.host}/ws`;
  }

  static set WebSocketUrl(url: string) {
    GameConfig.serverUrl = url;
  }

  static get Channel(): ChannelID {
    GameConfig.channel ??= detectChannel();
    return GameConfig.channel;
  }

  static refreshChannel(): void {
    // The detection has a cache of its own, so dropping the field alone would not be enough.
    resetChannelCache();
    GameConfig.channel = detectChannel();
  }

  /** What the handshake tells the server. */
  static get platform(): { channel: string; app: boolean } {
    const { Channel } = GameConfig;
    const tag = appChannel(Channel)?.tag;
    // Without a tag the build counts as no app. Before `sdkMgr` has a channel, an iPhone also gets
    // 'wx_ddz'.
    if (!tag) {
      const isIos = Channel === ChannelID.WeChat && sdkMgr.channel?.getDeviceInfo()?.platform === 'ios';
      return { channel: isIos ? 'wx_ios_ddz' : 'wx_ddz', app: false };
    }
    return { channel: Channel === ChannelID.Official && host.os === 'ios' ? 'ios_ddz' : tag, app: true };
  }
}
