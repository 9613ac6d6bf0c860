import { component } from '../../../../engine/registry';
import { DESIGN_WIDTH, view } from '../../../../engine/view';
import { AdaptArea } from '../../../../ui/adapt/AdaptArea';
import { AdaptComponent } from '../../../../ui/adapt/AdaptComponent';

/** On long screens the own head stays further out than the table, whose left drawn tile then ends right above the own words. */
@component('BelowTile')
export class BelowTile extends AdaptComponent {
  /** How far the words go down then. Close below them rises a tile that the player touches. */
  step = 0;
  private isLow = false;

  override adapt(): void {
    const isLow = (view.width - DESIGN_WIDTH) / 2 > AdaptArea.getSafeArea().x + 1;
    if (isLow !== this.isLow) this.node.y += isLow ? -this.step : this.step;
    this.isLow = isLow;
  }
}
