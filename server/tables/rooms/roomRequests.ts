/*
 * Turns what clients ask about friends' rooms into calls on a Room, or into a Refusal with a text
 * for the player. The lobby's requests name a room by number, while those from inside go to the
 * table where the account sits. Making and joining both pass their checks first and then end in
 * enter, which moves the player from his old table. The last room of each account is remembered,
 * and a finished room points to its successor, which is how friends meet again.
 */
import type { Account } from '../../accounts/Account';
import type { Call, Handlers } from '../../accounts/Call';
import { findRoomGame } from '../../games/games';
import { findTourney } from '../../lobby/tourneys';
import { type Message, message } from '../../wire/messages';
import { Code, Refusal } from '../../wire/Refusal';
import { type House, tableOf } from '../Table';
import { Room, type RoomPlan } from './Room';

const MOST_HANDS = 99;

/**
 * The house keeps other tables under numbers too, so one of those is refused just like a number
 * that doesn't exist.
 */
function findRoom({ tables }: House, number: number): Room {
  const room = tables.get(number);
  if (!(room instanceof Room)) throw new Refusal(Code.NotAllowed, '房间不存在或已经解散');
  return room;
}

/**
 * The seat is negative for a player who is in the room but sits nowhere, so check it before using
 * it.
 */
function ownRoom(house: House, { account }: Call): { room: Room; seat: number } {
  const room = tableOf(house, account);
  if (!(room instanceof Room)) throw new Refusal(Code.NotAllowed, '房间不存在或已经解散');
  return { room, seat: room.seatOf(account) };
}

/**
 * The game is looked up first because the number of players is checked against its seats.
 * Properties are read as numbers, one by one.
 */
function readPlan({ sent }: Call, game: string): RoomPlan {
  const asked = sent.record('properties');
  const found = findRoomGame(game, asked);
  if (!found) throw new Refusal(Code.NotOffered, '这个玩法没有好友房');
  const count = sent.number('game_count');
  if (count < 1 || count > MOST_HANDS) throw new Refusal(Code.NotAllowed, '局数不正确');
  const players = sent.record('match_config').number('player_count');
  // A count of 0 leaves the number to the game: with three seats, 0 and 3 pass and 5 is refused.
  if (players && players !== found.seats) throw new Refusal(Code.NotAllowed, '人数不正确');
  const properties = Object.fromEntries(asked.names.map((name) => [name, asked.number(name)]));
  return { game: found, count, desn: sent.text('desn'), properties };
}

/** Of the lobby: to make rooms and to get into them. */
export function roomRequests(house: House): Handlers {
  /** Where each player was last: friends who want one more hand find each other again. */
  const lastRooms = new WeakMap<Account, Room>();

  /** Whoever has another table gives it up. */
  function enter({ account, connection, answer }: Call, room: Room, found: Message): void {
    // Whoever comes back to the room he is in must not leave it first.
    const last = tableOf(house, account);
    if (last !== room) last?.leave(account);
    room.join(account);
    lastRooms.set(account, room);
    answer(found);
    connection.send(room.startMessage(account));
  }

  // Only another room in mid-match holds a player back. One that hasn't begun or is over doesn't,
  // nor does a table that is no Room.
  function checkFree({ account }: Call, wanted?: Room): void {
    const table = tableOf(house, account);
    if (table instanceof Room && table !== wanted && table.hasBegun && !table.isOver)
      throw new Refusal(Code.NotAllowed, `房间${table.id}的对局还没有结束`);
  }

  return {
    'cproto.CreateRoomReq': (call) => {
      const { account, ids } = call;
      const tourney = findTourney(ids.number('matchid'));
      if (tourney.kind !== 'fdtable') throw new Refusal(Code.NotAllowed, '这里不能创建房间');
      const plan = readPlan(call, tourney.game);
      checkFree(call);
      const last = lastRooms.get(account);
      const again = last?.isOver && last.tourney === tourney ? last : null;
      // The first of the old friends finds no next room and makes one, and the others join it
      // while it has space. Once it is full or over, a new room takes its place as next.
      const isWaiting = again?.next && !again.next.isOver && !again.next.isFull;
      const room = isWaiting ? again.next! : new Room(house, tourney, account, plan);
      if (again) again.next = room;
      const { desn, properties } = plan;
      enter(call, room, message('cproto.CreateRoomAck', { tableid: room.id, desn, properties }));
    },
    'cproto.JoinRoomReq': (call) => {
      const room = findRoom(house, call.sent.number('tableid'));
      checkFree(call, room);
      // Must come before enter, which gives up the old table: a refusal here leaves the player
      // where he was.
      room.checkOpen(call.account);
      enter(call, room, message('cproto.JoinRoomAck', { tableid: room.id, desn: '', properties: {} }));
    },
    'cproto.CancelRoomReq': (call) => {
      const room = findRoom(house, call.sent.number('tableid'));
      room.cancel(call.account);
      call.answer(message('cproto.CancelRoomAck', { tableid: room.id }));
    },
  };
}

/** Finds the room of a number. */
export const roomSearch = (house: House): Handlers => ({
  'cproto.FDTableMatchReq': ({ sent, answer }) => {
    const { id, tourney } = findRoom(house, sent.number('tableid'));
    answer(
      message('cproto.FDTableMatchAck', { tableid: id, game_type: tourney.game, match_type: tourney.kind }),
    );
  },
});

/** Of the players in a room. */
export const seatRequests = (house: House): Handlers => ({
  'cproto.GameReadyReq': (call) => {
    if (!call.account.table) return; // his room has ended meanwhile
    const { room, seat } = ownRoom(house, call);
    if (seat >= 0) room.setReady(seat, call.sent.flag('ready'));
  },
  'cproto.GameSeatReq': (call) => ownRoom(house, call).room.choose(call.account, call.sent.number('seat')),
  'cproto.GameDissolveReq': (call) => {
    const { room, seat } = ownRoom(house, call);
    if (seat >= 0) room.voteToDissolve(seat, call.sent.flag('agree'));
  },
});
