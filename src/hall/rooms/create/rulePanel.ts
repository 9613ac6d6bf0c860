/*
 * Turns a list of rule rows into the prefab of one page. A row becomes a holder with, as far as
 * they are given, a title tag, its options in columns, a field for a number of one's own, and a
 * question mark with its tip. Horizontal places are worked out here from the column constants,
 * while the rows get no height on the page, since the page's component places them. The tip starts
 * out inactive.
 */
import { label } from '../../../engine/label';
import { type ComponentSpec, holder, type NodeSpec, node, type Prefab, prefab } from '../../../engine/prefab';
import { sprite } from '../../../engine/sprite';
import { button } from '../../../engine/widgets/Button';
import { editBox } from '../../../engine/widgets/EditBox';
import { ink } from '../../../ui/ink';
import { option } from '../../../ui/option';
import { getStringWidth } from '../../util/names';
import type { RuleOption, RuleRow } from './RuleRow';

/**
 * The x of column 0. With a step of 182 the next ones stand at -144, 38 and 220.
 */
const FIRST = -326;
const COLUMN = 182;
const HEIGHT = 72;
/**
 * Counted from 0. The player's own number stands here, so a row that has one needs this column
 * free of other options.
 */
const LAST_COLUMN = 3;

/** Up to the next column, and further only where its words are longer. */
const ruleOption = ({ name, text, column, unsets }: RuleOption, index: number): NodeSpec => {
  // A string width of 9 needs 64 + 117 = 181, so the 182 of the column holds; one of 10 needs 194
  // and reaches into the next column, whose place doesn't move.
  const width = Math.max(COLUMN, 64 + 13 * getStringWidth(text));
  // A column given by the option wins over its index in the row, which allows gaps.
  const place = { x: FIRST + (column ?? index) * COLUMN, width, height: HEIGHT };
  return option(name, place, text, unsets ? 'box' : 'disc');
};

/**
 * The option gets an empty text because the edit field and the unit take the place of the words.
 */
const ownNumber = (unit: string): NodeSpec =>
  option('tn', { x: FIRST + LAST_COLUMN * COLUMN, width: 200, height: HEIGHT }, '', 'disc', [
    node('edit', { x: 82, width: 100, height: 54 }, [
      sprite('ui_input.png', { type: 'sliced' }),
      editBox({ keys: 'numeric', fontSize: 28, textColor: ink.rust }),
    ]),
    node('unit', { x: 138, anchorX: 0, color: ink.brown }, [label({ text: unit, fontSize: 26, bold: true })]),
  ]);

const helpButton = (x: number): NodeSpec =>
  node('btnWen', { x, width: 76, height: HEIGHT }, [button()], [node('face', {}, [sprite('ui_help.png')])]);

/** Hangs under its question mark. */
const tip = (text: string, x: number): NodeSpec => {
  // Up to 16 characters to a line. An empty text would end in 0 / 0 below, so `ruleRow` builds a
  // tip just for a help text that isn't empty.
  const lines = Math.ceil(text.length / 16);
  // The width follows the evened-out lines: 20 characters make 2 lines of 10, so 264 wide and 94
  // high.
  const [width, height] = [Math.ceil(text.length / lines) * 22 + 44, lines * 32 + 30];
  // Moves the plate and its text left until the right edge is at 476, while the tail stays under
  // the question mark. For x 440 and width 264 that is 476 - 440 - 132 = -96. Where there is room
  // it stays at 0.
  const left = Math.min(0, 476 - x - width / 2);
  return node(
    'tip',
    { x, y: -30, width, height: height + 15, anchorY: 1, active: false, zIndex: 1 },
    [button()],
    [
      node('tail', { y: -7 }, [sprite('fd_create_tail.png')]),
      node('plate', { x: left, y: -14 - height / 2, width, height }, [
        sprite('ui_toast.png', { type: 'sliced' }),
      ]),
      node('text', { x: left, y: -14 - height / 2, width: width - 36, height, color: ink.cream }, [
        label({ text, fontSize: 22, lineHeight: 32, overflow: 'shrink' }),
      ]),
    ],
  );
};

const ruleRow = (row: RuleRow): NodeSpec => {
  // `helpX` places the question mark and its tip together, so that the tail keeps pointing at the
  // button.
  const { name, title, options, own, help, helpX = 440 } = row;
  return holder(name, { width: 960, height: HEIGHT }, [
    ...(title
      ? [
          node('line', {}, [sprite('fd_create_line.png')]),
          node(
            'tag',
            { x: -440 },
            [sprite('fd_create_tag.png')],
            [node('title', { x: -5, color: ink.glow }, [label({ text: title, fontSize: 26, bold: true })])],
          ),
        ]
      : []),
    ...options.map(ruleOption),
    ...(own ? [ownNumber(own.unit)] : []),
    ...(help ? [helpButton(helpX), tip(help, helpX)] : []),
  ]);
};

/** The page on which the rules of one game are chosen: its component places the rows. */
export const rulePanel = (name: string, component: ComponentSpec, rows: readonly RuleRow[]): Prefab =>
  prefab(
    name,
    { width: 980, height: 540 },
    [component],
    [
      node(
        'block',
        { x: 46, width: 838, active: false },
        [sprite('fd_create_block.png', { type: 'sliced' })],
        [node('icon_triangle', { x: FIRST - 46 }, [sprite('fd_create_triangle.png')])],
      ),
      ...rows.map(ruleRow),
    ],
  );
