import { component } from '../../../../engine/registry';
import { BaseComponent } from '../../../../ui/BaseComponent';

/** Holds all tiles that lie on the table, from its lower left corner: their drawing orders only compare in one node. */
@component('MahjongContainer')
export class MahjongContainer extends BaseComponent {
  removeAllTileView(): void {
    this.node.removeAllChildren();
  }
}
