import { range } from 'es-toolkit';
import {
  FLOW_TYPE_ANGANG,
  FLOW_TYPE_BUGANG,
  FLOW_TYPE_HU,
  FLOW_TYPE_ZHIGANG,
  GangType,
} from '../../../src/core/defs/MahjongDef';
import { type Message, message } from '../../wire/messages';
import { withoutCards } from '../deal';
import type { Hand } from '../Game';
import type { Player } from './Player';

/** How a hand ended. */
export interface End {
  players: readonly Player[];
  /** Everybody's score before the hand. */
  before: readonly number[];
  banker: number;
  /** -1 when the wall was empty first. */
  winner: number;
  /** Who gave the tile; -1 for a drawn one. */
  from: number;
  tile: number;
}

/** Points from each of the others for a drawn tile, and from whoever gave it. */
const DRAWN = 2;
const GIVEN = 3;
const PLAIN = 0;
const SELF_DRAWN = 2;
const WIN_MS = 1500;

/** Each of the others pays for a gang, and twice for a concealed one. */
const gangs: Readonly<Record<number, { reason: number; points: number }>> = {
  [GangType.GANG_TYPE_AN]: { reason: FLOW_TYPE_ANGANG, points: 2 },
  [GangType.GANG_TYPE_BU]: { reason: FLOW_TYPE_BUGANG, points: 1 },
  [GangType.GANG_TYPE_ZHI]: { reason: FLOW_TYPE_ZHIGANG, points: 1 },
};

export function payGang(hand: Hand, seat: number, tile: number, type: GangType): void {
  const { reason, points } = gangs[type]!;
  const payers = range(hand.scores.length).filter((other) => other !== seat);
  const scores = hand.settle(payers.map((from) => ({ from, to: seat, coins: points * hand.base })));
  const change = { score_reason: reason, scores, tile, pao_seat: -1, hu_data: [] };
  hand.tell(message('pbmj.MJScoreChangeAck', change));
}

/** Tells who has won what, and gives the message that lays all hands open. */
export function score(hand: Hand, { players, before, winner, from, tile }: End): Message {
  const hands = players.map(({ tiles }) => [...tiles]);
  if (winner >= 0) {
    const { hasCalled, tiles } = players[winner]!;
    const multi = hasCalled ? 2 : 1;
    const isDrawn = from < 0;
    // The winning tile lies last.
    hands[winner] = [...(isDrawn ? withoutCards(tiles, [tile]) : tiles), tile];
    const hu_data = [
      { seat: winner, gen: 0, multi, hu_types: [isDrawn ? SELF_DRAWN : PLAIN], tiles: hands[winner]! },
    ];
    hand.tell(message('pbmj.MJHuAck', { pao_seat: from, tile, hu_data }));
    const payers = isDrawn ? range(players.length).filter((seat) => seat !== winner) : [from];
    const coins = (isDrawn ? DRAWN : GIVEN) * multi * hand.base;
    const scores = hand.settle(payers.map((payer) => ({ from: payer, to: winner, coins })));
    const change = { score_reason: FLOW_TYPE_HU, scores, tile, pao_seat: from, hu_data };
    hand.tell(message('pbmj.MJScoreChangeAck', change));
    hand.busy(WIN_MS);
  }
  return message('pbmj.MJResultAck', {
    liuju: winner < 0,
    player_results: hand.scores.map((score, seat) => ({
      seat,
      cur_score: String(score),
      win_score: String(score - before[seat]!),
      tiles: hands[seat]!,
    })),
  });
}
