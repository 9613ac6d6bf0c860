import { Component } from '../../engine/component';
import { component } from '../../engine/registry';
import { view } from '../../engine/view';

/** Scales its node to cover the window. */
@component('AdaptBgCompPre')
export class AdaptBgCompPre extends Component {
  private width = 0;
  private height = 0;

  override onLoad(): void {
    this.width = this.node.width;
    this.height = this.node.height;
  }

  override onEnable(): void {
    this.adapt();
  }

  adapt(): void {
    this.node.scale = Math.max(view.width / this.width, view.height / this.height);
  }
}
