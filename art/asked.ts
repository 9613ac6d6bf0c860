import { type Shelf, shelves, texts } from './catalogue';
import type { FigureFont } from './draw/figures';
import type { Recipe } from './recipe';
import { soundBundles, soundIndex } from './sounds';

/** Where the client looks for a file. */
interface Home {
  bundle: string;
  path: string;
  font?: FigureFont;
}

export const fileName = (path: string) => path.slice(path.lastIndexOf('/') + 1);

const extensions = { atlas: '.plist', font: '.fnt', skeleton: '.json' };

/** An atlas, a font or a skeleton is one file; single pictures have a folder. */
export const pathOf = ({ path, kind }: Shelf) => (kind ? path + extensions[kind] : path);

const all: Home[] = [
  ...shelves.filter(({ kind }) => kind).map((shelf) => ({ ...shelf, path: pathOf(shelf) })),
  ...soundBundles.flatMap((bundle) => Object.keys(soundIndex(bundle)).map((path) => ({ bundle, path }))),
  ...texts.map(({ bundle, file }) => ({ bundle, path: file })),
];

/** Everything but pictures, by the name that the client asks for. */
export const homes: ReadonlyMap<string, Home> = new Map(all.map((home) => [fileName(home.path), home]));

export const isOfPictures = ({ kind }: Shelf) => kind === undefined || kind === 'atlas';

const recipes = new Map(
  shelves.filter(isOfPictures).flatMap((shelf) => shelf.recipes.map((recipe) => [recipe.name, recipe])),
);

/** Of a picture that the client asks for. */
export const recipeOf = (name: string): Recipe | undefined => recipes.get(name);
