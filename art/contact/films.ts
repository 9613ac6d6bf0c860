/*
 * Lays out a film strip for the skeletons of one bundle, a labelled row of eight moments for each
 * animation. One rig is played forward per animation, and what its slots show at each moment is
 * kept as plain numbers. These become picture marks in the skeleton's own coordinates, which are
 * measured over the whole row, then shrunk and moved into their cells. The finished marks go
 * straight into `stage.marks`, since their matrices already count from the upper left corner and
 * need no conversion by `Stage`.
 */
import { BlendMode, RegionAttachment } from '@esotericsoftware/spine-core';
import type { BundleIndex } from '../../src/engine/bundleIndex';
import { SkeletonData } from '../../src/engine/skeletonData';
import { SpriteFrame } from '../../src/engine/spriteFrame';
import { Texture } from '../../src/engine/texture';
import { artIndex } from '..';
import { readSkeleton } from '../skeletons';
import { color } from '../theme';
import { type Mark, type Matrix, Stage } from './stage';

/**
 * Must be at least 2, because `pose` divides the run into FRAMES - 1 steps.
 */
const FRAMES = 8;
const CELL = { width: 320, height: 230 };
const LABEL = 24;
/**
 * One picture stands in for all regions: the rig is only posed here, and the pixels come from the
 * sheets in `develop`.
 */
const blank = new SpriteFrame(new Texture({ width: 8, height: 8, source: null }));

type Entry = BundleIndex['skeletons'][string];
type Picture = Extract<Mark, { kind: 'picture' }>;

/** Every animation of a bundle's skeletons, a row each: pictures taken at even distances over its run. */
export function filmSheet(bundle: string): Stage | null {
  const { skeletons, sheets } = artIndex[bundle]!;
  const films = Object.values(skeletons).flatMap((entry) => {
    const pictures = Object.fromEntries(Object.keys(entry.regions).map((name) => [name, blank]));
    const data = new SkeletonData(entry.data, readSkeleton(entry.data)!, pictures);
    return data.animations.map((animation) => ({ entry, data, animation }));
  });
  if (films.length === 0) return null;
  const stage = new Stage(FRAMES * CELL.width, films.length * (CELL.height + LABEL), '#1a6a5a');
  for (const [row, { entry, data, animation }] of films.entries()) {
    const top = row * (CELL.height + LABEL);
    const { duration } = data.spine.findAnimation(animation)!;
    const name = `${entry.data.replace('.json', '')} ${animation}, ${duration.toFixed(2)} s`;
    stage.text(name, 8 - stage.width / 2, stage.height / 2 - top - LABEL / 2, {
      size: 16,
      align: 'left',
      fill: color.lamp,
    });
    const frames = pose(data, animation, duration).map((slots) =>
      slots.map((slot) => develop(slot, entry, sheets)),
    );
    const corners = frames.flatMap((marks) => marks.flatMap(cornersOf));
    const [left, right] = span(corners.map(([x]) => x));
    const [upper, lower] = span(corners.map(([, y]) => y));
    // Shrinks but never enlarges, and leaves 3 units free at either side. A row 628 wide and 230
    // high gets min(1, 314 / 628, 1) = 0.5. The bounds cover all eight frames, so movement from
    // one frame to the next stays visible.
    const zoom = Math.min(1, (CELL.width - 6) / (right - left), CELL.height / (lower - upper));
    for (const [i, marks] of frames.entries()) {
      // Puts the middle of the bounds on the middle of the cell: from -100 to 300 at zoom 0.5, the
      // first cell gets 160 - 50 = 110, and the row's bounds run from 60 to 260.
      const x = (i + 0.5) * CELL.width - (zoom * (left + right)) / 2;
      const y = top + LABEL + CELL.height / 2 - (zoom * (upper + lower)) / 2;
      for (const mark of marks) {
        const [a, b, c, d, dx, dy] = mark.matrix!;
        const matrix: Matrix = [a * zoom, b * zoom, c * zoom, d * zoom, dx * zoom + x, dy * zoom + y];
        stage.marks.push({ ...mark, matrix });
      }
    }
  }
  return stage;
}

const span = (values: number[]) => [Math.min(...values), Math.max(...values)] as const;

type Slot = ReturnType<SkeletonData['createRig']>['skeleton']['slots'][number];
interface Shown {
  name: string;
  place: RegionAttachment;
  matrix: Matrix;
  opacity: number;
  isLight: boolean;
}

/** What is seen at each of the moments, from behind to front. */
function pose(data: SkeletonData, animation: string, duration: number): Shown[][] {
  const rig = data.createRig(() => {});
  rig.state.setAnimation(0, animation, false);
  return Array.from({ length: FRAMES }, (_, i) => {
    // The rig moves on by a step, not to a time. The first step is 0; the others stop a little
    // short, so that seven of them end just before the run does: 1.4 s gives 7 x 0.1999 = 1.3993.
    rig.advance(i && duration / (FRAMES - 1) - 1e-4);
    return rig.skeleton.slots.flatMap(shownOn);
  });
}

/**
 * Gives one entry or none, for `flatMap`. Empty slots, attachments other than regions and slots
 * under 2% opacity are left out, so they don't widen the bounds either.
 */
function shownOn({ data, bone, pose }: Slot): Shown[] {
  const { a, b, c, d, worldX, worldY } = bone.appliedPose;
  const place = pose.attachment;
  if (!(place instanceof RegionAttachment) || pose.color.a < 0.02) return [];
  return [
    {
      name: place.name,
      place,
      // The skeleton counts y upwards, a canvas downwards.
      matrix: [a, -c, -b, d, worldX, -worldY],
      opacity: pose.color.a,
      isLight: data.blendMode === BlendMode.Additive,
    },
  ];
}

/**
 * The attachment's place is its middle with y up; a mark wants the upper left corner with y down.
 * A region of 40 x 30 at (10, 20) starts at (-10, -35).
 */
function develop({ name, place, ...look }: Shown, entry: Entry, sheets: BundleIndex['sheets']): Picture {
  const spot = entry.regions[name]!;
  const { x, y, width, height } = place;
  const at = { x: x - width / 2, y: -y - height / 2, width, height };
  return { kind: 'picture', file: sheets[spot.sheet]!.file, spot, ...at, ...look };
}

/**
 * Four corners are enough for the bounds, as the matrix turns a rectangle into a parallelogram.
 */
const cornersOf = ({ x, y, width, height, matrix }: Picture) =>
  [
    [x, y],
    [x + width, y],
    [x, y + height],
    [x + width, y + height],
  ].map(([u, v]) => {
    const [a, b, c, d, dx, dy] = matrix!;
    return [a * u! + c * v! + dx, b * u! + d * v! + dy] as const;
  });
