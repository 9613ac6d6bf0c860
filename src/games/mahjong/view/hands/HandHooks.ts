import type { Tile } from '../../../../cards/Tile';
import type { TILE_VIEW_TYPE } from '../../../../core/defs/MahjongDef';
import type { Point } from '../../../../engine/transform';
import { BaseComponent } from '../../../../ui/BaseComponent';
import type { LitTile } from '../../state/TableRecord';
import type { MahjongTileNode } from '../tiles/MahjongTileNode';

export type TouchStep = 'began' | 'moved' | 'ended' | 'cancel';

/**
 * All that a hand asks of its rules: a rule set overrides what it has an answer to. Here the answers are the usual
 * ones, and mostly nothing is done.
 */
export abstract class HandHooks extends BaseComponent {
  /** The discard of another player has landed. */
  _onPlayDiscardProcedureEnd(): void {}
  /** Where a discarded winning tile leaves the river. */
  playPaoTileUpEffect(_x: number, _y: number): void {}
  /** The arrow of a winning tile points at its giver now. */
  specialHandleArrow(_view: MahjongTileNode): void {}
  /** Marks of its own on a tile of the hand or of the river. */
  showSpecialCardView(_view: MahjongTileNode, _tile: Tile, _kind: TILE_VIEW_TYPE): void {}

  // @others

  /** A win by the own draw with one suit, or with triplets alone. Its rules' own table view says when. */
  doZimoQingYiSe(): void {}
  doZimoQingPeng(): void {}
  /** The tiles that were bet on are taken away. */
  doBumaDelete(done?: () => void): void {
    done?.();
  }

  // ---- The own hand: what it shows

  /** Marks the discards that leave the hand ready. */
  showTingSign(_isShown: boolean): void {}
  /** The player looks at what this discard would leave. */
  doCheckTing(_id?: number): void {}
  /** Makes the large copy of the tile under the finger, for rules that have one. */
  initFocusTileView(): void {}
  updateFocusView(_view: MahjongTileNode | null, _isShown: boolean): void {}
  onHighlightTile(_tiles: readonly LitTile[]): void {}
  onLuckyDrawHighlight(_draw?: unknown): void {}
  showDoubleClickTips(_point: Point): void {}

  // ---- The own hand: what the finger may do

  /** Keeps some tiles out of the exchange. */
  unExchangeIds(_id: number): boolean {
    return false;
  }
  /** Where a tile rests that stands at this position. */
  checkTileIndex(position: number): number {
    return position;
  }
  /** Other tiles than those of the record are drawn anew when the hand is tidied. */
  isRefreshWhileSizeError(): boolean {
    return true;
  }
  /** With one tap, while a tile is held. */
  startAutoCheckTing(): void {}
  stopAutoCheckTing(): void {}
  /** Of a tile that can't be touched now. */
  onTileViewDoubleTouchUnenableListener(_step: TouchStep, _view: MahjongTileNode, _position: number): void {}
}
