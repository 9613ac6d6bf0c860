import { component } from '../../engine/registry';
import { view } from '../../engine/view';
import { AdaptComponent } from './AdaptComponent';

/** Gives its node the size of the window. */
@component('AdaptBgExactFitComp')
export class AdaptBgExactFitComp extends AdaptComponent {
  override adapt(): void {
    this.node.width = view.width;
    this.node.height = view.height;
  }
}
