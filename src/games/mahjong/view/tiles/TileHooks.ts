import { TING_SIGN } from '../../../../core/defs/MahjongDef';
import { Component } from '../../../../engine/component';
import { faceMgr } from '../../../../hall/dress/FaceMgr';

export interface Tint {
  color: number;
  opacity: number;
}

/**
 * All that a tile asks of its rules: a rule set overrides what it has an answer to. Here the answers are the usual
 * ones, and mostly nothing is done.
 */
export abstract class TileHooks extends Component {
  /** The body has its picture. */
  updateTileBase(): void {}
  /** A tile of the wall; it has no picture of its own. */
  createWallTile(): void {}
  /** Draws melds face down. */
  forceBack(): boolean {
    return false;
  }
  composeMahjongTileFaceTexture(kind: number): string {
    return faceMgr.composeTileFace(`mahjong_${kind}.png`) ?? '';
  }
  getGuobuGangRes(): string {
    return 'arrow_Afterbu.png';
  }
  _getHunMaskColor(): Tint {
    return { color: 0xfcff57, opacity: 102 };
  }
  /** A tile of the suit that its player has declared missing. */
  setPig(_is: boolean): void {}
  setMaskHun(_is: boolean): void {}

  // ---- @others, who ask any tile: also the backs, which keep these answers

  showBaiMask(): void {}
  hideBaiMask(): void {}
  showCornerMark(): void {}
  showExchangePoint(): void {}
  updateGuiCount(): void {}
  isShowLaiZiFlag(): boolean {
    return false;
  }
  isShowBaoCardFlag(): boolean {
    return false;
  }
  isShowLaiPiFlag(): boolean {
    return false;
  }
  isShowGangFlag(): boolean {
    return false;
  }
  isExchangeBack(): boolean {
    return false;
  }
  setExchangeClickEnable(_can: boolean): void {}
  isExchangeClickEnable(): boolean {
    return false;
  }
  setTileNodeTingSignType(_type: TING_SIGN): void {}
  getTileNodeTingSignType(): TING_SIGN {
    return TING_SIGN.TING_SIGN_TYPE_NONE;
  }
}
