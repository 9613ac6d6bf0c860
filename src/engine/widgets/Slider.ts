import { Component } from '../component';
import type { Node } from '../node';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import type { TouchEvent } from '../touchEvent';
import { watched } from '../watched';

/** A value that is chosen by dragging along the node's width. Sends `slide` on its node, with itself. */
@component('Slider', { copied: ['progress'] })
export class Slider extends Component {
  /** 0 to 1. Setting it sends nothing. */
  @watched progress = 0;
  /** Null: the child "handle". */
  @watched handle: Node | null = null;

  override onLoad(): void {
    this.changed();
  }

  changed(): void {
    if (!this.life.loaded) return;
    const handle = this.handle ?? this.node.getChildByName('handle');
    if (handle) handle.x = (this.progress - this.node.anchorX) * this.node.width;
  }

  override onTouch(event: TouchEvent): void {
    event.stop();
    if (event.type !== 'touch-start' && event.type !== 'touch-move') return;
    const { node } = this;
    const share = node.toLocal(event.location).x / node.width + node.anchorX;
    const progress = Math.min(1, Math.max(0, share));
    if (progress === this.progress) return;
    this.progress = progress;
    node.emit('slide', this);
  }
}

export function slider(props: Props<Slider> = {}): ComponentSpec {
  return comp(Slider, props);
}
