import { usedPaints } from './draw/paints';
import type { Place, Size } from './pack';
import type { Recipe } from './recipe';

/** One SVG picture with all frames in their places. */
export function drawSheetOf({ width, height, places }: Size & { places: Place<Recipe>[] }): string {
  const frames = places.map(({ item, x, y }, i) => {
    const marks = withOwnIds(item.svg(), `f${i}`);
    return `<svg x="${x}" y="${y}" width="${item.width}" height="${item.height}">${marks}</svg>`;
  });
  const marks = frames.join('\n').replace(/\s*\n\s*/g, '\n');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${usedPaints(marks)}</defs>\n${marks}\n</svg>\n`;
}

/** Gives the ids that a picture defines a prefix, so that pictures on one sheet can't take each other's gradients. */
export function withOwnIds(marks: string, prefix: string): string {
  const own = new Set([...marks.matchAll(/ id="(\w+)"/g)].map((found) => found[1]!));
  return marks.replace(/( id="|url\(#)(\w+)/g, (all, lead: string, id: string) =>
    own.has(id) ? `${lead}${prefix}_${id}` : all,
  );
}
