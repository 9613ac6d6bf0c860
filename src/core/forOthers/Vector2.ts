/**
 * Holds two numbers that serve as a point, a direction or a size, with `width` and `height` as
 * other names for the same two fields. Operands need only `x` and `y`, so plain objects do as well
 * as vectors. Results that are new vectors can be chained without changing the operands.
 */
type Point = { x: number; y: number };

export class Vector2 {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  get width(): number {
    return this.x;
  }

  set width(value: number) {
    this.x = value;
  }

  get height(): number {
    return this.y;
  }

  set height(value: number) {
    this.y = value;
  }

  get area(): number {
    return this.x * this.y;
  }

  get length(): number {
    return Math.hypot(this.x, this.y);
  }

  static distance_squared(a: Point, b: Point): number {
    return (a.x - b.x) ** 2 + (a.y - b.y) ** 2;
  }

  /** In place, as is `normalize`; all others give a new vector. */
  add_assign(v: Point): this {
    this.x += v.x;
    this.y += v.y;
    return this;
  }

  /** A zero vector stays as it is. */
  normalize(): this {
    // Dividing by 1 instead of 0 keeps a zero vector from becoming NaN; (3, 4) has length 5 and
    // becomes (0.6, 0.8).
    const length = this.length || 1;
    this.x /= length;
    this.y /= length;
    return this;
  }

  add(v: Point): Vector2 {
    return new Vector2(this.x + v.x, this.y + v.y);
  }

  minus(v: Point): Vector2 {
    return new Vector2(this.x - v.x, this.y - v.y);
  }

  nevigate(): Vector2 {
    return this.multiply(-1);
  }

  multiply(factor: number): Vector2 {
    return new Vector2(this.x * factor, this.y * factor);
  }

  /**
   * Component by component; a zero in `v` throws nothing but gives Infinity or NaN.
   */
  divide(v: Point): Vector2 {
    return new Vector2(this.x / v.x, this.y / v.y);
  }

  /** Anti-clockwise with y upwards. */
  rotate_by_angle(pivot: Point, radians: number): Vector2 {
    // Turns the offset from the pivot, then adds the pivot again: (2, 1) about (1, 1) by a quarter
    // turn has offset (1, 0), which becomes (0, 1), so the result is about (1, 2).
    const { x, y } = this.minus(pivot);
    const cos = Math.cos(radians);
    const sin = Math.sin(radians);
    return new Vector2(pivot.x + x * cos - y * sin, pivot.y + x * sin + y * cos);
  }

  distance_to(v: Point): number {
    return Math.sqrt(Vector2.distance_squared(this, v));
  }

  distance_squared_to(v: Point): number {
    return Vector2.distance_squared(this, v);
  }

  /**
   * Positive where `v` lies anti-clockwise of this vector with y upwards: (1, 0) and (0, 1) give
   * 1, swapped they give -1.
   */
  cross(v: Point): number {
    return this.x * v.y - this.y * v.x;
  }

  dot(v: Point): number {
    return this.x * v.x + this.y * v.y;
  }

  /** Radians. */
  angle_to_point(p: Point): number {
    // The direction from `p` to this point, not the reverse.
    return Math.atan2(this.y - p.y, this.x - p.x);
  }

  clone(): Vector2 {
    return new Vector2(this.x, this.y);
  }

  toString(): string {
    return `${this.x},${this.y}`;
  }
}

export const vec2 = (x?: number, y?: number): Vector2 => new Vector2(x, y);
