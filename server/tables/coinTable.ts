/*
 * Carries a table through one hand, from a player's entry to the result. While the table is
 * incomplete, enter passes on to assemble, which waits for enough entered players, fills up with
 * bots and schedules begin. The Hand made there reports its end to finish, which pays bonuses,
 * tells the results and hands the table to closeWhenDeserted.
 */
import { Item, tellTotals } from '../accounts/items';
import type { HandEnd } from '../games/Game';
import type { Connection } from '../wire/Connection';
import { type Message, message } from '../wire/messages';
import { emoteConfig } from './emotes';
import { Hand } from './Hand';
import { closeWhenDeserted, fillWithBots, playersWanted } from './seating';
import type { Table } from './Table';

/** For the "assembling" view of the clients. */
const ASSEMBLING_MS = 1500;

/** A player comes to the table, for the first time or again. Entering twice does no harm. */
export function enter(table: Table, seat: number, line: Connection): void {
  table.seats[seat]!.line = line;
  line.send(
    message('cproto.EnterGameAck', {
      tableid: table.id,
      game_count: 0,
      cur_game_count: 0,
      player_count: table.seats.length,
      property: '',
      creator: '',
      desn: '',
      fdproperty: {},
      emote_conf: emoteConfig,
      seat_mode: 0,
    }),
  );
  if (!table.isComplete) {
    assemble(table);
    return;
  }
  // Goes to the entering line alone. With no hand yet, as in the pause before begin, only the
  // players are told.
  const missed = [...table.playerMessages(), ...(table.hand?.replay(seat) ?? [])];
  for (const said of missed) line.send(said);
  if (table.isResting) line.send(restMessage(table));
}

function assemble(table: Table): void {
  const { server, tourney } = table;
  // Counts lines, not accounts: a player who is seated but hasn't entered doesn't bring the start
  // nearer.
  const here = table.seats.filter((seat) => seat?.line).length;
  if (here < playersWanted(server, tourney.game)) return;
  fillWithBots(table);
  for (const said of table.playerMessages()) table.tell(said);
  server.later(server.pauses ? ASSEMBLING_MS : 0, () => begin(table));
}

function begin(table: Table): void {
  const hand = new Hand(table, (end) => finish(table, hand, end));
  // Set before the hand runs, so that whoever enters meanwhile finds it for the replay.
  table.hand = hand;
  table.tell(message('cproto.GameBeginAck', { cur_game_count: 1 }));
  hand.run(table.game.play(hand, table.server.orders.takeHand(table.tourney.game), table.kept));
}

/** Clients stand still while they show the scores: what belongs to the result window has to come before. */
function finish(table: Table, hand: Hand, { over, kept }: HandEnd): void {
  table.kept = kept;
  // Coins are listed even without a bonus, since the hand may have moved them. Rewarding comes
  // before the scores are told, so the bonus message arrives ahead of the result.
  const changed = table.seats.map((_, seat) => [String(Item.coin), ...reward(table, seat)]);
  hand.tell(over);
  table.tell(message('cproto.GameOverAck', { cur_game_count: 1, ready: table.seats.map(() => false) }));
  table.seats.forEach((seat, index) => {
    if (seat?.account) tellTotals(seat.account, changed[index]!);
  });
  table.tell(restMessage(table));
  closeWhenDeserted(table);
}

/** The bonus for the number of hands played. Gives the items that it changed. */
function reward({ seats, tourney }: Table, seat: number): string[] {
  const { account, line } = seats[seat]!;
  if (!account) return [];
  const hands = (account.handsPlayed.get(tourney.id) ?? 0) + 1;
  account.handsPlayed.set(tourney.id, hands);
  // Only the exact count matches: a bonus with cond 3 comes with the third hand and not again with
  // the fourth.
  const bonus = tourney.bonus.find(({ cond }) => cond === hands);
  if (!bonus) return [];
  // A player without a line gets the items too; only the message is dropped.
  for (const [id, count] of Object.entries(bonus.bonus_vals))
    account.items[id] = (account.items[id] ?? 0) + count;
  line?.send(message('cproto.BonusRewardAck', { cond: hands, bonus_type: 'fixed', bonus: bonus.bonus_vals }));
  return Object.keys(bonus.bonus_vals);
}

const restMessage = ({ tourney }: Table): Message =>
  message('cproto.RestAck', {}, { matchid: tourney.id, serverid: tourney.server });
