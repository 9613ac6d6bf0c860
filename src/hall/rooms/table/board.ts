import { Label, label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { type NodeSpec, node } from '../../../engine/prefab';
import { RichText, richText } from '../../../engine/richText';
import { sprite } from '../../../engine/sprite';
import { align } from '../../../engine/widgets/Widget';
import { ink } from '../../../ui/ink';
import { getStringWidth } from '../../util/names';

/** Between dashes that keep beside it, however long it is. */
const title = node(
  'wf',
  { y: 104, color: 0x6b3417 },
  [label({ fontSize: 36, bold: true })],
  [
    node('dashLeft', {}, [sprite('room_dash.png'), align({ left: -64, centerY: 0 })]),
    node('dashRight', { scaleX: -1 }, [sprite('room_dash.png'), align({ right: -64, centerY: 0 })]),
  ],
);

/** A sheet for one fact. */
const field = (x: number): NodeSpec =>
  node('field', { x, y: 40, width: 248, height: 66 }, [sprite('ui_sheet.png', { type: 'sliced' })]);

const fact = (name: string, x: number): NodeSpec =>
  node(name, { x, y: 40, color: ink.brown }, [richText({ fontSize: 28, bold: true })]);

/** What is agreed in a room, on paper of 560 x 300: its game, its number, its hands and its rules. */
export const roomBoard: NodeSpec[] = [
  node('paper', { width: 560, height: 300 }, [sprite('ui_panel.png', { type: 'sliced' })]),
  title,
  field(-128),
  field(128),
  fact('fh', -128),
  fact('js', 128),
  node('rule', { y: -66, width: 500, height: 104, color: ink.brown }, [
    label({ fontSize: 22, lineHeight: 33, bold: true, overflow: 'shrink' }),
  ]),
];

/** As wide as the lines of a board may get, in Latin letters. */
const LINE = 44;

/** Breaks a line between two rules, never within one. */
function breakRules(text: string): string {
  const rules = text.match(/[^、，]*[、，]|[^、，]+/g) ?? [];
  let width = 0;
  return rules.reduce((lines, rule) => {
    width += getStringWidth(rule);
    if (width <= LINE) return lines + rule;
    width = getStringWidth(rule);
    return `${lines}\n${rule}`;
  }, '');
}

/** The game, the room's number, its hands and its rules. */
export function writeBoard(board: Node, texts: Record<'wf' | 'fh' | 'js' | 'rule', string>): void {
  for (const [name, text] of Object.entries({ ...texts, rule: breakRules(texts.rule) })) {
    const line = board.child(name);
    (line.getComponent(RichText) ?? line.getComponent(Label))!.text = text;
  }
}
