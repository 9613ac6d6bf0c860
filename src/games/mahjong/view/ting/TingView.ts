import { sumBy } from 'es-toolkit';
import { MaskType } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { Label } from '../../../../engine/label';
import type { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Layout } from '../../../../engine/widgets/Layout';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { mahjongData } from '../../state/currentTable';
import type { HuTile } from '../../state/MyCallData';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';
import { TileViewGenerator } from '../tiles/TileViewGenerator';
import { giveBack } from '../tiles/tileRows';

/** What the hand waits for after the discard that is being looked at; none if that leaves it unready. */
export const waits = (): HuTile[] => mahjongData()?.getMyCallData().getMyHuTiles() ?? [];

/** A winning tile with what it pays and how many of it are still to come. */
export function newWaitTile({ huId }: HuTile, text: string, y: number): MahjongTileNode | null {
  const view = TileViewGenerator.newStandTileView(Side.SIDE_BOTTOM, 1, huId);
  if (!view) return null;
  Object.assign(view.node, { active: true, width: view.getTileBaseSize()?.width ?? 0 });
  view.setFanNumber(text);
  view.setFanY(y);
  showRemaining(view, huId);
  return view;
}

export function showRemaining(view: MahjongTileNode, id: number): void {
  const count = mahjongData()?.getRemainTileNum(id) ?? 0;
  view.updateRemainMark(count);
  if (count <= 0) view.setTileMask(MaskType.MASK_TYPE_ENABLE);
}

/** Rows of tiles that the tile factory gets back: their nodes lose the width that the rows gave them. */
export function giveBackWaits(views: MahjongTileNode[]): void {
  for (const { node } of views) node.width = 0;
  giveBack(views);
}

/** So many tiles stand in a row. */
const MAX_TING_NUM = 9;
const ROW = 190;
const WORDS = 112;

/** Before a discard: the tiles that the hand would then win with. It's the base of the rule sets' own panels. */
@component('TingView')
export class TingView extends BaseComponent {
  protected readonly tileViews_: MahjongTileNode[] = [];
  protected huTiles: HuTile[] = [];

  protected get tileGroupView_(): Node {
    return this.node.getChildByName('tileGroupView')!;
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

  private writeTotal(): void {
    const total = sumBy(this.huTiles, ({ huId }) => mahjongData()?.getRemainTileNum(huId) ?? 0);
    this.node.getChildByName('totalTile')!.getComponent(Label)!.text = `${total} 张`;
  }

  drawTiles(): void {
    giveBackWaits(this.tileViews_);
    const count = this.huTiles.length;
    const rows = Math.ceil(count / MAX_TING_NUM);
    const row = this.tileGroupView_.getComponent(Layout)!;
    Object.assign(row, { type: rows > 1 ? 'grid' : 'horizontal', fitsContent: rows < 2 });
    if (rows > 1) this.tileGroupView_.width = 1000;
    for (const tile of this.huTiles) {
      const view = newWaitTile(tile, this.fanText(tile.fan), -75);
      if (!view) continue;
      view.node.y = 20;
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
    node.height = ROW * rows;
    Object.assign(group, { x: (WORDS - 16) / 2, y: node.height / 2 });
    for (const name of ['word', 'totalTile']) node.getChildByName(name)!.x = (WORDS - node.width) / 2;
  }

  protected fanText(fan: number): string {
    const cap = mahjongData()?.getMyCallData().getFanCapNum() ?? 0;
    return cap > 0 && fan >= cap ? `${fan}倍(封顶)` : `${fan} 倍`;
  }

  reset(): void {
    giveBackWaits(this.tileViews_);
    this.node.active = false;
  }

  override onDisable(): void {
    super.onDisable();
    giveBackWaits(this.tileViews_);
  }

  /** Tiles have been seen since. */
  updateTingTileCount(): void {
    this.huTiles = waits();
    this.writeTotal();
    for (const view of this.tileViews_) showRemaining(view, view.getTileId()!);
  }
}
