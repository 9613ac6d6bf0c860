import type { SpriteAtlas } from '../../engine/atlas';
import { engine } from '../../engine/engine';
import type { PicturePlace, SkeletonSlot } from '../../engine/skeletonSlot';

/** Smaller pictures are made for half the size at which a skeleton shows them. */
const SMALL = 100;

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
    else {
      const scale = needChangeSize && frame.rect.height < SMALL ? 2 : 1;
      slot.show(frame, { width: frame.rect.width * scale, height: frame.rect.height * scale, ...place });
    }
  },
};
