/*
 * Turns press, slide and release into one discard. The raised tile is kept in the hand's
 * `selected`, and the hand's listener hears "began", "moved" and then "ended", or "cancel" when
 * the finger leaves without a tile.
 */
import type { Point } from '../../../../../engine/transform';
import type { MahjongTileNode } from '../../tiles/MahjongTileNode';
import type { OwnHandView } from '../OwnHandView';
import type { TouchWay } from './TouchWay';

/** The tile under the finger is raised, and discarded when it's let go. */
export class OneTap implements TouchWay {
  constructor(private readonly hand: OwnHandView) {}

  begin(view: MahjongTileNode): void {
    // A press on a disabled tile raises nothing, but sliding on to an enabled one still does.
    if (!view.isTouchEnable()) return;
    this.slideTo(view, 'began');
    if (!this.hand.ting.isOn) this.hand.startAutoCheckTing();
  }

  move(point: Point): void {
    const view = this.hand.tileAt(point);
    // Over a gap the last tile stays raised, and resting on one tile doesn't raise it again.
    if (view?.isTouchEnable() && view !== this.hand.selected) this.slideTo(view, 'moved');
  }

  end(point: Point): void {
    this.leave(this.hand.tileAt(point));
    if (!this.hand.ting.isOn) this.hand.stopAutoCheckTing();
  }

  cancel(): void {
    this.leave(null);
    this.hand.stopAutoCheckTing();
  }

  private slideTo(view: MahjongTileNode, step: 'began' | 'moved'): void {
    const { hand } = this;
    hand.selected?.liftDown();
    hand.raise(view);
    hand.selected = view;
    hand.updateFocusView(view, true);
    hand.tell(step, view.getTileId());
  }

  private leave(view: MahjongTileNode | null): void {
    const { hand } = this;
    hand.selected?.liftDown();
    hand.updateFocusView(null, false);
    if (view && hand.selected) {
      hand.selected = view;
      hand.tell('ended', view.getTileId());
    } else {
      hand.tell('cancel');
    }
  }
}
