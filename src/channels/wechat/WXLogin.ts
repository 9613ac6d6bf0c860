import { msgCenter } from '../../core/bus/MsgCenter';
import { invitingOrg, orgOfLink } from '../../core/channel/orgOfLink';
import { EventId, LoadingState } from '../../core/defs/EventDef';
import { ScopeUserInfo } from '../../core/defs/StorageKeyDef';
import { engine } from '../../engine/engine';
import { host } from '../../host/host';
import type { UserInfoButton } from '../../host/native/weChat';
import { accountSystem } from '../../net/systems/AccountSystem';
import { BaseLogin } from '../base/BaseLogin';
import { weChat } from './platform';
import { WXUserInfo } from './WXUserInfo';

const MAX_RETRIES = 5;
/** The first retry waits so long, each further one longer by as much. */
const RETRY_DELAY = 1000;
/** So long the platform may take for a login code. */
const CODE_PATIENCE = 8000;
/** The platform's codes are good for longer. */
const CODE_LIFE = 60_000;

/**
 * Signs in with a code that the platform gives for one login. The link that brought the player goes along: it says who
 * invited him.
 */
export class WXLogin extends BaseLogin {
  private readonly wx = weChat();
  private readonly userInfo = new WXUserInfo();
  private retryTimes_ = 0;
  private retryTimer_ = 0;
  /** The request whose code a login waits for. */
  private awaited: object | null = null;
  /** A code that came when no login waited serves the next: on a slow platform each would come too late. */
  private spare: { code: string; at: number } | null = null;
  /** The server has a code, and hasn't answered. */
  private isWaiting = false;

  constructor() {
    super();
    this.platform = this.readPlatform();
    msgCenter.on('cproto.WxLoginAck', this, this.endWaiting);
  }

  override login(): void {
    this.stopAsking();
    const { spare } = this;
    this.spare = null;
    if (spare && host.uptime() - spare.at < CODE_LIFE) {
      this.onCode(spare.code);
      return;
    }
    const request = {};
    const failed = () => {
      if (request === this.awaited) this.handleLoginRetry();
    };
    this.awaited = request;
    this.retryTimer_ = host.setTimeout(failed, CODE_PATIENCE);
    try {
      this.wx.login({
        success: (result?) => (result?.code ? this.take(result.code) : failed()),
        fail: failed,
      });
    } catch (error) {
      engine.console.error('WXLogin', error);
      failed();
    }
  }

  /** By the player's wish, after a failure. */
  retryLogin(): void {
    this.isWaiting = false;
    this.login();
  }

  isWaitingServerAck(): boolean {
    return this.isWaiting;
  }

  onConnectionLost(): void {
    this.stopAsking(); // a code would be spent on a dead line
    this.isWaiting = false;
  }

  onServerLoginFailed(): void {
    this.isWaiting = false;
    this.report(LoadingState.LOGIN_FAIL);
  }

  // The way to the player's name and picture.

  override requirePrivacyAuthorize(): void {
    this.userInfo.requirePrivacyAuthorize();
  }
  override showGetUserInfoTips(): void {
    this.userInfo.showGetUserInfoTips();
  }
  override createUserInfoButton(...place: Parameters<WXUserInfo['createUserInfoButton']>): UserInfoButton {
    return this.userInfo.createUserInfoButton(...place);
  }
  destroyUserInfoButton(): void {
    this.userInfo.destroyUserInfoButton();
  }
  override getScopeUserInfo(done: (info: unknown) => void): void {
    this.wx.getStorage({ key: ScopeUserInfo, success: ({ data }) => done(data), fail: () => done(null) });
  }

  override triggerGC(): void {
    this.wx.triggerGC?.();
  }
  override hideKeyboard(): void {
    this.wx.hideKeyboard({});
  }
  override showKeyboard(): void {}
  override loadSubpackages(): void {
    this.wx.loadSubpackage({
      name: 'subpack',
      fail: () => {
        engine.console.warn('WXLogin', 'the rest of the program is loaded again');
        host.setTimeout(() => this.loadSubpackages(), RETRY_DELAY);
      },
    });
  }
  override shareAppMessage(title: string, imageUrlId: string, imageUrl: string): void {
    this.wx.shareAppMessage({ title, imageUrlId, imageUrl });
  }
  override showShareMenu(title: string, imageUrlId: string, imageUrl: string): void {
    this.wx.showShareMenu?.({});
    this.wx.onShareAppMessage?.(() => ({ title, imageUrlId, imageUrl }));
  }

  private readPlatform(): string {
    return this.wx.getSystemInfoSync?.()?.platform.toLowerCase() === 'ios' ? 'ios' : 'android';
  }

  private stopAsking(): void {
    host.clearTimeout(this.retryTimer_);
    this.awaited = null;
  }

  private take(code: string): void {
    if (this.awaited) this.onCode(code);
    else this.spare = { code, at: host.uptime() };
  }

  private onCode(code: string): void {
    this.stopAsking();
    this.retryTimes_ = 0;
    const query = this.wx.getEnterOptionsSync?.()?.query ?? {};
    const organisation = orgOfLink(query);
    if (organisation > 0) invitingOrg.value = organisation;
    const { invite_code, invite_uid, main_game_type } = query;
    accountSystem.WxLoginReq(code, invite_code, organisation, invite_uid, main_game_type);
    this.isWaiting = true;
    this.report(LoadingState.LOGIN_SUCCESS, { code });
  }

  private handleLoginRetry(): void {
    this.stopAsking();
    if (this.retryTimes_ < MAX_RETRIES) {
      this.retryTimes_++;
      this.retryTimer_ = host.setTimeout(() => this.login(), RETRY_DELAY * this.retryTimes_);
    } else {
      this.retryTimes_ = 0;
      engine.console.error('WXLogin', 'the platform gives no login code');
      this.report(LoadingState.LOGIN_FAIL);
    }
  }

  private endWaiting(): void {
    this.isWaiting = false;
  }

  private report(state: LoadingState, more: object = {}): void {
    msgCenter.notify(EventId.LOADING_STATE_CHANGE, { state, ...more });
  }
}
