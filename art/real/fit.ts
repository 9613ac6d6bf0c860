import type { FontIndex, GlyphPlace, Sheet, Spot } from '../../src/engine/bundleIndex';
import type { FigureFont } from '../draw/figures';
import type { Size } from '../pack';
import type { Recipe } from '../recipe';
import type { RealPicture } from '.';
import type { RealFont } from './font';
import type { PackedPicture } from './plist';

/** A place on a sheet, before the sheet has its number in a bundle. */
export type Laid = Omit<Spot, 'sheet'> & { sheet: Sheet };

/** By how much a picture may be stretched before it's seen. */
const HARDLY = 1.1;

/**
 * A real picture takes the room of the drawn one, whatever its pixels are: screens are laid out for that. One of another
 * shape keeps its own in there, unless it's a ground that has to fill its place.
 */
export function fitPicture(picture: RealPicture, drawn?: Recipe): Laid {
  const { sheet, whole, isOpaque } = picture;
  const { width, height } = drawn ?? whole;
  const border = drawn?.border;
  let [across, down] = [width / whole.width, height / whole.height];
  const isOther = Math.max(across / down, down / across) > HARDLY;
  if (isOther && !border && !isOpaque) across = down = Math.min(across, down);
  return { sheet, ...lie(picture, { width, height }, across, down), border };
}

/** Its characters become as high as the drawn ones, and stand in the middle of the line like them. */
export function fitFont(
  font: RealFont,
  drawn?: FigureFont,
): Omit<FontIndex, 'glyphs'> & {
  glyphs: Record<string, Omit<Spot, 'sheet'> & GlyphPlace>;
} {
  const glyphs = Object.entries(font.glyphs);
  const seen = glyphs.map(([, glyph]) => glyph).filter(({ height }) => height > 0);
  const top = Math.min(...seen.map(({ offset }) => offset.y));
  const height = Math.max(...seen.map((glyph) => glyph.offset.y + glyph.height)) - top;
  const scale = drawn ? drawn.size / height : 1;
  const sizes = drawn
    ? { size: drawn.size, lineHeight: drawn.size }
    : { size: font.size, lineHeight: font.lineHeight };
  const laid = glyphs.map(([sign, { advance, offset, ...glyph }]) => {
    const size = { width: glyph.width * scale, height: glyph.height * scale };
    const at = { x: offset.x * scale, y: (offset.y - (drawn ? top : 0)) * scale };
    return [sign, { ...lie(glyph, size, scale, scale), advance: round(advance * scale), offset: at }];
  });
  return { ...sizes, glyphs: Object.fromEntries(laid) };
}

/** The picture in the middle of its room, each of its pixels so many units wide and high. */
function lie(picture: PackedPicture, room: Size, across: number, down: number): Omit<Spot, 'sheet'> {
  const { x, y, width, height, isRotated, whole, left, top } = picture;
  const part = {
    x: round((room.width - whole.width * across) / 2 + left * across),
    y: round((room.height - whole.height * down) / 2 + top * down),
    width: round(width * across),
    height: round(height * down),
  };
  const place = { x, y, width: round(room.width), height: round(room.height) };
  const isPlain = !isRotated && width === place.width && height === place.height;
  return isPlain ? place : { ...place, packed: { width, height, isRotated: isRotated || undefined, part } };
}

const round = (value: number) => Math.round(value * 100) / 100;
