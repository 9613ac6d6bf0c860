import { type Message, message } from '../../wire/messages';
import type { Hand } from '../Game';
import { type Outcome, teamOf } from './levels';

/** What one level of a rise is worth to each winner. */
const LEVEL_POINTS = 10;

const NORMAL = 1;

/** Each loser pays the next seat, which is a winner's. */
export function score(hand: Hand, hands: readonly number[][], outcome: Outcome, multiple: number): Message {
  const { winner, rise, ranks } = outcome;
  const losers = [...hands.keys()].filter((seat) => teamOf(seat) !== winner);
  const coins = LEVEL_POINTS * rise * multiple * hand.base;
  const won = hand.settle(losers.map((from) => ({ from, to: (from + 1) % hands.length, coins })));
  return message('pb.GuandanGameOverAck', {
    over_type: NORMAL,
    winner_team: winner + 1,
    upgrades: hands.map((_, seat) => (teamOf(seat) === winner ? rise : 0)),
    new_rank: ranks[winner],
    team1_rank: ranks[0],
    team2_rank: ranks[1],
    multiple,
    results: hand.scores.map((score, seat) => ({
      seat,
      win_scores: won[seat]!,
      cur_scores: score,
      cards: hands[seat]!,
    })),
  });
}
