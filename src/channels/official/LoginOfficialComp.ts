/*
 * Lets the player pick a way to sign in. onLoad makes the buttons hidden, and they replace the
 * progress display once loading is practically full or the pack step is over, whichever comes
 * first. A touch shows a message and hands over to the login unit, which does the signing in. A
 * failure brings the buttons back with a toast, and PlayerInfoAck hides them. The flag
 * loginChoiceShown_ is set at the first showing and isn't cleared here, so later progress no
 * longer reaches the base class.
 */
import { assetManager } from '../../assets/AssetManager';
import { isOfficialIosChannel } from '../../core/channel/ChannelUtil';
import type { LoadingStateChange } from '../../core/defs/EventDef';
import { assign } from '../../engine/assign';
import { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Sprite } from '../../engine/sprite';
import { Button } from '../../engine/widgets/Button';
import { showToast } from '../../net/notices';
import { LoginAppComp } from '../login/LoginAppComp';
import { formatAppleLoginFailTip, formatLoginFailTip } from './failTips';
import type { OfficialLogin } from './OfficialLogin';

/** Once the lobby is loaded, the player chooses how he signs in. */
@component('LoginOfficialComp')
export class LoginOfficialComp extends LoginAppComp {
  private readonly buttons: Node[] = [];
  private loginChoiceShown_ = false;

  protected override get unit(): OfficialLogin {
    // The cast checks nothing at run time. It holds because the official channel picks this
    // component and OfficialLogin by the same test, isOfficialNativeChannel; change both together.
    return super.unit as OfficialLogin;
  }

  override onLoad(): void {
    super.onLoad();
    this.addButton('btnWechat', 'z_weixindenglu', '正在拉起微信登录...', () => this.unit.startWechatLogin());
    if (isOfficialIosChannel())
      this.addButton('btnApple', 'z_appledenglu', '正在拉起 Apple 登录...', () =>
        this.unit.startAppleLogin(),
      );
    // Spreads the row evenly around x = 0, so it has to run after the last addButton. Two buttons
    // land at -126 and 126, with 36 between their 216 wide pictures; a single one lands at 0.
    this.buttons.forEach((button, i) => {
      button.x = (i - (this.buttons.length - 1) / 2) * 252;
    });
  }

  override PlayerInfoAck(): void {
    for (const button of this.buttons) button.active = false;
    super.PlayerInfoAck();
  }

  protected override _onProgress(fraction: number): void {
    if (this.loginChoiceShown_) return;
    super._onProgress(fraction);
    // A fraction just short of 1 counts as full, so a rounding error can't keep the buttons away.
    if (fraction >= 0.999) this.showLoginChoiceUI_();
  }

  /** Also when the lobby couldn't be loaded: it is loaded again when it opens. */
  protected override onPackLoaded(): void {
    if (!this.loginChoiceShown_) this.showLoginChoiceUI_();
    super.onPackLoaded();
  }

  protected override onLoginFail({ stage = '', detail = '', code, provider }: LoadingStateChange): void {
    // Called whatever the flag says, because the buttons have to be there for another try.
    this.showLoginChoiceUI_();
    const format = provider === 'apple' ? formatAppleLoginFailTip : formatLoginFailTip;
    // A missing code becomes -1, which both formatters take for "no code" and leave out of the
    // text.
    showToast(format(stage, detail, Number(code ?? -1)));
  }

  private showLoginChoiceUI_(): void {
    this.loginChoiceShown_ = true;
    for (const { node } of [this.progressLoading_, this.lbProgress_, this.lbInfo_]) node.active = false;
    // A late call, such as from onPackLoaded, must not offer the choice again to someone who is
    // already in.
    for (const button of this.buttons) button.active = !this.loginFinished;
  }

  private addButton(name: string, picture: string, info: string, start: () => void): void {
    const { y } = this.btnLogin_;
    const node = assign(new Node(name), { y, width: 216, height: 70, active: false });
    node.addComponent(Sprite).setSFAsync(`${picture}.png`);
    const button = node.addComponent(Button);
    button.transition = 'sprite';
    // The pressed picture comes later than the button. If it can't be loaded, the button works
    // without it.
    assetManager.load(`${picture}_h.png`, 'frame', null, (_, frame) => {
      if (frame) button.pressedFrame = frame;
    });
    node.on('click', () => {
      // Shown before start, so that whatever start reports comes after this message and isn't
      // covered by it.
      this._showInfo(info);
      start();
    });
    this.node.addChild(node);
    this.buttons.push(node);
  }
}
