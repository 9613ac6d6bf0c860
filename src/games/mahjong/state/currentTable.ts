import { gameSystemMgr } from '../../../net/systems/GameSystemManager';
import type { MahjongData } from './MahjongData';

/** The record of the table that the player sits at, for the views of a mahjong table. */
export const mahjongData = (): MahjongData | null =>
  (gameSystemMgr.curGameSystem?.gameData as MahjongData | null | undefined) ?? null;
