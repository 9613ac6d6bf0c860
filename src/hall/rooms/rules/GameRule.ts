import { mapKeys, mapValues, pickBy, upperFirst } from 'es-toolkit';
import type { RuleOption } from '../create/RuleRow';
import { type RoomRule, readRuleNumber } from './readRule';

/** The rules of one game's rooms. */
export interface GameRule<Name extends string = string> {
  readonly players: number;
  /** In the order in which the board tells them. The server writes their names in small letters. */
  readonly rules: Readonly<Record<Name, Rule | Given>>;
  /** What else the create screen keeps. The server doesn't hear of it. */
  readonly others: RoomRule;
  /** Puts right what depends on more than one value. */
  settle?(chosen: RoomRule, source: RoomRule): void;
  /** How many games the room plays. */
  games(chosen: RoomRule): number;
}

/** A rule that the players choose. */
export interface Rule {
  /** Where it stands in the rule string, by which the table plays. */
  place: number;
  /** What stands on the create screen, and then on the device, while nothing has been chosen. */
  first: RoomRule;
  /** What was chosen, as a number for the server. */
  send(chosen: RoomRule): number;
  /** What that number means for the create screen. */
  receive(value: unknown): RoomRule;
  /** On the board of the room. A mere text stands there while the rule is on. */
  says?: string | ((value: number, games: number) => string | readonly string[]);
  /** Its box on the create screen. A rule without one has a line there: see the page of the game. */
  box?: RuleBox;
}

/** A rule that only the server sets. */
type Given = Pick<Rule, 'place'>;

export interface RuleBox extends RuleOption {
  /** Boxes are placed in their order, in four columns. This one stands elsewhere: 5 is the second of the second line. */
  at?: number;
}

/** The server's numbers. A switch is 0 or 1. */
export type RuleValues<Name extends string = string> = Record<Name, number>;

export const serverName = (name: string): string => name.toLowerCase();

/** Those about which the players have a say. */
export const chosenRules = ({ rules }: GameRule) =>
  pickBy(rules, (rule) => 'send' in rule) as Record<string, Rule>;

/** What was chosen, and what only the server sets: that is in its own words, or 0. */
export const valuesOf = <Name extends string>(
  game: GameRule<Name>,
  chosen: RoomRule,
  told: RoomRule,
): RuleValues<Name> =>
  mapValues(game.rules, (rule: Rule | Given, name) =>
    'send' in rule ? rule.send(chosen) : readRuleNumber(told[serverName(name)]),
  );

/** What was chosen, as the server is asked for it. */
export const propertiesOf = (game: GameRule, chosen: RoomRule): RuleValues =>
  Object.fromEntries(
    Object.entries(chosenRules(game)).map(([name, { send }]) => [serverName(name), send(chosen)]),
  );

/** The values in the order of the rule string. */
export function ruleString<Name extends string>({ rules }: GameRule<Name>, values: RuleValues<Name>): string {
  const places: number[] = [];
  for (const name in rules) places[rules[name].place] = values[name];
  return Array.from(places, (value) => value ?? 0).join();
}

/** The places in the rule string: that of `mustPlay` is `RuleMustPlay`. */
export const placesOf = <Name extends string>({ rules }: GameRule<Name>) =>
  mapKeys(
    mapValues(rules, ({ place }) => place),
    (_, name) => `Rule${upperFirst(name)}` as `Rule${Capitalize<Name>}`,
  );
