/*
 * Passes calls about live broadcasts to the platform and turns its callback answers into promises
 * with `asked`. The queries go through the private `ask`, which looks up the platform function by
 * name and adds the callbacks to the options. The listener methods and the state getter call the
 * platform directly, and do nothing where the function is absent.
 */
import { asked, type Callbacks } from '../../host/native/weChat';
import { BaseGameLive } from '../base/units';
import { weChat } from './platform';

/** Broadcasts that players make of the game. Versions without one of the functions reject its call. */
export class WXGameLive extends BaseGameLive {
  private readonly wx = weChat();

  override async operateGameLive(query: Record<string, unknown> = {}): Promise<unknown> {
    const { wx } = this;
    if (!wx.startGameLive) throw new Error('startGameLive 接口不支持');
    // { room: 7, from: 'a' } becomes "room=7&from=a"; without a query the string is empty.
    const pairs = Object.entries(query).map(([key, value]) => `${key}=${value}`);
    return asked((answer) => wx.startGameLive!({ query: pairs.join('&'), ...answer }));
  }
  override onGameLiveStatusChange(listener: (state: unknown) => void): void {
    this.wx.onGameLiveStateChange?.(listener);
  }
  override offGameLiveStatusChange(): void {
    this.wx.offGameLiveStateChange?.();
  }

  checkGameLiveEnabled = async () => (await this.ask('checkGameLiveEnabled')).isEnabled;
  getGameLiveState = () => this.wx.getGameLiveState?.();
  getUserCurrentGameliveInfo = async () => (await this.ask('getUserCurrentGameliveInfo')).feedId;
  getUserRecentGameLiveInfo = async () => (await this.ask('getUserRecentGameLiveInfo')).feedIdList;
  getUserGameLiveDetails = (feedIdList: string[]) => this.ask('getUserGameLiveDetails', { feedIdList });
  /**
   * True says only that the platform has the function, not that the collection has opened.
   */
  openChannelsLiveCollection(openIds: string[]): boolean {
    this.wx.openChannelsLiveCollection?.({ openIds });
    return this.wx.openChannelsLiveCollection !== undefined;
  }

  private ask(
    name:
      | 'checkGameLiveEnabled'
      | 'getUserCurrentGameliveInfo'
      | 'getUserRecentGameLiveInfo'
      | 'getUserGameLiveDetails',
    options: object = {},
  ): Promise<Record<string, unknown>> {
    const call = this.wx[name] as ((options: Callbacks<Record<string, unknown>>) => void) | undefined;
    if (!call) return Promise.reject(`${name} 接口不存在`);
    // The callbacks are spread last, so nothing in `options` can take their place and leave the
    // promise open.
    return asked((answer) => call({ ...options, ...answer }));
  }
}
