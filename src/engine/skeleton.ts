import type {
  AnimationState,
  Attachment,
  EventData,
  Skeleton as SpineSkeleton,
  TrackEntry,
} from '@esotericsoftware/spine-core';
import { Drawable } from './drawable';
import { guard } from './errors';
import { players } from './frame/players';
import { asset, type ComponentSpec, comp, type Props } from './prefab';
import { component } from './registry';
import type { SkeletonData } from './skeletonData';
import type { SkeletonSlot } from './skeletonSlot';
import type { Rig } from './skeletons/rig';

/** Seconds: thirty pictures of a calm one, however many the screen can show. */
const CALM_PAUSE = 0.03;

/** A Spine skeleton that plays its animations. Its origin is the node's anchor point. */
@component('Skeleton', {
  copied: ['defaultSkin', 'defaultAnimation', 'loop', 'timeScale', 'premultipliedAlpha', 'data'],
})
export class Skeleton extends Drawable {
  /** Taken by new data that has them. */
  defaultSkin = '';
  defaultAnimation = '';
  /** Whether the default animation is repeated. */
  loop = true;
  timeScale = 1;
  paused = false;
  /** It only idles: half of the frames may leave it as it stands. */
  isCalm = false;
  /** Kept for those who set it; pictures are drawn as not multiplied by their alpha, whatever it says. */
  premultipliedAlpha = false;

  /** Start and interrupt come inside `setAnimation`, event and complete during the frame. */
  onStart: ((entry: TrackEntry) => void) | null = null;
  onInterrupt: ((entry: TrackEntry) => void) | null = null;
  onEvent: ((event: EventData) => void) | null = null;
  /** At every turn of a loop, too. */
  onComplete: ((entry: TrackEntry) => void) | null = null;

  private ownData: SkeletonData | null = null;
  private rig: Rig | null = null;
  /** Seconds since it last moved. */
  private stood = 0;

  get data(): SkeletonData | null {
    return this.ownData;
  }

  /** One that its screen had to open without may come later. */
  set data(data: SkeletonData | Promise<SkeletonData> | null) {
    if (data instanceof Promise) {
      data.then((late) => {
        if (this.isValid) this.data ??= late;
      });
      return;
    }
    if (data === this.ownData) return;
    this.ownData = data;
    this.rig = data?.createRig(() => this.changed()) ?? null;
    if (this.rig) this.listenTo(this.rig);
    if (data?.spine.skins.some(({ name }) => name === this.defaultSkin)) this.setSkin(this.defaultSkin);
    if (this.life.loaded) this.playDefault();
    this.changed();
  }

  /** The runtime's own objects, for drawing. */
  get skeleton(): SpineSkeleton | null {
    return this.rig?.skeleton ?? null;
  }

  get state(): AnimationState | null {
    return this.rig?.state ?? null;
  }

  /** Their names. */
  get animations(): string[] {
    return this.ownData?.animations ?? [];
  }

  override onLoad(): void {
    this.playDefault();
  }

  /** Throws when there is no such animation. The entry's start and end can be narrowed. */
  setAnimation(track: number, name: string, loop = false): TrackEntry {
    const entry = this.need().state.setAnimation(track, name, loop);
    players.add(this);
    return entry;
  }

  /** Queues an animation; `delay` counts in seconds from the end of the one before. */
  addAnimation(track: number, name: string, loop = false, delay = 0): TrackEntry {
    const entry = this.need().state.addAnimation(track, name, loop, 0);
    entry.delay += delay;
    players.add(this);
    return entry;
  }

  /** Ends all animations; the skeleton stays as it stands. */
  clearTracks(): void {
    this.rig?.state.clearTracks();
  }

  setupPose(): void {
    this.rig?.setupPose();
    this.changed();
  }

  /** Throws when there is no such skin. */
  setSkin(name: string): void {
    this.need().setSkin(name);
    this.changed();
  }

  /** Null when the skeleton has no such slot. */
  findSlot(name: string): SkeletonSlot | null {
    return this.rig?.findSlot(name) ?? null;
  }

  /** What the present skin, or else the default one, has for a slot: by the slot's name or number. */
  getAttachment(slot: string | number, name: string): Attachment | null {
    const slots = this.skeleton?.slots ?? [];
    const index = typeof slot === 'number' ? slot : slots.findIndex(({ data }) => data.name === slot);
    return index in slots ? this.skeleton!.getAttachment(index, name) : null;
  }

  /** Kept by the engine. */
  advance(dt: number): void {
    const { rig } = this;
    if (!rig || this.paused) return;
    this.stood += dt;
    if (this.isCalm && this.stood < CALM_PAUSE) return;
    rig.advance(this.stood * this.timeScale);
    this.stood = 0;
    this.changed();
    if (this.rig === rig && rig.isStill) players.remove(this);
  }

  private need(): Rig {
    if (!this.rig) throw new Error(`the skeleton of "${this.node.name}" has no data`);
    return this.rig;
  }

  private playDefault(): void {
    const { defaultAnimation: name, rig } = this;
    if (rig && !rig.state.getTrack(0) && this.animations.includes(name))
      this.setAnimation(0, name, this.loop);
  }

  /** An error that reached the runtime would end its notifications for good. */
  private listenTo(rig: Rig): void {
    const tell = (call: () => void) => {
      if (this.rig === rig) guard(`a listener of the skeleton "${this.node.name}"`, call);
    };
    rig.state.addListener({
      start: (entry) => tell(() => this.onStart?.(entry)),
      interrupt: (entry) => tell(() => this.onInterrupt?.(entry)),
      event: (_, event) => tell(() => this.onEvent?.(event.data)),
      complete: (entry) => tell(() => this.onComplete?.(entry)),
    });
  }
}

/** `skeleton('clock.json', { defaultAnimation: 'animation' })` */
export function skeleton(file?: string, props: Props<Skeleton> = {}): ComponentSpec {
  return comp(Skeleton, file ? { ...props, data: asset('skeleton', file) } : props);
}
