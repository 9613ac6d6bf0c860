/*
 * Turns a mask component into a PixiJS mask on its node's box: an ellipse, a rectangle or the
 * alpha of a picture. The mask's own objects lie in that same box, and leave takes the cut off
 * again.
 */
import { Container, Graphics, Sprite } from 'pixi.js';
import type { Mask } from '../widgets/Mask';
import type { Painter } from './painter';
import { textureOf } from './textures';

/** Cuts the whole box to a shape, which moves with it. */
export class MaskPainter implements Painter {
  private readonly object = new Container();
  readonly objects = [this.object];
  private shape = new Graphics();
  private picture: Sprite | null = null;

  constructor(
    private mask: Mask,
    private box: Container,
  ) {
    this.object.addChild(this.shape);
  }

  update(): void {
    const { node, shape, frame } = this.mask;
    // The upper left corner with y down: anchors of 0.5 and a size of 80 by 100 give -40 and -50.
    const x = -node.anchorX * node.width;
    const y = (node.anchorY - 1) * node.height;
    // Without a frame, a picture mask falls through to the rectangle.
    if (shape === 'picture' && frame) {
      this.picture ??= this.object.addChild(new Sprite());
      this.picture.texture = textureOf(frame);
      this.picture.position.set(x, y);
      this.picture.setSize(node.width, node.height);
      this.box.setMask({ mask: this.picture, channel: 'alpha' });
      return;
    }
    this.shape.clear();
    if (shape === 'ellipse') {
      this.shape.ellipse(x + node.width / 2, y + node.height / 2, node.width / 2, node.height / 2);
    } else {
      this.shape.rect(x, y, node.width, node.height);
    }
    this.shape.fill(0xffffff);
    this.box.mask = this.shape;
  }

  /**
   * The box belongs to the node and outlives this painter, so its children would otherwise stay
   * cut.
   */
  leave(): void {
    this.box.mask = null;
  }
}
