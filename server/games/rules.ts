import { mapValues } from 'es-toolkit';
import { chosenRules, type GameRule, type RuleValues, serverName } from '../../src/hall/rooms/rules/GameRule';
import type { Fields } from '../wire/Fields';

/** Everything is 0, or off. */
export const noRules = <Name extends string>({ rules }: GameRule<Name>): RuleValues<Name> =>
  mapValues(rules, () => 0);

/** What the owner of a room has a say in. Nothing is below 0. */
export const askedRules = (game: GameRule, asked: Fields): RuleValues =>
  mapValues(chosenRules(game), (_, name) => Math.max(0, asked.number(serverName(name))));
