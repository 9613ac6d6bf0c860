import { mapValues } from 'es-toolkit';

type Table<T> = Record<string, T>;

/** One moment of a timeline. Beside these it has its numbers, by names. */
interface Key {
  time?: number;
  curve?: 'stepped' | number | number[];
  c2?: number;
  c3?: number;
  c4?: number;
  [field: string]: unknown;
}

type Timelines = Table<Key[]>;

interface Animation extends Table<unknown> {
  slots?: Table<Timelines>;
  bones?: Table<Timelines>;
  ik?: Timelines;
  transform?: Timelines;
  path?: Table<Timelines>;
  paths?: Table<Timelines>;
  deform?: Table<Table<Timelines>>;
  attachments?: unknown;
}

interface Constraint extends Table<unknown> {
  order?: number;
}

interface Skin extends Table<unknown> {
  attachments?: Table<Table<Table<unknown>>>;
}

export interface OlderSkeleton extends Table<unknown> {
  skeleton: { spine: string };
  bones: Table<unknown>[];
  ik?: Constraint[];
  transform?: Constraint[];
  path?: Constraint[];
  physics?: Constraint[];
  skins?: Skin[] | Table<Skin['attachments']>;
  animations?: Table<Animation>;
}

/** Rewrites what an older editor has exported (3.5 to 4.2) in the form that the runtime reads. */
export function modernise(old: OlderSkeleton): object {
  const { ik = [], transform = [], path = [], physics = [], skins = [], animations = {}, ...rest } = old;
  const constraints = [
    ...ik.map(({ uniform, ...one }) => ({ type: 'ik', scaleY: uniform ? 'uniform' : undefined, ...one })),
    ...transform.map(readTransform),
    ...path.map(({ target, rotateMix, translateMix, ...one }) => {
      return { type: 'path', slot: target, mixRotate: rotateMix, mixX: translateMix, ...one };
    }),
    ...physics.map((one) => ({ type: 'physics', ...one })),
  ] as Constraint[];
  const isThree = old.skeleton.spine.startsWith('3.');
  return {
    ...rest,
    bones: old.bones.map(({ transform: inherit, ...bone }) => ({ inherit, ...bone })),
    constraints: constraints.sort((a, b) => (a.order ?? 0) - (b.order ?? 0)),
    // Up to 3.7 they were a table.
    skins: (Array.isArray(skins)
      ? skins
      : Object.entries(skins).map(([name, attachments]): Skin => ({ name, attachments }))
    ).map((skin) => ({ ...skin, attachments: mapValues(skin.attachments ?? {}, linkMeshes) })),
    animations: mapValues(animations, (one) => newPlaces(isThree ? newCurves(one) : one)),
  };
}

/** Each property of the bones follows the same one of the target. */
function readTransform(one: Constraint): object {
  const { target, local, relative, rotateMix, translateMix, scaleMix, shearMix, ...rest } = one;
  const properties = ['rotate', 'x', 'y', 'scaleX', 'scaleY', 'shearY'];
  return {
    type: 'transform',
    ...{ source: target, localSource: local, localTarget: local, additive: relative },
    ...{ mixRotate: rotateMix, mixX: translateMix, mixScaleX: scaleMix, mixShearY: shearMix },
    ...rest,
    properties: Object.fromEntries(properties.map((name) => [name, { to: { [name]: {} } }])),
  };
}

/** A mesh that is linked to another one has other words for it now. */
const linkMeshes = (slot: Table<Table<unknown>>) =>
  mapValues(slot, ({ parent, deform, ...attachment }) =>
    parent === undefined ? attachment : { source: parent, timelines: deform, ...attachment },
  );

/** Changes of meshes had a place of their own up to 4.0, and heights were scaled like widths up to 4.2. */
function newPlaces({ deform = {}, attachments, transform = {}, ...animation }: Animation): object {
  return {
    ...animation,
    attachments:
      attachments ??
      mapValues(deform, (skin) => mapValues(skin, (slot) => mapValues(slot, (keys) => ({ deform: keys })))),
    transform: mapValues(transform, (keys) => keys.map((key) => ({ mixScaleY: key.mixScaleX, ...key }))),
  };
}

type Fields = [name: string, otherwise: number][];

const xy = (otherwise: number): Fields => [
  ['x', otherwise],
  ['y', otherwise],
];
const mixes: Table<string> = {
  rotateMix: 'mixRotate',
  translateMix: 'mixX',
  scaleMix: 'mixScaleX',
  shearMix: 'mixShearY',
};
/** One number stands for both directions, each of which has its own curve. */
const transformMixes = ['mixRotate', 'mixX', 'mixX', 'mixScaleX', 'mixScaleX', 'mixShearY'];
const all = (names: string[]): Fields => names.map((name) => [name, 1]);

/** Up to 3.8 a curve was the same for all numbers of a key, and ran from 0 to 1. */
function newCurves(animation: Animation): Animation {
  const {
    slots = {},
    bones = {},
    ik = {},
    transform = {},
    paths = {},
    path = paths,
    deform = {},
    ...rest
  } = animation;
  return {
    ...rest,
    slots: mapValues(slots, (timelines) => {
      const { attachment = [], color = [], twoColor = [] } = timelines;
      const tint = (key: Key) => [...sharesOf(key.light), ...sharesOf(key.dark)];
      return filled({
        attachment,
        rgba: bend(color, (key) => sharesOf(key.color)),
        rgba2: bend(twoColor, tint),
      });
    }),
    bones: mapValues(bones, ({ rotate = [], translate = [], scale = [], shear = [] }) =>
      filled({
        rotate: bend(unwind(rotate), numbers([['value', 0]])),
        translate: bend(translate, numbers(xy(0))),
        scale: bend(scale, numbers(xy(1))),
        shear: bend(shear, numbers(xy(0))),
      }),
    ),
    ik: mapValues(ik, (keys) =>
      bend(
        keys,
        numbers([
          ['mix', 1],
          ['softness', 0],
        ]),
      ),
    ),
    transform: mapValues(transform, (keys) => bend(rename(keys, mixes), numbers(all(transformMixes)))),
    path: mapValues(path, (timelines) =>
      mapValues(timelines, (keys, name) =>
        name === 'mix'
          ? bend(rename(keys, mixes), numbers(all(['mixRotate', 'mixX', 'mixX'])))
          : bend(rename(keys, { [name]: 'value' }), numbers([['value', 0]])),
      ),
    ),
    // From the one shape to the next.
    deform: mapValues(deform, (skin) =>
      mapValues(skin, (slot) =>
        mapValues(slot, (keys) =>
          bend(
            keys,
            () => [0],
            () => [1],
          ),
        ),
      ),
    ),
  };
}

const filled = (timelines: Timelines): Timelines =>
  Object.fromEntries(Object.entries(timelines).filter(([, keys]) => keys.length > 0));

/** Turns took the shorter way round. */
function unwind(keys: Key[]): Key[] {
  let value = 0;
  return keys.map(({ angle, ...key }) => {
    const turn = Number(angle ?? 0) - value;
    value += turn - Math.round(turn / 360) * 360;
    return { ...key, value };
  });
}

const rename = (keys: Key[], names: Table<string>): Key[] =>
  keys.map((key) =>
    Object.fromEntries(Object.entries(key).map(([name, value]) => [names[name] ?? name, value])),
  );

const numbers = (fields: Fields) => (key: Key) =>
  fields.map(([name, otherwise]) => Number(key[name] ?? otherwise));

/** Writes each curve out for all the numbers of its key, in seconds and values. */
function bend(keys: Key[], from: (key: Key) => number[], to = from): Key[] {
  return keys.map(({ curve, c2 = 0, c3 = 1, c4 = 1, ...key }, i) => {
    const next = keys[i + 1];
    if (curve === undefined || !next) return key;
    if (curve === 'stepped') return { ...key, curve };
    const [x1 = 0, y1 = 0, x2 = 1, y2 = 1] = Array.isArray(curve) ? curve : [curve, c2, c3, c4];
    const time = key.time ?? 0;
    const seconds = (next.time ?? 0) - time;
    const ends = to(next);
    const points = from(key).flatMap((start, k) => {
      const way = ends[k]! - start;
      return [time + x1 * seconds, start + y1 * way, time + x2 * seconds, start + y2 * way];
    });
    return { ...key, curve: points };
  });
}

/** Of "ff8000cc", from 0 to 1. */
const sharesOf = (color: unknown) =>
  (String(color).match(/../g) ?? []).map((part) => Number.parseInt(part, 16) / 255);
