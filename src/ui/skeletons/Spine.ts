import type { Attachment, TrackEntry } from '@esotericsoftware/spine-core';
import { assetManager } from '../../assets/AssetManager';
import { Component } from '../../engine/component';
import { engine } from '../../engine/engine';
import { guard } from '../../engine/errors';
import { component } from '../../engine/registry';
import { Skeleton } from '../../engine/skeleton';
import type { SkeletonData } from '../../engine/skeletonData';
import type { SkeletonSlot } from '../../engine/skeletonSlot';
import { SpriteFrame } from '../../engine/spriteFrame';
import type { Texture } from '../../engine/texture';

export enum SPINE_EVENTS {
  START = 1,
  INTERRUPT = 2,
  EVENT = 3,
  COMPLETE = 4,
}

const listeners = {
  [SPINE_EVENTS.START]: 'onStart',
  [SPINE_EVENTS.INTERRUPT]: 'onInterrupt',
  [SPINE_EVENTS.EVENT]: 'onEvent',
  [SPINE_EVENTS.COMPLETE]: 'onComplete',
} as const;

/**
 * Plays skeletons by their file names on the skeleton of its node. Only the file asked for last takes effect.
 *
 *     spine.playAnimation('blast.json', 'rocket', false, noFile);
 */
@component('Spine')
export class Spine extends Component {
  /** What the last play request chose; "" after each hiding. */
  animation = '';
  loop = false;
  /** Of the last play. */
  trickEntry: TrackEntry | null = null;
  private file = '';
  private wasEnabled = false;
  private isChosen = false;
  private isPaused = false;

  /** Null on a node without one: then nothing happens. */
  get skeleton(): Skeleton | null {
    return this.node.getComponent(Skeleton);
  }
  /** @others */
  getSpine(): Skeleton | null {
    return this.skeleton;
  }
  get SpineData(): SkeletonData | null {
    return this.skeleton?.data ?? null;
  }

  get paused(): boolean {
    return this.isPaused;
  }
  set paused(value: boolean) {
    this.isPaused = value;
    if (this.skeleton) this.skeleton.paused = value;
  }

  get timeScale(): number {
    return this.skeleton?.timeScale ?? 1;
  }
  set timeScale(value: number) {
    if (this.skeleton) this.skeleton.timeScale = value;
  }

  /** @others */
  onSetTimeScale(scale: number): void {
    this.timeScale = scale;
  }
  onSetPremultipliedAlpha(isOn: boolean): void {
    if (this.skeleton) this.skeleton.premultipliedAlpha = isOn;
  }

  override onEnable(): void {
    if (!this.wasEnabled) this.paused = false;
    this.wasEnabled = true;
  }

  /** It stays paused until the next play request, also when it is shown again. */
  override onDisable(): void {
    this.animation = '';
    this.paused = true;
  }

  /** Without a name: the default animation, the one chosen last, or the file's first. */
  playAnimation(
    file: string,
    animation: string,
    loop: boolean,
    failed?: () => void,
    skin?: string,
    ready?: () => void,
  ): void {
    this.loop = loop;
    this.ask(file, failed, () => {
      if (skin) guard(file, () => this.skeleton?.setSkin(skin));
      if (ready) guard(file, ready);
      this.choose(animation);
    });
  }

  /** With both `start` and `end`, in seconds, only that part is played. @others */
  playAnimationEx(file: string, animation: string, loop?: boolean, start?: number, end?: number): void {
    this.clear();
    if (loop !== undefined) this.loop = loop;
    this.ask(file, undefined, () => {
      const entry = this.choose(animation);
      if (!entry || start === undefined || end === undefined) return;
      entry.animationStart = start;
      entry.animationEnd = end;
    });
  }

  /** Shows the file without playing; `done` is called in every case. */
  loadAnimation(file: string, done?: () => void): void {
    if (file) this.ask(file, done, () => done?.());
    else done?.();
  }

  private ask(file: string, failed: (() => void) | undefined, ready: () => void): void {
    this.isPaused = false;
    this.file = file;
    const loaded = assetManager.getAsset(file, 'skeleton');
    if (loaded) {
      this.setSpineData(loaded);
      ready();
      return;
    }
    if (!assetManager.getAssetBundleInfo(file)) {
      failed?.();
      return;
    }
    assetManager.load(file, 'skeleton', null, (error, data) => {
      if (error) engine.console.error(`error for url: ${file}`);
      if (error || this.file !== file || !this.isValid) {
        failed?.();
        return;
      }
      this.setSpineData(data);
      ready();
    });
  }

  private choose(wanted: string): TrackEntry | null {
    const { skeleton } = this;
    if (!skeleton) return null;
    const known = skeleton.animations;
    const last = known.includes(this.animation) ? this.animation : known[0];
    this.isChosen = true;
    return this.isPaused ? null : this.play(wanted || skeleton.defaultAnimation || last || '');
  }

  private play(animation: string): TrackEntry | null {
    this.animation = animation;
    this.paused = false;
    const skeleton = this.wasEnabled && this.file && this.isChosen ? this.skeletonWith(animation) : null;
    if (skeleton) this.trickEntry = skeleton.setAnimation(0, animation, this.loop);
    return skeleton && this.trickEntry;
  }

  /** The log names an animation that the file lacks; the skeleton then goes on as it is. */
  private skeletonWith(animation: string): Skeleton | null {
    if (!this.SpineData) return null;
    if (this.SpineData.animations.includes(animation)) return this.skeleton;
    engine.console.error(`GSpine: ${this.node.name} :: Animation: ${animation} not found`);
    return null;
  }

  playAnima(animation: string, loop = false, clear = true): TrackEntry | null {
    this.paused = false;
    if (clear) this.clear();
    const skeleton = animation ? this.skeletonWith(animation) : null;
    return skeleton ? skeleton.setAnimation(0, animation, loop) : null;
  }

  /** One after the other; each `delay` counts in seconds from the end of the one before. */
  playAnimationQueue(queue: readonly { name: string; loop: boolean; delay?: number }[]): void {
    for (const { name, loop, delay } of queue) {
      this.animation = name;
      this.loop = loop;
      if (!this.wasEnabled || !name) continue;
      this.paused = false;
      this.skeletonWith(name)?.addAnimation(0, name, loop, delay);
    }
  }

  /** An animation that shows already is not started again. */
  setAnimation(track: number, animation: string, loop: boolean): void {
    if (this.skeleton?.state?.getTrack(0)?.animation?.name === animation) return;
    this.skeletonWith(animation)?.setAnimation(track, animation, loop);
  }

  clear(): void {
    this.skeleton?.clearTracks();
  }
  /** @others */
  resetAnimation(): void {
    this.clear();
  }
  stop(): void {
    this.isChosen = false;
    this.animation = '';
  }
  /** @others */
  resetBonesAndPose(): void {
    this.skeletonWith('open')?.setAnimation(0, 'open', false);
  }

  setSpineData(data: SkeletonData | null): void {
    if (this.skeleton) this.skeleton.data = data;
  }
  /** Others that play the same file keep it. */
  clearSpine(): void {
    if (!this.SpineData) return;
    engine.console.log('clear spine', this.SpineData.name);
    this.setSpineData(null);
  }

  getSlot(slot: string): SkeletonSlot | null {
    return this.skeleton?.findSlot(slot) ?? null;
  }
  /** A whole texture in place of the slot's picture. Others give two numbers more, which mean nothing. */
  changeSlot(
    slot: string,
    texture: Texture | null,
    _x?: unknown,
    _y?: unknown,
    scaleX = 1,
    scaleY = 1,
  ): void {
    const found = this.getSlot(slot);
    const own = found?.ownPlace;
    if (!texture || !own) return;
    found.exchange(new SpriteFrame(texture), { scaleX: own.scaleX * scaleX, scaleY: own.scaleY * scaleY });
  }
  /** With an attachment: removed, or set; without one: made transparent, or opaque. */
  hideSlot(slotName: string, hide = true, attachment?: Attachment): void {
    const slot = this.getSlot(slotName);
    if (!slot) return;
    if (attachment) slot.attachment = hide ? null : attachment;
    else slot.alpha = hide ? 0 : 1;
  }
  clearSlot(slotName: string): void {
    const slot = this.getSlot(slotName);
    if (slot) slot.attachment = null;
  }
  findAttachment(slot: string): Attachment | null {
    return this.getSlot(slot)?.attachment ?? null;
  }
  getAttachment(slot: string, name: string): Attachment | null {
    return this.skeleton?.getAttachment(slot, name) ?? null;
  }
  /** True hides the slot, whatever the name says. @others */
  setSlotVis(slotName: string, isHidden = true): void {
    const slot = this.getSlot(slotName);
    if (slot) slot.isActive = !isHidden;
  }

  /** One listener of each kind: a new one replaces the old. */
  on(kind: SPINE_EVENTS, listener: (detail: never) => void, target?: unknown): void {
    if (this.skeleton)
      this.skeleton[listeners[kind]] = (detail: unknown) => listener.call(target, detail as never);
  }
  off(kind: SPINE_EVENTS): void {
    if (this.skeleton) this.skeleton[listeners[kind]] = null;
  }
  offAll(): void {
    const { START, INTERRUPT, EVENT, COMPLETE } = SPINE_EVENTS;
    for (const kind of [START, INTERRUPT, EVENT, COMPLETE]) this.off(kind);
  }
}
