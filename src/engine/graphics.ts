import { Drawable } from './drawable';
import { component } from './registry';

export type Shape =
  | { kind: 'rect'; x: number; y: number; width: number; height: number; radius: number }
  | { kind: 'circle'; x: number; y: number; radius: number };

/** Shapes filled or outlined in one go. */
export interface Drawing {
  shapes: readonly Shape[];
  color: number;
  /** 0 to 255. */
  opacity: number;
  /** 0: the shapes are filled. */
  lineWidth: number;
}

/**
 * Draws plain shapes in the node's own space, where y grows upwards and the anchor point is (0, 0).
 *
 *     graphics.fillColor = 0x285a46;
 *     graphics.roundRect(-60, -24, 120, 48, 8);
 *     graphics.fill();
 */
@component('Graphics', { copied: ['drawings'] })
export class Graphics extends Drawable {
  fillColor = 0xffffff;
  fillOpacity = 255;
  strokeColor = 0x000000;
  strokeOpacity = 255;
  lineWidth = 1;
  /** In drawing order. */
  drawings: Drawing[] = [];

  private path: Shape[] = [];
  /** The path was filled or outlined: it can be once more, but the next shape begins a new one. */
  private isDrawn = false;

  rect(x: number, y: number, width: number, height: number): void {
    this.roundRect(x, y, width, height, 0);
  }

  roundRect(x: number, y: number, width: number, height: number, radius: number): void {
    this.add({ kind: 'rect', x, y, width, height, radius });
  }

  circle(x: number, y: number, radius: number): void {
    this.add({ kind: 'circle', x, y, radius });
  }

  fill(): void {
    this.draw(this.fillColor, this.fillOpacity, 0);
  }

  stroke(): void {
    if (this.lineWidth > 0) this.draw(this.strokeColor, this.strokeOpacity, this.lineWidth);
  }

  clear(): void {
    this.drawings = [];
    this.path = [];
    this.changed();
  }

  private add(shape: Shape): void {
    if (this.isDrawn) this.path = [];
    this.isDrawn = false;
    this.path.push(shape);
  }

  private draw(color: number, opacity: number, lineWidth: number): void {
    if (this.path.length === 0) return;
    this.drawings = [...this.drawings, { shapes: this.path, color, opacity, lineWidth }];
    this.isDrawn = true;
    this.changed();
  }
}
