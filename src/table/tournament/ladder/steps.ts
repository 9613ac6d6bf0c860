import { clamp } from 'es-toolkit';
import type { StageInfo } from '../../../net/records/stage';

export enum EMatchStateType {
  /** Out. */
  eMST_WeedOut = 1,
  /** Through to the next round. */
  eMST_Rise = 2,
  /** Other tables still play. */
  eMST_Wait = 3,
}

export interface Step {
  /** "第2轮"; empty for the last round and for one that only seeds. */
  title: string;
  players: number;
  /** No more players than a table has seats. */
  isFinal: boolean;
}

export const toMatchState = (result: number): EMatchStateType =>
  ({ 1: EMatchStateType.eMST_Rise, 3: EMatchStateType.eMST_WeedOut })[result] ?? EMatchStateType.eMST_Wait;

/** A knockout at the beginning only seeds the players and counts as no round. */
const seeds = ({ rounds }: StageInfo): number => (rounds[0]?.format === 'knockout' ? 1 : 0);

/** The present round and up to three that follow; null where the last one has nothing above it. */
export function stepsOf(stage: StageInfo, tableSize: number): (Step | null)[] {
  const { rounds } = stage;
  if (rounds.length === 0) return [];
  const current = clamp(stage.round, 0, rounds.length - 1);
  return Array.from({ length: clamp(rounds.length - current, 2, 4) }, (_, i) => {
    const round = rounds[current + i];
    if (!round) return null;
    const number = current + i + 1 - seeds(stage);
    const isFinal = round.count > 0 && round.count <= tableSize;
    return { title: isFinal || number === 0 ? '' : `第${number}轮`, players: round.count, isFinal };
  });
}

export function countRounds(stage: StageInfo): string {
  const count = stage.rounds.length - seeds(stage);
  return count > 0 ? `共${count}轮` : '';
}
