import type { AssetType, AssetTypes } from './assetTypes';
import type { BundleIndex, Spot } from './bundleIndex';
import { fetchLater } from './late';
import { loadFile, loadSettings, tellEnd, tellLater } from './loads';
import { type PictureFile, ports } from './ports';
import type { Prefab } from './prefab';
import { type Recipe, readRecipes, withoutExtension } from './recipes';
import { SpriteFrame } from './spriteFrame';
import { Texture } from './texture';

export type Progress = (done: number, total: number) => void;
export type Done<T> = (error: Error | null, result: T | null) => void;

/** A path without a type is answered by the first of these that lies there. */
const order: readonly AssetType[] = ['prefab', 'skeleton', 'atlas', 'font', 'sound', 'text', 'frame'];

/** An asset that is being made, or was. */
interface Making {
  asset: Promise<object>;
  /** Who wants to hear of its progress; null when it is over. */
  listeners: Progress[] | null;
}

export interface AssetInfo {
  id: string;
  /** The addresses of the files it is made from. */
  dependencies: string[];
}

/** Takes an asset out of the bundle that made it. */
export const release = new WeakMap<object, () => void>();

/** The sheets in use by loaded assets, over all bundles. */
export const sheetTextures = new Set<Texture>();

/** The prefabs, pictures, sounds ... of one part of the program, by path without extension. */
export class Bundle {
  private readonly recipes = new Map<string, Recipe>();
  private readonly makings = new Map<Recipe, Making>();
  private readonly loaded = new Map<Recipe, object>();
  private readonly sheets = new Map<number, Promise<Texture>>();
  /** Those that couldn't be had, and are to come later. */
  private readonly lateSheets = new Map<number, Texture>();

  constructor(
    readonly name: string,
    private readonly index: BundleIndex,
    prefabs: Recipe[],
  ) {
    for (const recipe of [...prefabs, ...readRecipes(index)]) {
      this.recipes.set(`${recipe.type}:${withoutExtension(recipe.key)}`, recipe);
    }
  }

  /** Completes in a later frame, also when the asset is there already or there is none. */
  load<K extends AssetType = AssetType>(
    path: string,
    type: K | null,
    onProgress: Progress | null,
    done: Done<AssetTypes[K]>,
  ): void {
    tellEnd(this.request(path, type, onProgress), done);
  }

  /** Fetches without loading: `get` still gives null, but a later load has everything at hand. */
  preload(path: string, type: AssetType | null, onProgress: Progress | null, done: Done<AssetInfo>): void {
    const fetched = this.makeAll(path, type, onProgress);
    tellEnd(
      fetched.then(() => this.info(path, type)!),
      done,
    );
  }

  /** The loaded asset or null; never loads. */
  get<K extends AssetType = AssetType>(path: string, type: K | null = null): AssetTypes[K] | null {
    for (const recipe of this.at(path, type)) {
      const asset = this.loaded.get(recipe);
      if (asset) return asset as AssetTypes[K];
    }
    return null;
  }

  /** A prefab that has come as a part of another one. */
  keep(path: string, prefab: Prefab): void {
    for (const recipe of this.at(path, 'prefab')) this.loaded.set(recipe, prefab);
  }

  info(path: string, type: AssetType | null = null): AssetInfo | null {
    const recipe = this.at(path, type)[0];
    if (!recipe) return null;
    const dependencies = recipe.sheets.map((sheet) => this.index.sheets[sheet]!.file);
    if (recipe.file) dependencies.push(recipe.file.address);
    return { id: `${this.name}/${recipe.key}`, dependencies };
  }

  /** The same in size as an asset whose pictures can't be had, and blank until they come after all. */
  blank<K extends 'frame' | 'atlas'>(path: string, type: K): AssetTypes[K] | null {
    const frame = (spot: Spot) => new SpriteFrame(this.lateSheet(spot.sheet), spot);
    return (this.at(path, type)[0]?.make(frame, null, (part) => part) ?? null) as AssetTypes[K] | null;
  }

  private lateSheet(at: number): Texture {
    const known = this.lateSheets.get(at);
    if (known) return known;
    const { file, width, height } = this.index.sheets[at]!;
    const texture = new Texture({ width, height, source: null });
    this.lateSheets.set(at, texture);
    fetchLater(texture, file);
    return texture;
  }

  async request<K extends AssetType = AssetType>(
    path: string,
    type: K | null,
    onProgress: Progress | null = null,
  ): Promise<AssetTypes[K]> {
    const made = await this.makeAll(path, type, onProgress);
    for (const [recipe, asset] of made) {
      this.loaded.set(recipe, asset);
      release.set(asset, () => this.drop(recipe, asset));
    }
    return made[0]![1] as AssetTypes[K];
  }

  private at(path: string, type: AssetType | null): Recipe[] {
    const types = type ? [type] : order;
    return types.map((t) => this.recipes.get(`${t}:${path}`)).filter((recipe) => recipe !== undefined);
  }

  private async makeAll(path: string, type: AssetType | null, onProgress: Progress | null) {
    const recipes = this.at(path, type);
    if (recipes.length === 0) throw new Error(`${this.name} has no ${type ?? 'asset'} "${path}"`);
    return Promise.all(
      recipes.map(async (recipe) => {
        const { asset, listeners } = this.making(recipe);
        if (onProgress) listeners?.push(onProgress);
        return [recipe, await asset] as const;
      }),
    );
  }

  /** Joins what is under way. A failure is forgotten, so that the next request tries anew. */
  private making(recipe: Recipe): Making {
    const former = this.makings.get(recipe);
    if (former) return former;
    const listeners: Progress[] = [];
    const making: Making = { asset: this.make(recipe, listeners), listeners };
    this.makings.set(recipe, making);
    making.asset.then(
      () => {
        making.listeners = null;
      },
      () => this.makings.delete(recipe),
    );
    return making;
  }

  private async make(recipe: Recipe, listeners: readonly Progress[]): Promise<object> {
    loadSettings.admit(`${this.name}/${withoutExtension(recipe.key)}`);
    let done = 0;
    let total = 0;
    const count = async <T>(part: Promise<T>): Promise<T> => {
      total++;
      const result = await part;
      done++;
      const now = done;
      // The total as it is when they hear of it: a file that names others has entered those by then.
      for (const listener of listeners) tellLater(() => listener(now, total));
      return result;
    };
    const [file, ...textures] = await Promise.all([
      recipe.file ? count(loadFile(recipe.file.address, recipe.file.kind)) : null,
      ...recipe.sheets.map((sheet) => count(this.sheet(sheet))),
    ]);
    const frame = (spot: Spot) => new SpriteFrame(textures[recipe.sheets.indexOf(spot.sheet)]!, spot);
    return recipe.make(frame, file, count);
  }

  private sheet(at: number): Promise<Texture> {
    const former = this.sheets.get(at);
    if (former) return former;
    const { file } = this.index.sheets[at]!;
    const loading = loadFile(file, 'picture').then(async (picture) => {
      const texture = new Texture(picture as PictureFile, file.slice(file.lastIndexOf('.')));
      await ports.draw?.prepare(texture);
      sheetTextures.add(texture);
      return texture;
    });
    this.sheets.set(at, loading);
    loading.catch(() => this.sheets.delete(at));
    return loading;
  }

  /** A sheet that no other asset lies on goes too. Its memory is free when the last sprite has let go of it. */
  private drop(recipe: Recipe, asset: object): void {
    if (this.loaded.get(recipe) !== asset) return;
    this.loaded.delete(recipe);
    this.makings.delete(recipe);
    for (const sheet of recipe.sheets) {
      if ([...this.makings.keys()].some((other) => other.sheets.includes(sheet))) continue;
      this.sheets.get(sheet)?.then(
        (texture) => sheetTextures.delete(texture),
        () => {}, // whoever waits for it is told
      );
      this.sheets.delete(sheet);
    }
  }
}
