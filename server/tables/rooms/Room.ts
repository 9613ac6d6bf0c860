import type { Reply } from '../../../src/net/replies/Schema';
import type { Account } from '../../accounts/Account';
import type { Game, HandEnd, Payment } from '../../games/Game';
import type { Tourney } from '../../lobby/tourneys';
import type { Connection } from '../../wire/Connection';
import { type Message, message, type Written } from '../../wire/messages';
import { Code, Refusal } from '../../wire/Refusal';
import { type Seat, seatOfPlayer } from '../Seat';
import { balance } from '../settle';
import { type House, Table } from '../Table';
import { Standings } from './Standings';
import { VOTE_MS, Vote } from './Vote';

/** Friends find a free seat for so long; then bots sit down. */
const ALONE_MS = 20_000;
/** Clients say that they are ready by themselves. Who says nothing for so long is gone, and the others play on. */
const SILENT_MS = 30_000;
/** Within so long the standings may come once more. */
const REPEAT_MS = 60_000;

export interface RoomPlan {
  game: Game;
  /** Hands to play. */
  count: number;
  /** The rules in words and as numbers, as clients sent them and get them back. */
  desn: string;
  properties: Record<string, number>;
}

/** A private table that friends find by its number. They play a number of hands for points. */
export class Room extends Table {
  /** Hands that have begun. */
  private begun = 0;
  private points: readonly number[] = this.seats.map(() => 0);
  private readonly standings = new Standings(this.points);
  private vote: Vote | null = null;
  /** Players who haven't taken a seat. */
  private readonly standing = new Set<Account>();
  /** Counts changes at the seats, to notice that nothing happens. */
  private changes = 0;
  isOver = false;
  /** The final standings, for who was away when they were told. */
  private result: Message | null = null;
  /** Where the same friends play once more. */
  next: Room | null = null;

  constructor(
    house: House,
    tourney: Tourney,
    readonly owner: Account,
    private readonly plan: RoomPlan,
  ) {
    super(house, newNumber(house), tourney, plan.game);
  }

  /** Between two hands the players stay in the room. */
  override get isResting(): boolean {
    return false;
  }

  /** By a vote. */
  override get isInterrupted(): boolean {
    return this.vote !== null;
  }

  get hasBegun(): boolean {
    return this.begun > 0;
  }

  get isFull(): boolean {
    return this.seats.filter(Boolean).length + this.standing.size >= this.seats.length;
  }

  /** Refuses strangers when there is no place for them. */
  checkOpen(account: Account): void {
    if (this.standing.has(account) || this.seats.some((seat) => seat?.account === account)) return;
    if (this.hasBegun) throw new Refusal(Code.NotAllowed, '对局已经开始，不能加入');
    if (this.isFull) throw new Refusal(Code.NotAllowed, '房间已满');
  }

  /** Gives the account a seat, the old one if it has been here before. */
  join(account: Account): void {
    const own = this.seats.find((seat) => seat?.account === account);
    if (own) own.hasLeft = false;
    else if (!this.standing.has(account)) this.seats[this.seats.indexOf(null)] = seatOfPlayer(account);
    account.table = this;
  }

  override welcome(account: Account): void {
    super.welcome(account);
    if (this.result && this.house.habits.endsBeforeEntry) account.connection?.send(this.result);
  }

  /** Whoever was standing gets a seat. */
  override admit(account: Account): number {
    if (this.standing.delete(account)) this.seats[this.seats.indexOf(null)] = seatOfPlayer(account);
    return this.seatOf(account);
  }

  /** Takes that seat, or stands up with -1. */
  choose(account: Account, wanted: number): void {
    if (!this.game.hasTeams) throw new Refusal(Code.NotAllowed, '这个玩法不能换座');
    if (this.begun > 0) throw new Refusal(Code.NotAllowed, '对局已经开始，不能换座');
    if (wanted >= this.seats.length || this.seats[wanted]) throw new Refusal(Code.NotAllowed, '座位已被占用');
    const last = this.seatOf(account);
    const line = last < 0 ? account.connection : this.seats[last]!.line;
    if (last >= 0) this.seats[last] = null;
    this.standing.delete(account);
    if (wanted < 0) this.standing.add(account);
    else this.seats[wanted] = { ...seatOfPlayer(account), line };
    this.tell(message('cproto.GameSeatAck', { uid: account.uid, seat: Math.max(-1, wanted), ready: false }));
    this.onChange();
  }

  /** A hand begins when everybody is ready who is there. */
  setReady(seat: number, isReady: boolean): void {
    const isPlaying = this.hand?.isOver === false;
    if (isPlaying || this.isOver) return;
    this.markReady(seat, isReady);
    const areSeated = this.seats.every(Boolean);
    if (!isReady || !areSeated) return;
    this.seats.forEach((other, index) => {
      const isAway = !other!.account?.connection?.isOpen || other!.hasLeft;
      if (isAway && !other!.isReady) this.markReady(index, true);
    });
    if (this.seats.every((other) => other!.isReady)) this.play(++this.begun);
  }

  /** Asks for the end of the room, or answers who has asked. */
  voteToDissolve(seat: number, agrees: boolean): void {
    if (this.begun === 0) throw new Refusal(Code.NotAllowed, '对局还没有开始，直接离开即可');
    if (!this.vote) {
      if (!agrees) return;
      const vote = new Vote(seat, this.house.clock.now);
      this.vote = vote;
      this.hand?.onInterruption();
      this.house.later(VOTE_MS, () => this.vote === vote && this.endVote(true));
    }
    const { vote } = this;
    vote.add(seat, agrees);
    this.seats.forEach((other, index) => {
      if (!other!.account || other!.hasLeft) vote.add(index, true);
    });
    this.tell(vote.message);
    const outcome = vote.outcome(this.seats.length);
    if (outcome !== undefined) this.endVote(outcome);
  }

  /** The owner calls it off before the first hand. */
  cancel(account: Account): void {
    if (account !== this.owner) throw new Refusal(Code.NotAllowed, '只有房主可以解散房间');
    if (this.begun > 0) throw new Refusal(Code.NotAllowed, '对局已经开始，请发起解散投票');
    this.free(account);
    this.tell(message('cproto.GameDissolveResultAck', { dissovle: true }));
    this.close();
  }

  /** Before the first hand the seat gets free. Later the server plays on until the player comes back. */
  leave(account: Account): void {
    if (this.isOver) {
      account.table = null;
      this.release();
      return;
    }
    if (this.begun === 0 && account === this.owner) {
      this.cancel(account);
      return;
    }
    if (this.begun === 0) {
      this.free(account);
      this.tell(message('cproto.GameExitAck', { uid: account.uid }));
      this.onChange();
      return;
    }
    const seat = this.seatOf(account);
    account.table = null;
    if (seat < 0) return;
    Object.assign(this.seats[seat]!, { line: null, hasLeft: true });
    this.hand?.decideSoon(seat);
    const isDeserted = this.seats.every((other) => !other!.account || other!.hasLeft);
    if (isDeserted) this.close();
  }

  scores(): number[] {
    return [...this.points];
  }

  /** Points have no limit. */
  settle(payments: readonly Payment[]): number[] {
    const won = balance(this.seats.length, payments);
    this.points = this.points.map((points, seat) => points + won[seat]!);
    return won;
  }

  override tell(said: Message, to?: number): void {
    super.tell(said, to);
    if (to === undefined) this.tellStanding(said);
  }

  private tellStanding(said: Message): void {
    for (const account of this.standing) account.connection?.send(said);
  }

  protected override entry(): Written<Reply<'cproto.EnterGameAck'>> {
    const { count, desn, properties } = this.plan;
    return {
      ...super.entry(),
      game_count: count,
      cur_game_count: this.toldCount,
      creator: this.owner.uid,
      desn,
      fdproperty: properties,
    };
  }

  protected onEnter(seat: number, line: Connection): void {
    for (const said of this.playerMessages()) line.send(said);
    for (const other of this.seats.keys()) if (other !== seat) this.tell(this.playerMessage(seat), other);
    this.tellStanding(this.playerMessage(seat));
    if (this.hand && !this.hand.isOver) {
      for (const said of this.hand.replay(seat)) line.send(said);
    } else if (this.begun > 0) {
      line.send(message('cproto.HisBeginAck', {}));
      line.send(this.standings.round(this.toldCount, this.uids));
      line.send(message('cproto.HisEndAck', {}));
    }
    if (this.vote) line.send(this.vote.message);
    if (this.result) {
      if (!this.house.habits.endsBeforeEntry) line.send(this.result);
      this.release();
    }
    this.onChange();
  }

  protected onHandOver({ over, isLast, tally }: HandEnd): void {
    this.standings.add(this.points, tally);
    for (const seat of this.seats) seat!.isReady = false;
    this.hand!.tell(over);
    const ready = this.seats.map(() => false);
    this.tell(message('cproto.GameOverAck', { cur_game_count: this.toldCount, ready }));
    this.tell(this.standings.round(this.toldCount, this.uids));
    if (isLast || this.begun >= this.plan.count) this.close();
    else {
      if (this.house.habits.replacesPlayers && this.begun === 1) this.replaceOne();
      this.onChange();
    }
  }

  /** One of the others goes, and somebody else begins in his place. */
  private replaceOne(): void {
    const seat = this.bot;
    if (seat < 0) return;
    const { uid } = this.seats[seat]!.player;
    this.points = this.standings.leave(seat, uid);
    this.tell(message('cproto.GameExitAck', { uid }));
    this.seatBot(seat, 10_000);
    this.tell(this.playerMessage(seat));
  }

  private get toldCount(): number {
    const isAhead = this.house.habits.countsAhead && this.hand?.isOver;
    return this.begun + (isAhead ? 1 : 0);
  }

  private free(account: Account): void {
    const seat = this.seatOf(account);
    if (seat >= 0) this.seats[seat] = null;
    this.standing.delete(account);
    account.table = null;
  }

  private markReady(seat: number, isReady: boolean): void {
    this.seats[seat]!.isReady = isReady;
    this.tell(message('cproto.GameReadyAck', { seat, ready: isReady }));
  }

  /** Sees to it that a room doesn't stand still for want of players or of their word. */
  private onChange(): void {
    const { patience } = this.house;
    const change = ++this.changes;
    const ifNothingHappens = (ms: number, run: () => void) =>
      this.house.later(ms * patience, () => change === this.changes && !this.isOver && run());
    const isPlaying = this.hand?.isOver === false;
    if (isPlaying) return;
    const players = this.seats.filter((seat) => seat?.account).length;
    const wanted = this.house.orders.nextHand(this.tourney.game)?.players;
    if (this.seats.every(Boolean)) {
      ifNothingHappens(SILENT_MS, () => {
        const isSilent = this.seats.some((seat) => seat!.account?.connection?.isOpen && !seat!.isReady);
        if (isSilent) for (const each of this.house.onlookers) each.onSilence?.();
        for (const seat of this.seats.keys()) this.setReady(seat, true);
      });
    } else if (players === wanted) this.fillWithBots();
    else ifNothingHappens(ALONE_MS, () => this.fillWithBots());
  }

  private fillWithBots(): void {
    if (this.isFull) return;
    for (const seat of this.seats.keys()) {
      if (this.seats[seat] || this.isFull) continue;
      this.seatBot(seat, 10_000);
      this.tell(this.playerMessage(seat));
      this.setReady(seat, true);
    }
    this.onChange();
  }

  private endVote(isDissolved: boolean): void {
    this.vote = null;
    this.tell(message('cproto.GameDissolveResultAck', { dissovle: isDissolved }));
    if (isDissolved) this.close();
    else this.hand?.onInterruption();
  }

  private get uids(): string[] {
    return this.seats.map((seat) => seat!.player.uid);
  }

  /** The result, if there is one, and everybody is free to go. */
  private close(): void {
    const game_count = this.hand?.isOver ? this.begun : this.begun - 1;
    this.hand?.stop();
    this.vote = null;
    this.isOver = true;
    if (game_count > 0) {
      const room = { tableid: this.id, game_count, owner_id: this.owner.uid, desn: this.plan.desn };
      this.result = this.standings.result(room, this.uids);
      this.tell(this.result);
      if (this.house.habits.repeatsStandings) this.repeatLater(this.result);
    }
    this.release();
  }

  /** To those who sit in another room by then. */
  private repeatLater(result: Message): void {
    this.house.later(REPEAT_MS * this.random(), () => {
      for (const seat of this.seats)
        if (seat?.account?.table instanceof Room) seat.account.connection?.send(result);
    });
  }

  /** Lets go who knows how it ended. The room stands until all do. */
  private release(): void {
    const accounts = [...this.standing, ...this.seats.flatMap((seat: Seat | null) => seat?.account ?? [])];
    const sitting = accounts.filter(({ table }) => table === this);
    const away = this.result ? sitting.filter(({ connection }) => !connection?.isOpen) : [];
    for (const account of sitting) if (!away.includes(account)) account.table = null;
    if (away.length === 0) this.house.tables.delete(this.id);
  }
}

/** Six figures that no other room has. */
function newNumber({ tables, random }: House): number {
  for (;;) {
    const number = 100_000 + Math.floor(random() * 900_000);
    if (!tables.has(number)) return number;
  }
}
