import { label } from '../../engine/label';
import { type NodeFields, type NodeSpec, node } from '../../engine/prefab';
import { skeleton } from '../../engine/skeleton';
import { sprite } from '../../engine/sprite';
import { ink } from '../ink';

/**
 * What turns while the player waits, over a line of text. On the way to a table one such window follows another: the
 * plate stays where it is.
 */
export const waitPlate = (...lines: NodeSpec[]): NodeSpec[] => [
  node('plate', { y: -4, width: 400, height: 212 }, [sprite('ui_toast.png', { type: 'sliced' })]),
  node('anim_loading', { y: 30, width: 100, height: 100 }, [
    skeleton('login_common_loading.json', { defaultAnimation: 'animation' }),
  ]),
  ...lines,
];

export const waitLine = (name: string, text?: string, fields?: NodeFields): NodeSpec =>
  node(name, { y: -66, color: ink.cream, ...fields }, [label({ text, fontSize: 28, bold: true })]);
