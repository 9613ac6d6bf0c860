import { CardPoint } from '../../../src/cards/CardCodec';
import { shuffled } from '../../../src/cards/deck';
import { guandanDeck } from '../../../src/games/guandan/rules/deck';
import { GuandanHandCardNum } from '../../../src/games/guandan/rules/GuandanDef';
import { ruleString } from '../../../src/hall/rooms/rules/GameRule';
import { guandanRule } from '../../../src/hall/rooms/rules/guandanRule';
import { message } from '../../wire/messages';
import { dealHands } from '../deal';
import { addTo, type Game, type Hand, type HandOrder, type Story } from '../Game';
import { finishHand, firstHand, type GuandanMatch, levelOf, teamOf } from './levels';
import { playOut } from './playing';
import { type GuandanRules, UpgradeMode } from './rules';
import { score } from './score';
import { payTribute } from './tribute';

export interface GuandanOrder extends HandOrder {
  /** The level of this hand, from 0 for the two to 12 for the ace. */
  rank?: number;
  /** The levels of both teams; the winner of the last hand gives that of this one. */
  ranks?: readonly [number, number];
  /** The seats in the order in which they went out in the last hand. Tribute follows from it. */
  places?: readonly number[];
  /** Who leads when no tribute decides it. */
  banker?: number;
}

const SEATS = 4;
const DEAL_MS = 2600;

function* play(
  hand: Hand,
  order: GuandanOrder,
  kept: GuandanMatch = firstHand,
  rules: GuandanRules,
): Story<GuandanMatch> {
  const match = { ...kept, places: order.places ?? kept.places, ranks: order.ranks ?? kept.ranks };
  const isRandom = rules.upgradeMode === UpgradeMode.Random;
  const rank = order.rank ?? (isRandom ? Math.floor(hand.random() * (CardPoint.A + 1)) : levelOf(match));
  const { hands } = dealHands(shuffled(guandanDeck, hand.random), SEATS, [GuandanHandCardNum], order.hands);
  const banker = order.banker ?? match.places[0] ?? Math.floor(hand.random() * SEATS);
  hand.start(
    message('pb.GuandanGameStartAck', {
      property: ruleString(guandanRule, rules),
      scores: hand.scores,
      banker,
      current_rank: rank,
      team1_rank: match.ranks[0],
      team2_rank: match.ranks[1],
      multiple: 1,
    }),
  );
  hands.forEach((cards, seat) => {
    hand.tell(message('pb.GuandanDealAck', { seat, hand_cards: [...cards] }), seat);
  });
  hand.busy(DEAL_MS);

  const owesTribute = rules.contribute === 1 && match.places.length > 0;
  const starter = owesTribute ? yield* payTribute(hand, hands, match.places, rank, rules) : banker;
  const { places, multiple } = yield* playOut(hand, hands, starter, rank, rules);
  const outcome = finishHand(match, places, rules);
  const { winner, ranks, isLast, next } = outcome;
  return {
    over: score(hand, hands, outcome, multiple),
    kept: next,
    isLast,
    tally: (seat, before) => {
      const team = teamOf(seat);
      const counts = { win: Number(team === winner), headwin: Number(seat === places[0]) };
      return {
        ...addTo(before, counts),
        team: team + 1,
        rank: ranks[team],
        maxrank: Math.max(before.maxrank ?? 0, ranks[team]),
        passa: Number(isLast && team === winner),
      };
    },
  };
}

/** Between hands the table remembers the levels and who went out in which order. */
export const guandanGame = (rules: GuandanRules): Game<GuandanOrder, GuandanMatch> => ({
  seats: SEATS,
  hasTeams: true,
  requests: ['pb.GuandanContributeReq', 'pb.GuandanReturnReq', 'pb.GuandanPlayReq'],
  play: (hand, order, kept) => play(hand, order, kept, rules),
});
