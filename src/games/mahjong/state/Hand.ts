import { countBy, sortBy } from 'es-toolkit';
import type { Tile } from '../../../cards/Tile';
import { HandViewType, type TileSuit } from '../../../core/defs/MahjongDef';
import { assign } from '../../../engine/assign';
import { checkTileValue } from '../rules/suitValue';
import { withAccess } from './access';
import type { Meld } from './Meld';
import { TileGenerator } from './TileGenerator';

const NO_HUN = -100;
const numberSuits: readonly TileSuit[] = [0, 1, 2];

class Fields {
  /** As the row shows them: place 0 is that of the drawn tile, at the right end of the own row. */
  tileList_: Tile[] = [];
  /** Also among the tiles. */
  drawTile_: Tile | null = null;
  curDiscardTileId_: number | undefined;
  /** In the order in which they were made. */
  meldList_: Meld[] = [];
  /** The oldest first. */
  discardTileList_: Tile[] = [];
  /** The meld that was added or changed last. */
  curMeldIndex_ = 0;
  /** In which order the suits follow one another. */
  sortedSuits_: TileSuit[] = [];
  /** The tiles are the real ones, not just as many. */
  isHandReal_ = false;
  handViewStatus_ = HandViewType.HAND_VIEW_STANDED;
  hunTileId_ = NO_HUN;
  /** The suits are ordered by what they are worth instead of their numbers of tiles. */
  isSortByValue_ = false;
}

/** What a player holds: concealed tiles, melds and discards. */
export class Hand extends withAccess(
  Fields,
  {
    getTiles: 'tileList_',
    getDrawTile: 'drawTile_',
    getCurDiscardTileId: 'curDiscardTileId_',
    getMeldList: 'meldList_',
    getDiscardTileList: 'discardTileList_',
    getSortedSuit: 'sortedSuits_',
    isHandReal: 'isHandReal_',
    getHandViewStatus: 'handViewStatus_',
    getHunTileId: 'hunTileId_',
    getSortByValue: 'isSortByValue_',
  },
  {
    setDrawTile: 'drawTile_',
    setCurDiscardTileId: 'curDiscardTileId_',
    setSortedSuit: 'sortedSuits_',
    setHandReal: 'isHandReal_',
    setHandViewStatus: 'handViewStatus_',
    setSortByValue: 'isSortByValue_',
  },
) {
  constructor(tiles?: readonly Tile[] | number) {
    super();
    this.setHandTiles(tiles);
  }

  get tileList(): readonly Tile[] {
    return this.tileList_;
  }

  /** @others */
  get meldList(): readonly Meld[] {
    return this.meldList_;
  }

  clear(): void {
    assign(this, { tileList_: [], meldList_: [], discardTileList_: [], sortedSuits_: [] });
    this.curMeldIndex_ = 0;
    this.handViewStatus_ = HandViewType.HAND_VIEW_STANDED;
    this.isHandReal_ = false;
  }

  getSize(): number {
    return this.tileList_.length;
  }

  getTileByIndex(index: number): Tile | undefined {
    return this.tileList_[index];
  }

  getTileById(id: number | undefined): Tile | undefined {
    return this.tileList_.find((tile) => tile.id === id);
  }

  getTileIndexByTileId(id: number | undefined): number | undefined {
    const index = this.tileList_.findIndex((tile) => tile.id === id);
    return index < 0 ? undefined : index;
  }

  /** @others */
  tostring(): string {
    return this.tileList_.map((tile) => ` ${tile.ToString()}`).join('');
  }

  // The tiles and their order

  /** A number stands for so many unknown tiles. */
  setHandTiles(tiles?: readonly Tile[] | number, isReversed = false): void {
    if (typeof tiles === 'number') {
      this.tileList_ = Array.from({ length: tiles }, () => TileGenerator.newTileBySuitRank());
    } else if (tiles) {
      this.tileList_ = [...tiles];
      if (isReversed) this.reverseProcess();
      else this.handInitSort();
      this.createInitSortedSuit();
    }
  }

  /** The suit with the fewest tiles first, in each the highest first, and the wild tiles last. */
  handInitSort(): void {
    const counts = countBy(this.tileList_, ({ suit }) => suit);
    const place = (tile: Tile) => [counts[tile.suit]!, -tile.suit, -tile.rank];
    const usual = this.tileList_.filter((tile) => !tile.isHun());
    const sorted = sortBy(
      usual,
      [0, 1, 2].map((key) => (tile: Tile) => place(tile)[key]!),
    );
    this.tileList_ = [...sorted, ...this.tileList_.filter((tile) => tile.isHun())];
    if (!this.isSortByValue_) return;
    if (this.sortedSuits_.length === 0) this.setSortSuitByCount();
    this.adjustTileListByTileColor();
  }

  /** For the row that is seen from the opposite side; the suit of `id` comes last, before the wild tiles. */
  reverseProcess(id?: number | null): void {
    const isGrouped = id != null && id !== this.hunTileId_;
    const [suit] = TileGenerator.template.convertToSuit(isGrouped ? id : null);
    const group = (tile: Tile) => (tile.isHun() ? 2 : Number(isGrouped && tile.suit === suit));
    this.tileList_ = sortBy([...this.tileList_].reverse(), [group]);
  }

  /** Puts each tile where it belongs by the order of the suits. */
  setSortedHandTiles(tiles?: readonly Tile[] | null): void {
    if (!tiles) return;
    const sorted: Tile[] = [];
    for (const tile of tiles) this.insert(sorted, tile, false);
    this.tileList_ = sorted;
  }

  sortHandTile(suits?: TileSuit[]): void {
    if (suits) this.sortedSuits_ = suits;
    this.setSortedHandTiles(this.tileList_);
  }

  addTile(tile: Tile): void {
    this.tileList_.unshift(tile);
  }

  /** Puts the tile at the drawn one's place among the others. */
  sortFirstTile(): void {
    const first = this.tileList_.shift();
    if (first) this.insert(this.tileList_, first, true);
  }

  /** A drawn tile that was kept joins its suit. */
  tidyDrawTile(): void {
    const isKept = this.drawTile_ !== null && this.tileList_[0]?.id === this.drawTile_.id;
    if (isKept && this.getSize() % 3 === 1) this.sortFirstTile();
  }

  sortDrawTile(): void {
    const index = this.drawTile_ ? this.tileList_.indexOf(this.drawTile_) : -1;
    if (index >= 0) this.tileList_.unshift(...this.tileList_.splice(index, 1));
  }

  deleteTile(tile: Tile): void {
    this.deleteTileById(tile.id);
  }

  /** Which tile leaves a hidden hand isn't known, only that one does. */
  deleteTileById(id: number | undefined): void {
    const index = this.isHandReal_ ? this.getTileIndexByTileId(id) : 0;
    if (index !== undefined) this.deleteTileByIndex(index);
  }

  deleteTileByIndex(index: number): void {
    if (index < 0) return;
    const [tile] = this.tileList_.splice(index, 1);
    if (tile && tile === this.drawTile_) this.drawTile_ = null;
  }

  private insert(tiles: Tile[], tile: Tile, isHunLast: boolean): void {
    const isHun = tile.id === this.hunTileId_;
    const place = this.sortedSuits_.indexOf(tile.suit);
    if (place < 0) {
      if (isHun) this.sortedSuits_.push(tile.suit);
      else this.sortedSuits_.unshift(tile.suit);
    }
    const isBefore = (other: Tile) =>
      this.sortedSuits_.indexOf(other.suit) > place || (other.suit === tile.suit && other.rank <= tile.rank);
    const next = place < 0 ? 0 : tiles.findIndex(isBefore);
    const isLast = next < 0 || (isHun && (isHunLast || place < 0));
    tiles.splice(isLast ? tiles.length : next, 0, tile);
  }

  // The order of the suits

  createInitSortedSuit(): void {
    const suits = this.tileList_.map(({ suit }) => suit).filter((suit) => suit >= 0);
    this.sortedSuits_ = [...new Set(suits)];
  }

  setSortSuitByCount(): void {
    if (this.isSortByValue_) {
      this.setSortSuitByValue();
      return;
    }
    const counts = countBy(this.tileList_, ({ suit }) => suit);
    const held = Object.keys(counts).map(Number);
    held.sort((a, b) => counts[a]! - counts[b]! || b - a);
    const missing = numberSuits.filter((suit) => !counts[suit]).reverse();
    this.sortedSuits_ = [...missing, ...held];
  }

  setSortSuitByValue(): void {
    const values = this.getColorValue();
    this.sortedSuits_ = [...numberSuits].sort((a, b) => values[a]! - values[b]! || b - a);
  }

  /** By suit, what its tiles are worth. */
  getColorValue(): number[] {
    const ranksOf = (suit: TileSuit) =>
      this.tileList_.filter((tile) => tile.suit === suit).map(({ rank }) => rank);
    return numberSuits.map((suit) => checkTileValue(ranksOf(suit)));
  }

  /** Suits that the order lacks come last. */
  adjustTileListByTileColor(suits?: TileSuit[]): void {
    if (suits) this.sortedSuits_ = suits;
    const place = ({ suit }: Tile) => {
      const index = this.sortedSuits_.indexOf(suit);
      return index < 0 ? this.sortedSuits_.length : index;
    };
    this.tileList_ = sortBy(this.tileList_, [place]);
  }

  /** Its suit comes first from now on. */
  adjustSortedSuitByTileId(id: number | null | undefined): void {
    if (id == null || id === this.hunTileId_) return;
    this.adjustSortedSuitByTileColor(TileGenerator.template.convertToSuit(id)[0]);
  }

  adjustSortedSuitByTileColor(suit: TileSuit): void {
    this.sortedSuits_ = [suit, ...this.sortedSuits_.filter((other) => other !== suit)];
  }

  /** For hands that pin some suits. */
  clearLast(): void {}

  setHunTileId(id: number | null | undefined): void {
    this.hunTileId_ = id || NO_HUN;
  }

  // Discards

  pushDiscardTile(tile: Tile): void {
    this.discardTileList_.push(tile);
  }

  popOneDiscardTile(): Tile | undefined {
    return this.discardTileList_.pop();
  }

  /** The newest of its kind. */
  removeDiscardTileById(id: number): Tile | undefined {
    const index = this.discardTileList_.findLastIndex((tile) => tile.id === id);
    return index < 0 ? undefined : this.discardTileList_.splice(index, 1)[0];
  }

  /** @others */
  getNextDiscardTileIndex(): number {
    return this.discardTileList_.length + 1;
  }

  // Melds

  /** A gang on an own triplet takes its place. */
  addMeld(meld: Meld | null | undefined): void {
    if (!meld) return;
    const triplet = meld.isGang() ? this.findMeld(meld.getTileByIndex(0)?.id, (other) => other.isPeng()) : -1;
    if (triplet >= 0) {
      meld.setFromSide(this.meldList_[triplet]!.getFromSide());
      this.meldList_[triplet] = meld;
    } else {
      this.meldList_.push(meld);
    }
    this.curMeldIndex_ = triplet >= 0 ? triplet : this.meldList_.length - 1;
  }

  getCurMeld(): [meld: Meld | undefined, index: number] {
    return [this.meldList_[this.curMeldIndex_], this.curMeldIndex_];
  }

  getMeldSize(): number {
    return this.meldList_.length;
  }

  /** @others */
  clearMelds(): void {
    this.meldList_ = [];
  }

  hasPengMeld(id: number | undefined): [true, number] | undefined {
    return found(this.findMeld(id, (meld) => meld.isPeng()));
  }

  hasGangMeld(id: number | undefined): [true, number] | undefined {
    return found(this.findMeld(id, (meld) => meld.isGang()));
  }

  hasPengHouGangMeld(id: number | undefined): [true, number] | undefined {
    return found(this.findMeld(id, (meld) => meld.isGang() && meld.isPengHouGang()));
  }

  /** A gang of this tile would go on an own triplet. */
  isPengHouGang(id: number): boolean {
    return this.hasPengMeld(id) !== undefined;
  }

  /** The tile of an added gang has been won on. */
  qiangGangHuProcess(id: number): void {
    this.meldList_[this.findMeld(id, (meld) => meld.isGang())]?.qiangGangHuProcress();
  }

  private findMeld(id: number | undefined, isWanted: (meld: Meld) => boolean): number {
    return this.meldList_.findIndex((meld) => isWanted(meld) && meld.getTileByIndex(0)?.id === id);
  }

  // What can be made of a discard

  /** The lowest run first. */
  getChiMelds(claimed: number | null | undefined): Meld[] | undefined {
    if (claimed == null || this.getSize() === 0) return undefined;
    const tile = TileGenerator.newTileByID(claimed);
    const runs = [-2, -1, 0].map((low) => [low, low + 1, low + 2].filter((offset) => offset !== 0));
    return runs.flatMap((offsets) => {
      const others = offsets.map((offset) => this.getRelationTile(this.tileList_, tile, offset));
      if (others.includes(undefined)) return [];
      const lowest = sortBy([tile, ...(others as Tile[])], ['rank'])[0]!;
      return [TileGenerator.newChiMeld(lowest.id!, claimed)];
    });
  }

  getPengMelds(claimed: number | null | undefined): Meld[] | undefined {
    if (claimed == null) return undefined;
    return this.getSpecifyTileIdCount(claimed) >= 2 ? [TileGenerator.newPengMeld(claimed)] : [];
  }

  /** The tile of the same suit that is `offset` ranks higher. */
  getRelationTile(tiles: readonly Tile[], { suit, rank }: Tile, offset: number): Tile | undefined {
    return tiles.find((tile) => tile.suit === suit && tile.rank === rank + offset);
  }

  // @others, who ask the hand itself
  canChi(): void {}
  canPeng(): void {}
  canGang(): void {}

  // Counts

  getSpecifyTileIdCount(id: number): number {
    return this.tileList_.filter((tile) => tile.id === id).length;
  }

  getCurTilesIdCount(isHandOnly = false): Map<number, number> {
    const counts = new Map<number, number>();
    const add = (id: number | undefined, count = 1) =>
      id !== undefined && counts.set(id, (counts.get(id) ?? 0) + count);
    for (const tile of this.tileList_) add(tile.id);
    for (const meld of isHandOnly ? [] : this.meldList_) {
      if (meld.isChi()) for (const tile of meld.getTiles()) add(tile.id);
      else if (meld.isPeng() || meld.isGang()) add(meld.getTileByIndex(0)?.id, meld.isPeng() ? 3 : 4);
    }
    return counts;
  }

  /** @others */
  hasCertainColor(suit: TileSuit): boolean {
    return this.tileList_.some((tile) => tile.suit === suit);
  }

  /** @others */
  getUnMeldTileList(): Tile[] {
    return this.tileList_.filter(({ id }) => !this.meldList_.some((meld) => meld.isContainTileId(id)));
  }

  is4Hun(): boolean {
    return this.getSpecifyTileIdCount(this.hunTileId_) === 4;
  }

  /** Without these tiles the hand still has some alike, or up to two ranks away. @others */
  hasRelationalTiles(tiles: readonly Tile[]): boolean {
    const rest = [...this.tileList_];
    for (const { id } of tiles) {
      const index = rest.findIndex((tile) => tile.id === id);
      if (index >= 0) rest.splice(index, 1);
    }
    return tiles.some((tile) => [-2, -1, 0, 1, 2].some((offset) => this.getRelationTile(rest, tile, offset)));
  }
}

const found = (index: number): [true, number] | undefined => (index < 0 ? undefined : [true, index]);
