import { mapValues } from 'es-toolkit';
import { chosenRules, type GameRule, type RuleValues, serverName } from '../../src/hall/rooms/rules/GameRule';
import type { Fields } from '../wire/Fields';
import type { Game, HandOrder } from './Game';

/** Everything is 0, or off. */
export const noRules = <Name extends string>({ rules }: GameRule<Name>): RuleValues<Name> =>
  mapValues(rules, () => 0);

/** What the owner of a room has a say in. Nothing is below 0. */
export const askedRules = (game: GameRule, asked: Fields): RuleValues =>
  mapValues(chosenRules(game), (_, name) => Math.max(0, asked.number(serverName(name))));

interface HouseRules<Rules> {
  coinTableRules: Rules;
  /** What a service may make of some of them. */
  choices: { readonly [Name in keyof Rules]?: readonly number[] };
}

/** A game as it's played for coins and in tournaments. */
export function byHouseRules<Rules extends object, Order extends HandOrder, Kept>(
  game: (rules: Rules) => Game<Order, Kept>,
  { coinTableRules, choices }: HouseRules<Rules>,
): Game<Order, Kept> {
  const usual = game(coinTableRules);
  return {
    ...usual,
    play(hand, order, kept) {
      if (!hand.habits.changesRules) return usual.play(hand, order, kept);
      const draw = (values: readonly number[] = []) => values[Math.floor(hand.random() * values.length)];
      return game({ ...coinTableRules, ...mapValues(choices, draw) }).play(hand, order, kept);
    },
  };
}
