// @others

import { MaskType, TileState } from '../../../../cards/layout/MahjongLayoutDef';
import { Side } from '../../../../core/defs/MahjongDef';
import { mahjongData } from '../../state/currentTable';
import type { WinRecord } from '../../state/SeatRecord';
import { type DiscardWin, HuTileRow, type SelfDrawnWin } from './HuTileRow';
import { mahjongTileInfo, type TileLayout } from './MahjongTileInfo';
import type { MahjongTileNode } from './MahjongTileNode';
import { TileViewGenerator } from './TileViewGenerator';

const { TILE_STATE_HU } = TileState;

/** Rows of winning tiles, for games that go on after a win: one tile a win, six a row. */
export class HLXLHuTileProxy extends HuTileRow {
  /** How much lower the rows lie than usual. */
  offsetY = 0;

  /**
   * Slots follow the views made, not the records, so a win for which no view could be had leaves
   * no gap.
   */
  refreshTiles(wins: readonly WinRecord[] = []): void {
    this.resetUI();
    for (const win of wins) this.add(win, this.views.length);
  }

  /** Of the latest win of this side. */
  addHuTile(): void {
    const player = mahjongData()?.getPlayerInfoBySide(this.side);
    const win = player?.getLastWinInfo();
    // The slot comes from the number of wins, but never falls on a tile already shown: 3 wins with
    // 1 view give slot 2, and 1 win with 2 views also gives 2.
    if (win) this.add(win, Math.max(player!.getWinCount() - 1, this.views.length));
  }

  private add({ winTileId, paoSeat, winSeats }: WinRecord, slot: number): void {
    // A `paoSeat` of -1 means that nobody gave the tile, so the arrow gets the own side, as it
    // does when there is no table data.
    const giver = paoSeat === -1 ? this.side : (mahjongData()?.getSideBySeat(paoSeat) ?? this.side);
    const view = this.createHuTileView(winTileId, slot, giver, winSeats);
    if (!view) return;
    this.addToMahjongTable(view);
    this.views.push(view);
  }

  createHuTileView(
    id: number,
    slot: number,
    giver: Side,
    winners: readonly number[],
  ): MahjongTileNode | null {
    const view = TileViewGenerator.newTileView({ state: TILE_STATE_HU, side: this.side, index: slot, id });
    if (!view) return null;
    view.updateLayoutInfo(this.getHuTileLayoutInfo(slot));
    view.updateArrow(giver);
    // Only the rows of the other sides are made touchable here.
    if (this.side !== Side.SIDE_BOTTOM) view.setTouchEnable(true);
    // One tile that several seats have won with gets a mask of its own.
    if (winners.length > 1) view.setTileMask(MaskType.MASK_TYPE_YIPAOSHUANGXIANG);
    return view;
  }

  getHuTileLayoutInfo(slot: number): TileLayout | undefined {
    const place = mahjongTileInfo.getTileLayoutInfo(TILE_STATE_HU, this.side, slot);
    // Layouts are shared, so the shift goes into a copy: y 100 with an offset of 20 gives 80. A
    // slot without a place stays undefined.
    return place && { ...place, y: place.y - this.offsetY };
  }

  /**
   * The flying view is only for show. `land` makes the lasting one from the player's latest win,
   * so that win must be recorded before the flight ends.
   */
  doZiMoOperation(win: SelfDrawnWin): MahjongTileNode | null {
    const slot = this.views.length;
    const end = this.getHuTileLayoutInfo(slot)!;
    // `index` counts from 1 here, the slot from 0.
    const turn = (view: MahjongTileNode) =>
      view.updateTile({ index: slot + 1, state: TILE_STATE_HU, side: this.side });
    return this.flyFromHand(win, end, turn, () => this.land(win));
  }

  /**
   * Aims at the next free slot like a self-drawn win, but sets out from the giver's river.
   */
  doDianPaoOperation(win: DiscardWin): MahjongTileNode | null {
    const end = this.getHuTileLayoutInfo(this.views.length)!;
    const turn = (view: MahjongTileNode) =>
      view.updateTile({ index: 1, state: TILE_STATE_HU, side: this.side });
    return this.flyFromRiver(win, end, turn, () => this.land(win));
  }

  // ---- @others

  /** A win by the own draw with triplets alone, or with one suit. */
  doZimoQingPeng(_win: unknown, done?: () => void): void {
    // No flight: the tile is added and `done` called straight away.
    this.land({ callback: done });
  }
  doZimoQingYiSe(_win: unknown, done?: () => void): void {
    this.land({ callback: done });
  }
  getTableSpacePosition(): void {}
  onClickHu(): void {}

  /**
   * The tile is added before the callback runs, so the callback finds it in the row.
   */
  private land({ callback }: { callback?: () => void }): void {
    this.addHuTile();
    callback?.();
  }
}
