import { audioMgr } from '../core/AudioManager';
import { YUX_COMMON_UI } from '../core/defs/UIEnum';
import { timer } from '../core/Timer';
import type { Node } from '../engine/node';
import { BaseView } from './BaseView';
import { commonViews } from './commonViews';
import { fadeInMask, popOpen, slideOpen, stopOpening } from './opening';
import { UIHelper } from './UIHelper';
import { uiManager } from './UIManagerEx';

/**
 * The base of the hall's pop-ups: a "content" that springs open over "bgmask" or "bgclose", close buttons found
 * by name, and a loading window for waits. Set the fields before you call its `onLoad`.
 */
export abstract class BaseViewEx<Data = unknown> extends BaseView<Data> {
  /** Whether "close", "back" and "bgclose" close the view. */
  protected _autoRegClose = true;
  /** Read at every opening. */
  protected _showTween = true;
  /** 1 grows open; anything else slides up. */
  protected _tweenType = 1;
  protected _playHideSound = false;
  protected _content: Node | null = null;
  protected _mask: Node | null = null;
  /** The content's own scale, as designed. */
  private scalex = 1;
  private scaley = 1;
  private hasOpenedLoading = false;

  override onLoad(): void {
    super.onLoad();
    const { node } = this;
    this._content = node.getChildByName('content');
    if (this._content) this._content.ext.__inity = this._content.y;
    this._mask = node.getChildByName('bgmask') ?? node.getChildByName('bgclose');
    if (!this._autoRegClose) return;
    for (const name of ['close', 'back', 'bgclose']) {
      const button = node.getChildByName(name) ?? this._content?.getChildByName(name);
      button?.offOwner(this);
      button?.on('click', this._clickToHide, this);
    }
  }

  override onEnable(): void {
    super.onEnable();
    if (this._content) {
      this.scalex = this._content.scaleX;
      this.scaley = this._content.scaleY;
    }
    if (this._showTween) this._openTween();
    else this.onOpenOver();
  }

  override onDisable(): void {
    super.onDisable();
    stopOpening(this._content, this._mask);
    if (this.hasOpenedLoading) this._hideTimerLoading();
    timer.clear(this, this._timeOutClearLoading);
    if (!this._content) return;
    this._content.scaleX = this.scalex;
    this._content.scaleY = this.scaley;
  }

  /** The view stands open. */
  onOpenOver(): void {}

  protected _openTween(): void {
    if (this._mask) fadeInMask(this._mask);
    const { _content: content, scalex: scaleX, scaley: scaleY } = this;
    const isOpen = () => this.onOpenOver();
    if (!content) isOpen();
    else if (this._tweenType === 1) popOpen(content, 0.5, { scaleX, scaleY }, isOpen);
    else slideOpen(content, content.ext.__inity as number, isOpen);
  }

  /** Before a request whose answer the view waits for. 0 seconds: until it is hidden. */
  protected _showTimerLoading(seconds = 10): void {
    const isShown = () => uiManager.hasInView(commonViews.get(YUX_COMMON_UI.UI_Loading)!);
    const isOthers = isShown();
    UIHelper.showLoading({ type: 1 });
    if (!isOthers) this.hasOpenedLoading = isShown();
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

  protected _clickToHide(): void {
    if (this._playHideSound) audioMgr.playEffect('click_setting.mp3');
    this.hide();
  }
}
