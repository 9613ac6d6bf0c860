import type { FontIndex } from './bundleIndex';
import type { SpriteFrame } from './spriteFrame';

export interface Glyph {
  frame: SpriteFrame;
  /** How far the next one starts to the right, at the font's own size. */
  advance: number;
  /** To the right and down from the upper left corner of its place in the line. */
  x: number;
  y: number;
}

/** A font of pictures, mostly digits. A character that it lacks takes no room. */
export class BitmapFont {
  readonly size: number;
  readonly lineHeight: number;
  readonly glyphs: ReadonlyMap<string, Glyph>;

  constructor(index: FontIndex, frames: Record<string, SpriteFrame>) {
    this.size = index.size;
    this.lineHeight = index.lineHeight;
    this.glyphs = new Map(
      Object.entries(index.glyphs)
        .filter(([character]) => frames[character])
        .map(([character, { advance, offset }]) => {
          const frame = frames[character]!;
          const { x, y } = offset ?? { x: 0, y: (this.lineHeight - frame.rect.height) / 2 };
          return [character, { frame, advance, x, y }];
        }),
    );
  }

  measure(line: string, fontSize: number): number {
    let width = 0;
    for (const character of line) width += this.glyphs.get(character)?.advance ?? 0;
    return (width * fontSize) / this.size;
  }
}
