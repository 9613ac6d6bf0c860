import { pick } from 'es-toolkit';
import { GameType, RoomPlayerState } from '../../core/defs/GameDef';
import { type Id, idOf, sameId } from '../../core/utils/sameId';
import { assign } from '../../engine/assign';
import type { Reply } from '../replies/Schema';
import type { PlayerRecord } from './GameData';
import { userinfo } from './UserInfo';
import { userMatch } from './UserMatch';

/** A player of a friend room, and a seat of it. */
export class RoomSeatPlayer {
  /** 0: nobody sits here. */
  uid: Id = 0;
  nickName?: string;
  /** Number of a built-in picture. */
  figureid = 0;
  avatar?: string = '';
  seat = 0;
  /** For the next game. */
  ready = false;
  state: RoomPlayerState | -1 = -1;
  /** Of the last game. */
  winScore = 0;
  score = 0;
  /** Over all games of the room. */
  totalScore = 0;
  diamond = 0;
  vip = 0;
  /** Decoration ids by `DecoCategory`. */
  equipped: Record<string, number> = {};

  constructor(known: Partial<RoomSeatPlayer> = {}) {
    // biome-ignore lint/plugin: any of them, checked by the parameter
    Object.assign(this, known);
  }
}

/** Who comes into a room, as a message describes him. */
export interface RoomArrival extends PlayerRecord {
  userId?: Id | null;
  ready?: boolean;
  figureid?: number | string | null;
  figureId?: number | string | null;
}

/** The host's invitation to the room in which he goes on. */
export interface OneMoreGame {
  hostId: Id;
  hostNickName: string;
  tableId: number;
}

/** What a seat knows of its player; the scores belong to the seat itself. */
const ofPlayer = [
  'uid',
  'nickName',
  'avatar',
  'figureid',
  'diamond',
  'vip',
  'ready',
  'seat',
  'equipped',
  'state',
] as const satisfies (keyof RoomSeatPlayer)[];

/**
 * The record of a friend room, which hangs on that of its table. The uid 0 is nobody. Ask for a player by any form of
 * his uid.
 *
 * A poker room has a fixed number of seats, and a seat keeps a copy of its player. In other rooms the list of seats
 * holds the players themselves, in the order in which they came.
 */
export class RoomData {
  gameType = GameType.UNKNOWN;
  roomId = 0;
  /** Who made the room. */
  hostUid: Id = 0;
  hostNickName?: string;
  /** -1 until the player sits. */
  selfSeat = -1;
  /** The game that is played or was played last, from 1. */
  curGameCount = 0;
  totalGameCount = 1;
  /** Seconds since 1970. @others */
  createTime = 0;
  /** Whose updatable share message invites to the room. */
  activityId = 0;
  /** The result of the whole room has been shown. @others */
  fdWholeResult = false;
  readonly sitPlayerList: RoomSeatPlayer[] = [];

  private readonly players = new Map<Id, RoomSeatPlayer>();
  /** 0: no fixed number of them. */
  private seats = 0;
  private lifetime = 0;
  private leavePlayer?: RoomSeatPlayer;
  private oneMoreGame?: OneMoreGame;

  /** How long the room may last, in minutes; it is given in seconds. @others */
  get totalTime(): number {
    return this.lifetime;
  }

  /** @others */
  set totalTime(seconds: number) {
    this.lifetime = seconds / 60;
  }

  /** Gives the room a fixed number of seats. They may become more, never fewer. */
  ensureSitSlots(count: number): void {
    if (!(Number(count) > 0)) return;
    this.seats = Number(count);
    this.addSlots(this.seats);
  }

  private addSlots(count: number): void {
    for (let seat = this.sitPlayerList.length; seat < count; seat++)
      this.sitPlayerList.push(new RoomSeatPlayer({ seat }));
  }

  /** Seats a player. One who sits already only gets his seat, his readiness and what is new of his looks. */
  addPlayerInfo(arrival: RoomArrival): void {
    const uid = idOf(arrival.uid ?? arrival.userid ?? arrival.userId);
    const { nickname, avatar, diamond, vip, equipped } = arrival;
    const figureid = Number(arrival.figureid || arrival.figureId) || 0;
    const now = { seat: arrival.seat ?? 0, ready: Boolean(arrival.ready) };
    const looks = {
      ...(nickname && { nickName: nickname }),
      ...(avatar && { avatar }),
      ...(figureid > 0 && { figureid }),
      ...(equipped && { equipped }),
    };
    const player = this.getPlayerInfo(uid) ?? new RoomSeatPlayer({ uid });
    Object.assign(player, looks, now);
    const taken = uid !== 0 && this.findSlot(uid);
    if (taken) {
      Object.assign(taken, looks, now);
      return;
    }
    assign(player, {
      score: 0,
      diamond: diamond ?? 0,
      vip: vip ?? 0,
      equipped: equipped ?? {},
      state: RoomPlayerState.STATE_SIT_DOWM,
    });
    if (uid !== 0) this.players.set(uid, player);
    if (this.seats === 0) this.sitPlayerList.push(player);
    else if (player.seat >= 0) assign(this.slotOf(player.seat), pick(player, ofPlayer));
    if (sameId(uid, userinfo.userId)) this.selfSeat = player.seat;
  }

  private slotOf(seat: number): RoomSeatPlayer {
    this.addSlots(Math.max(this.seats, seat + 1));
    return this.getPlayerInfoBySeat(seat) ?? this.sitPlayerList[seat]!;
  }

  private findSlot(uid: Id): RoomSeatPlayer | undefined {
    return this.sitPlayerList.find((slot) => sameId(slot.uid, uid));
  }

  /** Frees his seat. */
  removePlayerInfo({ uid }: { uid: Id }): void {
    if (!this.players.delete(idOf(uid))) return;
    const slot = this.findSlot(uid);
    if (!slot) return;
    if (this.seats > 0) assign(slot, { uid: 0, nickName: undefined, avatar: undefined, ready: false });
    else this.sitPlayerList.splice(this.sitPlayerList.indexOf(slot), 1);
  }

  /** For the next table: the seats stay, empty. */
  clearSitPlayers(): void {
    const empty = { uid: 0, nickName: undefined, avatar: '', ready: false };
    for (const slot of this.sitPlayerList) assign(slot, { ...empty, score: 0, winScore: 0, totalScore: 0 });
    this.players.clear();
    this.selfSeat = -1;
  }

  /** Nobody is seated by number from now on. */
  reset(): void {
    this.clearOnMoreGameInfo();
    this.seats = 0;
  }

  setPlayerReady(uid: Id, isReady: boolean): void {
    if (idOf(uid) === 0) return;
    const { STATE_SIT_DOWM, STATE_STAND_UP } = RoomPlayerState;
    const slot = this.findSlot(uid);
    const player = this.getPlayerInfo(uid);
    if (slot) slot.ready = isReady;
    if (player) assign(player, { ready: isReady, state: isReady ? STATE_SIT_DOWM : STATE_STAND_UP });
  }

  /** @others */
  clearPlayerReadyStatus(): void {
    for (const player of [...this.sitPlayerList, ...this.players.values()]) player.ready = false;
  }

  getPlayerInfo(uid: Id | null | undefined): RoomSeatPlayer | undefined {
    return this.players.get(idOf(uid));
  }

  getPlayerInfoBySeat(seat: number): RoomSeatPlayer | undefined {
    return this.sitPlayerList.find((slot) => slot.seat === seat);
  }

  /** @others */
  getAllPlayerInfo(): ReadonlyMap<Id, RoomSeatPlayer> {
    return this.players;
  }

  /** @others */
  hasSitPlayer(): boolean {
    return this.sitPlayerList.some(({ uid }) => uid !== 0);
  }

  /** @others */
  isInSitPlayerReadyList(uid: Id): boolean {
    return idOf(uid) !== 0 && (this.findSlot(uid)?.ready ?? false);
  }

  isHost(uid: Id): boolean {
    return idOf(uid) !== 0 && sameId(uid, this.hostUid);
  }

  /** @others */
  isSit(uid: Id): boolean {
    return this.players.has(idOf(uid));
  }

  /** The first game counts once it has been played, even if nobody has won anything. */
  isAtleastPlayOnce(): boolean {
    const { hasEndedGame = false, curGameCount = 0 } = userMatch.current ?? {};
    if (hasEndedGame || this.curGameCount > 1 || curGameCount > 1) return true;
    return this.sitPlayerList.some(
      ({ uid, winScore, score, totalScore }) => uid !== 0 && (winScore || score || totalScore) !== 0,
    );
  }

  /** Takes the running scores after a game. */
  syncFdRoundResult(result?: Partial<Reply<'cproto.FDRoundResultAck'>>): void {
    if (!result) return;
    if (userMatch.current) userMatch.current.hasEndedGame = true;
    this.curGameCount = result.cur_game_count ?? this.curGameCount;
    for (const [uid, score] of Object.entries(result.scores ?? {})) {
      if (idOf(uid) === 0) continue;
      for (const record of [this.findSlot(uid), this.getPlayerInfo(uid)])
        if (record) assign(record, { score, totalScore: score });
    }
  }

  /** Somebody has gone and is remembered as the last one who did. @others */
  refreshPlayerinfoByLeaveUid(uid: Id): void {
    this.leavePlayer = this.getPlayerInfo(uid);
    this.players.delete(idOf(uid));
  }

  /** @others */
  getLeavePlayerInfo(): RoomSeatPlayer | undefined {
    return this.leavePlayer;
  }

  /** @others */
  setOneMoreGameInfo(hostId: Id, hostNickName: string, tableId: number): void {
    this.oneMoreGame = { hostId, hostNickName, tableId };
  }

  clearOnMoreGameInfo(): void {
    this.oneMoreGame = undefined;
  }

  /** @others */
  getOneMoreGameInfo(): OneMoreGame | undefined {
    return this.oneMoreGame;
  }
}
