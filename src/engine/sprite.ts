import { Drawable } from './drawable';
import { asset, type ComponentSpec, comp, type Props } from './prefab';
import { component } from './registry';
import type { SpriteFrame } from './spriteFrame';
import type { Rect } from './transform';
import { watched } from './watched';

/**
 * Where the node's size comes from: it keeps its own, takes the frame's, or the untrimmed picture's. "auto" is
 * settled by the first picture: a node that has a size by then keeps it.
 */
export type SizeMode = 'auto' | 'custom' | 'trimmed' | 'raw';

/** A picture over the node's rectangle, in the node's colour. */
@component('Sprite', {
  copied: ['type', 'fill', 'fillShape', 'sizeMode', 'trim', 'opacity', 'material', 'properties', 'frame'],
})
export class Sprite extends Drawable {
  /** Stretched whole; stretched between its borders; or only a share of it. */
  @watched type: 'simple' | 'sliced' | 'filled' = 'simple';
  /** The share that a filled picture shows, 0 to 1. */
  @watched fill = 1;
  /** From the left, or clockwise from the top. */
  @watched fillShape: 'bar' | 'ring' = 'bar';
  /** False: the node's rectangle stands for the untrimmed picture, its empty border included. */
  @watched trim = true;
  /** 0 to 255, of the picture alone; the node's applies to its children too. */
  @watched opacity = 255;
  /** "gray", "round" (cut to an ellipse), "bright", or "" for none of them. */
  @watched material = '';
  /** Of the material "bright": `intensity` 0 is gray and 1 full colour, `bright` 0 is black. */
  @watched properties: Readonly<Record<string, number>> = {};

  private shown: SpriteFrame | null = null;
  private ownSizeMode: SizeMode = 'auto';

  get frame(): SpriteFrame | null {
    return this.shown;
  }

  set frame(frame: SpriteFrame | null) {
    this.shown = frame;
    this.changed();
    this.fitNode();
  }

  get sizeMode(): SizeMode {
    return this.ownSizeMode;
  }

  set sizeMode(mode: SizeMode) {
    this.ownSizeMode = mode;
    this.fitNode();
  }

  /** Where the frame's rectangle lies in the node's own space. */
  get box(): Rect {
    const { width, height, anchorX, anchorY } = this.node;
    const whole = { x: -anchorX * width, y: -anchorY * height, width, height };
    if (this.trim || !this.shown) return whole;
    const { rect, untrimmed, offset } = this.shown;
    const scaleX = width / untrimmed.width;
    const scaleY = height / untrimmed.height;
    return {
      x: whole.x + ((untrimmed.width - rect.width) / 2 + offset.x) * scaleX,
      y: whole.y + ((untrimmed.height - rect.height) / 2 + offset.y) * scaleY,
      width: rect.width * scaleX,
      height: rect.height * scaleY,
    };
  }

  private fitNode(): void {
    const { node, shown } = this;
    if (!node || !shown) return;
    if (this.ownSizeMode === 'auto') {
      this.ownSizeMode = node.width > 0 || node.height > 0 ? 'custom' : 'trimmed';
    }
    if (this.ownSizeMode === 'custom') return;
    const { width, height } = this.ownSizeMode === 'raw' ? shown.untrimmed : shown.rect;
    node.width = width;
    node.height = height;
  }
}

/** `sprite('ui_toast.png', { type: 'sliced' })` */
export function sprite(picture?: string, props: Props<Sprite> = {}): ComponentSpec {
  return comp(Sprite, picture ? { ...props, frame: asset('frame', picture) } : props);
}
