import { label } from '../../engine/label';
import { node } from '../../engine/prefab';
import { skeleton } from '../../engine/skeleton';
import { sprite } from '../../engine/sprite';
import { ink } from '../ink';

/** What turns while the player waits, and the line below it. */
export const waitBox = () => [
  node('plate', { y: -4, width: 340, height: 212 }, [sprite('ui_toast.png', { type: 'sliced' })]),
  node('anim_loading', { y: 30, width: 100, height: 100 }, [
    skeleton('login_common_loading.json', { defaultAnimation: 'animation' }),
  ]),
  node('txtLab', { y: -66, color: ink.cream }, [label({ fontSize: 26 })]),
];
