import type { BundleIndex, FontIndex, Sheet, Spot } from '../../src/engine/bundleIndex';
import type { FigureFont } from '../draw/figures';
import type { Size } from '../pack';
import type { Recipe } from '../recipe';
import type { RealPicture } from '.';
import type { PackedPicture } from './atlas';
import type { FontFile } from './font';

/** The number that a sheet has in a bundle. */
export function numberOf(sheets: Sheet[], sheet: Sheet): number {
  const known = sheets.findIndex(({ file }) => file === sheet.file);
  return known < 0 ? sheets.push(sheet) - 1 : known;
}

/** By how much a picture may be stretched before it's seen. */
const HARDLY = 1.1;

/**
 * A real picture takes the room of the drawn one, whatever its pixels are: screens are laid out for that. One of another
 * shape keeps its own in there, unless it's a ground that has to fill its place.
 */
export function fitPicture({ sheets }: BundleIndex, picture: RealPicture, drawn?: Recipe): Spot {
  const { whole, isOpaque } = picture;
  const { width, height, border } = drawn ?? { ...whole, border: undefined };
  let [across, down] = [width / whole.width, height / whole.height];
  const isOther = Math.max(across / down, down / across) > HARDLY;
  if (isOther && !border && !isOpaque) across = down = Math.min(across, down);
  return { ...lay(picture, numberOf(sheets, picture.sheet), { width, height }, across, down), border };
}

/** Its characters become as high as the drawn ones, and fill the line like them. */
export function fitFont(font: FontFile, sheet: number, drawn?: FigureFont): FontIndex {
  const seen = Object.values(font.glyphs).filter(({ height }) => height > 0);
  const top = Math.min(...seen.map(({ offset }) => offset.y));
  const bottom = Math.max(...seen.map(({ offset, height }) => offset.y + height));
  const scale = drawn ? drawn.size / (bottom - top) : 1;
  const glyphs = Object.entries(font.glyphs).map(([sign, { advance, offset, ...glyph }]) => {
    const size = { width: glyph.width * scale, height: glyph.height * scale };
    const at = { x: round(offset.x * scale), y: round((offset.y - (drawn ? top : 0)) * scale) };
    return [sign, { ...lay(glyph, sheet, size, scale, scale), advance: round(advance * scale), offset: at }];
  });
  const { size, lineHeight } = drawn ? { size: drawn.size, lineHeight: drawn.size } : font;
  return { size, lineHeight, glyphs: Object.fromEntries(glyphs) };
}

/** The picture in the middle of its room, each of its pixels so many units wide and high. */
function lay(picture: PackedPicture, sheet: number, room: Size, across: number, down: number): Spot {
  const { x, y, width, height, isRotated, whole, left, top } = picture;
  const part = {
    x: round((room.width - whole.width * across) / 2 + left * across),
    y: round((room.height - whole.height * down) / 2 + top * down),
    width: round(width * across),
    height: round(height * down),
  };
  const packed = { width, height, isRotated: isRotated || undefined, part };
  return { sheet, x, y, width: round(room.width), height: round(room.height), packed };
}

const round = (value: number) => Math.round(value * 100) / 100;
