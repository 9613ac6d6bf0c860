import {
  type Attachment,
  type BonePose,
  Color,
  RegionAttachment,
  Sequence,
  Skin,
  type Slot,
} from '@esotericsoftware/spine-core';
import { regionOf } from './skeletons/region';
import type { SpriteFrame } from './spriteFrame';

/** How a picture lies on the bone of its slot; the rotation is in degrees. */
export interface PicturePlace {
  x: number;
  y: number;
  scaleX: number;
  scaleY: number;
  rotation: number;
  width: number;
  height: number;
}

/** Of the pictures that were exchanged for others, by those that show in their places. */
const ownPlaces = new WeakMap<Attachment, PicturePlace>();

/** A place on a skeleton that shows one attachment at a time. */
export class SkeletonSlot {
  constructor(
    private readonly slot: Slot,
    private readonly onChange: () => void,
  ) {}

  get name(): string {
    return this.slot.data.name;
  }

  /** Null shows nothing. An attachment may come from another skeleton. Animations may put another one here. */
  get attachment(): Attachment | null {
    return this.slot.pose.attachment;
  }

  set attachment(attachment: Attachment | null) {
    this.slot.pose.setAttachment(attachment);
    this.onChange();
  }

  /** 0xrrggbb */
  get color(): number {
    const { r, g, b } = this.slot.pose.color;
    return (Math.round(r * 255) << 16) | (Math.round(g * 255) << 8) | Math.round(b * 255);
  }

  set color(color: number) {
    Color.rgb888ToColor(this.slot.pose.color, color);
    this.onChange();
  }

  /** 0 to 1. */
  get alpha(): number {
    return this.slot.pose.color.a;
  }

  set alpha(alpha: number) {
    this.slot.pose.color.a = alpha;
    this.onChange();
  }

  /** `a b c d worldX worldY` of the slot's bone, in the skeleton's space. */
  get bone(): Readonly<BonePose> {
    return this.slot.bone.appliedPose;
  }

  /** Whether the bone takes part; nothing on an inactive one is drawn. */
  get isActive(): boolean {
    return this.slot.bone.active;
  }

  set isActive(isActive: boolean) {
    this.slot.bone.active = isActive;
    this.onChange();
  }

  /** How the present picture lies; null when the slot shows none. */
  get place(): PicturePlace | null {
    const { attachment } = this;
    if (!(attachment instanceof RegionAttachment)) return null;
    const { x, y, scaleX, scaleY, rotation, width, height } = attachment;
    return { x, y, scaleX, scaleY, rotation, width, height };
  }

  /** The same of the skeleton's own picture, where another one has been put in its place. */
  get ownPlace(): PicturePlace | null {
    return (this.attachment && ownPlaces.get(this.attachment)) ?? this.place;
  }

  /** Puts a picture here, in the middle of the bone and at its own size unless `place` says otherwise. */
  show(frame: SpriteFrame, place: Partial<PicturePlace> = {}): void {
    const { width, height } = frame.rect;
    this.attachment = makePicture(this.name, frame, { width, height, ...place });
  }

  /**
   * Exchanges the present picture for another one, which lies like it. This skeleton shows it from now on wherever
   * its animations ask for the former; a new skin ends that. False when the slot shows no picture.
   */
  exchange(frame: SpriteFrame, place: Partial<PicturePlace> = {}): boolean {
    const former = this.attachment;
    if (!(former instanceof RegionAttachment)) return false;
    const picture = makePicture(former.name, frame, { ...this.place, ...place });
    ownPlaces.set(picture, this.ownPlace!);
    const { skeleton, data } = this.slot;
    const own = new Skin('own');
    for (const skin of [skeleton.data.defaultSkin, skeleton.skin]) {
      if (!skin) continue;
      if (skin === skeleton.skin) own.addSkin(skin);
      for (const [name, attachment] of Object.entries(skin.attachments[data.index] ?? {})) {
        if (attachment === former) own.setAttachment(data.index, name, picture);
      }
    }
    skeleton.skin = own;
    this.attachment = picture;
    return true;
  }
}

function makePicture(name: string, frame: SpriteFrame, place: Partial<PicturePlace>): RegionAttachment {
  const sequence = new Sequence(1, false);
  sequence.regions[0] = regionOf(frame);
  const picture = Object.assign(new RegionAttachment(name, sequence), place);
  picture.path = name;
  picture.updateSequence();
  return picture;
}
