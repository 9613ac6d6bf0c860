import { groupBy, sortBy } from 'es-toolkit';
import { assign } from '../../../engine/assign';
import { chosenRules, type GameRule } from '../rules/GameRule';
import type { RoomRule } from '../rules/readRule';

/** One of several, or a switch with a box. */
export interface RuleOption {
  /** Of its node. */
  name: string;
  text: string;
  /** From the left, 0 to 3; without one, the next. */
  column?: number;
  /** What it writes into the rule. It is chosen while these values stand there. */
  sets: RoomRule;
  /** What a switch writes when it's turned off. */
  unsets?: RoomRule;
  isShown?(rule: RoomRule): boolean;
}

/** The last option of a row of numbers: one that the player types. */
export interface OwnNumber {
  key: string;
  min: number;
  max: number;
  /** While nothing has been typed. */
  first: number;
  unit: string;
  complaint: string;
}

/** A line of a rule panel. */
export interface RuleRow {
  name: string;
  /** None: it goes on with the options of the row above. */
  title?: string;
  options: readonly RuleOption[];
  own?: OwnNumber;
  /** What a question mark at the end tells. */
  help?: string;
  /** Where the question mark stands, when not at the right edge. */
  helpX?: number;
  isShown?(rule: RoomRule): boolean;
  /** It belongs to what is chosen in the row above it. */
  isInner?: boolean;
}

export const isChosen = ({ sets }: RuleOption, rule: RoomRule): boolean =>
  Object.entries(sets).every(([key, value]) => rule[key] === value);

/** As a touch does. */
export function toggleOption(option: RuleOption, rule: RoomRule): void {
  const { sets, unsets } = option;
  assign(rule, unsets && isChosen(option, rule) ? unsets : sets);
}

/** A whole number within the limits, else null. Chinese keyboards may write wide digits, and blanks around them. */
export function readOwnNumber(text: string, { min, max }: OwnNumber): number | null {
  const plain = text.normalize('NFKC').trim();
  const number = /^\d+$/.test(plain) ? Number(plain) : 0;
  return number >= min && number <= max ? number : null;
}

/** How many hands the room plays. */
export const handsRow = (counts: readonly number[], first: number): RuleRow => ({
  name: 'c2',
  title: '局数',
  options: counts.map((count) => ({ name: `t${count}`, text: `${count}局`, sets: { RoundCount: count } })),
  own: {
    key: 'RoundCount',
    min: 1,
    max: 99,
    first,
    unit: '局',
    complaint: '输入错误，最小1局，最大99局',
  },
});

/** Columns of a line. Each has room for a box and four characters. */
const COLUMNS = 4;

/** The lines with a game's boxes. `first` says what else there is of the first one. */
export function boxRows(game: GameRule, first: Omit<RuleRow, 'options'>): RuleRow[] {
  let next = 0;
  const boxes = Object.values(chosenRules(game)).flatMap(({ box }) => {
    if (!box) return [];
    const { at = next, text } = box;
    const column = at % COLUMNS;
    next = Math.max(next, at + (text.length > 4 && column < COLUMNS - 1 ? 2 : 1));
    return { ...box, at, column };
  });
  const lines = groupBy(sortBy(boxes, ['at']), ({ at }) => Math.floor(at / COLUMNS));
  return Object.values(lines).map((options, i) =>
    i === 0 ? { ...first, options } : { name: first.name + i, options },
  );
}
