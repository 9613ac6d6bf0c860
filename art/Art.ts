import { extname } from 'node:path';
import { groupBy } from 'es-toolkit';
import { type BundleIndex, emptyIndex, type Sheet, type Spot } from '../src/engine/bundleIndex';
import { fileName, homes, isOfPictures, pathOf, recipeOf } from './asked';
import { type Shelf, shelves, texts } from './catalogue';
import { pack } from './pack';
import { nearest, RealFiles, type RealPicture } from './real';
import { fitPicture, numberOf } from './real/fit';
import type { Recipe } from './recipe';
import { drawSheetOf } from './sheet';
import { readSkeleton } from './skeletons';
import { pictureName } from './skeletons/rig';
import { readSound, soundBundles, soundIndex } from './sounds';

/** All pictures, skeletons and sounds: each is drawn here, or a real file of its name. */
export class Art {
  /** What each asset bundle holds, made from names and sizes alone. */
  readonly index: Record<string, BundleIndex> = {};
  /** The files of all bundles. */
  readonly files: ReadonlySet<string>;
  readonly real: RealFiles;
  /** Real files that answer to no name that the client asks for: misspelt, or meant for screens that are built apart. */
  readonly unasked: string[] = [];
  /** The drawn sheets by file name. */
  private readonly sheets = new Map<string, ReturnType<typeof pack<Recipe>>>();
  /** Where the pictures drawn on a sheet lie. Skeletons have some in common. */
  private readonly places = new Map<string, Map<Recipe, { sheet: Sheet; x: number; y: number }>>();

  /** `folder` is that of the real files. */
  constructor(folder?: string) {
    this.real = new RealFiles(folder);
    const drawn = shelves.filter((shelf) => !this.real.others.has(fileName(pathOf(shelf))));
    for (const [sheet, own] of Object.entries(groupBy(drawn, sheetOf))) this.layOut(sheet, own);
    for (const shelf of drawn) this.enter(shelf);
    for (const bundle of soundBundles) this.bundle(bundle).sounds = soundIndex(bundle);
    for (const { bundle, file } of texts) this.bundle(bundle).texts[file] = { file };
    this.enterReal();
    this.files = new Set(Object.values(this.index).flatMap(filesOf));
  }

  /** A file as it is served, or null when the index names none like it. */
  read(file: string): { type: string; data: string | Buffer } | null {
    if (!this.files.has(file)) return null;
    const sheet = this.sheets.get(file);
    const drawn = sheet && drawSheetOf(sheet);
    const text = texts.find((entry) => entry.file === file)?.write();
    const data = drawn ?? text ?? readSkeleton(file) ?? readSound(file) ?? this.real.read(file);
    return { type: types[extname(file)]!, data };
  }

  private bundle(name: string): BundleIndex {
    this.index[name] ??= emptyIndex();
    return this.index[name];
  }

  private layOut(file: string, own: Shelf[]): void {
    const drawn = own.flatMap((shelf) => shelf.recipes.filter((recipe) => !this.realPicture(shelf, recipe)));
    if (drawn.length === 0) return;
    const packed = pack([...new Set(drawn)]);
    this.sheets.set(file, packed);
    const sheet = { file, width: packed.width, height: packed.height };
    this.places.set(file, new Map(packed.places.map(({ item, x, y }) => [item, { sheet, x, y }])));
  }

  private realPicture(shelf: Shelf, { name }: Recipe): RealPicture | undefined {
    return isOfPictures(shelf) ? nearest(this.real.pictures.get(name), shelf.bundle) : undefined;
  }

  /** Enters a shelf's pictures under the names by which the client asks for them. */
  private enter(shelf: Shelf): void {
    const { bundle, kind, recipes, font } = shelf;
    const path = pathOf(shelf);
    const index = this.bundle(bundle);
    const spotOf = (recipe: Recipe): Spot => {
      const real = this.realPicture(shelf, recipe);
      if (real) return fitPicture(index, real, recipe);
      const { sheet, x, y } = this.places.get(sheetOf(shelf))!.get(recipe)!;
      const { width, height, border } = recipe;
      return { sheet: numberOf(index.sheets, sheet), x, y, width, height, border };
    };
    if (kind === 'atlas') {
      const frames = recipes.map((recipe) => [recipe.name.replace(/\.\w+$/, ''), spotOf(recipe)]);
      index.atlases[path] = Object.fromEntries(frames);
    } else if (kind === 'font') {
      const { signs, size, gap } = font!;
      const glyphs = recipes.map((recipe, i) => [
        signs[i],
        { ...spotOf(recipe), advance: recipe.width + gap },
      ]);
      index.fonts[path] = { size, lineHeight: size, glyphs: Object.fromEntries(glyphs) };
    } else if (kind === 'skeleton') {
      const regions = recipes.map((recipe) => [pictureName(recipe), spotOf(recipe)]);
      index.skeletons[path] = { data: fileName(path), regions: Object.fromEntries(regions) };
    } else {
      for (const recipe of recipes) index.pictures[`${path}/${recipe.name}`] = spotOf(recipe);
    }
  }

  /** Each where the client looks for its name, or in its own place. */
  private enterReal(): void {
    for (const [name, found] of this.real.others) {
      const home = homes.get(name);
      const real = nearest(found, home?.bundle)!;
      const { bundle, path } = home ?? real;
      real.enter(this.bundle(bundle), path, home?.font);
      if (!home) this.unasked.push(real.file);
    }
    for (const picture of [...this.real.pictures.values()].flat()) {
      const { file, name, frame } = picture;
      const recipe = recipeOf(name);
      if (!recipe) this.unasked.push(frame ? `${file}: ${frame}` : file);
      if (recipe && !frame) continue;
      // Who asks for an atlas wants each picture in it, also one that is drawn elsewhere.
      const { bundle, path } = homes.get(fileName(picture.path)) ?? picture;
      const index = this.bundle(bundle);
      if (frame) index.atlases[path] ??= {};
      const spots = frame ? index.atlases[path]! : index.pictures;
      spots[frame ?? path] ??= fitPicture(index, picture, recipe);
    }
  }
}

const types: Record<string, string> = {
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
  '.json': 'application/json',
  '.txt': 'text/plain',
};

const sheetOf = (shelf: Shelf) => `${shelf.sheet ?? shelf.bundle}.svg`;

const filesOf = ({ sheets, skeletons, sounds, texts }: BundleIndex): string[] => [
  ...[...sheets, ...Object.values(sounds), ...Object.values(texts)].map(({ file }) => file),
  ...Object.values(skeletons).map(({ data }) => data),
];
