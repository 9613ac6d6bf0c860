/*
 * Builds a toast: one cream line over a sliced plate, which is 280 wide until ToastView fits it to
 * a longer text.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { sprite } from '../../engine/sprite';
import { ink } from '../ink';
import { ToastView } from './ToastView';

export default prefab(
  'toastView',
  {},
  [comp(ToastView)],
  [
    node('bg', { width: 280, height: 64 }, [sprite('ui_toast.png', { type: 'sliced' })]),
    node('tipsLabel', { color: ink.cream }, [label({ fontSize: 28 })]),
  ],
);
