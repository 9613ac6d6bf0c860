/*
 * Seats a group of entrants for one round and plays its hands in a row. The first hand begins when
 * nobody is waited for any more or when the time to enter has run out. After each hand the table
 * counts wins and losses, then either plays on after a pause or reports to its Course. The table
 * knows the tournament only through that interface, which also answers for ranks, stages and who
 * is out.
 */
import type { Reply } from '../../../src/net/replies/Schema';
import type { Account, Player } from '../../accounts/Account';
import type { HandEnd, Payment } from '../../games/Game';
import { findGame } from '../../games/games';
import type { Tourney } from '../../lobby/tourneys';
import type { Connection } from '../../wire/Connection';
import { message, type Written } from '../../wire/messages';
import { Code, Refusal } from '../../wire/Refusal';
import { seatOfBot, seatOfPlayer } from '../Seat';
import { balance } from '../settle';
import { type House, type StageInfo, Table } from '../Table';

/** Somebody in a tournament. */
export interface Entrant {
  /** In the order of signing up. */
  number: number;
  player: Player;
  /** Null for a bot, and for who has left. */
  account: Account | null;
  /**
   * Points of the tournament, kept from round to round; they may fall below 0.
   */
  score: number;
  wins: number;
  losses: number;
}

/** What a table knows of its tournament. */
export interface Course {
  infoFor(entrant: Entrant): StageInfo;
  ranking(entrant: Entrant): Written<Reply<'cproto.RankListAck'>>;
  onTableOver(table: TournamentTable): void;
  /** Hands in a round. */
  readonly games: number;
  /** He has only to hear how he stood. */
  isOut(entrant: Entrant): boolean;
  /** Somebody comes back between two rounds. */
  onReturn(entrant: Entrant, table: TournamentTable): void;
  /**
   * Called for everybody who leaves a seat here, whether out of the tournament or not.
   */
  onLeave(entrant: Entrant, table: TournamentTable): void;
}

/** Clients get so long to load the game; then the hand begins without them. */
const ENTER_MS = 15_000;

/** Clients show the scores before the next hand. */
const SCORES_MS = 10_000;

/** One round. */
export class TournamentTable extends Table {
  /**
   * The scores when the running hand began, by seat.
   */
  private scoresBefore: number[] = [];
  /** Hands that have begun. */
  private begun = 0;

  constructor(
    house: House,
    tourney: Tourney,
    private readonly course: Course,
    readonly entrants: readonly Entrant[],
  ) {
    super(house, 5000 + house.nextNumber(), tourney, findGame(tourney.game)!);
    entrants.forEach(({ account, player }, seat) => {
      this.seats[seat] = account ? seatOfPlayer(account) : seatOfBot(player);
    });
    // Bots need no time to load. Even so, begin goes through later, not straight from the
    // constructor.
    const areBots = entrants.every(({ account }) => !account);
    house.later(areBots ? 0 : ENTER_MS, () => this.begin());
  }

  /**
   * Between two hands of a round the table doesn't rest, so nobody takes the round for finished.
   */
  override get isResting(): boolean {
    return super.isResting && this.begun === this.course.games;
  }

  override admit(account: Account): number {
    // The round is done but the player is still in: some servers then refuse the seat until the
    // next table is there.
    const isBetween = this.isResting && !this.isOverFor(account);
    if (isBetween && this.house.habits.seatsNobodyBetween) throw new Refusal(Code.NotAllowed, '牌桌不存在');
    return super.admit(account);
  }

  override isOverFor(account: Account): boolean {
    // Somebody without a seat has no entrant here, which counts as over.
    const entrant = this.entrants[this.seatOf(account)];
    return !entrant || this.course.isOut(entrant);
  }

  /** A bot plays on. */
  leave(account: Account): void {
    const seat = this.seatOf(account);
    if (account.table === this) account.table = null;
    if (seat < 0) return;
    // The tournament shares this object, so the seat is also a bot's in later rounds.
    this.entrants[seat]!.account = null;
    Object.assign(this.seats[seat]!, { line: null, hasLeft: true });
    this.hand?.decideSoon(seat);
    this.course.onLeave(this.entrants[seat]!, this);
  }

  ranking(seat: number) {
    return this.course.ranking(this.entrants[seat]!);
  }

  scores(): number[] {
    return this.entrants.map(({ score }) => score);
  }

  /**
   * Changes scores and no purse. A payment of 6 from seat 0 to seat 2 of three gives [-6, 0, 6].
   */
  settle(payments: readonly Payment[]): number[] {
    const won = balance(this.entrants.length, payments);
    this.entrants.forEach((entrant, seat) => {
      entrant.score += won[seat]!;
    });
    return won;
  }

  override stageOf(account: Account): StageInfo {
    return this.course.infoFor(this.entrants[this.seatOf(account)]!);
  }

  protected override entry() {
    return { ...super.entry(), game_count: this.course.games, cur_game_count: this.begun };
  }

  protected onEnter(seat: number, line: Connection): void {
    for (const said of this.playerMessages()) line.send(said);
    // A finished round isn't replayed; only a player with a farewell hears more.
    if (this.isResting) {
      this.course.onReturn(this.entrants[seat]!, this);
      return;
    }
    for (const said of this.hand?.replay(seat) ?? []) line.send(said);
    // Bots and those who have left don't hold up the start.
    const isWaited = this.seats.some((other) => other!.account && !other!.hasLeft && !other!.line);
    if (!isWaited) this.begin();
  }

  protected onHandOver({ over }: HandEnd): void {
    // A hand that leaves the score as it was counts as a loss.
    this.entrants.forEach((entrant, seat) => {
      if (entrant.score > this.scoresBefore[seat]!) entrant.wins++;
      else entrant.losses++;
    });
    this.hand!.tell(over);
    this.tell(
      message('cproto.GameOverAck', { cur_game_count: this.begun, ready: this.seats.map(() => false) }),
    );
    if (this.begun < this.course.games) this.house.later(SCORES_MS, () => this.playNext());
    else this.course.onTableOver(this);
  }

  private begin(): void {
    // Both the timer and the last player to enter call this; whichever comes second finds a hand
    // and does nothing.
    if (!this.hand) this.playNext();
  }

  private playNext(): void {
    // Taken before the hand can change any score.
    this.scoresBefore = this.scores();
    this.play(++this.begun);
  }
}
