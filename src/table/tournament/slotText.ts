import { timer } from '../../core/Timer';
import { Label, label } from '../../engine/label';
import { comp, type NodeFields, type NodeSpec, node } from '../../engine/prefab';
import { FBOScreenRegionComponent } from '../../ui/capture/FBOScreenRegionComponent';
import type { Spine } from '../../ui/skeletons/Spine';

interface Size {
  width: number;
  height: number;
  /** How much of the width the text may take. */
  free: number;
}

/** A text that isn't seen itself: `writeInSlot` takes its picture. It's made smaller where it would be wider. */
export const slotText = (name: string, size: Size, fontSize: number, color: NodeFields['color']): NodeSpec =>
  node(
    name,
    { width: size.width, height: size.height },
    [comp(FBOScreenRegionComponent)],
    [
      node('text', { width: size.free, height: size.height, color }, [
        label({ fontSize, bold: true, overflow: 'shrink', wrap: false }),
      ]),
    ],
  );

/** Lets a skeleton carry a text in one of its slots, from the next frame on. */
export function writeInSlot(
  owner: object,
  capture: FBOScreenRegionComponent,
  spine: Spine,
  slot: string,
  text: string,
): void {
  capture.node.child('text', Label).text = text;
  timer.frameOnce(2, owner, () => {
    capture.updateFBO();
    spine.changeSlot(slot, capture.renderTexture);
  });
}
