/*
 * Fills a strip with scaled-down tiles for the waits each time its node is enabled, and gives them
 * back when it is disabled. TingInfoLayer therefore mostly just switches the node, and calls in
 * here after an own discard or when the remaining counts change.
 */
import { assign } from '../../../../engine/assign';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { showPart } from '../optionalParts';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { giveBackRow, showRemaining } from '../tiles/tileRows';
import { newWaitTile, waits } from './TingView';

const MOST = 9;
const SCALE = 0.7;

/** After a ting call: what the hand waits for, in small. */
@component('TingViewSmall')
export class TingViewSmall extends BaseComponent {
  private readonly tileViews_: MahjongTileNode[] = [];

  private get tileGroupView_(): Node {
    return this.node.child('tileGroupView');
  }

  override onEnable(): void {
    super.onEnable();
    this.initData();
  }

  override onDisable(): void {
    super.onDisable();
    giveBackRow(this.tileViews_);
  }

  initData(): void {
    const tiles = waits();
    if (tiles.length === 0) return;
    // A discard can bring this call while the strip is already filled; without giving the old
    // tiles back they would stand twice.
    giveBackRow(this.tileViews_);
    // With 11 waits the first nine are drawn and the mark shows.
    showPart(this, 'more', tiles.length > MOST);
    for (const tile of tiles.slice(0, MOST)) {
      const view = newWaitTile(tile, `${tile.fan} 倍`, -75);
      if (!view) continue;
      assign(view.node, { scale: SCALE, y: 10 });
      this.tileGroupView_.addChild(view.node);
      this.tileViews_.push(view);
    }
  }

  reset(): void {
    this.node.active = false;
  }

  updateTingTileCount(): void {
    for (const view of this.tileViews_) showRemaining(view);
  }
}
