import { TileState } from '../../../src/cards/layout/MahjongLayoutDef';
import type { TileEntry, TileLayoutFile } from '../../../src/cards/layout/TileLayoutMgr';
import { Side } from '../../../src/core/defs/MahjongDef';
import { type BodyFrame, bodyFrame } from '../../../src/games/mahjong/view/tiles/bodyFrame';
import { boxOf, drawBody, drawShadow, faceMiddle, type Material, SHADOW, turnedOver } from './body';
import { add, type Point, tableCamera, type Vector } from './camera';
import { face } from './faces';
import { kinds, OWN_STEP, type Seat, type Seen } from './places';

/**
 * The pictures of the bodies and the file that places them, from the same table: what the client asks for is drawn as
 * it is seen at the first place that asks for it.
 */

interface Slot {
  state: TileState;
  side: Seat;
  slot: number;
  seen: Seen;
  body: BodyFrame;
}

const sides: Seat[] = [Side.SIDE_LEFT, Side.SIDE_OPPOSITE, Side.SIDE_RIGHT, Side.SIDE_BOTTOM];

const slots: Slot[] = kinds.flatMap((kind) =>
  sides.flatMap((side) =>
    Array.from({ length: kind.slots }, (_, slot) => {
      const place = Math.min(slot, (kind.places ?? kind.slots) - 1);
      const body = bodyFrame({ state: kind.state, side, number: place + 1, isDrawStage: true })!;
      return { state: kind.state, side, slot, seen: kind.at(side, place), body };
    }),
  ),
);

/** A concealed kong lies face down, but for its fourth tile. */
const hidden: Slot[] = slots
  .filter(({ state, slot }) => state === TileState.TILE_STATE_SHOWGROUP && slot < 12)
  .map((slot) => ({
    ...slot,
    seen: { ...slot.seen, pose: turnedOver(slot.seen.pose) },
    body: bodyFrame({ ...slot, number: slot.slot + 1, isDrawStage: false, isBack: true })!,
  }));

/** Where each picture is seen first. */
const frames = new Map<string, Slot>();
for (const slot of [...hidden, ...slots]) if (!frames.has(slot.body.name)) frames.set(slot.body.name, slot);

export interface BodyPicture {
  name: string;
  width: number;
  height: number;
  draw(back: Material): string;
}

/** The middle of the body is the middle of the picture. */
export const bodies: BodyPicture[] = [...frames].map(([name, { seen, body }]) => {
  const { pose, camera } = seen;
  const box = boxOf(pose, camera);
  const shadow = camera === tableCamera ? SHADOW : 0;
  // The own tiles are touched by their pictures: no gap may be left between them.
  const width = Math.max(2 * Math.ceil(box.width / 2 + 0.5), name === 'bottom_stand.png' ? OWN_STEP : 0);
  const height = 2 * Math.ceil(box.height / 2 + 0.5 + shadow);
  const fromMiddle = (point: Vector): Point => {
    const [x, y] = camera(point);
    return [x - box.x, y - box.y];
  };
  const draw = (back: Material) =>
    `<g transform="translate(${width / 2} ${height / 2})${body.isMirrored ? ' scale(-1 1)' : ''}">${shadow ? drawShadow(pose, fromMiddle) : ''}${drawBody(pose, fromMiddle, back)}</g>`;
  return { name, width, height, draw };
});

const round = (value: number, digits = 1) => Number(value.toFixed(digits)) + 0;
const degrees = (tangent: number) => round((Math.atan(tangent) * 180) / Math.PI);

/** How much of a tile the box of a face covers: a lying face is drawn a little longer than the slant would make it. */
const cover = { standing: [0.94, 1.18], lying: [0.9, 1.25] } as const;

type FaceFields = Pick<TileEntry, 'r' | 'scx' | 'scy' | 'skx' | 'sky' | 'ox' | 'oy'>;
const noFace: FaceFields = { r: 0, scx: 0, scy: 0, skx: 0, sky: 0, ox: 0, oy: 0 };

/** Lays a face onto its tile with what a node can do: turn, scale and skew. */
function faceFields({ side, seen: { pose, camera } }: Slot, size: number): FaceFields {
  const middle = faceMiddle(pose);
  const [wide, high] = cover[pose.out[2] === 1 ? 'lying' : 'standing'];
  const box = boxOf(pose, camera);
  /** On the screen, y up, for a unit of the face along one of its edges. */
  const along = (axis: Vector, units: number): Point => {
    const half = units * (pose.size ?? 1) * 0.5;
    const [from, to] = [camera(add(middle, axis, -half)), camera(add(middle, axis, half))];
    return [(to[0] - from[0]) / size, (from[1] - to[1]) / size];
  };
  const [rx, ry] = along(pose.right, wide).map((length) => length / face.width) as Point;
  const [ux, uy] = along(pose.up, high).map((length) => length / face.height) as Point;
  const [x, y] = camera(middle);
  const place = { ox: round((x - box.x) / size), oy: round((box.y - y) / size) };
  if (side === Side.SIDE_LEFT)
    return { ...place, r: 90, scx: round(-ry, 3), scy: round(ux, 3), skx: 0, sky: degrees(rx / ux) };
  if (side === Side.SIDE_RIGHT)
    return { ...place, r: -90, scx: round(ry, 3), scy: round(-ux, 3), skx: 0, sky: degrees(rx / ux) };
  return { ...place, r: 0, scx: round(rx, 3), scy: round(uy, 3), skx: degrees(ux / rx), sky: 0 };
}

const isFaceSeen = ({ state, side }: Slot) =>
  state !== TileState.TILE_STATE_COVERED &&
  (state !== TileState.TILE_STATE_STAND || side === Side.SIDE_BOTTOM);

/** On the cloth: farther things first. */
const depth = ({ seen: { pose } }: Slot) => -pose.at[1] * 10 + pose.at[2] * 60 - Math.abs(pose.at[0]) * 0.1;
const orders = new Map(
  slots
    .filter(({ seen }) => seen.order === undefined)
    .sort((a, b) => depth(a) - depth(b))
    .map((slot, i) => [slot, i + 1]),
);

function entryOf(slot: Slot): TileEntry {
  const { seen, body } = slot;
  const box = boxOf(seen.pose, seen.camera);
  const first = frames.get(body.name)!.seen;
  const sc = round(box.width / boxOf(first.pose, first.camera).width, 3);
  return {
    x: round(box.x),
    y: round(720 - box.y),
    sc,
    z: orders.get(slot) ?? 400 + seen.order!,
    fi: Number(body.name.match(/\d+/)?.[0] ?? 0) || null,
    flip: body.isMirrored ? -1 : 1,
    ...(isFaceSeen(slot) ? faceFields(slot, sc) : noFace),
  };
}

/** What the client reads as "mahjongTileConfig.json". */
export function tileLayout(): TileLayoutFile {
  const file: Record<string, Record<string, TileEntry>> = {};
  for (const slot of slots) {
    file[slot.state] ??= {};
    file[slot.state]![slot.slot + 100 * slot.side] = entryOf(slot);
  }
  return file;
}
