/*
 * Runs one hand of Stare as a generator: it picks the banker, deals, tells the start, hands over
 * to `playOut` and scores what comes back. An order can fix the banker, the hands, the next cards
 * of the wall, the treasure and the multiplier; what it leaves open comes from the rules or from
 * chance. The winner is kept and comes in again as `lastWinner`.
 */
import { shuffled } from '../../../src/cards/deck';
import { stareDeck } from '../../../src/games/stare/rules/deck';
import { message } from '../../wire/messages';
import { dealHands, withoutCards } from '../deal';
import type { Game, Hand, HandOrder, Story } from '../Game';
import { playOut, SEATS } from './playing';
import type { StareRules } from './rules';
import { score } from './score';

export interface StareOrder extends HandOrder {
  /** Who gets a card more and leads. */
  banker?: number;
  /** The next cards of the wall. */
  wall?: readonly number[];
  /** The five cards that are turned up at the end. */
  treasure?: readonly number[];
  startMultiplier?: number;
}

const HAND_SIZE = 5;
const MULTIPLIER_MS = 1600;

function* play(
  hand: Hand,
  order: StareOrder,
  lastWinner: number | undefined,
  rules: StareRules,
): Story<number> {
  const { wall: next = [], treasure = [] } = order;
  // Seat 0 is a valid banker, so `??` is needed here; `||` would skip it.
  const banker = order.banker ?? lastWinner ?? Math.floor(hand.random() * SEATS);
  // Ordered cards leave the deck first, or they could turn up a second time in a hand or in the
  // wall.
  const deck = withoutCards(shuffled(stareDeck, hand.random), [...next, ...treasure]);
  const { hands, rest } = dealHands(deck, SEATS, [HAND_SIZE], order.hands);
  // An ordered hand of another size stays as it is, so a banker with six cards gets no seventh.
  if (hands[banker]!.length === HAND_SIZE) hands[banker]!.push(rest.pop()!);
  // Clients get the values by position, so the order of the keys matters. The coin table rules
  // give "15,20,1,0,0,1,1,1,0,1".
  const property = Object.values(rules).join();
  hand.start(message('pb.SZGameStartAck', { property, scores: hand.scores }));
  hands.forEach((cards, seat) => {
    // A copy, since drawing later pushes cards into these same arrays.
    hand.tell(message('pb.SZDealAck', { seat, hand_cards: [...cards], banker_seat: banker }), seat);
  });
  const startMultiplier = order.startMultiplier ?? rules.startMultiplier;
  hand.tell(message('pb.SZMultiplierAck', { multiplier: startMultiplier }));
  hand.busy(MULTIPLIER_MS);

  const end = yield* playOut(hand, { hands, wall: [...next, ...rest], banker }, rules);
  // Draws have shortened `end.wall` from the front, so its last five cards are ones that nobody
  // drew.
  const over = score(hand, end, startMultiplier, treasure.length ? treasure : end.wall.slice(-5), rules);
  return { over, kept: end.winner, tally: (_, before) => before };
}

/** Between hands the table remembers the winner, who is the next banker. */
export const stareGame = (rules: StareRules): Game<StareOrder, number> => ({
  seats: SEATS,
  requests: ['pb.SZPlayReq'],
  play: (hand, order, lastWinner) => play(hand, order, lastWinner, rules),
});
