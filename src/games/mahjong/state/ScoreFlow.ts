import type { Side } from '../../../core/defs/MahjongDef';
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
