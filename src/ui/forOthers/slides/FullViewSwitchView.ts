import { msgCenter } from '../../../core/bus/MsgCenter';
import { UIEventIds } from '../../../core/defs/UIEventTypes';
import type { Node } from '../../../engine/node';
import { stopTweens, tween } from '../../../engine/tween';
import { view } from '../../../engine/view';
import { BaseViewEx } from '../../BaseViewEx';

/**
 * A full-screen view whose left panel, "content/left", and main box, "content/mainBox", slide in when it opens. It
 * closes when the scene below begins to move.
 */
export abstract class FullViewSwitchView<Data = unknown> extends BaseViewEx<Data> {
  private left: Node | null = null;
  private mainBox: Node | null = null;
  /** The places that the parts slide to. */
  private readonly places = new Map<Node, number>();

  override onLoad(): void {
    this._showTween = false;
    this.left = this.node.getChildByPath('content/left');
    this.mainBox = this.node.getChildByPath('content/mainBox');
    super.onLoad();
  }

  override onEnable(): void {
    super.onEnable();
    this.onEnterAnima();
  }

  /** Closed in the middle of a slide, the view opens whole the next time. */
  override onDisable(): void {
    super.onDisable();
    for (const [node, x] of this.places) {
      stopTweens(node);
      node.x = x;
    }
    this.places.clear();
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.off(UIEventIds.FULL_VIEW_MOVE_PROCESS, this);
  }

  protected onEnterAnima(): void {
    const { left, mainBox } = this;
    if (!left || !mainBox) return;
    msgCenter.on(UIEventIds.FULL_VIEW_MOVE_PROCESS, this, this.onEnterAnimaComplete);
    left.opacity = mainBox.opacity = 0;
    // A frame later all is aligned.
    this.scheduleOnce(() => {
      this.slideIn(left, left.x - (left.getChildByName('left')?.width ?? 0));
      this.slideIn(mainBox, 500 + view.width / 2, () => this.onMainBoxComplete());
    }, 0);
  }

  protected onEnterAnimaComplete(): void {
    this.onEnterUpdate();
    this.hide();
  }

  private slideIn(node: Node, from: number, then = () => {}): void {
    const { x } = node;
    this.places.set(node, x);
    node.opacity = 255;
    node.x = from;
    tween(node).to(0.1, { x }, 'circIn').call(then).start();
  }

  /** For a subclass that leaves by itself. */
  protected onOutAnima(): void {
    msgCenter.on(UIEventIds.FULL_VIEW_MOVE_PROCESS, this, this.onOutAnimaComplete);
  }

  protected onOutAnimaComplete(): void {
    msgCenter.off(UIEventIds.FULL_VIEW_MOVE_PROCESS, this);
    this.onOutUpdate();
  }

  // For subclasses.
  protected onMainBoxComplete(): void {}
  protected onEnterUpdate(): void {}
  protected onOutUpdate(): void {}
}
