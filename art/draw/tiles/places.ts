import { TileState } from '../../../src/cards/layout/MahjongLayoutDef';
import { Side } from '../../../src/core/defs/MahjongDef';
import { type Pose, tile, turnedOver } from './body';
import {
  across,
  add,
  away,
  type Camera,
  handCameraAt,
  meldCamera,
  OWN_LYING,
  scale,
  tableCamera,
  up,
  type Vector,
} from './camera';

/** A tile at its place, with the eye that sees it. */
export interface Seen {
  pose: Pose;
  camera: Camera;
  /** The drawing order of its kind: the farthest and lowest first. */
  order?: number;
}

export type Seat = Exclude<Side, Side.SIDE_UNKNOW>;
type BySeat<T> = Readonly<Record<Seat, T>>;
const { SIDE_LEFT, SIDE_OPPOSITE, SIDE_RIGHT, SIDE_BOTTOM } = Side;
const flip = (vector: Vector) => scale(vector, -1);

/** How a lying face is turned. The opposite player's stay upright for us. */
const turned: BySeat<Pick<Pose, 'right' | 'up'>> = {
  [SIDE_LEFT]: { right: flip(away), up: across },
  [SIDE_OPPOSITE]: { right: across, up: away },
  [SIDE_RIGHT]: { right: away, up: flip(across) },
  [SIDE_BOTTOM]: { right: across, up: away },
};

const onCloth = (side: Seat, at: Vector, size = 1): Seen => ({
  pose: { at, ...turned[side], out: up, size },
  camera: tableCamera,
});

/** Slot 1 to 13 of a hand that isn't ours; 0 is the drawn tile, a little apart. */
function handPlace(side: Seat, slot: number): Vector {
  const step = slot === 0 ? -1.5 : slot - 1;
  if (side === SIDE_OPPOSITE) return [step - 6.51, 12.55, 0];
  return side === SIDE_LEFT ? [-11.12, step - 3.53, 0] : [11.12, 7.6 - step, 0];
}

const upright = {
  [SIDE_LEFT]: { out: flip(across), right: flip(away) },
  [SIDE_OPPOSITE]: { out: away, right: flip(across) },
  [SIDE_RIGHT]: { out: across, right: away },
} as const;

function standing(side: Seat, slot: number): Seen {
  if (side === SIDE_BOTTOM) return ownStanding(slot);
  const { out, right } = upright[side];
  const at = add(add(handPlace(side, slot), up, tile.height / 2), out, -tile.depth / 2);
  return { pose: { at, right, up, out }, camera: tableCamera };
}

/** The own tiles lean back, so that their faces are seen from the front. */
const LEAN = (38 * Math.PI) / 180;
const leaning = {
  up: [0, Math.sin(LEAN), Math.cos(LEAN)],
  out: [0, -Math.cos(LEAN), Math.sin(LEAN)],
} as const;

/** From one to the next. */
export const OWN_STEP = 90;

function ownStanding(slot: number): Seen {
  const out: Vector = [...leaning.out];
  return {
    pose: { at: scale(out, -tile.depth / 2), right: across, up: [...leaning.up], out },
    camera: handCameraAt([slot === 0 ? 1235 : 1125 - OWN_STEP * (slot - 1), 660]),
    order: 8 - Math.abs(7 - slot),
  };
}

/** Own melds are seen from above: thick enough that a fourth tile hides nothing of the middle one's side. */
const OWN_DEPTH = 0.76;

function ownLying(x: number, layer = 0): Seen {
  const at: Vector = [(x - 640) / OWN_LYING, 0, (layer - 1) * OWN_DEPTH];
  return {
    pose: { at, ...turned[SIDE_BOTTOM], out: up, depth: OWN_DEPTH },
    camera: meldCamera,
    order: 200 * (layer + 1) + 10 - Math.round(Math.abs(x - 640) / OWN_LYING),
  };
}

/** From a lying hand to what lies between it and the river. */
const BEFORE_HAND = tile.height + 0.04;
const toTable = { [SIDE_LEFT]: 1, [SIDE_RIGHT]: -1, [SIDE_OPPOSITE]: 0 };

/**
 * Lying tiles of the left and right have their outer edge where the standing ones have it. The drawn or winning one lies
 * before the others: at their ends are the own head and name, and standing tiles would hide it.
 */
function lying(side: Seat, slot: number): Seen {
  if (side === SIDE_BOTTOM) return ownLying(slot === 0 ? 1160 : 1052 - OWN_LYING * (slot - 1));
  const isApart = slot === 0 && side !== SIDE_OPPOSITE;
  const inwards = (tile.height - tile.depth) / 2 + (isApart ? BEFORE_HAND : 0);
  return onCloth(side, add(handPlace(side, isApart ? 1 : slot), across, toTable[side] * inwards));
}

/** Melds take the places of the hand from its far end; a fourth tile lies on the middle one. */
function melded(side: Seat, slot: number): Seen {
  const layer = slot < 12 ? 0 : 1;
  const place = layer ? 3 * (slot - 12) + 1 : slot;
  if (side === SIDE_BOTTOM) return ownLying(80 + OWN_LYING * place + 33 * Math.floor(place / 3), layer);
  const { pose, camera } = lying(side, 13 - place);
  return { pose: { ...pose, at: add(pose.at, up, layer * tile.depth) }, camera };
}

/** Discards are a little larger than the tiles of the hands. */
const RIVER = 1.12;
const CLOCK_Y = 0.9;
const toRiver = { [SIDE_LEFT]: 5.98, [SIDE_OPPOSITE]: 2.84, [SIDE_RIGHT]: 5.98, [SIDE_BOTTOM]: 3.54 };

/** Two rows of nine, then the same again on top. */
function discarded(side: Seat, slot: number): Seen {
  const layer = Math.floor(slot / 18);
  let line = Math.floor((slot % 18) / 9);
  // The far row first: a second layer on the near one would hide the faces behind it.
  if (side === SIDE_OPPOSITE && layer > 0) line = 1 - line;
  const place = ((slot % 9) - 4) * RIVER;
  const reach = toRiver[side] + line * (tile.height * RIVER + 0.03);
  const z = layer * tile.depth * RIVER;
  const at: Vector = {
    [SIDE_LEFT]: [-reach, CLOCK_Y - place, z],
    [SIDE_OPPOSITE]: [-place, CLOCK_Y + reach, z],
    [SIDE_RIGHT]: [reach, CLOCK_Y + place, z],
    [SIDE_BOTTOM]: [place, CLOCK_Y - reach, z],
  }[side] as Vector;
  return onCloth(side, at, RIVER);
}

/** Winning tiles lie between a hand and its river. */
function won(side: Seat, slot: number): Seen {
  const at = {
    [SIDE_LEFT]: () => add(lying(SIDE_LEFT, 2 + slot).pose.at, across, BEFORE_HAND),
    [SIDE_OPPOSITE]: () => add(handPlace(SIDE_OPPOSITE, 1 + slot), away, -1.45),
    [SIDE_RIGHT]: () => add(lying(SIDE_RIGHT, 2 + slot).pose.at, across, -BEFORE_HAND),
    [SIDE_BOTTOM]: (): Vector => [7.6 - slot, -6.95, 0],
  }[side]!;
  return onCloth(side, at());
}

interface Kind {
  state: TileState;
  slots: number;
  /** The places that there are; further slots share the last. */
  places?: number;
  at(side: Seat, slot: number): Seen;
}

/** What is seen in each slot. */
export const kinds: readonly Kind[] = [
  { state: TileState.TILE_STATE_STAND, slots: 14, at: standing },
  { state: TileState.TILE_STATE_SHOWGROUP, slots: 20, places: 16, at: melded },
  { state: TileState.TILE_STATE_LAY, slots: 14, at: lying },
  {
    state: TileState.TILE_STATE_COVERED,
    slots: 14,
    at: (side, slot) => {
      // What the others draw stands beside their covered row.
      if (slot === 0 && side !== SIDE_BOTTOM) return standing(side, slot);
      const seen = lying(side, slot);
      return { ...seen, pose: turnedOver(seen.pose) };
    },
  },
  { state: TileState.TILE_STATE_DISCARD, slots: 40, places: 36, at: discarded },
  { state: TileState.TILE_STATE_HU, slots: 6, at: won },
];
