import { Label, label } from '../../../engine/label';
import type { Node } from '../../../engine/node';
import { type NodeFields, type NodeSpec, node } from '../../../engine/prefab';
import { RichText, richText } from '../../../engine/richText';
import { sprite } from '../../../engine/sprite';
import { align } from '../../../engine/widgets/Widget';
import { ink } from '../../../ui/ink';
import { getStringWidth } from '../../util/names';

// What is agreed in a room, on paper: its game, its number, its hands and its rules. Parts of a board of 560 x 300.

export const boardPaper = node('paper', { width: 560, height: 300 }, [
  sprite('ui_panel.png', { type: 'sliced' }),
]);

/** Between dashes that keep beside it, however long it is. */
export const boardTitle = (name: string, y = 104): NodeSpec =>
  node(
    name,
    { y, color: 0x6b3417 },
    [label({ fontSize: 36, bold: true })],
    [
      node('dashLeft', {}, [sprite('room_dash.png'), align({ left: -64, centerY: 0 })]),
      node('dashRight', { scaleX: -1 }, [sprite('room_dash.png'), align({ right: -64, centerY: 0 })]),
    ],
  );

/** A sheet for one fact. */
export const boardField = (x: number, y = 40): NodeSpec =>
  node('field', { x, y, width: 248, height: 66 }, [sprite('ui_sheet.png', { type: 'sliced' })]);

export const boardFact = (name: string, place: NodeFields): NodeSpec =>
  node(name, { color: ink.brown, ...place }, [richText({ fontSize: 28 })]);

export const boardRules = (name: string, y = -38): NodeSpec =>
  node(name, { y, width: 500, height: 100, color: ink.brown }, [
    label({ fontSize: 22, lineHeight: 33, overflow: 'shrink' }),
  ]);

export const roomBoard: NodeSpec[] = [
  boardPaper,
  boardTitle('wf'),
  boardField(-128),
  boardField(128),
  boardFact('fh', { x: -128, y: 40 }),
  boardFact('js', { x: 128, y: 40 }),
  boardRules('rule'),
];

/** As wide as the lines of a board may get, in Latin letters. */
const LINE = 44;

/** Breaks a line between two rules, never within one. */
function breakRules(text: string): string {
  const rules = text.split(/(?<=[、，])/);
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
    const line = board.getChildByName(name)!;
    (line.getComponent(RichText) ?? line.getComponent(Label))!.text = text;
  }
}
