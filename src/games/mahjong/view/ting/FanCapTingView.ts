import { isEqual } from 'es-toolkit';
import { msgCenter } from '../../../../core/bus/MsgCenter';
import { MahjongEventDef } from '../../../../core/defs/MahjongEventDef';
import { component } from '../../../../engine/registry';
import { uiSystem } from '../../../../ui/BaseUISystem';
import { uiManager } from '../../../../ui/UIManagerEx';
import type { HuTile } from '../../state/MyCallData';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { TingView, waits } from './TingView';

/** What makes a hand pay so much; a rule set brings it. */
const TIP = 'tingTipView.prefab';

/** Few tiles stand wide apart, a limit has a line of its own, and a tap on a tile tells what it would pay for. */
@component('FanCapTingView')
export class FanCapTingView extends TingView {
  get hasFd(): boolean {
    return this.huTiles.some(({ fan }) => this.isCapped(fan));
  }

  // A rule set may space it otherwise.

  getGridSpacingY(hasLimit: boolean): number {
    return hasLimit ? 190 : 160;
  }
  getGridWidth(): number {
    return 1020;
  }
  /** What the panel is higher than its rows. */
  getPanelHeightExtra(): number {
    return 0;
  }
  getTileYOffset(): number {
    return 20;
  }
  /** The panel is as wide as its tiles, so they needn't be moved. */
  getFewTilesGroupOffsetX(_count: number): number {
    return 0;
  }
  /** A win that pays nothing of its own still pays once. */
  useFanZeroAsOne(): boolean {
    return false;
  }
  /** Other tiles may have come since the panel was opened. */
  shouldReloadHuTilesOnDraw(): boolean {
    return false;
  }

  protected override get rowHeight(): number {
    return this.getGridSpacingY(this.hasFd) + 30;
  }

  protected override heightOf(rows: number): number {
    return super.heightOf(rows) + this.getPanelHeightExtra();
  }

  protected override get gridWidth(): number {
    return this.getGridWidth();
  }

  protected override get tileY(): number {
    return this.getTileYOffset();
  }

  protected override get fanY(): number {
    return this.hasFd ? -85 : -75;
  }

  protected override getSpacingX(count: number): number {
    if (count < 3) return 180;
    return count === 3 ? 140 : 50;
  }

  protected override fanText(fan: number): string {
    const shown = this.useFanZeroAsOne() ? fan || 1 : fan;
    return this.isCapped(shown) ? `${this.cap} 倍\n(封顶)` : `${shown} 倍`;
  }

  override addEvent(): void {
    msgCenter.on(MahjongEventDef.REFRESH_TINGVIEW, this, this.refreshTing);
  }

  override removeEvent(): void {
    msgCenter.offAll(this);
  }

  /** The same tiles stay where they are. */
  refreshTing(): void {
    if (isEqual(this.huTiles, waits())) {
      this.updateTingTileCount();
      return;
    }
    this.huTiles = waits();
    this.initData();
  }

  override drawTiles(): void {
    if (this.shouldReloadHuTilesOnDraw()) this.huTiles = waits();
    super.drawTiles();
    this.tileGroupView_.x += this.getFewTilesGroupOffsetX(this.huTiles.length);
    for (const view of this.tileViews_) view.node.on('touch-end', () => this.onClick(view), this);
  }

  onClick(view: MahjongTileNode): void {
    uiManager.hideByName(TIP);
    const tile: (HuTile & { fanType?: readonly unknown[] }) | undefined =
      this.huTiles[this.tileViews_.indexOf(view)];
    if (!tile?.fanType?.length) return;
    const data = { fanType: tile.fanType, pos: view.node.toWorld({ x: 0, y: 0 }) };
    uiSystem.openUI(TIP, { data, notUseLoading: true });
  }

  override onDestroyTileChildren(): void {
    for (const { node } of this.tileViews_) node.offOwner(this);
    super.onDestroyTileChildren();
  }
}
