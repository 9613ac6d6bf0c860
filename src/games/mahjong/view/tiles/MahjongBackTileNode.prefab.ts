/*
 * Builds the tile seen from behind: one body of 40 by 80 that starts without a picture.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { MahjongBackTileNode } from './MahjongBackTileNode';

export default prefab(
  'MahjongBackTileNode',
  {},
  [comp(MahjongBackTileNode)],
  [node('tileBase', { width: 40, height: 80 }, [sprite(undefined, { sizeMode: 'trimmed' })])],
);
