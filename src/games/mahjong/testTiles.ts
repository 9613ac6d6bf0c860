import { MahjongUtil } from '../../cards/MahjongUtil';

const suits = { w: 0, b: 1, d: 2, z: 3, j: 4 };

/** "3w" three of characters, "7b" bamboos, "9d" dots; "1z" to "4z" east to north, "1j" to "3j" the dragons. */
export const tile = (name: string): number =>
  MahjongUtil.TileId(suits[name[1] as keyof typeof suits], Number(name[0]) - 1);
export const tiles = (names: string): number[] => names.split(' ').filter(Boolean).map(tile);
