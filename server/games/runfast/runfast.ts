/*
 * Puts a three-seat game together: deals, finds the starter, turns up an adventure card if the
 * rules have one, and leaves the turns to playOut. The end that comes back goes to score together
 * with the multiplier. The starter is handed back as kept and arrives as lastStarter in a later
 * hand, which is how the lead can rotate.
 */
import { CardCodec, CardPoint, CardSuit } from '../../../src/cards/CardCodec';
import { shuffled } from '../../../src/cards/deck';
import { runfastDeck } from '../../../src/games/runfast/rules/deck';
import { RunfastCardNum } from '../../../src/games/runfast/rules/RunfastDef';
import { ruleString } from '../../../src/hall/rooms/rules/GameRule';
import { runfastRule } from '../../../src/hall/rooms/rules/runfastRule';
import { message } from '../../wire/messages';
import { dealHands } from '../deal';
import { addTo, type Game, type Hand, type HandOrder, type Story } from '../Game';
import { playOut } from './playing';
import type { RunfastRules } from './rules';
import { isClosed, score } from './score';

export interface RunfastOrder extends HandOrder {
  /** The card that is turned up on a table with the adventure rule. */
  adventure?: number;
}

const SEATS = 3;
const HEART_3 = CardCodec.encode(CardSuit.Heart, CardPoint.P3);
const DEAL_MS = 1700;
const ADVENTURE_MS = 3000;

/**
 * One more than the number of thresholds reached: a point of 8 gives 1, 9 to 12 give 2, 13 and 14
 * give 3, and 15 or more give 4.
 */
const multiplierOf = (card: number): number => {
  const point = CardCodec.point(card);
  return [9, 13, 15].filter((least) => point >= least).length + 1;
};

function* play(
  hand: Hand,
  order: RunfastOrder,
  lastStarter: number | undefined,
  rules: RunfastRules,
): Story<number> {
  const deck = shuffled(runfastDeck, hand.random);
  const { hands } = dealHands(deck, SEATS, [RunfastCardNum], order.hands);
  // Without an earlier starter even a rotating table opens with the holder of the heart three.
  const isNext = rules.rotateLead && lastStarter !== undefined;
  const starter = isNext ? (lastStarter + 1) % SEATS : hands.findIndex((cards) => cards.includes(HEART_3));
  hand.start(
    message('pb.RunfastGameStartAck', { property: ruleString(runfastRule, rules), scores: hand.scores }),
  );
  hands.forEach((cards, seat) => {
    hand.tell(message('pb.RunfastDealAck', { seat, hand_cards: cards, starter_seat: starter }), seat);
  });
  hand.busy(DEAL_MS);

  let multiplier = 1;
  if (rules.adventureEnabled) {
    // An ordered card takes precedence and uses up no random number. Otherwise the card comes from
    // the whole deck, so it may well lie in somebody's hand.
    const card = order.adventure ?? deck[Math.floor(hand.random() * deck.length)]!;
    multiplier = multiplierOf(card);
    hand.tell(message('pb.RunfastAdventureAck', { card, multiplier }));
    hand.busy(ADVENTURE_MS);
  }
  const end = yield* playOut(hand, hands, starter, rules);
  // Here hands still holds the deal, since playOut works on its own list. It serves just to count
  // seats; what they have left is in end.
  const closed = hands.filter((_, seat) => isClosed(end, seat)).length;
  // What is kept is the starter, not the winner, so rotation goes on by seat whoever wins.
  return {
    over: score(hand, end, multiplier, rules),
    kept: starter,
    // The winner's tally gains a win, plus guan for exactly one closed seat or double for two,
    // never both. Other seats keep theirs unchanged.
    tally: (seat, before) =>
      seat === end.last.seat
        ? addTo(before, { win: 1, guan: Number(closed === 1), double: Number(closed === 2) })
        : before,
  };
}

/** Between hands the table remembers who had the opening lead. */
export const runfastGame = (rules: RunfastRules): Game<RunfastOrder, number> => ({
  seats: SEATS,
  requests: ['pb.RunfastPlayReq'],
  play: (hand, order, lastStarter) => play(hand, order, lastStarter, rules),
});
