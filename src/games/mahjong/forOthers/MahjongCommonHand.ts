import { countBy, pull, sortBy } from 'es-toolkit';
import type { Tile } from '../../../cards/Tile';
import { TileSuit } from '../../../core/defs/MahjongDef';
import { Hand } from '../state/Hand';
import { TileGenerator } from '../state/TileGenerator';

const { TILE_SUIT_WAN, TILE_SUIT_TIAO, TILE_SUIT_BING } = TileSuit;
const { TILE_SUIT_SEASON, TILE_SUIT_FLOWER, TILE_SUIT_JIAN, TILE_SUIT_WIND } = TileSuit;

/**
 * A hand in a fixed order: honours, then the suit with the most tiles. A rule set may pin tiles to the left end of the
 * own row and suits to the right one. The lists are missing while the base class sorts its first tiles.
 */
export class MahjongCommonHand extends Hand {
  static readonly DEFAULT_SUITS: readonly TileSuit[] = [TILE_SUIT_WAN, TILE_SUIT_TIAO, TILE_SUIT_BING];

  /** Tile ids; the last one pinned stands before the others. */
  protected preList_: number[] = [];
  protected lastList_: TileSuit[] = [];

  override createInitSortedSuit(): void {}
  override reverseProcess(): void {}
  override setSortSuitByCount(): void {}

  override handInitSort(): void {
    const free = this.tileList_.filter(
      (tile) => this.checkInPre(tile) === undefined && this.checkInLast(tile) === undefined,
    );
    const counts = countBy(free, ({ suit }) => suit);
    const suits = [...MahjongCommonHand.DEFAULT_SUITS].sort((a, b) => (counts[b] ?? 0) - (counts[a] ?? 0));
    this.sortedSuits_ = [TILE_SUIT_SEASON, TILE_SUIT_FLOWER, TILE_SUIT_JIAN, TILE_SUIT_WIND, ...suits];
    this.sort(this.tileList_);
  }

  override setSortedHandTiles(tiles?: readonly Tile[] | null): void {
    if (tiles?.length) this.sort(tiles);
  }

  override adjustTileListByTileColor(): void {
    this.sort(this.tileList_);
  }

  override sortFirstTile(): void {
    this.sort(this.tileList_);
  }

  override adjustSortedSuitByTileId(id: number | null | undefined): void {
    if (id) this.addToLast(TileGenerator.template.convertToSuit(id)[0]);
  }

  override adjustSortedSuitByTileColor(suit: TileSuit): void {
    this.addToLast(suit);
  }

  override clearLast(): void {
    this.lastList_ = [];
  }

  override clear(): void {
    super.clear();
    this.preList_ = [];
    this.clearLast();
  }

  checkInPre({ id }: Tile): number | undefined {
    return placeIn(this.preList_, id);
  }

  checkInLast({ suit }: Tile): number | undefined {
    return placeIn(this.lastList_, suit);
  }

  /** To the end of the list; `keep` leaves what is there already in its place. */
  addToArr<T>(list: T[], value: T | null | undefined, keep = false): void {
    if (value == null || (keep && list.includes(value))) return;
    pull(list, [value]);
    list.push(value);
  }

  addToPre(id: number, keep?: boolean): void {
    this.addToArr(this.preList_, id, keep);
  }

  addToLast(suit: TileSuit, keep?: boolean): void {
    this.addToArr(this.lastList_, suit, keep);
  }

  setPreList(ids: number[]): void {
    this.preList_ = ids;
  }

  setLastList(suits: TileSuit[]): void {
    this.lastList_ = suits;
  }

  isSpecialCardByTileId(id: number): boolean {
    return placeIn(this.preList_, id) !== undefined;
  }

  getTileByTileId(id: number): Tile | undefined {
    return this.getTileById(id);
  }

  /** Pinned suits by rising rank, then the usual tiles, then the pinned ones. */
  private sort(tiles: readonly Tile[]): void {
    const place = (tile: Tile): number[] => {
      const [pre, last] = [this.checkInPre(tile), this.checkInLast(tile)];
      if (pre !== undefined) return [2, -pre, 0];
      if (last !== undefined) return [0, last, tile.rank];
      return [1, -this.sortedSuits_.indexOf(tile.suit), -tile.rank];
    };
    this.tileList_ = sortBy(
      [...tiles],
      [0, 1, 2].map((key) => (tile: Tile) => place(tile)[key]!),
    );
  }
}

function placeIn<T>(list: readonly T[] | undefined, value: T | undefined): number | undefined {
  const index = value === undefined ? -1 : (list?.indexOf(value) ?? -1);
  return index < 0 ? undefined : index;
}
