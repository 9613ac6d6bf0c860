import type { Tile } from '../../../cards/Tile';
import type { MeldType, Side } from '../../../core/defs/MahjongDef';
import type { MahjongEventDef as Event } from '../../../core/defs/MahjongEventDef';
import type { SpriteAtlas } from '../../../engine/atlas';
import type { Node } from '../../../engine/node';
import type { Reply } from '../../../net/replies/Schema';
import type { ScreenName } from '../../../ui/screens';
import type { LitTile } from '../state/TableRecord';
import type { MahjongClientReqDef } from './MahjongClientReqDef';

/** What a table hears, and what comes with it. */
export interface MahjongNews {
  [Event.MJE_GAME_BEGIN]: undefined;
  [Event.MJE_INIT_DEALER]: undefined;
  [Event.MJE_TIDY_TILES]: DealtTiles;
  [Event.GAME_INITIAL_GOOD_TILE]: undefined;
  /** All players choose: tiles to exchange, or a suit to do without. */
  [Event.MJE_EXCHANGE_SELECTE]: undefined;
  [Event.MJE_FIXMISSING]: undefined;
  [Event.MJE_FIXMISSING_RESULT]: undefined;
  [Event.MJE_SERVER_REQUEST_ACTION]: ServerRequest;
  [Event.MJE_CLIENT_REQUEST_ACTION]: ClientRequest;
  [Event.GAME_REQUEST_DISCARD]: DiscardRequest;
  [Event.REQUEST_ACTION_END]: MahjongClientReqDef;
  [Event.MJE_TRUST_PLAY]: TrustChange;
  [Event.MJE_CALLDATA_NOTIFY]: undefined;
  [Event.MJE_ACTION_DRAWING]: TileMoved;
  [Event.MJE_ACTION_DISCARD]: TileMoved;
  [Event.MJE_ACTION_CHI]: Claimed;
  [Event.MJE_ACTION_PENG]: Claimed;
  [Event.MJE_ACTION_GANG]: GangMade;
  [Event.MJE_ACTION_TING]: TileMoved;
  [Event.MJE_ACTION_WIN]: Won;
  [Event.MJE_SCORE_CHANGE]: ScoreChange;
  [Event.MJE_PLAYER_REFRESH_SCORE]: undefined;
  [Event.MJE_RESULT]: HandResult;
  [Event.MJE_SHOW_TOTAL_SCORE]: { show: boolean };
  [Event.GAME_JIPAIQI_STATE]: boolean;
  [Event.GAME_LAND_RESULT_OPEN]: undefined;
  [Event.CLAEN_PLAYERCARD_NOTIFY]: undefined;
  [Event.CUSTOM_MATCH_CLEAR]: undefined;
  [Event.GAME_REFRESH_TILE_START]: undefined;
  [Event.GAME_FDGAMEVIEW_SHOW]: undefined;
  [Event.UPDATE_HEAD]: { headId?: unknown };
  [Event.REFRESH_MAHJONG_TILE]: undefined;
  [Event.REFRESH_PLAYVIEW]: boolean | undefined;
}

/** What the parts of a table say to each other. */
interface Asides {
  // The own hand
  [Event.GAME_CLEAN_HINT]: undefined;
  [Event.GAME_CLEAN_OPERATION]: undefined;
  [Event.GAME_CLEAN_TING]: undefined;
  [Event.GAME_DOWN_HAND_TILES]: undefined;
  /** Raised, since a claim would take them. */
  [Event.GAME_DEAL_MELD_OPERATION]: { tiles?: readonly (Tile | undefined)[] };
  [Event.GAME_CHECK_DISCARD]: { tileId?: number; clickRecommedn?: boolean };
  [Event.GAME_HIGHLIGHT_GOOD_TILE]: [tiles: readonly LitTile[]];
  [Event.GAME_HIGHLIGHT_GOOD_TILE_DZYS]: [tiles: readonly LitTile[]];
  [Event.GAME_HIGHLIGHT_DRAW_TILE]: unknown;
  [Event.END_GAME_DOUBLECLICK_TIP]: object;
  /** The tile that the player feels before he sees it. */
  [Event.GAME_MIYAN_ACTION]: { node: Node };
  [Event.GAME_MIYAN_ACTION_END]: undefined;

  // The exchange of three tiles and the missing suit
  /** Whether as many tiles are picked as are exchanged. */
  [Event.MJE_VIEW_ENABLE_EXCHANGE_BTN]: { isExchange: boolean };
  [Event.MJE_VIEW_UNSELECT_EXCHANGE]: undefined;
  [Event.MJE_EXCHANGE_SELECTE_OVER]: { seat: number; isRecovery: boolean };
  [Event.MJE_EXCHANGE_RESULT]: { exchangetype: number };
  [Event.MJE_VIEW_EXCHANGE_ANIM_END]: undefined;

  // Around the table
  [Event.GAME_HINT_MSG]: { hintType?: number };
  [Event.GAME_JIPAIQI_REFRESH]: undefined;
  [Event.GAME_CHARACTOR_STATE]: { side: Side; show: boolean };
  [Event.CHAT_PLAYOVER_NOTIFY]: undefined;
  [Event.HIDE_EMOTIONSEND]: undefined;
  [Event.MJE_ACTION_TING_UPDATE]: undefined;
  [Event.REFRESH_TINGVIEW]: undefined;
  [Event.REFRESH_SUGGEST_FAN]: undefined;
  [Event.SET_SUGGEST_FAN_VIS]: boolean;
  [Event.MJE_DISCARD_RESULT]: undefined;
  [Event.MJE_BANKRUPT_RESULT]: Reply<'pbbase.BankruptAck'>;
  [Event.SHOW_EXIT_BTN]: undefined;
  [Event.GAME_SETTLEMENT_DISPLAY_READY]: { prefabName: ScreenName };
  [Event.MJE_ROUND_BTN]: boolean;
  [Event.MJE_ROUND_FORCE_BTN]: boolean;
  [Event.MJE_ROUND_RESULT]: undefined;
  [Event.MJE_UPDATE_TABLE_BACKGROUND]: undefined;
  [Event.REFRESH_TILE_BG]: SpriteAtlas;
}

declare module '../../../core/bus/News' {
  interface News extends MahjongNews, Asides {}
}

/** `MJE_TIDY_TILES`: the own hand as it was dealt. */
export interface DealtTiles {
  tiles: readonly number[];
}

/** `MJE_SERVER_REQUEST_ACTION`. What may be done is in the record. */
export interface ServerRequest {
  seat: number;
}

/** `MJE_ACTION_CHI`, `MJE_ACTION_PENG`. */
export interface Claimed {
  seat: number;
  discardSeat: number;
  tileid: number;
  ting: boolean;
}

/** `MJE_ACTION_GANG`; `gangType` is a `GangType`. */
export interface GangMade {
  seat: number;
  tileid: number;
  gangType: number;
}

/** `MJE_ACTION_DRAWING`, `MJE_ACTION_DISCARD`, `MJE_ACTION_TING`. */
export interface TileMoved {
  seat: number;
  tileId: number;
}

/** `MJE_ACTION_WIN`. */
export type Won = Reply<'pbmj.MJHuAck'>;
/** `MJE_SCORE_CHANGE`. */
export type ScoreChange = Reply<'pbmj.MJScoreChangeAck'>;

/** `MJE_TRUST_PLAY`. */
export interface TrustChange {
  userId: number | string;
  trust: boolean;
}

/** `MJE_RESULT`. */
export interface HandResult {
  subAck: Reply<'pbmj.MJResultAck'>;
}

/** `MJE_CLIENT_REQUEST_ACTION`: what a view asks for. */
export interface ClientRequest {
  requestId: MahjongClientReqDef;
  /** Of the deal. */
  step?: number;
  /** The lowest tile of the chosen run. */
  chiId?: number;
  gangId?: number;
  gangtype?: MeldType;
  /** The discard whose waits are looked at. */
  tingTileId?: number;
  singleDeadHu?: boolean;
  isTing?: boolean;
  noAction?: boolean;
  /** The chosen missing suit. */
  color?: number;
}

/** `GAME_REQUEST_DISCARD`: of the raised tile where none is named. */
export interface DiscardRequest {
  tileId?: number;
  /** The same tile, drawn just now. */
  foeceId?: number;
}
