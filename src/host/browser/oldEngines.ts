/**
 * What `lib` in tsconfig.json promises and browsers since 2020 lack: Chromium 80 to 109, Safari before 16. The page and
 * its worker begin with this file.
 */

type List = unknown[];
type Fits = (item: unknown, index: number, list: List) => unknown;

const placeIn = (list: ArrayLike<unknown>, index: number) =>
  Math.trunc(index) + (index < 0 ? list.length : 0);

function at(this: ArrayLike<unknown>, index = 0) {
  return this[placeIn(this, index)];
}

const eachOf = (text: string) => RegExp(text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'g');

const inTexts = {
  at,
  replaceAll(this: string, former: string | RegExp, present: string) {
    return this.replace(typeof former === 'string' ? eachOf(former) : former, present);
  },
};

const inNumbers = {
  at,
  findLastIndex(this: List, fits: Fits) {
    let index = this.length - 1;
    while (index >= 0 && !fits(this[index], index, this)) index--;
    return index;
  },
  findLast(this: List, fits: Fits) {
    return this[this.findLastIndex(fits)];
  },
  toReversed(this: List) {
    return this.slice().reverse();
  },
  toSorted(this: List, compare?: (a: unknown, b: unknown) => number) {
    return this.slice().sort(compare);
  },
  with(this: List, index: number, item: unknown) {
    const copy = this.slice();
    copy[placeIn(this, index)] = item;
    return copy;
  },
};

const inLists = {
  ...inNumbers,
  toSpliced(this: List, ...change: [number, number, ...unknown[]]) {
    const copy = this.slice();
    copy.splice(...change);
    return copy;
  },
};

const inObjects = {
  hasOwn: (owner: object, name: PropertyKey) => Object.getOwnPropertyDescriptor(owner, name) !== undefined,
};

const inGlobals = {
  /** Whatever it is asked for is gone: so nobody counts it, and nothing is kept for good. */
  WeakRef: class {
    deref() {}
  },
};

/** Hidden from `for ... in`, as the browser's own are. */
function complete(target: object, functions: object): void {
  for (const [name, value] of Object.entries(functions)) {
    if (!(name in target)) Object.defineProperty(target, name, { value, writable: true, configurable: true });
  }
}

complete(globalThis, inGlobals);
complete(Object, inObjects);
complete(String.prototype, inTexts);
complete(Array.prototype, inLists);
complete(Object.getPrototypeOf(Uint8Array.prototype), inNumbers);
