import { groupBy, sum } from 'es-toolkit';
import type { AssetType } from '../engine/assetTypes';
import type { Done, Progress } from '../engine/bundle';
import { engine } from '../engine/engine';
import { guard, NoAnswer } from '../engine/errors';
import { tellLater } from '../engine/loads';
import type { AssetManager } from './AssetManager';
import { forgetDownloads } from './downloads';
import type { Poolable } from './pools/Pool';
import { type ResUnit, res_map } from './res_map';

const RETRIES = 3;

export interface LoadOrder {
  /** File names, as the resource map knows them. */
  names: readonly string[];
  type: AssetType | null;
  /** Fetch only: nothing is made of the files yet. */
  isPreload: boolean;
  /** Gets the share that is done, and 1. */
  onProgress?: Progress | null;
  /** Gets the asset itself for one name, else all of them in the order in which they arrived. */
  onComplete?: Done<unknown> | null;
  /** Called in place of `onComplete` after the last failure. */
  onGiveUp?: (() => void) | null;
}

/**
 * One load of files by name: first the bundles that hold them, with those they depend on, then the files. When
 * anything fails, all of it is asked for again; what was loaded before answers at once. The engine sees to the pauses.
 */
export class RequestItem implements Poolable {
  private owner!: AssetManager;
  private order!: LoadOrder;
  private files: ResUnit[] = [];
  private retries = 0;
  private isRecycled = false;

  start(owner: AssetManager, order: LoadOrder): void {
    this.owner = owner;
    this.order = order;
    const units = order.names.map((name) => res_map.getResUnit(name));
    const unknown = order.names.filter((_, i) => !units[i]);
    if (unknown.length > 0) {
      tellLater(() => this.end(new Error(`no file is called ${unknown.join(', ')}`), null));
    } else if (units.length === 0) {
      tellLater(() => this.end(null, []));
    } else {
      this.files = Object.values(groupBy(units as ResUnit[], (unit) => unit.name)).flat();
      this.loadBundles();
    }
  }

  private loadBundles(): void {
    const isLastAttempt = this.retries === RETRIES;
    if (isLastAttempt) forgetDownloads(this.files, this.order.type);
    const names = this.files.flatMap(({ name }) => [name, ...res_map.getDependBundle(name)!.bundleList]);
    askAll(
      [...new Set(names)],
      (name, done) => {
        const answer: typeof done = (error, bundle) => {
          if (error) engine.console.error(`${name}: ${error.message}`);
          done(error, bundle);
        };
        this.owner.loadBundle(name, answer, { reload: isLastAttempt });
      },
      (error) => (error ? this.endAttempt(error, []) : this.loadFiles()),
    );
  }

  private loadFiles(): void {
    const { files, order } = this;
    const { type, isPreload } = order;
    const tell = (share: number) => guard('the progress of a load', () => order.onProgress?.(share, 1));
    const shares = Object.fromEntries(files.map((file) => [file.name, 0]));
    let loaded = 0;
    askAll(
      files,
      ({ name, path }, done) => {
        const onProgress: Progress = (finished, total) => {
          if (files.length > 2) return; // one step a file is enough
          shares[name] = finished / total;
          tell(sum(Object.values(shares)) / Object.keys(shares).length);
        };
        const answer: Done<unknown> = (error, asset) => {
          if (!error) tell(++loaded / files.length);
          else if (!isPreload) engine.console.error(`${path}: ${error.message}`);
          done(error, asset);
        };
        const bundle = this.owner.getBundle(name)!;
        if (isPreload) bundle.preload(path, type, onProgress, answer);
        else bundle.load(path, type, onProgress, answer);
      },
      (error, assets) => this.endAttempt(error, assets),
    );
  }

  private endAttempt(error: Error | null, assets: unknown[]): void {
    if (error && this.retries < RETRIES) {
      // Of a file that came but is no good, only a new copy can help.
      this.retries = error instanceof NoAnswer ? this.retries + 1 : RETRIES;
      this.loadBundles();
    } else {
      this.end(error, assets.length > 1 ? assets : assets[0]);
    }
  }

  private end(error: Error | null, result: unknown): void {
    const { onComplete, onGiveUp } = this.order;
    try {
      if (error && onGiveUp) onGiveUp();
      else onComplete?.(error, error ? null : result);
    } finally {
      this.owner.recycleRequestItem(this);
    }
  }

  getIsRecycled(): boolean {
    return this.isRecycled;
  }

  setIsRecycled(isRecycled: boolean): void {
    this.isRecycled = isRecycled;
  }

  /** Lets go of the caller's functions. */
  onRecycled(): void {
    this.order = { names: [], type: null, isPreload: false };
    this.files = [];
    this.retries = 0;
  }
}

/** Asks for all at once, and ends when every answer is in: with an error if one failed. */
function askAll<T, R>(
  items: readonly T[],
  ask: (item: T, done: Done<R>) => void,
  end: (error: Error | null, results: R[]) => void,
): void {
  const results: R[] = [];
  let missing = items.length;
  let failure: Error | null = null;
  for (const item of items) {
    ask(item, (error, result) => {
      if (error) failure = error;
      else results.push(result as R);
      if (--missing === 0) end(failure, results);
    });
  }
}
