/*
 * Lays out the long deal: the shared mask, an inactive spine node, an empty parent for the tiles
 * and the light. The item's prefab is listed too, as FanPai17View takes it from the asset manager
 * without loading it.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { Spine } from '../../../../ui/skeletons/Spine';
import { FanPai17View } from './FanPai17View';
import fanpaiItem from './fanpaiItem.prefab';
import { mask } from './fanpaiview.prefab';

export default prefab(
  'fanpai17view',
  {},
  [comp(FanPai17View)],
  [
    mask,
    node('fanpai_spine', { active: false }, [skeleton(), comp(Spine)]),
    // Where the table's tiles are counted from.
    node('fanpaiNode', { x: -640, y: -360 }),
    node('saoguang', { active: false }, [skeleton(), comp(Spine)]),
  ],
  [fanpaiItem],
);
