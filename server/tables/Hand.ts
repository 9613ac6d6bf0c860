import type { Random } from '../../src/cards/deck';
import type { HandEnd, Hand as HandOfGame, Payment, Story } from '../games/Game';
import type { Question } from '../games/Question';
import type { Habits } from '../habits';
import type { World } from '../World';
import { Fields } from '../wire/Fields';
import { type Message, message } from '../wire/messages';
import { Code, errorReply, Refusal } from '../wire/Refusal';
import { thinkingTime } from './bots';
import type { Orders } from './orders';
import { isAutomatic, type Seat } from './Seat';

/** Beyond the seconds that the clock shows, for slow lines. */
const GRACE_MS = 3000;
/** Clients raise their own play card by card before they go on. */
const OWN_PLAY_MS = 2600;
/** Some clients act by themselves when their clock is at 0: an answer so close to it is nobody's. */
const LAST_MOMENT_MS = 500;
/** Where the next question isn't asked at once, it is within so long. */
const GAP_MS = 1500;
/** Who hasn't answered by then may be asked again. */
const REMINDER_MS = 2500;
/** So many questions in a row may pass a player by before the server plays on. */
const MOST_MISSED = 2;

/** What a hand needs of its table. */
export interface HandTable {
  readonly house: World & { readonly orders: Orders };
  readonly random: Random;
  /** Coins or points for one point of the game. */
  readonly base: number;
  readonly seats: readonly (Seat | null)[];
  lastRequest: number;
  /** Everybody has something else to decide first: no clock runs. */
  readonly isInterrupted: boolean;
  scores(): number[];
  settle(payments: readonly Payment[]): number[];
  tell(said: Message, to?: number): void;
}

interface Said {
  message: Message;
  /** The seat that it was for; undefined for all. */
  to?: number;
}

interface Open {
  question: Question;
  /** An answer may name any of them; the last one is told. */
  ids: number[];
  /** How long the clock of the players runs, and when it's at 0. */
  ms: number;
  ends: number;
  timer: number;
  answers: Map<number, unknown>;
  said: readonly Said[];
}

/** One hand at a table: it runs the game's story and gets the answers that the story waits for. */
export class Hand implements HandOfGame {
  isOver = false;
  private story!: Story;
  private readonly said: Said[] = [];
  private open: Open | null = null;
  /** Until then clients show what they were told, and look at no question. */
  private busyUntil = 0;
  /** What whoever has just answered needs besides. */
  private answerMs = 0;

  constructor(
    private readonly table: HandTable,
    /** Its number in the match. */
    private readonly count: number,
    private readonly finish: (end: HandEnd) => void,
  ) {}

  run(story: Story): void {
    this.story = story;
    this.table.tell(this.begun);
    this.goOn([]);
  }

  /** Ends it without a result. */
  stop(): void {
    this.isOver = true;
    if (this.open) this.table.house.clock.clearTimeout(this.open.timer);
    this.open = null;
  }

  // What a story can do

  get random(): Random {
    return this.table.random;
  }

  get habits(): Habits {
    return this.table.house.habits;
  }

  get base(): number {
    return this.table.base;
  }

  get scores(): number[] {
    return this.table.scores();
  }

  start(first: Message): void {
    this.said.length = 0;
    for (const seat of this.seats) Object.assign(seat, { isTrusted: false, missed: 0 });
    this.tell(first);
  }

  tell(what: Message, to?: number): void {
    this.said.push({ message: what, to });
    this.say(what, to);
  }

  busy(ms: number): void {
    this.busyUntil = Math.max(this.busyUntil, this.table.house.clock.now) + ms;
  }

  settle(payments: readonly Payment[]): number[] {
    return this.table.settle(payments);
  }

  // What players do

  /** An answer of that seat would count. */
  isAwaited(seat: number): boolean {
    return this.open !== null && this.waitingFor().includes(seat);
  }

  /** False when nobody waits for it. */
  answer(seat: number, request: string, sent: Fields): boolean {
    const { open } = this;
    const isLate =
      open?.question.request !== request ||
      !open.ids.includes(sent.number('requestid')) ||
      !this.isAwaited(seat);
    if (isLate) {
      for (const each of this.table.house.onlookers) each.onVainAnswer?.();
      return false;
    }
    const answer = open.question.read(sent, seat);
    if (answer === null) {
      this.table.tell(errorReply(new Refusal(Code.NotAllowed, '不符合规则')), seat);
      this.table.tell(this.openMessage(seat), seat);
      return true;
    }
    open.answers.set(seat, answer);
    this.noteAttention(open, seat);
    open.question.heard?.(seat, answer);
    if (this.waitingFor().length > 0) return true;
    this.table.house.clock.clearTimeout(open.timer);
    this.open = null;
    this.goOn(open.question.seats.map((asked) => open.answers.get(asked)));
    return true;
  }

  trust(seat: number, isTrusted: boolean): void {
    if (this.isOver) return;
    Object.assign(this.seats[seat]!, { isTrusted, missed: 0 });
    this.tell(message('pbbase.TrustAck', { seat, trust: isTrusted }));
    this.decideSoon(seat);
  }

  /** After an interruption whoever is to act has his whole time again. */
  onInterruption(): void {
    const { open } = this;
    if (!open) return;
    this.startClock(open);
    if (!this.table.isInterrupted) this.askAgain(open);
  }

  private askAgain({ question: { isAskedOnce, isPrivate } }: Open): void {
    if (isAskedOnce) return;
    const told = isPrivate ? this.waitingFor() : this.seats.keys();
    for (const seat of told) this.table.tell(this.openMessage(seat), seat);
  }

  private remind(open: Open): void {
    this.table.house.later(REMINDER_MS, () => {
      if (this.open !== open) return;
      open.ids.push(++this.table.lastRequest);
      this.askAgain(open);
      this.remind(open);
    });
  }

  /** Answers for a seat that the server plays, if it's asked. */
  decideSoon(seat: number): void {
    const { open } = this;
    if (!open || !isAutomatic(this.seats[seat]!) || !this.isAwaited(seat)) return;
    const { house, random } = this.table;
    const { account, hasLeft } = this.seats[seat]!;
    const isBot = !account || hasLeft;
    const hasChoice = !open.question.mayBeSilent?.(seat);
    const ms = isBot && house.pauses ? thinkingTime(random, this.seats[seat]!.player, hasChoice) : 0;
    house.later(ms, () => {
      if (this.open !== open || !isAutomatic(this.seats[seat]!)) return;
      const own = open.question.bot(seat);
      this.decide(open, seat, (isBot && house.orders.botAnswer(seat, own)) || own);
    });
  }

  /** The hand so far, for a client that has missed some of it. */
  replay(seat: number): Message[] {
    const { open } = this;
    const { retellsQuestions } = this.table.house.habits;
    const heard = this.said.filter((said) => (said.to ?? seat) === seat);
    const isAsked = open && (!open.question.isPrivate || this.isAwaited(seat));
    const asked = isAsked ? [this.openMessage(seat, retellsQuestions)] : [];
    const told = heard.flatMap((said) => {
      if (!open?.said.includes(said)) return said.message;
      return retellsQuestions ? asked : [];
    });
    return [
      message('cproto.HisBeginAck', {}),
      this.begun,
      ...told,
      ...(retellsQuestions ? [] : asked),
      message('cproto.HisEndAck', {}),
      // Clients act only on a request that they get outside the block.
      ...(retellsQuestions || open?.question.isAskedOnce ? [] : asked),
    ];
  }

  private get begun(): Message {
    return message('cproto.GameBeginAck', { cur_game_count: this.count });
  }

  private get seats(): Seat[] {
    return this.table.seats as Seat[];
  }

  private waitingFor(): number[] {
    const { question, answers } = this.open!;
    return question.seats.filter((seat) => !answers.has(seat));
  }

  private goOn(answers: unknown[]): void {
    const step = this.story.next(answers);
    if (step.done) {
      this.isOver = true;
      this.finish(step.value);
    } else if (this.table.house.habits.hasGaps) {
      this.table.house.later(GAP_MS * this.random(), () => this.isOver || this.put(step.value));
    } else {
      this.put(step.value);
    }
  }

  private put({ ...question }: Question): void {
    const { table } = this;
    question.seconds *= table.house.patience;
    const id = ++table.lastRequest;
    const shown = Math.max(0, this.busyUntil - table.house.clock.now) + this.answerMs;
    const asked = { requestid: id, timeout_sec: question.seconds };
    const asks = question.isPrivate ? question.seats.map((seat) => [seat]) : [[...question.seats]];
    const open: Open = {
      question,
      ids: [id],
      ms: question.seconds * 1000 + (table.house.habits.addsNoTime ? 0 : shown),
      ends: 0,
      timer: 0,
      answers: new Map(),
      said: asks.map((seats) => ({
        message: question.message(asked, seats),
        to: question.isPrivate ? seats[0] : undefined,
      })),
    };
    this.answerMs = 0;
    this.open = open;
    this.startClock(open);
    if (table.house.habits.asksAgain) this.remind(open);
    this.said.push(...open.said);
    for (const said of open.said) this.say(said.message, said.to);
    for (const each of table.house.onlookers) each.onAsked?.(question, open.ms);
    for (const seat of question.seats) this.decideSoon(seat);
  }

  private say(what: Message, to?: number): void {
    this.table.tell(what, to);
    for (const each of this.table.house.onlookers) each.onSaid?.(what, to);
  }

  private startClock(open: Open): void {
    const { house, isInterrupted } = this.table;
    house.clock.clearTimeout(open.timer);
    open.ends = isInterrupted ? Number.POSITIVE_INFINITY : house.clock.now + open.ms;
    if (isInterrupted) return;
    open.timer = house.later(open.ms + GRACE_MS, () => {
      for (const seat of open.question.seats) this.decide(open, seat, open.question.late(seat));
    });
  }

  /** As it's told to that seat. */
  private openMessage(seat: number, isAsBefore = false): Message {
    const { question, ids, ends } = this.open!;
    const left = Math.ceil((ends - this.table.house.clock.now) / 1000);
    // 0 would tell clients to take a time of their own.
    const timeout_sec = Math.max(1, Math.min(question.seconds, left));
    const asked = isAsBefore ? [...question.seats] : this.waitingFor();
    return question.message({ requestid: ids.at(-1)!, timeout_sec }, question.isPrivate ? [seat] : asked);
  }

  /** Whoever lets time run out again and again is taken for absent. */
  private noteAttention({ question, ends }: Open, index: number): void {
    const seat = this.seats[index]!;
    if (isAutomatic(seat)) return;
    this.answerMs = OWN_PLAY_MS;
    const isMissed = this.table.house.clock.now >= ends - LAST_MOMENT_MS;
    if (!isMissed) seat.missed = 0;
    else if (!question.mayBeSilent?.(index) && ++seat.missed >= MOST_MISSED) this.trust(index, true);
  }

  /** The server's decisions go through the same door as a client's. */
  private decide(open: Open, seat: number, answer: object): void {
    if (this.open !== open || open.answers.has(seat)) return;
    const { request } = open.question;
    this.answer(seat, request, new Fields({ ...answer, requestid: open.ids[0] }));
    if (this.open === open && !open.answers.has(seat))
      throw new Error(`seat ${seat} may not answer with ${request} ${JSON.stringify(answer)}`);
  }
}
