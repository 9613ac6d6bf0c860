import { range } from 'es-toolkit';
import type { Random } from '../../src/cards/deck';
import { Item } from '../accounts/items';
import type { HandEnd, Story } from '../games/Game';
import { Fields } from '../wire/Fields';
import { type Message, message } from '../wire/messages';
import { Code, errorReply, Refusal } from '../wire/Refusal';
import type { Question } from './Question';
import type { Seat, Table } from './Table';

/** Beyond the seconds that the clock shows, for slow lines. */
const GRACE_MS = 3000;
/** Clients raise their own play card by card before they go on. */
const OWN_PLAY_MS = 2600;

export interface Payment {
  from: number;
  to: number;
  coins: number;
}

interface Said {
  message: Message;
  /** The seat that it was for; undefined for all. */
  to?: number;
}

interface Open {
  question: Question;
  id: number;
  /** When the clock of the players is at 0. */
  ends: number;
  timer: number;
  answers: Map<number, unknown>;
  said: Said;
}

/** One hand at a table: it runs the game's story and gets the answers that the story waits for. */
export class Hand {
  isOver = false;
  private story!: Story;
  private readonly said: Said[] = [];
  private open: Open | null = null;
  /** How long clients will be busy with what they were told since the last question. */
  private busyMs = 0;

  constructor(
    private readonly table: Table,
    private readonly finish: (end: HandEnd) => void,
  ) {}

  run(story: Story): void {
    this.story = story;
    this.goOn([]);
  }

  // What a story can do

  get random(): Random {
    return this.table.random;
  }

  get base(): number {
    return this.table.tourney.base;
  }

  /** The coins of each seat. */
  get scores(): number[] {
    return this.seats.map(({ player }) => player.items[Item.coin]!);
  }

  /** A new deal. Clients forget everything of the last one, who was trusted too. */
  start(first: Message): void {
    this.said.length = 0;
    for (const seat of this.seats) seat.isTrusted = false;
    this.tell(first);
  }

  tell(what: Message, to?: number): void {
    this.said.push({ message: what, to });
    this.table.tell(what, to);
  }

  /** Clients show something for so long before they take the next message. */
  busy(ms: number): void {
    this.busyMs += ms;
  }

  /** Moves coins. Nobody loses or wins more than they hold. Gives what each seat won. */
  settle(payments: readonly Payment[]): number[] {
    const held = this.scores;
    const limited = limit(limit(payments, 'from', held), 'to', held);
    const won = held.map(() => 0);
    for (const { from, to, coins } of limited) {
      won[from]! -= coins;
      won[to]! += coins;
    }
    this.seats.forEach(({ player }, seat) => {
      player.items[Item.coin] = held[seat]! + won[seat]!;
    });
    return won;
  }

  // What players do

  answer(seat: number, request: string, sent: Fields): void {
    const { open } = this;
    const isLate =
      open?.question.request !== request ||
      open.id !== sent.number('requestid') ||
      !this.waitingFor().includes(seat);
    if (isLate) return;
    const answer = open.question.read(sent, seat);
    if (answer === null) {
      this.table.tell(errorReply(new Refusal(Code.NotAllowed, '不符合规则')), seat);
      this.table.tell(this.openMessage(), seat);
      return;
    }
    open.answers.set(seat, answer);
    if (!this.isAutomatic(seat)) this.busy(OWN_PLAY_MS);
    open.question.heard?.(seat, answer);
    if (this.waitingFor().length > 0) return;
    this.table.server.clock.clearTimeout(open.timer);
    this.open = null;
    this.goOn(open.question.seats.map((asked) => open.answers.get(asked)));
  }

  trust(seat: number, isTrusted: boolean): void {
    if (this.isOver) return;
    this.seats[seat]!.isTrusted = isTrusted;
    this.tell(message('pbbase.TrustAck', { seat, trust: isTrusted }));
    this.decideSoon(seat);
  }

  /** Answers for a seat that the server plays, if it's asked. */
  decideSoon(seat: number): void {
    const { open } = this;
    if (!open || !this.isAutomatic(seat) || !this.waitingFor().includes(seat)) return;
    const { server, random } = this.table;
    const { account, hasLeft } = this.seats[seat]!;
    const isBot = !account || hasLeft;
    const thinkingMs = isBot && server.pauses ? 600 + Math.floor(random() * 900) : 0;
    server.later(thinkingMs, () => {
      if (this.open !== open || !this.isAutomatic(seat)) return;
      const own = open.question.bot(seat);
      this.decide(open, seat, (isBot && server.orders.botAnswer(seat, own)) || own);
    });
  }

  /** The hand so far, for a client that has missed some of it. */
  replay(seat: number): Message[] {
    const past = this.said.filter((said) => said !== this.open?.said && (said.to ?? seat) === seat);
    const open = this.open ? [this.openMessage()] : [];
    return [
      message('cproto.HisBeginAck', {}),
      message('cproto.GameBeginAck', { cur_game_count: 1 }),
      ...past.map((said) => said.message),
      ...open,
      message('cproto.HisEndAck', {}),
      // Clients act only on a request that they get outside the block.
      ...open,
    ];
  }

  private get seats(): Seat[] {
    return this.table.seats as Seat[];
  }

  private isAutomatic(seat: number): boolean {
    const { account, hasLeft, isTrusted } = this.seats[seat]!;
    return !account || hasLeft || isTrusted;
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
    } else {
      this.put(step.value);
    }
  }

  private put(question: Question): void {
    const { server } = this.table;
    const ms = question.seconds * 1000 + this.busyMs;
    this.busyMs = 0;
    const id = ++this.table.lastRequest;
    const asked = { requestid: id, timeout_sec: question.seconds };
    const open: Open = {
      question,
      id,
      ends: server.clock.now + ms,
      timer: server.later(ms + GRACE_MS, () => {
        for (const seat of question.seats) this.decide(open, seat, question.late(seat));
      }),
      answers: new Map(),
      said: { message: question.message(asked, [...question.seats]) },
    };
    this.open = open;
    this.said.push(open.said);
    this.table.tell(open.said.message);
    for (const seat of question.seats) this.decideSoon(seat);
  }

  private openMessage(): Message {
    const { question, id, ends } = this.open!;
    const left = Math.ceil((ends - this.table.server.clock.now) / 1000);
    // 0 would tell clients to take a time of their own.
    const timeout_sec = Math.max(1, Math.min(question.seconds, left));
    return question.message({ requestid: id, timeout_sec }, this.waitingFor());
  }

  /** The server's decisions go through the same door as a client's. */
  private decide(open: Open, seat: number, answer: object): void {
    if (this.open !== open || open.answers.has(seat)) return;
    const { request } = open.question;
    this.answer(seat, request, new Fields({ ...answer, requestid: open.id }));
    if (this.open === open && !open.answers.has(seat))
      throw new Error(`seat ${seat} may not answer with ${request} ${JSON.stringify(answer)}`);
  }
}

/** Lowers what a seat pays or gets in all to what it holds. */
function limit(payments: readonly Payment[], side: 'from' | 'to', held: readonly number[]): Payment[] {
  const shares = range(held.length).map((seat) => {
    const total = payments.reduce((sum, payment) => sum + (payment[side] === seat ? payment.coins : 0), 0);
    return total > held[seat]! ? held[seat]! / total : 1;
  });
  return payments.map((payment) => ({
    ...payment,
    coins: Math.floor(payment.coins * shares[payment[side]]!),
  }));
}
