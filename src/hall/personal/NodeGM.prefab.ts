/*
 * Lays out the customer service page with a line of text and one button, inside the frame that
 * serviceHost gives. NodeGM finds the button by the name BtnWeChat.
 */
import { label } from '../../engine/label';
import { comp, node, prefab } from '../../engine/prefab';
import { ink } from '../../ui/ink';
import { textButton } from '../../ui/textButton';
import { NodeGM } from './NodeGM';
import { serviceHost } from './serviceHost';

export default prefab(
  'NodeGM',
  {},
  [comp(NodeGM)],
  serviceHost([
    node('text', { x: 250, y: 56, color: ink.brown }, [
      label({ text: '遇到问题了吗？\n我们来帮您！', fontSize: 30, lineHeight: 46, bold: true }),
    ]),
    textButton('BtnWeChat', { x: 250, y: -130, width: 300, height: 88 }, 'yellow', '联系客服'),
  ]),
);
