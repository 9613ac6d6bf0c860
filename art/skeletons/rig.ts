import type { Recipe } from '../recipe';
import { eases, type Key } from './motion';

/** A joint of a skeleton, and the picture that hangs on it. Those later in the list lie in front. */
export interface Part {
  /** The part whose joint carries this one; none stands on the skeleton's own origin. */
  on?: string;
  /** Where the joint lies from that one, y up, and how it is turned, in degrees counterclockwise. */
  x?: number;
  y?: number;
  turn?: number;
  size?: number;
  picture?: Recipe;
  /** The point of the picture that lies on the joint, from its upper left corner; its middle otherwise. */
  pin?: [x: number, y: number];
  /** How much larger than drawn the picture is shown. */
  zoom?: number;
  /** How much of it is seen at rest, from 0 to 1. */
  alpha?: number;
  /** Adds its light to what lies behind. */
  isLight?: boolean;
  /** Further pictures that animations can show here, under the names of the recipes. */
  looks?: Recipe[];
  /** What it shows in place of its picture when the skeleton wears the skin of that name. */
  skins?: Record<string, Recipe>;
}

/** Lengths and angles count from rest, sizes multiply it; `alpha` runs from 0 to 1. */
export interface Motion {
  x?: Key[];
  y?: Key[];
  turn?: Key[];
  /** Wide and high alike. */
  size?: Key[];
  wide?: Key[];
  high?: Key[];
  alpha?: Key[];
  /** Which picture shows from when. */
  look?: [time: number, picture: Recipe][];
}

export interface Animation {
  moves: Record<string, Motion>;
  /** What the client is told, by name, and when. */
  events?: Record<string, number>;
}

export interface Skeleton {
  parts: Record<string, Part>;
  animations: Record<string, Animation>;
}

type Channel = Exclude<keyof Motion, 'look'>;

/** The timelines that a channel fills, and their value at rest. */
const channels: Record<Channel, { timelines: string[]; rest: number }> = {
  x: { timelines: ['translatex'], rest: 0 },
  y: { timelines: ['translatey'], rest: 0 },
  turn: { timelines: ['rotate'], rest: 0 },
  size: { timelines: ['scalex', 'scaley'], rest: 1 },
  wide: { timelines: ['scalex'], rest: 1 },
  high: { timelines: ['scaley'], rest: 1 },
  alpha: { timelines: ['alpha'], rest: 1 },
};

export const pictureName = (recipe: Recipe) => recipe.name.replace(/\.\w+$/, '');

/** Hangs all that stood on the skeleton's own origin on one of its parts. */
export const standOn = (carrier: string, parts: Record<string, Part>): Record<string, Part> =>
  Object.fromEntries(Object.entries(parts).map(([name, part]) => [name, { on: carrier, ...part }]));

/** All pictures that the skeleton can show. */
export const picturesOf = ({ parts }: Skeleton): Recipe[] => [
  ...new Set(
    Object.values(parts).flatMap(({ picture, looks = [], skins = {} }) =>
      picture ? [picture, ...looks, ...Object.values(skins)] : [],
    ),
  ),
];

/** The skeleton as the file that its runtime reads. */
export function writeSkeleton({ parts, animations }: Skeleton): string {
  const shown = Object.entries(parts).filter(([, part]) => part.picture);
  const moved = movedChannels(Object.values(animations));
  const names = new Set(Object.values(animations).flatMap(({ events = {} }) => Object.keys(events)));
  return JSON.stringify({
    skeleton: { spine: '4.3' },
    bones: [{ name: 'root' }, ...fromRoot(parts).map((name) => writeBone(name, parts[name]!))],
    slots: shown.map(([name, { picture, alpha = 1, isLight }]) => ({
      name,
      bone: name,
      attachment: pictureName(picture!),
      color: alpha < 1 ? `ffffff${hex(alpha)}` : undefined,
      blend: isLight ? 'additive' : undefined,
    })),
    skins: [
      { name: 'default', attachments: Object.fromEntries(shown.map(writeAttachments)) },
      ...writeSkins(parts),
    ],
    events: Object.fromEntries([...names].map((name) => [name, {}])),
    animations: Object.fromEntries(
      Object.entries(animations).map(([name, animation]) => [name, writeAnimation(animation, moved, parts)]),
    ),
  });
}

/** The names in an order in which each comes after the one it hangs on. */
function fromRoot(parts: Record<string, Part>): string[] {
  const order = new Set<string>();
  const add = (name: string) => {
    const part = parts[name];
    if (!part) throw new Error(`No part "${name}"`);
    if (part.on) add(part.on);
    order.add(name);
  };
  for (const name of Object.keys(parts)) add(name);
  return [...order];
}

const writeBone = (name: string, { on = 'root', x, y, turn, size }: Part) => ({
  name,
  parent: on,
  x,
  y,
  rotation: turn,
  scaleX: size,
  scaleY: size,
});

function writeAttachments([name, { picture, looks = [], pin, zoom = 1 }]: [string, Part]) {
  const attachments = [picture!, ...looks].map((recipe) => {
    const { width, height } = recipe;
    const [px, py] = pin ?? [width / 2, height / 2];
    const place = { x: round((width / 2 - px) * zoom), y: round((py - height / 2) * zoom) };
    return [pictureName(recipe), { ...place, width: width * zoom, height: height * zoom }];
  });
  return [name, Object.fromEntries(attachments)];
}

function writeSkins(parts: Record<string, Part>) {
  const wearers = Object.entries(parts).filter(([, part]) => part.skins);
  const names = new Set(wearers.flatMap(([, part]) => Object.keys(part.skins!)));
  return [...names].map((skin) => ({
    name: skin,
    attachments: Object.fromEntries(
      wearers.flatMap(([name, { picture, skins, zoom = 1 }]) => {
        const worn = skins![skin];
        if (!worn) return [];
        const size = { width: worn.width * zoom, height: worn.height * zoom };
        return [[name, { [pictureName(picture!)]: { path: pictureName(worn), ...size } }]];
      }),
    ),
  }));
}

/** Every channel of a part that some animation moves. */
function movedChannels(animations: Animation[]): Map<string, Set<keyof Motion>> {
  const moved = new Map<string, Set<keyof Motion>>();
  for (const { moves } of animations) {
    for (const [name, motion] of Object.entries(moves)) {
      const keys = Object.keys(motion).flatMap((key) => (key === 'size' ? ['wide', 'high'] : [key]));
      moved.set(name, new Set([...(moved.get(name) ?? []), ...(keys as (keyof Motion)[])]));
    }
  }
  return moved;
}

/** Sets what other animations move back to its rest, so that each looks the same whatever was played before. */
function writeAnimation(
  { moves, events = {} }: Animation,
  moved: Map<string, Set<keyof Motion>>,
  parts: Record<string, Part>,
) {
  const bones: Record<string, object> = {};
  const slots: Record<string, object> = {};
  for (const [name, keys] of moved) {
    const part = parts[name];
    if (!part) throw new Error(`No part "${name}"`);
    const motion = moves[name] ?? {};
    const bone: Record<string, object> = {};
    const slot: Record<string, object> = {};
    // Where nothing is seen it doesn't matter how it stands.
    const isUnseen = part.alpha === 0 && !moves[name];
    for (const key of isUnseen ? (['alpha'] as const) : keys) {
      if (key === 'look') {
        const look = motion.look ?? [[0, part.picture!]];
        slot.attachment = look.map(([time, recipe]) => ({ time: round(time), name: pictureName(recipe) }));
        continue;
      }
      const { timelines, rest } = channels[key];
      const own = motion[key] ?? (key === 'wide' || key === 'high' ? motion.size : undefined);
      const values = writeKeys(own ?? [[0, key === 'alpha' ? (part.alpha ?? rest) : rest]]);
      for (const timeline of timelines) (key === 'alpha' ? slot : bone)[timeline] = values;
    }
    if (Object.keys(bone).length > 0) bones[name] = bone;
    if (Object.keys(slot).length > 0) slots[name] = slot;
  }
  const told = Object.entries(events).map(([name, time]) => ({ time, name }));
  return { bones, slots, events: told.length > 0 ? told : undefined };
}

/** Where two stretches join, the key that ends one and that which begins the next are the same. */
function writeKeys(keys: readonly Key[]) {
  const own = keys.filter((key, i) => i === 0 || key[0] > keys[i - 1]![0] + 1e-6);
  return own.map(([time, value], i) => {
    const next = own[i + 1];
    return { time: round(time), value: round(value), curve: next && writeCurve([time, value], next) };
  });
}

/** A curve belongs to the key it begins at, with its control points in seconds and values. */
function writeCurve([time, value]: Key, [nextTime, nextValue, way = 'soft']: Key) {
  const seconds = nextTime - time;
  if (typeof way === 'object') {
    const third = seconds / 3;
    return [time + third, value + way.from * third, nextTime - third, nextValue - way.to * third].map(round);
  }
  const ease = eases[way];
  if (!ease) return 'stepped';
  if (value === nextValue) return undefined;
  const [x1, y1, x2, y2] = ease;
  const rise = nextValue - value;
  return [time + x1 * seconds, value + y1 * rise, time + x2 * seconds, value + y2 * rise].map(round);
}

const round = (value: number) => +value.toPrecision(4);

const hex = (share: number) =>
  Math.round(share * 255)
    .toString(16)
    .padStart(2, '0');
