/*
 * Holds a tile as an id with the suit and rank read from it, plus marks for what has happened to
 * it. New() makes the object and Init() fills it, either from an id through MahjongUtil or from a
 * suit and rank. Comparisons then go by suit and rank for the kind, or by id for the very copy.
 * The name table also serves as the size of a suit when a neighbour is looked for. What a
 * placeholder stands for depends on the game type, which must be set before the tile is filled.
 */
import { TileSuit } from '../core/defs/MahjongDef';
import { engine } from '../engine/engine';
import { MahjongUtil } from './MahjongUtil';

/** By suit and rank. */
const TILE_NAME: readonly (readonly string[])[] = [
  ['1Wan', '2Wan', '3Wan', '4Wan', '5Wan', '6Wan', '7Wan', '8Wan', '9Wan'],
  ['1Tiao', '2Tiao', '3Tiao', '4Tiao', '5Tiao', '6Tiao', '7Tiao', '8Tiao', '9Tiao'],
  ['1Bing', '2Bing', '3Bing', '4Bing', '5Bing', '6Bing', '7Bing', '8Bing', '9Bing'],
  ['DongF', 'NanF', 'XiF', 'BeiF'],
  ['Zhong', 'Fa', 'Bai'],
  ['Plum', 'Orchid', 'Bamboo', 'Chrysanthemum'],
  ['Spring', 'Summer', 'Autumn', 'Winter'],
];

/** By suit and rank: tiles of one group feel alike under the thumb. */
const TILE_MIYANID: readonly (readonly number[])[] = [
  [1, 1, 1, 2, 2, 3, 4, 3, 4],
  [1, 1, 2, 2, 2, 3, 3, 4, 4],
  [1, 1, 1, 2, 2, 3, 3, 4, 4],
  [1, 1, 1, 1],
  [1, 1, 1],
  [1, 1, 1, 1],
  [1, 1, 1, 1],
];

/** A tile in the records, with what has happened to it. A game may have a class of its own. @others */
export class Tile {
  /** None for an unknown tile; a placeholder keeps its own id, with the suit and rank that it stands for. */
  id: number | undefined;
  /**
   * -1 marks an unknown suit or rank, because 0 is a real value for both.
   */
  suit = -1;
  rank = -1;
  /**
   * Not taken from the id: Init() sets 1 even for 579, the third copy of 577.
   */
  index = 1;
  /** The claimed tile of a run. */
  isChi_ = false;
  isPeng_ = false;
  isGang_ = false;
  isWin_ = false;
  /** Discarded together with a ting call. */
  isDiscardCall_ = false;
  /** The wild tile of this game. */
  isHun_ = false;
  isExchangeBack_ = false;

  /**
   * Builds the class that it's called on, so a subclass gets tiles of its own type; its
   * constructor has to work without arguments.
   */
  static New<T extends Tile>(this: new () => T, id?: number | null, suit?: number, rank?: number): T {
    const tile = new this();
    tile.Init(id, suit, rank);
    return tile;
  }

  static convertToSuit(id: number | null | undefined): [suit: number, rank: number] {
    if (id == null) return [-1, -1];
    const { color, value } = MahjongUtil.getRealColorAndValue(id);
    return [color, value];
  }

  /**
   * With ids of three nibbles (2, 4) gives 577; the unknown pair (-1, -1) gives undefined.
   */
  static convertToId(suit: number, rank: number, index = 1): number | undefined {
    return Tile.isValidSuitOrRank(suit, rank, index) ? MahjongUtil.TileId(suit, rank, index) : undefined;
  }

  /**
   * Checks the lower bounds alone: a rank of 9 passes, while NaN, strings and missing values fail.
   */
  static isValidSuitOrRank(suit: unknown, rank: unknown, index: unknown): boolean {
    const isFrom = (from: number, value: unknown) => typeof value === 'number' && value >= from;
    return isFrom(0, suit) && isFrom(0, rank) && isFrom(1, index);
  }

  /** Of one kind, whatever their ids. */
  static equals(a: Tile, b: Tile | null | undefined): boolean {
    return b != null && a.suit === b.suit && a.rank === b.rank;
  }

  /**
   * The suits must match as well, since group numbers start from 1 again in every row: 1Wan and
   * 3Wan share group 1, 4Wan is in group 2.
   */
  static checkMiyanEffect(a: Tile, b: Tile): boolean {
    return a.suit === b.suit && TILE_MIYANID[a.suit]?.[a.rank] === TILE_MIYANID[b.suit]?.[b.rank];
  }

  /** The marks of the whole game (wild, came back in the exchange) stay. */
  Init(id?: number | null, suit = -1, rank = -1): void {
    this.index = 1;
    // An id wins over a suit and rank that are passed along with it.
    if (id != null) {
      this.id = id;
      [this.suit, this.rank] = Tile.convertToSuit(id);
    } else {
      // Undefined for a negative suit or rank, though these are still stored as given.
      this.id = Tile.convertToId(suit, rank);
      [this.suit, this.rank] = [suit, rank];
    }
    this.isChi_ = this.isPeng_ = this.isGang_ = this.isWin_ = this.isDiscardCall_ = false;
  }

  setTileId(id: number | undefined): void {
    this.id = id;
    // Without an id the former suit and rank stay, so equals() still sees the same kind.
    if (id) [this.suit, this.rank] = Tile.convertToSuit(id);
  }

  getId(): number | undefined {
    return this.id;
  }

  getID(): number | undefined {
    return this.id;
  }

  getSuit(): number {
    return this.suit;
  }

  getRank(): number {
    return this.rank;
  }

  ToString(): string {
    return TILE_NAME[this.suit]?.[this.rank] ?? 'unknown';
  }

  getName(): string {
    return this.ToString();
  }

  /**
   * Tells copies apart: 577 and 579 differ here though equals() holds for them. A number is taken
   * as an id.
   */
  isSameID(other: Tile | number | null | undefined): boolean {
    if (!other) return false;
    return this.id === (typeof other === 'number' ? other : other.id);
  }

  /**
   * Gives 2-4,1 for 577, and for 579 too unless index has been set from outside.
   */
  getUnicode(): string {
    return `${this.suit}-${this.rank},${this.index}`;
  }

  isWan(): boolean {
    return this.suit === TileSuit.TILE_SUIT_WAN;
  }

  isTiao(): boolean {
    return this.suit === TileSuit.TILE_SUIT_TIAO;
  }

  isBing(): boolean {
    return this.suit === TileSuit.TILE_SUIT_BING;
  }

  isWind(): boolean {
    return this.suit === TileSuit.TILE_SUIT_WIND;
  }

  isJian(): boolean {
    return this.suit === TileSuit.TILE_SUIT_JIAN;
  }

  isFlower(): boolean {
    return this.suit === TileSuit.TILE_SUIT_FLOWER;
  }

  isSeason(): boolean {
    return this.suit === TileSuit.TILE_SUIT_SEASON;
  }

  isUnknown(): boolean {
    return this.suit < 0;
  }

  /** A placeholder. */
  isLai(): boolean {
    // Has to look at the id, since the suit is already that of the tile it stands for: 1793 played
    // as the red dragon has suit 4.
    return this.id !== undefined && MahjongUtil.tileColor(this.id) === TileSuit.TILE_SUIT_LAI;
  }

  setChi(is: boolean): void {
    this.isChi_ = is;
  }

  isChi(): boolean {
    return this.isChi_;
  }

  setPeng(is: boolean): void {
    this.isPeng_ = is;
  }

  isPeng(): boolean {
    return this.isPeng_;
  }

  setGang(is: boolean): void {
    this.isGang_ = is;
  }

  isGang(): boolean {
    return this.isGang_;
  }

  setWin(is: boolean): void {
    this.isWin_ = is;
  }

  isWin(): boolean {
    return this.isWin_;
  }

  setDiscardCall(is: boolean): void {
    this.isDiscardCall_ = is;
  }

  isDiscardCall(): boolean {
    return this.isDiscardCall_;
  }

  setHun(is: boolean): void {
    this.isHun_ = is;
  }

  isHun(): boolean {
    return this.isHun_;
  }

  setExchangeBack(is: boolean): void {
    this.isExchangeBack_ = is;
  }

  isExchangeBack(): boolean {
    return this.isExchangeBack_;
  }

  getNextTile(): Tile | undefined {
    // The neighbour is built from suit and rank, so it is a plain Tile, the first copy, without
    // marks: 1041 (suit 4, rank 1) leads to 1057. An unknown suit has no row and counts as length
    // 0, which ends in undefined.
    if (this.rank + 1 < (TILE_NAME[this.suit]?.length ?? 0))
      return Tile.New(undefined, this.suit, this.rank + 1);
    engine.console.log('no next tile rank is max suit', this.suit, 'rank', this.rank);
    return undefined;
  }

  getPreviousTile(): Tile | undefined {
    // Rank 0 and the unknown -1 both fall through to undefined: 17 leads to 1, and 1 to nothing.
    if (this.rank > 0) return Tile.New(undefined, this.suit, this.rank - 1);
    engine.console.log('no previous tile rank is min suit', this.suit, 'rank', this.rank);
    return undefined;
  }
}
