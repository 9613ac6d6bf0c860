import type { ChannelID } from '../../core/channel/ChannelID';
import { component } from '../../engine/registry';
import { AppChannel } from '../base/AppChannel';
import type { BuiltChannel } from '../builtChannels';
import type { Cashier } from '../pay/Cashier';
import { LoginStoreComp } from './LoginStoreComp';
import type { Store } from './Store';
import { StoreLogin } from './StoreLogin';

interface StoreApp extends Store {
  id: ChannelID;
  cashier: Cashier;
  /** The name of the component that signs in on the login scene. */
  loginComp: string;
  /** What the player reads there when that has failed ... */
  failure: string;
  /** ... and in the toast, when that says more. */
  toast?: string;
}

interface StoreChannel extends BuiltChannel {
  Channel: typeof AppChannel;
}

/** The channel of a store's own app: its players sign in with the store's account, and pay there. */
export function storeChannel(app: StoreApp): StoreChannel {
  class Channel extends AppChannel {
    protected override _loginUnit = new StoreLogin(app);
  }

  @component(app.loginComp)
  class LoginComp extends LoginStoreComp {
    override readonly failure = app.failure;
    override readonly toast = app.toast ?? '';
  }

  return { id: app.id, Channel, LoginComp, cashier: app.cashier };
}
