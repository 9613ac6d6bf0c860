import type { BundleIndex } from '../engine/bundleIndex';
import { engine } from '../engine/engine';
import { withoutExtension } from '../engine/recipes';
import { resources } from '../engine/resources';

/** Where the file of a name lies. */
export interface ResUnit {
  /** The bundle. */
  readonly name: string;
  /** In the bundle, without extension: files of one base name share it, and the asked type decides. */
  readonly path: string;
  /** The name is a picture inside the atlas at that path. */
  readonly isPlist: boolean;
}

export interface BundleUnit {
  /** Above 1: shared by many screens, so its views are kept for reuse. */
  readonly priority: number;
  /** The bundles that every load of a file of this one brings along. */
  readonly bundleList: readonly string[];
}

/** The further files that an asset consists of, by which it can be asked for too. */
const companions = {
  skeletons: ['.atlas', '.png'],
  fonts: ['.png'],
  atlases: ['.png'],
  sounds: [],
  texts: [],
  pictures: [],
} satisfies Partial<Record<keyof BundleIndex, string[]>>;

const fileName = (path: string) => path.slice(path.lastIndexOf('/') + 1);

/**
 * Every picture, sound, prefab ... goes by its file name, such as "toastView.prefab". The map knows the bundle and
 * the path behind it. A picture of an atlas is named like a file, by its name in the atlas and ".png".
 */
class ResMap {
  /** By file name. A name is known when it has an entry. */
  readonly data = new Map<string, ResUnit>();
  private readonly bundles = new Map<string, BundleUnit>();

  /** Of two files of one name, that of the bundle added last counts. */
  addBundle(name: string, bundle: BundleUnit, prefabs: readonly string[], index?: BundleIndex): void {
    this.bundles.set(name, bundle);
    const add = (file: string, path: string, isPlist = false) =>
      this.data.set(fileName(file), { name, path: withoutExtension(path), isPlist });
    for (const path of prefabs) add(path, path);
    if (!index) return;
    for (const [kind, extensions] of Object.entries(companions)) {
      for (const path of Object.keys(index[kind as keyof typeof companions])) {
        add(path, path);
        for (const extension of extensions) add(withoutExtension(path) + extension, path);
      }
    }
    for (const [path, frames] of Object.entries(index.atlases)) {
      for (const frame of Object.keys(frames)) add(`${frame}.png`, path, true);
    }
  }

  getResUnit(name: string): ResUnit | null {
    const unit = this.data.get(name);
    if (!unit) engine.console.error(`${name} is not exist in res_map!`);
    return unit ?? null;
  }

  getDependBundle(bundle: string): BundleUnit | null {
    return this.bundles.get(bundle) ?? null;
  }

  /** The names of a bundle's files, without the pictures in its atlases. The list is the caller's own. */
  getBundleResList(bundle: string): string[] {
    const names = [];
    for (const [name, unit] of this.data) if (unit.name === bundle && !unit.isPlist) names.push(name);
    return names;
  }
}

export const res_map = new ResMap();

resources.locate = (name) => {
  const unit = res_map.data.get(name);
  return unit ? { bundle: unit.name, path: unit.path, isInAtlas: unit.isPlist } : null;
};
