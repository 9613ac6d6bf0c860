import { TileSuit } from '../../../core/defs/MahjongDef';
import { GameDataEx } from './GameDataEx';
import { MyCallData } from './MyCallData';

/** What a rule set keeps to show the details of a result. */
export interface DetailsRecord {
  init?(): void;
  initData?(...args: unknown[]): void;
  getDetailsData(): unknown;
}

/** What a rule set may answer otherwise. @others */
export abstract class RuleHooks extends GameDataEx {
  newMyCallData(): MyCallData {
    return new MyCallData();
  }
  newMyDetailsData(): DetailsRecord | null {
    return null;
  }
  newPlayerInfo(): void {}
  /** The text of the rules, as the hand begins. */
  override setRulerInfoEX(_text: string): void {}
  /** The `winmode` of a win that robs a gang. */
  getQiangGangType(): number {
    return -1;
  }
  /** What the result calls a win, by what it was called so far and its `hu_types`. */
  getResultShowFantype(_former: number, _types: readonly number[]): number {
    return 0;
  }
  /** What a line of the score flow says of a win. */
  getHuDesc(_hu: unknown): string {
    return '';
  }
  getTableDesc(): string {
    return '';
  }
  getMaxFan(): number {
    return 0;
  }
  /** Tiles to give away in the exchange. */
  getExchangeCount(): number {
    return 3;
  }
  hasSelect2to5Confirm(): boolean {
    return false;
  }
  hasExchangedTile(): boolean {
    return true;
  }
  /** The suits that are played with, for the tile counter, and what it shows beside them, by suit and rank. */
  getValidColor(): TileSuit[] {
    return [TileSuit.TILE_SUIT_WAN, TileSuit.TILE_SUIT_TIAO, TileSuit.TILE_SUIT_BING];
  }
  getJipaiqiMoreCard(): (readonly [suit: TileSuit, rank: number])[] {
    return [];
  }
  isShowJipaiqi(): boolean {
    return true;
  }
  needShowDealer(): boolean {
    return true;
  }
  /** The waits are shown in small beside the hand. */
  getIsShowSmallTileView(): boolean {
    return true;
  }
  hasWinNoShowTing(): boolean {
    return true;
  }
  getGameHaveChiTu(): boolean {
    return false;
  }
  isNeedFanNumInfo(): boolean {
    return false;
  }
  isShowTingFan(): boolean {
    return false;
  }
  isNeedGoodZimoTip(): boolean {
    return false;
  }
  isShowGoodZimoTip(): boolean {
    return false;
  }
  isGamePlaying(): boolean {
    return true;
  }
  isStatusCanShowChat(): boolean {
    return this.isGamePlaying();
  }
  getEmotionChatIds(): number {
    return 0;
  }
  getUserId(): number {
    return 0;
  }
  isFinalTable(): boolean {
    return false;
  }
  isFdTable(): boolean {
    return false;
  }
}
