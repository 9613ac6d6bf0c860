import { label } from '../../../../engine/label';
import { type NodeSpec, node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { button } from '../../../../engine/widgets/Button';
import { align } from '../../../../engine/widgets/Widget';
import { ink } from '../../../../ui/ink';

/** Under the menu: beside it the left player's tiles begin. */
export const chatButton: NodeSpec = node(
  'btnChat',
  { width: 84, height: 60 },
  [sprite('ui_btn_blue.png', { type: 'sliced' }), button(), align({ left: 8, top: 102 })],
  [node('text', { y: 3, color: ink.onBlue }, [label({ text: '聊天', fontSize: 25, bold: true })])],
);
