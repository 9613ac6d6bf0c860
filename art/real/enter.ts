/*
 * Enters real files into the indexes of their bundles, changing the given art in place. Pictures
 * and atlas frames fill gaps and leave existing entries alone, while fonts, skeletons, sounds and
 * texts overwrite. Spots refer to sheets by their number in the bundle, so sheets may be added at
 * the end but not reordered.
 */
import type { BundleIndex, Spot } from '../../src/engine/bundleIndex';
import type { Shelf } from '../catalogue';
import type { RealFiles } from '.';
import { fitFont, fitPicture, type Laid } from './fit';

/** The number that a sheet has in its bundle. */
export function lay(index: BundleIndex, { sheet, ...place }: Laid): Spot {
  // Sheets are the same if their file is, even as separate objects. For a new one push returns the
  // new length: a fourth sheet gives 4, hence number 3.
  const known = index.sheets.findIndex(({ file }) => file === sheet.file);
  return { sheet: known < 0 ? index.sheets.push(sheet) - 1 : known, ...place };
}

/**
 * What is there beside the pictures that take the place of drawn ones: fonts, skeletons, sounds and texts, which are
 * replaced as a whole, and what nothing was drawn for, as screens that are built apart may ask for it.
 */
export function enterRest(real: RealFiles, shelves: Shelf[], art: Record<string, BundleIndex>): void {
  const indexOf = (bundle: string) => {
    art[bundle] ??= emptyIndex();
    return art[bundle];
  };
  // If two recipes share a name, the later one counts.
  const recipes = new Map(
    shelves.filter(holdsPictures).flatMap(({ recipes }) => recipes.map((recipe) => [recipe.name, recipe])),
  );
  for (const [name, found] of real.pictures) {
    for (const picture of found) {
      const { bundle, path, frame } = picture;
      const { pictures, atlases } = indexOf(bundle);
      // The atlas has to exist before a frame can be set in it below.
      if (frame !== undefined) atlases[path] ??= {};
      const spot = lay(indexOf(bundle), fitPicture(picture, recipes.get(name)));
      if (frame === undefined) pictures[path] ??= spot;
      else atlases[path]![frame] ??= spot;
    }
  }
  for (const { bundle, path, font, sheet } of [...real.fonts.values()].flat()) {
    // Folders don't matter here: a shelf "a/digits" matches a font "b/digits.fnt".
    const drawn = shelves.find(
      (shelf) => shelf.kind === 'font' && `${fileName(shelf.path)}.fnt` === fileName(path),
    );
    const { glyphs, ...sizes } = fitFont(font, drawn?.font);
    const laid = Object.entries(glyphs).map(([sign, glyph]) => [
      sign,
      lay(indexOf(bundle), { ...glyph, sheet }),
    ]);
    indexOf(bundle).fonts[path] = { ...sizes, glyphs: Object.fromEntries(laid) };
  }
  for (const { bundle, path, pages } of [...real.skeletons.values()].flat()) {
    const regions = Object.entries(pages).map(([page, sheet]) => {
      const { width, height } = sheet;
      return [page, lay(indexOf(bundle), { sheet, x: 0, y: 0, width, height })];
    });
    indexOf(bundle).skeletons[path] = { data: `${bundle}/${path}`, regions: Object.fromEntries(regions) };
  }
  for (const [name, found] of real.plain) {
    const kind = name.endsWith('.mp3') ? 'sounds' : 'texts';
    // Old entries of this name go from every bundle first; done after the loop below, this would
    // delete the new ones too.
    for (const { [kind]: made } of Object.values(art))
      for (const path of Object.keys(made)) if (fileName(path) === name) delete made[path];
    for (const { bundle, path } of found) indexOf(bundle)[kind][path] = { file: `${bundle}/${path}` };
  }
}

/**
 * Gives a new object at each call, since callers write into it.
 */
export const emptyIndex = (): BundleIndex => ({
  sheets: [],
  pictures: {},
  atlases: {},
  fonts: {},
  skeletons: {},
  sounds: {},
  texts: {},
});

export const holdsPictures = ({ kind }: Shelf) => kind === undefined || kind === 'atlas';

export const fileName = (path: string) => path.slice(path.lastIndexOf('/') + 1);
