import type { Spot } from './bundleIndex';
import type { Texture } from './texture';
import type { Rect } from './transform';

/** How a frame differs from a plain rectangle of its texture. */
export interface FrameOptions {
  /** Stored turned by 90 degrees clockwise; the rectangle keeps the upright width and height. */
  isRotated?: boolean;
  /** The picture's size before its empty border was cut off. */
  untrimmed?: { width: number; height: number };
  /** From the middle of the untrimmed picture to the middle of the rectangle, y upwards. */
  offset?: { x: number; y: number };
}

/** A picture: a rectangle of a texture. */
export class SpriteFrame {
  /** Counted from the texture's upper left corner. */
  readonly rect: Readonly<Rect>;
  /** What keeps its size when the picture is stretched: left, top, right, bottom. */
  readonly border: readonly [number, number, number, number];
  readonly isRotated: boolean;
  readonly untrimmed: Readonly<{ width: number; height: number }>;
  readonly offset: Readonly<{ x: number; y: number }>;
  /** Drawn upside down, as pictures need that were read from the bottom row up. */
  flipY = false;

  constructor(
    readonly texture: Texture,
    spot?: Omit<Spot, 'sheet'>,
    options: FrameOptions = {},
  ) {
    const { x, y, width, height } = spot ?? { x: 0, y: 0, width: texture.width, height: texture.height };
    this.rect = { x, y, width, height };
    this.border = spot?.border ?? [0, 0, 0, 0];
    this.isRotated = options.isRotated ?? false;
    this.untrimmed = options.untrimmed ?? { width, height };
    this.offset = options.offset ?? { x: 0, y: 0 };
  }

  /**
   * Eight texture coordinates, u and v of the corners bottom left, bottom right, top left, top right; v grows
   * downwards.
   */
  get uv(): number[] {
    const { texture, rect, isRotated } = this;
    const left = rect.x / texture.width;
    const top = rect.y / texture.height;
    const right = (rect.x + (isRotated ? rect.height : rect.width)) / texture.width;
    const bottom = (rect.y + (isRotated ? rect.width : rect.height)) / texture.height;
    const lower = isRotated ? [left, top, left, bottom] : [left, bottom, right, bottom];
    const upper = isRotated ? [right, top, right, bottom] : [left, top, right, top];
    return this.flipY ? [...upper, ...lower] : [...lower, ...upper];
  }
}
