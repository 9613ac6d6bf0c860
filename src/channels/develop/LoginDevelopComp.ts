import { component } from '../../engine/registry';
import { LoginBaseComp } from '../login/LoginBaseComp';

/** Nothing but the picture, while the guest account signs in. */
@component('LoginDevelopComp')
export class LoginDevelopComp extends LoginBaseComp {
  override onLoad(): void {
    super.onLoad();
    const shown = [this.progressLoading_, this.lbProgress_, this.lbInfo_].map(({ node }) => node);
    for (const node of [this.accountForm, this.btnRegister_, this.btnLogin_, ...shown]) node.active = false;
  }
}
