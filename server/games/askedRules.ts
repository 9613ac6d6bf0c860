import { mapValues } from 'es-toolkit';
import { chosenRules, type GameRule, type RuleValues } from '../../src/hall/rooms/rules/GameRule';
import type { Fields } from '../wire/Fields';

/** What the owner of a room has a say in. Nothing is below 0. */
export const askedRules = ({ rules }: GameRule, asked: Fields): RuleValues =>
  mapValues(chosenRules(rules), (_, rule) => Math.max(0, asked.number(rule)));
