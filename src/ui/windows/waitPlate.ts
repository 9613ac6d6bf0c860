import { type NodeSpec, node } from '../../engine/prefab';
import { skeleton } from '../../engine/skeleton';
import { sprite } from '../../engine/sprite';

/** A ring that turns over a line of text, on a dark plate in the middle of the screen. */
export const waitPlate = (...texts: NodeSpec[]): NodeSpec[] => [
  node('plate', { y: -4, width: 400, height: 212 }, [sprite('ui_toast.png', { type: 'sliced' })]),
  node('img_loading', { y: 30, width: 100, height: 100 }, [
    skeleton('login_common_loading.json', { defaultAnimation: 'animation' }),
  ]),
  ...texts,
];
