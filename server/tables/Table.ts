import { pick, range } from 'es-toolkit';
import { type Random, seededRandom } from '../../src/cards/deck';
import type { Reply } from '../../src/net/replies/Schema';
import type { Account, Place } from '../accounts/Account';
import type { Game, HandEnd, Payment } from '../games/Game';
import { countHand } from '../lobby/activities/hands';
import { isTournament, type Tourney } from '../lobby/tourneys';
import type { World } from '../World';
import type { Connection } from '../wire/Connection';
import { type Message, message, type Written } from '../wire/messages';
import { newBot } from './bots';
import { emoteConfig } from './emotes';
import { Hand, type HandTable } from './Hand';
import type { Orders } from './orders';
import { type Seat, seatOfBot } from './Seat';
import { otherNews } from './tournaments/otherNews';

export type StageInfo = Written<Reply<'cproto.StartClientAck'>>['stage_info'];

/** Within so long from the begin of a hand something may come between. */
const HAND_MS = 40_000;
/** Of somebody who leaves in mid-hand. */
const ABSENCE_MS = 10_000;

const noStage: StageInfo = {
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

/** What the tables of a server share. */
export interface House extends World {
  readonly tables: Map<number, Table>;
  /** What tests have ordered. */
  readonly orders: Orders;
  /** A player has too little left to play on where he sits. */
  onBankrupt(account: Account): void;
}

/** The table where the account sits, if it still stands. */
export const tableOf = ({ tables }: House, { table }: Account): Table | undefined =>
  table ? tables.get(table.id) : undefined;

/** Seats, the way to speak to them, and one hand after another. How one follows the other is the kinds' affair. */
export abstract class Table implements HandTable, Place {
  readonly seats: (Seat | null)[];
  readonly random: Random;
  /** The running hand, or the last one. */
  hand: Hand | null = null;
  /** What the game keeps from hand to hand. */
  kept: unknown;
  lastRequest = 0;
  /** By which its players know it. Another match may have a table of the same number. */
  readonly number: number;

  constructor(
    readonly house: House,
    readonly id: number,
    readonly tourney: Tourney,
    readonly game: Game,
  ) {
    this.seats = Array.from({ length: game.seats }, () => null);
    this.random = seededRandom(Math.floor(house.random() * 2 ** 32));
    this.number = house.habits.countsTables && tourney.kind !== 'fdtable' ? this.nextNumber() : id;
    house.tables.set(id, this);
  }

  /** The player leaves, in whatever moment. */
  abstract leave(account: Account): void;
  abstract scores(): number[];
  abstract settle(payments: readonly Payment[]): number[];
  /** A player has entered and hears how things stand. */
  protected abstract onEnter(seat: number, line: Connection): void;
  protected abstract onHandOver(end: HandEnd): void;

  get base(): number {
    return this.tourney.base;
  }

  /** A hand is over, and the player may go on or leave. */
  get isResting(): boolean {
    return this.hand?.isOver === true;
  }

  /** Between two hands it isn't: the client shows the result window. */
  get isNamed(): boolean {
    return !this.isResting;
  }

  /** He may sign up for the match anew. */
  isOverFor(_: Account): boolean {
    return this.isResting;
  }

  get isInterrupted(): boolean {
    return false;
  }

  /** -1 when the account has no seat. */
  seatOf(account: Account): number {
    return this.seats.findIndex((seat) => seat?.account === account && !seat.hasLeft);
  }

  /** The seat of a player who comes in. */
  admit(account: Account): number {
    return this.seatOf(account);
  }

  /** Somebody with so many coins takes that seat. */
  protected seatBot(seat: number, coins: number): void {
    const seated = this.seats.flatMap((other) => other?.player ?? []);
    this.seats[seat] = seatOfBot(newBot(this.random, this.house, seated, coins));
  }

  /** Speaks to everybody who has entered, or to one seat. */
  tell(said: Message, to?: number): void {
    this.seats.forEach((seat, index) => {
      if (to === undefined || to === index) seat?.line?.send(said);
    });
  }

  /** A player comes to the table, for the first time or again. Entering twice does no harm. */
  enter(seat: number, line: Connection): void {
    this.seats[seat]!.line = line;
    line.send(message('cproto.EnterGameAck', this.entry()));
    this.onEnter(seat, line);
  }

  welcome(account: Account): void {
    account.connection?.send(this.startMessage(account));
  }

  startMessage(account: Account): Message {
    const { tourney } = this;
    return message('cproto.StartClientAck', {
      match_type: tourney.kind,
      game_type: tourney.game,
      server_id: tourney.server,
      match_id: tourney.id,
      table_id: this.isNamed ? this.number : 0,
      score_base: String(tourney.base),
      tax: String(tourney.fee),
      stage_info: this.stageOf(account),
      activity_id: '',
    });
  }

  /** Who sits there, as all clients hear it. */
  playerMessage(seat: number): Message {
    const { player, isReady } = this.seats[seat]!;
    const shown = pick(player, ['uid', 'nickname', 'avatar', 'items', 'equipped']);
    return message('cproto.TablePlayerAck', { ...shown, seat, ready: isReady });
  }

  /** Each taken seat in a message of its own. */
  playerMessages(): Message[] {
    return [...this.seats.keys()].filter((seat) => this.seats[seat]).map((seat) => this.playerMessage(seat));
  }

  /** Where the player stands in a tournament. */
  protected stageOf(_: Account): StageInfo {
    return noStage;
  }

  protected entry(): Written<Reply<'cproto.EnterGameAck'>> {
    return {
      tableid: this.number,
      game_count: 0,
      cur_game_count: 0,
      player_count: this.seats.length,
      property: '',
      creator: '',
      desn: '',
      fdproperty: {},
      emote_conf: emoteConfig,
      seat_mode: 0,
    };
  }

  /** Begins a hand; `count` is its number in the match. */
  protected play(count = 1): void {
    const { hasLeavers, hasSleepers, tellsOfTournaments, introducesAgain } = this.house.habits;
    this.hand = new Hand(this, count, (end) => {
      this.kept = end.kept;
      for (const seat of this.seats)
        if (seat?.account) countHand({ account: seat.account, world: this.house }, this.tourney.id);
      this.onHandOver(end);
    });
    if (introducesAgain) {
      for (const seat of this.seats) if (seat?.account) seat.line?.send(this.startMessage(seat.account));
      this.introduceAgain();
    }
    this.hand.run(this.game.play(this.hand, this.house.orders.takeHand(this.tourney.game), this.kept));
    const inMidHand = (run: () => void) =>
      this.house.later(HAND_MS * this.random(), () => this.hand?.isOver || run());
    if (introducesAgain) inMidHand(() => this.introduceAgain());
    if (hasLeavers) inMidHand(() => this.loseOne());
    if (hasSleepers && this.bot >= 0) inMidHand(() => this.hand!.trust(this.bot, true));
    if (tellsOfTournaments && !isTournament(this.tourney))
      inMidHand(() => this.tell(otherNews[Math.floor(this.random() * otherNews.length)]!));
  }

  /** The first that no other table of the match has. */
  private nextNumber(): number {
    const others = [...this.house.tables.values()].filter(({ tourney }) => tourney === this.tourney);
    return range(1, others.length + 2).find((free) => others.every(({ number }) => number !== free))!;
  }

  private introduceAgain(): void {
    this.tell(message('cproto.EnterGameAck', this.entry()));
    for (const said of this.playerMessages()) this.tell(said);
    for (const seat of this.seats.keys()) this.tell(message('cproto.GameReadyAck', { seat, ready: true }));
  }

  /** The first seat that the server plays; -1 for none. */
  protected get bot(): number {
    return this.seats.findIndex((taken) => !taken?.account);
  }

  /** One of the others leaves for a while. */
  private loseOne(): void {
    const seat = this.bot;
    if (seat < 0) return;
    this.tell(message('cproto.GameExitAck', { uid: this.seats[seat]!.player.uid }));
    this.house.later(ABSENCE_MS, () => {
      // The others may sit at another table by now.
      if (this.seats.some((taken) => taken?.account?.table === this)) this.tell(this.playerMessage(seat));
    });
  }
}
