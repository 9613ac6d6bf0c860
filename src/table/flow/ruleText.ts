import { mapValues } from 'es-toolkit';
import type { GameRule, RuleValues } from '../../hall/rooms/rules/GameRule';

/**
 * Reads a rule string such as "15,15,0,1": gives a function that answers with the number at a position, or with the
 * fallback where the string has none.
 */
export function readRuleText(property: string): (position: number, fallback: number) => number {
  const entries = property.split(',');
  return (position, fallback) => {
    const entry = entries[position];
    return entry && Number.isFinite(Number(entry)) ? Number(entry) : fallback;
  };
}

/** The same for a game whose rules have names. */
export function readRules<Key extends string>(
  { rules }: GameRule<Key>,
  property: string,
): (rule: Key, fallback: number) => number {
  const read = readRuleText(property);
  return (rule, fallback) => read(rules[rule].place, fallback);
}

/** What is known of the rules, brought up to date. What the string leaves out stays, and so does a time of less than a second. */
export function updateRules<Key extends string>(
  game: GameRule<Key>,
  former: Readonly<RuleValues<Key>>,
  property: string,
): RuleValues<Key> {
  const read = readRules(game, property);
  return mapValues(former, (value, rule) => {
    const given = read(rule, value);
    if (!('isTime' in game.rules[rule])) return given;
    return given >= 1 ? Math.floor(given) : value;
  });
}
