import { msgCenter } from '../../core/bus/MsgCenter';
import { GuestAccountKey } from '../../core/defs/StorageKeyDef';
import { settings } from '../../core/settings';
import { queryUrlParam } from '../../core/utils/UrlUtil';
import { engine } from '../../engine/engine';
import type { RecvMessage } from '../../net/connection/envelope';
import { type Account, accountSystem } from '../../net/systems/AccountSystem';
import { BaseLogin } from '../base/BaseLogin';
import { ACCOUNT_WANTED, SAVE_ACCOUNT } from '../login/events';
import { GuestAccount } from './guestAccount';

/** Signs in with the account that the page's address names, else with the device's own guest account. */
export class WebLogin extends BaseLogin {
  /** Whom the server knows on this page: a reconnection must not turn him into somebody else. */
  private accepted: Account | null = null;

  constructor(private readonly guest = new GuestAccount(GuestAccountKey.WEB, 'user_')) {
    super();
    for (const reply of ['cproto.LoginAck', 'cproto.RegisterAck']) {
      msgCenter.on(reply, this, this.onAccepted);
    }
  }

  override login(): void {
    const account = this.accepted ?? fromAddress() ?? this.guestAccount();
    if (!account) return;
    accountSystem.LoginReq(account.account, account.password);
    msgCenter.notify(SAVE_ACCOUNT, account);
  }

  onConnectionLost(): void {
    accountSystem.asked.clear();
  }

  private guestAccount(): Account | null {
    const password = settings.guestPassword;
    if (password) return { account: this.guest.getOrGenerateAccount(), password };
    engine.console.warn('WebLogin', 'guests need a password in the settings');
    msgCenter.notify(ACCOUNT_WANTED);
    return null;
  }

  /** An answer without a request's id can only be to the last one. */
  private onAccepted({ id }: RecvMessage): void {
    const { asked } = accountSystem;
    this.accepted = asked.get(id) ?? [...asked.values()].at(-1) ?? this.accepted;
  }
}

function fromAddress(): Account | null {
  const account = queryUrlParam('account');
  const password = queryUrlParam('password');
  return account === null || password === null ? null : { account, password };
}
