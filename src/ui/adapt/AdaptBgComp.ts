import { component } from '../../engine/registry';
import { view } from '../../engine/view';
import { AdaptComponent } from './AdaptComponent';

/** Scales its node to cover the window; what stands over is cut off by the screen. */
@component('AdaptBgComp')
export class AdaptBgComp extends AdaptComponent {
  private originwidth = 0;
  private originheight = 0;

  override onLoad(): void {
    this.originwidth = this.node.width;
    this.originheight = this.node.height;
  }

  override adapt(): void {
    this.node.scale = Math.max(view.width / this.originwidth, view.height / this.originheight);
  }
}
