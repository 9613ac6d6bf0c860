import type { PictureFile } from './ports';

export type Filter = 'linear' | 'nearest';

/** The `source` of a picture that was made from bytes: 8-bit RGBA, the upper row first. */
export class Pixels {
  constructor(readonly rgba: Uint8Array) {}
}

/** A picture in memory. It goes when nobody refers to it any more. */
export class Texture {
  readonly width: number;
  readonly height: number;
  /** How it is sampled when it is drawn smaller, and when it is drawn larger. */
  minFilter: Filter = 'linear';
  magFilter: Filter = 'linear';

  constructor(
    /** Its `source` is null while the file can't be had; the size is known before. */
    public file: PictureFile,
    /** Of the file it came from, with its dot; "" for one that was made here. */
    readonly extension = '',
  ) {
    this.width = file.width;
    this.height = file.height;
  }

  static fromPixels(rgba: Uint8Array, width: number, height: number): Texture {
    if (rgba.length !== width * height * 4)
      throw new Error(`${rgba.length} bytes are no ${width} x ${height} picture`);
    return new Texture({ width, height, source: new Pixels(rgba) });
  }
}
