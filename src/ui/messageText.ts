import { label } from '../engine/label';
import { type NodeFields, type NodeSpec, node } from '../engine/prefab';
import { ink } from './ink';

/** What a window has to say in a few lines; more of them get smaller letters. */
export const messageText = (
  name: string,
  fields: NodeFields & { width: number; height: number },
  text = '',
): NodeSpec =>
  node(name, { color: ink.brown, ...fields }, [
    label({ text, fontSize: 30, lineHeight: 44, bold: true, overflow: 'shrink' }),
  ]);
