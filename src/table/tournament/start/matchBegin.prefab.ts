/*
 * Builds the opening of a mahjong hand: the banner's skeleton and four heads that stay hidden
 * until they fly. `MatchBeginAnim` looks up `character0` to `character3` and, inside them,
 * `dealer`, `name` and `mask/avatar`, so these names have to change in both places.
 */
import { label } from '../../../engine/label';
import { comp, holder, type NodeSpec, node, prefab } from '../../../engine/prefab';
import { skeleton } from '../../../engine/skeleton';
import { sprite } from '../../../engine/sprite';
import { fillScreen, wholeScreen } from '../../../ui/fullScreen';
import { ink } from '../../../ui/ink';
import { Spine } from '../../../ui/skeletons/Spine';
import { MatchBeginAnim } from './MatchBeginAnim';

/**
 * `side` counts left, opposite, right, own. No position is given, as `refreshView` sets it before
 * each opening.
 */
const head = (side: number): NodeSpec =>
  holder(`character${side}`, { active: false }, [
    holder('mask', {}, [
      node('avatar', { width: 84, height: 84 }, [sprite('head_1.png', { material: 'round' })]),
    ]),
    node('ring', { scale: 0.92 }, [sprite('txk_m_01.png')]),
    node('plate', { y: -62, width: 120, height: 32 }, [sprite('ui_plate.png', { type: 'sliced' })]),
    node('name', { y: -61, width: 108, height: 28, color: ink.cream }, [
      label({ fontSize: 20, overflow: 'shrink', wrap: false }),
    ]),
    // On the right side it would lie towards the edge.
    node('dealer', { x: side === 2 ? -37 : 37, y: 30 }, [sprite('matchBegin_dealer.png')]),
  ]);

export default prefab(
  'matchBegin',
  wholeScreen,
  [comp(MatchBeginAnim), fillScreen()],
  [node('anim', {}, [skeleton('mj_bisaikaishi.json'), comp(Spine)]), ...[0, 1, 2, 3].map(head)],
);
