/*
 * Builds the plain mahjong result screen: one line in the bar and the rows of totals, without
 * buttons to share it.
 */
import { comp } from '../../../../engine/prefab';
import { ink } from '../../../../ui/ink';
import { FdTotalResultView } from './FdTotalResultView';
import { endPrefab, note } from './resultNodes';
import { totalRows } from './totals';

export default endPrefab('fdTotalResultView', comp(FdTotalResultView), 'btnBack', [
  note('gameDesc', 106, 324, 28, ink.cream),
  ...totalRows('nodeItem'),
]);
