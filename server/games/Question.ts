import type { Fields } from '../wire/Fields';
import type { Message } from '../wire/messages';

/** What every request of a game carries beside its own fields. */
export interface Asked {
  requestid: number;
  timeout_sec: number;
}

export interface Question<Answer = unknown> {
  /** Who has to answer, each once, in any order. */
  seats: readonly number[];
  seconds: number;
  /** Each seat gets a message of its own, which nobody else hears. */
  isPrivate?: boolean;
  /** Clients would take the same message again for a new beginning, after what they have already shown. */
  isAskedOnce?: boolean;
  /** The message that asks those seats. It goes to everybody, and again to who comes back or answered wrongly. */
  message(asked: Asked, seats: number[]): Message;
  /** The request that answers. */
  request: string;
  /** What an answer says, or null when the rules forbid it. */
  read(sent: Fields, seat: number): Answer | null;
  /** A bot's answer, with the fields that a client would send. */
  bot(seat: number): object;
  /** The answer of a seat whose time is over. */
  late(seat: number): object;
  /** Silence says as much as an answer: who keeps it isn't taken for absent. */
  mayBeSilent?(seat: number): boolean;
  /** Runs with each answer, so that the table hears of it before the others have answered. */
  heard?(seat: number, answer: Answer): void;
}

/** Asks several seats at once, and gives the answers in the order of the seats. */
export function* askAll<Answer>(question: Question<Answer>): Generator<Question, Answer[], unknown[]> {
  return (yield question) as Answer[];
}

/** `const score = yield* ask(seat, {...})` */
export function* ask<Answer>(
  seat: number,
  question: Omit<Question<Answer>, 'seats'>,
): Generator<Question, Answer, unknown[]> {
  const [answer] = yield* askAll({ ...question, seats: [seat] });
  return answer as Answer;
}
