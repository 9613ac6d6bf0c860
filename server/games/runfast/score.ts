/*
 * Settles a finished hand and builds the message that ends it. Each loser owes the winner for the
 * cards still held, twice as much when closed, and the transfers go through `hand.settle`. When a
 * culprit is found, that seat pays every loser's share. Bomb scores come ready with the end of the
 * hand and are added in the results alone, not in the settlement.
 */
import { range } from 'es-toolkit';
import { CardCodec } from '../../../src/cards/CardCodec';
import { RunfastOverType } from '../../../src/games/runfast/rules/RunfastDef';
import { RunfastProtoCardType } from '../../../src/games/runfast/rules/RunfastProtoCardType';
import { type Message, message } from '../../wire/messages';
import type { Hand } from '../Game';
import type { RunfastEnd } from './playing';
import type { RunfastRules } from './rules';

/** Never played, or had the opening lead and not another play. */
export const isClosed = ({ plays, starter, last }: RunfastEnd, seat: number): boolean =>
  seat !== last.seat && (plays[seat] === 0 || (seat === starter && plays[seat] === 1));

/** The seat that let the winner go out with a single although it held a card to stop it; -1 for none. */
function findCulprit({ hands, last, wasLead }: RunfastEnd): number {
  // A lead had nothing before it to stop, so the search needs a single that answered another play.
  if (wasLead || last.type !== RunfastProtoCardType.SINGLE) return -1;
  // Adding the length first keeps the remainder from going negative: with three hands, winner 0
  // gives seat 2.
  const before = (last.seat + hands.length - 1) % hands.length;
  const winning = CardCodec.point(last.cards[0]!);
  // The hand is the one left at the end, and a card of equal point counts as well.
  return hands[before]!.some((card) => CardCodec.point(card) >= winning) ? before : -1;
}

/** The losers pay for the cards that they hold. */
export function score(hand: Hand, end: RunfastEnd, multiplier: number, rules: RunfastRules): Message {
  const { hands, bombScores } = end;
  const winner = end.last.seat;
  const culprit = findCulprit(end);
  const losers = range(hands.length).filter((seat) => seat !== winner);
  const won = hand.settle(
    losers.map((seat) => {
      const left = hands[seat]!.length;
      // With `singleLose` on, one card left costs nothing, closed or not.
      const cards = rules.singleLose && left === 1 ? 0 : left;
      // Five cards, closed, multiplier 2 and base 10 make 5 * 2 * 2 * 10 = 200 coins.
      const coins = cards * (isClosed(end, seat) ? 2 : 1) * multiplier * hand.base;
      return { from: culprit < 0 ? seat : culprit, to: winner, coins };
    }),
  );
  return message('pb.RunfastGameOverAck', {
    over_type: RunfastOverType.Normal,
    adventure_multiplier: multiplier,
    winner_seat: winner,
    results: hand.scores.map((score, seat) => ({
      seat,
      win_scores: won[seat]! + bombScores[seat]!,
      cur_scores: score,
      cards: hands[seat]!,
      remain_count: hands[seat]!.length,
      closed: isClosed(end, seat),
      bao_pei: seat === culprit,
      settle_scores: won[seat]!,
    })),
  });
}
