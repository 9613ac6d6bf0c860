/*
 * Lays out a small toast: a sliced 110 by 84 picture with one bold label in it, under a root that
 * carries the ChatNotifyView component.
 */
import { label } from '../../../../engine/label';
import { comp, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { ink } from '../../../../ui/ink';
import { ChatNotifyView } from './ChatNotifyView';

export default prefab(
  'chatNotifyView',
  {},
  [comp(ChatNotifyView)],
  [
    node(
      'bg',
      { width: 110, height: 84 },
      [sprite('ui_toast.png', { type: 'sliced' })],
      [node('label', { color: ink.lamp }, [label({ fontSize: 46, bold: true })])],
    ),
  ],
);
