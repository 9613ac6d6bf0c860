import { Emitter } from './emitter';
import { Change } from './frame/changes';
import { type Matrix, placeMatrix } from './transform';

/** Where a node lies, how large it is and how it looks. */
export abstract class Body extends Emitter {
  /** Brings the size up to date where it follows the content, as a label's does its text. */
  measure: (() => void) | null = null;

  private readonly matrix: Matrix = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 };
  private matrixIsStale = true;

  private ownX = 0;
  private ownY = 0;
  private ownWidth = 0;
  private ownHeight = 0;
  private ownAnchorX = 0.5;
  private ownAnchorY = 0.5;
  private ownScaleX = 1;
  private ownScaleY = 1;
  private ownAngle = 0;
  private ownSkewX = 0;
  private ownSkewY = 0;
  private ownOpacity = 255;
  private ownColor = 0xffffff;

  /** Tells the drawing what to look at again, as `Change` bits. */
  abstract change(what: number): void;

  private moved(): void {
    this.matrixIsStale = true;
    this.change(Change.Place);
  }

  get x(): number {
    return this.ownX;
  }
  set x(value: number) {
    if (value === this.ownX) return;
    this.ownX = value;
    this.moved();
  }
  get y(): number {
    return this.ownY;
  }
  set y(value: number) {
    if (value === this.ownY) return;
    this.ownY = value;
    this.moved();
  }
  get scaleX(): number {
    return this.ownScaleX;
  }
  set scaleX(value: number) {
    if (value === this.ownScaleX) return;
    this.ownScaleX = value;
    this.moved();
  }
  get scaleY(): number {
    return this.ownScaleY;
  }
  set scaleY(value: number) {
    if (value === this.ownScaleY) return;
    this.ownScaleY = value;
    this.moved();
  }
  get scale(): number {
    return this.ownScaleX;
  }
  set scale(value: number) {
    this.scaleX = value;
    this.scaleY = value;
  }
  /** Degrees, counter-clockwise. */
  get angle(): number {
    return this.ownAngle;
  }
  set angle(value: number) {
    if (value === this.ownAngle) return;
    this.ownAngle = value;
    this.moved();
  }
  /** Degrees; the top leans to the right. */
  get skewX(): number {
    return this.ownSkewX;
  }
  set skewX(value: number) {
    if (value === this.ownSkewX) return;
    this.ownSkewX = value;
    this.moved();
  }
  /** Degrees; the right edge is lifted. */
  get skewY(): number {
    return this.ownSkewY;
  }
  set skewY(value: number) {
    if (value === this.ownSkewY) return;
    this.ownSkewY = value;
    this.moved();
  }

  get width(): number {
    this.measure?.();
    return this.ownWidth;
  }
  set width(value: number) {
    if (value === this.ownWidth) return;
    this.ownWidth = value;
    this.resized();
  }
  get height(): number {
    this.measure?.();
    return this.ownHeight;
  }
  set height(value: number) {
    if (value === this.ownHeight) return;
    this.ownHeight = value;
    this.resized();
  }
  private resized(): void {
    this.change(Change.Content);
    this.emit('size-changed');
  }
  get anchorX(): number {
    return this.ownAnchorX;
  }
  set anchorX(value: number) {
    if (value === this.ownAnchorX) return;
    this.ownAnchorX = value;
    this.change(Change.Content);
  }
  get anchorY(): number {
    return this.ownAnchorY;
  }
  set anchorY(value: number) {
    if (value === this.ownAnchorY) return;
    this.ownAnchorY = value;
    this.change(Change.Content);
  }

  /** 0 to 255, multiplied down the tree. */
  get opacity(): number {
    return this.ownOpacity;
  }
  set opacity(value: number) {
    if (value === this.ownOpacity) return;
    this.ownOpacity = value;
    this.change(Change.Looks);
  }
  /** 0xrrggbb: tints the node's own picture or text, not its children. */
  get color(): number {
    return this.ownColor;
  }
  set color(value: number) {
    if (value === this.ownColor) return;
    this.ownColor = value;
    this.change(Change.Content);
  }

  /** From the node's own space, whose origin is its anchor point, to its parent's. */
  getMatrix(): Readonly<Matrix> {
    if (this.matrixIsStale) {
      placeMatrix(this, this.matrix);
      this.matrixIsStale = false;
    }
    return this.matrix;
  }

  /** Whether a point of the node's own space lies in its rectangle, or `margin` units around it. */
  holds(x: number, y: number, margin = 0): boolean {
    const left = -this.anchorX * this.width;
    const bottom = -this.anchorY * this.height;
    return (
      x >= left - margin &&
      x <= left + this.width + margin &&
      y >= bottom - margin &&
      y <= bottom + this.height + margin
    );
  }
}
