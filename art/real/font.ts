import type { GlyphPlace } from '../../src/engine/bundleIndex';
import type { PackedPicture } from './plist';

export interface RealFont {
  lineHeight: number;
  size: number;
  /** The picture with the characters: its file name. */
  page: string;
  glyphs: Record<string, PackedPicture & Required<GlyphPlace>>;
}

/** A description in the text form of BMFont. */
export function readFont(text: string): RealFont {
  const field = (line: string, key: string) => line.match(new RegExp(`\\b${key}="?([^"\\s]*)`))?.[1] ?? '';
  const number = (line: string, key: string) => Number(field(line, key));
  const glyphs = (text.match(/^char .*/gm) ?? []).map((line) => {
    const size = { width: number(line, 'width'), height: number(line, 'height') };
    const glyph = {
      ...{ x: number(line, 'x'), y: number(line, 'y'), ...size },
      ...{ isRotated: false, whole: size, left: 0, top: 0 },
      advance: number(line, 'xadvance'),
      offset: { x: number(line, 'xoffset'), y: number(line, 'yoffset') },
    };
    return [String.fromCodePoint(number(line, 'id')), glyph] as const;
  });
  if (glyphs.length === 0) throw new Error('no font in the text form of BMFont');
  const lineHeight = number(text, 'lineHeight');
  return {
    lineHeight,
    size: Math.abs(number(text, 'size')) || lineHeight,
    page: /^page .*file="?([^"\n\r]*)/m.exec(text)?.[1]?.trim() ?? '',
    glyphs: Object.fromEntries(glyphs),
  };
}
