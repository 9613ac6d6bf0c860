/*
 * Settles what the last hand's order of going out costs before the next one is played.
 * `payTribute` first looks for a resistance, then collects the tributes, moves them, collects a
 * card in return for each and moves those too. Both rounds of questions go through `askForCards`,
 * and `give` changes the shared `hands` only once a round is complete. The result is the seat that
 * leads.
 */
import { countBy } from 'es-toolkit';
import { CardCodec, CardPoint } from '../../../src/cards/CardCodec';
import { GuandanCardAdapter } from '../../../src/games/guandan/rules/GuandanCardAdapter';
import type { GUANDAN_CARD_RANK as Rank } from '../../../src/games/guandan/rules/GuandanCardDefine';
import { getSinglePatternRank } from '../../../src/games/guandan/rules/kinds';
import { message } from '../../wire/messages';
import type { Hand, Part } from '../Game';
import { askAll } from '../Question';
import { chooseReturn, chooseTribute } from './bot';
import { isLegalReturn, isLegalTribute } from './judge';
import { partnerOf } from './levels';
import type { GuandanRules } from './rules';

/** How long clients show a resistance, a card on its way, and the hands after the last one. */
const RESISTANCE_MS = 1500;
const FLIGHT_MS = 800;
const LAST_RETURN_MS = 5000;
/**
 * Both copies have the same number, so they can be counted but not told apart.
 */
const BIG_JOKER = CardCodec.encode(CardCodec.SUIT_JOKER, CardPoint.JokerBig);

interface Gift {
  from_seat: number;
  to_seat: number;
  card: number;
}

const strengthOf = (card: number, rank: Rank) =>
  getSinglePatternRank(GuandanCardAdapter.toGuanDanCard(card, rank).getActualRank(), rank);

/**
 * Changes the hands in place. The giver must hold the card: for a missing one `indexOf` gives -1,
 * and `splice` would take the last card instead.
 */
function give(hands: readonly number[][], gifts: readonly Gift[]): void {
  for (const { from_seat, to_seat, card } of gifts) {
    hands[from_seat]!.splice(hands[from_seat]!.indexOf(card), 1);
    hands[to_seat]!.push(card);
  }
}

/** Asks each seat for a card, and shows it as soon as it's chosen. */
function* askForCards(
  hand: Hand,
  kind: 'Contribute' | 'Return',
  seats: readonly number[],
  seconds: number,
  isLegal: (seat: number, card: number) => boolean,
  choose: (seat: number) => number,
): Part<number[]> {
  return yield* askAll<number>({
    seats,
    seconds,
    isAskedOnce: true,
    message: (asked, left) => message(`pb.Guandan${kind}RequestAck`, { seats: left, ...asked }),
    request: `pb.Guandan${kind}Req`,
    read: (sent, seat) => (isLegal(seat, sent.number('card')) ? sent.number('card') : null),
    bot: (seat) => ({ card: choose(seat) }),
    // Who runs out of time gives what a bot would have chosen for him.
    late: (seat) => ({ card: choose(seat) }),
    heard: (seat, card) => {
      hand.tell(message(`pb.Guandan${kind}Ack`, { seat, card }));
      hand.busy(FLIGHT_MS);
    },
  });
}

/** The losers of the last hand pay the winners, unless they hold both big jokers. Gives who leads. */
export function* payTribute(
  hand: Hand,
  hands: readonly number[][],
  places: readonly number[],
  rank: Rank,
  rules: GuandanRules,
): Part<number> {
  const [first, second, third, last] = places as [number, number, number, number];
  // After 0, 2, 1, 3 both 1 and 3 pay; after 0, 1, 3, 2 only seat 2 does, though it pays its own
  // partner.
  const payers = second === partnerOf(first) ? [third, last] : [last];
  // The jokers of all payers count together: both in one hand, or one in each of two.
  const jokers = payers.flatMap((seat) => hands[seat]!.filter((card) => card === BIG_JOKER));
  if (jokers.length === 2) {
    const resisting = payers.filter((seat) => countBy(hands[seat]!, String)[BIG_JOKER]);
    hand.tell(message('pb.GuandanAntiContributeAck', { seats: resisting }));
    hand.busy(RESISTANCE_MS);
    return first;
  }

  const paid = yield* askForCards(
    hand,
    'Contribute',
    payers,
    rules.contributeTime,
    (seat, card) => isLegalTribute(hands[seat]!, card, rank),
    (seat) => chooseTribute(hands[seat]!, rank),
  );
  // The stronger card goes to the first seat, the other to the second. With equal cards the sort
  // keeps the order of the payers, so the third seat pays the first.
  const tributes = payers
    .map((from_seat, index) => ({ from_seat, card: paid[index]! }))
    .sort((a, b) => strengthOf(b.card, rank) - strengthOf(a.card, rank))
    .map((tribute, index) => ({ ...tribute, to_seat: [first, second][index]! }));
  hand.tell(message('pb.GuandanContributeResultAck', { items: tributes }));
  give(hands, tributes);

  const receivers = tributes.map(({ to_seat }) => to_seat);
  // Asked after the tributes have moved, so a receiver chooses from a hand that includes the card
  // he was given.
  const returned = yield* askForCards(
    hand,
    'Return',
    receivers,
    rules.returnTime,
    (seat, card) =>
      // Next to impossible: a hand without a low card returns any.
      isLegalReturn(hands[seat]!, card, rank) || chooseReturn(hands[seat]!, rank) === card,
    (seat) => chooseReturn(hands[seat]!, rank),
  );
  // The answers follow `receivers`, which has the order of `tributes`, so one index pairs each
  // return with its payer.
  const returns = tributes.map(({ from_seat, to_seat }, index) => ({
    from_seat: to_seat,
    to_seat: from_seat,
    card: returned[index]!,
  }));
  hand.tell(message('pb.GuandanReturnResultAck', { items: returns }));
  give(hands, returns);
  hand.busy(LAST_RETURN_MS);
  // Tributes are sorted by strength, so the payer of the strongest card leads.
  return tributes[0]!.from_seat;
}
