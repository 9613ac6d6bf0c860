import { HUN_TILE_ID, LAI, TileSuit } from '../core/defs/MahjongDef';
import { engine } from '../engine/engine';
import { game } from '../net/records/Game';

/** 32-bit operations, for status bits. @others */
export const bit = {
  band: (a: number, b: number): number => a & b,
  bor: (a: number, b: number): number => a | b,
  lshift: (a: number, by: number): number => a << by,
  rshift: (a: number, by: number): number => a >> by,
  bnot: (a: number): number => ~a,
};

/** By suit: the names of its tiles, or what follows the number. */
const chinese: { readonly [suit in TileSuit]?: string | readonly string[] } = {
  [TileSuit.TILE_SUIT_WAN]: '万',
  [TileSuit.TILE_SUIT_TIAO]: '条',
  [TileSuit.TILE_SUIT_BING]: '筒',
  [TileSuit.TILE_SUIT_WIND]: ['东', '南', '西', '北'],
  [TileSuit.TILE_SUIT_JIAN]: ['中', '发', '白'],
  [TileSuit.TILE_SUIT_FLOWER]: ['梅', '兰', '竹', '菊'],
  [TileSuit.TILE_SUIT_SEASON]: ['春', '夏', '秋', '冬'],
};

let nibbles = 3;

/**
 * A mahjong tile is one integer, the same on the wire, in the records and on screen: suit, rank (from 0) and copy index
 * (from 1), four bits each. A rule set may switch to ids of two nibbles, which have no copy index.
 */
export class MahjongUtil {
  static TileId(suit: number, rank: number, index = 1): number {
    const id = (suit << (4 * (nibbles - 1))) | (rank << (4 * (nibbles - 2)));
    return nibbles === 3 ? id | (index || 1) : id;
  }

  static tileColor(id: number): number {
    return (id >> (4 * (nibbles - 1))) & 15;
  }

  static tileValue(id: number): number {
    return (id >> (4 * (nibbles - 2))) & 15;
  }

  // @others
  static readonly TileColor = MahjongUtil.tileColor;
  static readonly TileValue = MahjongUtil.tileValue;

  /** Suit and rank of the tile that `id` stands for in the current game. */
  static getRealColorAndValue(id: number): { color: number; value: number } {
    const [color, value] = [MahjongUtil.tileColor(id), MahjongUtil.tileValue(id)];
    if (color !== TileSuit.TILE_SUIT_LAI) return { color, value };
    if (LAI[game.GameType]?.[value] === undefined)
      engine.console.error('没有获取到癞子信息,游戏id为：', game.GameType, id, color, value);
    return MahjongUtil.getRealColorAndValue(MahjongUtil.getLaiID(game.GameType, value));
  }

  /** The real tile of a placeholder. */
  static getLaiID(gameType: number, rank: number): number {
    return LAI[gameType as keyof typeof LAI]?.[rank] ?? HUN_TILE_ID;
  }

  static isValidTileId(id: unknown): id is number {
    return typeof id === 'number' && id >= 0 && MahjongUtil.tileColor(id) <= TileSuit.TILE_SUIT_LAI;
  }

  /** The number of its face picture; `none` when `id` is no number. */
  static tileId2Type(id: unknown): number;
  static tileId2Type<T>(id: unknown, none: T): number | T;
  static tileId2Type(id: unknown, none: unknown = 1): unknown {
    if (typeof id !== 'number') return none;
    const real = toReal(id);
    return 16 * MahjongUtil.tileColor(real) + MahjongUtil.tileValue(real) + 1;
  }

  static tile2Name(id: number): string {
    const real = toReal(id);
    const names = chinese[MahjongUtil.tileColor(real) as TileSuit] ?? '';
    const rank = MahjongUtil.tileValue(real);
    return typeof names === 'string' ? names && `${rank + 1}${names}` : (names[rank] ?? '');
  }

  /** Names for a log, from lines such as "tiles: 513". @others */
  static codeString2NameString(text: string): string {
    const name = (id: number) => {
      const suit = MahjongUtil.tileColor(id);
      if (suit === TileSuit.TILE_SUIT_LAI) return '1癞';
      return suit <= TileSuit.TILE_SUIT_BING ? MahjongUtil.tile2Name(id) : '';
    };
    return text
      .split('\n')
      .map((line) => `${name(Number(line.replace('tiles: ', '')))},`)
      .join('');
  }

  /** A seat's place among several winners of one discard: they follow the discarder, against the clock; -1 for none. */
  static getWinIndex(winners: readonly number[], discarder: number, seat: number): number {
    const isBefore = (winner: number) => Number(winner < discarder);
    return [...winners].sort((a, b) => isBefore(b) - isBefore(a) || b - a).indexOf(seat);
  }

  // @others

  /** 203 is [2, 3]: two digits each. */
  static transformWininfo(info: number): number[] {
    const text = String(info);
    const pairs = text.padStart(text.length + (text.length % 2), '0').match(/../g) ?? [];
    return pairs.map(Number);
  }

  static getTileIdByteNum(): number {
    return nibbles;
  }

  static SetTileIdByteNum(count: number): void {
    if (count === 2 || count === 3) nibbles = count;
  }

  static Init(): void {
    nibbles = 3;
  }
}

function toReal(id: number): number {
  if (MahjongUtil.tileColor(id) !== TileSuit.TILE_SUIT_LAI) return id;
  return MahjongUtil.getLaiID(game.GameType, MahjongUtil.tileValue(id));
}
