/*
 * Describes the nodes of the two effect components for the scene. The tips start inactive until
 * play turns them on; the effect layer fills the screen, as its bomb fuses start at places
 * reckoned from its width and height.
 */
import { comp, type NodeSpec, node, ref } from '../../../../engine/prefab';
import { Skeleton, skeleton } from '../../../../engine/skeleton';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { GuandanAnimLayer } from './GuandanAnimLayer';
import { GuandanLevelTipsView } from './GuandanLevelTipsView';

export const levelTipsNode: NodeSpec = node(
  'levelTips',
  { y: 60, active: false },
  [comp(GuandanLevelTipsView, { plaque: ref('anim', Skeleton) })],
  [node('anim', {}, [skeleton('guandan_level_tips.json')])],
);

export const animLayerNode: NodeSpec = node('playAnimLayer', { ...wholeScreen, zIndex: 300 }, [
  comp(GuandanAnimLayer),
  fillScreen(),
]);
