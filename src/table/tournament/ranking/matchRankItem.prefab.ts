/*
 * Builds one row of the ranking list. The background is 64 high in a row of 70, which leaves a gap
 * although the list adds no spacing.
 */
import { comp, node, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { ink } from '../../../ui/ink';
import { MatchRankItem } from './MatchRankItem';
import { rankLine } from './rankLine';

export default prefab(
  'matchRankItem',
  { width: 880, height: 70 },
  [comp(MatchRankItem)],
  [
    node('bg', { width: 880, height: 64 }, [sprite('ui_row.png', { type: 'sliced' })]),
    ...rankLine(ink.brown),
  ],
);
