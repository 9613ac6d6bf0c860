import { Drawable } from '../drawable';
import { type ComponentSpec, comp, type Props } from '../prefab';
import { component } from '../registry';
import type { SpriteFrame } from '../spriteFrame';
import { watched } from '../watched';

/** Cuts the node's children, and the touches on them, to its rectangle, an ellipse in it or a picture's alpha. */
@component('Mask', { copied: ['shape', 'frame'] })
export class Mask extends Drawable {
  @watched shape: 'rect' | 'ellipse' | 'picture' = 'rect';
  /** Of the shape "picture"; touches are cut to the rectangle. */
  @watched frame: SpriteFrame | null = null;

  override onEnable(): void {
    this.node.clips = (x, y) => this.lets(x, y);
  }

  override onDisable(): void {
    this.node.clips = null;
  }

  private lets(x: number, y: number): boolean {
    const { node } = this;
    if (this.shape !== 'ellipse') return node.holds(x, y);
    const fromMiddleX = (x / node.width + node.anchorX - 0.5) * 2;
    const fromMiddleY = (y / node.height + node.anchorY - 0.5) * 2;
    return fromMiddleX ** 2 + fromMiddleY ** 2 <= 1;
  }
}

/** `mask()`, `mask({ shape: 'ellipse' })` */
export function mask(props: Props<Mask> = {}): ComponentSpec {
  return comp(Mask, props);
}
