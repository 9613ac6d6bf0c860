import { Component } from './component';
import { Change } from './frame/changes';

/** A component that the renderer draws from. */
export abstract class Drawable extends Component {
  override get enabled(): boolean {
    return super.enabled;
  }

  override set enabled(value: boolean) {
    super.enabled = value;
    this.changed();
  }

  /** Has the node drawn again. Also runs while the component is being built and has no node yet. */
  changed(): void {
    this.node?.change(Change.Content);
  }
}
