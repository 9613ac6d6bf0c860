/*
 * Reads a BMFont description into glyphs by character, each placed on the page as an unturned
 * picture without a trimmed border.
 */
import type { GlyphPlace } from '../../src/engine/bundleIndex';
import { notPacked, type PackedPicture } from './atlas';

export interface FontFile {
  size: number;
  lineHeight: number;
  /** The picture with the characters. */
  page: string;
  glyphs: Record<string, PackedPicture & Required<GlyphPlace>>;
}

/**
 * Quotes around the value are optional. A missing key gives an empty string, which number turns
 * into 0.
 */
const field = (line: string, key: string) => line.match(`\\b${key}="?([^"\\s]*)`)?.[1] ?? '';
const number = (line: string, key: string) => Number(field(line, key));

/** A description in the text form of BMFont. */
export function readFont(text: string): FontFile {
  const glyphs = (text.match(/^char .*/gm) ?? []).map((line) => {
    const size = { width: number(line, 'width'), height: number(line, 'height') };
    const offset = { x: number(line, 'xoffset'), y: number(line, 'yoffset') };
    const glyph = { ...notPacked(size, number(line, 'x'), number(line, 'y')), offset };
    return [
      String.fromCodePoint(number(line, 'id')),
      { ...glyph, advance: number(line, 'xadvance') },
    ] as const;
  });
  if (glyphs.length === 0) throw new Error('it lists no characters: it has to be the text form of BMFont');
  const lineHeight = number(text, 'lineHeight');
  // The size may be negative: -32 becomes 32. If it's 0 or missing, the line height stands in.
  return {
    size: Math.abs(number(text, 'size')) || lineHeight,
    lineHeight,
    page: /^page .*file="([^"]*)/m.exec(text)?.[1] ?? '',
    glyphs: Object.fromEntries(glyphs),
  };
}
