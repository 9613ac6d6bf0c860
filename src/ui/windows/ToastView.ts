/*
 * Shows one line of text, fits its background to it, keeps it within the width of the screen and
 * fades it out. Opening and new data both go through _updateUIData, which ends in disappear, so a
 * new text starts the two seconds again. Without a text the view hides at once.
 */
import { clamp } from 'es-toolkit';
import { UILayerType } from '../../core/defs/UIEnum';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { stopTweens, tween } from '../../engine/tween';
import { view } from '../../engine/view';
import { BaseView } from '../BaseView';
import { bindPath, useBind } from '../bindPath';
import { withPresentNames } from './gameNames';

export interface ToastData {
  tips: string;
  /** From the middle of the screen. */
  x?: number;
  y?: number;
  /** Of the text. */
  scale?: number;
}

/** A longer line gets smaller letters. */
const WIDEST = 1160;

/** A line of text that fades by itself, whatever opens or closes meanwhile. The next one takes its place. */
@component('ToastView')
@useBind
export class ToastView extends BaseView<ToastData> {
  @bindPath() private bg!: Node;
  @bindPath(Label) private tipsLabel!: Label;

  override get layerIndex(): number {
    return UILayerType.eUILT_Max;
  }
  override get closeByUser(): boolean {
    return true;
  }

  override onEnable(): void {
    super.onEnable();
    this._updateUIData();
  }

  override _updateUIData(): void {
    const { tips, x = 0, y = 0, scale } = this._data ?? {};
    if (!tips || typeof tips !== 'string') {
      this.hide();
      return;
    }
    this.tipsLabel.text = withPresentNames(tips);
    const text = this.tipsLabel.node;
    // Needs the width of the new text, so the text is set first. A width of 1450 gives 1160 / 1450
    // = 0.8, unless a smaller scale was asked for.
    text.scale = Math.min(scale ?? 1, WIDEST / Math.max(1, text.width));
    const width = text.width * text.scale;
    // Leaves 20 on either side, but never less than 280 in all: a text of 300 gets 340, one of 200
    // gets 280.
    this.bg.width = width > 260 ? width + 40 : 280;
    // How far the toast can move before its background leaves the screen: (1280 - 340) / 2 = 470.
    // A background wider than the screen stays in the middle.
    const room = Math.max(0, (view.width - this.bg.width) / 2);
    this.node.x = clamp(x, -room, room);
    this.node.y = y;
    this.disappear();
  }

  private disappear(): void {
    // The fade of the last toast would otherwise go on and hide this one too early.
    stopTweens(this.node);
    this.node.opacity = 255;
    tween(this.node)
      .delay(2)
      .to(0.5, { opacity: 0 })
      .call(() => this.hide())
      .start();
  }
}
