import { BlendMode, MeshAttachment, RegionAttachment, type Slot } from '@esotericsoftware/spine-core';
import { type Spine, SpinePipe } from '@esotericsoftware/spine-pixi-v8';
import { type CanvasRenderer, type CrossPlatformCanvasRenderingContext2D as Context, Matrix } from 'pixi.js';
import type { RegionTexture } from '../skeletons/regionTexture';

/** Points, one after the other. */
type Points = Float32Array;
type Triangle = [ax: number, ay: number, bx: number, by: number, cx: number, cy: number];

// Filled anew for each picture and triangle, as new ones would take several times as long.
const corners: Points = new Float32Array(8);
const from: Points = new Float32Array(6);
const to: Points = new Float32Array(6);
/** The corners of a picture that bends, however many. */
const bent: number[] = [];
const toPlace = new Matrix();
const fromSheet = new Matrix();

/**
 * A picture that bends is made of triangles. Their edges are smoothed, so a seam would show if their corners didn't reach
 * so many units further.
 */
const OVERLAP = 1.6;

/**
 * Draws skeletons without WebGL. The runtime would cut each picture into triangles, whose seams show, and add no light.
 */
export class CanvasSkeletons extends SpinePipe {
  override execute(spine: Spine): void {
    const { canvasContext } = this.renderer as unknown as CanvasRenderer;
    const context = canvasContext.activeContext;
    context.save();
    canvasContext.setContextTransform(spine.groupTransform);
    for (const slot of spine.skeleton.drawOrder.appliedPose)
      if (slot.bone.active) drawPicture(context, slot, spine.groupAlpha * spine.skeleton.color.a);
    context.restore();
  }
}

function drawPicture(context: Context, slot: Slot, alpha: number): void {
  const pose = slot.appliedPose;
  const { attachment } = pose;
  if (!(attachment instanceof RegionAttachment || attachment instanceof MeshAttachment)) return;
  const { sequence, color } = attachment;
  const index = sequence.resolveIndex(pose);
  const texture = sequence.regions[index]?.texture as RegionTexture | undefined;
  const sheet = texture?.getImage() as ImageBitmap | null | undefined;
  if (!sheet) return;
  const inSheet = sequence.getUVs(index) as Points;
  context.save();
  context.globalAlpha = alpha * pose.color.a * color.a;
  if (slot.data.blendMode === BlendMode.Additive) context.globalCompositeOperation = 'lighter';
  if (attachment instanceof MeshAttachment) drawBent(context, slot, attachment, sheet, inSheet);
  else {
    attachment.computeWorldVertices(slot, attachment.getOffsets(pose), corners, 0, 2);
    lay(context, inSheet, corners);
    const { x, y, width, height } = boxOf(inSheet);
    const { width: w, height: h } = sheet;
    context.drawImage(sheet, x * w, y * h, width * w, height * h, x, y, width, height);
  }
  context.restore();
}

function drawBent(
  context: Context,
  slot: Slot,
  mesh: MeshAttachment,
  sheet: ImageBitmap,
  inSheet: Points,
): void {
  mesh.computeWorldVertices(slot.skeleton, slot, 0, mesh.worldVerticesLength, bent, 0, 2);
  for (let i = 0; i < mesh.triangles.length; i += 3) {
    for (let corner = 0; corner < 3; corner++) {
      const point = 2 * mesh.triangles[i + corner]!;
      from.set([inSheet[point]!, inSheet[point + 1]!], 2 * corner);
      to.set([bent[point]!, bent[point + 1]!], 2 * corner);
    }
    context.save();
    clipTo(context, to);
    lay(context, from, to);
    context.drawImage(sheet, 0, 0, 1, 1);
    context.restore();
  }
}

/** To a triangle whose corners have moved outwards. */
function clipTo(context: Context, triangle: Points): void {
  const [ax, ay, bx, by, cx, cy] = triangle as unknown as Triangle;
  const middle = { x: (ax + bx + cx) / 3, y: (ay + by + cy) / 3 };
  context.beginPath();
  for (let i = 0; i < 6; i += 2) {
    const [x, y] = [triangle[i]! - middle.x, triangle[i + 1]! - middle.y];
    const further = 1 + OVERLAP / Math.hypot(x, y);
    context.lineTo(middle.x + x * further, middle.y + y * further);
  }
  context.clip();
}

/** Puts what is drawn next from the place of three points to that of three others. */
function lay(context: Context, from: Points, to: Points): void {
  const { a, b, c, d, tx, ty } = span(toPlace, to).append(span(fromSheet, from).invert());
  context.transform(a, b, c, d, tx, ty);
}

/** Lays a square of 1 between the corners. */
function span(matrix: Matrix, place: Points): Matrix {
  const [ax, ay, bx, by, cx, cy] = place as unknown as Triangle;
  return matrix.set(bx - ax, by - ay, cx - bx, cy - by, ax, ay);
}

function boxOf(place: Points) {
  const [x1, y1, , , x2, y2] = place as unknown as Triangle;
  return { x: Math.min(x1, x2), y: Math.min(y1, y2), width: Math.abs(x2 - x1), height: Math.abs(y2 - y1) };
}
