// @others

import type { GlyphPlace, Spot } from './bundleIndex';
import { BitmapFont } from './font';
import { SpriteFrame } from './spriteFrame';
import type { Texture } from './texture';

/** A font from its description in the BMFont text format and the picture with its characters. */
export function readBmFont(text: string, texture: Texture): BitmapFont {
  const first = (key: string) => Number(text.match(`${key}=(\\d*)`)?.[1]);
  const lineHeight = first('lineHeight');
  const glyphs: Record<string, Spot & GlyphPlace> = {};
  // Only lines that end in the quoted character count.
  for (const [line] of text.matchAll(/char .*"(?=\s)/g)) {
    const field = (key: string) => Number(line.match(` ${key}=(\\S*)`)?.[1] ?? 0);
    glyphs[String.fromCodePoint(field('id'))] = {
      sheet: 0,
      x: field('x'),
      y: field('y'),
      width: field('width'),
      height: field('height'),
      advance: field('xadvance'),
      offset: { x: field('xoffset'), y: field('yoffset') },
    };
  }
  const frames = Object.entries(glyphs).map(([character, spot]) => [
    character,
    new SpriteFrame(texture, spot),
  ]);
  if (frames.length === 0) throw new Error('the font describes no characters');
  // Some tools write the size as a negative number, which is none to scale by.
  return new BitmapFont(
    { size: first('size') || lineHeight, lineHeight, glyphs },
    Object.fromEntries(frames),
  );
}
