/*
 * Lays out the page of doors as an empty grid, which WelfareFreeCoinView fills with copies of the
 * item prefab named here.
 */
import { asset, comp, holder, node, prefab } from '../../../engine/prefab';
import { layout } from '../../../engine/widgets/Layout';
import { getFreeCoinSubActivities } from '../ActivityCfg';
import { WelfareFreeCoinView } from './WelfareFreeCoinView';

const size = { width: 1000, height: 600 };

/**
 * The grid must count scale, since fitDoors shrinks the doors by scale and leaves their size
 * alone.
 */
export default prefab(
  'welfare_free_coin',
  size,
  [
    comp(WelfareFreeCoinView, {
      welfareFreeCoinItemPrefab: asset('prefab', 'welfare_free_coin_item_new.prefab'),
    }),
  ],
  [
    holder('content', size, [
      node('act', { width: 940, height: 520, y: -10 }, [
        layout({ type: 'grid', spacingX: 20, spacingY: 20, countsScale: true }),
      ]),
    ]),
  ],
  getFreeCoinSubActivities().map(({ iconPath }) => iconPath),
);
