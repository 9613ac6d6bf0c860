import { DESIGN_HEIGHT, DESIGN_WIDTH, view } from '../../engine/view';

/** Windows wider than the design show its whole height, all others its whole width. */
export function fitCanvas(): void {
  view.fitHeight = view.frameWidth / view.frameHeight > DESIGN_WIDTH / DESIGN_HEIGHT;
}
