import { msgCenter } from '../../core/bus/MsgCenter';
import { convertMsg2ViewMsg } from '../../core/bus/viewMsg';
import { EventId } from '../../core/defs/EventDef';
import { GameType, MatchTypeString } from '../../core/defs/GameDef';
import { timer } from '../../core/Timer';
import { type Id, idOf, sameId } from '../../core/utils/sameId';
import { assign } from '../../engine/assign';
import type { RecvMessage } from '../../net/connection/envelope';
import { NetworkState, networkNewMgr } from '../../net/connection/NetworkNewManager';
import { showToast } from '../../net/notices';
import { game } from '../../net/records/Game';
import type { GameData } from '../../net/records/GameData';
import { RoomData, type RoomSeatPlayer } from '../../net/records/RoomData';
import { userinfo } from '../../net/records/UserInfo';
import { userMatch } from '../../net/records/UserMatch';
import type { Reply } from '../../net/replies/Schema';
import { gameSystem } from '../../net/systems/GameSystem';
import { matchSystem } from '../../net/systems/MatchSystem';
import { tellGame } from '../../net/systems/requests';
import { Phase, way } from '../../net/systems/way/way';
import { PokerFdRule } from './rules/PokerFdRule';
import type { RoomRule } from './rules/readRule';
import { lastRule } from './savedRule';
import { hasBegun, type RoomTable, roomTable } from './table/roomTable';

/** An error so long after a request answers it. */
const ANSWER_MS = 2000;

/**
 * The friend rooms: tables that a player makes for his friends, with rules of their own. It keeps the room's record
 * in step with the server, and sends what a player asks of his room.
 */
export class FriendRoomSystem {
  private isInited = false;
  /** Who has stood up: when he sits down again, the server names only his id and the seat. */
  private readonly standing = new Map<Id, RoomSeatPlayer>();
  private standingIn = 0;
  /** When the player last asked for what the room can't refuse. */
  private askedAt = Number.NEGATIVE_INFINITY;

  /** Before any table is entered, so that the views of a table find the room's record up to date. */
  Init(): void {
    if (this.isInited) return;
    this.isInited = true;
    const on = (name: string, heard: (payload: never) => void) =>
      msgCenter.on(convertMsg2ViewMsg(name), this, heard);
    msgCenter.on(EventId.START_CLIENT_ACK, this, this.forgetPlayers);
    on(EventId.ENTER_MATCH_ACK, this.enterMatchAck);
    on('cproto.TablePlayerAck', this.TablePlayerAck);
    on('cproto.GameSeatAck', this.GameSeatAck);
    on('cproto.GameExitAck', this.GameExitAck);
    msgCenter.on('cproto.ErrorAck', this, this.onRefused);
  }

  private enterMatchAck(): void {
    const table = roomTable();
    if (!table) return;
    const match = userMatch.current;
    table.setPlayerCnt?.(match?.playerCount ?? 0);
    if (userMatch.isFdTable && PokerFdRule.isPokerFdGame(table.gameType))
      PokerFdRule.applyToGameData(table.gameType, table, match?.fdproperty);
    this.ensurePokerFdRoomData(table);
  }

  /** The server leads the player to his room, perhaps after a lost line, and then names those who are there. */
  private forgetPlayers(): void {
    const table = roomTable();
    const room = table?.roomData;
    if (!room || !userMatch.isFdTable || table.hasBegun) return;
    for (const player of [...room.sitPlayerList]) room.removePlayerInfo(player);
    table.clearPlayer();
  }

  /** The record of the room at this table. In a poker room everybody has his fixed seat from the start. */
  ensurePokerFdRoomData(table: RoomTable): RoomData {
    const match = userMatch.current;
    const roomId = Number(match?.tableid) || 0;
    table.roomData ??= new RoomData();
    const room = table.roomData;
    const isOther = room.roomId !== 0 && roomId !== 0 && room.roomId !== roomId;
    if (isOther) room.clearSitPlayers();
    assign(room, {
      roomId,
      gameType: table.gameType,
      hostUid: idOf(match?.creator) || room.hostUid,
      totalGameCount: match?.gameCount ?? room.totalGameCount,
      curGameCount: isOther ? 0 : (match?.curGameCount ?? room.curGameCount),
    });
    if (PokerFdRule.isPokerFdGame(table.gameType))
      room.ensureSitSlots(table.getPlayerCnt?.() || match?.playerCount || 3);
    return room;
  }

  private TablePlayerAck({ data: { ack } }: RecvMessage<'cproto.TablePlayerAck'>): void {
    const table = roomTable();
    if (!table) return;
    this.ensurePokerFdRoomData(table).addPlayerInfo(ack);
  }

  /** Another one has left; who leaves himself doesn't hear of it. Once a hand was dealt, his cards and points stay. */
  private GameExitAck({ data: { ack } }: RecvMessage<'cproto.GameExitAck'>): void {
    const table = roomTable();
    if (!table?.roomData) return;
    const { nickName } = table.roomData.getPlayerInfo(ack.uid) ?? {};
    if (!table.hasBegun) {
      table.roomData.removePlayerInfo(ack);
      this.clearGamePlayerByUid(table, ack.uid);
    }
    showToast(`有玩家${nickName || ack.uid}离开房间`);
  }

  /** In Guandan the players choose their places, and with them their partners. A seat below 0 is none. */
  private GameSeatAck({ uid, seat, ready }: Reply<'cproto.GameSeatAck'>): void {
    const table = roomTable();
    const room = table?.roomData;
    if (!room || table.gameType !== GameType.GUANDAN || !idOf(uid)) return;
    const former = room.getPlayerInfo(uid);
    const hasMoved = former?.seat !== seat;
    if (hasMoved) {
      this.keepSeatProfile(room, uid);
      room.removePlayerInfo({ uid });
      this.clearGamePlayerByUid(table, uid);
    }
    const isSelf = sameId(uid, userinfo.userId);
    if (isSelf) room.selfSeat = table.selfSeat = Math.max(-1, seat);
    if (seat < 0) return;
    const own = isSelf ? userinfo : undefined;
    const looks = former ?? this.standing.get(idOf(uid));
    const player = {
      uid,
      seat,
      ready,
      nickname: looks?.nickName || own?.nickName,
      avatar: looks?.avatar || own?.avatarUrl,
      figureId: looks?.figureid,
      diamond: looks?.diamond,
      vip: looks?.vip,
      equipped: looks?.equipped,
    };
    room.addPlayerInfo(player);
    if (hasMoved) table.setPlayerInfo(player);
  }

  keepSeatProfile(room: RoomData, uid: Id): void {
    if (room.roomId !== this.standingIn) this.standing.clear();
    this.standingIn = room.roomId;
    const player = room.getPlayerInfo(uid);
    if (player) this.standing.set(player.uid, player);
  }

  clearGamePlayerByUid({ playerInfoMap_: players }: GameData, uid: Id): void {
    for (const seat of Object.keys(players).map(Number))
      if (sameId(players[seat]?.userId, uid)) delete players[seat];
  }

  /** The friends have begun to play: from now on they vote on ending the room. */
  checkFdHasOpen(): boolean {
    const table = roomTable();
    const room = table?.roomData;
    if (!room || room.sitPlayerList.some(({ uid }) => uid === 0)) return false;
    return hasBegun();
  }

  /** Whoever made the room may have forbidden emotions in it. At other tables they are always allowed. */
  isOpenEmotion(): boolean {
    return !userMatch.isFdTable || Number(userMatch.current?.fdproperty.emote ?? 1) !== 0;
  }

  /** What the players of this room agreed on, one text for each rule. */
  getRoomRuleArray(): string[] {
    const match = userMatch.current;
    if (match?.desn) return match.desn.split(',').filter(Boolean);
    if (!match || !PokerFdRule.isPokerFdGame(game.GameType)) return [];
    return PokerFdRule.desnFromProperty(game.GameType, match.fdproperty, match.gameCount || undefined);
  }

  isOwner(): boolean {
    return sameId(userMatch.current?.creator, userinfo.userId);
  }

  sendReady(): void {
    this.askedAt = timer.currTimer;
    tellRoom('cproto.GameReadyReq', { ready: true });
  }

  /** Asks for the end of the room, or answers who has asked. */
  sendDissolve(agree: boolean): void {
    if (networkNewMgr.getState() !== NetworkState.Connected) {
      showToast('网络已断开，请稍后再试');
      return;
    }
    this.askedAt = timer.currTimer;
    tellRoom('cproto.GameDissolveReq', { agree });
  }

  /**
   * Before the first hand the owner ends the room, and anybody else just goes. The player stays until the server has
   * agreed, which `followVotes` hears: a hand that has begun meanwhile would go on without him.
   */
  askToLeave(): void {
    const match = userMatch.current;
    if (!match) return;
    this.askedAt = timer.currTimer;
    if (this.isOwner()) matchSystem.reqExitRoom(match.gameTypeString, match.matchTypeString, match.tableid);
    else way.enter(Phase.AskingRoom, gameSystem.reqExitMatch());
  }

  /**
   * Who is refused that sits in a room that the server sees otherwise, or no longer knows. A new connection names the
   * table as it is, or leads to the lobby.
   */
  private onRefused(): void {
    if (userMatch.isFdTable && roomTable() && timer.currTimer - this.askedAt < ANSWER_MS)
      networkNewMgr.handleClose();
  }

  /** Takes a seat; -1 stands up. */
  gameSeatReq(seat: number): void {
    tellRoom('cproto.GameSeatReq', { seat });
  }

  /**
   * Makes another room, with the rules that this player chose last for the game, or else those of this room. Mahjong
   * has none of it.
   */
  sendOneMore(): void {
    const type = game.GameType;
    if (!PokerFdRule.isPokerFdGame(type)) return;
    const { fdproperty, gameCount = 0 } = userMatch.current ?? {};
    // The properties don't say how many hands it had. Guandan offers them in steps of four.
    const hands = gameCount > 0 && { RoundCount: gameCount, roundOptions: gameCount / 4 };
    const rule = lastRule(type).value ?? { ...fdproperty, ...hands };
    this.createRoom(type, PokerFdRule.mergeRule(type, rule));
  }

  createRoom(type: GameType, rule: RoomRule): void {
    const { game_count, desn, properties, player_count } = PokerFdRule.buildCreatePayload(type, rule);
    const { fdtable } = MatchTypeString;
    game.GameType = type;
    matchSystem.CreateRoomReq(game.GameTypeString!, fdtable, game_count, desn, properties, { player_count });
  }

  // @others
  isLiangFang = (): boolean => userMatch.current?.fdproperty.liangmen === 1;
  getScFengDingFan = (): number => 16;
  hasJipaiqiRule = (): boolean => true;
  isOpenChat = (): boolean => true;
}

function tellRoom(name: string, fields: Record<string, unknown>): void {
  const match = userMatch.current;
  if (match) tellGame(name, fields, match.tableIds);
}

export const friendRoomSystem = new FriendRoomSystem();
