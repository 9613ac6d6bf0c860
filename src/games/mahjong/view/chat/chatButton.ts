import { label } from '../../../../engine/label';
import { type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { align } from '../../../../engine/widgets/Widget';
import { ink } from '../../../../ui/ink';

/** Under the clock, where other rules show the exchanged tiles. */
export const chatButton: NodeSpec = node(
  'btnChat',
  { width: 92, height: 64 },
  [sprite('ui_btn_blue.png', { type: 'sliced' }), button(), align({ left: 108, top: 54 })],
  [node('text', { y: 3, color: ink.onBlue }, [label({ text: '聊天', fontSize: 27, bold: true })])],
);
