import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import type { TableRecord } from './TableRecord';

/** The record of the table that the player sits at, for the views of a mahjong table. */
export const mahjongData = (): TableRecord | null =>
  (gameSystemMgr.curGameSystem?.gameData as TableRecord | null | undefined) ?? null;

/** Where an event of the game has just come, so that there is one. */
export function tableData(): TableRecord {
  const data = mahjongData();
  if (!data) throw new Error('there is no mahjong table');
  return data;
}
