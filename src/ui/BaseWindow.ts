import { UIViewType } from '../core/defs/UIEnum';
import type { Node } from '../engine/node';
import { stopTweens, tween } from '../engine/tween';
import { alignAll, Widget } from '../engine/widgets/Widget';
import { BaseView } from './BaseView';

const OPENING = 0.3;
const MASK_OPACITY = 180;

/** The base of pop-ups: a "content" that springs open over a mask, and close buttons found by name. */
export abstract class BaseWindow<Data = unknown> extends BaseView<Data> {
  /** Whether the children "close", "back" and "bgclose" close the window. */
  protected _autoRegClose = true;
  protected _showTween = true;
  /** 1 grows open; anything else slides up. */
  protected _tweenType = 1;
  protected content: Node | null = null;
  private mask: Node | null = null;
  private restingY = 0;

  override getViewType(): UIViewType {
    return UIViewType.Panel;
  }

  override onLoad(): void {
    super.onLoad();
    this.content = this.node.getChildByName('content');
    this.restingY = this.content?.y ?? 0;
    this.mask = this.node.getChildByName('bgmask') ?? this.node.getChildByName('bgclose');
    if (!this._autoRegClose) return;
    for (const name of ['close', 'back', 'bgclose']) {
      const button = this.node.getChildByName(name) ?? this.content?.getChildByName(name);
      button?.offOwner(this);
      button?.on('click', this.hide, this);
    }
  }

  override onEnable(): void {
    super.onEnable();
    if (this._showTween) this._openTween();
    else this.onOpenOver();
  }

  override onDisable(): void {
    super.onDisable();
    if (this.content) stopTweens(this.content);
    if (this.mask) stopTweens(this.mask);
  }

  /** The window stands open. */
  onOpenOver(): void {}

  protected _openTween(): void {
    if (this.mask) {
      this.mask.opacity = 0;
      tween(this.mask).to(OPENING, { opacity: MASK_OPACITY }).start();
    }
    const { content } = this;
    if (!content) {
      this.onOpenOver();
      return;
    }
    content.getComponent(Widget)?.align();
    const isOpen = () => {
      alignAll();
      this.onOpenOver();
    };
    if (this._tweenType === 1) {
      content.scale = 0.5;
      content.opacity = 125;
      tween(content).to(OPENING, { scaleX: 1, scaleY: 1, opacity: 255 }, 'backOut').call(isOpen).start();
    } else {
      content.y = this.restingY - 100;
      content.opacity = 0;
      tween(content).to(OPENING, { y: this.restingY, opacity: 255 }, 'circOut').call(isOpen).start();
    }
  }
}
