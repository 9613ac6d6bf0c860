/*
 * Runs a game's story without a table, clock or clients. testHand records what the story says and
 * keeps the scores, while playByBots steps through the generator and feeds it the bots' answers
 * until it ends. Each answer passes through the question's own read, so a bot that breaks the
 * rules fails the test.
 */
import { seededRandom } from '../../src/cards/deck';
import { plainHabits } from '../habits';
import { Fields } from '../wire/Fields';
import type { Message } from '../wire/messages';
import type { Game, Hand, HandEnd, HandOrder } from './Game';

interface Said {
  name: string;
  // biome-ignore lint/suspicious/noExplicitAny: a test says itself what it expects
  fields: any;
  /**
   * The seat spoken to, undefined when everybody hears it.
   */
  to?: number;
}

export interface TestHand extends Hand {
  readonly said: Said[];
}

/** For tests: what a hand needs, without a table. Everybody begins with 10,000 points. */
export function testHand(seats: number, seed = 1): TestHand {
  const said: Said[] = [];
  const scores = Array.from({ length: seats }, () => 10_000);
  const tell = ({ name, fields }: Message, to?: number) => {
    // Only the last part of the name is kept: "pb.DdzCallAck" is recorded as "DdzCallAck".
    said.push({ name: name.split('.').at(-1)!, fields, to });
  };
  return {
    said,
    random: seededRandom(seed),
    habits: plainHabits,
    base: 1,
    scores,
    start: tell,
    tell,
    busy: () => {},
    settle(payments) {
      // Scores change in place, because the story reads this same array. The copy serves to work
      // out the differences: with three seats, 30 coins from seat 0 to seat 1 give [-30, 30, 0].
      const before = [...scores];
      for (const { from, to, coins } of payments) {
        scores[from]! -= coins;
        scores[to]! += coins;
      }
      return scores.map((score, seat) => score - before[seat]!);
    },
  };
}

/** For tests: a whole hand of a game, played by its bots. */
export function playByBots<Order extends HandOrder, Kept>(
  game: Game<Order, Kept>,
  seed: number,
  order = {} as Order,
  kept?: Kept,
): { said: readonly Said[]; scores: readonly number[]; end: HandEnd<Kept> } {
  const hand = testHand(game.seats, seed);
  const story = game.play(hand, order, kept);
  let answers: unknown[] = [];
  for (;;) {
    // The first call only starts the story, and a generator ignores the value passed to that call.
    // Later calls hand over the answers to the question before.
    const step = story.next(answers);
    if (step.done) {
      hand.tell(step.value.over);
      return { said: hand.said, scores: hand.scores, end: step.value };
    }
    const question = step.value;
    const asked = { requestid: 1, timeout_sec: question.seconds };
    // A private question is told once for each seat, any other once for all its seats.
    for (const seats of question.isPrivate ? question.seats.map((seat) => [seat]) : [[...question.seats]])
      hand.tell(question.message(asked, seats));
    // Answers must stand in the order of question.seats, since ask and askAll pass them on by
    // position.
    answers = question.seats.map((seat) => {
      // A slow player's answer has to be legal as well.
      const [, answer] = [question.late(seat), question.bot(seat)].map((fields) => {
        // Both the late answer and the bot's are read, but only the bot's is used. Reading
        // therefore must not change the game; that belongs in heard.
        const read = question.read(new Fields(fields), seat);
        if (read === null) throw new Error(`seat ${seat} may not answer with ${JSON.stringify(fields)}`);
        return read;
      });
      // Runs before the next seat is read, so a later seat can already see what this answer
      // changed.
      question.heard?.(seat, answer);
      return answer;
    });
  }
}
