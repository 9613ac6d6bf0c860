import { BlendMode, MeshAttachment, RegionAttachment, type Slot } from '@esotericsoftware/spine-core';
import { type Spine, SpinePipe } from '@esotericsoftware/spine-pixi-v8';
import { type CanvasRenderer, type CrossPlatformCanvasRenderingContext2D, Matrix } from 'pixi.js';
import type { RegionTexture } from '../skeletons/regionTexture';

/** Four corners, one after the other. */
type Corners = Float32Array;

const corners: Corners = new Float32Array(8);

/**
 * Draws skeletons without WebGL. The runtime would cut each picture into two triangles, whose seam shows, and add no
 * light. Pictures that bend are left to it.
 */
export class CanvasSkeletons extends SpinePipe {
  override execute(spine: Spine): void {
    const slots = spine.skeleton.drawOrder.appliedPose;
    if (slots.some(({ appliedPose }) => appliedPose.attachment instanceof MeshAttachment)) {
      super.execute(spine);
      return;
    }
    const { canvasContext } = this.renderer as unknown as CanvasRenderer;
    const context = canvasContext.activeContext;
    context.save();
    canvasContext.setContextTransform(spine.groupTransform);
    for (const slot of slots) drawPicture(context, slot, spine.groupAlpha * spine.skeleton.color.a);
    context.restore();
  }
}

function drawPicture(context: CrossPlatformCanvasRenderingContext2D, slot: Slot, alpha: number): void {
  const pose = slot.appliedPose;
  const { attachment } = pose;
  if (!(attachment instanceof RegionAttachment)) return;
  const { sequence, color } = attachment;
  const index = sequence.resolveIndex(pose);
  const texture = sequence.regions[index]?.texture as RegionTexture | undefined;
  const sheet = texture?.getImage() as ImageBitmap | null | undefined;
  if (!sheet) return;
  attachment.computeWorldVertices(slot, attachment.getOffsets(pose), corners, 0, 2);
  const inSheet = sequence.getUVs(index) as Corners;
  const { a, b, c, d, tx, ty } = fromSquare(corners).append(fromSquare(inSheet).invert());
  const { x, y, width, height } = boxOf(inSheet);
  context.save();
  context.transform(a, b, c, d, tx, ty);
  context.globalAlpha = alpha * pose.color.a * color.a;
  if (slot.data.blendMode === BlendMode.Additive) context.globalCompositeOperation = 'lighter';
  const { width: w, height: h } = sheet;
  context.drawImage(sheet, x * w, y * h, width * w, height * h, x, y, width, height);
  context.restore();
}

/** Lays a square of 1 between the corners. */
function fromSquare(place: Corners): Matrix {
  const [ax, ay, bx, by, cx, cy] = place as unknown as [number, number, number, number, number, number];
  return new Matrix(bx - ax, by - ay, cx - bx, cy - by, ax, ay);
}

function boxOf(place: Corners) {
  const [x1, y1, , , x2, y2] = place as unknown as [number, number, number, number, number, number];
  return { x: Math.min(x1, x2), y: Math.min(y1, y2), width: Math.abs(x2 - x1), height: Math.abs(y2 - y1) };
}
