import type { MeldType } from '../../../core/defs/MahjongDef';
import type { Reply } from '../../../net/replies/Schema';
import type { MahjongClientReqDef } from './MahjongClientReqDef';

// What comes with the events of a table, `MahjongEventDef`. Events without a type here come alone.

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
