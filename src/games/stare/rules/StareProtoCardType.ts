/*
 * Translates the play types of the rules into the smaller set the wire knows, and ties each
 * special hand to its multiplier by position.
 */
import { StarePokerCardType } from './StarePokerDef';

/** Play types of the wire. */
export enum StareProtoCardType {
  INVALID = 0,
  SINGLE = 1,
  PAIR = 2,
  STRAIGHT = 3,
  DOUBLE_STRAIGHT = 4,
  BOMB = 5,
}

/** The wire type of a play of `count` cards. */
export function toProtoCardType(type: StarePokerCardType, count: number): StareProtoCardType {
  switch (type) {
    case StarePokerCardType.SINGLE_CARD:
    // Wild cards alone are one type for one or two cards, so only `count` tells them apart: 2
    // gives PAIR, 1 gives SINGLE.
    case StarePokerCardType.ALL_WILD:
      return count === 2 ? StareProtoCardType.PAIR : StareProtoCardType.SINGLE;
    case StarePokerCardType.DOUBLE_CARD:
      return StareProtoCardType.PAIR;
    case StarePokerCardType.SINGLE_DRAGON:
      return StareProtoCardType.STRAIGHT;
    case StarePokerCardType.DOUBLE_DRAGON:
      return StareProtoCardType.DOUBLE_STRAIGHT;
    case StarePokerCardType.BOMB_CARDS:
    case StarePokerCardType.WILD_BOMB_CARDS:
      return StareProtoCardType.BOMB;
    // PASS and ILLEGAL_CARDS both end here as 0.
    default:
      return StareProtoCardType.INVALID;
  }
}

/** Hands for which the server multiplies the result. */
export enum StareTreasureType {
  /**
   * Values double as positions in the multiplier list: 0 gives 1, 10 gives 2.
   */
  NONE = 0,
  WEI_WO_DU_ZUN = 1,
  WAN_GUO_LAI_CHAO = 2,
  YOU_FENG_LAI_YI = 3,
  LONG_TENG_SI_HAI = 4,
  FU_LU_SHUANG_QUAN = 5,
  FENG_HUA_XUE_YUE = 6,
  FENG_CHI_DIAN_CHE = 7,
  SAN_ZU_DING_LI = 8,
  SHUANG_LONG_XI_ZHU = 9,
  TIAN_SHENG_YI_DUI = 10,
}

/** Indexed by `StareTreasureType`. */
export const STARE_TREASURE_MULTIPLIER: readonly number[] = [1, 50, 40, 35, 30, 25, 20, 15, 10, 5, 2];
