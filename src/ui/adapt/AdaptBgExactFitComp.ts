import { Component } from '../../engine/component';
import { events } from '../../engine/events';
import { component } from '../../engine/registry';
import { view } from '../../engine/view';

/** Gives its node the size of the window. */
@component('AdaptBgExactFitComp')
export class AdaptBgExactFitComp extends Component {
  override onEnable(): void {
    this.adapt();
    events.on('resize', this.adapt, this);
  }

  override onDisable(): void {
    events.offOwner(this);
  }

  adapt(): void {
    this.node.width = view.width;
    this.node.height = view.height;
  }
}
