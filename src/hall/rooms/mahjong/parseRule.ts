/*
 * Turns a rule record into two results: numbers by name and texts to read. Both start from the
 * same groups and ask `isChosen` or the group's value what holds. Numbers are given for options
 * that aren't chosen too, as 0, whereas texts come only from chosen ones.
 */
import { sortBy } from 'es-toolkit';
import {
  groupsOf,
  isChosen,
  numberOf,
  type RuleGroup,
  type RuleItem,
  type RuleRecord,
  readTitle,
} from './RuleConfig';

interface ParsedRule {
  /** Numbers for the server, by name. */
  properties: Record<string, number>;
  /** What the players read, in the order of the screen. */
  texts: string[];
}

/** What was chosen, for the request that makes the room. */
export function parseRule(record: RuleRecord): ParsedRule {
  // Groups of this type add neither numbers nor texts.
  const groups = groupsOf(record).filter(([, { type }]) => type !== 'listChoose');
  // A radio group sends its value under its own name, other groups one number for each option.
  // Entries without a name are filtered out below.
  const properties = groups.flatMap(([, group]) =>
    group.type === 'radio'
      ? radioProperties(group)
      : group.items.map((item) => [item.name, boxValue(group, item)]),
  );
  const inOrder = sortBy(groups, [([, { index }]) => index]);
  return {
    properties: Object.fromEntries(properties.filter(([name]) => name)),
    texts: inOrder.flatMap(([, group]) => {
      // An option with the title '关' (off) still counts for the numbers but isn't read out.
      const chosen = group.items.filter((item) => isChosen(group, numberOf(item)) && item.title !== '关');
      const textOf = group.type === 'radio' ? radioText : boxText;
      return chosen.map((item) => textOf(item, group));
    }),
  };
}

function radioProperties(group: RuleGroup): [string | undefined, number][] {
  const lists = group.items.filter(({ radioList }) => radioList);
  // Each option with a list of its own adds its current value if it is the chosen one, else 0, so
  // that no number of another option remains.
  return [
    [group.name, Number(group.value)],
    ...lists.map(({ name, value, curvalue = 0 }): [string | undefined, number] => [
      name,
      value === group.value ? curvalue : 0,
    ]),
  ];
}

function boxValue(group: RuleGroup, item: RuleItem): number {
  if (!isChosen(group, numberOf(item))) return 0;
  return item.type.startsWith('list') ? (item.curvalue ?? 0) : 1;
}

function radioText(
  { title, value, addName, radioList, curvalue, symbol = '' }: RuleItem,
  group: RuleGroup,
): string {
  // The option's own `addName` goes before that of the group. After the group's, '自定义' (custom)
  // gives way to the actual value and its symbol.
  if (addName) return addName + title;
  if (group.addName) return group.addName + (title === '自定义' ? `${value}${symbol}` : title);
  return radioList ? `${title}${curvalue}${symbol}` : title;
}

function boxText(item: RuleItem, group: RuleGroup): string {
  const { type, title, curvalue = 0, symbol = '' } = item;
  if (!type.startsWith('list')) return readTitle(item).name;
  // Takes out the first space only. If nothing is left, the title of the group stands in.
  const label = title.replace(' ', '') || (group.title ?? '');
  // A plain 'list' tells the number, as in '底:5分'; the other lists tell the description that
  // belongs to it.
  return type === 'list' ? `${label}:${curvalue}${symbol}` : label + nameOfChoice(item) + symbol;
}

/** What the chosen one of a list is called. */
export function nameOfChoice({ type, value, values, descs = [], curvalue }: RuleItem): string {
  // The choices of a 'listNew' are in `value`, those of other types in `values`. A current value
  // that isn't among them gives -1 and so an empty text.
  const numbers = type === 'listNew' ? value : values;
  const at = Array.isArray(numbers) ? numbers.indexOf(curvalue ?? 0) : -1;
  return descs[at] ?? '';
}
