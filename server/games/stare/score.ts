/*
 * Settles a finished hand of Stare. The turned cards may add a treasure, whose multiplier joins
 * those of the start and the bombs. The losers then pay for the cards left, or the culprit pays
 * for both, and the result goes back as the last message for the caller to send.
 */
import { range } from 'es-toolkit';
import { StareOverType } from '../../../src/games/stare/rules/StareDef';
import {
  STARE_TREASURE_MULTIPLIER,
  StareTreasureType,
} from '../../../src/games/stare/rules/StareProtoCardType';
import { type Message, message } from '../../wire/messages';
import type { Hand } from '../Game';
import type { StareEnd } from './playing';
import type { StareRules } from './rules';
import { findTreasure } from './treasure';

/** Never played; the banker's first lead doesn't count. */
const isClosed = ({ plays, banker }: StareEnd, seat: number): boolean =>
  plays[seat]! <= (seat === banker ? 1 : 0);

/** The losers pay for the cards that they hold. `turned` are the cards that may be a treasure. */
export function score(
  hand: Hand,
  end: StareEnd,
  startMultiplier: number,
  turned: readonly number[],
  rules: StareRules,
): Message {
  const { hands, winner, bombMultiplier, culprit } = end;
  // Near its end the wall may hold fewer than five cards, and then there is no treasure.
  const canBeTreasure = rules.treasure === 1 && turned.length === 5;
  const treasure = canBeTreasure ? findTreasure(turned) : StareTreasureType.NONE;
  const treasureMultiplier = STARE_TREASURE_MULTIPLIER[treasure]!;
  // Told here, so it reaches the players before the end of the game, which is merely returned.
  if (treasure) {
    hand.tell(
      message('pb.SZTreasureAck', {
        cards: [...turned],
        treasure_type: treasure,
        multiplier: treasureMultiplier,
      }),
    );
  }
  const product = startMultiplier * bombMultiplier * treasureMultiplier;
  // Zero is falsy and makes the product its own limit. A product of 2 * 4 * 10 = 80 stays 80
  // without a limit and becomes 8 with a limit of 8.
  const multiplier = Math.min(product, rules.maxMultiplier || product);
  const losers = range(hands.length).filter((seat) => seat !== winner);
  const won = hand.settle(
    losers.map((seat) => {
      const coins = hands[seat]!.length * (isClosed(end, seat) ? 2 : 1) * multiplier * hand.base;
      const from = culprit < 0 ? seat : culprit;
      // The cap works on each loser's share: with a cap of 100, 160 coins become 100 and 60 stay
      // 60. A cap of 0 leaves the share as it is.
      return { from, to: winner, coins: Math.min(coins, rules.scoreCap || coins) };
    }),
  );
  // `closed` leaves out the winner explicitly, because a banker who goes out with the first lead
  // has played once and would pass `isClosed`.
  return message('pb.SZGameOverAck', {
    over_type: StareOverType.Normal,
    round_multiplier: startMultiplier,
    bomb_multiplier: bombMultiplier,
    treasure_multiplier: treasureMultiplier,
    treasure_type: treasure,
    winner_seat: winner,
    results: hand.scores.map((score, seat) => ({
      seat,
      win_scores: won[seat]!,
      cur_scores: score,
      cards: hands[seat]!,
      remain_count: hands[seat]!.length,
      closed: seat !== winner && isClosed(end, seat),
    })),
  });
}
