/*
 * Shows a Spine skeleton through code that is loaded on demand and shared by all painters. Until
 * it is there, update only starts or joins the fetch; later updates build the drawn skeleton,
 * replace it when the component has another one, and pass on colour and movement.
 */
import { Container, type Renderer } from 'pixi.js';
import { errors } from '../errors';
import type { Skeleton } from '../skeleton';
import type { DrawnSkeleton } from './drawnSkeleton';
import type { Painter } from './painter';

type Drawing = typeof import('./drawnSkeleton');

/** The Spine runtime is large: it's fetched with the first skeleton. */
let drawing: Drawing | null = null;
let fetching: Promise<void> | null = null;

function fetchDrawing(renderer: Renderer): Promise<void> {
  // Painters that ask while the fetch runs get the same promise, so the module is set up once.
  fetching ??= import('./drawnSkeleton').then(
    (module) => {
      // Comes before drawing is set, so no skeleton is built with a renderer that can't draw it
      // yet.
      module.teachSkeletons(renderer);
      drawing = module;
    },
    (error) => {
      fetching = null; // the next skeleton tries again
      errors.report(error, 'the drawing of skeletons');
    },
  );
  return fetching;
}

export class SkeletonPainter implements Painter {
  static renderer: Renderer;
  private readonly object = new Container();
  readonly objects = [this.object];
  private drawn: DrawnSkeleton | null = null;

  constructor(private skeleton: Skeleton) {}

  update(): void {
    const { skeleton, node } = this.skeleton;
    if (!drawing) {
      // Nothing is on the stage yet, so the component is told that it changed once the fetch has
      // settled.
      fetchDrawing(SkeletonPainter.renderer).then(() => this.skeleton.changed());
      return;
    }
    // Compared by identity: the same skeleton keeps its drawn object, and null leaves the
    // container empty.
    if (this.drawn?.skeleton !== skeleton) {
      this.drawn?.destroy();
      this.drawn = skeleton ? this.object.addChild(new drawing.DrawnSkeleton(this.skeleton)) : null;
    }
    this.object.tint = node.color;
    this.drawn?.moved();
  }
}
