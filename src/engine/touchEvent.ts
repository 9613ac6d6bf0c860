import type { Node } from './node';
import type { Point } from './transform';

export const touchPhases = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'] as const;
export type TouchPhase = (typeof touchPhases)[number];

/** One step of a touch. The same record is handed to every listener that the step reaches. */
export interface TouchEvent {
  type: TouchPhase;
  id: number;
  /** In world space, which begins at the window's lower left corner. */
  location: Readonly<Point>;
  startLocation: Readonly<Point>;
  previousLocation: Readonly<Point>;
  /** How many touches are on the screen. */
  down: number;
  /** It was down for longer than a tap takes, as a thumb is that holds the phone. Said at the end; never of a mouse. */
  hasRested: boolean;
  /** The node that took the touch. */
  target: Node;
  /** Keeps the step from the ancestors of the node that hears it now. */
  stop(): void;
  stopped: boolean;
}
