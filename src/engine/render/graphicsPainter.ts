/*
 * Redraws a component's vector drawings from scratch at each update, into one PixiJS object that
 * stays on the stage.
 */
import { Graphics as PixiGraphics } from 'pixi.js';
import type { Graphics, Shape } from '../graphics';
import type { Painter } from './painter';

/**
 * Engine shapes have y up from their lower edge, PixiJS wants the top with y down: y 10 and height
 * 20 give a top of -30.
 */
function addShape(to: PixiGraphics, shape: Shape): void {
  if (shape.kind === 'circle') to.circle(shape.x, -shape.y, shape.radius);
  else if (shape.radius > 0)
    to.roundRect(shape.x, -shape.y - shape.height, shape.width, shape.height, shape.radius);
  else to.rect(shape.x, -shape.y - shape.height, shape.width, shape.height);
}

export class GraphicsPainter implements Painter {
  private readonly object = new PixiGraphics();
  readonly objects = [this.object];

  constructor(private graphics: Graphics) {}

  update(): void {
    this.object.clear();
    this.object.tint = this.graphics.node.color;
    for (const { shapes, color, opacity, lineWidth } of this.graphics.drawings) {
      // The shapes of one drawing gather in one path, which the single stroke or fill below then
      // paints.
      for (const shape of shapes) addShape(this.object, shape);
      const alpha = opacity / 255;
      if (lineWidth > 0) this.object.stroke({ color, alpha, width: lineWidth });
      else this.object.fill({ color, alpha });
    }
  }
}
