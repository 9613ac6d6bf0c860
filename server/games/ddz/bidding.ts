/*
 * Tells the two rounds before the first play: calling for the landlord and doubling. In the
 * auction seats are asked one after another, since each call limits the next; doubling asks all
 * its seats at once. Both give a list with a place for every seat, including seats that were never
 * asked.
 */
import { message } from '../../wire/messages';
import type { Hand, Part } from '../Game';
import { ask, askAll } from '../Question';
import { chooseCall, chooseDouble } from './bot';

const MOST = 3;
const DOUBLE_SECONDS = 10;

type Cards = readonly (readonly number[])[];

/** Each seat calls once, until one calls the most. Gives the calls by seat, 0 for none. */
export function* auction(hand: Hand, cards: Cards, first: number, seconds: number): Part<number[]> {
  const calls = cards.map(() => 0);
  // Ends after one round, or at once when somebody calls 3. If nobody calls, the result is all
  // zeros.
  for (let turn = 0; turn < cards.length && !calls.includes(MOST); turn++) {
    const seat = (first + turn) % cards.length;
    const best = Math.max(...calls);
    // A call has to beat the best so far, and passing stays open: after a call of 1 the choice is
    // 0, 2 or 3.
    const scores = [0, 1, 2, MOST].filter((score) => score === 0 || score > best);
    const score = yield* ask<number>(seat, {
      seconds,
      message: (asked) => message('pb.DdzCallRequestAck', { seat, scores, ...asked }),
      request: 'pb.DdzCallReq',
      // A 0 is a real answer and must survive, hence ?? and not ||. A score that wasn't offered
      // gives null.
      read: (sent) => scores.find((allowed) => allowed === sent.number('score')) ?? null,
      bot: () => ({ score: chooseCall(cards[seat]!, scores) }),
      late: () => ({ score: 0 }),
    });
    calls[seat] = score;
    hand.tell(message('pb.DdzCallAck', { seat, score }));
  }
  return calls;
}

/** Asks those seats at once whether they double. Gives an answer for every seat. */
export function* doubling(hand: Hand, cards: Cards, seats: readonly number[]): Part<boolean[]> {
  const doubled = cards.map(() => false);
  // With nobody to ask, no question goes out.
  if (seats.length === 0) return doubled;
  yield* askAll<boolean>({
    seats,
    seconds: DOUBLE_SECONDS,
    message: (asked, left) => message('pb.DdzDoubleRequestAck', { seats: left, ...asked }),
    request: 'pb.DdzDoubleReq',
    read: (sent) => sent.flag('doubled'),
    bot: (seat) => ({ doubled: chooseDouble(cards[seat]!) }),
    late: () => ({ doubled: false }),
    // Saying nothing counts as not doubling, just as the late answer does.
    mayBeSilent: () => true,
    heard: (seat, answer) => {
      // Answers are filed by seat here because the list from askAll follows the asked seats:
      // [true, false] from seats 1 and 2 has to become [false, true, false].
      doubled[seat] = answer;
      hand.tell(message('pb.DdzDoubleAck', { seat, doubled: answer }));
    },
  });
  return doubled;
}
