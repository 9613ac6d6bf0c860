import { uniq } from 'es-toolkit';
import {
  GangType,
  REQUEST_TYPE_CHI,
  REQUEST_TYPE_DISCARD_TILE,
  REQUEST_TYPE_GANG,
  REQUEST_TYPE_GIVEUP,
  REQUEST_TYPE_PENG,
  REQUEST_TYPE_TING,
  REQUEST_TYPE_WIN,
} from '../../../src/core/defs/MahjongDef';
import { countOf, distance, neighbour, readyDiscards, waitsOf, without } from './tiles';

/** What a player does, as he sends it. */
export interface Move {
  /** One of the `REQUEST_TYPE_` bits. */
  request_type: number;
  tile: number;
}

/** A player's tiles, and what he may do with them. */
export class Player {
  /** Of a meld: its first tile, and what it is. */
  readonly melds: { tile: number; isTriplet: boolean }[] = [];
  gangsLaid = 0;
  /** Null unless the last thing that he did was to draw. */
  drawn: number | null = null;
  hasCalled = false;

  constructor(public tiles: number[]) {}

  draw(tile: number): void {
    this.tiles.push(tile);
    this.drawn = tile;
  }

  discard(tile: number): void {
    this.tiles = without(this.tiles, [tile]);
    this.drawn = null;
  }

  /** Lays a meld open, of these tiles of the hand. */
  lay(own: readonly number[], tile: number, isTriplet: boolean): void {
    this.tiles = without(this.tiles, own);
    this.melds.push({ tile, isTriplet });
    this.drawn = null;
  }

  /** By the discard, what the hand would wait for. Who has called ting can't change it any more. */
  ready(): Map<number, number[]> {
    return this.hasCalled ? new Map() : readyDiscards(this.tiles, this.melds.length);
  }

  waits(): number[] {
    return waitsOf(this.tiles, this.melds.length);
  }

  /** Everything that he may do in his own turn. `canDraw`: a gang needs another tile. */
  moves(canDraw: boolean): Move[] {
    const move = (request_type: number) => (tile: number) => ({ request_type, tile });
    const discards = this.hasCalled ? [this.drawn!] : uniq(this.tiles);
    const hasWon = this.drawn !== null && distance(this.tiles, this.melds.length) === -1;
    return [
      ...(hasWon ? [move(REQUEST_TYPE_WIN)(this.drawn!)] : []),
      ...(canDraw ? this.gangs().map(move(REQUEST_TYPE_GANG)) : []),
      ...[...this.ready().keys()].map(move(REQUEST_TYPE_TING)),
      ...discards.map(move(REQUEST_TYPE_DISCARD_TILE)),
    ];
  }

  /** Everything that he may do with somebody's discard; nothing when he can only pass. */
  claims(tile: number, isNext: boolean, canDraw: boolean): Move[] {
    const count = countOf(this.tiles, tile);
    const hasWon = distance([...this.tiles, tile], this.melds.length) === -1;
    const claims: Move[] = hasWon ? [{ request_type: REQUEST_TYPE_WIN, tile }] : [];
    if (!this.hasCalled) {
      if (count === 3 && canDraw) claims.push({ request_type: REQUEST_TYPE_GANG, tile });
      if (count >= 2) claims.push({ request_type: REQUEST_TYPE_PENG, tile });
      if (isNext)
        claims.push(
          ...this.runs(tile).map(([lowest]) => ({ request_type: REQUEST_TYPE_CHI, tile: lowest! })),
        );
    }
    return claims.length > 0 ? [...claims, { request_type: REQUEST_TYPE_GIVEUP, tile }] : [];
  }

  gangType(tile: number): GangType {
    return countOf(this.tiles, tile) === 4 ? GangType.GANG_TYPE_AN : GangType.GANG_TYPE_BU;
  }

  private gangs(): number[] {
    if (this.drawn === null || this.hasCalled) return [];
    const hasTriplet = (id: number) => this.melds.some(({ tile, isTriplet }) => isTriplet && tile === id);
    return uniq(this.tiles).filter((id) => countOf(this.tiles, id) === 4 || hasTriplet(id));
  }

  /** The runs that the tile would make with the hand. */
  private runs(tile: number): number[][] {
    const runs = [-2, -1, 0].map((low) => [low, low + 1, low + 2].map((steps) => neighbour(tile, steps)));
    const isHeld = (id: number | undefined) => id === tile || (id !== undefined && this.tiles.includes(id));
    return runs.filter((run): run is number[] => run.every(isHeld));
  }
}
