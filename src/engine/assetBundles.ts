import type { SpriteAtlas } from './atlas';
import { Bundle, type Done } from './bundle';
import type { BundleIndex } from './bundleIndex';
import { errors, NoAnswer } from './errors';
import { tryLater } from './late';
import { loadCode, loadFile, loadSettings, tellEnd } from './loads';
import { ports } from './ports';
import { type AssetRef, needsOf, Prefab } from './prefab';
import { type Count, type Recipe, withoutExtension } from './recipes';
import { resources } from './resources';
import type { SpriteFrame } from './spriteFrame';

/** What the program's bundle table says about a bundle. */
export interface BundleSource {
  name: string;
  /** By path without extension. */
  prefabs: Record<string, () => Promise<{ default: Prefab }>>;
  /** The files behind a prefab's code, where the build knows them. */
  scripts?(path: string): readonly string[];
  /** Asked for when the bundle is loaded. */
  index(): BundleIndex;
}

const sources = new Map<string, BundleSource>();
const loaded = new Map<string, Bundle>();

export const bundles = {
  register(source: BundleSource): void {
    sources.set(source.name, source);
  },

  /** Completes in a later frame, also when the bundle is there already. `reload` begins anew. */
  load(name: string, options: { reload?: boolean } | null, done: Done<Bundle>): void {
    tellEnd(open(name, options?.reload), done);
  },

  get(name: string): Bundle | null {
    return loaded.get(name) ?? null;
  },
};

/** A bundle itself is but a list: what lies in it is fetched when it is asked for. */
async function open(name: string, anew = false): Promise<Bundle> {
  const former = loaded.get(name);
  if (former && !anew) return former;
  const source = sources.get(name);
  if (!source) throw new Error(`there is no bundle "${name}"`);
  loadSettings.admit(name);
  const prefabs = Object.keys(source.prefabs).map((path) => prefabRecipe(source, path));
  const bundle = new Bundle(name, source.index(), prefabs);
  loaded.set(name, bundle);
  return bundle;
}

function prefabRecipe(source: BundleSource, path: string): Recipe {
  return {
    type: 'prefab',
    key: `${path}.prefab`,
    sheets: [],
    make: async (_frame, _file, count) => {
      const prefab = await count(runCode(source, path));
      await loadNeeds(prefab, count);
      await keepParts(prefab);
      return prefab;
    },
  };
}

/** By address. What has come once lies in the browser's cache. */
const scripts = new Map<string, Promise<unknown>>();

/** The files first: they end in time, while a hung import would be joined by every later try. */
async function runCode(source: BundleSource, path: string): Promise<Prefab> {
  const files = source.scripts?.(path) ?? [];
  await Promise.all(files.map(fetchScript));
  return (await loadCode(path, source.prefabs[path]!)).default;
}

function fetchScript(file: string): Promise<unknown> {
  const former = scripts.get(file);
  if (former) return former;
  const loading = loadFile(file, 'text');
  scripts.set(file, loading);
  loading.catch(() => scripts.delete(file));
  return loading;
}

/** The parts of a screen have come with it, and are there for whoever asks for one by name. */
async function keepParts({ extras }: Prefab): Promise<void> {
  for (const part of extras) {
    if (!(part instanceof Prefab)) continue;
    const place = resources.locate(`${part.name}.prefab`);
    if (place) (await open(place.bundle)).keep(place.path, part);
    await keepParts(part);
  }
}

/**
 * What a prefab names is loaded with it. A bad file is reported, and the screen opens without it; one that couldn't
 * be fetched now fails the prefab, which may then be tried again.
 */
async function loadNeeds(prefab: Prefab, count: Count, seen = new Set<Prefab>()): Promise<void> {
  if (seen.has(prefab)) return; // prefabs may name each other
  seen.add(prefab);
  await Promise.all(
    needsOf(prefab).map((need) =>
      count(loadNeed(need, count, seen).catch((error) => goWithout(need, error))),
    ),
  );
}

function goWithout(need: AssetRef<object>, error: unknown): void {
  if (error instanceof NoAnswer || need.type === 'prefab') throw error;
  ports.console.error(`the load of "${need.name}"`, error);
  if (need.type === 'frame') need.asset = blankFrame(need.name);
  if (need.type === 'skeleton') need.asset = comesLater(need);
}

function comesLater(need: AssetRef<object>): Promise<object> {
  return new Promise((arrive) =>
    tryLater(async () => {
      await loadNeed(need, (part) => part, new Set());
      arrive(need.asset!);
    }),
  );
}

/** A button without its picture must still have its size, or nobody could touch it. */
function blankFrame(name: string): SpriteFrame | null {
  const { bundle, path, isInAtlas } = resources.locate(name)!;
  const source = loaded.get(bundle);
  if (!source || !isInAtlas) return source?.blank(path, 'frame') ?? null;
  return source.blank(path, 'atlas')?.getSpriteFrame(withoutExtension(name)) ?? null;
}

async function loadNeed(need: AssetRef<object>, count: Count, seen: Set<Prefab>): Promise<void> {
  const place = resources.locate(need.name);
  if (!place) {
    errors.report(new Error(`no asset is called "${need.name}"`), 'the load of a prefab');
    return;
  }
  const { bundle, path, isInAtlas } = place;
  if (need.type === 'prefab') {
    const source = sources.get(bundle);
    if (!source?.prefabs[path]) throw new Error(`${bundle} has no prefab "${path}"`);
    const inner = await runCode(source, path);
    await loadNeeds(inner, count, seen);
    need.asset = inner;
  } else if (isInAtlas && need.type === 'frame') {
    const atlas: SpriteAtlas = await (await open(bundle)).request(path, 'atlas');
    need.asset = atlas.getSpriteFrame(withoutExtension(need.name));
  } else {
    need.asset = await (await open(bundle)).request(path, need.type);
  }
}
