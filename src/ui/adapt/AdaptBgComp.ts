import { Component } from '../../engine/component';
import { events } from '../../engine/events';
import { component } from '../../engine/registry';
import { view } from '../../engine/view';

/** Scales its node to cover the window; what stands over is cut off by the screen. */
@component('AdaptBgComp')
export class AdaptBgComp extends Component {
  private originwidth = 0;
  private originheight = 0;

  override onLoad(): void {
    this.originwidth = this.node.width;
    this.originheight = this.node.height;
  }

  override onEnable(): void {
    this.adapt();
    events.on('resize', this.adapt, this);
  }

  override onDisable(): void {
    events.offOwner(this);
  }

  adapt(): void {
    this.node.scale = Math.max(view.width / this.originwidth, view.height / this.originheight);
  }
}
