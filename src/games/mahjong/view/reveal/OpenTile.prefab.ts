/*
 * Builds one tile of 90 by 122 from a light, the turning skeleton, the faces and a dimming mask.
 * All four start hidden, and the tile's code switches them on by name, so the names have to match.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { sprite } from '../../../../engine/sprite';
import { Spine } from '../../../../ui/skeletons/Spine';
import { OpenTileView } from './OpenTileView';

const size = { width: 90, height: 122 };

export default prefab(
  'OpenTile',
  size,
  [comp(OpenTileView)],
  [
    node('light', { ...size, active: false }, [sprite('reveal_light.png', { sizeMode: 'raw' })]),
    node('fanpai_spine', { active: false }, [skeleton(), comp(Spine)]),
    node('tiletexture_spine', { active: false }, [skeleton('mahjong_faces.json')]),
    node('mask', { ...size, active: false }, [sprite('reveal_dim.png', { type: 'sliced' })]),
  ],
);
