import { label } from '../../../../engine/label';
import { comp, node } from '../../../../engine/prefab';
import { insideNotch } from '../../../../ui/adapt/AdaptArea';
import { ink } from '../../../../ui/ink';
import { FdTotalResultView } from './FdTotalResultView';
import { endPrefab } from './resultNodes';
import { totalRows } from './totals';

export default endPrefab('fdTotalResultView', comp(FdTotalResultView), 'btnBack', [
  node('gameDesc', { y: 324, anchorX: 0, color: ink.cream }, [
    label({ fontSize: 28, bold: true }),
    ...insideNotch({ left: 106 }),
  ]),
  ...totalRows('nodeItem'),
]);
