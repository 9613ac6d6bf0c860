import { GameType } from './GameDef';

/** The numbers of a mahjong table. "wire": the server speaks them too. */

/** Where a seat is on the screen. */
export enum Side {
  SIDE_UNKNOW = -1,
  SIDE_MIN = 0,
  SIDE_LEFT = SIDE_MIN,
  SIDE_OPPOSITE = 1,
  SIDE_RIGHT = 2,
  /** The own seat. */
  SIDE_BOTTOM = 3,
  SIDE_MAX = SIDE_BOTTOM,
}

export enum Wind {
  WIND_UNKNOW = -1,
  WIND_MIN = 1,
  WIND_EAST = WIND_MIN,
  WIND_SOUTH = 2,
  WIND_WEST = 3,
  WIND_NORTH = 4,
  WIND_MAX = WIND_NORTH,
}

/** wire */
export enum TileSuit {
  TILE_SUIT_WAN = 0,
  TILE_SUIT_TIAO = 1,
  TILE_SUIT_BING = 2,
  TILE_SUIT_WIND = 3,
  TILE_SUIT_JIAN = 4,
  TILE_SUIT_FLOWER = 5,
  TILE_SUIT_SEASON = 6,
  /** Stands for a real tile, which depends on the game. */
  TILE_SUIT_LAI = 7,
  TILE_SUIT_MA = 8,
}

/** A seat that hasn't declared its missing suit. */
export const TILE_COLOR_UNKONWN = -1;

/** The red dragon: what a placeholder stands for when its game says nothing else. */
export const HUN_TILE_ID = 1025;
/** @others */
export const HONGZHONGHUN_TILE_ID = HUN_TILE_ID;

/** By game: the real tile of each placeholder rank. */
export const LAI: { readonly [game in GameType]?: Readonly<Record<number, number>> } = {
  [GameType.MJHZXL]: { 0: HUN_TILE_ID },
  [GameType.MJXL]: { 0: HUN_TILE_ID },
};

export enum MeldType {
  MELD_TYPE_UNKNOWN = 0,
  /** A run, from chi. */
  MELD_TYPE_SHUN = 1,
  /** A triplet, from peng. */
  MELD_TYPE_KE = 2,
  MELD_TYPE_JONG = 3,
  /** From a discard. */
  MELD_TYPE_ZHIGANG = 4,
  /** Concealed. */
  MELD_TYPE_ANGANG = 5,
  /** Added to a triplet. */
  MELD_TYPE_BUGANG = 6,
  MELD_TYPE_CHITING = 7,
  MELD_TYPE_AFTERBUGANG = 8,
  MELD_TYPE_XIGANG = 9,
  MELD_TYPE_XUANGANG = 10,
}

/** wire */
export enum GangType {
  GANG_TYPE_UNKNOWN = -1,
  GANG_TYPE_ZHI = 0,
  GANG_TYPE_AN = 1,
  GANG_TYPE_BU = 2,
  GANG_TYPE_AFTER_BU = 3,
  GANG_TYPE_XI = 4,
  GANG_TYPE_XUAN = 5,
}
/** Takes one tile from the hand, as an added gang does. */
export const GangType_ZhuoJ_Hanbaodou = 3;

/** wire: what the server lets a seat choose from, and what it chose. */
export const REQUEST_TYPE_GIVEUP = 1;
export const REQUEST_TYPE_CHI = 2;
export const REQUEST_TYPE_PENG = 4;
export const REQUEST_TYPE_GANG = 8;
export const REQUEST_TYPE_TING = 16;
export const REQUEST_TYPE_WIN = 32;
export const REQUEST_TYPE_DISCARD_TILE = 64;
export const REQUEST_TYPE_EXCHANGE = 128;
export const REQUEST_TYPE_DRAW = 256;
export const REQUEST_TYPE_TIANTING = 512;
export const REQUEST_TYPE_FLOWER = 1024;
export const REQUEST_TYPE_CHITING = 2048;
export const REQUEST_TYPE_PENGTING = 4096;

/** What the own player may do now; other bits than the wire's. */
export enum Action {
  ACTION_TYPE_NULL = -1,
  ACTION_TYPE_DRAW = 0,
  ACTION_TYPE_CHI = 1,
  ACTION_TYPE_PENG = 2,
  ACTION_TYPE_GANG = 4,
  /** Ting. */
  ACTION_TYPE_CALL = 8,
  ACTION_TYPE_WIN = 16,
  ACTION_TYPE_DISCARD = 32,
  ACTION_TYPE_CHANGE_FLOWER = 64,
  ACTION_TYPE_DOUBLE = 128,
  ACTION_TYPE_FIXMISSING = 256,
  ACTION_TYPE_CHITING = 512,
  ACTION_TYPE_PENGTING = 1024,
}

/** wire: how a hand was won, in `hu_types`. `WinMode` numbers the same names differently. */
export const WIN_MODE_ZIMO = 0;
export const WIN_MODE_QIANGGANG = 1;
export const WIN_MODE_DIANPAO = 2;
export const WIN_MODE_HU = 3;
export const WIN_MODE_GANGPAO = 4;
export const WIN_MODE_GANGHUA = 5;
export const WIN_MODE_HAIDILAO = 6;
export const WIN_MODE_HAIDIPAO = 7;
export const WIN_MODE_TIANHU = 8;
export const WIN_MODE_DIHU = 9;

/** How a hand was won, in the records. */
export enum WinMode {
  WIN_MODE_NONE = 0,
  WIN_MODE_PAO = 1,
  WIN_MODE_HU = 2,
  WIN_MODE_ZIMO = 3,
  WIN_MODE_QIANGGANG = 4,
  WIN_MODE_GANGPAO = 5,
  WIN_MODE_GANGKAI = 6,
  WIN_MODE_HAIDILAOYUE = 7,
  WIN_MODE_ZHUANG = 8,
}

/** What a discard that would leave the hand ready is marked with. */
export enum TING_SIGN {
  TING_SIGN_TYPE_NONE = 0,
  TING_SIGN_TYPE_NORMAL = 1,
  TING_SIGN_TYPE_MAX_NUM = 2,
  TING_SIGN_TYPE_MAX_FAN = 3,
  TING_SIGN_TYPE_SUGGEST = 4,
}
/** Stands for "no cap". */
export const NO_LIMIT_FAN = 9999;

/** Who holds the message queue back. Bit 31 is signed: combine them with 32-bit operators. */
export enum HoldMsg {
  HOLD_BIT_GAME_START = 1,
  HOLD_BIT_HUNT_START = 2,
  HOLD_BIT_TIDY_TILES = 4,
  HOLD_BIT_SCORE_CHANGE = 8,
  HOLD_BIT_DISCARD_TILE = 16,
  HOLD_BIT_DRAW_TILE = 32,
  HOLD_BIT_CHI_TILE = 64,
  HOLD_BIT_PENG_TILE = 128,
  HOLD_BIT_GANG_TILE = 256,
  HOLD_BIT_CALL_TILE = 512,
  HOLD_BIT_WIN = 1024,
  HOLD_BIT_HUNT_END = 4096,
  HOLD_BIT_CHANGE_FLOWER = 8192,
  HOLD_BIT_PAOMA = HOLD_BIT_CHANGE_FLOWER,
  HOLD_BIT_WHEEL_ANIM = 16384,
  HISTROY_MSG_STACK = 1048576,
  HOLD_BIT_MIYAN = 2097152,
  HOLD_BIT_RESULT = 4194304,
  HOLD_BIT_EXCHANGE_RESULT = 8388608,
  HOLD_BIT_PROMOTE_OPEN = 16777216,
  HOLD_BIT_BANKRUPT = 33554432,
  HOLD_BIT_KON_TRANS = 67108864,
  HOLD_BIT_HAIDILAO = 134217728,
  HOLD_BIT_GUODAN = 268435456,
  HOLD_BIT_TOUZI = 536870912,
  HOLD_BIT_GODGIFT = 1073741824,
  HOLD_BIT_EXCHANGE_ZHUANGCHE = -2147483648,
}

/** What is good about the hand that was dealt. */
export enum Initial {
  NO_INITIAL_GOOD_TILE = 0,
  INITIAL_ANGANG = 1,
  INITIAL_TIANTING = 2,
  INITIAL_SHUANGKE = 4,
  INITIAL_SANKE = 8,
  INITIAL_SIKE = 16,
  INITIAL_YISHANGYITING = 32,
  INITIAL_SHUANGHUN = 64,
  INITIAL_SANHUN = 128,
  INITIAL_SIDAJINGANG = 256,
  INITIAL_GANG_XUANFENG = 512,
  INITIAL_GANG_XI = 1024,
  INITIAL_YI_SE_SI_DUI = 2048,
  INITIAL_YI_SE_WU_DUI = 4096,
  INITIAL_YI_SE_LIU_DUI = 8192,
  INITIAL_YI_SE_QI_DUI = 16384,
  INITIAL_DZYS = 32768,
  /** Masks. */
  INITIAL_MULTIKE = INITIAL_SHUANGKE | INITIAL_SANKE | INITIAL_SIKE,
  INITIAL_MULTIHUN = INITIAL_SHUANGHUN | INITIAL_SANHUN | INITIAL_SIDAJINGANG,
  INITIAL_NO_TIANTING_YISHANGYITING = INITIAL_ANGANG | INITIAL_MULTIKE | INITIAL_SHUANGHUN | INITIAL_SANHUN,
}

/** Why a tile of the hand is lit up. */
export enum Highlight {
  HIGHLIGHT_GANG = 1,
  HIGHLIGHT_KE = 2,
  HIGHLIGHT_HUN = 3,
  HIGHLIGHT_DUI = 4,
  HIGHLIGHT_DZYS = 5,
  HIGHLIGHT_DRAW_KE_BIANJIA_GANG = 6,
  HIGHLIGHT_DRAW_ZHONG = 7,
}
export const HIGHLIGHT_LIANXUBUHUA_COUNT = 4;

/** What the drawn tile did for the hand. */
export enum LuckyTile {
  DRAW_KE = 1,
  DRAW_BIANJIA = 2,
  DRAW_GANG = 4,
  DRAW_ZHONG = 8,
  DRAW_GEN = 16,
  DRAW_MAX = DRAW_GEN,
  DRAW_FULL_MASK = 31,
}

/** wire: why a score moved. */
export const FLOW_TYPE_HU = 0;
export const FLOW_TYPE_ANGANG = 1;
export const FLOW_TYPE_BUGANG = 2;
export const FLOW_TYPE_ZHIGANG = 3;
export const FLOW_TYPE_TUIYU = 4;
export const FLOW_TYPE_CHAJIAO = 5;
export const FLOW_TYPE_ZHUANYU = 6;
export const FLOW_TYPE_BUMA = 7;
export const FLOW_TYPE_BAOTING = 8;
export const FLOW_TYPE_CHI = 9;
export const FLOW_TYPE_PENG = 10;
/** By reason. */
export const FLOWNAMES: readonly string[] = [
  '胡',
  '下雨',
  '刮风',
  '刮风',
  '退雨',
  '查叫',
  '呼叫转移',
  '补马',
  '报听',
  '吃',
  '碰',
];
export const Relive_Flow_Flag = 9999;

/** Which way exchanged tiles go round the table. */
export const EXCHANGE_TYPE_UNTI_CLOCKWISE = 0;
export const EXCHANGE_TYPE_CLOCKWISE = 1;
export const EXCHANGE_TYPE_OPPOSITE = 2;
export const EXCHANGE_TYPE_SYSTEM = 3;
/** How far a tile that is picked for the exchange is lifted. */
export const TILE_OFFSET_EXCHANGE_SELECT = 30;

export enum OfflineType {
  UNTRUST = 0,
  /** The server plays for a seat that let its time run out. */
  TRUST_OVERTIME = 2,
  OFFLINE = 5,
  OFFLINE_BACK = 6,
}

/** wire: votes on ending a friend room. */
export enum DISSOLUTION_TYPE {
  NONE = 0,
  LAUNCH = 1,
  AGREE = 2,
  REFUSE = 3,
}

/** How a hand is shown. */
export enum HandViewType {
  HAND_VIEW_STANDED = 1,
  HAND_VIEW_LAID = 2,
  HAND_VIEW_COVERED = 3,
}

export enum TILE_VIEW_TYPE {
  MELD = 0,
  HAND = 1,
  HAND_LAY = 2,
  DISCARD = 3,
  HU = 4,
}

export enum ShowType {
  SHOW_HUN_HINT = 101,
  SHOW_GUOSHOUHU_HINT = 102,
  SHOW_RECONFIRM_HINT = 103,
  SHOW_BANKER_DISCARD_HINT = 104,
}

export enum GuideType {
  GUIDE_TYPE_NONE = 0,
  GUIDE_TYPE_GAME_HELP = 1,
  GUIDE_TYPE_TILE_TRACKER = 2,
  GUIDE_TYPE_SETTING = 3,
  GUIDE_TYPE_CHA_TING = 4,
  GUIDE_TYPE_SHOW_HANDTILE = 5,
}

export const MAHJONT_EFFECT_FEN_SPINE = 'jieshuanwenzi.json';
export const PAIXING_RES = 'module_mahjongcdxl_fanxing.png';
/** Frames the seat that is to act. */
export const DISCARD_RES = 'eff_txk_01.json';
export const MAHJONG_MILESTONE_CARD_ID = 1107;
export const SUPER_VIP_CARD_ID = 1123;
export const AddFriendBusinessID = 166;
