import type { Packed, Spot } from './bundleIndex';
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
  /** Where it lies, from the texture's upper left corner, and how large it is shown. */
  readonly rect: Readonly<Rect>;
  /** What keeps its size when the picture is stretched: left, top, right, bottom. */
  readonly border: readonly [number, number, number, number];
  readonly isRotated: boolean;
  readonly untrimmed: Readonly<{ width: number; height: number }>;
  readonly offset: Readonly<{ x: number; y: number }>;
  readonly packed: Packed | undefined;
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
    this.packed = spot?.packed;
    this.isRotated = options.isRotated ?? this.packed?.isRotated ?? false;
    this.untrimmed = options.untrimmed ?? { width, height };
    this.offset = options.offset ?? { x: 0, y: 0 };
  }

  /** The rectangle of the texture that holds its pixels, as they lie there. */
  get stored(): Rect {
    const { x, y } = this.rect;
    const { width, height } = this.packed ?? this.rect;
    return this.isRotated ? { x, y, width: height, height: width } : { x, y, width, height };
  }

  /** Which part of the untrimmed picture those are, from its upper left corner. */
  get part(): Rect {
    const { rect, untrimmed, offset, packed } = this;
    if (packed) return packed.part;
    const x = (untrimmed.width - rect.width) / 2 + offset.x;
    const y = (untrimmed.height - rect.height) / 2 - offset.y;
    return { x, y, width: rect.width, height: rect.height };
  }

  /**
   * Eight texture coordinates, u and v of the corners bottom left, bottom right, top left, top right; v grows
   * downwards.
   */
  get uv(): number[] {
    const { texture, stored, isRotated } = this;
    const left = stored.x / texture.width;
    const top = stored.y / texture.height;
    const right = (stored.x + stored.width) / texture.width;
    const bottom = (stored.y + stored.height) / texture.height;
    const lower = isRotated ? [left, top, left, bottom] : [left, bottom, right, bottom];
    const upper = isRotated ? [right, top, right, bottom] : [left, top, right, top];
    return this.flipY ? [...upper, ...lower] : [...lower, ...upper];
  }
}
