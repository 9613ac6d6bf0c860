import { userMatch } from '../../../net/records/UserMatch';
import type { GuandanData } from '../state/GuandanData';

/** The teams of a friend room may play for levels instead of scores. */
export const isLevelMatch = (table: GuandanData): boolean =>
  userMatch.isFdTable && table.getUpgradeMode() === 1;
