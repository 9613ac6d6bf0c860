/*
 * Builds the reveal panel: the title's animation, the tiles' row and a hint picture below it, the
 * last two hidden at first. The tile prefab is passed along because `OpenTilesView` fetches it by
 * name and opens nothing without it.
 */
import { comp, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { sprite } from '../../../../engine/sprite';
import { layout } from '../../../../engine/widgets/Layout';
import { Spine } from '../../../../ui/skeletons/Spine';
import openTile from './OpenTile.prefab';
import { OpenTilesPanel } from './OpenTilesPanel';
import { OpenTilesView } from './OpenTilesView';

export default prefab(
  'OpenTilesPanel',
  { y: 30 },
  [comp(OpenTilesPanel)],
  [
    node('ani', {}, [skeleton(), comp(Spine)]),
    node(
      'OpenTiles',
      { active: false },
      [comp(OpenTilesView)],
      [node('con', { height: 122 }, [layout({ spacingX: 14, fitsContent: true, countsScale: true })])],
    ),
    node('contxt', { y: -110, active: false }, [sprite()]),
  ],
  [openTile],
);
