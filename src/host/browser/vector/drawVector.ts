/*
 * Turns the text of a sheet into one canvas. The text is read into a tree of marks, and those with
 * an id are gathered from the whole tree, so one picture can use what another defines. Each
 * top-level `svg` then gets its own Artist on the shared context, clipped to its rectangle.
 */
import { Artist } from './Artist';
import { newContext } from './context';
import { type Mark, numberOf, readMarks } from './marks';

/** Draws a sheet of vector pictures, with at least so many pixels for each of its units. */
export function drawVector(svg: string, sharpness: number) {
  const sheet = readMarks(svg);
  const [width, height] = [numberOf(sheet, 'width'), numberOf(sheet, 'height')];
  // Rounded up to whole pixels: a width of 30 at sharpness 1.25 gives 38 / 30, a little more than
  // was asked for.
  const scale = Math.ceil(width * sharpness) / width;
  const context = newContext(width * scale, Math.ceil(height * scale));
  const definitions = definitionsIn(sheet);
  for (const picture of sheet.inner.filter(({ name }) => name === 'svg')) {
    const [x, y] = [numberOf(picture, 'x'), numberOf(picture, 'y')];
    const [right, bottom] = [x + numberOf(picture, 'width'), y + numberOf(picture, 'height')];
    // In whole pixels, rounded outwards: at scale 1, an x of 10.5 and a width of 5 cover 10 to 16.
    const place = { x: Math.floor(x * scale), y: Math.floor(y * scale), width: 0, height: 0 };
    place.width = Math.ceil(right * scale) - place.x;
    place.height = Math.ceil(bottom * scale) - place.y;
    context.save();
    // Set before the clip, so that the clip and all marks count from the picture's own corner, in
    // its units.
    context.setTransform(scale, 0, 0, scale, x * scale, y * scale);
    context.beginPath();
    context.rect(0, 0, right - x, bottom - y);
    context.clip();
    const artist = new Artist(context, definitions, place);
    for (const mark of picture.inner) artist.draw(mark);
    context.restore();
  }
  return { width, height, source: context.canvas };
}

function definitionsIn(mark: Mark, found = new Map<string, Mark>()): Map<string, Mark> {
  // For a repeated id the last mark in the sheet wins.
  if (mark.attributes.id) found.set(mark.attributes.id, mark);
  for (const inner of mark.inner) definitionsIn(inner, found);
  return found;
}
