/*
 * Walks the groups of a rule record in their order and changes them in place. In each group the
 * options come first, with what they refer to in other groups, then the exclusions and needs
 * inside the group. The flags `visible` and `disable` follow from what is chosen at that moment,
 * while locks, exclusions and needs act only on the touched option. With null for it the flags are
 * still set, and options that are out still lose their tick.
 */
import {
  choose,
  groupsOf,
  isChosen,
  listOf,
  numberOf,
  type RuleGroup,
  type RuleItem,
  type RuleRecord,
} from './RuleConfig';

/**
 * Brings the options in line with each other after one was touched: hides and forbids what doesn't go with the
 * others, and takes back or adds what the touched one excludes or needs.
 */
export function applyRules(record: RuleRecord, touched: RuleItem | null): void {
  const groups = new Map(groupsOf(record));
  for (const [key, group] of groups) {
    group.typeName = key;
    for (const item of group.items) applyItem(item, group, groups, touched);
    if (group.mutex) exclude(group, touched);
    if (group.dependencies) need(group, touched);
  }
}

type Groups = ReadonlyMap<string, RuleGroup>;

/** Of several groups that an option refers to, the last decides. */
function applyItem(item: RuleItem, group: RuleGroup, groups: Groups, touched: RuleItem | null): void {
  // References to a group that the record doesn't have are dropped, and an option without any
  // gives an empty list.
  const references = (of: RuleItem['lock'] = {}) =>
    Object.entries(of).flatMap(([key, { value }]) => {
      const other = groups.get(key);
      return other ? [{ other, listed: listOf(value) }] : [];
    });
  for (const { other, listed } of references(item.dependencies)) {
    // The listed values are those that hide the option: with `mode` at 8 and 8 listed, it
    // disappears.
    item.visible = !listed.some((value) => isChosen(other, value));
    for (const each of other.items) each.dependent = true;
  }
  for (const { other, listed } of references(item.interactable)) {
    // The other way round than above: the listed values are those that allow it. With `mode` at 8
    // and [9, 10] listed, it is disabled.
    item.disable = !listed.some((value) => isChosen(other, value));
    for (const each of other.items) each.dependent = true;
  }
  const isOut = (item.dependencies && !item.visible) || (item.interactable && item.disable);
  // Only where several can be chosen. A group with a single value keeps it, even if that option is
  // out.
  if (isOut && Array.isArray(group.value)) choose(group, numberOf(item), false);

  const locked = references(item.lock);
  const last = locked.at(-1);
  // Giving this one up takes back the listed options that it is locked to; choosing one of those,
  // in the branch below, chooses this one.
  if (touched === item && !isChosen(group, numberOf(item))) {
    for (const { other, listed } of locked)
      if (Array.isArray(other.value)) for (const value of listed) choose(other, value, false);
  } else if (touched && last?.other.items.includes(touched) && last.listed.includes(numberOf(touched))) {
    if (isChosen(last.other, numberOf(touched))) choose(group, numberOf(item));
  }
}

const find = (group: RuleGroup, value: number) => group.items.find((item) => numberOf(item) === value);
/**
 * { 1: [2, 3] } becomes [1, 2] and [1, 3]. Keys of an object are strings, hence `Number`.
 */
const pairs = (among: RuleGroup['mutex'] = {}): [number, number][] =>
  Object.entries(among).flatMap(([key, values]) =>
    listOf(values).map((value): [number, number] => [Number(key), Number(value)]),
  );

/** It holds both ways: the one that was chosen last stays. */
function exclude(group: RuleGroup, touched: RuleItem | null): void {
  // With { 1: 2 } and 2 just chosen, the reversed pair [2, 1] matches and 1 is taken back.
  for (const pair of pairs(group.mutex))
    for (const [one, other] of [pair, pair.toReversed()] as [number, number][]) {
      const item = find(group, one);
      if (!item) continue;
      item.dependent = true;
      if (touched === item && isChosen(group, one)) choose(group, other, false);
    }
}

/**
 * It holds one way: with { 1: [2, 3] }, choosing 1 adds 2 and 3, and giving up 2 takes back 1, but
 * giving up 1 leaves the others. What is added here doesn't bring in its own needs, as it isn't
 * the touched one.
 */
function need(group: RuleGroup, touched: RuleItem | null): void {
  for (const [one, needed] of pairs(group.dependencies)) {
    const [item, other] = [find(group, one), find(group, needed)];
    for (const each of [item, other]) if (each) each.dependent = true;
    if (item && touched === item && isChosen(group, one)) choose(group, needed);
    if (other && touched === other && !isChosen(group, needed)) choose(group, one, false);
  }
}
