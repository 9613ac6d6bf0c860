import { label } from '../engine/label';
import { type NodeFields, type NodeSpec, node } from '../engine/prefab';
import { sprite } from '../engine/sprite';
import { ink } from './ink';

/** How something stands, in a word. Flat, as only what can be pressed has an edge and a shine. */
export const statusPill = (
  name: string,
  fields: NodeFields & { width: number; height: number },
  text: string,
): NodeSpec =>
  node(
    name,
    { color: 0x8b7a70, ...fields },
    [sprite('ui_pill.png', { type: 'sliced' })],
    [node('text', { color: ink.cream }, [label({ text, fontSize: fields.height * 0.5, bold: true })])],
  );
