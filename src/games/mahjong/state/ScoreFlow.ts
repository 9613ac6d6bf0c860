import { FLOW_TYPE_HU, type Side } from '../../../core/defs/MahjongDef';
import type { Reply } from '../../../net/replies/Schema';

/** What a winner has won with. */
export type HuData = Reply<'pbmj.MJHuAck'>['hu_data'][number];

/** Why a player's score has changed. */
export interface ScoreFlow {
  /** One of the `FLOW_TYPE_` numbers. */
  score_reason: number;
  score: number;
  tile: number;
  /** -1 for a win on a drawn tile. */
  pao_seat: number;
  /** Somebody has won by it. */
  ismultpao: boolean;
  /** The others whom it concerns. */
  side: Side[];
  hu_info: HuData | null;
}

/** Why each player's score has changed, by seat. */
export function flowsOf(
  { score_reason, scores, tile, pao_seat, hu_data }: Reply<'pbmj.MJScoreChangeAck'>,
  sideOf: (seat: number) => Side,
): ScoreFlow[][] {
  const isWin = score_reason === FLOW_TYPE_HU;
  const ismultpao = hu_data.length > 0;
  return scores.map((whole, seat) => {
    const flow = (others: number[], hu_info: HuData | null = null, score = whole): ScoreFlow => ({
      score_reason,
      score,
      tile,
      pao_seat,
      ismultpao,
      side: others.map(sideOf),
      hu_info,
    });
    if (!whole) return [];
    if (isWin && pao_seat === seat) return hu_data.map((hu) => flow([hu.seat], hu, -scores[hu.seat]!));
    if (isWin && pao_seat !== -1) {
      const own = hu_data.find((hu) => hu.seat === seat);
      return own ? [flow([pao_seat], own)] : [];
    }
    const others = [...scores.keys()].filter((other) => scores[other]! * whole < 0);
    return [flow(others, isWin ? hu_data[0] : null)];
  });
}
