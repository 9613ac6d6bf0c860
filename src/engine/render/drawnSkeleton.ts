import { Skeleton as SpineSkeleton } from '@esotericsoftware/spine-core';
import { Spine, SpinePipe } from '@esotericsoftware/spine-pixi-v8';
import { type Renderer, RendererType } from 'pixi.js';
import type { Skeleton } from '../skeleton';
import { CanvasSkeletons } from './canvasSkeletons';

// The import above turns all skeletons of the process upside down: the engine's y grows upwards.
SpineSkeleton.yDown = false;

/** A renderer that exists already takes no new kinds of pictures by itself. */
export function teachSkeletons(renderer: Renderer): void {
  const pipes = renderer.renderPipes as unknown as Record<string, unknown>;
  pipes.spine ??= new (renderer.type === RendererType.CANVAS ? CanvasSkeletons : SpinePipe)(renderer);
}

/** Shows the engine's own skeleton. The engine alone advances it. */
export class DrawnSkeleton extends Spine {
  constructor(shown: Skeleton) {
    super({ skeletonData: shown.skeleton!.data, autoUpdate: false });
    this.skeleton = shown.skeleton!;
    this.state = shown.state!;
    this.scale.y = -1;
    Object.assign(this, { _updateAndApplyState: () => {} });
  }

  moved(): void {
    (this as unknown as { _stateChanged: boolean })._stateChanged = true;
    this.onViewUpdate();
  }
}
