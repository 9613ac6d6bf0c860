/*
 * Holds the numbers, wire words and server routes of games and matches, and converts between them.
 * For games the `games` table is the single source: the words, display names, routes and the
 * number-to-word map are derived from it once, as the module loads. Each constant must therefore
 * stand below those it is built from. `GameUtil` indexes the word maps to go from type to word and
 * searches them for the way back. The enums further down are plain numbers that take no part in
 * this.
 */
import { mapValues } from 'es-toolkit';

/**
 * A new game needs a number here and a row in `games`; without the row it has no word, no route
 * and an empty name.
 */
export enum GameType {
  UNKNOWN = 0,
  MJDZ = 1,
  MJHZXL = 2,
  MJXZ = 3,
  MJXL = 4,
  MJHAEB = 5,
  MJTDH = 6,
  DDZ = 7,
  DDZBXP = 8,
  RUNFAST = 9,
  GUANDAN = 10,
  STARE = 11,
}

/** Each game's number, its word on the wire and in resource names, and its name. */
const games = {
  mahjongdz: [GameType.MJDZ, 'mjdz', '大众麻将'],
  mahjonghzxl: [GameType.MJHZXL, 'mjhzxl', '红中血流'],
  mahjongsc: [GameType.MJXZ, 'mjsc', '血战麻将'],
  mahjongxl: [GameType.MJXL, 'mjxl', '血流麻将'],
  mahjonghaeb: [GameType.MJHAEB, 'mjhaeb', '哈尔滨麻将'],
  mahjongtdh: [GameType.MJTDH, 'mjtdh', '推倒胡'],
  ddz: [GameType.DDZ, 'ddz', '经典斗地主'],
  ddzbxp: [GameType.DDZBXP, 'ddzbxp', '斗地主不洗牌'],
  runfast: [GameType.RUNFAST, 'runfast', '跑得快'],
  guandan: [GameType.GUANDAN, 'guandan', '掼蛋'],
  stare: [GameType.STARE, 'stare', '干瞪眼'],
} as const;

type Games = typeof games;

/**
 * `mapValues` alone would type each value as any of the words. The cast gives every key its own
 * literal, so `GameTypeString.mahjongsc` has the type "mjsc".
 */
export const GameTypeString = mapValues(games, ([, word]) => word) as {
  readonly [Game in keyof Games]: Games[Game][1];
};

/** The games' names, by their words. */
export const GameTypeDesc = Object.fromEntries(
  Object.values(games).map(([, word, name]) => [word, name]),
) as Readonly<Record<Games[keyof Games][1], string>>;

export enum MatchType {
  UNKNOWN = 0,
  /** Friend room. */
  FDTABLE = 1,
  /** Coin table. */
  ISLAND = 2,
  WHEEL = 3,
  /** The last three are tournaments; DIY ones belong to an organisation. */
  SCHEDULE = 4,
  DIY = 5,
  BUS = 6,
}

export const MatchTypeString = {
  fdtable: 'fdtable',
  island: 'island',
  wheel: 'wheel',
  schedule: 'schedule',
  diy: 'diy',
  bus: 'bus',
} as const;

export const RouteSuffix = '.player.message';

/**
 * "ddz" becomes "ddz.player.message". In `Route` the games keep their long keys but use the short
 * words: `Route.mahjongsc` is "mjsc.player.message".
 */
const route = (service: string): string => service + RouteSuffix;

/** Where requests go on the server. */
export const Route = {
  proxy: route('proxy'),
  account: route('account'),
  tourney: route('tourney'),
  fdtable: route('fdtable'),
  island: route('island'),
  wheel: route('wheel'),
  schedule: route('schedule'),
  sign: route('sign'),
  ...mapValues(GameTypeString, route),
  activity: route('activity'),
  bonus: route('bonus'),
  pay: route('pay'),
};

export const Environment = {
  TEST: 'env_test',
  PRERELEASE: 'env_prerelease',
  PRODUCT: 'env_product',
} as const;

/** Here the server leads the players from one table to the next. */
export const tournamentTypes: readonly MatchType[] = [MatchType.SCHEDULE, MatchType.BUS, MatchType.DIY];

/**
 * The numbers become string keys, yet reading by number still works: index 3 gives "mjsc".
 * `UNKNOWN` has no row and so no word.
 */
const gameWords: Readonly<Record<number, string>> = Object.fromEntries(
  Object.values(games).map(([type, word]) => [type, word]),
);

/**
 * Leaving out only 0 makes the compiler demand a word for every other match type, so a new one
 * can't be forgotten here.
 */
const matchWords: Readonly<Record<Exclude<MatchType, 0>, string>> = {
  [MatchType.FDTABLE]: MatchTypeString.fdtable,
  [MatchType.ISLAND]: MatchTypeString.island,
  [MatchType.WHEEL]: MatchTypeString.wheel,
  [MatchType.SCHEDULE]: MatchTypeString.schedule,
  [MatchType.DIY]: MatchTypeString.diy,
  [MatchType.BUS]: MatchTypeString.bus,
};

/**
 * Undefined for a type without a word; the callers choose their own fallback.
 */
const wordOf = (words: Readonly<Record<number, string>>, type: number): string | undefined => words[type];
/** 0, the unknown one, for any other word. */
const typeOf = (words: Readonly<Record<number, string>>, word: string): number =>
  Number(Object.keys(words).find((type) => words[Number(type)] === word) ?? 0);

/** Between types, their words and their routes. A type without a word gives undefined. */
export class GameUtil {
  /**
   * "bus" is found under the key "6", which `typeOf` turns back into the number 6,
   * `MatchType.BUS`.
   */
  static MathTypeString2Type(word: string): MatchType {
    return typeOf(matchWords, word);
  }

  /** @others */
  static MathType2MathTypeString(type: MatchType): string | undefined {
    return wordOf(matchWords, type);
  }

  /**
   * Takes the short wire word, not the key of `games`: "mjsc" gives `MJXZ`, while "mahjongsc"
   * gives `UNKNOWN`.
   */
  static GameTypeString2Type(word: string): GameType {
    return typeOf(gameWords, word);
  }

  static GameTypeType2String(type: GameType): string | undefined {
    return wordOf(gameWords, type);
  }

  static GameTypeType2Route(type: GameType): string | undefined {
    const word = wordOf(gameWords, type);
    // Passes undefined on instead of gluing the suffix to it, so a caller can tell that there is
    // no route.
    return word && route(word);
  }

  /** As friends read it in what a player shares. The screens ask `ProjectDef`. */
  static getGameName(type: GameType): string {
    // The shared name is longer than the one in `GameTypeDesc`, so it has to be answered before
    // the table is asked.
    if (type === GameType.STARE) return '疯狂干瞪眼';
    const names: Readonly<Record<string, string>> = GameTypeDesc;
    return names[wordOf(gameWords, type) ?? ''] ?? '';
  }

  /**
   * Adds the suffix to any word without looking it up, so the caller must pass one that the server
   * knows.
   */
  static MatchTypeString2Route(word: string): string {
    return route(word);
  }

  static MatchType2Route(type: MatchType): string {
    // Unlike a game, a match type without a word still gets a route, that of the coin tables.
    return route(wordOf(matchWords, type) ?? MatchTypeString.island);
  }
}

/** What a player of a friend room has just done. */
export enum RoomPlayerState {
  STATE_SIT_DOWM = 1,
  STATE_STAND_UP = 2,
  /**
   * Labelled "离开" in `RoomPlayerStateName`, and distinct from `STATE_EXIT`, which is "退出".
   */
  STATE_LEVEL = 3,
  STATE_VISIT = 4,
  STATE_EXIT = 5,
}

/** @others */
export const RoomPlayerStateName: Readonly<Record<RoomPlayerState, string>> = {
  [RoomPlayerState.STATE_SIT_DOWM]: '坐下',
  [RoomPlayerState.STATE_STAND_UP]: '站起',
  [RoomPlayerState.STATE_LEVEL]: '离开',
  [RoomPlayerState.STATE_VISIT]: '旁观',
  [RoomPlayerState.STATE_EXIT]: '退出',
};

// @others, from here to the end

export enum IslandResultType {
  RESULT_UNDEF = 0,
  RESULT_WIN = 1,
  RESULT_DRAW = 2,
  RESULT_FAIL = 3,
}

export enum zoneIDType {
  ZONE_ID_FREE = 1,
  ZONE_ID_TOURNEY = 2,
  ZONE_ID_FREEREWARD = 5,
}

export enum AwardType {
  /**
   * Undefined is -1 because 0 is already a real type, so a test for truth can't tell the two cases
   * apart.
   */
  TYPE_AWARD_UNDEF = -1,
  TYPE_AWARD_GAME_COUNT = 0,
  TYPE_AWARD_CV_AWARD = 1,
}

export enum AwardClassType {
  CLASS_UNDEF = 0,
  CLASS_MONEY = 1,
  CLASS_WARE = 2,
  CLASS_GROW = 3,
}

export enum PromAwardType {
  TYPE_MATCH_AWARD = 0,
  TYPE_SCORE_AWARD = 1,
  TYPE_HANDWIN_AWARD = 2,
  TYPE_WARE_AWARD = 3,
  TYPE_GROW_AWARD = 4,
}

export enum MainInterfaceType {
  SCENE_MAIN = 1,
  SCENE_SUN = 2,
  MOREGAME = 3,
}

export enum RankOrrids {
  RANK_RANKIDEX_ORRID = 301,
  RANK_RANKSCORE_ORRID = 302,
}

export enum GameUserType {
  NORMAL = 0,
  VISITRE = 1,
}

/**
 * The ids are neither ascending nor without gaps, so a new one can't be worked out from its
 * neighbours.
 */
export enum GameUserCards {
  CARD_LORD_RECODE_ID = 1053,
  CARD_HLLORD_RECODE_ID = 1056,
  CARD_BAOHUANG_RECODE_ID = 1059,
  CARD_EXPERIENCE_RECODE_ID = 1173,
  CARD_RUNFAST_RECODE_ID = 1116,
  CARD_DOUYIN_RECORD_ID = 1183,
  MAHJONG_MILESTONE_CARD_ID = 1107,
  SUPER_VIP_CARD_ID = 1123,
  EQUIP_CARD_ID = 1130,
  RANKLEVEL_CARD_ID = 1147,
  PRIZE_ISLAND_CARD_ID = 1168,
  MAHJONG_CARD_ID = 1313,
  MAHJONG_CARD_TEAM_ID = 1315,
}

export enum MAIN_PAGE_INDEX {
  MAIN_VIEW = 0,
  PRODUCT_VIEW = 1,
}

export enum LORD_MATCH_ZONE {
  NONE = 0,
  MATCH_ZYZ = 1,
  MATCH_JBS = 2,
  MATCH_HKS = 4,
  MATCH_FREE = 5,
}

/**
 * Not interchangeable with `LORD_MATCH_ZONE`, though the names overlap: `MATCH_FREE` is 3 here and
 * 5 there.
 */
export enum RUNFAST_MATCH_ZONE {
  NONE = 0,
  MATCH_ZYZ = 1,
  MATCH_BSC = 2,
  MATCH_HKS = 4,
  MATCH_FREE = 3,
}

export enum ORDER_IDNEX {
  LOVE_KISS = 9,
  PLAYER_INFO = 10,
}

export enum TaskDisplayType {
  ROOKIE = 0,
  DAILY = 1,
  SPEICAL = 2,
  DENGLUSONG = 3,
}

export enum PlayViewDialogIds {
  GIVE_UP_DIALOG = 0,
}

/**
 * Only 2 means saved. 1 is truthy too, so compare with the member instead of testing for truth.
 */
export enum GameSaveStates {
  SAVE_STATE_NOT_SUPPORT = 0,
  SAVE_STATE_SUPPORT_BUT_NOT_SAVE = 1,
  SAVE_STATE_SUPPORT_AND_SAVED = 2,
}

export const TYPE_MT_WARE = 30001;
export const TYPE_TB_WARE = 30007;
