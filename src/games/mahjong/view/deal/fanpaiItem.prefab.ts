/*
 * One tile of the long deal: a skeleton that stays hidden until FanPaiItem plays it, and an
 * inactive one that lends the faces.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { Spine } from '../../../../ui/skeletons/Spine';
import { FanPaiItem } from './FanPaiItem';

export default prefab(
  'fanpaiItem',
  {},
  [comp(FanPaiItem)],
  [
    node('fanpai_spine', { active: false }, [skeleton(), comp(Spine)]),
    node('tiletexture_spine', { active: false }, [skeleton('mahjong_faces.json')]),
  ],
);
