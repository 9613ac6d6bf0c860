import type { Container } from 'pixi.js';

/** Keeps the picture of one drawable component up to date. */
export interface Painter {
  /** What stands for the component on the stage, in drawing order. */
  readonly objects: readonly Container[];
  /** The component or its node has changed. */
  update(): void;
  /** The component is switched off or gone, and so are its objects: for what it has done to others. */
  leave?(): void;
}
