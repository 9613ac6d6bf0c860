import { Component } from '../../engine/component';
import { events } from '../../engine/events';

/** Adapts its node to the window whenever it is enabled or the window changes, before anything is aligned to it. */
export abstract class AdaptComponent extends Component {
  abstract adapt(): void;

  override onEnable(): void {
    this.adapt();
    events.on('resizing', this.adapt, this);
  }

  override onDisable(): void {
    events.offOwner(this);
  }
}
