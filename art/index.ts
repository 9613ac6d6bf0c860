import type { BundleIndex, Sheet, Spot } from '../src/engine/bundleIndex';
import { type Shelf, shelves, texts } from './catalogue';
import { pack } from './pack';
import { findRealFile, readRealFile } from './realFiles';
import type { Recipe } from './recipe';
import { drawSheetOf } from './sheet';
import { readSkeleton, skeletonFile, skeletonFiles } from './skeletons';
import { pictureName } from './skeletons/rig';
import { readSound, soundBundles, soundFiles, soundIndex } from './sounds';

/** The drawn sheets by file name. */
const sheets = new Map<string, ReturnType<typeof pack<Recipe>>>();

type Places = Map<Recipe, { sheet: Sheet; x: number; y: number; width: number; height: number }>;

/** Where the pictures meant for a sheet lie. Skeletons have some in common; a real file is a sheet of its own. */
const places = new Map<string, Places>();

const sheetOf = (shelf: Shelf) => `${shelf.sheet ?? shelf.bundle}.svg`;

for (const file of new Set(shelves.map(sheetOf))) {
  const placed: Places = new Map();
  places.set(file, placed);
  const own = shelves.filter((shelf) => sheetOf(shelf) === file);
  const drawn = [...new Set(own.flatMap((shelf) => drawnRecipes(shelf, placed)))];
  if (drawn.length === 0) continue;
  const packed = pack(drawn);
  sheets.set(file, packed);
  const sheet = { file, width: packed.width, height: packed.height };
  for (const { item, x, y } of packed.places)
    placed.set(item, { sheet, x, y, width: item.width, height: item.height });
}

/** A shelf's pictures without those that a real file takes the place of. */
function drawnRecipes({ bundle, path, recipes }: Shelf, placed: Places): Recipe[] {
  return recipes.filter((recipe) => {
    const real = findRealFile(bundle, `${path}/${recipe.name}`);
    if (real) placed.set(recipe, { sheet: real, x: 0, y: 0, width: real.width, height: real.height });
    return !real;
  });
}

/** What each asset bundle holds, made from names and sizes alone. */
export const artIndex: Record<string, BundleIndex> = {};
for (const shelf of shelves) enter(indexOf(shelf.bundle), shelf);
for (const bundle of soundBundles) indexOf(bundle).sounds = soundIndex(bundle);
for (const { bundle, file } of texts) indexOf(bundle).texts[file] = { file };

function indexOf(bundle: string): BundleIndex {
  artIndex[bundle] ??= {
    sheets: [],
    pictures: {},
    atlases: {},
    fonts: {},
    skeletons: {},
    sounds: {},
    texts: {},
  };
  return artIndex[bundle];
}

/** Enters a shelf's pictures under the names by which the client asks for them. */
function enter(index: BundleIndex, shelf: Shelf): void {
  const { path, kind, recipes, font } = shelf;
  const placed = places.get(sheetOf(shelf))!;
  const spotOf = (recipe: Recipe): Spot => {
    const { sheet, ...place } = placed.get(recipe)!;
    if (!index.sheets.includes(sheet)) index.sheets.push(sheet);
    return { sheet: index.sheets.indexOf(sheet), ...place, border: recipe.border };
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
export const artFiles = (): string[] => [
  ...sheetFiles(),
  ...soundFiles(),
  ...skeletonFiles(),
  ...texts.map(({ file }) => file),
];

/** Draws one sheet of the index. */
export function drawSheet(file: string): string {
  const sheet = sheets.get(file);
  if (!sheet) throw new Error(`${file}: no such sheet`);
  return drawSheetOf(sheet);
}

const types: Record<string, string> = { png: 'image/png', jpg: 'image/jpeg' };

/** A file as it is served, or null when the index names none like it. */
export async function readArtFile(file: string): Promise<{ type: string; data: string | Buffer } | null> {
  if (sheets.has(file)) return { type: 'image/svg+xml', data: drawSheet(file) };
  const text = texts.find((entry) => entry.file === file);
  if (text) return { type: 'application/json', data: text.write() };
  const skeleton = readSkeleton(file);
  if (skeleton) return { type: 'application/json', data: skeleton };
  const sound = file.endsWith('.mp3') ? readSound(file) : null;
  if (sound) return { type: 'audio/mpeg', data: sound };
  const data = sheetFiles().includes(file) ? readRealFile(file) : null;
  return data && { type: types[file.split('.').pop()!]!, data };
}
