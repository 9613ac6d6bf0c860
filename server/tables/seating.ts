import type { Account } from '../accounts/Account';
import { findGame } from '../games/games';
import type { Tourney } from '../lobby/tourneys';
import type { Server } from '../Server';
import { type Message, message } from '../wire/messages';
import { newBot } from './bots';
import { type Seat, Table } from './Table';

const NO_STAGE = {
  rank: 0,
  player_count: 0,
  round: 0,
  rounds: [],
  group: '',
  result: 0,
  remain_tables: 0,
  win_count: 0,
  lose_count: 0,
  name: '',
};

/** Tells a client that it has a seat. It enters when it has loaded its side of the game. */
export const startMessage = ({ id, tourney, isResting }: Table): Message =>
  message('cproto.StartClientAck', {
    match_type: tourney.kind,
    game_type: tourney.game,
    server_id: tourney.server,
    match_id: tourney.id,
    // 0 between two hands: the client shows the result window.
    table_id: isResting ? 0 : id,
    score_base: String(tourney.base),
    tax: String(tourney.fee),
    stage_info: NO_STAGE,
    activity_id: '',
  });

const newSeat = (seat: Pick<Seat, 'player' | 'account'>): Seat => ({
  ...seat,
  line: null,
  hasLeft: false,
  isTrusted: false,
});

/** How many players have to come before bots take the other seats. */
export const playersWanted = (server: Server, game: string): number =>
  server.orders.nextHand(game)?.players ?? 1;

/** Gives the account a seat in that match, at a table that waits for more players or at a new one. */
export function sitDown(server: Server, account: Account, tourney: Tourney): Table {
  const isWaiting = (table: Table) =>
    table.tourney === tourney &&
    !table.isComplete &&
    table.seats.filter(Boolean).length < playersWanted(server, tourney.game);
  const table =
    [...server.tables.values()].find(isWaiting) ??
    new Table(server, 5000 + server.nextNumber(), tourney, findGame(tourney.game)!);
  server.tables.set(table.id, table);

  const order = server.orders.nextHand(tourney.game);
  const wanted = order ? (order.seat ?? 0) : Math.floor(table.random() * table.seats.length);
  const seat = table.seats[wanted] ? table.seats.indexOf(null) : wanted;
  table.seats[seat] = newSeat({ player: account, account });
  return table;
}

export function fillWithBots(table: Table): void {
  const coins = Math.max(10_000, table.tourney.least * 5);
  table.seats.forEach((taken, seat) => {
    const seated = table.seats.flatMap((other) => other?.player ?? []);
    if (!taken) table.seats[seat] = newSeat({ player: newBot(table.random, seated, coins), account: null });
  });
  table.isComplete = true;
}

/** In mid-hand a bot plays on, still with the player's coins. */
export function leave(account: Account, table: Table): void {
  const seat = table.seatOf(account);
  if (account.table === table) account.table = null;
  if (seat < 0) return;
  if (table.isComplete) {
    Object.assign(table.seats[seat]!, { line: null, hasLeft: true });
    table.hand?.decideSoon(seat);
  } else {
    table.seats[seat] = null;
  }
  closeWhenDeserted(table);
}

export function closeWhenDeserted(table: Table): void {
  const isDeserted = table.seats.every((seat) => !seat?.account || seat.hasLeft);
  if (isDeserted && (table.isResting || !table.isComplete)) table.server.tables.delete(table.id);
}
