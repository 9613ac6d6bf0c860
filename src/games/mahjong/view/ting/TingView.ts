import { sumBy } from 'es-toolkit';
import { assign } from '../../../../engine/assign';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Layout } from '../../../../engine/widgets/Layout';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { mahjongData } from '../../state/currentTable';
import type { HuTile } from '../../state/MyCallData';
import type { TableRecord } from '../../state/TableRecord';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { giveBackRow, newRowTile, showRemaining } from '../tiles/tileRows';

/** What the hand waits for after the discard that is being looked at; none if that leaves it unready. */
export const waits = (): HuTile[] => mahjongData()?.getMyCallData().getMyHuTiles() ?? [];

/** A winning tile with what it pays and how many of it are still to come. */
export function newWaitTile({ huId }: HuTile, text: string, y: number): MahjongTileNode | null {
  const view = newRowTile(huId);
  view?.setFanNumber(text);
  view?.setFanY(y);
  if (view) showRemaining(view);
  return view;
}

/** So many tiles stand in a row. */
const MAX_TING_NUM = 9;
const WORDS = 112;

/** Before a discard: the tiles that the hand would then win with. It's the base of the rule sets' own panels. */
@component('TingView')
export class TingView extends BaseComponent {
  readonly tileViews_: MahjongTileNode[] = [];
  huTiles: HuTile[] = [];

  get tileGroupView_(): Node {
    return this.node.child('tileGroupView');
  }
  get totalTile_(): Label {
    return this.node.child('totalTile', Label);
  }
  get gameData_(): TableRecord | null {
    return mahjongData();
  }

  onDestroyTileChildren(): void {
    giveBackRow(this.tileViews_);
  }

  /** Also called whenever another discard is looked at. */
  override onLoad(): void {
    this.huTiles = waits();
    this.initData();
    this.node.active = this.huTiles.length > 0;
  }

  /** True for a discard after which any tile wins. */
  getIsQuanHu(): boolean {
    return false;
  }

  initData(): void {
    if (this.getIsQuanHu()) return;
    this.writeTotal();
    this.drawTiles();
  }

  protected writeTotal(): void {
    const total = sumBy(this.huTiles, ({ huId }) => mahjongData()?.getRemainTileNum(huId) ?? 0);
    this.totalTile_.text = `${total} 张`;
  }

  drawTiles(): void {
    this.onDestroyTileChildren();
    const count = this.huTiles.length;
    const rows = Math.ceil(count / MAX_TING_NUM);
    const row = this.tileGroupView_.requireComponent(Layout);
    const isGrid = rows > 1;
    assign(row, { type: isGrid ? 'grid' : 'horizontal', fitsContent: !isGrid });
    assign(row, { spacingX: this.getSpacingX(count), spacingY: this.rowHeight - 30 });
    if (isGrid) this.tileGroupView_.width = this.gridWidth;
    this.tileGroupView_.height = row.spacingY * Math.max(0, rows - 1);
    for (const tile of this.huTiles) {
      const view = newWaitTile(tile, this.fanText(tile.fan), this.fanY);
      if (!view) continue;
      view.node.y = this.tileY;
      this.tileGroupView_.addChild(view.node);
      this.tileViews_.push(view);
    }
    row.arrange();
    this.fitPanel(Math.max(1, rows));
  }

  /** The words stand to the left of the tiles. */
  private fitPanel(rows: number): void {
    const { node, tileGroupView_: group } = this;
    node.width = WORDS + group.width + 16;
    node.height = this.heightOf(rows);
    assign(group, { x: (WORDS - 16) / 2, y: node.height / 2 });
    for (const name of ['word', 'totalTile']) {
      const words = node.getChildByName(name);
      if (words) words.x = (WORDS - node.width) / 2;
    }
  }

  // What other panels do otherwise.

  protected get rowHeight(): number {
    return 190;
  }

  protected heightOf(rows: number): number {
    return this.rowHeight * rows;
  }

  protected get tileY(): number {
    return 20;
  }

  protected get gridWidth(): number {
    return 1000;
  }

  protected getSpacingX(_count: number): number {
    return 10;
  }

  protected get fanY(): number {
    return -75;
  }

  /** The most that a hand may pay; 0 for no limit. */
  protected get cap(): number {
    return mahjongData()?.getMyCallData().getFanCapNum() ?? 0;
  }

  protected isCapped(fan: number): boolean {
    return this.cap > 0 && fan >= this.cap;
  }

  protected fanText(fan: number): string {
    return this.isCapped(fan) ? `${fan}倍(封顶)` : `${fan} 倍`;
  }

  reset(): void {
    this.onDestroyTileChildren();
    this.node.active = false;
  }

  override onDisable(): void {
    super.onDisable();
    this.onDestroyTileChildren();
  }

  /** @others */
  getNodeByTileId(id: number): MahjongTileNode | undefined {
    return this.tileViews_.find((view) => view.getTileId() === id);
  }

  /** Tiles have been seen since. */
  updateTingTileCount(): void {
    this.huTiles = waits();
    this.writeTotal();
    for (const view of this.tileViews_) showRemaining(view);
  }
}
