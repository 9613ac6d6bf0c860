/*
 * Builds tiles and melds through one tile class held in a static field, so changing that field
 * changes the class of the tiles made afterwards. Melds are put together either from given ids or
 * from a suit and rank, and both ways end in one helper that creates the meld and then sets its
 * type. Tiles that exist already keep the class they were made with, so the class has to be set
 * before a table's tiles are made.
 */
import { Tile } from '../../../cards/Tile';
import { GangType, MeldType } from '../../../core/defs/MahjongDef';
import { Meld } from './Meld';

/**
 * A gang type without an entry gives undefined, which goes on to the meld as its type.
 */
const meldTypes: Partial<Record<GangType, MeldType>> = {
  [GangType.GANG_TYPE_ZHI]: MeldType.MELD_TYPE_ZHIGANG,
  [GangType.GANG_TYPE_AN]: MeldType.MELD_TYPE_ANGANG,
  [GangType.GANG_TYPE_BU]: MeldType.MELD_TYPE_BUGANG,
  [GangType.GANG_TYPE_AFTER_BU]: MeldType.MELD_TYPE_AFTERBUGANG,
  [GangType.GANG_TYPE_XUAN]: MeldType.MELD_TYPE_XUANGANG,
  [GangType.GANG_TYPE_XI]: MeldType.MELD_TYPE_XIGANG,
};

/** Makes tiles of the class that the current game has for them, and melds of such tiles. */
export class TileGenerator {
  static template: typeof Tile = Tile;

  /** @others */
  static setTemplate(template: typeof Tile): void {
    TileGenerator.template = template;
  }

  static newTileByID(id: number): Tile {
    return TileGenerator.template.New(id);
  }

  static newTileBySuitRank(suit?: number, rank?: number): Tile {
    return TileGenerator.template.New(undefined, suit, rank);
  }

  static newTilesByTileIds(ids: readonly number[]): Tile[] {
    // The method is handed over without its class, so it must read `TileGenerator.template` and
    // not `this.template`.
    return ids.map(TileGenerator.newTileByID);
  }

  /** The run from tile `first` up, with the claimed one marked. */
  static newChiMeld(first: number, claimed: number): Meld {
    const [suit, rank] = TileGenerator.template.convertToSuit(first);
    const [, claimedRank] = TileGenerator.template.convertToSuit(claimed);
    const tiles = [0, 1, 2].map((step) => TileGenerator.newTileBySuitRank(suit, rank + step));
    // Only ranks are compared: a run from 4 with 5 claimed has the ranks 4, 5, 6, and the 5 is
    // marked.
    for (const tile of tiles) tile.setChi(tile.rank === claimedRank);
    return newMeld(tiles, MeldType.MELD_TYPE_SHUN, claimed);
  }

  /** Of the tiles given, else of three alike. */
  static newPengMeld(id: number, ids?: readonly number[]): Meld {
    return newMeld(ids ? TileGenerator.newTilesByTileIds(ids) : alike(id, 3), MeldType.MELD_TYPE_KE, id);
  }

  /** @others */
  static newPengMeldByTileIds(ids: readonly number[], claimed: number): Meld {
    return TileGenerator.newPengMeld(claimed, ids);
  }

  /** @others */
  static _coverGangTypeToMeldType(type: GangType): MeldType | undefined {
    return meldTypes[type];
  }

  static newGangMeld(id: number, type: GangType, ids?: readonly number[]): Meld {
    return newMeld(ids ? TileGenerator.newTilesByTileIds(ids) : alike(id, 4), meldTypes[type], id);
  }

  /** @others */
  static newGangMeldByTileIds(ids: readonly number[], claimed: number, type: GangType): Meld {
    return TileGenerator.newGangMeld(claimed, type, ids);
  }

  /** @others */
  static newGangMeldByIds(ids: readonly number[], type: GangType): Meld {
    // No claimed tile is known here, so the meld is created without one.
    return newMeld(TileGenerator.newTilesByTileIds(ids), meldTypes[type]);
  }
}

function alike(id: number, count: number): Tile[] {
  const [suit, rank] = TileGenerator.template.convertToSuit(id);
  // Each turn makes a tile object of its own, so a mark set on one doesn't show on the others.
  return Array.from({ length: count }, () => TileGenerator.newTileBySuitRank(suit, rank));
}

function newMeld(tiles: Tile[], type: MeldType | undefined, claimed?: number): Meld {
  const meld = Meld.New(tiles, claimed);
  meld.setMeldType(type);
  return meld;
}
