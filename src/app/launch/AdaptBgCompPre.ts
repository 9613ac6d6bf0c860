import { component } from '../../engine/registry';
import { view } from '../../engine/view';
import { AdaptBgComp } from '../../ui/adapt/AdaptBgComp';

/** The background of the launch scene. */
@component('AdaptBgCompPre')
export class AdaptBgCompPre extends AdaptBgComp {}

/** Fits the window's width, and never gets smaller than it was drawn. */
@component('AdaptBgCompPreWidth')
export class AdaptBgCompPreWidth extends AdaptBgComp {
  override adapt(): void {
    this.node.scale = Math.max(1, view.width / this.node.width);
  }
}
