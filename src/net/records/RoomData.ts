import type { GameType, RoomPlayerState } from '../../core/defs/GameDef';
import type { Reply } from '../replies/Schema';
import type { PlayerRecord } from './GameData';

/** A player of a friend room, and a seat of it. */
export interface RoomSeatPlayer {
  /** 0: nobody sits here. */
  uid: number;
  nickName?: string;
  /** Number of a built-in picture. */
  figureid: number;
  avatar?: string;
  seat: number;
  /** For the next game. */
  ready: boolean;
  state: RoomPlayerState | -1;
  winScore: number;
  score: number;
  /** Over all games of the room. */
  totalScore: number;
  diamond: number;
  vip: number;
  /** Decoration ids by `DecoCategory`. */
  equipped: Record<string, number>;
}

/** The record of a friend room, which hangs on that of its table. Uids are numbers here; 0 is nobody. */
export interface RoomData {
  gameType: GameType;
  roomId: number;
  /** Who made the room. */
  hostUid: number;
  /** -1 until the player sits. */
  selfSeat: number;
  /** The game that is played or was played last, from 1. */
  curGameCount: number;
  totalGameCount: number;
  /** Seconds since 1970. */
  createTime: number;
  /** How long the room may last, in minutes. */
  totalTime: number;
  /** The result of the whole room has been shown. */
  fdWholeResult: boolean;
  /** By seat, or in order of arrival where a room has no fixed seats. */
  readonly sitPlayerList: readonly RoomSeatPlayer[];

  /** Gives the room a fixed number of seats. */
  ensureSitSlots(count: number): void;
  addPlayerInfo(player: PlayerRecord & { ready?: boolean; figureid?: number }): void;
  removePlayerInfo(player: { uid: number | string }): void;
  clearSitPlayers(): void;
  setPlayerReady(uid: number, isReady: boolean): void;
  getPlayerInfo(uid: number): RoomSeatPlayer | undefined;
  getPlayerInfoBySeat(seat: number): RoomSeatPlayer | undefined;
  getAllPlayerInfo(): ReadonlyMap<number, RoomSeatPlayer>;
  isHost(uid: number | string): boolean;
  isSit(uid: number): boolean;
  isAtleastPlayOnce(): boolean;
  /** Takes the running scores after a game. */
  syncFdRoundResult(result: Reply<'cproto.FDRoundResultAck'>): void;
}
