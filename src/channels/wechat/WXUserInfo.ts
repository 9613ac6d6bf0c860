/*
 * Gets the player's nickname and picture from the platform and passes them to the account system.
 * Privacy consent comes first; then the platform's setting for user info decides. Where it is
 * granted the data is fetched at once, otherwise a button is laid over the lobby, and a tap that
 * brings user info starts the same fetch. A second kind of button, placed over a given node, sends
 * the data from the tap itself. Outcomes are announced as changes of the loading state.
 */
import { msgCenter } from '../../core/bus/MsgCenter';
import { EventId, LoadingState } from '../../core/defs/EventDef';
import { ScopeUserInfo } from '../../core/defs/StorageKeyDef';
import { assign } from '../../engine/assign';
import { engine } from '../../engine/engine';
import { settleNow } from '../../engine/frame/settle';
import type { Node } from '../../engine/node';
import { asked, type UserInfoButton, type WeChat, type WeChatUser } from '../../host/native/weChat';
import { userinfo } from '../../net/records/UserInfo';
import { accountSystem } from '../../net/systems/AccountSystem';
import { weChat } from './platform';

type Place = Parameters<WeChat['createUserInfoButton']>[0]['style'];
type Tap = { userInfo?: WeChatUser };

/** Beside the head in the lobby, in the platform's own units. */
const lobbyPlace = { left: 60, top: 15, width: 130, height: 130, lineHeight: 0, borderRadius: 4 };

const guide = {
  title: '完善个人信息',
  content: '授权后，您的微信头像和昵称将用于游戏内展示，让好友更容易认出您',
  confirmText: '去授权',
  cancelText: '稍后',
  showCancel: true,
};

const report = (state: LoadingState, more: object = {}) =>
  msgCenter.notify(EventId.LOADING_STATE_CHANGE, { state, ...more });

/**
 * The player's name and picture on the platform. It gives them only after he has agreed, by a touch on a button of its
 * own, which lies unseen over one of the program's.
 */
export class WXUserInfo {
  private readonly wx = weChat();
  private privacyAuthorized_ = false;
  private userInfoAuthorized_ = false;
  private isRequestingPrivacyAuth_ = false;
  private currentUserInfoButton_: UserInfoButton | null = null;

  async requirePrivacyAuthorize(): Promise<void> {
    // A call during a running request, or after user info was granted, does nothing. The running
    // flag is cleared in `finally`, so a failed round can be repeated.
    if (this.isRequestingPrivacyAuth_ || this.userInfoAuthorized_) return;
    this.isRequestingPrivacyAuth_ = true;
    try {
      // Consent once given is remembered here. Until then the order matters: `askConsent` runs
      // only if `needsConsent` says true, so a player who has nothing to agree to isn't asked.
      this.privacyAuthorized_ ||= !(await this.needsConsent()) || (await this.askConsent());
      if (this.privacyAuthorized_) await this.requireUserInfo();
    } catch (error) {
      engine.console.error('WXUserInfo', error);
    } finally {
      this.isRequestingPrivacyAuth_ = false;
    }
  }

  /** Says what it is good for, first. */
  showGetUserInfoTips(): void {
    this.wx.showModal({
      ...guide,
      success: ({ confirm }) => {
        if (!confirm) return;
        report(LoadingState.CLICK_GET_USER_INFO_TIPS);
        this.createLobbyButton();
      },
    });
  }

  /** Over a node of the program. Whoever asks for it destroys it. */
  createUserInfoButton(node: Node, isCircular = false, onTap?: (result: Tap) => void): UserInfoButton {
    // This button isn't kept in `currentUserInfoButton_`, so `destroyUserInfoButton` doesn't reach
    // it; the caller must hold on to the returned one.
    const button = this.createButton(placeOf(node, isCircular));
    button.onTap((result) => {
      const { userInfo } = result;
      if (userInfo) {
        // It is destroyed only when the tap brought user info; after a refusal it stays for
        // another try. `onTap` hears of both cases, after the report has gone out.
        button.destroy();
        accountSystem.UpdateAccountReq(userInfo.nickName, userInfo.avatarUrl);
        report(LoadingState.GET_USER_INFO_SUCCESS, { userInfo });
      } else {
        report(LoadingState.GET_USER_INFO_FAIL);
      }
      onTap?.(result);
    });
    return button;
  }

  destroyUserInfoButton(): void {
    const button = this.currentUserInfoButton_;
    // Forgotten before it is destroyed: if `hide` or `destroy` throws, the next call doesn't meet
    // the same button again.
    this.currentUserInfoButton_ = null;
    try {
      button?.hide();
      button?.destroy();
    } catch (error) {
      engine.console.error('WXUserInfo', error);
    }
  }

  private async needsConsent(): Promise<boolean> {
    const { wx } = this;
    // In doubt consent counts as needed: when the platform can't be asked, and when the question
    // fails. An answer without `needAuthorization` counts as not needed.
    if (!wx.getPrivacySetting) return true;
    const setting = asked<{ needAuthorization?: boolean }>((answer) => wx.getPrivacySetting!(answer));
    return setting.then(
      ({ needAuthorization }) => needAuthorization ?? false,
      () => true,
    );
  }

  private async askConsent(): Promise<boolean> {
    const { wx } = this;
    // With no function to ask through, there is no consent. Unlike a refusal, this stores and
    // reports nothing.
    if (!wx.requirePrivacyAuthorize) return false;
    return asked((answer) => wx.requirePrivacyAuthorize!(answer)).then(
      () => true,
      () => {
        wx.setStorage({ key: ScopeUserInfo, data: { scopeUserInfo: false, tipscount: 0 } });
        report(LoadingState.REQUIRE_PRIVACY_AUTHORIZE_FAIL);
        return false;
      },
    );
  }

  private async requireUserInfo(): Promise<void> {
    const setting = await asked<{ authSetting: Record<string, boolean> }>((answer) =>
      this.wx.getSetting(answer),
    ).catch(() => null);
    // Only an explicit true counts. A failed query (null), a missing entry and a false one all
    // lead to the lobby button.
    this.userInfoAuthorized_ = setting?.authSetting['scope.userInfo'] === true;
    if (this.userInfoAuthorized_) this.fetch();
    else this.createLobbyButton();
  }

  private fetch(): void {
    this.wx.getUserInfo({
      success: ({ userInfo }) => {
        const { nickName, avatarUrl } = userInfo;
        // The account system is told only if the name or the picture differs from the local
        // record, which spares a request at each start with unchanged data. The success report
        // goes out either way.
        if (nickName !== userinfo.nickName || avatarUrl !== userinfo.avatarUrl) {
          assign(userinfo, { nickName, avatarUrl });
          accountSystem.UpdateAccountReq(nickName, avatarUrl);
        }
        // After a tap on the lobby button this is where the grant is noted; from then on
        // `requirePrivacyAuthorize` returns at once.
        this.userInfoAuthorized_ = true;
        report(LoadingState.GET_USER_INFO_SUCCESS, { userInfo });
      },
      fail: () => report(LoadingState.GET_USER_INFO_FAIL),
    });
  }

  private createLobbyButton(): void {
    // Keeps the lobby button single: the field holds just one, and an older one would stay on the
    // screen with nobody able to remove it.
    this.destroyUserInfoButton();
    const button = this.createButton(lobbyPlace);
    this.currentUserInfoButton_ = button;
    // After a refusal it stays: the player may change his mind.
    button.onTap(({ userInfo }) => {
      if (!userInfo) return;
      this.destroyUserInfoButton();
      // The tap's own data serves only as the sign of consent. Fetching again puts comparing,
      // storing and reporting in one place for both ways.
      this.fetch();
    });
  }

  private createButton(place: Place): UserInfoButton {
    const plain = { color: '#ffffff', textAlign: 'center', fontSize: 16, borderWidth: 0 };
    const style = { ...plain, backgroundColor: '', borderColor: '', ...place };
    return this.wx.createUserInfoButton({ type: 'text', text: '', style });
  }
}

/** In the platform's units, from the upper left corner. */
function placeOf(node: Node, isCircular: boolean) {
  settleNow();
  const { view } = engine;
  // The box is measured from the bottom and the platform counts from the top, hence the
  // subtraction below. With a frame 400 wide and a view of 800 by 1600 the scale is 0.5; a
  // circular node at x 100, y 200, sized 80 by 80, gets left 50, top (1600 - 200 - 80) * 0.5 =
  // 660, width and height 40, and radius 20.
  const scale = view.frameWidth / view.width;
  const box = node.worldBox();
  const width = box.width * scale;
  const height = box.height * scale;
  return {
    left: box.x * scale,
    top: (view.height - box.y - box.height) * scale,
    width,
    height,
    lineHeight: height,
    borderRadius: isCircular ? Math.trunc(width / 2) : 2,
  };
}
