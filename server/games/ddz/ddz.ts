/*
 * Runs one three-seat hand from deal to settlement as a generator, passing control to the auction,
 * the doubling round and the play in turn. When no call is above zero the cards are dealt again;
 * otherwise playAs settles who is landlord, plays the hand out and scores it. One Playing object
 * carries the state of that last part: playOut changes it, then the score, the tally and the kept
 * pile are read from it. The kept pile comes back as lastPile in the next hand.
 */
import { range } from 'es-toolkit';
import { CardCodec } from '../../../src/cards/CardCodec';
import { type Random, shuffled } from '../../../src/cards/deck';
import { ddzDeck } from '../../../src/games/ddz/rules/deck';
import { ddzRule } from '../../../src/hall/rooms/rules/ddzRule';
import { ruleString } from '../../../src/hall/rooms/rules/GameRule';
import { message } from '../../wire/messages';
import { dealHands, withoutCards } from '../deal';
import { addTo, type Game, type Hand, type HandOrder, type Story } from '../Game';
import { auction, doubling } from './bidding';
import { type Playing, playOut } from './playing';
import type { DdzRules } from './rules';
import { drawnHand, score } from './score';

export interface DdzOrder extends HandOrder {
  /** The cards at the bottom, or some of them. */
  bottom?: readonly number[];
  /** Who is asked for a call first. */
  firstCall?: number;
}

const SEATS = 3;
/** Deals in a row that nobody wants to play. */
const MOST_DEALS = 3;
const DEAL_MS = 1900;

const sortedDeck = CardCodec.sortHand(ddzDeck);

/**
 * Only the starting point changes: a b c d e cut at 2 becomes c d e a b. A cut at 0 leaves the
 * pile as it was.
 */
function cut(deck: readonly number[], random: Random): number[] {
  const at = Math.floor(random() * deck.length);
  return [...deck.slice(at), ...deck.slice(0, at)];
}

/** From a pile that is only cut, in packets, or from a shuffled deck. */
function deal(hand: Hand, { hands: ordered, bottom: wanted = [] }: DdzOrder, pile: readonly number[] | null) {
  const deck = pile ? cut(pile, hand.random) : shuffled(ddzDeck, hand.random);
  const steps = pile ? [6, 12, 17] : [17];
  // Wanted bottom cards leave the deck before the deal, so no seat can draw them, and withoutCards
  // throws if one is not there. Whatever remains after 17 a seat joins them at the bottom.
  const { hands, rest } = dealHands(withoutCards(deck, wanted), SEATS, steps, ordered);
  return { hands, bottom: [...wanted, ...rest] };
}

function* play(
  hand: Hand,
  order: DdzOrder,
  lastPile: readonly number[] | undefined,
  rules: DdzRules,
): Story<readonly number[]> {
  let pile = lastPile ?? sortedDeck;
  let unwanted: number[][] = [];
  for (let deals = 0; deals < MOST_DEALS; deals++) {
    const { hands, bottom } = deal(hand, order, rules.playMode ? pile : null);
    hand.start(message('pb.DdzGameStartAck', { property: ruleString(ddzRule, rules), scores: hand.scores }));
    hands.forEach((cards, seat) => {
      hand.tell(message('pb.DdzDealAck', { seat, hand_cards: cards }), seat);
    });
    hand.busy(DEAL_MS);

    const first = order.firstCall ?? Math.floor(hand.random() * SEATS);
    const calls = yield* auction(hand, hands, first, rules.callTime);
    const best = Math.max(...calls);
    if (best > 0) return yield* playAs(hand, hands, bottom, calls, rules);
    // With playMode set, the next deal cuts exactly these cards, still lying hand by hand; without
    // it the pile is ignored and a deck is shuffled anew.
    pile = [...hands.flat(), ...bottom];
    unwanted = hands;
  }
  return { over: drawnHand(hand, unwanted), kept: pile, tally: (_, before) => before };
}

/** From the landlord's bottom cards to the scores. */
function* playAs(
  hand: Hand,
  hands: readonly number[][],
  bottom: readonly number[],
  calls: readonly number[],
  rules: DdzRules,
): Story<readonly number[]> {
  const call = Math.max(...calls);
  const lord = calls.indexOf(call);
  hand.tell(message('pb.DdzLandlordAck', { lord_seat: lord, call_score: call, multiplier: call }));
  hand.tell(message('pb.DdzBottomAck', { bottom_cards: [...bottom] }));
  // Without allowDouble only seats that called 0 are asked: calls of 0, 3, 1 leave seat 0 alone.
  const doublers = range(SEATS).filter((seat) => rules.allowDouble || calls[seat] === 0);
  const doubled = yield* doubling(hand, hands, doublers);

  const playing: Playing = {
    hands: hands.with(lord, [...hands[lord]!, ...bottom]),
    lord,
    multiplier: call,
    plays: hands.map(() => 0),
    pile: [],
  };
  yield* playOut(hand, playing, rules);
  const over = score(hand, playing, doubled, rules);
  return {
    over,
    kept: [...playing.pile, ...playing.hands.flat()],
    // Relies on playing as the finished hand left it, where an empty landlord hand means a win. If
    // the landlord lost, a farmer compares false with false and gets farmerwin 1, while the
    // landlord gets landlordwin 0.
    tally: (seat, before) => {
      const role = seat === lord ? 'landlord' : 'farmer';
      const hasLordWon = playing.hands[lord]!.length === 0;
      return addTo(before, { [role]: 1, [`${role}win`]: Number(hasLordWon === (seat === lord)) });
    },
  };
}

/** Between hands the table keeps the cards as they were left lying. */
export const ddzGame = (rules: DdzRules): Game<DdzOrder, readonly number[]> => ({
  seats: SEATS,
  requests: ['pb.DdzCallReq', 'pb.DdzDoubleReq', 'pb.DdzPlayReq'],
  play: (hand, order, lastPile) => play(hand, order, lastPile, rules),
});
