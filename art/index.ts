import { resolve } from 'node:path';
import type { BundleIndex, Spot } from '../src/engine/bundleIndex';
import { shelves as allShelves, type Shelf, texts } from './catalogue';
import { pack } from './pack';
import { RealFiles } from './real';
import { emptyIndex, enterRest, fileName, holdsPictures, lay } from './real/enter';
import { fitPicture, type Laid } from './real/fit';
import type { Recipe } from './recipe';
import { drawSheetOf } from './sheet';
import { readSkeleton, skeletonFile } from './skeletons';
import { pictureName } from './skeletons/rig';
import { readSound, soundBundles, soundIndex } from './sounds';

/** What somebody has put in the place of what is drawn here. */
export const real = new RealFiles(resolve(process.env.ASSETS_SRC ?? 'assets-src'));

/** The drawn sheets by file name. */
const sheets = new Map<string, ReturnType<typeof pack<Recipe>>>();

/** Where the pictures meant for a sheet lie. Skeletons have some in common. */
const places = new Map<string, Map<Recipe, Laid>>();

const sheetOf = (shelf: Shelf) => `${shelf.sheet ?? shelf.bundle}.svg`;

/** Fonts and skeletons are replaced as a whole. */
const shelves = allShelves.filter(
  ({ kind, path }) =>
    !(kind === 'font' && real.fonts.has(`${fileName(path)}.fnt`)) &&
    !(kind === 'skeleton' && real.skeletons.has(skeletonFile(path))),
);

const realPicture = (shelf: Shelf, { name }: Recipe) =>
  holdsPictures(shelf) ? real.picture(name, shelf.bundle) : undefined;

for (const file of new Set(shelves.map(sheetOf))) {
  const own = shelves.filter((shelf) => sheetOf(shelf) === file);
  const drawn = own.flatMap((shelf) => shelf.recipes.filter((recipe) => !realPicture(shelf, recipe)));
  if (drawn.length === 0) continue;
  const packed = pack([...new Set(drawn)]);
  sheets.set(file, packed);
  const sheet = { file, width: packed.width, height: packed.height };
  const placed = packed.places.map(({ item, x, y }) => {
    const { width, height, border } = item;
    return [item, { sheet, x, y, width, height, border }] as const;
  });
  places.set(file, new Map(placed));
}

/** What each asset bundle holds, made from names and sizes alone. */
export const artIndex: Record<string, BundleIndex> = {};
const indexOf = (bundle: string) => {
  artIndex[bundle] ??= emptyIndex();
  return artIndex[bundle];
};
for (const shelf of shelves) enter(indexOf(shelf.bundle), shelf);
for (const bundle of soundBundles) indexOf(bundle).sounds = soundIndex(bundle);
for (const { bundle, file } of texts) indexOf(bundle).texts[file] = { file };
enterRest(real, allShelves, artIndex);
real.compare(
  new Set([
    ...allShelves.flatMap((shelf) => namesOn(shelf)),
    ...soundBundles.flatMap((bundle) => Object.keys(soundIndex(bundle)).map(fileName)),
    ...texts.map(({ file }) => file),
  ]),
);

/** Which real files can't be used, and why. */
export const refusals = real.refused.map(({ file, why }) => `  assets-src/${file}: ${why}`);

function namesOn({ kind, path, recipes }: Shelf): string[] {
  if (kind === 'font') return [`${fileName(path)}.fnt`];
  if (kind === 'skeleton') return [skeletonFile(path)];
  return [...recipes.map(({ name }) => name), ...(kind === 'atlas' ? [`${fileName(path)}.plist`] : [])];
}

/** Enters a shelf's pictures under the names by which the client asks for them. */
function enter(index: BundleIndex, shelf: Shelf): void {
  const { path, kind, recipes, font } = shelf;
  const spotOf = (recipe: Recipe): Spot => {
    const picture = realPicture(shelf, recipe);
    return lay(index, picture ? fitPicture(picture, recipe) : places.get(sheetOf(shelf))!.get(recipe)!);
  };
  if (kind === 'atlas') {
    const frames = recipes.map((recipe) => [recipe.name.replace(/\.\w+$/, ''), spotOf(recipe)]);
    index.atlases[`${path}.plist`] = Object.fromEntries(frames);
  } else if (kind === 'font') {
    const { signs, size, gap } = font!;
    const glyphs = recipes.map((recipe, i) => [signs[i], { ...spotOf(recipe), advance: recipe.width + gap }]);
    index.fonts[`${path}.fnt`] = { size, lineHeight: size, glyphs: Object.fromEntries(glyphs) };
  } else if (kind === 'skeleton') {
    const regions = recipes.map((recipe) => [pictureName(recipe), spotOf(recipe)]);
    index.skeletons[`${path}.json`] = { data: skeletonFile(path), regions: Object.fromEntries(regions) };
  } else {
    for (const recipe of recipes) index.pictures[`${path}/${recipe.name}`] = spotOf(recipe);
  }
}

export const sheetFiles = (): string[] => [
  ...new Set(Object.values(artIndex).flatMap((index) => index.sheets.map((sheet) => sheet.file))),
];

/** The files of all bundles. */
export const artFiles: ReadonlySet<string> = new Set([
  ...sheetFiles(),
  ...Object.values(artIndex).flatMap(({ skeletons, sounds, texts }) => [
    ...Object.values(skeletons).map(({ data }) => data),
    ...[...Object.values(sounds), ...Object.values(texts)].map(({ file }) => file),
  ]),
]);

/** Draws one sheet of the index. */
export function drawSheet(file: string): string {
  const sheet = sheets.get(file);
  if (!sheet) throw new Error(`${file}: no such sheet`);
  return drawSheetOf(sheet);
}

/** A file as it is served, or null when the index names none like it. */
export async function readArtFile(file: string): Promise<{ type: string; data: string | Buffer } | null> {
  if (sheets.has(file)) return { type: 'image/svg+xml', data: drawSheet(file) };
  const text = texts.find((entry) => entry.file === file);
  if (text) return { type: 'application/json', data: text.write() };
  const skeleton = readSkeleton(file);
  if (skeleton) return { type: 'application/json', data: skeleton };
  const sound = file.endsWith('.mp3') ? readSound(file) : null;
  if (sound) return { type: 'audio/mpeg', data: sound };
  return artFiles.has(file) ? real.serve(file) : null;
}
