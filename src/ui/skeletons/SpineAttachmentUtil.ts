import type { SpriteAtlas } from '../../engine/atlas';
import { engine } from '../../engine/engine';
import type { Node } from '../../engine/node';
import type { Skeleton } from '../../engine/skeleton';
import type { PicturePlace, SkeletonSlot } from '../../engine/skeletonSlot';
import type { SpriteFrame } from '../../engine/spriteFrame';

/** Smaller pictures are made for half the size at which a skeleton shows them. */
const SMALL = 100;

function show(
  slot: SkeletonSlot,
  frame: SpriteFrame,
  place: Partial<PicturePlace>,
  needChangeSize: boolean,
): void {
  const scale = needChangeSize && frame.rect.height < SMALL ? 2 : 1;
  slot.show(frame, { width: frame.rect.width * scale, height: frame.rect.height * scale, ...place });
}

export const SpineAttachmentUtil = {
  /** Puts a picture of an atlas into a slot: a card face, a number that is only known now. */
  setRegion(
    slot: SkeletonSlot | null,
    atlas: SpriteAtlas | null,
    frameName: string,
    slotName: string,
    place: Partial<PicturePlace> = {},
    needChangeSize = false,
  ): void {
    const frame = atlas?.getSpriteFrame(frameName);
    if (!slot) engine.console.warn('SpineAttachmentUtil setRegion slot is null, slot is :', slotName);
    else if (!atlas) engine.console.warn('SpineAttachmentUtil setRegion atlas is null');
    else if (!frame) engine.console.warn('SpineAttachmentUtil setRegion sf is null, sf is :', frameName);
    else show(slot, frame, place, needChangeSize);
  },
};

interface OverlayOptions {
  attachmentProp?: Partial<Pick<PicturePlace, 'x' | 'y' | 'scaleX' | 'scaleY'>>;
  centerOffset?: Partial<Pick<PicturePlace, 'x' | 'y'>>;
  needChangeSize?: boolean;
}

/** What was attached, by slot. */
const overlays = new WeakMap<Skeleton, Map<string, SkeletonSlot>>();

/** Where slots can't show a picture of their own, a node is laid over them. Here they all can. @others */
export const SpineSlotOverlay = {
  shouldOverlay(): boolean {
    return false;
  },

  attach(
    _host: Node | null,
    skeleton: Skeleton | null,
    slotName: string,
    frame: SpriteFrame | null,
    { attachmentProp = {}, centerOffset = {}, needChangeSize = false }: OverlayOptions = {},
  ): void {
    const slot = skeleton?.findSlot(slotName);
    if (!skeleton || !slot || !frame) return;
    const x = (attachmentProp.x ?? 0) + (centerOffset.x ?? 0);
    const y = (attachmentProp.y ?? 0) + (centerOffset.y ?? 0);
    show(slot, frame, { ...attachmentProp, x, y }, needChangeSize);
    overlays.set(skeleton, new Map(overlays.get(skeleton)).set(slotName, slot));
  },

  /** Without a name, from all slots. */
  detach(skeleton: Skeleton | null, slotName?: string): void {
    for (const [name, slot] of (skeleton && overlays.get(skeleton)) ?? [])
      if (!slotName || name === slotName) slot.attachment = null;
  },
};
