import { assign } from '../engine/assign';
import type { Node } from '../engine/node';
import { BaseView } from './BaseView';
import { fadeInMask, popOpen, slideOpen, stopOpening } from './opening';

/**
 * What the bases of pop-ups share: a "content" that springs open over "bgmask" or "bgclose", and close buttons found
 * by name. Set the fields before you call its `onLoad`.
 */
export abstract class PopUpView<Data = unknown> extends BaseView<Data> {
  /** Whether "close", "back" and "bgclose" close the view. */
  protected _autoRegClose = true;
  /** Read at every opening. */
  protected _showTween = true;
  /** 1 grows open; anything else slides up. */
  protected _tweenType = 1;
  protected _content: Node | null = null;
  protected _mask: Node | null = null;
  /** The content's own, as designed. */
  private scale = { scaleX: 1, scaleY: 1 };
  private restingY = 0;

  override onLoad(): void {
    super.onLoad();
    const { node } = this;
    this._content = node.getChildByName('content');
    this.restingY = this._content?.y ?? 0;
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
    if (this._content) this.scale = { scaleX: this._content.scaleX, scaleY: this._content.scaleY };
    if (this._showTween) this._openTween();
    else this.onOpenOver();
  }

  override onDisable(): void {
    super.onDisable();
    stopOpening(this._content, this._mask);
    if (this._content) assign(this._content, this.scale);
  }

  /** The view stands open. */
  onOpenOver(): void {}

  protected _openTween(): void {
    if (this._mask) fadeInMask(this._mask);
    const { _content: content } = this;
    const isOpen = () => this.onOpenOver();
    if (!content) isOpen();
    else if (this._tweenType === 1) popOpen(content, 0.5, this.scale, isOpen);
    else slideOpen(content, this.restingY, isOpen);
  }

  protected _clickToHide(): void {
    this.hide();
  }
}
