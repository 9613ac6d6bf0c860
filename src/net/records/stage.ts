import { clamp } from 'es-toolkit';
import type { stageInfoSchema, tourneyRoundSchema } from '../replies/match';
import type { ValueOf } from '../replies/notation';

/** The player's place in the current stage of a tournament. */
export type StageInfo = ValueOf<typeof stageInfoSchema>;
export type TourneyRound = ValueOf<typeof tourneyRoundSchema>;

/** How the server says that a stage went for the player. Other codes wait for a table. */
export enum StageOutcome {
  Advanced = 1,
  Pending = 2,
  Eliminated = 3,
  /** No opponents this round. */
  Bye = 4,
  Silent = 5,
  Assembling = 6,
}

type MaybeStage = Partial<StageInfo> | null | undefined;

/** The current round, or the one at the index; a wrong index gives the nearest. */
export function getStageRound(stage: MaybeStage, index = stage?.round ?? 0): TourneyRound | undefined {
  const rounds = stage?.rounds ?? [];
  return rounds[clamp(index, 0, Math.max(0, rounds.length - 1))];
}

/** "swiss", "fix_score", "knockout" or "". */
export const getStageFormat = (stage: MaybeStage): string => getStageRound(stage)?.format ?? '';

/** How many players each round has. @others */
export const getStageDisplayCounts = (stage: MaybeStage): number[] =>
  (stage?.rounds ?? []).map((round) => round.count ?? 0);
