import { audioMgr } from '../core/AudioManager';
import { msgCenter } from '../core/bus/MsgCenter';
import { EnumLoadingType } from '../core/defs/EnumLoadingType';
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { timer } from '../core/Timer';
import { commonViews } from './commonViews';
import { PopUpView } from './PopUpView';
import { UIHelper } from './UIHelper';
import { uiManager } from './UIManagerEx';

/** The base of the hall's pop-ups, which can show the loading window while they wait for an answer. */
export abstract class BaseViewEx<Data = unknown> extends PopUpView<Data> {
  protected _playHideSound = false;
  private hasOpenedLoading = false;

  override onDisable(): void {
    super.onDisable();
    if (this.hasOpenedLoading) this._hideTimerLoading();
    timer.clear(this, this._timeOutClearLoading);
  }

  /** A closed window hears no more of what it listens to in `addEvent`. */
  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  /** Before a request whose answer the view waits for. 0 seconds: until it is hidden. @others */
  protected _showTimerLoading(seconds = 10): void {
    if (!uiManager.hasInView(commonViews.get(YUX_COMMON_UI.UI_Loading)!)) this.hasOpenedLoading = true;
    UIHelper.showLoading({ type: EnumLoadingType.LOADING });
    if (seconds > 0) timer.once(seconds * 1000, this, this._timeOutClearLoading);
  }

  protected _hideTimerLoading(): void {
    this.hasOpenedLoading = false;
    UIHelper.hideLoading();
    timer.clear(this, this._timeOutClearLoading);
  }

  protected _timeOutClearLoading(): void {
    this._hideTimerLoading();
  }

  protected override _clickToHide(): void {
    if (this._playHideSound) audioMgr.playEffect('click_setting.mp3');
    this.hide();
  }
}
