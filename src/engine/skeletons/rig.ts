import {
  AnimationState,
  AnimationStateData,
  Physics,
  type SkeletonData as SpineData,
  Skeleton as SpineSkeleton,
} from '@esotericsoftware/spine-core';
import { SkeletonSlot } from '../skeletonSlot';

/** One skeleton that moves: its bones and slots, and what it plays. */
export class Rig {
  readonly skeleton: SpineSkeleton;
  readonly state: AnimationState;

  constructor(
    data: SpineData,
    /** Told when a slot is changed by code. */
    private readonly onChange: () => void,
  ) {
    this.skeleton = new SpineSkeleton(data);
    this.state = new AnimationState(new AnimationStateData(data));
    this.setupPose();
  }

  advance(dt: number): void {
    this.state.update(dt);
    this.state.apply(this.skeleton);
    this.skeleton.update(dt);
    this.skeleton.updateWorldTransform(Physics.update);
  }

  setupPose(): void {
    this.skeleton.setupPose();
    this.skeleton.updateWorldTransform(Physics.update);
  }

  setSkin(name: string): void {
    this.skeleton.setSkin(name);
    this.skeleton.setupPoseSlots();
    this.skeleton.updateWorldTransform(Physics.update);
  }

  findSlot(name: string): SkeletonSlot | null {
    const slot = this.skeleton.slots.find(({ data }) => data.name === name);
    return slot ? new SkeletonSlot(slot, this.onChange) : null;
  }

  /** Nothing will change any more: every track has come to the end of its last animation. */
  get isStill(): boolean {
    return this.state.tracks.every(
      (entry) => !entry || (!entry.loop && !entry.next && !entry.mixingFrom && entry.isComplete()),
    );
  }
}
