import { cloneDeep } from 'es-toolkit';
import type { MeldType, Side } from '../../../../core/defs/MahjongDef';
import type { Meld } from '../../state/Meld';
import type { MahjongContainer } from './MahjongContainer';
import type { MahjongTileNode } from './MahjongTileNode';
import { TileViewGenerator } from './TileViewGenerator';
import { giveBack } from './tileRows';

/** One meld on the table. */
export class MeldItem {
  private views: MahjongTileNode[] = [];
  private meld: Meld;
  private tag: unknown = null;

  constructor(
    private readonly container: MahjongContainer,
    meld: Meld,
    private readonly side: Side,
    /** From 1. */
    private readonly group: number,
    private readonly offsetX = 0,
    private readonly offsetY = 0,
  ) {
    // A robbed kong loses its tile here at another time than in the record.
    this.meld = cloneDeep(meld);
    this.initView();
  }

  initView(): void {
    const { meld } = this;
    this.views = TileViewGenerator.newMeldTiles(this.side, this.group, meld);
    for (const { node } of this.views) {
      node.x += this.offsetX;
      node.y += this.offsetY;
      this.container.addChild(node);
    }
    this.marked()?.updateArrow(meld.isBuGang() ? this.side : meld.getFromSide());
  }

  /** The tile that says who gave it. */
  private marked(): MahjongTileNode | undefined {
    const { meld, views } = this;
    if (meld.isChi()) return views.find((view) => view.getTileId() === meld.getSpecialTileId());
    if (meld.isPeng()) return views[1];
    return meld.isGang() ? views[3] : undefined;
  }

  updateMeld(meld: Meld): void {
    this.removeAllTileViews();
    this.meld = meld;
    this.initView();
  }

  removeAllTileViews(): void {
    giveBack(this.views);
  }

  showAllTileViews(isShown: boolean): void {
    for (const view of this.views) view.node.active = isShown;
  }

  /** A rule set may show something where a kong has landed. */
  playGangEffect(): void {}

  getTileViews(): readonly MahjongTileNode[] {
    return this.views;
  }

  getTileViewByIndex(index: number): MahjongTileNode | undefined {
    return this.views[index];
  }

  getMeld(): Meld {
    return this.meld;
  }

  // ---- @others

  /** It isn't drawn anew. */
  setMeld(meld: Meld): void {
    this.meld = meld;
  }
  getMeldType(): MeldType | undefined {
    return this.meld.getMeldType();
  }
  /** Whatever they want to know of it again. */
  setMeldTag(tag: unknown): void {
    this.tag = tag;
  }
  getMeldTag(): unknown {
    return this.tag;
  }
}
