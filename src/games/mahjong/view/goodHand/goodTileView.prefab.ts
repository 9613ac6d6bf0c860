/*
 * Builds the window around the names that `GoodTileView` looks up: two skeletons for the light and
 * the ground, and a holder with four picture titles and the animated one. Titles are placed within
 * that holder, so its scale of 1.25 applies on top of theirs.
 */
import { range } from 'es-toolkit';
import { comp, holder, node, prefab } from '../../../../engine/prefab';
import { skeleton } from '../../../../engine/skeleton';
import { sprite } from '../../../../engine/sprite';
import { Spine } from '../../../../ui/skeletons/Spine';
import { GoodTileView } from './GoodTileView';

const spine = (name: string) => node(name, {}, [skeleton(), comp(Spine)]);

export default prefab(
  'goodTileView',
  { y: -92 },
  [comp(GoodTileView)],
  [
    spine('lightSpine'),
    spine('bgSpine'),
    holder('title', { y: 2, scale: 1.25 }, [
      ...range(1, 5).map((i) => node(`title${i}`, { active: false }, [sprite()])),
      spine('titlespine'),
    ]),
  ],
);
