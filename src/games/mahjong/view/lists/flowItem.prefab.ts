/*
 * Lays out one row of the score list, whose texts are filled in by MajhongFlowitem.
 */
import { label } from '../../../../engine/label';
import { comp, holder, node, prefab } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { ink } from '../../../../ui/ink';
import { textButton } from '../../../../ui/textButton';
import { MajhongFlowitem } from './MahjongFlowitem';

const text = (name: string, x: number, color: number = ink.brown) =>
  node(name, { x, color }, [label({ fontSize: 27, bold: true })]);

/**
 * The names under content must match the paths bound there. The won and lost amounts share the
 * place at x 300, as at most one of them has text.
 */
export default prefab(
  'flowItem',
  { width: 780, height: 72 },
  [comp(MajhongFlowitem)],
  [
    holder('content', {}, [
      node('kuang', { width: 780, height: 70 }, [sprite('ui_row.png', { type: 'sliced' })]),
      text('side', -312),
      text('detail', -90),
      textButton('btn_detail', { x: 104, y: 0, width: 84, height: 56 }, 'blue', '…'),
      text('times', 196),
      text('scorewin', 300, ink.rust),
      text('scorelose', 300, 0x2f6f8f),
    ]),
  ],
);
