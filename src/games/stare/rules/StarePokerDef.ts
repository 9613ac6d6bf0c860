/** Rank scale of the rules: the three is the lowest natural card, the two the highest. */
export const StarePokerCardValue = {
  P3: 3,
  P4: 4,
  P5: 5,
  P6: 6,
  P7: 7,
  P8: 8,
  P9: 9,
  P10: 10,
  PJ: 11,
  PQ: 12,
  PK: 13,
  PA: 14,
  P2: 15,
  SMALL_JOKER: 16,
  BIG_JOKER: 17,
  /** Key of the wild cards in the card counter. */
  WILD: 17,
  /** Value less point. */
  DIFF: 3,
} as const;

/** Among cards of one value the higher colour goes first. */
export enum StarePokerCardColor {
  DIAMOND = 0,
  CLUB = 1,
  HEART = 2,
  SPADE = 3,
  JOKER = 4,
}

export const StarePokerDef = {
  NOTWILD: 0,
  WILD: 1,
  /** Wild point of a wild card that stands for nothing yet. */
  WILD_NIL: -1,
  /** 200 to 215 are the identities of the wild cards that the card counter makes up: no wire integers. */
  LZ_ORGINAL_INDEX: 200,
  /** Why a hand can go out only as a lead: it's one or two wild cards. */
  INVALID_TYPE_ALL_LAIZI: 1,
  /** The same: it's at most two cards, each of the lowest value or wild. */
  INVALID_TYPE_ALL_MIN: 2,
} as const;

export enum StarePokerCardType {
  ILLEGAL_CARDS = -1,
  PASS = 0,
  SINGLE_CARD = 1,
  DOUBLE_CARD = 2,
  /** Three or more values in a row. */
  SINGLE_DRAGON = 3,
  /** Two or more pairs in a row. */
  DOUBLE_DRAGON = 4,
  /** Three or more cards of one value, wild ones included. */
  BOMB_CARDS = 5,
  /** Three or more wild cards alone. */
  WILD_BOMB_CARDS = 6,
  /** One or two wild cards alone. */
  ALL_WILD = 7,
}

/** @others */
export const StarePokerCardTypeName: Record<StarePokerCardType, string> = {
  [StarePokerCardType.ILLEGAL_CARDS]: '未定义的',
  [StarePokerCardType.PASS]: 'PASS',
  [StarePokerCardType.SINGLE_CARD]: '单牌',
  [StarePokerCardType.DOUBLE_CARD]: '对牌',
  [StarePokerCardType.SINGLE_DRAGON]: '顺子',
  [StarePokerCardType.DOUBLE_DRAGON]: '连对',
  [StarePokerCardType.BOMB_CARDS]: '炸弹',
  [StarePokerCardType.WILD_BOMB_CARDS]: '全是赖子的炸弹',
  [StarePokerCardType.ALL_WILD]: '全是赖子的单牌或对牌',
};

/** Classes by which plays are offered: few wild cards first. */
export enum StarePokerDefine {
  /** No wild card, no bomb. */
  SORT_TYPE_1 = 10,
  /** No wild card, a bomb. */
  SORT_TYPE_2 = 20,
  /** One wild card, a bomb. */
  SORT_TYPE_3 = 30,
  /** One wild card, no bomb. */
  SORT_TYPE_4 = 40,
  /** More wild cards, a bomb. */
  SORT_TYPE_5 = 50,
  /** More wild cards, no bomb. */
  SORT_TYPE_6 = 60,
  /** How many wild cards isn't known. */
  SORT_TYPE_Other = 100,
}

/** Seats as seen from the own seat. */
export enum StareSide {
  POS_UNDEF = -1,
  Self = 0,
  Right = 1,
  Left = 2,
}

/** Size of a card face in design pixels. */
export const CARD_WIDTH = 145;
export const CARD_HEIGHT = 186;
