/*
 * Lays out the short deal: a mask, one skeleton for the whole hand and an inactive one that lends
 * the faces. The long deal uses the same mask, which DealView finds by name.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { inputBlocker } from '../../../../engine/widgets/InputBlocker';
import { Spine } from '../../../../ui/skeletons/Spine';
import { FanPaiView } from './FanPaiView';

/** Wider than any window. */
export const mask = node('mask', { width: 3000, height: 2000 }, [inputBlocker()]);

export default prefab(
  'fanpaiview',
  { y: -309 },
  [comp(FanPaiView)],
  [
    mask,
    node('fanpai_spine', { active: false }, [skeleton(), comp(Spine)]),
    node('tiletexture_spine', { active: false }, [skeleton('mahjong_faces.json')]),
  ],
);
