import { assetManager } from '../../assets/AssetManager';
import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { START_NODE, YUX_COMMON_UI } from '../../core/defs/UIEnum';
import { timer } from '../../core/Timer';
import { Component } from '../../engine/component';
import { engine } from '../../engine/engine';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { canvas, scene } from '../../engine/scene';
import { EditBox } from '../../engine/widgets/EditBox';
import { ProgressBar } from '../../engine/widgets/ProgressBar';
import { networkNewMgr } from '../../net/connection/NetworkNewManager';
import { showToast } from '../../net/notices';
import { HoldMsg, msgQueue } from '../../net/queue/MsgQueue';
import { type Account, accountSystem } from '../../net/systems/AccountSystem';
import { uiSystem } from '../../ui/BaseUISystem';
import { bindPath, useBind } from '../../ui/bindPath';
import { UIHelper } from '../../ui/UIHelper';
import { SAVE_ACCOUNT } from './events';
import { repair } from './repair';

/** Milliseconds. */
const REPLY_TIMEOUT = 8000;

/**
 * The road from the first screen to the lobby: connects, fetches the hall meanwhile, and opens the lobby as soon as
 * the hall's start node stands and the server has accepted a login, whichever comes first. Each channel has a
 * subclass that shows the controls for its way of signing in.
 */
@useBind
export abstract class LoginBaseComp extends Component {
  @bindPath('layout') protected accountForm!: Node;
  @bindPath(EditBox, 'layout/accountEditBox') protected accountEditBox_!: EditBox;
  @bindPath(EditBox, 'layout/passwordEditBox') protected passwordEditBox_!: EditBox;
  @bindPath('btnRegister') protected btnRegister_!: Node;
  @bindPath('btnLogin') protected btnLogin_!: Node;
  @bindPath('btn_repair') private btnRepair_!: Node;
  @bindPath(ProgressBar, 'progress_loading') protected progressLoading_!: ProgressBar;
  @bindPath('progress_loading/loading') private spineNode!: Node;
  @bindPath(Label, 'lb_progress') protected lbProgress_!: Label;
  @bindPath(Label, 'lb_info') protected lbInfo_!: Label;

  protected loginFinished = false;
  private isStartNodeInited = false;
  /** Until the lobby has been shown. */
  private isCanOpenLogin = true;

  override onLoad(): void {}

  override onEnable(): void {
    canvas.getChildByName('splash')?.destroy();
    this.addEvent();
    networkNewMgr.connect();
    this._loadStartNode();
  }

  override onDisable(): void {
    this.removeEvent();
    timer.clearAll(this);
  }

  addEvent(): void {
    this.btnRepair_.on('click', this._onPressRepair, this);
    this.btnLogin_.on('click', this._onPressLogin, this);
    msgCenter.on(convertMsg2ViewMsg('cproto.PlayerInfoAck'), this, this.PlayerInfoAck);
    msgCenter.on(convertMsg2ViewMsg('cproto.RegisterAck'), this, this.RegisterAck);
    msgCenter.on(convertMsg2ViewMsg('cproto.LoginAck'), this, this.LoginAck);
    msgCenter.on(SAVE_ACCOUNT, this, this.saveAccount);
  }

  removeEvent(): void {
    for (const button of [this.btnRepair_, this.btnLogin_]) button.offOwner(this);
    msgCenter.offAll(this);
  }

  /** Also for the replies to a channel's own login. */
  PlayerInfoAck(): void {
    this.loginFinished = true;
    timer.clear(this, this.askAgain);
    this._openUI();
  }

  LoginAck(): void {
    this.PlayerInfoAck();
  }

  RegisterAck(): void {
    showToast('注册成功');
    this.PlayerInfoAck();
  }

  saveAccount(account: Account): void {
    this.accountEditBox_.text = account.account;
    this.passwordEditBox_.text = account.password;
    this._showInfo('正在登录中，请稍后...');
    timer.once(REPLY_TIMEOUT, this, this.askAgain, [account]);
  }

  /** A lost answer would leave the player here for ever. With a lost connection the next one logs in by itself. */
  protected askAgain(account: Account): void {
    if (!networkNewMgr.wssState()) return;
    accountSystem.LoginReq(account.account, account.password);
    timer.once(REPLY_TIMEOUT, this, this.askAgain, [account]);
  }

  /** It stays beside the canvas for the life of the program, and there is one. */
  protected _loadStartNode(): void {
    assetManager.load(START_NODE, 'prefab', null, (error) => {
      if (error) {
        engine.console.error('download startNode faild!', error);
        this._loadStartNode();
        return;
      }
      if (!scene.getChildByName('startNode')) scene.addChild(UIHelper.instantiate(START_NODE));
      this.isStartNodeInited = true;
      this._loadPack();
    });
  }

  /** A failure is no end: the view manager loads the lobby again when it opens it. */
  protected _loadPack(): void {
    assetManager.load(
      uiSystem.getCommonUIName(YUX_COMMON_UI.UI_HallScene)!,
      'prefab',
      (done, total) => this._onProgress(done / total),
      () => this.onPackLoaded(),
    );
  }

  protected onPackLoaded(): void {
    this._openUI();
  }

  protected _onProgress(fraction: number): void {
    if (!this.isValid) return;
    const share = fraction || 0;
    this.progressLoading_.progress = share;
    this.lbProgress_.text = `${Math.trunc(100 * share)}%`;
    this.spineNode.x = Math.trunc(this.progressLoading_.node.width * share);
  }

  protected _showInfo(text: string): void {
    this.lbInfo_.node.active = true;
    this.lbInfo_.text = text;
  }

  /** Comes again with every load and reply. */
  protected _openUI(): void {
    if (!this.isStartNodeInited || !this.loginFinished || !this.isCanOpenLogin) return;
    uiSystem.openUI(YUX_COMMON_UI.UI_HallScene, {
      data: { comefromLogin: true },
      notUseLoading: true,
      finishCb: (error) => this._openHallFinishCb(error),
    });
  }

  private _openHallFinishCb(error?: unknown): void {
    if (!error) {
      this.isCanOpenLogin = false;
      // A table that the server has named meanwhile can be entered now.
      msgQueue.resumeMsg(HoldMsg.START_CLIENT_ACK_MSG_INIT);
    } else {
      const tips = '资源加载失败,请检查网络或清理缓存重新登录';
      uiSystem.openUI(YUX_COMMON_UI.UI_Tips, { data: { tips, okBtnCallback: () => this._openUI() } });
    }
  }

  protected _onPressLogin(): void {
    this.signIn((account, password) => accountSystem.LoginReq(account, password));
  }

  /** With what the player has typed. */
  protected signIn(request: (account: string, password: string) => void): void {
    const account = this.accountEditBox_.text.trim(); // keyboards put a blank after a word
    const password = this.passwordEditBox_.text;
    if (!networkNewMgr.wssState()) {
      showToast('正在连接服务器，请稍后重试');
      return;
    }
    msgCenter.notify(SAVE_ACCOUNT, { account, password });
    request(account, password);
  }

  private _onPressRepair(): void {
    const tips = '您确定要一键修复吗？修复后可从最近使用的小程序中打开';
    uiSystem.openUI(YUX_COMMON_UI.UI_Tips, {
      data: { tips, okBtnCallback: repair, closeBtnCallback: () => {} },
    });
  }
}
