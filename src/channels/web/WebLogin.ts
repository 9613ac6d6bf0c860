import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { settings } from '../../core/settings';
import { queryUrlParam } from '../../core/utils/UrlUtil';
import { engine } from '../../engine/engine';
import { ApiMsgEnum } from '../../net/Api';
import { accountSystem } from '../../net/systems/AccountSystem';
import { BaseLogin } from '../base/BaseLogin';
import { ACCOUNT_WANTED, type Account, SAVE_ACCOUNT } from '../login/events';
import { GuestAccount } from './guestAccount';

/** Signs in with the account that the page's address names, else with the device's own guest account. */
export class WebLogin extends BaseLogin {
  private readonly guest = new GuestAccount('default_account_unique_id', 'user_');
  private asked: Account | null = null;
  /** Whom the server knows on this page: a reconnection must not turn him into somebody else. */
  private accepted: Account | null = null;

  constructor() {
    super();
    msgCenter.on(SAVE_ACCOUNT, this, this.onAsked);
    for (const reply of [ApiMsgEnum.LoginAck, ApiMsgEnum.RegisterAck]) {
      msgCenter.on(convertMsg2ViewMsg(reply), this, this.onAccepted);
    }
  }

  override login(): void {
    const account = this.accepted ?? fromAddress() ?? this.guestAccount();
    if (!account) return;
    accountSystem.LoginReq(account.account, account.password);
    msgCenter.notify(SAVE_ACCOUNT, account);
  }

  private guestAccount(): Account | null {
    const password = settings.guestPassword;
    if (password) return { account: this.guest.getOrGenerateAccount(), password };
    engine.console.warn('WebLogin', 'guests need a password in the settings');
    msgCenter.notify(ACCOUNT_WANTED);
    return null;
  }

  private onAsked(account: Account): void {
    this.asked = account;
  }

  private onAccepted(): void {
    this.accepted = this.asked;
  }
}

function fromAddress(): Account | null {
  const account = queryUrlParam('account');
  const password = queryUrlParam('password');
  return account === null || password === null ? null : { account, password };
}
