import { sortBy } from 'es-toolkit';
import type { RuleCell } from './CreateRuleCell';
import { groupsOf, type RuleRecord } from './RuleConfig';

/** In the order of the screen. A group without a title goes on with the one before it. */
export function ruleCells(record: RuleRecord): RuleCell[] {
  const cells: RuleCell[] = [];
  for (const [, group] of sortBy(groupsOf(record), [([, { index }]) => index])) {
    const last = cells.at(-1);
    if (last && !group.title) last.params.push(group);
    else cells.push({ name: group.title ?? '', params: [group] });
  }
  return cells.filter(({ params }) =>
    params.some(({ items }) => items.some(({ visible }) => visible !== false)),
  );
}
