/*
 * Pops up one picture or several, holds them for a while and hides the view. The base class owns
 * the timing: on enable and on each data update it lets the subclass fill in its pictures through
 * setTips, then starts the animation from the beginning. The data must be set before the view is
 * enabled.
 */
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import { stopTweens, tween } from '../../../../engine/tween';
import { BaseView } from '../../../../ui/BaseView';

interface Toast {
  x?: number;
  y?: number;
  /**
   * Applies to the picture or the rows inside; the toast's own node grows from 0 to 1 regardless.
   */
  scale?: number;
  /** Seconds that it stays. */
  delay?: number;
}

/** Pictures that pop up on the table and go by themselves. A second request while they show begins anew. */
abstract class PictureToast<Data extends Toast> extends BaseView<Data> {
  override onEnable(): void {
    super.onEnable();
    this._updateUIData();
  }

  override onDisable(): void {
    super.onDisable();
    // Stops the pending hide as well, so it can't strike after the view is shown again.
    stopTweens(this.node);
  }

  override _updateUIData(): void {
    const data = this._data!;
    this.setTips(data);
    // Without this, the hide of an earlier run would cut the new one short.
    stopTweens(this.node);
    assign(this.node, { x: data.x ?? 0, y: data.y ?? 0, scale: 0 });
    // A delay of 0 counts as none and becomes 1 second, so such a toast hides about 1.4 seconds
    // after it starts.
    tween(this.node)
      .to(0.4, { scale: 1 }, 'backOut')
      .delay(data.delay || 1)
      .call(() => this.hide())
      .start();
  }

  protected abstract setTips(data: Data): void;
}

@component('ToastImgView')
export class ToastImgView extends PictureToast<Toast & { img?: string }> {
  protected override setTips({ img, scale }: Toast & { img?: string }): void {
    showPicture(this.node.child('bg/tipsImage'), img, scale);
  }
}

@component('ToastImgsView')
export class ToastImgsView extends PictureToast<Toast & { imgs?: readonly string[] }> {
  protected override setTips({ imgs = [], scale }: Toast & { imgs?: readonly string[] }): void {
    const rows = this.node.child('root/layout');
    if (scale) rows.scale = scale;
    // The rows are fixed nodes: with two names and three rows, the third is switched off. Names
    // beyond the last row aren't shown.
    for (const [i, row] of rows.children.entries()) {
      row.active = i < imgs.length;
      showPicture(row.child('tips'), imgs[i]);
    }
  }
}

/**
 * A missing name keeps the present picture, and a missing or zero scale keeps the present size.
 */
function showPicture(node: Node, name?: string, scale?: number): void {
  if (name) node.requireComponent(Sprite).setSFAsyncEx(name);
  if (scale) node.scale = scale;
}
