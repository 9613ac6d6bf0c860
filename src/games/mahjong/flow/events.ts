import type { MeldType } from '../../../core/defs/MahjongDef';
import type { MahjongEventDef as Event } from '../../../core/defs/MahjongEventDef';
import type { Reply } from '../../../net/replies/Schema';
import type { MahjongClientReqDef } from './MahjongClientReqDef';

/** What a table hears, and what comes with it. */
export interface MahjongNews {
  [Event.MJE_GAME_BEGIN]: undefined;
  [Event.MJE_INIT_DEALER]: undefined;
  [Event.MJE_TIDY_TILES]: DealtTiles;
  [Event.GAME_INITIAL_GOOD_TILE]: undefined;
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
