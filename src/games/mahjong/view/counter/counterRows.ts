/*
 * Turns a table's rules into rows of tile ids for the tile counter, which fills one line with each
 * row.
 */
import { range } from 'es-toolkit';
import { MahjongUtil } from '../../../../cards/MahjongUtil';
import { TileSuit } from '../../../../core/defs/MahjongDef';
import type { RuleHooks } from '../../state/RuleHooks';

const { TILE_SUIT_WAN, TILE_SUIT_TIAO, TILE_SUIT_BING, TILE_SUIT_WIND, TILE_SUIT_JIAN } = TileSuit;
/**
 * The counter's prefab has this many lines.
 */
const MOST = 4;

/** The ids of all tiles that are played with, row by row. Two-suit games and rooms have no characters. */
export function counterRows(
  rules: Pick<RuleHooks, 'getValidColor' | 'getJipaiqiMoreCard' | 'isTwo'>,
  isTwoSuitRoom: boolean,
): number[][] {
  const valid = rules.getValidColor();
  // A suit that isn't valid gives an empty list. Ranks count from 0.
  const ids = (suit: TileSuit, count: number) =>
    valid.includes(suit) ? range(count).map((rank) => MahjongUtil.TileId(suit, rank)) : [];
  const rows = [
    isTwoSuitRoom || rules.isTwo ? [] : ids(TILE_SUIT_WAN, 9),
    ids(TILE_SUIT_TIAO, 9),
    ids(TILE_SUIT_BING, 9),
    [...ids(TILE_SUIT_WIND, 4), ...ids(TILE_SUIT_JIAN, 3)],
    rules.getJipaiqiMoreCard().map(([suit, rank]) => MahjongUtil.TileId(suit, rank)),
  ];
  // Empty rows go before the cut, so they don't use up a place. If all five rows have tiles, the
  // further tiles drop out.
  return rows.filter((row) => row.length > 0).slice(0, MOST);
}
