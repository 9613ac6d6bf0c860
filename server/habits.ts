import { mapValues } from 'es-toolkit';
import type { Random } from '../src/cards/deck';
import { swaps } from './wire/Telling';

/** What services do in different ways. Clients have to get on with each. */
export const plainHabits = {
  /** A player has just the seconds that he is told. Otherwise what his client shows before comes on top. */
  addsNoTime: false,
  /** Who lets a question wait is asked again every few seconds, each time under another number. */
  asksAgain: false,
  /** A moment passes between an answer and the next question. */
  hasGaps: false,
  /**
   * Who comes back hears every question as it was asked, with the answers behind it. Otherwise the open one comes
   * last, asks only those who still have to answer, and is asked once more behind the history.
   */
  retellsQuestions: false,
  /** Now and then one of the others takes his time before the next hand at a coin table. */
  hasLatecomers: false,
  /** Now and then one of the others leaves in mid-hand, and comes back. His cards play on. */
  hasLeavers: false,
  /** Who plays elsewhere hears how the tournament goes that he has put off. */
  tellsOfTournaments: false,
  /** The table calls its players again before each hand and once in it, and says again who sits there and is ready. */
  introducesAgain: false,
  /** In Run Fast and Stare, where nobody can beat a play, both passes are told at once. */
  passesTogether: false,
  /** The balance that holds a gift is told before the gift. */
  paysBeforeGift: false,
  /** In Stare each player is told the card that he draws himself, and how many are left. */
  hidesDraws: false,
  /** The rules of coin tables and tournaments are others with each hand. */
  changesRules: false,
  /** A table in a tournament plays two hands before anybody hears how he stands. */
  playsTwice: false,
  /** In Guandan each bomb doubles what the hand is worth. */
  countsBombs: false,
  /** Between two hands of a room the next one counts already. */
  countsAhead: false,
  /** Each match counts its tables from 1, and gives a number again once it's free. */
  countsTables: false,
  /** Between two rounds of a tournament nobody has a table, and who asks for his seat is refused. */
  seatsNobodyBetween: false,
  /** Now and then a tournament forgets its players behind a round: they hear no more of it, and have no table. */
  forgetsPlayers: false,
  /** Who is out of a tournament hears the outcome of his last round once more, behind the end. */
  repeatsOutcome: false,
  /** Who comes back after a tournament is led to his last table, and told again how he stood. */
  repeatsEnd: false,
  /** The standings of a room come once more when its players are in the next one. */
  repeatsStandings: false,
  /** Who was away when his room ended hears how as soon as he signs in, before his table lets him in. */
  endsBeforeEntry: false,
  /** Between two hands in a room somebody else takes the seat of one of the others. The standings name both. */
  replacesPlayers: false,
  /** Opponents for a coin table are sought for a while. Until they are found it has no number. */
  seeksOpponents: false,
  /** Who leaves a coin table behind a hand comes too late: the next one is dealt, and he isn't let go. */
  dealsToLeavers: false,
  /** After a hand of a wheel match its players hear that they rest, as at coin tables. */
  restsFromWheels: false,
  /** Prizes at coin tables come behind the end of the hand. */
  paysPrizesLast: false,
  /** Now and then the server plays for one of the others. */
  hasSleepers: false,
  /** Now and then a message comes twice running, and what a history tells last comes again behind its end. */
  repeatsItself: false,
  /** What is told in another order. */
  ...mapValues(swaps, () => false),
};

export type Habits = typeof plainHabits;

export const drawHabits = (random: Random): Habits => mapValues(plainHabits, () => random() < 0.5);

/** These alone. */
export const onlyHabits = (names: readonly string[]): Habits =>
  mapValues(plainHabits, (_, name) => names.includes(name));
