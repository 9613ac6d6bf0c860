/*
 * Holds the tiles of one meld together with its kind, its owner and the side that gave the claimed
 * tile. `init` puts back the defaults and then takes in the tiles, which `setTiles` keeps sorted
 * by rank; `addTile` goes through it too. The kind checks read `meldType`, and `getSpecialTileId`
 * and `qiangGangHuProcress` build on them. `New` and `init` leave the type at `MELD_TYPE_UNKNOWN`,
 * so it has to be set afterwards.
 */
import type { Tile } from '../../../cards/Tile';
import { MeldType, Side } from '../../../core/defs/MahjongDef';
import { assign } from '../../../engine/assign';
import { withAccess } from './access';

class Fields {
  /** By rising rank. */
  tileList: Tile[] = [];
  ownerSide = Side.SIDE_UNKNOW;
  /** Who gave the claimed tile. */
  fromSide = Side.SIDE_UNKNOW;
  meldType: MeldType | undefined = MeldType.MELD_TYPE_UNKNOWN;
  /** The claimed tile. */
  specialTileId: number | undefined;
  /** The recommended choice. */
  bFocusMeld = false;
  /** A gang on the holder's own triplet. */
  isPengHuoGang = false;
  protected shown: number | undefined;
}

/**
 * The element type admits undefined so that `includes` accepts `meldType` as it is; an undefined
 * type is no gang.
 */
const gangs: readonly (MeldType | undefined)[] = [
  MeldType.MELD_TYPE_ZHIGANG,
  MeldType.MELD_TYPE_ANGANG,
  MeldType.MELD_TYPE_BUGANG,
  MeldType.MELD_TYPE_AFTERBUGANG,
  MeldType.MELD_TYPE_XIGANG,
  MeldType.MELD_TYPE_XUANGANG,
];

/** A run, triplet or gang, laid open or declared. */
export class Meld extends withAccess(
  Fields,
  {
    getTiles: 'tileList',
    getOwnerSide: 'ownerSide',
    getFromSide: 'fromSide',
    getMeldType: 'meldType',
    isFocusMeld: 'bFocusMeld',
    isPengHouGang: 'isPengHuoGang',
  },
  {
    setOwnerSide: 'ownerSide',
    setFromSide: 'fromSide',
    setMeldType: 'meldType',
    setSpecialTileId: 'specialTileId',
    setFocusMeld: 'bFocusMeld',
    setIsPengHouGang: 'isPengHuoGang',
  },
) {
  static New(tiles: readonly Tile[], special?: number): Meld {
    const meld = new Meld();
    meld.init(tiles, special);
    return meld;
  }

  init(tiles: readonly Tile[], special?: number): void {
    // Has to come first: the defaults hold an empty `tileList`, which would wipe the new tiles.
    assign(this, new Fields());
    this.setTiles(tiles);
    this.specialTileId = special;
  }

  setTiles(tiles: readonly Tile[]): void {
    // Sorts a copy, so the caller's array keeps its order.
    this.tileList = [...tiles].sort((a, b) => a.rank - b.rank);
  }

  addTile(tile: Tile): void {
    this.setTiles([...this.tileList, tile]);
  }

  deleteTileByIndex(index: number): void {
    // Without the check, -1 would make `splice` remove the last tile. An index past the end
    // removes nothing.
    if (index >= 0) this.tileList.splice(index, 1);
  }

  getSize(): number {
    return this.tileList.length;
  }

  getTileByIndex(index: number): Tile | undefined {
    return this.tileList[index];
  }

  /** @others */
  isContainTile({ id }: Tile): boolean {
    return this.isContainTileId(id);
  }

  isContainTileId(id: number | undefined): boolean {
    return this.tileList.some((tile) => tile.id === id);
  }

  getSpecialTileId(): number | undefined {
    const isOfOneKind = this.isPeng() || this.isGang();
    // Without a claimed tile, the second tile stands for a triplet or gang. A run gives undefined,
    // since its tiles differ.
    return this.specialTileId ?? (isOfOneKind ? this.tileList[1]?.id : undefined);
  }

  /** How many of its tiles a view shows. */
  get showSize(): number {
    // A size of 0 that was set counts; the number of tiles is used just while none is set.
    return this.shown ?? this.getSize();
  }

  set showSize(size: number) {
    this.shown = size;
  }

  isChi(): boolean {
    return this.meldType === MeldType.MELD_TYPE_SHUN;
  }

  isPeng(): boolean {
    return this.meldType === MeldType.MELD_TYPE_KE;
  }

  isGang(): boolean {
    return gangs.includes(this.meldType);
  }

  isZhiGang(): boolean {
    return this.meldType === MeldType.MELD_TYPE_ZHIGANG;
  }

  isAnGang(): boolean {
    return this.meldType === MeldType.MELD_TYPE_ANGANG;
  }

  isBuGang(): boolean {
    return this.meldType === MeldType.MELD_TYPE_BUGANG || this.isAfterBuGang();
  }

  isAfterBuGang(): boolean {
    return this.meldType === MeldType.MELD_TYPE_AFTERBUGANG;
  }

  /** @others */
  isXiGang(): boolean {
    return this.meldType === MeldType.MELD_TYPE_XIGANG;
  }

  /** @others */
  isXuanGang(): boolean {
    return this.meldType === MeldType.MELD_TYPE_XUANGANG;
  }

  /** Somebody has won on the tile that was to be added: the triplet remains. */
  qiangGangHuProcress(): void {
    if (!this.isBuGang()) return;
    // The tiles are of one kind, so any of them can go: four become three. The new type makes a
    // second call do nothing.
    this.tileList.pop();
    this.meldType = MeldType.MELD_TYPE_KE;
  }

  ToString(): string {
    return this.tileList.map((tile) => ` ${tile.ToString()}`).join('');
  }
}
