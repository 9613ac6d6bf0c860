/*
 * Runs a tournament from sign-up to prizes. The constructor fills the field with bots and starts
 * the first round; the tables then play by themselves and report through onTableOver. When the
 * last of them is done, endRound tells the results, sends home whoever is out and starts the next
 * round after a pause. The Entrant objects are shared by the ranking and by the tables of
 * successive rounds, so a score or a lost account counts in both. Players who were away when they
 * went out leave a farewell behind, which keeps their old table open until they have heard it.
 */
import { chunk, orderBy } from 'es-toolkit';
import type { Account, Player } from '../../accounts/Account';
import { give } from '../../accounts/purse';
import { findGame } from '../../games/games';
import type { Tourney } from '../../lobby/tourneys';
import { type Message, message } from '../../wire/messages';
import { newBot } from '../bots';
import { type House, type StageInfo, tableOf } from '../Table';
import { type Course, type Entrant, TournamentTable } from './TournamentTable';

/**
 * The field has this size even with a single player, and larger groups are split before they get
 * here.
 */
export const MOST_ENTRANTS = 12;
/** Clients show the last scores and the ladder before the next round. */
const BETWEEN_MS = 12_000;
/** Of the rounds, where players are forgotten. */
const FORGETFUL = 0.5;
/** Within so long what is late has come. */
const LATE_MS = 10_000;

/**
 * These numbers go to the client as the result within StageInfo.
 */
enum Result {
  None = 0,
  Through = 1,
  Pending = 2,
  Out = 3,
}

/** Twelve players and three rounds of one hand or two; whoever has the fewest points goes home. */
export class Tournament implements Course {
  /**
   * The counts say how many play in each round, so the next count is also how many get through:
   * 12, 6, 3 with three seats, and 12, 8, 4 with four.
   */
  private readonly rounds: StageInfo['rounds'];
  readonly games: number;
  /**
   * An index into rounds. It moves on only when the next round starts, so messages sent in the
   * pause still tell of the finished one.
   */
  private round = 0;
  /** Who still plays, the best first; of equals, who signed up first. */
  private left: Entrant[];
  /**
   * Results of the running round; an entrant without an entry counts as None.
   */
  private results = new Map<Entrant, Result>();
  /**
   * The tables of the running round, resting ones included, until the next round replaces them.
   */
  private tables: TournamentTable[] = [];
  /** For those who were away when they went out: how they stood, and the words that they still have to hear. */
  private readonly farewells = new Map<Entrant, { stage: StageInfo; over: Message }>();

  constructor(
    private readonly house: House,
    private readonly tourney: Tourney,
    accounts: readonly Account[],
  ) {
    const { seats } = findGame(tourney.game)!;
    this.games = house.habits.playsTwice ? 2 : 1;
    const { games } = this;
    this.rounds = [
      { format: 'swiss', count: MOST_ENTRANTS, games },
      { format: 'fix_score', count: 2 * seats, games },
      { format: 'knockout', count: seats, games },
    ];
    this.left = accounts.map((account, number) => newEntrant(number, account, account));
    // If two have signed up, ten bots get the numbers 2 to 11.
    for (let number = accounts.length; number < MOST_ENTRANTS; number++) {
      // Built anew for each bot, so that it includes the bots added before.
      const others = this.left.map(({ player }) => player);
      this.left.push(newEntrant(number, newBot(house.random, house, others, 10_000), null));
    }
    this.startRound();
  }

  infoFor(entrant: Entrant): StageInfo {
    const farewell = this.farewells.get(entrant);
    // Whoever is out no longer stands in left, where the search would give a rank of 0, so the
    // stage kept at the end is used.
    if (farewell) return farewell.stage;
    return {
      rank: this.left.indexOf(entrant) + 1,
      player_count: this.rounds[this.round]!.count,
      round: this.round,
      rounds: this.rounds,
      group: '',
      result: this.results.get(entrant) ?? Result.None,
      remain_tables: this.tables.filter((table) => !table.isResting).length,
      win_count: entrant.wins,
      lose_count: entrant.losses,
      name: this.tourney.name,
    };
  }

  isOut(entrant: Entrant): boolean {
    return this.farewells.has(entrant);
  }

  /**
   * Says the end once more and takes the player from the table; leave then calls onLeave, which
   * drops the farewell. For those still in the tournament there is nothing to do.
   */
  onReturn(entrant: Entrant, table: TournamentTable): void {
    const farewell = this.farewells.get(entrant);
    const { account } = entrant;
    if (!farewell || !account) return;
    account.connection?.send(farewell.over);
    table.leave(account);
  }

  onLeave(entrant: Entrant, table: TournamentTable): void {
    // Deleting succeeds only where a farewell was kept, so leaving in the middle of a round closes
    // no table.
    if (this.farewells.delete(entrant)) this.close(table);
  }

  ranking(own: Entrant) {
    const players = this.left.map((entrant, index) => ({
      rank: index + 1,
      uid: entrant.player.uid,
      nickname: entrant.player.nickname,
      score: entrant.score,
      result: this.results.get(entrant) ?? Result.None,
    }));
    return { players, self: players[this.left.indexOf(own)]! };
  }

  onTableOver(table: TournamentTable): void {
    // Must come before the results are told, as the rank is the position in left.
    this.sort();
    const playing = this.tables.filter((other) => !other.isResting);
    if (playing.length === 0) {
      this.endRound();
      return;
    }
    for (const entrant of table.entrants) this.tellResult(entrant, Result.Pending);
    // The cutoff is announced once a round: when the first of four tables ends, three still play.
    // The last round has no next count and announces nothing.
    const isFirst = playing.length === this.tables.length - 1;
    const next = this.rounds[this.round + 1];
    if (!isFirst || !next) return;
    for (const other of playing)
      other.tell(
        message('cproto.KnockoutCutoffAck', {
          cutoff_count: next.count,
          player_count: this.left.length,
          remain_tables: playing.length,
          stage_id: 1,
        }),
      );
  }

  private startRound(): void {
    const { house, tourney } = this;
    const { seats } = findGame(tourney.game)!;
    // The old tables are closed at the very end, after their players have been moved.
    const last = this.tables;
    this.results.clear();
    // The order of left decides who meets: with three seats, the best three share the first table.
    this.tables = chunk(this.left, seats).map(
      (entrants) => new TournamentTable(house, tourney, this, entrants),
    );
    for (const table of this.tables) {
      for (const { account } of table.entrants) {
        if (!account) continue;
        // Whoever sits elsewhere decides where to play.
        const isBusy = account.table && !account.table.isResting;
        // A table of another kind is left properly. A TournamentTable isn't, because leave would
        // clear the account of an entrant whom the new table shares.
        if (!isBusy) {
          if (!(tableOf(house, account) instanceof TournamentTable)) tableOf(house, account)?.leave(account);
          account.table = table;
        }
        // Busy players are told of the table too, though they stay where they are.
        table.welcome(account);
      }
    }
    for (const table of last) this.close(table);
  }

  /** Unless somebody has yet to come back to it. */
  private close(table: TournamentTable): void {
    // Several players may have a farewell at the same table, so it goes with the last of them.
    if (!table.entrants.some((entrant) => this.farewells.has(entrant))) this.house.tables.delete(table.id);
  }

  private endRound(): void {
    const next = this.rounds[this.round + 1];
    // The random number is drawn only for a server with this habit.
    if (next && this.house.habits.forgetsPlayers && this.house.random() < FORGETFUL) this.forgetPlayers();
    // After the last round nobody is through, and all are sent home.
    const through = this.left.slice(0, next?.count ?? 0);
    for (const entrant of this.left) {
      if (through.includes(entrant)) this.tellResult(entrant, Result.Through);
      else if (next) this.tellResult(entrant, Result.Out);
    }
    // Ranks are still looked up in the full list here, so left may be cut only afterwards.
    for (const entrant of this.left) if (!through.includes(entrant)) this.sendHome(entrant);
    this.left = through;
    if (next) {
      this.house.later(BETWEEN_MS, () => {
        this.round++;
        this.startRound();
      });
    } else {
      // There is no further startRound to close these.
      for (const table of this.tables) this.close(table);
    }
  }

  /** Bots play on. */
  private forgetPlayers(): void {
    // Leaving clears the account of the entrant, so this player gets no further results and no
    // prize, while the seat can still get through.
    for (const table of this.tables)
      for (const { account } of table.entrants) if (account) table.leave(account);
  }

  private sort(): void {
    this.left = orderBy(this.left, ['score', 'number'], ['desc', 'asc']);
  }

  private tellResult(entrant: Entrant, result: Result): void {
    // Stored first, because infoFor reads it, and stored even if the message is held back.
    this.results.set(entrant, result);
    // After a round of fixed length, clients go on to the next table whatever they hear.
    if (result === Result.Out && this.rounds[this.round]!.format === 'fix_score') return;
    const stage_info = this.infoFor(entrant);
    entrant.account?.connection?.send(message('cproto.StageResultAck', { stage_info }));
  }

  private sendHome(entrant: Entrant): void {
    const { account, score } = entrant;
    if (!account) return;
    const { name, bonus } = this.tourney;
    const stage = this.infoFor(entrant);
    const { rank } = stage;
    // A cond_max below cond stands for a single rank: 1 and 0 cover rank 1, while 4 and 6 cover
    // ranks 4 to 6.
    const won = bonus.find(({ cond, cond_max }) => cond <= rank && rank <= Math.max(cond, cond_max));
    const prizes = won?.bonus_vals ?? {};
    give(account, prizes);
    const over = message('cproto.StageOverAck', { rank, score, bonus: prizes, name });
    account.connection?.send(over);
    if (this.house.habits.repeatsOutcome) {
      const outcome = message('cproto.StageResultAck', { stage_info: stage });
      this.house.later(LATE_MS * this.house.random(), () => account.connection?.send(outcome));
    }
    // Somebody at another table, or at none, has been sent the end and the prize, but must not be
    // moved or called back.
    const playsElsewhere = !this.tables.some((table) => table === account.table);
    if (playsElsewhere) return;
    // With an open connection the end counts as heard. Otherwise, or where the server repeats the
    // end, it is kept for the return.
    if (account.connection?.isOpen && !this.house.habits.repeatsEnd) account.table = null;
    else this.farewells.set(entrant, { stage, over });
  }
}

const newEntrant = (number: number, player: Player, account: Account | null): Entrant => ({
  number,
  player,
  account,
  score: 0,
  wins: 0,
  losses: 0,
});
