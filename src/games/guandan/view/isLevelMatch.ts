import { fdSystem } from '../../../hall/rooms/FdSystem';
import type { GuandanData } from '../state/GuandanData';

/** The teams of a friend room may play for levels instead of scores. */
export const isLevelMatch = (table: GuandanData): boolean =>
  fdSystem.isFdTable() && table.getUpgradeMode() === 1;
