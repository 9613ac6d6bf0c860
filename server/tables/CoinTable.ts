import type { Account } from '../accounts/Account';
import { Item } from '../accounts/Item';
import { tellTotals } from '../accounts/purse';
import type { HandEnd, Payment } from '../games/Game';
import { findGame } from '../games/games';
import type { Tourney } from '../lobby/tourneys';
import type { Connection } from '../wire/Connection';
import { type Message, message } from '../wire/messages';
import { Code, Refusal } from '../wire/Refusal';
import { seatOfBot, seatOfPlayer } from './Seat';
import { balance, limitTo } from './settle';
import { type House, Table } from './Table';

/** For the "assembling" view of the clients. */
const ASSEMBLING_MS = 1500;
/** How long players wait for each other. */
const TOGETHER_MS = 20_000;
/** Of the hands, where there are latecomers. */
const LATE_SHARE = 0.3;
/** Opponents are found within so long. */
const SEEK_MS = 60_000;

/** One hand for coins. Whoever goes on gets a seat at the next table. In a wheel match he signs up for each. */
export class CoinTable extends Table {
  /** Everybody is there: nobody else can sit down. */
  private isComplete = false;
  /** Seats are kept for players of the last table. */
  private isReserved = false;
  private next: CoinTable | null = null;
  /** Opponents are sought. */
  private isSought = this.house.habits.seeksOpponents;
  /** To somebody who wanted to leave. */
  private hasDealtOn = false;

  private constructor(
    house: House,
    tourney: Tourney,
    /** How many players have to come before bots take the other seats. */
    private playersWanted: number,
  ) {
    super(house, 5000 + house.nextNumber(), tourney, findGame(tourney.game)!);
    house.later(TOGETHER_MS, () => this.expect(1));
    if (this.isSought) house.later(SEEK_MS * this.random(), () => this.open());
  }

  /** Gives the account a seat in that match, at a table that waits for more players or at a new one. */
  static sitDown(house: House, account: Account, tourney: Tourney): CoinTable {
    const order = house.orders.nextHand(tourney.game);
    const isWaiting = (table: Table): table is CoinTable =>
      table instanceof CoinTable && table.tourney === tourney && table.waitsForStrangers;
    const table =
      [...house.tables.values()].find(isWaiting) ?? new CoinTable(house, tourney, order?.players ?? 1);
    const wanted = order ? (order.seat ?? 0) : Math.floor(table.random() * table.seats.length);
    table.seats[table.seats[wanted] ? table.seats.indexOf(null) : wanted] = seatOfPlayer(account);
    return table;
  }

  /** A seat for the next hand, on the same seat among the same players where the game wants that. */
  goOn(account: Account): CoinTable {
    const { house, tourney } = this;
    if (this.game.hasTeams) this.next ??= this.reserveNext();
    const seat = this.seatOf(account);
    const table = this.next?.isReserved ? this.next : CoinTable.sitDown(house, account, tourney);
    if (table === this.next) {
      table.seats[seat] = seatOfPlayer(account);
      table.playersWanted++; // as leaving takes one away
    }
    table.kept ??= this.kept;
    this.leave(account);
    return table;
  }

  /** True when the next hand begins just as he leaves. At the end of that one he gets away. */
  dealsOn(): boolean {
    if (!this.house.habits.dealsToLeavers || !this.isResting || this.hasDealtOn) return false;
    this.hasDealtOn = true;
    this.play();
    return true;
  }

  leave(account: Account): void {
    const seat = this.seatOf(account);
    if (account.table === this) account.table = null;
    if (seat < 0) return;
    if (this.isComplete) {
      // In mid-hand a bot plays on, still with the player's coins.
      Object.assign(this.seats[seat]!, { line: null, hasLeft: true });
      this.hand?.decideSoon(seat);
    } else {
      this.seats[seat] = null;
    }
    this.next?.expect(this.next.playersWanted - 1);
    this.closeWhenDeserted();
  }

  /** A player who leaves now gets the fee back. */
  get isAssembling(): boolean {
    return !this.isComplete;
  }

  override admit(account: Account): number {
    if (this.isSought) throw new Refusal(Code.NotAllowed, '牌桌不存在');
    return super.admit(account);
  }

  override get isNamed(): boolean {
    return super.isNamed && !this.isSought;
  }

  scores(): number[] {
    return this.seats.map((seat) => seat!.player.items[Item.coin]!);
  }

  /** Nobody loses or wins more coins than they hold. */
  settle(payments: readonly Payment[]): number[] {
    const won = balance(this.seats.length, limitTo(this.scores(), payments));
    this.seats.forEach((seat, index) => {
      seat!.player.items[Item.coin]! += won[index]!;
    });
    return won;
  }

  protected onEnter(seat: number, line: Connection): void {
    if (!this.isComplete) {
      this.assemble();
      return;
    }
    const missed = [...this.playerMessages(), ...(this.hand?.replay(seat) ?? [])];
    for (const said of missed) line.send(said);
    if (this.isResting && this.tellsRest) line.send(this.restMessage());
  }

  /** Clients stand still while they show the scores: what belongs to the result window has to come before. */
  protected onHandOver({ over }: HandEnd): void {
    const reward = () => this.seats.map((_, seat) => [String(Item.coin), ...this.reward(seat)]);
    const early = this.house.habits.paysPrizesLast ? null : reward();
    this.hand!.tell(over);
    this.tell(message('cproto.GameOverAck', { cur_game_count: 1, ready: this.seats.map(() => false) }));
    const changed = early ?? reward();
    this.seats.forEach((seat, index) => {
      if (!seat?.account) return;
      tellTotals(seat.account, changed[index]!);
      if (seat.account.items[Item.coin]! < this.tourney.least) this.house.onBankrupt(seat.account);
    });
    if (this.tellsRest) this.tell(this.restMessage());
    this.closeWhenDeserted();
  }

  /** They are found. */
  private open(): void {
    this.isSought = false;
    for (const seat of this.seats) if (seat?.account) this.welcome(seat.account);
  }

  private get tellsRest(): boolean {
    return this.tourney.kind === 'island' || this.house.habits.restsFromWheels;
  }

  private get waitsForStrangers(): boolean {
    return !this.isComplete && !this.isReserved && this.seats.filter(Boolean).length < this.playersWanted;
  }

  private reserveNext(): CoinTable {
    const { house, tourney } = this;
    const players = this.seats.filter((seat) => seat?.account && !seat.hasLeft).length;
    const next = new CoinTable(house, tourney, players);
    next.isReserved = true;
    this.seats.forEach((seat, index) => {
      const staysOn = !seat!.account && seat!.player.items[Item.coin]! >= tourney.least;
      if (staysOn) next.seats[index] = seatOfBot(seat!.player);
    });
    return next;
  }

  private expect(players: number): void {
    this.playersWanted = players;
    this.assemble();
  }

  private assemble(): void {
    const here = this.seats.filter((seat) => seat?.line).length;
    if (this.isComplete || here === 0 || here < this.playersWanted) return;
    this.isComplete = true;
    this.isReserved = false;
    const coins = Math.max(10_000, this.tourney.least * 5);
    this.seats.forEach((taken, seat) => {
      if (!taken) this.seatBot(seat, coins);
    });
    for (const said of this.playerMessages()) this.tell(said);
    this.house.later(this.assemblingMs(), () => this.play());
  }

  private assemblingMs(): number {
    const { pauses, habits } = this.house;
    if (habits.hasLatecomers && this.random() < LATE_SHARE) return TOGETHER_MS * this.random();
    return pauses ? ASSEMBLING_MS : 0;
  }

  /** The bonus for the number of hands played. Gives the items that it changed. */
  private reward(seat: number): string[] {
    const { tourney } = this;
    const { account, line } = this.seats[seat]!;
    if (!account) return [];
    const hands = account.handsPlayed.get(tourney.id)!;
    const bonus = tourney.bonus.find(({ cond }) => cond === hands);
    if (!bonus) return [];
    for (const [id, count] of Object.entries(bonus.bonus_vals))
      account.items[id] = (account.items[id] ?? 0) + count;
    line?.send(
      message('cproto.BonusRewardAck', { cond: hands, bonus_type: 'fixed', bonus: bonus.bonus_vals }),
    );
    return Object.keys(bonus.bonus_vals);
  }

  private restMessage(): Message {
    const { id, server } = this.tourney;
    return message('cproto.RestAck', {}, { matchid: id, serverid: server });
  }

  private closeWhenDeserted(): void {
    const isDeserted = this.seats.every((seat) => !seat?.account || seat.hasLeft);
    if (isDeserted && (this.isResting || !this.isComplete)) this.house.tables.delete(this.id);
  }
}
