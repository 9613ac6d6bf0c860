import { Component } from '../component';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import { Sprite } from '../sprite';
import { watched } from '../watched';

/** Shows a share by the length of a bar: a filled picture shows a part of itself, any other gets wider. */
@component('ProgressBar', { copied: ['progress', 'length'] })
export class ProgressBar extends Component {
  /** Any number; the bar shows it as 0 to 1. */
  @watched progress = 0;
  /** Null: the sprite of the child "bar". */
  @watched bar: Sprite | null = null;
  /** The width of the full bar; 0: what it has at first. */
  length = 0;

  override onLoad(): void {
    this.changed();
  }

  changed(): void {
    if (!this.life.loaded) return;
    const bar = this.bar ?? this.node.getChildByName('bar')?.getComponent(Sprite);
    if (!bar) return;
    const share = Math.min(1, Math.max(0, this.progress || 0));
    if (bar.type === 'filled') {
      bar.fill = share;
    } else {
      this.length ||= bar.node.width;
      bar.node.width = this.length * share;
    }
  }
}

export function progressBar(props: Props<ProgressBar> = {}): ComponentSpec {
  return comp(ProgressBar, props);
}
